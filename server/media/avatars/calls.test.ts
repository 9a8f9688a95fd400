/*
 * Fetches avatars from a running service and compares the PNG files or their decoded pixels. One
 * service answers all tests, so a picture that an earlier test asked for may come from memory in a
 * later one.
 */
import sharp from 'sharp'
import { PET_AVATAR_KEY } from '@/domain/people/pets'
import { type TestService, testService } from '@/server/testing'

let service: TestService
beforeAll(async () => {
  service = await testService()
})
afterAll(() => service.close())

const get = async (path: string) => {
  const answer = await fetch(`${service.address}/api/avatar/${path}`)
  return {
    status: answer.status,
    type: answer.headers.get('content-type'),
    bytes: Buffer.from(await answer.arrayBuffer()),
  }
}
/**
 * Encoding keeps the whole text in one part of the path: `A/B` becomes `A%2FB`.
 */
const name = (text: string, gender = 'male') => `${encodeURIComponent(text)}?gender=${gender}&v=3`

test('a name has its own picture, which stays the same', async () => {
  const first = await get(name('지수'))
  expect(first.type).toBe('image/png')
  expect(await sharp(first.bytes).metadata()).toMatchObject({ format: 'png', width: 384, height: 384 })
  expect((await get(name('지수'))).bytes).toEqual(first.bytes)
})

test('a woman, a man and someone of no known gender each look different', async () => {
  const pictures = await Promise.all(['female', 'male', 'unknown'].map(gender => get(name('지수', gender))))
  // A `Set` compares buffers by identity, so they are turned into text first.
  expect(new Set(pictures.map(({ bytes }) => bytes.toString('base64'))).size).toBe(3)
})

test.each(['?', 'A/B', '../../secret', '<script>', '한'.repeat(50), 'pet', 'color'])(
  'any name gets a face: %s',
  async text => expect((await get(name(text))).type).toBe('image/png'),
)

test('every kind of pet looks different', async () => {
  const kinds = [...PET_AVATAR_KEY.values(), 'generic']
  const pictures = await Promise.all(
    kinds.map(async kind => (await get(`pet?pet=${kind}&v=4`)).bytes.toString('base64')),
  )
  // Nine animals and `generic`.
  expect(new Set(pictures).size).toBe(10)
})

test('a colour fills its picture', async () => {
  const { bytes } = await get('color?hex=a1B2c3')
  const { channels } = await sharp(bytes).removeAlpha().stats()
  // Hex a1, B2 and c3 are 161, 178 and 195. Equal minimum and maximum mean that no pixel differs.
  expect(channels.map(({ min, max }) => [min, max])).toEqual([
    [161, 161],
    [178, 178],
    [195, 195],
  ])
})

// `constructor` is a property that every plain object inherits, so a simple lookup would find it
// among the pets.
test.each(['pet?pet=dragon', 'pet?pet=constructor', 'color?hex=red', 'color?hex=%22/%3E%3Ca'])(
  'nothing is drawn for %s',
  async path => expect((await get(path)).status).toBe(404),
)

/*
 * Takes a photo through the portrait calls, from candidate to suggestions, archive and favourites.
 * `beforeEach` makes a service and signs a member in for each test. Photos go straight into the
 * media store, while the album is changed and read through members' calls. A member starts with
 * 100 points, since one generation at 10 leaves 90.
 */
import sharp from 'sharp'
import { storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import type { Member } from '@/server/testMembers'

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterEach(() => service.close())

/**
 * The size is only the width and the height stays 300, so upload(150) gives a photo whose shorter
 * side is 150.
 */
const upload = async (size = 300, owner = user.user.id) => {
  const photo = sharp({ create: { width: size, height: 300, channels: 3, background: '#e8b89a' } })
  return (await storeMedia(service.service, owner, 'jpg', await photo.jpeg().toBuffer())).path
}
/**
 * Only the body is kept, so a refusal shows up as an `error` field; tests that check the status
 * use `user.call`.
 */
const call = async (method: string, path: string, body?: object) => (await user.call(method, path, body)).body
const portrait = () => call('GET', '/portrait')
/**
 * Each call uploads a photo of its own, because the archive folds photos with the same url into
 * one.
 */
const add = async (fields: object) => call('POST', '/portrait/history', { url: await upload(), ...fields })

test('one photo becomes four casual portraits and a formal one, for 10 ml', async () => {
  const url = await upload()
  expect((await call('POST', '/portrait/candidates', { url })).candidate).toMatchObject({ url })
  const { suggestions, points } = await call('POST', '/portrait/suggest', { characterStyle: 'clay' })
  expect(points).toBe(90)
  expect(suggestions.map(({ style }: { style: string }) => style)).toEqual([
    ...['casual', 'casual', 'casual', 'casual', 'formal'],
  ])
  expect((await portrait()).pendingSuggestions).toEqual(suggestions)
  const picture = await fetch(`${service.address}/api${suggestions[0].url}`)
  expect(await sharp(Buffer.from(await picture.arrayBuffer())).metadata()).toMatchObject({ width: 768, height: 768 })

  // Kept twice it is there once; the others go when the review is closed.
  await call('POST', `/portrait/suggestions/${suggestions[4].id}/archive`)
  // Archiving leaves the suggestion pending, so it can be archived again. `keep` then finds the
  // url and gives the photo already there, and only the favourite is new.
  expect(await call('POST', `/portrait/suggestions/${suggestions[4].id}/archive`, { favorite: true })).toMatchObject({
    portraitUrl: suggestions[4].url,
    narrationPortraitMode: 'formal',
  })
  await call('POST', '/portrait/suggestions/dismiss')
  const { pendingSuggestions, history } = await portrait()
  expect(pendingSuggestions).toEqual([])
  expect(history).toMatchObject([{ url: suggestions[4].url, style: 'formal', favorite: true }])
})

// The photos are functions because the table is built when the file loads, before `beforeEach` has
// made a service.
test.each([
  ['no photo yet', async () => null, 422, { error: 'invalid_image' }],
  ['a small photo', () => upload(150), 422, { error: 'poor_photo', reason: 'too_small' }],
  ['too little ml', () => upload(), 400, { error: 'insufficient_points', cost: 10 }],
])('nothing is taken for %s', async (_, photo, status, answer) => {
  const url = await photo()
  if (url) await call('POST', '/portrait/candidates', { url })
  // Taking 91 of the 100 points leaves 9, one short of the cost.
  if (status === 400) service.service.ledger.book(user.user.id, 'letter_send', -91, { label: '' })
  const before = service.service.ledger.balance(user.user.id)
  expect(await user.call('POST', '/portrait/suggest')).toMatchObject({ status, body: answer })
  expect(service.service.ledger.balance(user.user.id)).toBe(before)
})

test('the first favourite is what videos show, and the user record follows', async () => {
  // A photo that is no favourite changes no portrait field, hence the empty answer, yet keeping
  // the first one brings points: 100 become 150.
  expect(await add({ style: 'casual', favorite: false })).toEqual({})
  expect((await call('GET', '/me')).user).toMatchObject({ portraitCasualUrl: null, narrationPoints: 150 })

  const first = await add({ style: 'casual', favorite: true })
  const second = await add({ style: 'formal', favorite: true })
  // The formal photo is second in the order, so the mode stays that of the first, casual one.
  expect(second).toMatchObject({ portraitCasualUrl: first.portraitCasualUrl, narrationPortraitMode: 'casual' })

  const { favorites } = await portrait()
  // Time passes so that an unchanged stamp below means it was carried over, not merely written
  // again at the same moment.
  await service.wait(60)
  const fields = await call('POST', `/portrait/history/${favorites[1]}/default`)
  expect(fields).toMatchObject({
    narrationPortraitMode: 'formal',
    portraitFormalUpdatedAt: second.portraitFormalUpdatedAt,
  })
  expect((await portrait()).favorites).toEqual([favorites[1], favorites[0]])
  expect((await call('GET', '/me')).user).toMatchObject(fields)

  // Only the photo in use leaves a gap in the user's record.
  const { history } = await portrait()
  const other = history.find((photo: { favorite: boolean }) => !photo.favorite)
  expect(await call('DELETE', `/portrait/history/${other.id}`)).toEqual({})
  // `favorites` was read before the default changed, so [1] is the formal photo; without it only
  // the casual favourite is left.
  expect(await call('DELETE', `/portrait/history/${favorites[1]}`)).toMatchObject({
    clearedCurrent: true,
    portraitUrl: null,
    narrationPortraitMode: 'casual',
  })
})

test('favourites are at most twelve, and reordered only as they are', async () => {
  for (let count = 0; count < 12; count++) await add({ style: 'casual', favorite: true })
  expect(await add({ style: 'casual', favorite: true })).toEqual({ error: 'too_many_favorites' })

  const { favorites, history } = await portrait()
  // The thirteenth photo was kept before its favourite was refused, and the transaction undid
  // both.
  expect(history).toHaveLength(12)
  const turned = [...favorites].reverse()
  await call('POST', '/portrait/favorites/order', { ids: turned })
  expect((await portrait()).favorites).toEqual(turned)
  // One id is missing, one is unknown, and the last list has the right length but holds turned[1]
  // twice and turned[0] not at all.
  for (const ids of [turned.slice(1), [...turned, 'x'], [...turned.slice(1), turned[1]]]) {
    expect(await user.call('POST', '/portrait/favorites/order', { ids })).toMatchObject({
      status: 409,
      body: { error: 'favorites_changed' },
    })
  }
})

test("nobody uses or changes another user's photos", async () => {
  await add({ favorite: true })
  const [mine] = (await portrait()).favorites
  const stranger = await service.signIn('01099999999')
  // This photo belongs to `user`, not to the stranger who sends its url below.
  const url = await upload()
  for (const [path, body] of [
    ['/portrait/candidates', { url }],
    ['/portrait/history', { url }],
    [`/portrait/history/${mine}/default`, undefined],
  ] as const) {
    expect((await stranger.call('POST', path, body)).status).toBeGreaterThanOrEqual(400)
  }
  expect((await stranger.call('DELETE', `/portrait/history/${mine}`)).status).toBe(404)
  expect((await portrait()).favorites).toEqual([mine])
})

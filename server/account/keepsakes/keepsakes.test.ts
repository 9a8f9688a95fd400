/*
 * Runs the voice, signature and handwriting calls against a fresh service, each test with a newly
 * signed-up user. The setup shares that user's caller and id with the helpers. Rewards are read
 * off the points, which start at 100.
 */
import { REQUIRED_KEYS } from '@/formats/glyphSet'
import { storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'

let service: TestService
let call: TestService['call']
let userId: string
beforeEach(async () => {
  service = await testService()
  const mina = await service.signIn('01012345678')
  call = mina.call
  userId = mina.user.id
})
afterEach(() => service.close())

/**
 * Stores a small file as the user's own, past the upload call, and gives the path that a voice is
 * registered with.
 */
const record = async () => (await storeMedia(service.service, userId, 'm4a', Buffer.from('sound'))).path

const me = async () => (await call('GET', '/me')).body.user

// The first voice brings 50 points, from 100 to 150, and the second none.
test('the first voice is used and rewarded; the newest left takes the place of a deleted one', async () => {
  const audioUrl = await record()
  const add = async () => (await call('POST', '/me/voices', { audioUrl, duration: 12 })).body
  const first = await add()
  const firstId = first.activeId
  expect(first).toMatchObject({ voices: [{ id: firstId, audioUrl, duration: 12 }], user: { narrationPoints: 150 } })
  expect(first.user.voiceRegisteredAt).toBe('2026-12-01T00:00:00.000Z')

  const second = await add()
  const secondId = second.voices[0].id
  expect(second).toMatchObject({ activeId: firstId, user: { narrationPoints: 150 } })

  await call('POST', `/me/voices/${secondId}/select`)
  expect((await call('GET', '/me/voices')).body.activeId).toBe(secondId)
  // Deleting the voice in use hands its place to the one left; deleting that one too clears the
  // date of registration.
  expect((await call('DELETE', `/me/voices/${secondId}`)).body).toMatchObject({ activeId: firstId })
  const last = await call('DELETE', `/me/voices/${firstId}`)
  expect(last.body).toMatchObject({ voices: [], activeId: null, user: { voiceRegisteredAt: null } })
})

test('a recording must be the own one and hold something', async () => {
  const audioUrl = await record()
  expect(await call('POST', '/me/voices', { audioUrl, duration: 0 })).toMatchObject({
    status: 422,
    body: { error: 'voice_silent', message: expect.any(String) },
  })
  // The path exists, but belongs to somebody else, and the answer is the same 404 as for something
  // not found.
  const other = await service.signIn('01000000000')
  expect((await other.call('POST', '/me/voices', { audioUrl, duration: 5 })).status).toBe(404)
})

test('signatures are kept as drawn, and one of them signs', async () => {
  // Four numbers make two points, x before y, with one width for each point.
  const signature = { w: 40, h: 20.5, strokes: [[6, 6, 34, 14.5]], widths: [[3, 2.8]] }
  const { body } = await call('POST', '/me/signatures', { signature })
  expect(body).toMatchObject({ signatures: [{ data: signature }], user: { signature, narrationPoints: 130 } })
  expect((await call('DELETE', `/me/signatures/${body.activeId}`)).body.user.signature).toBeNull()
})

// Each row breaks one rule of the schema: three numbers leave a y missing, and 7602 numbers make
// 3801 points, which has to stay above the limit for this row to mean anything.
test.each([
  ['no strokes', { w: 40, h: 20, strokes: [] }],
  ['half a point', { w: 40, h: 20, strokes: [[6, 6, 7]] }],
  ['too many points', { w: 40, h: 20, strokes: [Array(7602).fill(6)] }],
  ['no size', { strokes: [[6, 6]] }],
])('a signature with %s is refused', async (_, signature) => {
  expect((await call('POST', '/me/signatures', { signature })).status).toBe(400)
})

test('the own hand is used from its first saving until it is switched off or deleted', async () => {
  // One short stroke for each required key is enough to be accepted, and comes back unchanged.
  const handwriting = { v: 1, glyphs: Object.fromEntries(REQUIRED_KEYS.map(key => [key, { strokes: [[0, 0, 1, 1]] }])) }
  // Nothing is saved yet, so switching on is answered without an error but has no effect.
  expect((await call('PATCH', '/me/handwriting', { on: true })).body.user.handwritingOn).toBe(false)
  expect((await call('PUT', '/me/handwriting', { handwriting: { v: 1, glyphs: {} } })).status).toBe(422)
  const saved = await call('PUT', '/me/handwriting', { handwriting })
  expect(saved.body.user).toMatchObject({ hasHandwriting: true, handwritingOn: true })
  expect((await call('GET', '/me/handwriting')).body).toEqual({ handwriting })

  // Saving again after switching off must not switch it back on, since only the first saving does
  // that.
  await call('PATCH', '/me/handwriting', { on: false })
  await call('PUT', '/me/handwriting', { handwriting })
  expect(await me()).toMatchObject({ hasHandwriting: true, handwritingOn: false })
  expect((await call('DELETE', '/me/handwriting')).body.user.hasHandwriting).toBe(false)
})

test('only the owner uploads handwritten drafts', async () => {
  const draft = { title: '새해 인사', body: 'hw1:…' }
  expect(await call('POST', '/admin-hw-drafts', draft)).toMatchObject({ status: 403, body: { error: 'owner_only' } })
})

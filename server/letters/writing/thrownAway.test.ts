/*
 * Plays out lost answers, late saves and a second device against one writer's letters, over HTTP.
 * Requests differ in the keys they carry: `saveKey` in the body, and `from`, `tryKey` and
 * `overtakes` in the query. Each test then looks at what is left, in the writer's list or, after
 * two more days, in the recipient's mailbox. A refusal alone would not show that nothing was
 * stored or sent.
 */
import { type TestService, testService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf, save } from '@/server/testMembers'

const SOON = { deliveryMode: 'scheduled_share', scheduledAt: '2026-12-02T00:00:00.000Z' }
const DAY = 24 * 3600

let service: TestService
let minsu: Member
let jisu: Member
let friend: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
  jisu = await member(service, '01033334444', '지수')
  // The same phone number as the member above, so that the letter lands in her mailbox.
  friend = await personOf(minsu, { name: '지수', phone: '01033334444' })
})
afterEach(() => service.close())

/**
 * `name` goes where the letter's id stands, but may also be a save key: the service looks there
 * first for a letter saved under it.
 */
const throwAway = (name: string, key: string) => minsu.call('DELETE', `/messages/${name}?from=${key}`)
const received = async () => {
  await service.wait(2 * DAY)
  return (await mailbox(jisu)).map(({ body }: { body: string }) => body)
}

test('a new letter goes by its key alone, and a save that was still under way brings nothing back', async () => {
  await save(minsu, [friend], { ...SOON, saveKey: 'k' })
  expect((await throwAway('k', 'k')).status).toBe(204)
  // No letter was ever saved under this key, hence the 404. The key ends all the same, because
  // that happens before the letter is looked up and outside the transaction that fails.
  expect((await throwAway('late', 'late')).status).toBe(404)
  for (const saveKey of ['k', 'late']) {
    expect((await save(minsu, [friend], { ...SOON, saveKey })).body.error).toBe('thrown_away')
  }
  expect([await letters(minsu), await received()]).toEqual([[], []])
})

test('what was finished on another device stays, and so does what has gone out', async () => {
  const { id } = (await save(minsu, [friend], { ...SOON, saveKey: 'k' })).body.message
  // Without `from` the edit isn't held against any version. It leaves the letter under `tablet`,
  // while `k` still finds it.
  await minsu.call('PATCH', `/messages/${id}`, { body: '다른 기기에서', saveKey: 'tablet' })
  expect((await throwAway('k', 'k')).body.error).toBe('changed_since')
  expect(await received()).toEqual(['다른 기기에서'])
  // `tablet` is the letter's current key, so the check for changes passes and only the sending
  // stands in the way.
  expect((await throwAway(id, 'tablet')).body.error).toBe('already_sent')
  expect(await letters(minsu)).toHaveLength(1)
})

test.each([
  ['an edit', 'PATCH', '?from=k', { body: '옛 글', saveKey: 'phone' }],
  ['a new letter whose answer was lost', 'POST', null, { body: '옛 글', saveKey: 'k' }],
  ['a sending', 'POST', '/share-now?from=k', {}],
  ['a deletion', 'DELETE', '?from=k', undefined],
])('%s from an older screen changes nothing, and is told what is there', async (_, method, end, body) => {
  // The tablet's edit begins from `k` and is let through, as that is still the letter's key.
  // Afterwards the key is `tablet`, and the same `k` is out of date for each of the four requests.
  const { id } = (await save(minsu, [friend], { ...SOON, saveKey: 'k' })).body.message
  const path = `/messages/${id}`
  await minsu.call('PATCH', `${path}?from=k`, { body: '다른 기기에서', saveKey: 'tablet' })
  const answer = await minsu.call(method, end === null ? '/messages' : path + end, body)
  expect(answer).toMatchObject({ status: 409, body: { error: 'changed_since', present: { body: '다른 기기에서' } } })
  expect(await letters(minsu)).toMatchObject([{ body: '다른 기기에서', status: 'scheduled' }])
})

test('an edit is taken back whole, unless it never arrived', async () => {
  const before = (await save(minsu, [friend], { ...SOON, saveKey: 'first' })).body.message
  const path = `/messages/${before.id}`
  // A schedule is replaced as a whole: `live_share` without a date also clears `scheduledAt`.
  // Taking the edit back therefore sends all of `before`.
  const edit = { body: '버린 글', status: 'scheduled', deliveryMode: 'live_share', saveKey: 'edit' }
  await minsu.call('PATCH', path, edit)
  const takeBack = (saveKey = 'taken back') => minsu.call('PATCH', `${path}?from=edit`, { ...before, saveKey })
  const { message } = (await takeBack()).body
  expect(message).toMatchObject({ ...before, saveKey: 'taken back', version: expect.any(String) })
  // By now `edit` is no longer the letter's key, but the request saves under the key that the
  // letter already has, which marks it as a repeat.
  expect((await takeBack()).status).toBe(200) // the first answer may have got lost
  expect((await takeBack('another')).body.error).toBe('changed_since')
  expect(await received()).toEqual([before.body])
})

test('an edit that is taken back before it comes in doesn’t come in any more', async () => {
  const before = (await save(minsu, [friend], { ...SOON, saveKey: 'first' })).body.message
  const edit = (query: string, body: object) => minsu.call('PATCH', `/messages/${before.id}?${query}`, body)
  // The letter is still under `first`, so beginning from `edit` is refused. `late` has ended
  // nevertheless, since overtaken keys are ended before anything is checked.
  expect((await edit('from=edit&overtakes=late', { ...before, saveKey: 'back' })).body.error).toBe('changed_since')
  // It begins from the current version and would be accepted if its `tryKey` had not ended.
  const late = await edit(`from=${before.version}&tryKey=late`, { body: '버린 글', saveKey: 'edit' })
  expect([late.body.error, await received()]).toEqual(['thrown_away', [before.body]])
})

test('a letter that is saved again under its key is another one to whoever saw it before', async () => {
  const { message } = (await save(minsu, [friend], { saveKey: 'k' })).body
  await minsu.call('POST', '/messages', { body: '다 쓴 글', saveKey: 'k' })
  const edit = { body: '다른 기기에서', saveKey: 'tablet' }
  // The second save kept the id and the key `k` but gave the letter a new version, so the one seen
  // first no longer fits.
  expect((await minsu.call('PATCH', `/messages/${message.id}?from=${message.version}`, edit)).status).toBe(409)
  expect(await letters(minsu)).toMatchObject([{ body: '다 쓴 글' }])
})

test('a try that got no answer and comes in late doesn’t undo a newer one', async () => {
  const first = { body: '처음', saveKey: 'k' }
  // `overtakes` is split at the comma, which ends the tries 0 and 1 before either has come in.
  const { id } = (await minsu.call('POST', '/messages?tryKey=2&overtakes=0,1', { ...first, body: '고친 글' })).body
    .message
  // All three tries share the save key `k`, which has not ended, so only the `tryKey` tells the
  // old ones from the new.
  expect((await minsu.call('POST', '/messages?tryKey=1', first)).body.error).toBe('thrown_away')
  expect((await minsu.call('PATCH', `/messages/${id}?tryKey=0`, first)).body.error).toBe('thrown_away')
  expect(await letters(minsu)).toMatchObject([{ body: '고친 글' }])
})

/*
 * Orders songs for letters over HTTP from a fresh test service and checks what the writer, the
 * receiver and the ledger see afterwards. Each test saves a letter, posts to its music path and
 * moves the clock with `service.wait`, since a song is composed by a timed job and not by the
 * request. The signed-in user starts with 100 ml and a song costs 30, so the expected balances of
 * 70 and 100 tell whether one was paid for.
 */
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, save } from '@/server/testMembers'

let service: TestService
let user: Member
beforeEach(async () => {
  service = await testService()
  user = await service.signIn('01012345678')
})
afterEach(() => service.close())

/**
 * Saves a letter to the writer themself and returns its id. The given fields are spread last and
 * so win over the defaults; `{ title: '실패' }`, for instance, keeps the body and makes the song
 * fail.
 */
const write = async (fields: object) => {
  const letter = { title: '봄', body: '엄마, 벌써 봄이에요.\n보고 싶어요.', ...fields }
  return (await save(user, [{ id: 'self' }], letter)).body.message.id
}
const balance = () => service.service.ledger.balance(user.user.id)

test('a letter becomes a tune that plays, with its words and its wave', async () => {
  const id = await write({})
  const path = `/messages/${id}/music`
  expect((await user.call('POST', path, { genre: 'jazz', events: ['christmas'] })).status).toBe(204)
  // A second order while the first is pending must change nothing. The balance is 100 - 30 = 70
  // and not 40.
  await user.call('POST', path)
  expect(balance()).toBe(70)
  expect((await user.call('GET', path)).body).toMatchObject({ status: 'pending', url: null })

  // Eight seconds is exactly the work time of a song, so the job has just become due.
  await service.wait(8)
  const { body: song } = await user.call('GET', path)
  // Both a genre and an event were asked for. The first event wins, hence the label of christmas
  // and not that of jazz.
  expect(song).toMatchObject({
    status: 'done',
    title: '봄 (연습곡)',
    lyrics: '엄마, 벌써 봄이에요.\n보고 싶어요.',
    mood: { genre: '크리스마스', colors: [expect.any(String), expect.any(String), expect.any(String)] },
    costMl: 30,
  })
  const sound = Buffer.from(await (await fetch(`${service.address}/api${song.url}`)).arrayBuffer())
  expect(sound.toString('latin1', 0, 4)).toBe('RIFF')
  // In a WAV file with a plain 44-byte header, the four bytes at offset 40 hold the length of the
  // sound data, which is the rest of the file.
  expect(sound.readUInt32LE(40)).toBe(sound.length - 44)

  const { musicWave } = (await user.call('GET', `/messages/${id}`)).body.message
  expect(musicWave).toHaveLength(24)
  expect(Math.max(...musicWave.flat())).toBe(99)
})

test('a sentence that is taken out of a letter is gone from its song', async () => {
  const id = await write({ body: '보고 싶어요. 미워요.' })
  await user.call('POST', `/messages/${id}/music`)
  await service.wait(8)
  // No second song is ordered after this change, so the title and lyrics at the receiver have to
  // follow the letter by themselves.
  await user.call('PATCH', `/messages/${id}`, { title: '다시 봄', body: '보고 싶어요.' })
  await user.call('POST', `/messages/${id}/share-now`)
  expect(await mailbox(user)).toMatchObject([{ musicTitle: '다시 봄 (연습곡)', musicLyrics: '보고 싶어요.' }])
})

test.each([
  ['comes to whoever has the letter', false, 'done'],
  ['stays away from a reader who has blocked the writer', true, null],
])('a song that is ordered later %s', async (_, isBlocked, musicStatus) => {
  const reader = await member(service, '01055556666', '나리')
  const person = await personOf(user, { name: '나리', phone: '01055556666' })
  const { id } = (await save(user, [person])).body.message
  await user.call('POST', `/messages/${id}/share-now`)
  await user.call('POST', `/messages/${id}/music`)
  // The block falls after the order and before the song is done. The number is the writer's, as
  // signed in above.
  if (isBlocked) await reader.call('POST', '/blocks', { phone: '01012345678', name: '그' })
  await service.wait(8)
  expect(await mailbox(reader)).toMatchObject([{ musicStatus }])
})

test('the song of a letter for next year shows nowhere before', async () => {
  const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth: 12, deliveryDay: 2, deferIfAlive: false }
  const id = await write({ body: '올해의 말', ...yearly })
  // One day brings the first yearly delivery, so the change below touches the letter and not the
  // copy already received.
  await service.wait(86_400)
  await user.call('PATCH', `/messages/${id}`, { body: '내년의 말' })
  await user.call('POST', `/messages/${id}/music`)
  const [received] = await mailbox(user)
  await service.wait(8)
  // An exact comparison: the finished song may add neither a field nor another copy to this year's
  // mailbox.
  expect(await mailbox(user)).toEqual([received])
  expect(received).not.toHaveProperty('musicStatus')
  await service.wait(365 * 86_400)
  expect((await mailbox(user)).map(({ musicLyrics }: { musicLyrics?: string }) => musicLyrics)).toContain('내년의 말')
})

test('a song that fails costs nothing', async () => {
  const id = await write({ title: '실패' })
  await user.call('POST', `/messages/${id}/music`)
  await service.wait(8)
  expect((await user.call('GET', `/messages/${id}/music`)).body).toMatchObject({ status: 'failed', url: null })
  // The 30 ml are taken with the order and booked back when the job fails: 100 - 30 + 30.
  expect(balance()).toBe(100)
})

test('one that was to replace a finished song leaves it there', async () => {
  const id = await write({})
  await user.call('POST', `/messages/${id}/music`)
  await service.wait(8)
  const { body: song } = await user.call('GET', `/messages/${id}/music`)
  await user.call('PATCH', `/messages/${id}`, { title: '실패' })
  await user.call('POST', `/messages/${id}/music`)
  await service.wait(8)
  const { status, url, title } = (await user.call('GET', `/messages/${id}/music`)).body
  // The sound is still the first one, but the title is taken from the letter as it reads now.
  expect([status, url, title]).toEqual(['done', song.url, '실패 (연습곡)'])
  // Two orders and one refund: 100 - 30 - 30 + 30 = 70.
  expect(balance()).toBe(70)
})

test.each([
  ['a sealed letter', { body: 'seal1:abc' }, {}, 'unreadable'],
  ['a page without text', { body: 'hw1:{}' }, {}, 'unreadable'],
  ['an empty letter', { body: ' ' }, {}, 'unreadable'],
  ['an unknown genre', {}, { genre: 'polka' }, 'bad_request'],
])('no song for %s', async (_, letter, wishes, error) => {
  // The refusal comes with the order itself, before any booking, so no waiting is needed and the
  // balance stays whole.
  const id = await write(letter)
  expect((await user.call('POST', `/messages/${id}/music`, wishes)).body).toMatchObject({ error })
  expect(balance()).toBe(100)
})

test('a handwritten letter is sung by the text that was read from it, unless songs are switched off', async () => {
  const id = await write({ body: 'hw1:{}', handwrittenText: '봄이야' })
  service.service.settings.change({ features: { musicLetter: false } })
  expect((await user.call('POST', `/messages/${id}/music`)).body).toMatchObject({ error: 'not_available' })
  service.service.settings.change({ features: { musicLetter: true } })
  expect((await user.call('POST', `/messages/${id}/music`)).status).toBe(204)
})

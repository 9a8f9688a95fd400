/*
 * Drives the narration endpoints as a writer and a reader, and checks what each of them sees, what
 * it costs and what the notifications say. A test usually adds a photo, starts a video, moves the
 * clock past the six seconds of work and then reads the letter or the reader's mailbox. Sharing
 * before, during or after that work shows whether copies that are already delivered keep up with
 * the letter. The later groups change or seal the letter once a video was ordered, to see which
 * words it still belongs to.
 */
import { isVideoOutdated, spokenWords } from '@/domain/letters/narration'
import { managerIntroFor } from '@/domain/notifications/managerIntro'
import { DAY_S, nameGuardians, passAway } from '@/server/legacy/testing'
import * as media from '@/server/media/store'
import { storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, personOf, save } from '@/server/testMembers'
import { voices } from '@/server/users/keepsakes'

let service: TestService
let writer: Member
let reader: typeof writer
let letterId: string
// Everything starts anew for each test: the writer has 100 ml and no photo, and the letter is
// addressed to the reader's number but not yet sent.
beforeEach(async () => {
  service = await testService()
  writer = await service.signIn('01011112222')
  reader = await service.signIn('01033334444')
  letterId = await write('봄에게')
})
afterEach(() => service.close())

/**
 * The title doubles as the name of the person written to. The default body of 70 characters costs
 * 10 ml to narrate, which the sums below rely on.
 */
async function write(title: string, body = '가'.repeat(70)) {
  const person = await personOf(writer, { name: title, phone: '01033334444' })
  return (await save(writer, [person], { title, body })).body.message.id
}
/**
 * Returns the addresses in the order in which the photos were added. The first photo also earns 50
 * ml, so a test that compares balances has to take its starting figure after this call.
 */
const addPhotos = async (count = 1) => {
  const urls: string[] = []
  for (let i = 0; i < count; i++) {
    const { path: url } = await storeMedia(service.service, writer.user.id, 'jpg', Buffer.from(`photo ${i}`))
    await writer.call('POST', '/portrait/history', { url, style: 'casual', favorite: true })
    urls.push(url)
  }
  return urls
}
/**
 * Gives back the body alone, so a refusal shows up as `error` and not as a thrown exception.
 * Without a body the server assumes no force and no chosen photo.
 */
const start = async (body?: object, id = letterId) =>
  (await writer.call('POST', `/messages/${id}/narration`, body)).body
const status = async (id = letterId) => (await writer.call('GET', `/messages/${id}/narration`)).body
const balance = () => service.service.ledger.balance(writer.user.id)
/**
 * Entries without a push turn into an empty list, which `flatMap` drops, so what remains is the
 * types alone.
 */
const pushes = () => service.service.outbox.latest().flatMap(({ data }) => data.push?.type ?? [])

test('a video is made once, and the letter shows it with its photo', async () => {
  // The second photo is the one asked for, because the first would be taken anyway when none is
  // chosen.
  const [, second] = await addPhotos(2)
  expect(await status()).toMatchObject({ status: null })
  // 100 at first and 50 for the first photo, less 10 for 70 characters.
  expect(await start({ portraitUrl: second })).toMatchObject({ status: 'pending', points: 140, chargedMl: 10 })
  // The answer to a start doesn't carry `alreadyNotified`, so it is taken out before the two are
  // compared.
  const { alreadyNotified: _, ...running } = await status()
  // Even with force, a pending video of the same words isn't started again. The start time is the
  // same, nothing is charged and the balance stays at 140.
  expect(await start({ force: true })).toEqual({ ...running, points: 140 })

  await service.wait(5)
  // Five seconds are one too few for the six that the work takes, and the next one completes it.
  expect((await status()).status).toBe('pending')
  await service.wait(1)
  const { videoUrl } = await status()
  const video = await fetch(`${service.address}/api${videoUrl}`)
  expect([video.status, video.headers.get('content-type')]).toEqual([200, 'video/mp4'])
  expect((await writer.call('GET', `/media/has-audio?url=${videoUrl}`)).body).toEqual({ audio: true })
  const { message } = (await writer.call('GET', `/messages/${letterId}`)).body
  // On a finished video `narrationRefundedMl` holds what it cost. Nothing went back, as the
  // balance further down shows.
  expect(message).toMatchObject({ narrationStatus: 'done', narrationPosterUrl: second, narrationRefundedMl: 10 })
  expect(pushes()).toContain('narration_done')

  // There already, unless a new one is asked for.
  expect((await start()).status).toBe('done')
  expect(balance()).toBe(140)
  expect((await start({ force: true })).status).toBe('pending')
  // Force replaces a finished video and is charged anew: 140 - 10 = 130.
  expect(balance()).toBe(130)
})

test('a video keeps the voice that it was made with', async () => {
  await addPhotos()
  const isOwnVoice = async () => (await writer.call('GET', `/messages/${letterId}`)).body.message.narrationOwnVoice
  await start()
  await service.wait(6)
  // The voice is added after the first video is finished. That one must go on saying false, and
  // the next one, started with the voice in place, says true.
  voices(service.service).add(writer.user.id, { id: 'v', audioUrl: '/uploads/v.m4a', duration: 9, createdAt: '' })
  expect(await isOwnVoice()).toBe(false)
  await start({ force: true })
  await service.wait(6)
  expect(await isOwnVoice()).toBe(true)
  await writer.call('POST', `/messages/${letterId}/share-now`)
  expect(await mailbox(reader)).toMatchObject([{ narrationOwnVoice: true }])
})

test('what a failed video cost comes back', async () => {
  await addPhotos()
  // The word for failure inside the title is enough to make the job fail.
  const id = await write('실패하는 편지')
  await start(undefined, id)
  await service.wait(6)
  // No phone is registered here, so nobody was told by push and the app still has to say it.
  expect(await status(id)).toMatchObject({ status: 'failed', refundedMl: 10, alreadyNotified: false })
  // The list of notifications tells of it all the same.
  expect((await writer.call('GET', `/messages/${id}`)).body.message.narrationNotifiedAt).toBe(
    service.now().toISOString(),
  )
  // 100 and 50 for the photo, less 10 for the video, plus the 10 that came back.
  expect(balance()).toBe(150)
  // A failed video doesn't count as made, so it can be started again without force.
  expect((await start(undefined, id)).status).toBe('pending')

  // The job finds no letter when it falls due. It treats that as a failure and refunds the second
  // charge as well.
  await writer.call('DELETE', `/messages/${id}`)
  await service.wait(6)
  expect(balance()).toBe(150)
})

test('a finished video stays until there is another, also for a receiver', async () => {
  const [poster, newer] = await addPhotos(2)
  await start({ portraitUrl: poster })
  await service.wait(6)
  const { videoUrl } = await status()
  // The new title makes the next video fail, while the finished one is kept in the order as the
  // video to go back to.
  await writer.call('PATCH', `/messages/${letterId}`, { title: '실패' })
  await start({ force: true, portraitUrl: newer })
  // Sent while the new video is pending, so the copy has to be brought back to the old video later
  // on.
  await writer.call('POST', `/messages/${letterId}/share-now`)
  // Taken after the new video was charged, which is why the refund shows as 10 more.
  const before = balance()
  await service.wait(6)
  // The status is that of the old video that came back, and the error and refund belong to the new
  // one that failed.
  expect(await status()).toMatchObject({ status: 'done', videoUrl, error: 'practice_failure', refundedMl: 10 })
  expect(balance()).toBe(before + 10)
  expect(pushes()).toContain('narration_failed')

  const [copy] = await mailbox(reader)
  const finished = { narrationStatus: 'done', narrationVideoUrl: videoUrl, narrationPosterUrl: poster }
  expect(copy).toMatchObject(finished)
  // The failure is the writer's affair. The copy may lack the field or hold null, but it may not
  // carry the error.
  expect(copy.narrationError ?? null).toBeNull()
  // The copy has the failing title too, so the reader's own attempt fails and has to bring back
  // the same video and photo.
  await reader.call('POST', `/memorials/${copy.id}/narration`, { force: true })
  await service.wait(6)
  expect(await mailbox(reader)).toMatchObject([finished])
})

test('the app need not repeat what a phone was told', async () => {
  await addPhotos()
  // The token is what makes the writer's session count as a phone that can show a push.
  await writer.call('POST', '/me/push-token', { token: 'phone', platform: 'android' })
  await start()
  await service.wait(6)
  expect((await status()).alreadyNotified).toBe(true)
})

test.each([
  ['no photo', 0, 'no_portrait', '안녕'],
  ['a sealed letter', 1, 'unreadable', 'seal1:abc'],
  ['a handwritten letter', 1, 'unreadable', 'hw1:{}'],
  ['too little ml', 1, 'insufficient_points', '안녕'],
])('no video for %s', async (_, photos, error, body) => {
  await addPhotos(photos)
  const id = await write('편지', body)
  if (error === 'insufficient_points') {
    // Leaves 100 + 50 - 146 = 4 ml, which is too little even for this short body.
    service.service.ledger.book(writer.user.id, 'letter_send', -146, { label: '' })
  }
  const before = balance()
  expect(await start(undefined, id)).toMatchObject({ error })
  // A refused start leaves no trace: the letter has no status and the balance hasn't moved.
  expect([await status(id), balance()]).toMatchObject([{ status: null }, before])
})

test('a letter sent meanwhile gets its video and its song at the receiver too', async () => {
  await addPhotos()
  await start()
  await writer.call('POST', `/messages/${letterId}/music`, { genre: 'waltz' })
  expect((await writer.call('POST', `/messages/${letterId}/share-now`)).status).toBe(200)
  // Found by its title, not by its place in the list. `isCopy` is declared one line further down,
  // which works because this function first runs after that.
  const received = async () => (await reader.call('GET', '/memorials')).body.memorials.find(isCopy)
  const isCopy = ({ title }: { title: string }) => title === '봄에게'
  expect(await received()).toMatchObject({ narrationStatus: 'pending', musicStatus: 'pending' })
  // Long enough for both jobs, the video after six seconds and the song after eight.
  await service.wait(8)
  expect(await received()).toMatchObject({
    narrationStatus: 'done',
    narrationVideoUrl: expect.stringMatching(/^\/uploads\//),
    musicStatus: 'done',
    musicTitle: '봄에게 (연습곡)',
  })
})

test('of a letter that is deleted while its video is made, the receiver waits for none', async () => {
  await addPhotos()
  await start()
  await writer.call('POST', `/messages/${letterId}/share-now`)
  // Both the letter and the work on it are cut short here, but the copy has been delivered and
  // still says pending until the job ends.
  await writer.call('DELETE', `/messages/${letterId}`)
  await service.wait(6)
  expect(await mailbox(reader)).toMatchObject([{ narrationStatus: null }])
})

test('a receiver can have the video made, and it costs nobody anything', async () => {
  await writer.call('POST', `/messages/${letterId}/share-now`)
  const { memorials } = (await reader.call('GET', '/memorials')).body
  const path = `/memorials/${memorials.find(({ title }: { title: string }) => title === '봄에게').id}/narration`
  // The photo has to be the writer's, and they have none yet. The reader's own photos play no
  // part.
  expect((await reader.call('POST', path)).body).toMatchObject({ error: 'no_portrait' })
  await addPhotos()
  // Read after the photo was added, as its reward would otherwise look like a change.
  const before = [balance(), service.service.ledger.balance(reader.user.id)]
  expect((await reader.call('POST', path)).body).toMatchObject({ status: 'pending' })
  await service.wait(6)
  expect((await reader.call('GET', path)).body).toMatchObject({ status: 'done' })
  expect([balance(), service.service.ledger.balance(reader.user.id)]).toEqual(before)
  // A video ordered by the receiver belongs to their copy, and the writer's letter stays without
  // one.
  expect((await status()).status).toBeNull()
})

test.each([
  ['sealed', { body: 'seal1:abc' }, 'unreadable'],
  ['sent without a video on purpose', { narrationDeclined: true }, 'declined'],
  [
    'kept for a day without a video',
    { status: 'scheduled', deliveryMode: 'scheduled_share', scheduledAt: '2026-12-01T01:00:00.000Z' },
    'declined',
  ],
])('a receiver gets no video of a letter that was %s', async (_, fields, error) => {
  await addPhotos()
  await writer.call('PATCH', `/messages/${letterId}`, fields)
  // A letter with a date goes out by itself once the clock has passed it, and the others have to
  // be sent by hand.
  if ('scheduledAt' in fields) await service.wait(7200)
  else await writer.call('POST', `/messages/${letterId}/share-now`)
  const [copy] = await mailbox(reader)
  // What the copy offers and what the server allows must agree: no offer here, and a refusal if
  // the reader asks all the same.
  expect(copy.narrationAvailable).toBe(false)
  expect((await reader.call('POST', `/memorials/${copy.id}/narration`)).body).toMatchObject({ error })
})

describe('a letter that is corrected once it has its video', () => {
  const WORDS = '엄마, 어제는 미안했어.'
  const correct = (body: string, fields = {}) => writer.call('PATCH', `/messages/${letterId}`, { body, ...fields })
  const leave = () => writer.call('POST', `/messages/${letterId}/share-now`)
  // Each test in this group begins with a finished, paid video of `WORDS`, on a letter that hasn't
  // been sent.
  beforeEach(async () => {
    await addPhotos()
    await correct(WORDS)
    await start()
    await service.wait(6)
  })

  // The second column is the status the reader's copy should have: done if the video still fits
  // the letter, null if it reads out something else. Punctuation, an emoji and the title are not
  // heard, so changing them keeps the video. The point in 1.5 is heard, so 15 makes it outdated,
  // even though the correction comes while that video is still being made. Setting
  // `narrationWords` to the new words declares the old video good enough.
  test.each<[string, 'done' | null, () => Promise<unknown>]>([
    ['in what nobody hears', 'done', () => correct('엄마 어제는 미안했어 💛', { title: '엄마께' })],
    ['in a word', null, () => correct('엄마, 어제는 고마웠어.')],
    [
      'in a number',
      null,
      () =>
        correct('엄마, 1.5일 뒤에 봐.')
          .then(() => start())
          .then(() => correct('엄마, 15일 뒤에 봐.')),
    ],
    ['and back again', 'done', () => correct('').then(() => correct(WORDS))],
    [
      'by a writer who wants the video all the same',
      'done',
      () => correct('엄마, 고마워.', { narrationWords: spokenWords('엄마, 고마워.') }),
    ],
    ['and read aloud anew', 'done', () => correct('엄마, 고마워.').then(() => start())],
  ])('%s', async (_, narrationStatus, change) => {
    await change()
    await leave()
    // Some cases have started another video, which must be finished before the copies are
    // compared.
    await service.wait(6)
    expect(await mailbox(reader)).toMatchObject([{ narrationStatus, narrationAvailable: narrationStatus !== null }])
    // Paid for, it stays with its writer in any case.
    expect((await status()).status).toBe('done')
  })

  test('pays only for the video of its last words', async () => {
    const before = balance()
    // Starts a video of the old words, which the correction below outdates before it is finished.
    await start({ force: true })
    await correct('엄마, 고마워.')
    // This start finds a pending video of other words, so it ends that job, refunds it and charges
    // for the new one.
    const { chargedMl } = await start()
    // The same words are already being read, so this call does nothing and costs nothing. Of the
    // three starts, one is paid for.
    await start()
    await service.wait(6)
    expect([await status(), before - balance()]).toMatchObject([{ status: 'done' }, chargedMl])
  })

  test('has none when the new one fails, and nobody waits for it', async () => {
    // Words and title change together: the first makes the finished video outdated, the second
    // makes its replacement fail.
    await correct('엄마, 고마워.', { title: '실패' })
    await start()
    await leave()
    expect(await mailbox(reader)).toMatchObject([{ narrationStatus: 'pending' }])
    await service.wait(6)
    // The old video comes back to the writer's letter, but it reads words that aren't there any
    // more, so the copy shows none instead of staying at pending.
    expect(await mailbox(reader)).toMatchObject([{ narrationStatus: null }])
    expect(await status()).toMatchObject({ status: 'done', error: 'practice_failure' })
  })

  test('left behind, it has none, and its reader can have it read aloud as it is at last', async () => {
    // The reader is also made a guardian, as it is their number that sets off the delivery below.
    await nameGuardians(writer, [await personOf(writer, { name: '친구', phone: '01033334444' })])
    await correct('엄마, 고마워.', { status: 'scheduled', deliveryMode: 'after_death', deliveryAfterMonths: 1 })
    await passAway(service, '01033334444')
    // 31 days are enough for a delay of one month, whatever the length of that month.
    await service.wait(31 * DAY_S)
    const [{ id, ...copy }] = await mailbox(reader)
    // Nobody declined a video here. The old one is held back because its words differ, so the
    // reader may still ask for one of the corrected text.
    expect(copy).toMatchObject({ body: '엄마, 고마워.', narrationStatus: null, narrationAvailable: true })
    expect((await reader.call('POST', `/memorials/${id}/narration`)).body).toMatchObject({ status: 'pending' })
  })

  test('passed on, it greets somebody else than its video, and its song has the new words', async () => {
    const [mum, dad] = [await personOf(writer, { name: '엄마' }), await personOf(writer, { name: '아빠' })]
    const body = '엄마께\n보고 싶어요'
    const { message } = (await save(writer, [mum], { body })).body
    await start(undefined, message.id)
    await writer.call('POST', `/messages/${message.id}/music`)
    // Both jobs have to be done before the letter is passed on, because this is about what the new
    // copy takes along.
    await service.wait(8)
    const copy = (await writer.call('POST', `/messages/${message.id}/forward`, { recipientIds: [dad.id] })).body.message
    // The greeting changes from 엄마께 to 아빠께, and the lyrics follow it without another order.
    expect(copy).toMatchObject({ musicStatus: 'done', musicLyrics: '아빠께\n보고 싶어요', narrationStatus: 'done' })
    // The video still greets the mother. It stays on the copy as done, and the comparison of its
    // words with the body is what tells that it no longer fits.
    expect(isVideoOutdated(copy)).toBe(true)
  })
})

test('a writer who declined the video can still make it, and the receiver gets it', async () => {
  await addPhotos()
  await writer.call('PATCH', `/messages/${letterId}`, { narrationDeclined: true })
  // Sent first and narrated afterwards, so the copy has to learn both that there is a video and
  // that the earlier refusal no longer holds.
  await writer.call('POST', `/messages/${letterId}/share-now`)
  await start()
  await service.wait(6)
  expect(await mailbox(reader)).toMatchObject([{ narrationAvailable: true, narrationStatus: 'done' }])
})

describe('a letter that is sealed later', () => {
  // Sealing replaces the title as well as the body, so the old title must not survive in any of
  // the fields derived from it.
  const seal = () => writer.call('PATCH', `/messages/${letterId}`, { title: '봉인된 편지', body: 'seal1:abc' })
  const orderBoth = async () => {
    await addPhotos()
    await start()
    await writer.call('POST', `/messages/${letterId}/music`)
  }

  // From 150 ml the video takes 10 and the song 30. After eight seconds both are finished and 110
  // remain; sealed at once, both are refunded and it is 150 again.
  test.each([
    ['finished, and paid for', 8, 110],
    ['still being made, and given back', 0, 150],
  ])('loses its video and song, %s', async (_, seconds, ml) => {
    await orderBoth()
    await service.wait(seconds)
    const saved = await seal()
    // Gives any job left open the time to finish, which would bring the video or the song back or
    // change the balance.
    await service.wait(8)
    expect(balance()).toBe(ml)
    await writer.call('POST', `/messages/${letterId}/share-now`)

    const [copy] = await mailbox(reader)
    const lost = { narrationStatus: null, narrationVideoUrl: null, musicStatus: null }
    expect([saved.body.message, copy]).toMatchObject([lost, lost])
    const { transactions } = (await writer.call('GET', '/me/point-transactions')).body
    // The person is named like the title here, and their name stays.
    const details = transactions
      .filter(({ messageId }: { messageId?: string }) => messageId === letterId)
      .map((entry: object) => ({ ...entry, recipientName: '' }))
    // Looks for the old title and a piece of the old body in what is left, including the lines of
    // the account, where the title was written when the video and song were booked.
    expect(JSON.stringify([{ ...saved.body.message, recipients: [] }, copy, details])).not.toMatch(/봄에게|가가가/)
  })

  test('gets no song that was being composed at that moment', async () => {
    await orderBoth()
    const store = jest.spyOn(media, 'storeMedia')
    // Seals the letter in the middle of composing, at the moment the sound file is stored. It has
    // to be the `Once` form, since the call inside must reach the real function and not this one
    // again.
    store.mockImplementationOnce(async (...file) => {
      await seal()
      return storeMedia(...file)
    })
    await service.wait(8)
    store.mockRestore()
    expect((await writer.call('GET', `/messages/${letterId}/music`)).body).toMatchObject({ status: null, lyrics: null })
    // The video was finished after six seconds and stays paid for, and the song's 30 ml came back
    // with the sealing: 150 - 10 = 140.
    expect(balance()).toBe(140)
  })
})

test.each(['female', 'male'] as const)('the greeting of a %s user’s manager is there', async gender => {
  // HEAD is enough to show that the file is served and has the right type, without loading the
  // video.
  const { status, headers } = await fetch(`${service.address}/api${managerIntroFor(gender).video}`, { method: 'HEAD' })
  expect([status, headers.get('content-type')]).toEqual([200, 'video/mp4'])
})

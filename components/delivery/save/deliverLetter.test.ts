/*
 * Tests `deliverLetter` against scripted server answers, mainly what a second try does after a
 * first one was cut short. The notes live as JSON in `noted`, and each call to `notes` reads them
 * afresh, so a second try knows only what the first one wrote down. `deliver` runs a try while
 * moving the fake clock, and returns its outcome and the requests it sent.
 */
import { QueryClient } from '@tanstack/react-query'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import type { LetterNotes, LetterProgress } from '@/domain/records/letters/draft'
import type { Recipient } from '@/domain/records/people/recipient'
import { messageService } from '@/services/letters/message'
import { isSavingLetter, type LetterCalls } from '@/services/letters/messageQueries'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { deliverLetter, type Leaving } from './deliverLetter'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

/**
 * Sent at once and orders nothing. `LETTER` is the same with a video and a song.
 */
const PLAIN: Leaving = { record: { title: '안녕', body: '잘 지내?' }, options: {}, isNow: true }
const LETTER: Leaving = { ...PLAIN, options: { startNarration: true, startMusic: true } }
const SAVED = { id: 'a' }
/**
 * The letter once its song is made. `SAVED` has no `musicStartedAt`, and this difference is how a
 * later try finds out about an order that nobody noted.
 */
const SUNG = { id: 'a', musicStatus: 'done', musicStartedAt: '2026-12-01T00:00:00Z' }

/**
 * These go straight to the message service. The infinite `gcTime` keeps the cache from setting
 * clean-up timers.
 */
const calls: LetterCalls = {
  cache: new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } }),
  create: messageService.create,
  update: ({ id, data, from }) => messageService.update(id, data, from),
  shareNow: ({ id, from }) => messageService.shareNow(id, from),
}

/** All that is left of the first try after a restart of the app. */
let noted: string
const notes = (): LetterNotes => {
  let progress: LetterProgress = JSON.parse(noted)
  return {
    read: () => progress,
    note: news => {
      // News is partial: noting `written` must not wipe the `saveKey` noted before it.
      progress = { ...progress, ...news }
      noted = JSON.stringify(progress)
    },
    close: () => {},
  }
}

/**
 * By default all requests succeed; a test passes in `answers` only those that should go
 * differently.
 */
async function deliver(letter: Leaving, answers: Record<string, unknown>) {
  const requests = answerRequests({
    'POST /messages': { message: SAVED },
    'PATCH /messages/a': { message: SAVED },
    'POST /messages/a/narration': { status: 'pending' },
    'POST /messages/a/music': {},
    'POST /messages/a/share-now': { message: SAVED },
    ...answers,
  })
  // Not awaited yet, since a retry waits on the fake clock, which has to be moved first. A failure
  // becomes null, so a test can let a try fail and go on to the next. The 5000 ms cover the 1000
  // ms before an unanswered order is asked for again.
  const delivery = deliverLetter(calls, letter, notes()).catch(() => null)
  await jest.advanceTimersByTimeAsync(5000)
  return { delivered: await delivery, sent: requests.map(({ call }) => call) }
}

beforeEach(() => {
  noted = '{"saveKey":null,"written":null}'
})

const CODE = '0123-4567-89AB-CDEF-GHJK'
/**
 * An answer that never comes, which leaves a try hanging as if the app had ended there.
 */
const never = () => new Promise(() => {})

test('the code of a letter is kept before the letter is sealed, and once', async () => {
  const seal = { code: CODE, hint: '' }
  answerRequests({ 'POST /messages': never })
  // Not awaited, as it never settles. Moving the clock by 0 ms is enough to let it run up to the
  // hanging request.
  deliverLetter(calls, { ...PLAIN, seal }, notes())
  await jest.advanceTimersByTimeAsync(0)
  const key = sentSealKey(JSON.parse(noted).saveKey)
  expect(await sealStore.get(key)).toBe(CODE)
  // The second try gets its answer and learns the id, so the code moves from the key made of
  // `saveKey` to the one made of `a`, and no copy stays behind.
  await deliver({ ...PLAIN, seal }, {})
  expect([await sealStore.get(key), await sealStore.get(sentSealKey('a'))]).toEqual([null, CODE])
})

// The first two have a delivery, so a recipient without a contact is named. The last is neither
// sent nor scheduled, so there is nothing to warn of yet.
test.each([
  ['sent now', true, {}, ['은비님은 연락처를 등록하면 받아요']],
  ['for an age', false, { deliveryMode: 'age' as const }, ['은비님은 연락처를 등록하면 받아요']],
  ['without a date', false, {}, []],
])('a letter %s says who can’t get it yet', async (_, isNow, schedule, leftOut) => {
  const recipients = [{ id: '1', name: '은비' }] as Recipient[]
  const { delivered } = await deliver({ ...PLAIN, isNow, record: { ...PLAIN.record, ...schedule, recipients } }, {})
  expect(delivered?.leftOut).toEqual(leftOut)
})

test('a song whose order was the last thing before the app ended is not ordered again', async () => {
  answerRequests({
    'POST /messages': { message: SAVED },
    'POST /messages/a/narration': refusal(422, 'no_portrait'),
    'POST /messages/a/music': never,
  })
  deliverLetter(calls, LETTER, notes())
  await jest.advanceTimersByTimeAsync(0)
  // Whoever jumps back to the draft meanwhile must not have it put back under this.
  expect(isSavingLetter(calls.cache, [SAVED.id])).toBe(true)

  // The first try noted the letter before its orders, but not what came of them. The song now
  // shows a start that the noted letter lacked, so it counts as made; the refused video is asked
  // for again. Earlier media come first in `made`, hence music before narration.
  const { delivered, sent } = await deliver(LETTER, { 'PATCH /messages/a': { message: SUNG } })
  expect(sent).toEqual(['PATCH /messages/a', 'POST /messages/a/narration', 'POST /messages/a/share-now'])
  expect(delivered).toMatchObject({ made: ['music', 'narration'], leftOut: [] })
})

test.each([
  ['gets what is asked for now', { status: 'pending' }, ['narration', 'music'], []],
  ['tells what it went without', refusal(422, 'no_portrait'), ['music'], ['낭독 영상을 만들지 못했어요']],
])('a letter that has gone out although the answer was lost %s', async (_, narration, made, leftOut) => {
  // The letter is written and noted, but the answer to sending it is lost, so this try fails. On
  // the next one the server refuses the change as already sent, and the letter is fetched instead.
  await deliver(PLAIN, { 'POST /messages/a/share-now': noAnswer })
  const { delivered, sent } = await deliver(LETTER, {
    'PATCH /messages/a': refusal(409, 'already_sent'),
    'GET /messages/a': { message: SAVED },
    'POST /messages/a/narration': narration,
  })
  expect(sent).not.toContain('POST /messages/a/share-now')
  expect(delivered).toMatchObject({ id: 'a', made, leftOut })
})

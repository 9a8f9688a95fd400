/*
 * Runs `sendFirstLetter` against prepared answers and checks the requests it makes, what it
 * returns and what it leaves behind in the stores. The helper `send` sets the sentence, registers
 * the answers and picks out the bodies of the two calls that create and share the letter.
 */
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { clearComposeAutosave, unfinishedLetters } from '@/stores/letters/composeAutosave'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { sendFirstLetter } from './firstLetter'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

const USER = { id: 'minji', name: '민지' } as User
const SHARE = 'POST /messages/first/share-now'
const sent = { message: { id: 'first' } }

beforeEach(() => {
  useAuthStore.setState({ user: USER })
  // A failed delivery logs a warning, which is expected in these tests.
  jest.spyOn(console, 'warn').mockReturnValue()
})

/**
 * `answers` is spread last, so a test can replace a default, for example with a refusal. `created`
 * and `shared` are undefined when their call was never made.
 */
async function send(sentence: string, answers: Record<string, unknown>, testRun?: boolean) {
  useOnboardingLetterStore.setState({ sentence })
  const requests = answerRequests({ 'POST /messages': sent, [SHARE]: sent, ...answers })
  const letter = await sendFirstLetter(testRun)
  const bodyOf = (call: string) => requests.find(request => request.call === call)?.body
  return { letter, requests, created: bodyOf('POST /messages'), shared: bodyOf(SHARE) }
}

const SENTENCE = '오늘도 정말 고생 많았어, 나야'

// The blanks around the sentence and the title are there to be trimmed away.
test('it goes to the present self with emojis and a title, and costs nothing', async () => {
  const { letter, created, shared } = await send(` ${SENTENCE}\n`, {
    'POST /ai/emojify': { marks: [{ unit: 0, place: 'end', emoji: '🫂' }] },
    'POST /ai/title': { title: ' 고생한 나에게 ' },
  })
  expect(letter).toMatchObject({ id: 'first' })
  expect(unfinishedLetters()).toEqual([])
  expect(created).toMatchObject({
    title: '고생한 나에게',
    body: `${SENTENCE} 🫂`,
    recipients: [{ id: 'self', name: '지금의 나' }],
    deliveryMode: 'live_share',
  })
  // A real letter must not carry the flag: `toEqual` would fail on `testRun: false`.
  expect(shared).toEqual({ firstFree: true })
})

// A title has at most 14 code units. So 15 letters become 13 and an ellipsis. In the third case
// the cut after 13 units falls inside the emoji, whose first half must go too, which leaves 12
// letters. A sentence with an emoji of its own gets no seedling.
test.each([
  ['14 letters', '가'.repeat(14), '가'.repeat(14), `${'가'.repeat(14)} 🌱`],
  ['15 letters', '가'.repeat(15), `${'가'.repeat(13)}…`, `${'가'.repeat(15)} 🌱`],
  ['an emoji where the title ends', `${'가'.repeat(12)}🎉잘했어`, `${'가'.repeat(12)}…`, `${'가'.repeat(12)}🎉잘했어`],
  ['an emoji of its own', '잘했어 🎉', '잘했어 🎉', '잘했어 🎉'],
])('without any help of the AI: %s', async (_, sentence, title, body) => {
  // Emojify has no answer here and the title is blank, so both fallbacks have to step in.
  const { created } = await send(sentence, { 'POST /ai/title': { title: ' ' } })
  expect(created).toMatchObject({ title, body })
})

test('a rehearsal says so', async () => {
  expect((await send(SENTENCE, {}, true)).shared).toEqual({ firstFree: true, testRun: true })
})

test.each([
  ['creating it', 'POST /messages'],
  ['sharing it', SHARE],
])('when %s fails, the user is told, and compose will offer the sentence', async (_, call) => {
  expect((await send(SENTENCE, { [call]: refusal(500, 'broken') })).letter).toBeNull()
  expect(getToast()?.message).toContain('보내지 못했어요')
  expect(unfinishedLetters()[0]?.draft.body).toContain(SENTENCE)
  // The stores outlive a test, so the kept sentence and the toast are removed before the next
  // case.
  clearComposeAutosave()
  dismissToast()
})

// Blank text trims to nothing, and the empty list shows that the AI isn't asked either.
test('without a sentence nothing is sent', async () => {
  const { letter, requests } = await send(' \n', {})
  expect(letter).toBeNull()
  expect(requests).toEqual([])
})

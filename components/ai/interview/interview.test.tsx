/*
 * Plays whole interviews on the real route, from the first question to the letter, by voice and by
 * keyboard. The service answers only the endpoints that a test names, so the others stand for a
 * service that fails. Most checks look at the history sent to the compose endpoint, as it shows
 * which questions and answers the interview has kept. endApp stands for the phone ending the app,
 * after which a screen opened anew has to find its interview again.
 */
import { router } from 'expo-router'
import { act, fireEvent, screen } from 'expo-router/testing-library'
import { answerAlert, openDraftScreen } from '@/components/ai/testing'
import { pass, press, speak } from '@/components/voice/testing'
import { NOT_UNDERSTOOD } from '@/domain/writing/interview'
import AiInterview from '@/routes/ai/interview'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { refusal } from '@/services/testing'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { endApp } from '@/stores/testing'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/services/writing/inlineAudio', () => ({
  inlineAudio: async () => ({ base64: 'AA', mimeType: 'audio/mp4' }),
}))

const COMPOSE = 'POST /ai/interview/compose'
const DRAFT = { title: '제목', draft: '본문' }

/** Long enough for an answer and the next question to be typed out. */
async function settle() {
  // 3.9 seconds in all, enough for about 139 characters at 28 ms each. They pass in steps, so that
  // what one stage starts can run in the next.
  for (let times = 0; times < 3; times++) await pass(1300)
}
async function type(answer: string) {
  // The spaces around the answer must be gone in the history that is sent.
  fireEvent.changeText(screen.getByLabelText('답변'), ` ${answer} `)
  await press('답변 보내기')
  await settle()
}

test('seven answers outlast a service that fails, and can be made into a letter more than once', async () => {
  // The first attempt at a letter is refused; each later one gets the draft.
  const compose = jest.fn().mockReturnValueOnce(refusal(500, 'internal')).mockReturnValue(DRAFT)
  const { sent, pathname } = await openDraftScreen(AiInterview, '/ai/interview?q=첫질문&rid=1', { [COMPOSE]: compose })
  await settle()
  // With no answer yet there is nothing to end.
  expect(screen.queryByText('인터뷰 끝내기')).toBeNull()
  // No answer is given for the transcription, so this turn is kept with NOT_UNDERSTOOD as its
  // answer and the interview goes on.
  await speak(1500)
  await settle()
  await press('키보드로 입력하기', 1000)
  // Six typed answers after the spoken one make seven. The last starts the letter by itself, which
  // meets the refusal and raises the alert.
  for (const answer of '234567') await type(answer)
  expect(await answerAlert('확인')).toBe('알림')
  expect(screen.queryByText('편지 만드는 중…')).toBeNull()

  await press('인터뷰 끝내기', 100)
  // No next question is given either, so the app's own stand in: the same one for answers 2 to 5,
  // and others for the sixth and the seventh.
  expect(sent(COMPOSE).at(-1)).toMatchObject({
    recipientName: '민지',
    tone: 'formal',
    history: [
      { question: '첫질문', answer: NOT_UNDERSTOOD },
      ...[...'2345'].map(answer => ({ question: '더 해주고 싶은 말이 있을까요?', answer })),
      { question: expect.stringMatching(/^지금까지/), answer: '6' },
      { question: expect.stringMatching(/^마지막으로/), answer: '7' },
    ],
  })
  expect(pathname()).toBe('/message/compose')
  expect(useMessageStore.getState()).toMatchObject({
    draft: { body: '본문', recipients: [{ id: '1' }] },
    draftAiNotesAppliedFor: '1',
  })
  // Making the letter has not used up the interview: going back finds it, ready to be ended again.
  act(() => router.back())
  expect(screen.getByText('인터뷰 끝내기')).toBeTruthy()
}, 60_000)

test('an interview of which nothing was understood says so, and goes on', async () => {
  const { sent, pathname } = await openDraftScreen(AiInterview, '/ai/interview?q=첫질문', { [COMPOSE]: DRAFT })
  await settle()
  await speak(1500)
  await settle()
  // Two presses right after each other may raise only one notice, which the empty queue below
  // confirms.
  fireEvent.press(screen.getByText('인터뷰 끝내기'))
  await press('인터뷰 끝내기', 100)
  expect(await answerAlert('확인')).toBe('알림')
  expect(useSheetAlertStore.getState().queue).toEqual([])
  expect(pathname()).toBe('/ai/interview')
  await press('키보드로 입력하기', 1000)
  await type('이제 들려요')
  await press('인터뷰 끝내기', 100)
  // The one request is that of the second ending; the first, with nothing understood, sent none.
  expect(sent(COMPOSE)).toHaveLength(1)
  expect(pathname()).toBe('/message/compose')
}, 60_000)

test('whoever goes back with answers is asked; once they are a letter, nobody is', async () => {
  const { sent, pathname } = await openDraftScreen(AiInterview, '/ai/interview?q=첫질문', { [COMPOSE]: DRAFT })
  await settle()
  await press('키보드로 입력하기', 1000)
  await type('지난 여름')
  act(() => router.back())
  await pass(1000)
  // Going back has neither left the screen nor sent anything, as the question to the user stands
  // in between.
  expect([pathname(), sent(COMPOSE)]).toEqual(['/ai/interview', []])
  await press('편지 만들기', 1000)
  expect([pathname(), sent(COMPOSE).length]).toEqual(['/message/compose', 1])
  // The first step back leads from the letter to the interview, the second out of it, this time
  // without a question.
  act(() => router.back())
  await pass(1000)
  act(() => router.back())
  await pass(1000)
  expect(pathname()).not.toBe('/ai/interview')
}, 60_000)

test('an interview that the phone has cut off goes on where it was, and one that was left does not come back', async () => {
  const answers = {
    'GET /ai/interview/first-question': { question: '하나?', category: '요즘', recipient: { id: '2', name: '엄마' } },
    'POST /ai/interview/next-question': { question: '둘?' },
    [COMPOSE]: DRAFT,
  }
  await openDraftScreen(AiInterview, '/ai/interview', answers)
  await settle()
  await press('키보드로 입력하기', 1000)
  await type('지난 여름')
  // Ends the app in the middle of the interview, unlike the plain unmount further down.
  await endApp(screen.unmount)

  const { sent, pathname } = await openDraftScreen(AiInterview, '/ai/interview', answers)
  await settle()
  // Both the given answer and the question that was waiting are back.
  expect([screen.queryByText(/지난 여름/), screen.queryByText(/둘\?/)]).toEqual([expect.anything(), expect.anything()])
  await press('인터뷰 끝내기', 1000)
  // The name came with the first question and has outlasted the restart. '둘?' has no answer and is
  // left out of the history.
  expect([pathname(), sent(COMPOSE)]).toEqual([
    '/message/compose',
    [expect.objectContaining({ recipientName: '엄마', history: [{ question: '하나?', answer: '지난 여름' }] })],
  ])
  // Now the interview has become a letter, so opening the screen again starts a new one.
  screen.unmount()
  await openDraftScreen(AiInterview, '/ai/interview', answers)
  await settle()
  expect(screen.queryByText(/지난 여름/)).toBeNull()
}, 60_000)

test('an answer that was being typed when the phone ended the app is there, beneath its question', async () => {
  const first = { question: '하나?', category: '요즘', recipient: null }
  await openDraftScreen(AiInterview, '/ai/interview', { 'GET /ai/interview/first-question': first })
  await settle()
  await press('키보드로 입력하기', 1000)
  // Typed but not sent: the text has to be kept as it stands in the field.
  fireEvent.changeText(screen.getByLabelText('답변'), '지난 여름에')
  await endApp(screen.unmount)

  // A new interview would open with this other question, so the old one in the request proves that
  // the first was taken up again.
  const other = { ...first, question: '다른 질문?' }
  const { sent } = await openDraftScreen(AiInterview, '/ai/interview', {
    'GET /ai/interview/first-question': other,
    [COMPOSE]: DRAFT,
  })
  await settle()
  expect(screen.getByLabelText('답변').props.value).toBe('지난 여름에')
  await press('답변 보내기')
  await settle()
  await press('인터뷰 끝내기', 1000)
  expect(sent(COMPOSE)).toMatchObject([{ history: [{ question: '하나?', answer: '지난 여름에' }] }])
}, 60_000)

test('it asks about whom it was opened for, also when another question is wanted', async () => {
  // The recipient travels in the parameters of the request, which are read from the calls of
  // api.get.
  const get = jest.spyOn(api, 'get')
  await openDraftScreen(AiInterview, '/ai/interview?rid=2', {
    'GET /ai/interview/first-question': { question: '하나?', category: '요즘', recipient: { id: '2', name: '엄마' } },
  })
  await settle()
  // Puts the recorder away; another question is offered only when nothing covers the first.
  fireEvent(screen.getByLabelText('음성 녹음'), 'requestClose')
  await pass(1000)
  await press('다른 질문 받기')
  const asked = get.mock.calls.filter(([path]) => path === ENDPOINTS.ai.interviewFirstQuestion)
  expect(asked.map(([, config]) => config?.params)).toMatchObject([{ recipientId: '2' }, { recipientId: '2' }])
}, 60_000)

test('the same question can come again, and the one that waits is not sent at an early end', async () => {
  const { sent } = await openDraftScreen(AiInterview, '/ai/interview', {
    'GET /ai/interview/first-question': { question: '하나?', category: '요즘', recipient: null },
    'POST /ai/interview/next-question': { question: '둘?' },
    [COMPOSE]: DRAFT,
  })
  await settle()
  fireEvent(screen.getByLabelText('음성 녹음'), 'requestClose')
  await pass(1000)
  // Brings the same words again. They must still be typed out to their end, or the interview would
  // never wait for an answer.
  await press('다른 질문 받기')
  await settle()
  await press('키보드로 입력하기', 1000)
  await type('답')
  // Pressed twice without a pause, yet only one request may go out.
  fireEvent.press(screen.getByText('인터뷰 끝내기'))
  await press('인터뷰 끝내기', 100)
  expect(sent('GET /ai/interview/first-question')).toHaveLength(2)
  expect(sent(COMPOSE)).toEqual([{ history: [{ question: '하나?', answer: '답' }], tone: 'formal' }])
  // With no recipient known the draft gets only its title and body.
  expect(useMessageStore.getState().draft).toEqual({ title: '제목', body: '본문' })
}, 60_000)

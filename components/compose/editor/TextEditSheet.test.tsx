/*
 * Drives the editor through its buttons and fields and checks what it confirms, when it closes,
 * and how the AI tools and link cards change the text. Time is faked, so that slow answers can be
 * placed exactly before or after a press or an edit. `press` itself lets a second pass, which the
 * timings in the tests count on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { putCaret } from '@/device/input/focus/caret'
import { answerRequests, refusal } from '@/services/testing'
import { makeWay } from '@/stores/notices/makeWay'
import { getToast } from '@/stores/notices/toast'
import { TextEditSheet } from './TextEditSheet'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/input/focus/caret')

const LINK = 'https://sea.test/walk'
const CARD = { url: LINK, title: '바닷길', description: null, image: null, domain: 'sea.test' }

const onConfirm = jest.fn()
const onClose = jest.fn()
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  // The question about saving has a `저장` button of its own while the editor's is still there; the
  // last match is the one on top.
  const [top] = screen.getAllByRole('button', { name }).reverse()
  if (top) fireEvent.press(top)
  await wait()
}
const type = (text: string, field = '내용') => fireEvent.changeText(screen.getByLabelText(field), text)
/**
 * Matches the field below a card too, whose label goes on after a comma: two values mean that the
 * text is parted.
 */
const fields = () => screen.getAllByLabelText(/^내용(,|$)/).map(field => field.props.value)
const after = (ms: number, answer: unknown) => () => new Promise(done => setTimeout(done, ms, answer))

function open(value: string, answers = {}, props: Partial<ComponentProps<typeof TextEditSheet>> = {}) {
  jest.clearAllMocks()
  const sent = answerRequests(answers)
  render(<TextEditSheet visible label="내용" textStyle={{}} {...{ value, onConfirm, onClose, ...props }} />)
  return sent
}

// The columns are the typed text, the buttons pressed, the texts confirmed and how often the
// editor closed. In the first row nothing has changed, so saving neither confirms nor closes.
test.each<[string, string[], string[], number]>([
  ['처음', ['저장'], [], 0],
  ['처음', ['뒤로가기'], [], 1],
  [' 고친 글\n', ['저장'], [' 고친 글\n'], 1],
  ['고친 글', ['뒤로가기', '저장'], ['고친 글'], 1],
  ['고친 글', ['뒤로가기', '저장 안 함'], [], 1],
])('%j, and then %j', async (text, presses, confirmed, closed) => {
  open('처음')
  type(text)
  for (const name of presses) await press(name)
  expect(onConfirm.mock.calls.map(([text]) => text)).toEqual(confirmed)
  expect(onClose).toHaveBeenCalledTimes(closed)
})

test('when a push leads elsewhere, the letter takes what was typed, and the editor closes', async () => {
  open('처음')
  type('고친 글')
  act(() => void makeWay())
  await wait()
  expect(onConfirm).toHaveBeenCalledWith('고친 글', null)
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('emojis go to the sentences without one, differ at each request, and come out again after more was typed', async () => {
  const emojify = jest
    .fn()
    .mockReturnValueOnce({ marks: [{ unit: 0, emoji: '🌊' }] })
    .mockReturnValueOnce({ marks: [{ unit: 0, emoji: '🌙', place: 'line' }] })
  const sent = open('🎂 축하해!\n바다 가자\n잘 자', { 'POST /ai/emojify': emojify }, { maxLength: 100 })
  await press('이모지')
  await press('이모지')
  // The line with 🎂 is never sent, nor is the line that got 🌊 sent again. `unit: 0` of the second
  // answer therefore means `잘 자`.
  expect(sent.map(({ body }) => body)).toEqual([
    { units: ['바다 가자', '잘 자'], variant: 0, avoid: [] },
    { units: ['잘 자'], variant: 1, avoid: ['🌊'] },
  ])
  expect(fields()).toEqual(['🎂 축하해!\n바다 가자 🌊\n잘 🌙 자'])

  // Undoing takes back the emojis only: the `요` typed after them stays.
  type(`${fields()[0]}요`)
  await press('되돌리기')
  await press('되돌리기')
  expect([fields(), screen.queryByText('되돌리기')]).toEqual([['🎂 축하해!\n바다 가자\n잘 자요'], null])
})

test('corrections are made, unless the text has changed while they were looked for', async () => {
  const spellcheck = jest.fn<unknown, []>(after(1500, { corrections: [{ from: '몇일', to: '며칠' }] }))
  open('몇일 뒤', { 'POST /ai/spellcheck': spellcheck })
  await press('맞춤법')
  // The answer takes 1500 ms and `press` has waited 1000, so this edit comes 500 ms before it.
  type('몇일 뒤에')
  await wait()
  expect(fields()).toEqual(['몇일 뒤에'])

  await press('맞춤법')
  await wait()
  expect([fields(), getToast()?.message]).toEqual([['며칠 뒤에'], '1곳을 고쳤어요'])

  spellcheck.mockReturnValue(refusal(500, 'broken'))
  await press('맞춤법')
  expect([fields(), getToast()?.variant]).toEqual([['며칠 뒤에'], 'error'])
})

test('the card of a link parts the text, and the caret passes it in both directions', async () => {
  const sent = open('', { 'POST /link-preview': { preview: CARD } }, { linkPreviewEnabled: true })
  type(`여기 ${LINK.slice(0, -1)}`)
  // The unfinished link is replaced after 500 ms, before it is looked up: hence one request and
  // not two.
  await wait(500)
  type(`여기 ${LINK}`)
  await wait()
  expect([sent.length, fields()]).toEqual([1, [`여기 ${LINK}`, '']])

  const caret = () => jest.mocked(putCaret).mock.lastCall?.[1]
  type(`여기 ${LINK}\n`)
  expect([fields(), caret()]).toEqual([[`여기 ${LINK}`, ''], 0])
  // A Backspace within 20 ms of an edit is taken for that edit's own key and ignored, so time has
  // to pass first.
  await wait()
  fireEvent(screen.getByLabelText('내용, 링크 아래'), 'keyPress', {
    nativeEvent: { key: 'Backspace' },
    preventDefault() {},
  })
  expect(caret()).toBe(`여기 ${LINK}`.length)

  // The Backspace took the line break away; typing below the card puts it back.
  type('가자', '내용, 링크 아래')
  await press('저장')
  expect(onConfirm).toHaveBeenCalledWith(`여기 ${LINK}\n가자`, { ...CARD, sourceUrl: LINK })
})

test.each([
  ['is waited for', LINK, 2000, { ...CARD, sourceUrl: LINK }],
  ['is not waited for long', LINK, 5000, null],
  ['stays with its link', 'https://old.test 봐', 0, CARD],
  ['goes with its link', '없어', 0, null],
])('at saving, the card %s', async (_, text, answerMs, card) => {
  const answers = { 'POST /link-preview': after(answerMs, { preview: CARD }) }
  open('https://old.test', answers, { linkPreviewEnabled: true, linkPreview: CARD })
  type(text)
  await press('저장')
  // With the second in `press`, 3100 ms pass: enough for an answer after 2000 ms, but not for one
  // after 5000 ms, where the text is confirmed without a card.
  await wait(2100)
  expect(onConfirm.mock.calls).toEqual([[text, card]])
})

/*
 * Drives the notes tab through its sheet, as a user would, and checks the list that comes out.
 * `Host` plays the parent that owns the notes, and copies them to `notes` at each render for the
 * tests to read. Adding and correcting take effect only when the sheet has gone, so the tests move
 * the fake time on before they look.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { type ComponentProps, useState } from 'react'
import { ProfileSelfNotesTab } from './ProfileSelfNotesTab'

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const button = (name: string | RegExp) => screen.getByRole('button', { name })
const press = async (name: string | RegExp) => {
  fireEvent.press(button(name))
  await wait()
}
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('메모'), text)

let notes: readonly string[]
type Props = Partial<ComponentProps<typeof ProfileSelfNotesTab>>

/**
 * `props` come last, so a test can put its own `onChange` in place of the state's setter; the list
 * then stays as it was.
 */
function Host({ notes: first = [], ...props }: Props) {
  const [shown, setShown] = useState(first)
  notes = shown
  return <ProfileSelfNotesTab notes={shown} onChange={setShown} {...props} />
}
const show = async (props: Props) => {
  render(<Host {...props} />)
  await wait()
}

beforeEach(() => jest.useFakeTimers())
afterEach(async () => {
  // Lets animations and waits that are still pending run out on the fake clock, before the real
  // one returns.
  await wait(5000)
  jest.useRealTimers()
})

test.each([
  ['a new one comes first, as one line', '  비 오는 날\n  산책 ', ['비 오는 날 산책', '바다', '산', '차']],
  ['one that is there already moves to the front', '차', ['차', '바다', '산']],
])('added notes: %s, once the sheet has gone', async (_, text, expected) => {
  await show({ notes: ['바다', '산', '차'] })
  await press(/^메모 추가/)
  type(text)
  await press('추가하기')
  // Still the old list: the change waits for the sheet to close.
  expect(notes).toEqual(['바다', '산', '차'])
  await wait(1000)
  expect(notes).toEqual(expected)
})

test('a note is corrected or deleted at its own place', async () => {
  await show({ notes: ['바다', '산', '차'] })
  await press('산')
  type(' 산  ')
  // Apart from the spaces around it the text is the old note, so there is nothing to correct.
  expect(button('고치기')).toBeDisabled()
  type('차')
  await press('고치기')
  // Unlike adding, a correction doesn't merge equal notes or move them to the front.
  expect(notes).toEqual(['바다', '차', '차'])
  await wait(1000)
  await press('바다')
  await press('지우기')
  expect(notes).toEqual(['차', '차'])
})

test('a correction that is made again after its answer got lost doubles nothing', async () => {
  const onChange = jest.fn()
  await show({ notes: ['바다', '산'], onChange })
  await press('산')
  type('차')
  await press('고치기')
  // What `onChange` gets is a function from the old list to the new one, not a list.
  const correct = onChange.mock.lastCall[0]
  // The first run turns 산 into 차; the second no longer finds 산 and must leave the list alone.
  expect(correct(correct(notes))).toEqual(['바다', '차'])
})

test('there is room for 20 notes', async () => {
  await show({ notes: Array.from({ length: 20 }, (_, i) => `메모 ${i}`) })
  await press(/^메모 추가/)
  type('하나 더')
  // The text itself would do; only the full list keeps the button disabled.
  expect(button('추가하기')).toBeDisabled()
})

test('the sheet for a new note opens by itself, once', async () => {
  await show({ autoWrite: true })
  expect(screen.queryByLabelText('메모')).toBeNull()
  await wait(700)
  type('바다')
  await press('추가하기')
  // `autoWrite` is still set, and there is time enough for the sheet to open again if it were
  // going to.
  await wait(2000)
  expect(notes).toEqual(['바다'])
  expect(screen.queryByLabelText('메모')).toBeNull()
})

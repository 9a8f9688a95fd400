/*
 * Opens the sheet inside a small parent that owns its visibility, ticks people and checks what is
 * handed over and when. The fake clock carries the sheet through its motion, so a result can be
 * looked for both before and after it has gone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Button } from 'react-native'
import type { Recipient } from '@/domain/records/people/recipient'
import { RecipientListSheet } from './RecipientListSheet'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

/**
 * The id equals the name, so the ids handed over can be compared with the names that were tapped.
 */
const PEOPLE = ['엄마', '민수', '하나'].map(name => ({ id: name, name }) as Recipient)
const chosen = jest.fn()

function Picker({ multiple = false, people = PEOPLE }) {
  const [visible, setVisible] = useState(true)
  // `as const` keeps `multiple` as the literal true, by which the props tell the two kinds of
  // choice apart.
  const choice = multiple ? ({ multiple, onSelectMany: chosen } as const) : { onSelect: chosen }
  return (
    <>
      <Button title={visible ? '닫기 밖' : '열기'} onPress={() => setVisible(!visible)} />
      <RecipientListSheet
        {...choice}
        visible={visible}
        title="누구?"
        recipients={people}
        onClose={() => setVisible(false)}
      />
    </>
  )
}

const settle = () => act(() => jest.advanceTimersByTimeAsync(1500))
const tick = (names: string[]) => {
  for (const name of names) fireEvent.press(screen.getByRole('checkbox', { name }))
}
const confirmButton = () => screen.getByRole('button', { name: '확인' })
// The mock is shared by the tests, so its calls must be forgotten between them.
beforeEach(() => chosen.mockClear())

// With a single choice the later tap replaces the earlier one. With several, the second tap on 하나
// removes it and the third puts it at the end, so the order is that of the ticks that lasted.
test.each([
  [false, ['엄마', '민수'], '민수'],
  [true, ['하나', '엄마', '민수', '하나', '하나'], ['엄마', '민수', '하나']],
])('several: %s; the taps %j are handed over once, when the sheet has gone', async (multiple, taps, expected) => {
  render(<Picker multiple={multiple} />)
  await settle()
  tick(taps)
  fireEvent.press(confirmButton())
  expect(chosen).not.toHaveBeenCalled()
  await settle()
  // Exactly one call with one argument; a second handing over would fail here.
  expect(chosen.mock.calls).toEqual([[expected]])
})

test('a second tap takes the choice back, and a sheet that was only closed forgets it', async () => {
  render(<Picker />)
  await settle()
  tick(['엄마', '엄마'])
  expect(confirmButton()).toBeDisabled()
  tick(['민수'])
  // The button's title changes with the visibility, so the first press closes the sheet and the
  // second opens it again.
  for (const title of ['닫기 밖', '열기']) {
    fireEvent.press(screen.getByText(title, { includeHiddenElements: true }))
    await settle()
  }
  expect(confirmButton()).toBeDisabled()
  expect(chosen).not.toHaveBeenCalled()
})

test('without people there is nothing to confirm', async () => {
  render(<Picker people={[]} />)
  await settle()
  expect(screen.getByText('고를 수 있는 인연이 없어요')).toBeTruthy()
  expect(screen.queryByRole('button', { name: '확인' })).toBeNull()
})

/*
 * Checks when a field with auto-focus in a modal stops asking for focus. The field appears only
 * after the modal is open and another field was used, so its requests can be counted from then on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import type { TextInput as Field } from 'react-native'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { AutoFocusModal } from '@/components/kit/sheets/AutoFocusModal'
import { TextInput } from './TextInput'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const write = (label: string) => fireEvent(screen.getByLabelText(label), 'change', {})

// With real keys there is never a keyboard on the screen.
test.each([
  ['as long as no keyboard comes', () => {}, 3],
  ['until the user writes', () => write('이름'), 1],
  ['until the user goes on to another field', () => fireEvent(screen.getByLabelText('전화'), 'focus'), 1],
])('in a modal, a field with auto-focus is focused anew %s', (_, goOn, times) => {
  const field = createRef<Field>()
  const step = (hasField: boolean) => (
    <AutoFocusModal>
      <TextInput aria-label="전화" />
      {hasField && <TextInput ref={field} aria-label="이름" autoFocus />}
    </AutoFocusModal>
  )
  render(step(false))
  act(() => screen.UNSAFE_getByType(AppModal).props.onShow())
  // The new field notes the count of uses when it mounts, so this earlier use must not stop it.
  write('전화')
  screen.rerender(step(true))
  // The ref is filled only once the field is mounted; clearing drops calls made until then.
  const focus = jest.spyOn(field.current as Field, 'focus').mockClear()
  wait(1000)
  // One request has gone out by now. A use makes the later ones find no field.
  goOn()
  wait(3000)
  expect(focus).toHaveBeenCalledTimes(times)
})

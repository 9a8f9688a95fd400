/*
 * Opens the avatar menu in a small parent that really closes it, and records each callback in
 * order, to check when actions begin and what they carry.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { API_BASE_URL } from '@/services/baseUrl'
import { AvatarEditMenu } from './AvatarEditMenu'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

/**
 * The palette writes this colour in capitals, but the address is expected to have it in small
 * letters.
 */
const SKY = `${API_BASE_URL}/avatar/color?hex=7cc4ea`

let told: unknown[][]
/**
 * Makes a callback that notes its name and first argument, so a single list shows the order across
 * all of them.
 */
const tell = (name: string) => (value?: unknown) => told.push([name, value])
const wait = () => act(() => jest.advanceTimersByTime(1000))
const press = (name: string, role = 'button') => fireEvent.press(screen.getByRole(role, { name }))

function Menu({ hasCustom = true }: { hasCustom?: boolean }) {
  const [visible, setVisible] = useState(true)
  return (
    <AvatarEditMenu
      visible={visible}
      onClose={() => setVisible(false)}
      hasCustom={hasCustom}
      currentHex={null}
      onPickPhoto={tell('photo')}
      onApplyColor={tell('color')}
      onReset={tell('reset')}
      onPreviewColor={tell('preview')}
    />
  )
}
beforeEach(() => {
  told = []
})

// Both presses come before the clock moves. Nothing may be told until the menu has had time to
// leave, and then the second choice is dropped.
test('an action begins once the menu has gone, and only the first one chosen', () => {
  render(<Menu />)
  wait()
  press('앨범에서 사진 선택')
  press('기본 이미지 적용')
  expect(told).toEqual([])
  wait()
  expect(told).toEqual([['photo', undefined]])
})

test('without a picture of their own there is nothing to take back', () => {
  render(<Menu hasCustom={false} />)
  expect(screen.queryByText('기본 이미지 적용')).toBeNull()
})

test('a colour is tried before it is applied', () => {
  render(<Menu />)
  wait()
  press('색상 선택')
  wait()
  press('파랑', 'radio')
  press('하늘색', 'radio')
  press('확인')
  // The first entry, the preview of 파랑, is left out. What counts is that applying comes before the
  // null that ends the preview.
  expect(told.slice(1)).toEqual([
    ['preview', SKY],
    ['color', SKY],
    ['preview', null],
  ])
})

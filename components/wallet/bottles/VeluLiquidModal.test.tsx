/*
 * Drives the modal with fake timers, signed in with a balance of 125 ml, and reads what reaches
 * the drawing from the props of the bottle and of the surface behind it. The first test follows
 * the level and the tilt, the second the colour from trying to confirming. The opening helper has
 * to run first, because it sets up the clock, the user and the layout that the waits and readings
 * build on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppState, View } from 'react-native'
import { VeluBottleSvg } from '@/components/kit/liquid/bottle/VeluBottleSvg'
import { LiquidSurface } from '@/components/kit/liquid/LiquidSurface'
import { RisingLiquid } from '@/components/kit/liquid/RisingLiquid'
import { feedMotion } from '@/device/system/motion'
import type { User } from '@/domain/records/account/user'
import { useAuthStore } from '@/stores/account/auth'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { VeluLiquidModal } from './VeluLiquidModal'

jest.mock('@/device/storage/tokenStore')
// The web version takes its readings through feedMotion, so a test can tilt the phone by hand.
jest.mock('@/device/system/motion', () => jest.requireActual('@/device/system/motion.web'))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const bottle = () => screen.UNSAFE_getByType(VeluBottleSvg).props
const rest = () => screen.UNSAFE_getByType(LiquidSurface).props

function open(autoOpenColorSheet = false) {
  jest.useFakeTimers()
  AppState.currentState = 'active'
  useAuthStore.setState({ user: { name: '하늘', narrationPoints: 125 } as User })
  render(<VeluLiquidModal visible autoOpenColorSheet={autoOpenColorSheet} onClose={() => {}} />)
  const layout = { width: 400, height: 800 }
  // Jest lays nothing out, so the rising liquid is handed its height here.
  fireEvent(screen.UNSAFE_getByType(RisingLiquid).findByType(View), 'layout', { nativeEvent: { layout } })
}

test('the rest rises behind the bottles, and both follow the tilt of the phone', async () => {
  open()
  await pass(1100)
  await pass(1500)
  // 125 ml leave 25 beside one small bottle of 100: a quarter of 800 is filled, which puts the
  // surface at 600 from the top.
  expect(rest().surface.levelY).toBeCloseTo(600)
  feedMotion?.({ accelerationIncludingGravity: { x: 7, y: -7, z: 0 } })
  await pass(1200)
  expect(Math.abs(bottle().snap.angleDeg)).toBeCloseTo(45, 0)
  expect(rest().surface.angleDeg).toBe(bottle().snap.angleDeg)
})

test('a colour that is tried shows at once, and is kept only when confirmed', async () => {
  const { color: own } = useVeluColorStore.getState()
  open(true)
  // Just past the 650 ms after which the colour sheet opens by itself.
  await pass(700)
  fireEvent.press(screen.getByRole('radio', { name: '흑백' }))
  const tried = bottle().color
  expect([tried === own, useVeluColorStore.getState().color]).toEqual([false, own])
  fireEvent.press(screen.getByRole('button', { name: '확인' }))
  expect([bottle().color, useVeluColorStore.getState().color]).toEqual([tried, tried])
})

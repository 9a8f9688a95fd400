/*
 * Puts pictures into the overlay store and checks that the host survives one that throws while
 * rendering: the store is emptied, a shortened report is sent, and a later picture still appears.
 */
import { act, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Animated } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { answerRequests } from '@/services/testing'
import { usePinchOverlayStore } from '@/stores/app/pinchOverlay'
import { PinchZoomOverlayHost } from './PinchZoomOverlayHost'

jest.mock('@/device/storage/tokenStore')

const show = (id: string, node: ReactNode) => {
  const [scale, tx, ty] = [new Animated.Value(1), new Animated.Value(0), new Animated.Value(0)]
  const rect = { x: 0, y: 0, w: 10, h: 10 }
  act(() => usePinchOverlayStore.getState().show({ id, node, rect, radius: 0, scale, tx, ty }))
}
/**
 * The message is longer than the 160 characters that a report keeps, so the cut shows in the body
 * below.
 */
const Broken = () => {
  throw new Error('x'.repeat(200))
}

test('a picture that can’t be drawn goes with a report, and the next one is shown', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}) // React tells of every error
  const sent = answerRequests({ 'POST /me/client-diag': {} })
  render(<PinchZoomOverlayHost />)
  show('1', <Broken />)
  // Lets pending promises settle, so that the report has gone out before it is looked at.
  await act(async () => {})
  expect(usePinchOverlayStore.getState().overlay).toBeNull()
  expect(sent[0]?.body).toEqual({ kind: 'pinch_overlay_error', detail: { msg: 'x'.repeat(160) } })
  show('2', <Text>사진</Text>)
  screen.getByText('사진')
})

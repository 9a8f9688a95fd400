import { act, fireEvent, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import type { ReactTestInstance, ReactTestRendererJSON } from 'react-test-renderer'

const FRAME_MS = 16

/** Jumps on in a show, with a fake clock, and draws one frame there. */
export const wait = (ms: number) =>
  act(async () => {
    jest.setSystemTime(Date.now() + ms - FRAME_MS)
    jest.advanceTimersByTime(FRAME_MS)
  })

/** The texts that aren't see-through. */
export function shown(
  view: ReactTestRendererJSON | string | null = screen.toJSON() as ReactTestRendererJSON,
): string[] {
  if (typeof view === 'string') return [view]
  return !view || StyleSheet.flatten(view.props.style)?.opacity === 0 ? [] : (view.children ?? []).flatMap(shown)
}

export const lay = (view: ReactTestInstance, y: number, width: number, height: number) =>
  fireEvent(view, 'layout', { nativeEvent: { layout: { x: 0, y, width, height } } })

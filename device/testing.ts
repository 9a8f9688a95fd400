import { act } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'

const listeners = new Set<(state: AppStateStatus) => void>()

beforeEach(() => {
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener)
    return { remove: () => listeners.delete(listener) } as never
  })
})
afterEach(() => {
  AppState.currentState = 'active'
})

/** Moves the app to the background or back to the front, as the phone does. */
export const appBecomes = (state: AppStateStatus) =>
  act(async () => {
    AppState.currentState = state
    for (const listener of [...listeners]) listener(state)
  })

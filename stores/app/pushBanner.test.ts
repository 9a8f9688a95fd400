/*
 * Checks the time left to a push banner and that a listener can be taken away.
 */
import { AppState } from 'react-native'

const listen = jest.spyOn(AppState, 'addEventListener')
/**
 * Required only after the spy is in place, since the module registers its AppState listener while
 * loading.
 */
const { bannerRemainingMs, markPushReceived, onPushReceived } = require('./pushBanner') as typeof import('./pushBanner')

test('a banner lies over the screen for a while, unless the app goes away', () => {
  jest.useFakeTimers()
  const listener = jest.fn()
  const stop = onPushReceived(listener)
  expect(bannerRemainingMs()).toBe(0)
  markPushReceived()
  jest.advanceTimersByTime(5000)
  // 5300 - 5000 ms.
  expect(bannerRemainingMs()).toBe(300)
  listen.mock.calls[0]?.[1]('background')
  expect(bannerRemainingMs()).toBe(0)
  stop()
  markPushReceived()
  expect(listener).toHaveBeenCalledTimes(1)
})

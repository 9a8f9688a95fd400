/*
 * Checks the size `windowSize` gives before anything has updated it.
 */
import { Dimensions } from 'react-native'

test.each([
  ['has not been laid out', { width: 0, height: 0 }, Dimensions.get('screen')],
  ['is split', { width: 400, height: 300 }, { width: 400, height: 300 }],
])('at the start of a window that %s', (_, frame, { width, height }) => {
  // The starting size is set as the module loads, so each case loads it anew.
  jest.isolateModules(() => {
    jest.doMock('react-native-safe-area-context', () => ({ initialWindowMetrics: { frame } }))
    expect(jest.requireActual('./windowSize').windowSize()).toMatchObject({ width, height })
  })
})

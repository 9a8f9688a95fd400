/*
 * Checks how useAppFeatures turns a loosely typed answer into plain booleans, before and after it
 * arrives.
 */
import { waitFor } from '@testing-library/react-native'
import { useAppFeatures } from './features'
import { answerRequests, renderQueryHook } from './testing'

jest.mock('../device/tokenStore')

test('every switch is off until the answer came, then on where it says so in any form', async () => {
  answerRequests({ 'GET /app/features': { card: 1, postcard: 'on', veluGift: 0, bgm: '' } })
  const { result } = renderQueryHook(useAppFeatures)
  expect(Object.values(result.current).some(Boolean)).toBe(false)
  await waitFor(() => expect(result.current.loaded).toBe(true))
  // `loaded` is true by now and is no switch, so it is kept out of the rest.
  const { card, postcard, loaded, ...others } = result.current
  expect({ card, postcard }).toEqual({ card: true, postcard: true })
  expect(new Set(Object.values(others))).toEqual(new Set([false]))
})

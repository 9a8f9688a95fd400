/*
 * Checks, against faked server answers, that one failed request takes the hook from loading to
 * error, and that a retry clears the error and brings the categories.
 */
import { act } from '@testing-library/react-native'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { usePersonMailCategories } from './usePersonMailCategories'

jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({
  // React is required inside the factory because Jest lifts mock calls above the imports. Focus
  // becomes a plain effect, as no navigator is mounted here.
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}))

const settle = () => act(async () => {})

test('letters that could not be loaded are not told as none, and can be asked for again', async () => {
  const answers = {
    'GET /messages': { messages: [] },
    'GET /memorials': { memorials: [] },
    'GET /me/stars': { stars: [] },
  }
  answerRequests({ ...answers, 'GET /memorials': refusal(503, 'busy') })
  const { result } = renderQueryHook(() => usePersonMailCategories(undefined, new Date()))
  expect(result.current).toMatchObject({ isLoading: true, isError: false })
  await settle()
  expect(result.current).toMatchObject({ isLoading: false, isError: true })
  const requests = answerRequests(answers)
  act(() => result.current.retry())
  await settle()
  expect(result.current).toMatchObject({ isLoading: false, isError: false })
  expect(result.current.categories.map(({ key }) => key)).toEqual(['받은', '보낸', '보낼'])
  // One retry must ask for the memorials once, not twice.
  expect(requests.filter(({ call }) => call === 'GET /memorials')).toHaveLength(1)
})

/*
 * Tests the page behind a link to a legacy, from the token in the route to the texts on the
 * screen. Axios itself is real and only its adapter is replaced, so the tests see the final
 * address and the abort signal.
 */
import { act, screen } from '@testing-library/react-native'
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios'
import { useLocalSearchParams } from 'expo-router'
import { openPage, press } from '@/components/legacy/room/testing'
import LegacyLinkScreen from '@/routes/lg/[token]'
import { API_BASE_URL } from '@/services/baseUrl'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ ...jest.requireActual('expo-router'), useLocalSearchParams: jest.fn() }))
const request = jest.fn()
axios.defaults.adapter = request
/**
 * An adapter has to reject a bad status by itself, so from 400 on this throws the error that axios
 * would.
 */
const answer = (data: unknown, status: number) => async (config: InternalAxiosRequestConfig) => {
  const response = { data, status, statusText: '', headers: {}, config }
  if (status < 400) return response
  throw new AxiosError('refused', AxiosError.ERR_BAD_REQUEST, config, null, response)
}

/**
 * Months count from zero, so this is the first of March at 14:37 local time.
 */
const SEALED_AT = new Date(2026, 2, 1, 14, 37).toISOString()
const WILLS = [
  { id: '1', toName: '지수', willText: '고마웠어', willSealedAt: SEALED_AT },
  { id: '2', toName: '도윤', willText: '잘 살아', willSealedAt: null },
]
const NOTE = { id: 'v', category: '보험', label: '실손', detail: '둘째 서랍' }

function openLink(token: string) {
  jest.mocked(useLocalSearchParams).mockReturnValue({ token })
  return openPage(<LegacyLinkScreen />, {})
}

test.each([
  [
    'wills',
    { kind: 'wills', wills: WILLS },
    ['미나님이 남긴 유언장', '지수에게', '고마웠어', /37.*에 봉인됨/, '잘 살아'],
  ],
  ['one will', { kind: 'will', willText: '고마웠어' }, ['미나님이 남긴 유언장', '고마웠어']],
  ['a vault', { kind: 'vault', vaultItems: [NOTE] }, ['미나님이 맡긴 자산 정보', '실손', '둘째 서랍']],
  ['an empty vault', { kind: 'vault' }, ['유산 금고', '맡겨둔 정보가 없어요.']],
])('a link shows %s, and nothing of it stays on the phone', async (_, legacy, texts) => {
  request.mockImplementation(answer({ ownerName: '미나', ...legacy }, 200))
  const { cache } = await openLink('abc')
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen()

  // Once the page is gone, a millisecond of fake time is enough for its query to leave the cache.
  screen.unmount()
  await jest.advanceTimersByTimeAsync(1)
  expect(cache.getQueryCache().getAll()).toEqual([])
})

test('a link that is refused says so, and its token leads to no other call', async () => {
  request.mockImplementation(answer({ error: 'not_found' }, 404))
  await openLink('../me?')
  // The slash and the question mark are escaped, so the token stays one segment of the path and
  // can't reach another route.
  expect(request.mock.lastCall?.[0].url).toBe(`${API_BASE_URL}/lg/..%2Fme%3F/data`)
  expect(screen.getByText('열람할 수\n없는 링크예요')).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: '돌아가기' })).toBeOnTheScreen()
})

test('a line that carries nothing is given up after ten seconds, and can be tried again', async () => {
  // Never answers, and rejects only when the caller aborts. It serves one request; the retry gets
  // the answer set below.
  request.mockImplementationOnce(
    ({ signal }) => new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('silence')))),
  )
  await openLink('abc')
  expect(screen.queryByRole('alert')).toBeNull()
  await act(() => jest.advanceTimersByTimeAsync(10_000))
  request.mockImplementation(answer({ ownerName: '미나', kind: 'will', willText: '고마웠어' }, 200))
  await press('다시 시도')
  expect(screen.getByText('고마웠어')).toBeOnTheScreen()
})

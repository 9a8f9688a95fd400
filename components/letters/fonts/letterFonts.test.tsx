/*
 * Checks how letter faces are set, downloaded, tried and kept, mostly by pressing buttons on the
 * settings and notice screens under a test router. Font files and the token store are mocked and
 * requests get fixed answers, so the results are read from the drawn text, the toasts and the
 * store. The steps of the long test build on one another and can't be reordered.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react-native'
import { Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen, within } from 'expo-router/testing-library'
import { fontFiles } from '@/device/drawing/fontFiles'
import NoticeDetail from '@/routes/notice/[id]'
import LetterFontSettings from '@/routes/settings/letter-font'
import { answerRequests } from '@/services/testing'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { getToast } from '@/stores/notices/toast'
import { useLetterFont } from './useLetterFont'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/drawing/fontFiles')

/**
 * The mocked module keeps its files here, name to size. A test that replaces `download` has to add
 * the file itself.
 */
const { folder } = jest.requireMock<{ folder: Map<string, number> }>('@/device/drawing/fontFiles')
const WELCOME = { id: 'w', title: '환영', body: '반가워요', createdAt: '2026-03-01', writtenAt: '2026-03-01' }

/**
 * Moves the fake clock inside `act`, so that timers, promises and the redraws they cause are done
 * before the next check.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Searches inside one card, since the same button names stand on several.
 */
const buttonOf = (face: string, name: string) => within(screen.getByLabelText(face)).getByRole('button', { name })
const press = async (button: ReturnType<typeof buttonOf>) => {
  fireEvent.press(button)
  await wait()
}

async function open(initialUrl: string) {
  answerRequests({ 'GET /messages': { messages: [] }, 'GET /system-letters': { systemLetters: [WELCOME] } })
  // An infinite `gcTime` leaves no cache timer running after a test, and without retries a failed
  // request shows at once.
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  const app = renderRouter(
    {
      _layout: () => (
        <QueryClientProvider client={cache}>
          <Stack />
        </QueryClientProvider>
      ),
      'settings/letter-font': LetterFontSettings,
      'notice/[id]': NoticeDetail,
    },
    { initialUrl },
  )
  await wait()
  return app
}

// The store outlives a single test, so a face selected or registered in one would otherwise reach
// the next.
beforeEach(() => useLetterFontStore.setState(useLetterFontStore.getInitialState()))

// The last two rows expect empty styles: `toEqual` treats a field that is undefined like one that
// is missing. The first row has nothing tried, so the selected face decides, and it counts as
// ready without being registered.
test.each([
  ['the chosen face', undefined, 'Pretendard-Medium', -0.6, 30.8, 22],
  ['a tried one', 'nanum-pen-script', 'NanumPenScript-Regular', 0, 42, 30],
  ['not in one that isn’t ready', 'jua', undefined, undefined, undefined, undefined],
  ['nor in an unknown one', 'comic', undefined, undefined, undefined, undefined],
])('a letter is set in %s', (_, tried, fontFamily, letterSpacing, titleSize, bodySize) => {
  useLetterFontStore.setState({ selected: 'pretendard', registered: { 'nanum-pen-script': true } })
  expect(renderHook(() => useLetterFont(tried)).result.current).toEqual({
    title: { fontFamily, letterSpacing, fontSize: titleSize },
    body: { fontFamily, letterSpacing, fontSize: bodySize },
  })
})

test('a face is downloaded at the second try, tried on a letter and kept', async () => {
  useLetterFontStore.setState({ selected: 'pretendard' })
  const app = await open('/settings/letter-font')
  // Fails once only; the second try meets the implementation set further down.
  jest.mocked(fontFiles.download).mockRejectedValueOnce(new Error('HTTP 503'))
  await press(buttonOf('주아', '받기 (1.3MB)'))
  expect(getToast()).toMatchObject({ message: expect.stringMatching(/^서체를 받지 못했어요/), variant: 'error' })

  // Reports 42% and then takes 1500 ms. The first wait ends at 1000 ms and finds it still running,
  // the second ends at 2000 ms and finds it done.
  jest.mocked(fontFiles.download).mockImplementation(async (_url, name, onProgress) => {
    onProgress(0.42)
    await new Promise(resolve => setTimeout(resolve, 1500))
    folder.set(name, 1_331_488)
  })
  const again = buttonOf('주아', '다시 받기 (1.3MB)')
  // Both presses come before the first has been drawn.
  act(() => [again, again].forEach(button => void fireEvent.press(button)))
  await wait()
  expect(buttonOf('주아', '받는 중 42%')).toBeDisabled()
  // The second press must not tell of success while the first download still runs.
  expect(getToast()?.message).not.toMatch('받았어요')
  await wait()
  expect(getToast()?.message).toMatch('주아를 받았어요')

  await press(buttonOf('주아', '미리 보기'))
  expect(screen.getByText('반가워요')).toHaveStyle({ fontFamily: 'Jua-Regular' })
  await press(screen.getByRole('button', { name: '이 서체로 사용하기' }))
  expect(screen.getByText('주아 폰트를 쓰고 있어요')).toBeTruthy()

  await press(buttonOf('주아', '미리 보기'))
  // The face is now the selected one, so the preview opens without a `font` parameter and the
  // letter shows it all the same.
  expect(app.getSearchParams()).toEqual({ id: 'w' })
  expect(screen.getByText('반가워요')).toHaveStyle({ fontFamily: 'Jua-Regular' })
})

test('a face that a link names but the device lacks can’t be kept', async () => {
  await open('/notice/w?font=gaegu')
  await press(screen.getByRole('button', { name: '이 서체로 사용하기' }))
  expect(getToast()?.message).toMatch(/^이 서체를 아직 쓸 수 없어요/)
  // Still the selection that the store starts with, so the refused press changed nothing.
  expect(useLetterFontStore.getState().selected).toBe('maruburi')
})

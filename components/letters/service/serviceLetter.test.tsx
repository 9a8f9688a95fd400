import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { openOutside } from '@/device/sharing/browser'
import NoticeDetail from '@/routes/notice/[id]'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { answerRequests } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/browser', () => ({ openOutside: jest.fn(async () => false) }))

const letter = (id: string, fields: object = {}) => {
  const createdAt = `2026-03-0${id}T00:00:00.000Z`
  return { id, title: '', body: '', stationery: 'plain', createdAt, writtenAt: createdAt, ...fields }
}

const wait = () => act(() => jest.advanceTimersByTimeAsync(1000))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

async function open(path: string, systemLetters: object[]) {
  const requests = answerRequests({
    'GET /system-letters': { systemLetters },
    'POST /system-letters/1/read': {},
    'POST /system-letters/2/read': {},
    'POST /system-letters/2/like': { likedAt: 'now', reaction: 'smile' },
  })
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  const app = renderRouter(
    { _layout, 'notice/[id]': NoticeDetail, 'settings/points': () => null },
    { initialUrl: path },
  )
  await wait()
  return { app, readMarks: () => requests.map(({ call }) => call).filter(call => call.endsWith('/read')) }
}

test('each letter is marked as read once, whatever the reader does with it', async () => {
  const { readMarks } = await open('/notice/2', [letter('2'), letter('1')])
  expect(screen.getByText('두 번째 편지')).toBeTruthy()
  await press('반응 남기기')
  await press('기뻐요')
  expect(screen.getByRole('button', { name: /지금은 기뻐요/ })).toBeTruthy()
  await press('이전 편지')
  expect(screen.getByText('1/2')).toBeTruthy()
  expect(readMarks()).toEqual(['POST /system-letters/2/read', 'POST /system-letters/1/read'])
  expect([...useNotificationSeenStore.getState().seenIds]).toEqual(['system_letter:2', 'system_letter:1'])
})

test('a letter on a tried paper takes no reaction', async () => {
  await open('/notice/1?paper=kraft', [letter('1')])
  expect(screen.getByRole('button', { name: '닫기' })).toBeTruthy()
  expect(screen.queryByRole('button', { name: '반응 남기기' })).toBeNull()
})

test.each([
  ['/settings/points', '/settings/points', false],
  ['https://example.com', '/notice/1', true],
  ['//example.com', '/notice/1', false],
  ['intent://settings', '/notice/1', false],
])('the button to %s', async (ctaUrl, path, goesOutside) => {
  jest.mocked(openOutside).mockClear()
  const { app } = await open('/notice/1', [letter('1', { ctaLabel: '보러 가기', ctaUrl })])
  await press('보러 가기')
  expect([app.getPathname(), jest.mocked(openOutside).mock.calls.length > 0]).toEqual([path, goesOutside])
  if (goesOutside) expect(getToast()?.message).toBe('링크를 열지 못했어요')
})

test('a postcard of the service has its text, but neither a map nor a button to act on', async () => {
  const postcard = { postcard: { place: '벨루 우체국' }, attachments: [{ type: 'photo', url: '/uploads/1.jpg' }] }
  await open('/notice/1', [letter('1', { ...postcard, body: '안녕하세요', ctaLabel: '가 보기', ctaUrl: '/settings' })])
  screen.getByRole('button', { name: '엽서 크게 보기' })
  screen.getByText('안녕하세요')
  expect(screen.queryByRole('button', { name: /지도|가 보기/ })).toBeNull()
})

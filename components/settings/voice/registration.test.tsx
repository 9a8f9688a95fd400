/*
 * Drives the voice page from recording to saving, choosing, playing and deleting, with canned
 * server answers and fake audio players. `open` renders the page and returns the list of requests
 * made, and `recordAndSave` takes it through one recording. Time is faked, so each wait must be
 * long enough for the sheets and requests before it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { audio, pass, press, speak } from '@/components/voice/testing'
import VoiceRegister from '@/routes/settings/voice'
import { answerRequests, refusal } from '@/services/testing'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
// The upload always succeeds with this path, so a failing save can only come from the POST that
// follows it.
jest.mock('@/services/media/upload', () => ({ uploadLocalFile: async () => '/uploads/take.m4a' }))
jest.useFakeTimers()

const user = { id: 'U', name: '하늘' }
const voice = (id: string, duration = 30) => ({
  id,
  audioUrl: `/uploads/${id}.m4a`,
  duration,
  createdAt: '2026-03-05T14:07',
})
const NONE = { voices: [], activeId: null }

async function open(answers: Parameters<typeof answerRequests>[0]) {
  // The store outlives a test, and an alert left over from one would be read by the next.
  useSheetAlertStore.setState({ current: null })
  const requests = answerRequests(answers)
  // Without this, the query would retry a refused list, and the failure row would not show in
  // time.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  render(
    <QueryClientProvider client={cache}>
      <VoiceRegister />
    </QueryClientProvider>,
  )
  await pass(50)
  return requests
}

async function recordAndSave() {
  await press('목소리 추가', 500)
  await speak(3000)
  await press('사용하기', 50)
  await pass(500)
}

test('a first voice is in use at once', async () => {
  const requests = await open({
    'GET /me/voices': NONE,
    'POST /me/voices': { user, voices: [voice('N')], activeId: 'N' },
  })
  await recordAndSave()
  // The first request with a body is the save. Three seconds of speech give a duration of 3.
  expect(requests.find(({ body }) => body)?.body).toEqual({ audioUrl: '/uploads/take.m4a', duration: 3 })
  expect(getToast()?.message).toContain('앞으로 만드는 낭독 영상에 이 목소리를 써요')
  await pass(600)
  // The wait comes first so that a question raised late would still be caught.
  expect(useSheetAlertStore.getState().current).toBeNull()
})

test('a second voice is asked about, even when the list could not be loaded', async () => {
  // With the list refused, only the answer to the save can tell that another voice, A, is active
  // and N is not.
  await open({
    'GET /me/voices': refusal(500, 'down'),
    'POST /me/voices': { user, voices: [voice('N'), voice('A')], activeId: 'A' },
    'POST /me/voices/N/select': { user },
  })
  expect(screen.getByText('보관함을 열지 못했어요')).toBeTruthy()
  await recordAndSave()
  expect(getToast()?.message).toContain('사용하려면 썸네일을 눌러 선택해 주세요')
  await pass(600)
  // The second button is the one that agrees to use the new voice.
  act(() => useSheetAlertStore.getState().current?.buttons[1]?.onPress?.())
  await pass(50)
  expect(getToast()?.message).toBe('이 목소리로 바꿨어요')
})

test.each([
  ['no answer', () => Promise.reject(new Error('Network Error')), '저장에 실패했어요', true],
  ['not_configured', refusal(503, 'not_configured'), '아직 이 기능을 쓸 수 없어요', true],
  ['voice_silent', refusal(422, 'voice_silent'), '조용한 곳에서 다시 녹음해 주세요', false],
])('a save that fails with %s', async (_, answer, said, isOfferedAgain) => {
  await open({ 'GET /me/voices': NONE, 'POST /me/voices': answer })
  await recordAndSave()
  expect(getToast()?.message).toContain(said)
  // The length of the take is on screen only while its preview is, so it tells whether the same
  // take can be saved again.
  expect(screen.queryByText('0:03') !== null).toBe(isOfferedAgain)
})

test('another take begins after the preview has gone', async () => {
  await open({ 'GET /me/voices': NONE })
  await press('목소리 추가', 500)
  await speak(3000)
  await press('다시 녹음', 900)
  await pass(400)
  await speak(7000)
  // 0:07 is the length of the second take; a preview still holding the first would show 0:03.
  expect(screen.getByText('0:07')).toBeTruthy()
})

test('the viewer opens on the voice that was pressed, and falls silent when its page is turned', async () => {
  // N has a duration of 0, which its thumb shows as 1 second. It comes first in the answer but not
  // on the page, where the active A leads, so opening by the wrong order would show A.
  await open({ 'GET /me/voices': { voices: [voice('N', 0), voice('A')], activeId: 'A' } })
  await press('1초 목소리, 03.05 14:07', 50)
  expect(screen.getByText('2026.03.05\n14:07분에 녹음')).toBeTruthy()
  await press('재생')
  const heard = () =>
    audio.players.filter(({ playing, source }) => playing && typeof source === 'string').map(({ source }) => source)
  expect(heard()).toEqual([expect.stringContaining('/uploads/N.m4a')])
  // One step back from N leads to A, and turning the page must stop the sound.
  fireEvent(screen.getByRole('slider', { name: '목소리 듣기' }), 'accessibilityAction', {
    nativeEvent: { actionName: 'decrement' },
  })
  expect(heard()).toEqual([])
})

test('the voice on show is deleted once the server agrees, and the viewer goes with the last one', async () => {
  const answers: Record<string, unknown> = { 'GET /me/voices': { voices: [voice('N', 5), voice('A')], activeId: 'A' } }
  const requests = await open(answers)
  const remove = async (id: string, left: object) => {
    // The list's answer changes along with the deletion, so that fetching it again gives the
    // voices that are left.
    Object.assign(answers, { [`DELETE /me/voices/${id}`]: { user, ...left }, 'GET /me/voices': left })
    await press('삭제', 500)
  }
  await press(/^5초 목소리/, 50)
  // No answer is set for this deletion yet, so it fails and the voice stays open.
  await press('삭제', 500)
  expect(getToast()?.message).toContain('지우지 못했어요')
  // Started so that the silence checked after the deletion means something.
  await press('재생')

  await remove('N', { voices: [voice('A')], activeId: 'A' })
  expect(getToast()?.message).toBe('녹음을 지웠어요')
  expect(screen.getByText('지금 사용 중인 목소리예요')).toBeTruthy()
  expect(audio.players.filter(({ playing, source }) => playing && typeof source === 'string')).toEqual([])

  await remove('A', NONE)
  expect(screen.queryByLabelText(/목소리 듣기|초 목소리/)).toBeNull()
  // The last character of each call is the voice's id. N appears twice, once for the failed try
  // and once for the one that worked.
  const deleted = requests.filter(({ call }) => call.startsWith('DELETE')).map(({ call }) => call.at(-1))
  expect(deleted).toEqual(['N', 'N', 'A'])
})

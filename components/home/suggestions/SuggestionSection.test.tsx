/*
 * Tests the suggestion section as a whole, with its cards, dismiss sheet and link prompts, against
 * mocked device access and server answers. Each test opens the section through one helper that
 * seeds the query cache, then presses controls by their names and looks at the screen, the stores
 * or the recorded requests. Time is faked, so animations, snoozes and a change of day are reached
 * by moving the clock.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { createRef } from 'react'
import { getPhotoAccess } from '@/device/media/photoLibrary'
import { requestCalendarPermission } from '@/device/sharing/calendar'
import { MOTHER, someone, written } from '@/domain/mailbox/testing'
import { quarterKeyOf } from '@/domain/suggestions/photoDays'
import { DAY_MS } from '@/domain/time/calendarDay'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useCalendarLinkStore, usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { useMessageStore } from '@/stores/letters/message'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { SuggestionSection, type SuggestionsHandle } from './SuggestionSection'

jest.useFakeTimers({ now: new Date('2026-05-10T03:00Z') })
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/useOpenLetter', () => ({ useOpenLetter: () => undefined }))
jest.mock('@/device/media/photoLibrary', () => ({ getPhotoAccess: jest.fn() }))
jest.mock('@/device/sharing/calendar', () => ({
  hasCalendarPermission: async () => true,
  requestCalendarPermission: jest.fn(),
  // The event begins 24 hours after the moment of reading, which is why its card is expected to
  // say tomorrow.
  readCalendarEvents: async () => [{ id: 'lunch', title: '엄마랑 점심', startMs: Date.now() + 86_400_000 }],
}))
jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  // Stands in for focus with a plain effect. React is required inside because Jest hoists the mock
  // above the imports.
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}))

const DISMISS = 'POST /suggestions/dismiss'
/**
 * The variant and the sub key differ on purpose: the dismissal tests tell from 'v:0' or 'may'
 * which of them was sent.
 */
const QUIET = {
  id: 'q',
  source: 'quiet',
  sourceLabel: '',
  title: '문득',
  draft: '안녕',
  recipient: MOTHER,
  templateVariant: '0',
  dismissSubKey: 'may',
}
const section = createRef<SuggestionsHandle>()

/**
 * Moves the fake clock in steps that also let promises resolve, so requests, timers and their
 * renders are done before the next check.
 */
const settle = (ms = 600) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string, role: 'button' | 'checkbox' = 'button') => {
  // Several cards can have a button of the same name; only the first is pressed. If there is none,
  // getAllByRole throws and the test fails there.
  for (const button of screen.getAllByRole(role, { name }).slice(0, 1)) fireEvent.press(button)
  await settle()
}
const dismissFirst = async (reason: string) => {
  await press('관심없음')
  await press(reason, 'checkbox')
  await press('확인')
}

async function open({ letters = 0, photosOf = [] }: { letters?: number; photosOf?: string[] } = {}) {
  const requests = answerRequests({
    'GET /suggestions': { suggestions: [QUIET, { id: 'photo', source: 'photo', recipient: MOTHER }] },
    [DISMISS]: {},
  })
  // Nothing grows stale, so the seeded people, letters and photo suggestions are used as they are
  // and not fetched again.
  const cache = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity, gcTime: Infinity } } })
  // Three people are just enough for the link prompts. The number of letters then decides: none
  // brings no prompt, and five are enough for both.
  cache.setQueryData(['recipients'], [MOTHER, someone('a', '민수'), someone('b', '지수')])
  cache.setQueryData(
    ['messages'],
    Array.from({ length: letters }, (_, i) => written(`${i}`, 1, {})),
  )
  // The key holds the quarter of the faked present, so it has to be worked out at each opening,
  // after the clock has been moved.
  cache.setQueryData(
    ['photo-suggestions', quarterKeyOf(Date.now())],
    photosOf.map(recipientId => ({
      recipientId,
      title: `사진 ${recipientId}`,
      photos: ['file:///p'],
      assetIds: ['p'],
    })),
  )
  render(
    <QueryClientProvider client={cache}>
      <SuggestionSection ref={section} />
    </QueryClientProvider>,
  )
  await settle()
  return requests
}

// clearAllMocks forgets calls but keeps the answers that were set, so photo access is set anew
// here. Denied access is what makes the photo prompt possible.
beforeEach(() => {
  jest.clearAllMocks()
  jest.mocked(getPhotoAccess).mockResolvedValue({ access: 'denied', canAskAgain: false })
  useAuthStore.setState({ token: 'token' })
  usePhotoLinkStore.setState({ ...usePhotoLinkStore.getInitialState(), hydrated: true })
  useCalendarLinkStore.setState({ ...useCalendarLinkStore.getInitialState(), hydrated: true })
})

// Nobody in the seeded people has the id 'private', so only the photo for 'a' gets a card. The
// second press is on another card, yet the draft still belongs to 'a'.
test('a photo of someone who is hidden now has no card, and two taps begin one letter', async () => {
  await open({ photosOf: ['a', 'private'] })
  expect(screen.getAllByText(/^사진 /)).toHaveLength(1)
  await press('민수에게')
  await press('엄마께')
  expect(router.push).toHaveBeenCalledTimes(1)
  expect(useMessageStore.getState()).toMatchObject({
    draft: { recipients: [{ id: 'a' }], attachments: [{ url: 'file:///p' }] },
    draftSuggestionCorrection: { assetIds: ['p'], originalRecipientId: 'a' },
  })
})

// Disliked wording is reported by source and variant, without a recipient; a mismatch is reported
// with the recipient and the suggestion's own sub key.
test.each([
  ['이 문구가 마음에 안 들어요', [{ source: 'quiet', subKeys: ['v:0'] }]],
  ['내용과 받는 사람이 맞지 않아요', [{ recipientId: MOTHER.id, source: 'quiet', subKeys: ['may'] }]],
])('"%s" hides the card until a refresh', async (reason, told) => {
  const requests = await open()
  await dismissFirst(reason)
  expect(requests.filter(({ call }) => call === DISMISS).map(({ body }) => body)).toEqual(told)
  expect(screen.queryByText('문득')).toBeNull()
  usePhotoLinkStore.setState({ userOff: true })
  await act(async () => section.current?.refresh())
  screen.getByText('문득')
})

test('a card that is put off stays away for the day, and comes back on the next', async () => {
  const requests = await open()
  await dismissFirst('오늘 말고 다음에 다시 제안해 줘요')
  // Putting a card off is not reported to the server, so the refresh still brings the suggestion
  // and it has to be held back in the app.
  expect(requests.filter(({ call }) => call === DISMISS)).toEqual([])
  usePhotoLinkStore.setState({ userOff: true })
  await act(async () => section.current?.refresh())
  expect(screen.queryByText('문득')).toBeNull()
  jest.setSystemTime(Date.now() + DAY_MS)
  // Renders the section again with a new cache; `screen` then refers to this latest render.
  await open()
  screen.getByText('문득')
})

test('the photo prompt goes first and is put off for two weeks; a refused calendar is never offered again', async () => {
  await open({ letters: 5 })
  expect(screen.queryByText('내 캘린더 연결하기')).toBeNull()
  await press('나중에')
  // No answer is set for the calendar permission here, so the mock gives undefined, which counts
  // as a refusal.
  await press('캘린더로 편지 제안받기')
  expect(useSheetAlertStore.getState().current?.title).toBe('캘린더 접근이 꺼져 있어요')
  expect(screen.queryByText(/연결하기/)).toBeNull()

  // Exactly the length of the snooze. The photo prompt is back, as the next press needs its
  // button, and the calendar doesn't follow when that prompt is put off again.
  jest.setSystemTime(Date.now() + 14 * DAY_MS)
  await open({ letters: 5 })
  await press('나중에')
  expect(screen.queryByText(/연결하기/)).toBeNull()
})

test('a linked calendar brings its events, and the server hears nothing of one that is turned down', async () => {
  // With photo access granted there is no photo prompt ahead of the calendar's.
  jest.mocked(getPhotoAccess).mockResolvedValue({ access: 'granted', canAskAgain: false })
  jest.mocked(requestCalendarPermission).mockResolvedValue(true)
  const requests = await open({ letters: 5 })
  await press('캘린더로 편지 제안받기')
  await settle()
  screen.getByText('내일 일정')
  await dismissFirst('내용과 받는 사람이 맞지 않아요')
  // The event's id is kept on the device, in the link store, in place of a request.
  expect(useCalendarLinkStore.getState().dismissed).toEqual(['lunch'])
  expect(requests.map(({ call }) => call)).not.toContain(DISMISS)
})

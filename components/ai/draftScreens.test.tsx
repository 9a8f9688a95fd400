/*
 * Runs the screens that let the AI draft a letter as real routes, with calendar, photo library and
 * files mocked and the service's answers given for each endpoint. openDraftScreen mounts a screen
 * and returns the means to read its path and the requests sent; press and pass then move the test
 * on. Results are checked in the path, the requests, the alerts and the message store.
 */
import { router } from 'expo-router'
import { act, fireEvent, screen } from 'expo-router/testing-library'
import { pass, press } from '@/components/voice/testing'
import { readScreenshots } from '@/device/media/libraryAssets'
import { readCalendarEvents, requestCalendarPermission } from '@/device/sharing/calendar'
import type { Recipient } from '@/domain/records/people/recipient'
import AiInterview from '@/routes/ai/interview'
import ImportFromCalendar from '@/routes/message/from-calendar'
import FromScreenshots from '@/routes/message/from-screenshots'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useMessageStore } from '@/stores/letters/message'
import { answerAlert, openDraftScreen } from './testing'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/calendar')
jest.mock('@/device/media/photoLibrary', () => ({ requestPhotoAccess: async () => ({ access: 'limited' }) }))
jest.mock('@/device/media/libraryAssets', () => ({
  readScreenshots: jest.fn(),
  libraryFileOf: async ({ uri }: { uri: string }) => uri,
}))
// The content of a file is its own uri, so a sent image can be recognised by its name.
// 'broken.png' is the one that cannot be read.
jest.mock('@/device/storage/files', () => ({
  fileInBase64: (uri: string) => (uri === 'broken.png' ? Promise.reject(new Error('gone')) : Promise.resolve(uri)),
}))

const DRAFT = { title: '제목', draft: '본문' }
const CONTEXT = 'POST /ai/from-context'
const IMAGE = 'POST /ai/from-image'

// Sets the answers of a willing device before each test; a test that needs a failure puts a single
// one in front of them.
beforeEach(() => {
  jest.mocked(requestCalendarPermission).mockResolvedValue(true)
  // 1e9 ms is about eleven and a half days ahead, so the event stands in the tab that is open at
  // first.
  jest.mocked(readCalendarEvents).mockResolvedValue([{ id: 'e', title: '엄마랑 점심', startMs: Date.now() + 1e9 }])
  // The endings differ in kind and case, since the type of an image is told from its name.
  const names = ['1.PNG', 'broken.png', '3.jpg', '4.png', '5.png', '6.png']
  const facts = { takenAt: null, durationSec: null, isScreenshot: true }
  jest.mocked(readScreenshots).mockResolvedValue(names.map(name => ({ id: name, uri: name, name, ...facts })))
})

test.each([
  ['/ai/interview', AiInterview],
  ['/message/from-calendar', ImportFromCalendar],
  ['/message/from-screenshots', FromScreenshots],
])('%s gives way to a letter that is being written', async (path, Screen) => {
  const { pathname } = await openDraftScreen(Screen, path, {}, '/message/compose')
  expect(pathname()).toBe('/message/compose')
})

describe('from the calendar', () => {
  // Without a choice the 엄마 in the event's title decides, which gives person 2. With 민지 chosen the
  // choice wins over the title, which gives person 1.
  test.each([
    [null, '2'],
    ['민지', '1'],
  ])('with %s chosen, an event that names 엄마 is for person %s', async (chosen, id) => {
    const { pathname } = await openDraftScreen(ImportFromCalendar, '/message/from-calendar', { [CONTEXT]: DRAFT })
    if (chosen) fireEvent.press(screen.getByRole('radio', { name: chosen }))
    await press(/엄마랑 점심/, 100)
    expect(pathname()).toBe('/message/compose')
    expect(useMessageStore.getState()).toMatchObject({ draft: { recipients: [{ id }] }, draftAiNotesAppliedFor: id })
  })

  test('a refusal and a failed read can both be tried again', async () => {
    // The refused try never gets as far as reading, so the rejection below is still unused when
    // the second try comes. The third try finds both defaults again.
    jest.mocked(requestCalendarPermission).mockResolvedValueOnce(false)
    jest.mocked(readCalendarEvents).mockRejectedValueOnce(new Error('busy'))
    await openDraftScreen(ImportFromCalendar, '/message/from-calendar', {})
    expect(screen.getByText('캘린더 접근 권한이 필요해요.')).toBeTruthy()
    await press('다시 시도', 100)
    expect(screen.getByText(/읽지 못했어요/)).toBeTruthy()
    await press('다시 시도', 100)
    expect(screen.getByText('엄마랑 점심')).toBeTruthy()
  })

  test('a draft that comes after the user has left is dropped', async () => {
    await openDraftScreen(ImportFromCalendar, '/message/from-calendar', {
      [CONTEXT]: () => new Promise(give => setTimeout(give, 900, DRAFT)),
    })
    // No waiting time here: the answer takes 900 ms, and the user must be gone before it arrives.
    // The 2000 ms that pass later make sure that it has come.
    await press(/엄마랑 점심/)
    act(() => router.back())
    await pass(2000)
    expect(useMessageStore.getState().draft.body).toBeFalsy()
  })
})

describe('from screenshots', () => {
  const pick = (...places: number[]) => {
    for (const place of places) fireEvent.press(screen.getByLabelText(`스크린샷 ${place}`))
  }

  test('five at most go out, newest first, and the user is asked when they show no chat', async () => {
    useComposeSheetStore.setState({ returnOnBack: true, recipient: { id: '2' } as Recipient })
    const answers = { [IMAGE]: { ...DRAFT, notChat: true, needsKey: true } }
    const { sent, pathname } = await openDraftScreen(FromScreenshots, '/message/from-screenshots', answers)
    // The first five presses fill the limit, so 6 is not taken, and the second press on 5 takes it
    // out again. That leaves 1 to 4, of which 2 is the broken file, so three images go out, in the
    // order of the list and not of the presses.
    pick(3, 1, 2, 4, 5, 6, 5)
    await press('초안 만들기', 100)
    const images = [
      { base64: '1.PNG', mimeType: 'image/png' },
      { base64: '3.jpg', mimeType: 'image/jpeg' },
      { base64: '4.png', mimeType: 'image/png' },
    ]
    expect(sent(IMAGE)).toEqual([{ images, tone: 'casual', expectChat: true }])
    // The draft has arrived by now, but nothing is written into the letter until the user agrees.
    expect(useMessageStore.getState().draft.body).toBeFalsy()

    expect(await answerAlert('그래도 쓰기')).toBe('대화 화면이 아닌 것 같아요')
    // However the notice is closed, the letter is there.
    expect(pathname()).toBe('/message/compose')
    expect(await answerAlert('확인')).toBe('안내')
    expect(useMessageStore.getState()).toMatchObject({
      draft: { body: '본문', recipients: [{ id: '2' }] },
      draftShowAttachHint: true,
    })
  })

  test('a library, a file or a service that fails is told, and the picks stay', async () => {
    // Three failures in a row: the library on the first reading, then the file when only
    // 'broken.png' is picked, then the service, for which no answer is given here.
    jest.mocked(readScreenshots).mockRejectedValueOnce(new Error('busy'))
    await openDraftScreen(FromScreenshots, '/message/from-screenshots', {})
    await press('다시 시도', 100)
    pick(2)
    await press('초안 만들기', 100)
    expect(await answerAlert('확인')).toBe('불러오기 실패')
    pick(1)
    await press('초안 만들기', 100)
    expect(await answerAlert('확인')).toBe('오류')
    // Both picks are still there, the unreadable one included.
    expect(screen.getByText('2장 선택')).toBeTruthy()
  })
})

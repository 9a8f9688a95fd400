import { act, render, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { clearSharedPayloads, getSharedPayloads, type SharePayload } from 'expo-sharing'
import { AppState } from 'react-native'
import { photoInBase64 } from '@/device/media/photo'
import { videoFrame } from '@/device/media/video'
import { systemAlert } from '@/device/system/systemAlert'
import type { User } from '@/domain/records/account/user'
import { linkPreviewFromDevice } from '@/services/letters/linkPreview'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { useAppReadyStore } from '@/stores/app/appReady'
import { useMessageStore } from '@/stores/letters/message'
import { getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { ShareIntentHandler } from './ShareIntentHandler'

jest.useFakeTimers()
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
/**
 * Jest lifts jest.mock above the imports and lets its factory use outside variables only if their
 * names begin with "mock". The navigation state is built from this at each render, so a change
 * shows only after a rerender.
 */
let mockScreens: string[] = []
jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  usePathname: () => '/',
  useRootNavigationState: () => ({ routes: [{ state: { routes: mockScreens.map(name => ({ name })) } }] }),
}))
jest.mock('expo-sharing', () => ({ getSharedPayloads: jest.fn(() => []), clearSharedPayloads: jest.fn() }))
// A file here is no more than its parts joined by slashes, and copying does nothing, so its uri is
// all that tells one from another.
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: class {
    uri: string
    size = 1000
    constructor(...parts: string[]) {
      this.uri = parts.join('/')
    }
    copy = async () => {}
  },
}))
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert')
jest.mock('@/device/media/photo', () => ({ photoInBase64: jest.fn() }))
// The 4.6 seconds are expected as 5 in the attachments below: a draft holds whole seconds.
jest.mock('@/device/media/video', () => ({ videoFrame: jest.fn(), videoSeconds: async () => 4.6 }))
jest.mock('@/services/letters/linkPreview')
jest.mock('@/services/writing/draftTone', () => ({ useDefaultDraftTone: () => 'soft' }))

const CARD = { url: 'https://a.example/1', title: '봄 편지', description: '꽃', image: null, domain: 'a.example' }
const LINK = 'https://a.example/1'
const EVENT = 'POST /analytics/event'

const text = (value: string): SharePayload => ({ value, shareType: 'text', mimeType: 'text/plain' })
const photos = (count: number) =>
  Array.from(
    { length: count },
    (_, i): SharePayload => ({
      value: `content://photo/${i}`,
      shareType: 'image',
      mimeType: 'image/jpeg',
    }),
  )
const videos = (count: number) =>
  Array.from(
    { length: count },
    (_, i): SharePayload => ({
      value: `content://video/${i}`,
      shareType: 'video',
      mimeType: 'video/quicktime',
    }),
  )

/** What lies upon the tabs, the latest last. */
const openScreens = (...screens: string[]) => {
  // The tabs are always the first route, so a call without names means that no letter is open.
  mockScreens = ['(tabs)', ...screens]
}
/**
 * Filled by the AppState spy in beforeEach and called by share(), so a handler has to be mounted
 * before a share can reach it this way.
 */
const comeToFront: (() => void)[] = []

/** Another app shares this, which brings the app to the front. */
async function share(...payloads: SharePayload[]) {
  // Set before the listeners run, so that they find the new share when they look.
  jest.mocked(getSharedPayloads).mockReturnValue(payloads)
  await act(async () => {
    for (const listener of comeToFront) listener()
  })
}
const draftOpened = () => waitFor(() => expect(router.push).toHaveBeenCalledWith('/message/compose'))

beforeEach(() => {
  // This forgets the calls but keeps the implementations, so the defaults that tests override are
  // set again below.
  jest.clearAllMocks()
  comeToFront.length = 0
  // The event's name is ignored: whatever is listened for, the listener gets "active".
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    comeToFront.push(() => listener('active'))
    return { remove: () => {} }
  })
  // Once cleared, a share can't be read again, so a test sees it a second time only if it wasn't
  // cleared.
  jest.mocked(clearSharedPayloads).mockImplementation(() => {
    jest.mocked(getSharedPayloads).mockReturnValue([])
  })
  openScreens()
  jest.mocked(photoInBase64).mockImplementation(async uri => `JPEG of ${uri.replace(/.*\/share-\d+-\d+/, '')}`)
  jest.mocked(videoFrame).mockResolvedValue('frame')
  jest.mocked(linkPreviewFromDevice).mockResolvedValue(null)
  useAuthStore.setState({ token: 'token', onboarded: true, user: { id: 'u', phone: '01012345678' } as User })
  useAppReadyStore.setState({ revealed: true })
  useLockStore.setState({ locked: false })
  useMessageStore.getState().clearDraft()
  useMessageStore.getState().setDraft({ body: '쓰던 편지' })
})

// Each row names a condition, breaks it before the handler is mounted, and restores it after the
// share has come.
test.each([
  ['the user signs in', () => useAuthStore.setState({ token: null }), () => useAuthStore.setState({ token: 'token' })],
  [
    'onboarding is done',
    () => useAuthStore.setState({ onboarded: false }),
    () => useAuthStore.setState({ onboarded: true }),
  ],
  [
    'there is a phone',
    () => useAuthStore.setState({ user: { id: 'u' } as User }),
    () => useAuthStore.setState({ user: { id: 'u', phone: '010' } as User }),
  ],
  [
    'the app is unlocked',
    () => useLockStore.setState({ locked: true }),
    () => useLockStore.setState({ locked: false }),
  ],
  [
    'the app is revealed',
    () => useAppReadyStore.setState({ revealed: false }),
    () => useAppReadyStore.setState({ revealed: true }),
  ],
  ['the last window has closed', markSheetOpen, markSheetClosed],
  ['the letter being written is left', () => openScreens('message/compose', 'memorial/[id]'), () => openScreens()],
])('a share waits until %s, and is then taken up once', async (_, hold, release) => {
  const requests = answerRequests({ 'POST /ai/from-url': { title: '봄', draft: '안녕' }, [EVENT]: {} })
  hold()
  const { rerender } = render(<ShareIntentHandler />)
  await share(text(LINK))
  // An empty list rules out the analytics event as well as the request to the AI.
  expect(requests).toEqual([])
  expect(useMessageStore.getState().draft.body).toBe('쓰던 편지')
  await act(async () => release())
  // Nothing subscribes to the list of open screens, so without this the last row's release would
  // go unnoticed.
  rerender(<ShareIntentHandler />)
  await draftOpened()
  // Leaves time for a second request, which would show that the share was taken up twice.
  await act(async () => jest.advanceTimersByTime(2000))
  expect(requests.filter(({ call }) => call === 'POST /ai/from-url')).toHaveLength(1)
})

test('a second share waits for the first one, and for the letter made of it', async () => {
  // Replaced by the promise's resolve when the request arrives, so the test decides when the
  // server answers.
  let answer = (_: object) => {}
  const asked = jest.fn(() => new Promise(resolve => (answer = resolve)))
  answerRequests({ 'POST /ai/from-url': asked, [EVENT]: {} })
  const { rerender } = render(<ShareIntentHandler />)
  await share(text(LINK))
  await share(text(`${LINK}2`))
  expect(asked).toHaveBeenCalledTimes(1)

  // From here on, opening the letter really puts it among the screens. That is what must hold back
  // the second share once the first is done and no longer does so itself.
  jest.mocked(router.push).mockImplementation(() => openScreens('message/compose'))
  answer({ title: '봄', draft: '안녕' })
  await draftOpened()
  rerender(<ShareIntentHandler />)
  await act(async () => jest.advanceTimersByTime(2000))
  expect(asked).toHaveBeenCalledTimes(1)

  // Leaving the letter removes the last thing in the way, and the second share, kept all this
  // time, is asked about.
  openScreens()
  rerender(<ShareIntentHandler />)
  await waitFor(() => expect(asked).toHaveBeenCalledTimes(2))
})

test('what is ready only once its user has signed out is left to nobody', async () => {
  let answer = (_: object) => {}
  answerRequests({ 'POST /ai/from-url': () => new Promise(resolve => (answer = resolve)), [EVENT]: {} })
  render(<ShareIntentHandler />)
  await share(text(LINK))
  act(() => useAuthStore.getState().logout())
  // Emptied by hand, so that the {} expected below proves that the late answer wrote nothing.
  useMessageStore.getState().clearDraft()
  answer({ title: '봄', draft: '안녕' })
  await act(async () => jest.advanceTimersByTime(2000))
  expect(useMessageStore.getState().draft).toEqual({})
  expect(router.push).not.toHaveBeenCalled()
})

test('a link becomes a letter about its page, with its card', async () => {
  const requests = answerRequests({
    'POST /ai/from-url': { title: '봄', draft: '안녕', linkPreview: CARD },
    [EVENT]: {},
  })
  render(<ShareIntentHandler />)
  // The message is taken apart: the address loses its utm_source, and the words before it go along
  // as the hint.
  await share(text(`이 글 좋더라 ${LINK}?utm_source=x`))
  await draftOpened()
  expect(requests).toContainEqual(
    expect.objectContaining({ call: 'POST /ai/from-url', body: { url: LINK, tone: 'soft', hint: '이 글 좋더라' } }),
  )
  expect(useMessageStore.getState()).toMatchObject({
    draft: { title: '봄', body: `안녕\n\n${LINK}`, linkPreview: { ...CARD, sourceUrl: LINK } },
    draftShowAttachHint: true,
    draftAiNotesAppliedFor: null,
  })
})

test('a page that only the phone can read is written about from what the phone found', async () => {
  // Taken in order: the refusal answers the first request, the letter the second. That second one
  // carries the title and description found on the phone as its hint, joined to "봄 편지. 꽃".
  const answers = [refusal(422, 'unreadable'), { title: '봄', draft: '안녕' }]
  const requests = answerRequests({ 'POST /ai/from-url': () => answers.shift(), [EVENT]: {} })
  jest.mocked(linkPreviewFromDevice).mockResolvedValue(CARD)
  render(<ShareIntentHandler />)
  await share(text(LINK))
  await draftOpened()
  expect(requests.at(-1)?.body).toEqual({ url: LINK, tone: 'soft', hint: '봄 편지. 꽃' })
  expect(useMessageStore.getState().draft).toMatchObject({ title: '봄', linkPreview: { ...CARD, sourceUrl: LINK } })
})

// The reason given in the refusal picks the toast's words: chat_share speaks of links to AI chats,
// a plain server error of the link's content.
test.each([
  ['AI 대화 공유 링크는', refusal(422, 'unreadable', { reason: 'chat_share' })],
  ['링크 내용은', refusal(500, 'server_error')],
])('a link that nobody can read goes into the letter as it is: %s', async (reason, answer) => {
  answerRequests({ 'POST /ai/from-url': answer, [EVENT]: {} })
  render(<ShareIntentHandler />)
  await share(text(`이것 봐 ${LINK}`))
  await draftOpened()
  // The last field is undefined when the AI wrote nothing and null when it did, and toMatchObject
  // tells the two apart.
  expect(useMessageStore.getState()).toMatchObject({
    draft: { title: '', body: `이것 봐\n\n${LINK}`, linkPreview: null },
    draftAiNotesAppliedFor: undefined,
  })
  expect(getToast()?.message).toContain(reason)
})

// The columns are the shared files, the images the AI gets and the number of photos noted in the
// draft. Of 6 photos the AI gets 4. In the second row the 3 photos come first, although the videos
// were shared first, and one frame takes the fourth place. Of 3 videos only 2 give a frame.
test.each([
  ['6 photos', photos(6), ['.jpg', '.jpg', '.jpg', '.jpg'], 4],
  ['3 photos and 2 videos', [...videos(2), ...photos(3)], ['.jpg', '.jpg', '.jpg', 'frame'], 3],
  ['3 videos', videos(3), ['frame', 'frame'], 0],
])('%s are all enclosed, and the AI sees some of them', async (_, payloads, seen, aiPhotos) => {
  const requests = answerRequests({ 'POST /ai/from-image': { title: '봄', draft: '안녕' }, [EVENT]: {} })
  render(<ShareIntentHandler />)
  await share(...payloads)
  await draftOpened()
  const images = seen.map(name => ({ base64: `JPEG of ${name}`, mimeType: 'image/jpeg' }))
  expect(requests.find(({ call }) => call === 'POST /ai/from-image')?.body).toEqual({ images, tone: 'casual' })
  const { draft, draftAiPhotoUris } = useMessageStore.getState()
  // Unlike the images for the AI, the attachments keep the order of sharing: in the second row,
  // two videos and then three photos.
  expect(draft.attachments?.map(({ type, duration }) => [type, duration])).toEqual(
    payloads.map(({ shareType }) => (shareType === 'image' ? ['photo', null] : ['video', 5])),
  )
  // As many different addresses as files, so no two of them share a name in the cache.
  expect(new Set(draft.attachments?.map(({ url }) => url)).size).toBe(payloads.length)
  expect(draftAiPhotoUris).toHaveLength(aiPhotos)
})

test.each([
  ['사진만', photos(1), refusal(500, 'server_error')],
  ['영상만', videos(1), refusal(500, 'server_error')],
])('without the AI the files are still enclosed: %s', async (what, payloads, answer) => {
  answerRequests({ 'POST /ai/from-image': answer, [EVENT]: {} })
  render(<ShareIntentHandler />)
  await share(...payloads)
  await draftOpened()
  expect(jest.mocked(systemAlert).mock.calls[0]?.[1]).toContain(what)
  // The draft is compared as a whole: the body that was being written is gone, and only the
  // attachment is left.
  expect(useMessageStore.getState().draft).toEqual({ attachments: [expect.objectContaining({ id: 'share-0' })] })
})

test('what holds neither a link nor a picture starts nothing, and no file of the app itself is taken', async () => {
  const requests = answerRequests({})
  render(<ShareIntentHandler />)
  await share(text('잘 지내?'), { value: 'file:///data/app/secret.jpg', shareType: 'image', mimeType: 'image/jpeg' })
  expect(getToast()?.message).toContain('편지를 시작할 수 있어요')
  expect(requests).toEqual([])
  expect(router.push).not.toHaveBeenCalled()
  expect(useMessageStore.getState().draft.body).toBe('쓰던 편지')
})

/*
 * Runs `getOrCreatePhotoSuggestions` from the permission check to the finished entries, with the
 * device modules mocked and the API answering from a script. `library` sets what the fake photo
 * library holds, `answerRequests` what the AI replies, and `start` asks for suggestions. The tests
 * then look at the requests sent, the cache and the `usePhotoRun` store, which tells what the
 * reader sees at a given moment. Time is faked, so delays pass only when a test advances the
 * clock.
 */
import { readLibrary } from '@/device/media/libraryAssets'
import { getPhotoAccess, requestPhotoAccess } from '@/device/media/photoLibrary'
import { hasCopy, removeCopiesExcept } from '@/device/storage/mediaCopies'
import { MOTHER, someone } from '@/domain/mailbox/testing'
import { photoFront } from '@/domain/postcard/postcardDraft'
import '@/services/lifecycle/queryClient'
import { answerRequests, refusal } from '@/services/testing'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'
import { usePhotoLinkStore } from '@/stores/home/deviceLinks'
import { photoCache, usePhotoRun } from '@/stores/home/photoRun'
import { useMessageStore } from '@/stores/letters/message'
import { markUiBusy } from '@/stores/notices/calm'
import { recordPhotoMatchOutcome } from './photoMatches'
import { getOrCreatePhotoSuggestions } from './photoSuggestions'

/**
 * Jest hoists the mock factories above this line, and lets them refer to an outer variable only
 * because its name begins with `mock`.
 */
const mockDocuments = new Map<string, string>()
jest.useFakeTimers({ now: new Date('2026-05-10T03:00Z') })
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/storage/documents', () => ({
  documents: {
    read: (name: string) => mockDocuments.get(name) ?? null,
    write: (name: string, text: string) => mockDocuments.set(name, text),
    remove: (name: string) => mockDocuments.delete(name),
  },
}))
jest.mock('@/device/media/photoLibrary', () => ({ getPhotoAccess: jest.fn(), requestPhotoAccess: jest.fn() }))
jest.mock('@/device/media/libraryAssets', () => ({
  readLibrary: jest.fn(),
  // A file's path is simply its asset's id, and the copy's name is kept as given, so the tests can
  // tell from a name such as `video-v.mp4` which asset it came from.
  libraryFileOf: async ({ id }: { id: string }) => id,
  positionOf: async () => null,
  looksCameraShot: async () => true,
  libraryCounts: async () => ({}),
}))
jest.mock('@/device/media/photo', () => ({ photoInBase64: async (uri: string) => uri }))
jest.mock('@/device/media/video', () => ({ videoFrame: async (_: string, atMs: number) => `frame${atMs}` }))
jest.mock('@/device/storage/files', () => ({ fileInBase64: async (uri: string) => uri }))
jest.mock('@/device/storage/mediaCopies', () => ({
  keepCopy: async (_: string, name: string) => name,
  hasCopy: jest.fn(() => true),
  removeCopiesExcept: jest.fn(),
}))

const ASK = 'POST /ai/from-image'
const DRAFT = { title: '그날', draft: '보고 싶어요', aiGenerated: true, bestStartSec: 18 }
const MINSU = someone('s', '민수')
const HOUR_MS = 3_600_000

/** Photos an hour apart, and maybe one long video. */
function library(count: number, hasVideo = false) {
  const asset = (id: string, hours: number) => ({
    id,
    uri: id,
    name: id,
    takenAt: hours * HOUR_MS,
    durationSec: 25,
    isScreenshot: id === 'shot',
  })
  // The screenshot is there in each library, taken in the same hour as `p0`. `library(1)`
  // therefore holds two photos, of which one may be suggested.
  const photos = [...Array.from({ length: count }, (_, i) => asset(`p${i}`, i + 1)), asset('shot', 1)]
  // Follows the span as the sampling needs it: `from` is included, `to` is not, and the newest
  // come first unless the oldest are asked for. If neighbouring buckets shared their border, an
  // asset on it would be drawn twice.
  jest.mocked(readLibrary).mockImplementation(async (kind, { limit, from = 0, to = Infinity, oldestFirst }) =>
    (kind === 'photo' ? photos : hasVideo ? [asset('v', 1)] : [])
      .filter(({ takenAt }) => takenAt >= from && takenAt < to)
      .sort((a, b) => (a.takenAt - b.takenAt) * (oldestFirst ? 1 : -1))
      .slice(0, limit),
  )
}
const start = (quarter = 'q1', dismissedIds: string[] = []) =>
  getOrCreatePhotoSuggestions({ quarter, people: [MOTHER, MINSU], dismissedIds })
const asked = (requests: { call: string; body?: unknown }[]) =>
  requests.filter(({ call }) => call === ASK).map(({ body }) => body)

beforeEach(() => {
  // This forgets the calls but keeps the implementations, so a test that sets no library of its
  // own still has that of an earlier one.
  jest.clearAllMocks()
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  jest.mocked(getPhotoAccess).mockResolvedValue({ access: 'limited', canAskAgain: true })
  mockDocuments.clear()
  useAuthStore.setState({ token: 'token' })
  usePhotoLinkStore.setState({ userOff: false })
})

test('one run serves all who ask in its quarter of the day, and leaves only the copies that are still needed', async () => {
  library(4, true)
  const requests = answerRequests({ [ASK]: DRAFT })
  useMessageStore.getState().setDraft({ attachments: [photoFront('photo-earlier.jpg')] })
  // The second call joins the run of the first, whose wish alone counts: `p0` stays dismissed for
  // both.
  const [entries, same] = await Promise.all([start('q1', ['p0']), start()])
  expect(same).toBe(entries)
  expect(entries).toHaveLength(3)
  expect(entries.flatMap(({ assetIds }) => assetIds).join()).not.toMatch(/p0|shot/)
  // The answer proposes second 18 of a 25-second video. That start would leave too little for the
  // postcard's stretch, so it is clamped to 15.
  expect(entries.find(({ video }) => video)).toMatchObject({
    video: 'video-v.mp4',
    title: '',
    pc: { video: true, trimStart: 15 },
  })
  // `photo-earlier.jpg` belongs to no new entry. It is kept because the draft set above still has
  // it attached.
  expect(jest.mocked(removeCopiesExcept).mock.lastCall?.[0].toSorted()).toEqual(
    [...entries.flatMap(({ photos }) => photos), 'video-v.mp4', 'photo-earlier.jpg'].toSorted(),
  )

  // This comes from the cache, so the number of requests stays at three. Another quarter misses
  // the cache and asks four times more.
  expect(await start()).toEqual(entries)
  expect(asked(requests)).toHaveLength(3)
  await start('q2')
  expect(asked(requests)).toHaveLength(7)
  expect(requestPhotoAccess).not.toHaveBeenCalled()
})

test('suggestions are made anew when one of their copies is gone', async () => {
  library(3)
  const requests = answerRequests({ [ASK]: DRAFT })
  await start()
  // `readCache` stops at the first copy that is missing. One lost file is enough to drop all three
  // entries and ask three times again.
  jest.mocked(hasCopy).mockReturnValueOnce(true).mockReturnValueOnce(false)
  await start()
  expect(asked(requests)).toHaveLength(6)
})

test('cards are shown one by one and in order, however their answers come', async () => {
  library(3)
  // The first slot is held up for 500 ms while the second worker gets through the other two.
  const delays = [500, 0, 0]
  const requests = answerRequests({ [ASK]: () => wait(delays.shift() ?? 0).then(() => DRAFT) })
  start()
  const after = (ms: number) => jest.advanceTimersByTimeAsync(ms).then(usePhotoRun.getState)
  // All three have been asked by now and two have answered, yet nothing is handed on, since the
  // first slot is still open.
  expect((await after(400)).entries).toEqual([])
  expect(asked(requests)).toHaveLength(3)
  // Now 899 ms in, the making is over but no card is out: the showing keeps its own pace. The
  // first card comes within the next 200 ms, and a skeleton stands before the second.
  expect(await after(499)).toMatchObject({ isMaking: false, entries: [{}, {}, {}], shown: 0 })
  expect(await after(200)).toMatchObject({ shown: 1, phase: 'card' })
  expect(await after(1000)).toMatchObject({ shown: 1, phase: 'skeleton' })
  expect(await after(900)).toMatchObject({ shown: 2, phase: 'card' })
})

test('no card comes between while those beneath are read, nor out of sight of the reader', async () => {
  library(3)
  answerRequests({ [ASK]: DRAFT })
  start()
  const after = (ms: number) => jest.advanceTimersByTimeAsync(ms).then(usePhotoRun.getState)
  await after(100)
  // The entries are ready by now, so only `place` decides. `passed` holds back every card,
  // `inSight` lets one come in nine seconds, and `ahead` lets the others follow.
  usePhotoRun.setState({ place: 'passed' })
  expect(await after(9000)).toMatchObject({ shown: 0, phase: 'skeleton' })
  usePhotoRun.setState({ place: 'inSight' })
  expect(await after(9000)).toMatchObject({ shown: 1, phase: 'card' })
  usePhotoRun.setState({ place: 'ahead' })
  expect(await after(9000)).toMatchObject({ shown: 3 })
})

test.each([
  ['the user signs out', () => useAuthStore.setState({ token: null })],
  ['photos are switched off', () => usePhotoLinkStore.getState().setUserOff(true)],
])('nothing more is sent or kept once %s', async (_, interrupt) => {
  library(8)
  const requests = answerRequests({ [ASK]: () => wait(100).then(() => DRAFT) })
  const ended = start().catch(() => 'stopped')
  // Two workers have had their first answers at 100 ms and sent the next two requests, which makes
  // four. The interruption falls while those two are pending, so their answers must lead to no
  // fifth request, no report and no cache.
  await jest.advanceTimersByTimeAsync(150)
  interrupt()
  await jest.advanceTimersByTimeAsync(10_000)
  expect([await ended, requests.length, photoCache.read(), usePhotoRun.getState().entries]).toEqual([
    'stopped',
    4,
    {},
    [],
  ])
})

test('a finished run leaves with its user', async () => {
  library(1)
  answerRequests({ [ASK]: DRAFT })
  await start()
  // No run is under way here to be stopped, so this covers the clearing of what an earlier one
  // left.
  useAuthStore.setState({ token: null })
  expect(photoCache.read()).toEqual({})
})

// `p0` is in the library, so its own id leads to the person. `other` is not, and only the time of
// its shot, a millisecond after that of `p0`, can do so.
test.each([
  ['that photo', 'p0', 'correction'],
  ['one taken beside it', 'other', 'neighbor'],
])(
  'after a letter to someone else with %s, it is suggested for them and written to them',
  async (_, assetId, matchSource) => {
    library(1)
    const requests = answerRequests({ [ASK]: DRAFT })
    const match = { assetIds: [assetId], originalRecipientId: MOTHER.id, shot: { t: HOUR_MS + 1 } }
    recordPhotoMatchOutcome(match, [MINSU.id])
    // A letter to several people teaches nothing. If it counted, its first recipient would replace
    // the one just learnt.
    recordPhotoMatchOutcome(match, [MOTHER.id, MINSU.id])
    expect(await start()).toMatchObject([{ recipientId: MINSU.id, matchConfirmed: true, matchSource }])
    expect(asked(requests)).toMatchObject([{ recipientName: '민수' }])
  },
)

test('a face that was not offered counts for nothing, and failed slots are left out or reported', async () => {
  library(3)
  // One slot fails with an error, one names a person who was not among the candidates, and one has
  // no AI text. Only the second becomes an entry, for its placeholder. Once the list is used up,
  // each slot of the next quarter is turned down for its main photo.
  const answers = [refusal(500, 'down'), { ...DRAFT, matchedRecipientId: MINSU.id }, { aiGenerated: false }]
  const requests = answerRequests({ [ASK]: () => answers.shift() ?? { primaryPhotoValid: false } })
  expect(await start()).toMatchObject([{ matchConfirmed: false, matchSource: 'none' }])
  expect(await start('q2')).toEqual([])
  // The report is sent without being awaited, so it gets a moment to go out before the requests
  // are checked.
  await jest.advanceTimersByTimeAsync(0)
  expect(requests.at(-1)?.body).toMatchObject({ stage: 'all_entries_failed', primaryInvalid: 3 })
})

test('only a user who was never asked is asked for the photos, once the screen is calm', async () => {
  answerRequests({})
  // Being able to ask again is not enough: after a refusal the user is left alone.
  jest.mocked(getPhotoAccess).mockResolvedValueOnce({ access: 'denied', canAskAgain: true })
  expect(await start()).toEqual([])
  jest.mocked(getPhotoAccess).mockResolvedValue({ access: 'undetermined', canAskAgain: true })
  jest.mocked(requestPhotoAccess).mockResolvedValue({ access: 'denied', canAskAgain: true })
  // The screen is marked busy for 30 seconds, but the wait for calm has a limit, and the question
  // comes between 11.9 and 12.4 seconds.
  markUiBusy(30_000)
  start()
  await jest.advanceTimersByTimeAsync(11_900)
  expect(requestPhotoAccess).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(500)
  expect(requestPhotoAccess).toHaveBeenCalledTimes(1)
  expect(readLibrary).not.toHaveBeenCalled()
})

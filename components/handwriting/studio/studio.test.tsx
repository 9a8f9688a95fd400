/*
 * Runs the real handwriting route inside a router, with photo picking, photo editing, upload and
 * the token store mocked. A test opens the route with a prepared draft, draws or presses, lets
 * fake time pass, and then reads the result from the message store, the path, the alert or the
 * autosave. The stores outlive a single test, so `open` resets them each time and has to come
 * before anything else.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { drawStroke } from '@/components/handwriting/testing'
import { pickPhoto } from '@/device/media/imagePicker'
import { cropPhoto, shrinkPhoto } from '@/device/media/photo'
import { documents } from '@/device/storage/documents'
import type { User } from '@/domain/records/account/user'
import { encodeAutosave } from '@/formats/composeAutosave'
import { decodeHandwritten, encodeHandwritten, type HandwrittenPage, pointCount } from '@/formats/handwritten/document'
import HandwritingStudio from '@/routes/message/handwriting'
import { uploadLocalFile } from '@/services/media/upload'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { clearComposeAutosave, earlierLetter, unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { markLeavingSendFlow } from '@/stores/letters/sendFlow'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/imagePicker', () => ({ pickPhoto: jest.fn() }))
jest.mock('@/device/media/photo', () => ({ shrinkPhoto: jest.fn(), cropPhoto: jest.fn() }))
jest.mock('@/services/media/upload', () => ({ uploadLocalFile: jest.fn() }))
// A page of 500 points, two units to each.
jest.mock('react-native/Libraries/Utilities/useWindowDimensions', () => ({
  __esModule: true,
  default: () => ({ width: 524, height: 1200 }),
}))

const SAVED = { message: { id: 'a' } }
const TYPED = encodeAutosave({ userId: '1', savedAt: 1, draft: { body: '보고 싶어요' }, side: {} })
const PAD = '손글씨 쓰는 곳'
const DOT = { c: '#1A1D21', w: 3.4, s: [10, 10] }
/**
 * Stickers in the tests below are spread from this one, so an expected value names only what a
 * gesture has changed.
 */
const PARTY = { e: '🎉', x: 500, y: 650, z: 170, a: 0 }
const bodyWith = (...pages: HandwrittenPage[]) => encodeHandwritten({ v: 1, r: 1.3, pages })

/**
 * Moves fake time on inside `act`, so that delayed writes and the renders they cause are done
 * before the next check.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Presses the last match, because a sheet or modal over the studio can have a button of the same
 * name, as with 완료 while a photo is cropped. `getAllByRole` throws when there is no match, so a
 * missing button fails the test.
 */
const press = async (name: string, role: 'button' | 'radio' = 'button') => {
  for (const found of screen.getAllByRole(role, { name }).slice(-1)) fireEvent.press(found)
  await wait()
}
const body = () => useMessageStore.getState().draft.body ?? ''
/**
 * Undefined where the draft holds no pages, as with an empty body or typed text.
 */
const firstPage = () => decodeHandwritten(body())?.pages[0]
const alert = () => useSheetAlertStore.getState().current

async function open(draftBody = '', { query = '', answers = {}, isOwner = false, unfinished = '' } = {}) {
  answerRequests(answers)
  clearComposeAutosave()
  // Has to follow the clearing above, which would otherwise remove it again.
  if (unfinished) documents.write('compose-autosave.json', unfinished)
  useAuthStore.setState({ token: 'token', user: { id: '1', isOwner } as User })
  useMessageStore.setState({ draft: { body: draftBody } })
  useSheetAlertStore.setState({ current: null, queue: [] })
  // With an infinite `gcTime` a finished mutation leaves no clean-up timer behind.
  const cache = new QueryClient({ defaultOptions: { mutations: { gcTime: Infinity } } })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack screenOptions={{ headerShown: false }} />
      </QueryClientProvider>
    ),
    // Empty screens: the tests only check that the path leads there.
    index: () => null,
    '(tabs)/calendar': () => null,
    'message/compose': () => null,
    'message/handwriting': HandwritingStudio,
  })
  // Pushed on top of the index, which is why going back ends at '/'.
  act(() => router.push(`/message/handwriting${query}`))
  await wait()
  return app
}

test('the draft follows pen, eraser and undo, and 완료 leads on to compose', async () => {
  const app = await open('', { query: '?next=compose' })
  expect(screen.getByRole('button', { name: '완료' })).toBeDisabled()
  drawStroke(PAD, [10, 10, 10.1, 10, 50.3, 10], 0.5)
  await press('펜 색 고르기')
  await press('펜 색 #FF3B30', 'radio')
  await press('굵기 3', 'radio')
  drawStroke(PAD, [200, 200])
  await wait()
  // Points are doubled and rounded: 50.3 becomes 100.6 and then 101. The middle point, 10.1, would
  // be 20.2 and so round to the same spot as the first; it is not kept.
  const strokes = [
    { c: '#1A1D21', w: 3.1, s: [20, 20, 101, 20] },
    { c: '#FF3B30', w: 9, s: [400, 400] },
  ]
  expect(firstPage()).toEqual({ strokes })

  // The first sweep passes over both strokes, the second touches nothing. One undo then brings
  // both strokes back, so a sweep is a single step and an empty one adds none.
  await press('지우개', 'radio')
  drawStroke(PAD, [30, 12, 200, 205])
  drawStroke(PAD, [400, 400])
  await wait()
  // Pages with nothing on them leave an empty body, not an encoded blank page.
  expect(body()).toBe('')
  await press('되돌리기')
  await press('완료')
  expect([app.getPathname(), firstPage()]).toEqual(['/message/compose', { strokes }])
})

test('pages that begin a letter are kept against a crash, until compose has them', async () => {
  await open('', { query: '?next=compose' })
  drawStroke(PAD, [100, 100])
  await wait(2000)
  expect(decodeHandwritten(unfinishedLetters()[0]?.draft.body ?? '')?.pages[0]?.strokes).toHaveLength(1)
  await press('완료')
  expect(earlierLetter()).toBeNull()
})

test.each([
  ['이어서 쓰기', '/message/compose', '보고 싶어요'],
  ['새로 쓰기', '/message/handwriting', ''],
])('a letter that was left unfinished is offered before another is drawn: %s', async (answer, path, onDesk) => {
  // Whichever answer is given, no earlier letter may be left waiting; only the path and the body
  // differ.
  const answers = { 'POST /messages': SAVED }
  const app = await open('', { query: '?next=compose', unfinished: TYPED, answers })
  await press(answer)
  await wait()
  expect([app.getPathname(), body(), earlierLetter()]).toEqual([path, onDesk, null])
})

test('a letter that is full takes no further point, and loses none', async () => {
  // Each point takes two numbers. The second page holds 79 × 5000 + 4998 = 399,998 points, so the
  // whole letter has room for two more, although the first page is empty.
  const long = (points: number) => ({ ...DOT, s: Array(2 * points).fill(1) })
  await open(bodyWith({ strokes: [] }, { strokes: [...Array(79).fill(long(5000)), long(4998)] }))
  drawStroke(PAD, [10, 10, 20, 20, 30, 30])
  drawStroke(PAD, [40, 40])
  await press('완료')
  const { pages = [] } = decodeHandwritten(body()) ?? {}
  // Of the three points drawn first, two fit and the third is dropped; the later dot adds nothing.
  // The total stops at exactly 400,000, with the older strokes still counted in.
  expect([pages[0]?.strokes.map(({ s }) => s), pointCount(pages)]).toEqual([[[20, 20, 40, 40]], 400_000])
})

describe('leaving', () => {
  const ONE_DOT = bodyWith({ strokes: [DOT] })

  test.each([
    ['저장 안 함', '', 1],
    ['저장 안 함', '?next=compose', 1],
    ['저장', '', 2],
  ])('a change by %s%s', async (choice, query, strokes) => {
    // The draft starts with one stroke and a second is drawn. Discarding brings it back to one,
    // with or without `next=compose`, and saving keeps both.
    const app = await open(ONE_DOT, { query })
    drawStroke(PAD, [100, 100])
    await wait()
    await press('뒤로가기')
    await press(choice)
    // Long enough for a late autosave to show itself, which would leave a letter in the list
    // checked below.
    await wait(2000)
    expect([app.getPathname(), firstPage()?.strokes.length]).toEqual(['/', strokes])
    expect(unfinishedLetters()).toEqual([])
  })

  test('where the letter begins here, 저장 puts it among the drafts, and touches no other', async () => {
    // The first request is refused and later ones succeed, so one test covers both the failure and
    // the second try.
    const answers = { 'POST /messages': jest.fn<unknown, []>(() => SAVED).mockReturnValueOnce(refusal(500, 'broken')) }
    const app = await open('', { query: '?next=compose', answers })
    // Another letter's autosave, written after the studio has opened so that it is not offered. It
    // must still be there at the end.
    documents.write('compose-autosave.json', TYPED)
    drawStroke(PAD, [100, 100])
    await press('뒤로가기')
    await press('저장')
    // After the failed save the studio stays open and the stroke is still in the draft, so nothing
    // is lost before the second try.
    expect([app.getPathname(), alert()?.title, firstPage()?.strokes.length]).toEqual([
      '/message/handwriting',
      '저장 실패',
      1,
    ])
    await press('뒤로가기')
    await press('저장')
    expect([app.getPathname(), useMessageStore.getState().draft]).toEqual(['/calendar', {}])
    expect(unfinishedLetters()).toMatchObject([{ draft: { body: '보고 싶어요' } }])
  })

  test.each([false, true])('a typed letter keeps its text (a stroke drawn and undone: %s)', async hasDrawn => {
    const app = await open('보고 싶어요')
    // By the end the page is blank again, so leaving asks nothing and the typed text must be in
    // the draft.
    if (hasDrawn) {
      drawStroke(PAD, [100, 100])
      await wait()
      // Fired without the pause that `press` makes, so the user leaves before time has passed for
      // a delayed write after the undo.
      fireEvent.press(screen.getByRole('button', { name: '되돌리기' }))
    }
    await press('뒤로가기')
    expect([app.getPathname(), body()]).toEqual(['/', '보고 싶어요'])
  })

  test('with the send flow puts nothing back into the emptied draft', async () => {
    await open(ONE_DOT)
    drawStroke(PAD, [100, 100])
    // The three calls share one `act`, as parts of a single departure: the flow is marked before
    // the draft is emptied and the screen goes.
    act(() => {
      markLeavingSendFlow()
      useMessageStore.getState().clearDraft()
      router.back()
    })
    // A write still pending from the stroke would land within this time and fill the emptied draft
    // again.
    await wait(2000)
    expect(body()).toBe('')
  })
})

describe('stickers', () => {
  /** Fingers x, y, x, y that land on a sticker, move and lift. */
  async function handle(emoji: string, from: number[], to = from) {
    // Calls the responder handlers directly with made-up touches; the second finger is there only
    // if its coordinates are given. With `to` left out the fingers do not move, which makes a tap.
    const tell = (phase: string, [x, y, otherX, otherY]: number[]) => {
      const touches = [{ pageX: x, pageY: y }, ...(otherX === undefined ? [] : [{ pageX: otherX, pageY: otherY }])]
      act(() => screen.getByLabelText(`${emoji} 스티커`).props[`onResponder${phase}`]({ nativeEvent: { touches } }))
    }
    tell('Grant', from)
    tell('Move', to)
    tell('Release', [])
    await wait()
  }
  const arrange = async (...stickers: (typeof PARTY)[]) => {
    await open(bodyWith({ strokes: [], stickers }))
    // The tool can be chosen only because the page already has stickers; without them its button
    // is disabled.
    await press('스티커 옮기기·크기 조절', 'radio')
  }
  const stickers = () => firstPage()?.stickers

  test('two fingers move, enlarge and turn one in a single step', async () => {
    await arrange({ ...PARTY, a: 170 })
    // The fingers go from 100 to 200 points apart, so 170 doubles to 340. Their midpoint moves
    // from 150 to 160, which is 20 units and turns 500 into 520. The line between them turns by 90
    // degrees: 170 + 90 = 260, written as -100.
    await handle('🎉', [100, 100, 200, 100], [160, 0, 160, 200])
    expect(stickers()).toEqual([{ ...PARTY, x: 520, z: 340, a: -100 }])
    await press('되돌리기')
    expect(screen.getByRole('button', { name: '되돌리기' })).toBeDisabled()
  })

  test('a size that it has had before can be pinched again', async () => {
    await arrange(PARTY)
    // From 20 to 500 points apart is a factor of 25. 170 × 25 = 4250 is far too much, so the size
    // stops at 700. The second pinch ends at the same 700 and must still take effect after the
    // button has made it 609.
    const pinchWide = () => handle('🎉', [240, 0, 260, 0], [0, 0, 500, 0])
    await pinchWide()
    await press('작게')
    expect(stickers()).toEqual([{ ...PARTY, z: 609 }])
    await pinchWide()
    expect(stickers()).toEqual([{ ...PARTY, z: 700 }])
  })

  test('dragged far off the page, it lies where the letter will show it', async () => {
    await arrange({ ...PARTY, z: 700 })
    // 800 points down are 1600 units, and 650 + 1600 = 2250 is held at 1400. The style is checked
    // too, so that screen and draft agree: half of 700 above 1400, then two units to a point.
    await handle('🎉', [250, 300], [250, 1100])
    expect(stickers()).toEqual([{ ...PARTY, z: 700, y: 1400 }])
    expect(screen.getByLabelText('🎉 스티커')).toHaveStyle({ top: (1400 - 350) / 2 })
  })

  test('a tap brings one to the front, and the bar sends it back or removes it', async () => {
    await arrange(PARTY, { ...PARTY, e: '🌷' })
    const order = () => stickers()?.map(({ e }) => e)
    // One point of movement still counts as a tap, and this sticker is in front already, so there
    // is nothing to undo. The list runs from back to front.
    await handle('🌷', [1, 1], [2, 1])
    expect(screen.getByRole('button', { name: '되돌리기' })).toBeDisabled()
    await handle('🎉', [1, 1])
    expect(order()).toEqual(['🌷', '🎉'])
    await press('맨 뒤로 보내기')
    expect(order()).toEqual(['🎉', '🌷'])
    await handle('🌷', [1, 1])
    await press('삭제')
    expect(order()).toEqual(['🎉'])
  })

  // Goes through the whole path of a photo: picked, shrunk to 1600 × 1200, cut as a heart and
  // confirmed in the crop modal.
  const cutHeart = async () => {
    jest.mocked(pickPhoto).mockResolvedValue('picked.jpg')
    jest.mocked(shrinkPhoto).mockResolvedValue({ uri: 'small.jpg', width: 1600, height: 1200 })
    jest.mocked(cropPhoto).mockResolvedValue({ uri: 'square.jpg', width: 1024, height: 1024 })
    await press('내 사진을 스티커로 추가')
    await press('하트', 'radio')
    await press('완료')
    await wait()
  }

  test('a photo is stuck on in its shape once it is uploaded, and not when that fails', async () => {
    await open()
    // Only the first upload fails; the second try runs through the same steps again, which shows
    // that a failure does not block the next photo.
    jest.mocked(uploadLocalFile).mockRejectedValueOnce(new Error('offline')).mockResolvedValue('/uploads/a.jpg')
    await cutHeart()
    expect([alert()?.title, body()]).toEqual(['사진을 불러오지 못했어요', ''])
    await cutHeart()
    // The largest centred square of 1600 × 1200 has a side of 1200 and starts at (1600 - 1200) / 2
    // = 200.
    expect(cropPhoto).toHaveBeenLastCalledWith('small.jpg', { originX: 200, originY: 0, size: 1200 }, 1024, 0.8)
    expect(stickers()).toEqual([{ e: '', u: '/uploads/a.jpg', ar: 1, m: 'heart', x: 440, y: 590, z: 320, a: 0 }])
  })
})

const pageOf = (count: number, sticker: object) => ({ strokes: [], stickers: Array(count).fill(sticker) })
test.each([
  ['더 이을 수 없어요', Array(20).fill({ strokes: [DOT] }), ['장 추가']],
  ['스티커가 너무 많아요', [pageOf(60, PARTY)], ['이모지 스티커 추가', '😀']],
  ['사진 스티커가 너무 많아요', [pageOf(12, { u: '/uploads/a.jpg' })], ['내 사진을 스티커로 추가']],
])('at a limit: %s', async (title, pages, presses) => {
  await open(bodyWith(...pages))
  // Pressed in turn: an emoji takes two presses, one to open the choice and one to make it.
  for (const name of presses) await press(name)
  expect(alert()?.title).toBe(title)
  // No step was recorded, so the alert came instead of the change and not after it.
  expect(screen.getByRole('button', { name: '되돌리기' })).toBeDisabled()
})

test.each([
  [[], { id: '1' }, { title: '빈 편지예요' }],
  [[DOT], { id: '1' }, { title: '초안으로 올렸어요' }],
  [[DOT], refusal(403, 'owner_only'), { message: '소유자 계정만 올릴 수 있어요.' }],
])('an owner hands pages to the staff: %#', async (strokes, answer, told) => {
  // A blank page gets its own alert even though the server would accept it, and a refusal by its
  // code is told as a message for the user.
  await open(bodyWith({ strokes }), { isOwner: true, answers: { 'POST /admin-hw-drafts': answer } })
  await press('관리자 초안으로 보내기')
  fireEvent.changeText(screen.getByPlaceholderText('편지 제목'), '새해 인사')
  await press('관리자 초안으로 올리기')
  await wait()
  expect(alert()).toMatchObject(told)
})

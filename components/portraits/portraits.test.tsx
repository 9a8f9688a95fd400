/*
 * Drives the whole portrait screen against scripted answers, then tests SortableList alone. `open`
 * renders the screen and returns a function that lists the writes sent so far, which most of the
 * tests compare with what they expect. Device modules are replaced by mocks and time is faked, so
 * waits and animations pass only through `pass` and `press`.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Alert, ScrollView } from 'react-native'
import { pass, press } from '@/components/voice/testing'
import type { Portrait } from '@/domain/records/account/portrait'
import type { User } from '@/domain/records/account/user'
import PortraitScreen from '@/routes/settings/portrait'
import { answerRequests, noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { SortableList } from './SortableList'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/media/photoLibrary', () => ({ photoLibraryAllowed: async () => true }))
// Shrinking keeps the uri while rewriting gives 'copy.jpg', so the requests show which of the two
// was uploaded.
jest.mock('@/device/media/photo', () => ({
  shrinkPhoto: async (uri: string) => ({ uri }),
  rewritePhoto: async () => ({ uri: 'copy.jpg' }),
}))
jest.mock('@/device/media/camera', () => ({ askForCamera: async () => true, LiveCamera: () => null }))
jest.mock('@/components/media/crop/useSquareCropPicker', () => ({
  useSquareCropPicker: () => ({ pick: async () => 'face.jpg' }),
}))
jest.mock('@/services/media/upload', () => ({ uploadLocalFile: async (uri: string) => `/uploads/${uri}` }))
jest.useFakeTimers()

const photo = (id: string, style: 'casual' | 'formal' = 'casual') => ({ id, url: `/uploads/${id}.jpg`, style })
/**
 * Each letter is the id of a photo. `favorites` may name an id that `ids` lacks, as '?' does
 * below, which gives a favourite without a photo.
 */
const library = (ids: string, favorites: string) => ({
  history: [...ids].map(id => ({ ...photo(id), favorite: favorites.includes(id) })),
  favorites: [...favorites],
})
const has = (name: string) => screen.queryByRole('button', { name }) !== null
const step = (name: string, actionName: string) =>
  fireEvent(screen.getByRole('slider', { name }), 'accessibilityAction', { nativeEvent: { actionName } })

/** The test changes `record` as the server would. */
async function open(
  record: Partial<Portrait>,
  answers: Parameters<typeof answerRequests>[0] = {},
  narrationPoints = 10,
) {
  useAuthStore.setState({ user: { id: 'U', narrationPoints } as User })
  useSheetAlertStore.setState({ current: null })
  // Built anew for each request, so a test that changes `record` changes what the next load
  // returns.
  const get = () => ({ candidates: [], pendingSuggestions: [], ...library('', ''), ...record })
  const requests = answerRequests({
    'GET /portrait': get,
    'POST /portrait/candidates': { candidate: photo('c') },
    ...answers,
  })
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <PortraitScreen />
    </QueryClientProvider>,
  )
  await pass(50)
  // Leaves out the loads and cuts the method off, which leaves pairs of path and body.
  return () =>
    requests.filter(({ call }) => !call.startsWith('GET')).map(({ call, body }) => [call.split(' ')[1], body])
}

test('a failed load can be tried again', async () => {
  // Fails once, then answers with neither a history nor favourites, which the screen has to cope
  // with too.
  const get = jest
    .fn<unknown, []>(() => ({ candidates: [], pendingSuggestions: [] }))
    .mockReturnValueOnce(refusal(500, 'down'))
  await open({}, { 'GET /portrait': get })
  await press('다시 시도', 50)
  expect(screen.getByText(/자주 쓰는 사진이 아직 없어요/)).toBeTruthy()
})

test.each([
  ['', true, '자주 쓰는 사진으로 담았어요'],
  ['a', false, '보관함에 담았어요'],
])('an upload beside the favourites "%s"', async (favorites, favorite, said) => {
  // The flag must be the opposite of having favourites: with none the upload becomes one, with 'a'
  // it is only archived.
  const writes = await open(library('a', favorites), { 'POST /portrait/history': {} })
  await press('직접 올리기', 500)
  await press('앨범에서 고르기')
  await pass(900)
  expect(writes()).toEqual([['/portrait/history', { url: '/uploads/face.jpg', style: 'casual', favorite }]])
  expect(getToast()?.message).toBe(said)
})

describe('the library', () => {
  test('keeps its pages while a photo becomes the default', async () => {
    // '?' has no photo, so b is the second favourite on screen although it is third in the list.
    const record = library('abc', 'c?b')
    await open(record, { 'POST /portrait/history/b/default': () => Object.assign(record, library('abc', 'bc')) })
    await press('자주 쓰는 사진 2', 50)
    await press('기본으로 설정', 50)
    expect([has('자주 쓰는 사진에서 빼기'), has('빼기')]).toEqual([true, false])
    // The page after b must be a photo that is no favourite. Had the pages followed the new order
    // b, c, it would be c.
    step('사진', 'increment')
    expect(has('자주 쓰는 사진에 담기')).toBe(true)
  })

  test('says when the favourites are full, and closes with its last photo', async () => {
    const alert = jest.spyOn(Alert, 'alert')
    await open(library('a', ''), {
      'POST /portrait/history/a/favorite': refusal(409, 'too_many_favorites'),
      'DELETE /portrait/history/a': {},
    })
    await press('보관함 사진 1', 50)
    await press('자주 쓰는 사진에 담기', 50)
    // The number comes from `PORTRAIT_FAVORITES_MAX`, so a change of that limit has to be made
    // here too.
    expect(alert.mock.lastCall?.[1]).toContain('12장까지')
    await press('삭제')
    // The second button of the alert confirms the deletion.
    act(() => alert.mock.lastCall?.[2]?.[1]?.onPress?.())
    await pass(50)
    expect(has('삭제')).toBe(false)
  })

  test('sends a new order, and says when another device was first', async () => {
    const writes = await open(library('abc', 'abc'), {
      'POST /portrait/favorites/order': refusal(409, 'favorites_changed'),
    })
    await press('자주 쓰는 사진 순서 바꾸기', 500)
    step('3번째 사진 순서 옮기기', 'decrement')
    // Outlasts the landing of the row, after which the new order is reported and the save button
    // is enabled.
    await pass(200)
    await press('순서 저장', 50)
    expect(writes()[0]?.[1]).toEqual({ ids: ['a', 'c', 'b'] })
    expect(getToast()?.message).toContain('다른 기기에서 먼저')
  })
})

describe('a generation', () => {
  async function order(chip: string) {
    await press(chip, 50)
    await press(/앨범/, 500)
    await press('10ml 사용해서 만들기', 450)
    await pass(50)
  }

  test('sends an unreadable photo again as a copy, and shows the everyday portraits first', async () => {
    const record: Partial<Portrait> = {}
    // Stands in for the server: the suggestions arrive through the next load of the portrait, not
    // through this answer.
    const made = () => {
      record.pendingSuggestions = [photo('suit', 'formal'), photo('x'), photo('y')]
      return { suggestions: [], points: 0 }
    }
    // The first attempt is refused as unreadable, and later ones reach `made`.
    const writes = await open(record, {
      'POST /portrait/suggest': jest.fn<unknown, []>(made).mockReturnValueOnce(refusal(422, 'invalid_image_decode')),
      'POST /portrait/suggestions/suit/archive': () => Object.assign(record, { history: [photo('suit')] }),
      'POST /portrait/suggestions/dismiss': refusal(500, 'down'),
    })
    await order('클레이풍')
    // It opens on its last page.
    await press('보관함에 저장', 50)
    await press('닫기', 50)
    // Skips the first upload and the refused attempt. That 'suit' is archived from the last page
    // shows that the formal portrait was moved behind the casual ones, although it came first.
    expect(writes().slice(2)).toEqual([
      ['/portrait/candidates', { url: '/uploads/copy.jpg' }],
      ['/portrait/suggest', { characterStyle: 'clay' }],
      ['/portrait/suggestions/suit/archive', undefined],
      ['/portrait/suggestions/dismiss', undefined],
    ])
    // The dismissal was refused and the suggestions are still pending, yet the viewer stays
    // closed. No question is asked, since 'suit' was kept.
    expect([has('보관함에 저장'), useSheetAlertStore.getState().current]).toEqual([false, null])
  })

  test('asks before all that it has made is gone', async () => {
    const writes = await open(
      { pendingSuggestions: [photo('x'), photo('y')] },
      { 'POST /portrait/suggestions/dismiss': {} },
    )
    await press('닫기', 50)
    const { current } = useSheetAlertStore.getState()
    expect([current?.title, writes()]).toEqual(['저장한 사진이 없어요', []])
    // Looking again reopens the same pages without a request; only the first button dismisses.
    act(() => current?.buttons[1]?.onPress?.())
    expect(has('보관함에 저장')).toBe(true)
    act(() => current?.buttons[0]?.onPress?.())
    await pass(50)
    expect(writes()).toEqual([['/portrait/suggestions/dismiss', undefined]])
  })

  test.each([
    [['poor_photo'], '얼굴을 찾지 못했어요'],
    [['invalid_image', 'poor_photo'], '선택한 사진을 읽을 수 없어요'],
    [['busy'], '사진 생성에 실패했어요. 잠시 후 다시 시도해 주세요. (busy)'],
  ])('refused with %j says "%s"', async (codes, said) => {
    // Each attempt takes one code. In the second case a retry meets 'poor_photo', but the message
    // is still that of the first refusal, and the empty list at the end proves that both attempts
    // were made.
    const left = [...codes]
    await open({}, { 'POST /portrait/suggest': () => refusal(422, left.shift() ?? '') })
    await order('실사 AI')
    expect(useSheetAlertStore.getState().current?.message).toContain(said)
    expect(left).toEqual([])
  })

  test('without an answer is tried again with the same photo', async () => {
    const writes = await open({}, { 'POST /portrait/suggest': noAnswer })
    await order('애니풍')
    const firstTry = writes()
    act(() => useSheetAlertStore.getState().current?.buttons[1]?.onPress?.())
    await pass(50)
    // The second try repeats both the upload and the generation, with equal bodies.
    expect(writes()).toEqual([...firstTry, ...firstTry])
  })

  test('is not begun with 9 ml', async () => {
    // One point short of the 10 that a generation takes.
    const writes = await open({}, {}, 9)
    await order('애니풍')
    await press('벨루 부족', 1000)
    expect(writes()).toEqual([])
  })
})

// Row b starts at 50 with rows of 50. Moved by 24 it is at 74, and 1.48 rounds to its own place 1;
// moved by 25 it is at 75, and 1.5 rounds to 2.
test.each([
  ['less than half a row', 24, 0, 'abcdef'],
  ['half a row', 25, 0, 'acbdef'],
  ['beyond the top', -500, 0, 'bacdef'],
  ['to the lower edge, and held there', 50, 2000, 'acdefb'],
])('a row that is dragged %s', async (_, dy, heldMs, order) => {
  const onChange = jest.fn()
  render(<SortableList ids={[...'abcdef']} rowHeight={50} maxHeight={150} onChange={onChange} renderRow={() => null} />)
  // Nothing is laid out in a test, and without a known height the list wouldn't scroll along.
  fireEvent(screen.UNSAFE_getByType(ScrollView), 'layout', { nativeEvent: { layout: { height: 150 } } })
  const handle = screen.getByLabelText('2번째 사진 순서 옮기기')
  fireEvent(handle, 'responderGrant', { nativeEvent: { pageY: 600 } })
  fireEvent(handle, 'responderMove', { nativeEvent: { pageY: 600 + dy } })
  // Held at 100, the row's centre is 25 from the lower edge, which scrolls about 5.3 a tick. The
  // hidden 150 are through after 29 ticks, or 464 ms, and b is last.
  await pass(heldMs)
  fireEvent(handle, 'responderRelease')
  await pass(200)
  expect(onChange.mock.calls).toEqual([[[...order]]])
})

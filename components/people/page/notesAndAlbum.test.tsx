/*
 * Runs the notes and album tabs of a person's page on a real form, with the device modules mocked
 * and requests answered from a table. `open` mounts `Page`, which gives both tabs the same form
 * and scroller and puts the form into the module variable `form`. The tests then work through
 * buttons and text fields, and read the outcome from `form.values`, the toast store or the mocked
 * alert. Time is moved by `wait`, which `press` calls after each press, so an assertion sees what
 * the press has set going.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { Image } from 'react-native'
import { PersonNotes } from '@/components/people/form/PersonNotes'
import { type PersonForm, usePersonForm } from '@/components/people/form/usePersonForm'
import { pickMedia } from '@/device/media/imagePicker'
import { systemAlert } from '@/device/system/systemAlert'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { PersonAlbum } from './PersonAlbum'
import { usePageScroll } from './pageScroll'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert', () => ({ systemAlert: jest.fn() }))
jest.mock('@/device/media/imagePicker', () => ({ pickMedia: jest.fn() }))
jest.mock('@/device/media/video', () => ({ videoFrame: async () => null }))
jest.mock('@/device/media/videoPlayer', () => ({ VideoPlayer: () => null }))
jest.mock('@/device/media/photoLibrary', () => ({ photoLibraryAllowed: async () => true }))

const jisu = { id: '1', name: '지수', relation: '친구', avatarUrl: null, gallery: [], anniversaries: [] }

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

/**
 * Set anew at each render of `Page`. Read it after the last `wait`: an object taken from it
 * earlier keeps the values of that earlier render.
 */
let form: PersonForm

// Until the toast has gone.
afterEach(() => wait(3000))

type Tab = 'notes' | 'album'

function Page({ tab, person }: { tab: Tab; person: Recipient }) {
  form = usePersonForm({ id: '1' }, person)
  const scroll = usePageScroll()
  return (
    <>
      <PersonNotes form={form} scroll={scroll} isShown={tab === 'notes'} />
      <PersonAlbum form={form} scroll={scroll} isShown={tab === 'album'} />
    </>
  )
}

function open(tab: Tab, fields: Partial<Recipient>) {
  answerRequests({ 'GET /recipients': { recipients: [] } })
  // With an infinite `gcTime` no collection is scheduled, so moving the clock drops no cached
  // query.
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } })
  renderRouter({
    index: () => (
      <QueryClientProvider client={cache}>
        <Page tab={tab} person={{ ...jisu, ...fields }} />
      </QueryClientProvider>
    ),
  })
  return wait()
}

/**
 * Twenty different notes, '1번째' to '20번째', which is exactly as many as a person may have.
 */
const FULL = Array.from({ length: 20 }, (_, i) => `${i + 1}번째`)

// Each row gives the notes at the start, the note to change (null to add one), the typed text, the
// notes afterwards and the toast, undefined for none. Spaces and line breaks are folded before
// notes are compared: ' 책을\n  읽음 ' is kept as '책을 읽음', and '책을  읽음' counts as its duplicate.
test.each([
  ['is added in front, on one line', ['커피'], null, ' 책을\n  읽음 ', ['책을 읽음', '커피'], undefined],
  ['is not added twice', ['책을 읽음'], null, '책을  읽음', ['책을 읽음'], '이미 등록된 메모예요'],
  ['is not added to twenty', FULL, null, '커피', FULL, '메모는 최대 20개까지 남길 수 있어요'],
  ['of twenty can be changed', FULL, '20번째', '커피', [...FULL.slice(0, 19), '커피'], undefined],
  ['is not changed to another', ['커피', '차'], '차', ' 커피', ['커피', '차'], '이미 있는 메모예요'],
])('a note %s', async (_, notes, changed, text, kept, toast) => {
  await open('notes', { notes })
  await press(changed ?? /^메모 추가/)
  fireEvent.changeText(screen.getByLabelText('메모'), text)
  await press(changed ? '저장하기' : '추가하기')
  expect(form.values.notes).toEqual(kept)
  expect(getToast()?.message).toBe(toast)
  // The field closes in every row, also where the note was refused with a toast.
  expect(screen.queryByLabelText('메모')).toBeNull()
})

test('a note that is longer than new ones may be is not cut when it is changed', async () => {
  // A note's own length raises the limit: the one of 150 characters may keep 150, while '커피' gets
  // the usual 80.
  await open('notes', { notes: ['가'.repeat(150), '커피'] })
  await press(/^가+$/)
  expect(screen.getByLabelText('메모').props.maxLength).toBe(150)
  await press('삭제')
  await press('커피')
  expect(screen.getByLabelText('메모').props.maxLength).toBe(80)
})

test('picked photos and videos come first, and the viewer removes the one on show, up to the last', async () => {
  jest.spyOn(Image, 'getSize').mockImplementation((_, tell) => tell?.(4, 3))
  await open('album', { gallery: ['https://a.example/old.jpg'] })
  // The promise's executor runs at once and puts its resolver here, so the test decides when the
  // picker hands over its files.
  let hand = (_: Awaited<ReturnType<typeof pickMedia>>) => {}
  jest.mocked(pickMedia).mockReturnValue(new Promise(resolve => (hand = resolve)))
  await press('사진·영상 추가')
  // A phone takes its time to hand them over: a page that was saved by then would leave without them.
  expect(form).toMatchObject({ hasChanges: true, canSave: false })
  await act(async () =>
    hand([
      { uri: 'file:///new.jpg', isVideo: false },
      { uri: 'file:///clip', isVideo: true, sec: 3 },
    ]),
  )
  expect(form.canSave).toBe(true)
  expect(form.values.gallery).toEqual(['file:///new.jpg', 'file:///clip', 'https://a.example/old.jpg'])

  // The confirmation is a mocked alert that shows nothing, so its destructive button is taken from
  // the arguments of the latest call and pressed by hand.
  const remove = async () => {
    await press('삭제')
    const [title, message, buttons] = jest.mocked(systemAlert).mock.lastCall ?? []
    act(() => buttons?.find(({ style }) => style === 'destructive')?.onPress?.())
    await wait()
    return [title, message]
  }
  // The viewer opens on the clip, second of three. Once that is removed the old photo is on show,
  // and after it the new one, so each `remove` needs no further choice of picture.
  await press('2번째 동영상')
  expect(await remove()).toEqual(['동영상 삭제', '이 동영상을 지울까요?'])
  expect(form.values.gallery).toEqual(['file:///new.jpg', 'https://a.example/old.jpg'])
  expect(await remove()).toEqual(['사진 삭제', '이 사진을 지울까요?'])
  expect(form.values.gallery).toEqual(['file:///new.jpg'])
  await remove()
  expect(form.values.gallery).toEqual([])
  // With nothing left to show the viewer has closed, and its close button is gone with it.
  expect(screen.queryByRole('button', { name: '닫기' })).toBeNull()
})

/*
 * Drives the hook through a small screen with a button and its sheets, and checks which options
 * arrive at `save`. Requests get fixed answers, while the stores are the real ones, so what one
 * opening leaves in them is there for the next within the same test. `open` renders the screen and
 * presses the button once; the tests then press on through the sheets by their visible labels.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import type { Delivery } from '@/domain/delivery/delivery'
import { spokenWords } from '@/domain/letters/narration'
import type { User } from '@/domain/records/account/user'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { usePaidGiftsStore } from '@/stores/wallet/paidGifts'
import { useSendOptions } from './useSendOptions'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
jest.mock('@/device/storage/tokenStore')
// The bottle is only drawn, so nothing here depends on it.
jest.mock('@/components/kit/liquid/bottle/AnimatedVeluBottle', () => ({ AnimatedVeluBottle: () => null }))

const to = [{ id: '1', name: '선생님' }] as Recipient[]
const NOW: Delivery = { mode: 'live_share', to }
const SOON: Delivery = { mode: 'scheduled_share', at: new Date('2027-01-05T00:00:00Z'), to }
const DRAFT = { body: '안녕하세요' }
const save = jest.fn()

function Step({ draft, delivery }: { draft: ComposeDraft; delivery: Delivery }) {
  const { press, sheets } = useSendOptions(draft, delivery, save)
  return (
    <>
      <PrimaryButton onPress={press}>다음</PrimaryButton>
      {sheets}
    </>
  )
}

/** Long enough for one sheet to leave and the next to arrive. */
async function settle() {
  // Each round has its own `act`, so React applies what one sheet's timers changed before the next
  // 400 ms run: 1200 ms of fake time in all.
  for (let round = 0; round < 3; round++) await act(() => jest.advanceTimersByTimeAsync(400))
}
async function press(name: string | RegExp, role = 'button') {
  fireEvent.press(screen.getByRole(role, { name }))
  await settle()
}

/**
 * Unless told otherwise there is one photo, 100 points and no letter on the server. The returned
 * function shows the same draft with another delivery, without pressing the button again.
 */
async function open(
  delivery: Delivery,
  { draft = DRAFT as ComposeDraft, photos = ['a'], points = 100, messages = [] as object[] } = {},
) {
  // A new letter costs 2 ml of storage now and 3 ml a month later; the draft with the id 'paid' is
  // answered with 0 ml for now.
  answerRequests({
    'GET /app/features': { veluGift: true, musicLetter: true, storageFees: true },
    'GET /messages': { messages },
    'GET /portrait': {
      candidates: [],
      pendingSuggestions: [],
      history: photos.map(id => ({ id, url: `https://x.test/${id}` })),
      favorites: photos,
    },
    'GET /me/storage-fee': {
      newLetterMl: draft.id === 'paid' ? 0 : 2,
      newLetterDays: 20,
      newLetterToMonthEnd: false,
      feePerLetterMl: 3,
    },
  })
  useAuthStore.setState({ user: { id: 'me', narrationPoints: points } as User })
  // Each opening gets its own cache, so no answer is carried over. An infinite `gcTime` keeps the
  // query library from setting a clean-up timer, which the fake clock would otherwise hold.
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } })
  const step = (of: Delivery) => (
    <QueryClientProvider client={cache}>
      <Step draft={draft} delivery={of} />
    </QueryClientProvider>
  )
  render(step(delivery))
  await settle()
  await press('다음')
  return (next: Delivery) => screen.rerender(step(next))
}

// The stores live outside the rendered screen and would carry a draft or a paid gift into the next
// test. The clock is set before the dates of `SOON` and `WAITING`, so both still lie ahead.
beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-10-01T00:00:00Z') })
  save.mockReset()
  useMessageStore.getState().clearDraft()
  usePaidGiftsStore.setState({ gifts: [] })
})

test('video, song and photo reach the save once, and a way back forgets nothing', async () => {
  await open(NOW, { photos: ['a', 'b'] })
  await press(/AI 낭독 영상/, 'checkbox')
  await press(/음악 편지/, 'checkbox')
  await press('재즈', 'radio')
  await press('영상·음악 만들어 보내기')
  await press('이전으로')
  await press('영상·음악 만들어 보내기')
  await press('사진 2')
  // Pressed without settling, because `save` may not be called while the sheet is still on its way
  // out.
  fireEvent.press(screen.getByRole('button', { name: '영상 만들어 보내기' }))
  expect(save).not.toHaveBeenCalled()
  await settle()
  // `toEqual` passes over keys that are undefined, which matters here: the hook puts `giftPackId`
  // into each call, even without a gift.
  expect(save.mock.calls).toEqual([
    [{ startNarration: true, portraitUrl: 'https://x.test/b', startMusic: true, musicGenre: 'jazz', musicEvents: [] }],
  ])
})

test('without a photo the letter can go without a video, and keeps its song', async () => {
  await open(NOW, { photos: [] })
  await press(/AI 낭독 영상/, 'checkbox')
  await press('영상 만들어 보내기')
  screen.getByText('낭독 영상용 사진이 없어요')
  await press('그냥 보내기')
  // A letter that goes now and has no video says so with `narrationDeclined`. The scheduled one
  // below gets no such key, since the hook adds it just for the kind 'now'.
  expect(save).toHaveBeenLastCalledWith({ narrationDeclined: true })

  screen.unmount()
  await open(SOON, { photos: [] })
  await press(/AI 낭독 영상/, 'checkbox')
  await press(/음악 편지/, 'checkbox')
  await press('재즈', 'radio')
  await press('영상·음악 만들어 저장')
  await press('음악 만들어 저장')
  // The mock still holds the call from the first half, so that one is cut off.
  expect(save.mock.calls.slice(1)).toEqual([[{ startMusic: true, musicGenre: 'jazz', musicEvents: [] }]])
})

test('a gift is bought on the way, and goes only with a letter that has a date', async () => {
  await open(SOON)
  await press(/벨루 선물하기/)
  await press('3,000원 구매하기')
  await press('이전')
  await press(/1,030/, 'radio')
  await press('10,000원 구매하기')
  screen.getByText('벨루 1,030ml를 선생님께 선물해요')
  await press('10,000원 결제하기')
  await settle()
  screen.getByText('1,030ml · 10,000원')
  await press('선물 담아 저장')
  expect(save).toHaveBeenLastCalledWith({ giftPackId: 'velu_1000' })

  // Back to mend a word, or to another letter: nobody pays twice, and nothing is given unasked.
  screen.unmount()
  // The draft in the store still names the gift, so it comes back checked.
  await open(SOON)
  expect(screen.getByRole('checkbox', { name: /벨루 선물하기/ })).toBeChecked()
  screen.unmount()
  // This drops the choice but not the payment, which is kept in a store of its own; the gift is
  // therefore offered, yet unchecked.
  useMessageStore.getState().clearDraft()
  const change = await open(SOON)
  expect(screen.getByRole('checkbox', { name: /결제해 둔 선물/ })).not.toBeChecked()
  await press(/벨루 선물하기/, 'checkbox')
  await press('선물 담아 저장')
  expect(save).toHaveBeenLastCalledWith({ giftPackId: 'velu_1000' })

  // The draft still names the gift at this point. Without a date nobody can be given one, so the
  // hook leaves it out of the save.
  change({ mode: 'undated', to })
  await press('다음')
  expect(screen.queryByText('벨루 선물하기')).toBeNull()
  await press('선택 없이 저장')
  expect(save).toHaveBeenLastCalledWith({})
})

const CHOCO = { id: '2', name: '초코', isPet: true } as Recipient
// One reader who isn't a pet is enough for the gift to be offered.
test.each([
  ['a dog', [CHOCO], false],
  ['a dog and a teacher', [CHOCO, ...to], true],
])('a letter to %s: whether a gift is offered', async (_, readers, isOffered) => {
  await open({ ...NOW, to: readers })
  expect(screen.queryByText('벨루 선물하기') !== null).toBe(isOffered)
})

/**
 * Waits until 1 December, so moving it to `SOON` on 5 January adds 35 days.
 */
const WAITING = { ...DRAFT, id: '7', deliveryMode: 'scheduled_share', scheduledAt: '2026-12-01T00:00:00Z' } as const

// The last two cases cost nothing for different reasons: one is answered with 0 ml, while the
// other has no date and is not charged at all.
test.each<[string, Delivery, ComposeDraft, boolean]>([
  ['a new letter', SOON, DRAFT, true],
  ['a draft that gets its first date', SOON, { ...WAITING, deliveryMode: 'date', scheduledAt: null }, true],
  ['a letter that is to wait longer', SOON, WAITING, true],
  ['a letter that has paid for those days', SOON, { ...WAITING, id: 'paid' }, false],
  ['a letter without a date', { mode: 'undated', to }, DRAFT, false],
])('storage for %s, with an empty bottle', async (_, delivery, draft, isCharged) => {
  await open(delivery, { draft, points: 0 })
  screen.getByText(
    isCharged ? /보관료 2ml에 고른 것만큼 더해져요 다음 달부터 매달 3ml, / : /고른 것만큼 벨루가 사용돼요/,
  )
  await press(isCharged ? '벨루 부족' : '선택 없이 저장')
  expect(save).toHaveBeenCalledTimes(isCharged ? 0 : 1)
})

// Six points are too few for the postage here, so the button leads to the charging page and not to
// `save`.
test('whoever can’t pay the postage is shown where the bottle fills for nothing', async () => {
  await open(NOW, { points: 6 })
  await press('충전소에서 무료로 채우기')
  expect(router.push).toHaveBeenCalledWith('/settings/points?tab=charge')
  expect(save).not.toHaveBeenCalled()
})

test('what a failed save has paid for is not offered again', async () => {
  useMessageStore.setState({ draftWritten: { id: '7', made: ['narration', 'music'] } })
  await open(NOW)
  // The press inside `open` was enough: both count as pending, so no sheet asks anything.
  expect(save.mock.calls).toEqual([[{}]])
})

// The video speaks '안녕' while the draft says '안녕하세요'.
describe('a letter whose video reads other words', () => {
  const READ = { ...DRAFT, id: '7', narrationStatus: 'done', narrationVideoUrl: '/a.mp4' } as const
  const REWORDED = { ...READ, narrationWords: spokenWords('안녕') }

  // None of these carries `narrationDeclined`, though the letter goes now, because it does have a
  // video. With a single photo there is no photo to choose, and `portraitUrl` is null.
  test.each([
    ['unless its writer says otherwise', null, '영상 없이 보내기', {}],
    ['unless they keep that one', /이전 영상 그대로/, '이전 영상으로 보내기', { keepsVideo: true }],
    [
      'unless they pay for another',
      /다시 만들기/,
      '영상 다시 만들어 보내기',
      { startNarration: true, portraitUrl: null },
    ],
  ])('leaves without it, %s', async (_, choice, label, options) => {
    await open(NOW, { draft: REWORDED })
    if (choice) await press(choice, 'checkbox')
    await press(label)
    expect(save.mock.calls).toEqual([[options]])
  })

  // The draft has no id here. The hook finds the saved letter by the id in `draftWritten` and
  // compares the words of that one with the new body.
  test('leaves without it when that was paid by a save that failed, and the letter corrected since', async () => {
    useMessageStore.setState({ draftWritten: { id: '7', made: ['narration'] } })
    await open(NOW, { messages: [{ ...REWORDED, body: '안녕' }] })
    await press('영상 없이 보내기')
    expect(save.mock.calls).toEqual([[{}]])
  })

  // Punctuation isn't spoken, so '안녕!' still fits a video that reads '안녕'.
  test('asks nothing about a comma', async () => {
    await open(NOW, { draft: { ...REWORDED, body: '안녕!' } })
    expect(screen.queryByRole('checkbox', { name: /영상/ })).toBeNull()
  })
})

// The confirm sheet calls `saveAsItIs` directly, so `narrationDeclined` is not added even though
// the letter goes now.
test('a handwritten page is only confirmed', async () => {
  await open(NOW, { draft: { body: 'hw1:{}' } })
  await press('보내기')
  expect(save.mock.calls).toEqual([[{}]])
})

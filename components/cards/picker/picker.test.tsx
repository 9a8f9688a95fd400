/*
 * Runs the picker as a real route among stub screens, with the service's answers faked, and checks
 * what ends up in the message draft. `open` sets up the stores, a new query cache and the router,
 * and must come before the helpers `press` and `write`, which act on the current screen. The last
 * two tests try the slide and the hint hooks alone.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderHook, renderRouter, screen, within } from 'expo-router/testing-library'
import { Animated } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { cardArtList } from '@/domain/cards/arts'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import CardPicker from '@/routes/message/card'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { useCardSlide } from './useCardSlide'
import { useTapHint } from './useTapHint'

jest.mock('@/device/storage/tokenStore')
// The stub draws nothing but remains a component type, so a test can still count how many pictures
// were mounted.
jest.mock('@/components/cards/CardArt', () => ({ CardArt: () => null }))
jest.mock('@/components/cards/motion/CardMotion', () => ({ CardMotion: () => null }))

/**
 * Moves the fake clock on and lets promises settle between timers. The router tests get their fake
 * clock from the testing library, the hook tests switch it on themselves.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (label: string) => {
  fireEvent.press(screen.getByLabelText(label))
  await wait()
}
/**
 * Builds the same label that an art tile carries, looked up by event and art id.
 */
const tileOf = (event: string, art: string) => `${cardArtList(event).find(({ id }) => id === art)?.label} 그림`

/** Presses the main button and comes back, as from a desk that was left empty. Gives the draft that the desk got. */
async function write() {
  fireEvent.press(screen.getByText('이 카드로 쓰기'))
  // The draft is read at once after the press, because it is cleared again below before the next
  // step.
  const { draft, clearDraft } = useMessageStore.getState()
  await wait()
  act(() => {
    router.back()
    clearDraft()
  })
  return draft
}

async function open(query: string, { card = true, draft = {} } = {}) {
  answerRequests({ 'GET /app/features': { card } })
  useAuthStore.setState({ token: 'token', user: { id: '1', narrationPoints: 120 } as User })
  useMessageStore.setState({ draft })
  // A new cache keeps one test's figures from reaching the next. Without retries a failed query
  // settles at once.
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack screenOptions={{ headerShown: false }} />
      </QueryClientProvider>
    ),
    index: () => null,
    '(tabs)/write': () => null,
    'message/compose': () => null,
    'message/card': CardPicker,
  })
  // The picker is pushed on top of the index route, so there is a screen beneath it as in the app.
  act(() => router.push(`/message/card${query}`))
  await wait()
  return app
}

test('an art outlasts a look at another occasion, and the recipient a visit to the desk', async () => {
  const recipients = [{ id: 'r', name: '엄마' } as Recipient]
  // The link names `kidsteacher`, which the picker treats as `kids`.
  await open('?event=kidsteacher&art=cake', { draft: { recipients } })
  const kidsArts = cardArtList('kids').map(({ id }) => id)
  expect(kidsArts).toContain((await write()).card?.art)

  await press(tileOf('kids', 'colorballoons'))
  await press('생일 카드')
  expect((await write()).card?.event).toBe('birthday')
  await press('어린이날 카드')
  // The seed is random for each visit, so only its type can be checked.
  expect(await write()).toEqual({ recipients, card: { event: 'kids', art: 'colorballoons', seed: expect.any(String) } })
})

test('every occasion shows its picture, and of the arts those that have been near the view', async () => {
  await open('?event=birthday')
  // Chips and tiles are both radios. The end of their labels tells them apart, and the result is
  // the number of pictures in each.
  const drawn = (choices: RegExp) =>
    screen.getAllByRole('radio', { name: choices }).map(choice => within(choice).UNSAFE_queryAllByType(CardArt).length)
  expect(new Set(drawn(/ 카드/))).toEqual(new Set([1]))
  expect([drawn(/ 그림/)[0], drawn(/ 그림/).at(-1)]).toEqual([1, 0])
  // An offset of 1500 in 2300 means that about 65% of the tiles have passed, which brings the last
  // one near. The first keeps its picture, since a tile that has drawn once stays drawn.
  const flung = { contentOffset: { x: 1500 }, contentSize: { width: 2300 } }
  fireEvent.scroll(screen.getByLabelText('카드 그림'), { nativeEvent: flung })
  expect([drawn(/ 그림/)[0], drawn(/ 그림/).at(-1)]).toEqual([1, 1])
})

test('the brand card takes colour and figures along, and offers no art whose figures failed to load', async () => {
  await open('?event=velu&art=veluamount')
  // Only the features request has an answer here, so the ledger's figures never arrive. The amount
  // comes from the balance of 120 in the store and needs no request.
  expect(screen.queryByLabelText(tileOf('velu', 'veluledger'))).toBeNull()
  expect((await write()).card).toMatchObject({ art: 'veluamount', bg: expect.stringMatching(/^#/), live: { ml: 120 } })
})

test('with cards switched off the picker leads to the write tab', async () => {
  expect((await open('', { card: false })).getPathname()).toBe('/write')
})

test('a card that has slid out comes back, also when nothing has changed', async () => {
  jest.useFakeTimers()
  const spring = jest.spyOn(Animated, 'spring')
  const { result, rerender } = renderHook(useCardSlide)
  // The callback renders again with nothing new, which is the case where a return tied to a
  // changed card would not start.
  result.current.slide(1, 400, () => rerender({}))
  await wait()
  expect(spring).toHaveBeenCalledWith(result.current.offset, expect.objectContaining({ toValue: 0 }))
})

test('the hint shows at every visit, until a card has been opened', async () => {
  jest.useFakeTimers()
  // Each call mounts the hook anew, so whatever the second visit knows of the first must live
  // outside the component.
  const visit = async () => {
    const { result } = renderHook(() => useTapHint(true))
    await wait()
    return result.current
  }
  await visit()
  const second = await visit()
  expect(second.isShown).toBe(true)
  act(second.end)
  expect((await visit()).isShown).toBe(false)
})

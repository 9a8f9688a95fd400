/*
 * Plays through which of several videos goes live, with made-up places instead of real views.
 * `add` registers a video, `playingAt` moves them all and gives the names that are live after the
 * next looks. The autoplay keeps its state in the module, so each test must end its registrations.
 */
import { AppState, Dimensions } from 'react-native'
import { type AutoplayEntry, advanceAutoplayGroup, registerAutoplay } from './autoplay'

const { height: WINDOW } = Dimensions.get('window')
const SIZE = 100

/** How far below the middle of the window each video lies; one that isn't listed never tells. */
let places: Record<string, number>
let live: Set<string>
let stops: (() => void)[]

function add(name: string, entry: Partial<AutoplayEntry> = {}) {
  const view: AutoplayEntry['ref']['current'] = {
    // A name missing from `places` never calls back, which makes the look give up after 250 ms and
    // count the video as far away.
    measureInWindow: tell => name in places && tell(0, (WINDOW - SIZE) / 2 + (places[name] ?? 0), SIZE, SIZE),
  }
  const onChange = (isLive: boolean) => (isLive ? live.add(name) : live.delete(name))
  stops.push(registerAutoplay({ ref: { current: view }, enabled: () => true, onChange, ...entry }))
}

async function playingAt(next = places) {
  places = next
  // Long enough for a look to start, at most 300 ms, and to wait out a silent view, 250 ms more.
  await jest.advanceTimersByTimeAsync(600)
  return [...live].join()
}

beforeEach(() => {
  jest.useFakeTimers()
  live = new Set()
  stops = []
  AppState.currentState = 'active'
})
afterEach(async () => {
  for (const stop of stops) stop()
  // A look cut off halfway would leave `isLooking` set, and then no later test would ever look
  // again.
  await jest.runOnlyPendingTimersAsync() // a look may be under way
  jest.useRealTimers()
})

// At WINDOW / 2 a video's middle lies on the lower edge, so 50 of its 100 points show, which is
// just enough; one point lower is too little.
test.each([
  ['the one nearest the middle', { a: 200, b: -100 }, 'b'],
  ['the first of two equally near', { a: 100, b: -100 }, 'a'],
  ['one of which half shows', { a: WINDOW, b: WINDOW / 2 }, 'b'],
  ['none of which less shows', { a: WINDOW, b: WINDOW / 2 + 1 }, ''],
  ['one that can be measured before one that can not', { b: 300 }, 'b'],
  ['one that can not be measured when no other shows', { b: WINDOW }, 'a'],
])('there plays %s', async (_, at, playing) => {
  add('a')
  add('b')
  expect(await playingAt(at)).toBe(playing)
})

test('a video keeps playing until another is clearly nearer', async () => {
  add('a')
  add('b')
  await playingAt({ a: 0, b: 200 })
  // Here b is nearer by 79 - 10 = 69, below the 70 it takes; at 80 it is exactly 70 and takes
  // over.
  expect(await playingAt({ a: -79, b: 10 })).toBe('a')
  expect(await playingAt({ a: -80, b: 10 })).toBe('b')
})

test('nothing plays on a screen that was left, or behind other apps; with the last video the looking ends', async () => {
  let isFocused = true
  add('a', { enabled: () => isFocused })
  add('b')
  await playingAt({ a: 0, b: 200 })
  isFocused = false
  expect(await playingAt()).toBe('b')
  AppState.currentState = 'background'
  expect(await playingAt()).toBe('')
  for (const stop of stops) stop()
  // The last one to stop clears the interval. `afterEach` calls the stops again, which changes
  // nothing.
  expect(jest.getTimerCount()).toBe(0)
})

test('those of a group that can be seen take turns in their order', async () => {
  // Registered out of order on purpose: `order` decides, not who came first or lies nearest.
  for (const [name, order] of Object.entries({ c: 2, a: 0, b: 1 })) add(name, { group: 'letter', order })
  const turns = [await playingAt({ a: 200, b: 100, c: 0 })]
  for (let turn = 0; turn < 4; turn++) {
    advanceAutoplayGroup('letter')
    turns.push(await playingAt())
  }
  expect(turns).toEqual(['a', 'b', 'c', 'a', 'b'])
  // The turn was with b, which is out of sight now, so it falls to the only one left, and passing
  // it on leads back there.
  expect(await playingAt({ a: WINDOW, b: WINDOW, c: 0 })).toBe('c')
  advanceAutoplayGroup('letter')
  expect(await playingAt()).toBe('c')
})

/*
 * Checks that the record of showings and presses survives simultaneous writes, a restart and a
 * broken storage. Each start loads the module anew while the mocked storage stays the same, so
 * only what was really saved carries over.
 */
import { tokenStore } from '@/device/storage/tokenStore'

jest.mock('@/device/storage/tokenStore')

const KEY = 'talvo.peopleAddBalloon.v1'
const day = (date: number) => new Date(2026, 11, date, 12)

/** The memory as a start of the app finds it. */
function start() {
  let memory: typeof import('./addBalloon') | undefined
  jest.isolateModules(() => {
    // Without this the isolated module would get a storage of its own, and a restart would find
    // nothing. Unlike `jest.mock`, `doMock` isn't hoisted, so it can hand over the import from
    // above.
    jest.doMock('@/device/storage/tokenStore', () => ({ tokenStore }))
    memory = require('./addBalloon')
  })
  if (!memory) throw new Error('not loaded')
  return memory
}

beforeEach(() => jest.useFakeTimers({ now: day(1) }))
afterEach(async () => {
  jest.restoreAllMocks()
  jest.useRealTimers()
  await tokenStore.remove(KEY)
})

test('a showing and a press at the same moment are both remembered, also over a restart', async () => {
  const { markAddBalloonShown, markAddBalloonPressed, shouldShowAddBalloon } = start()
  await Promise.all([markAddBalloonShown(), markAddBalloonPressed()])
  expect(await shouldShowAddBalloon()).toBe(false)
  const restarted = start()
  expect(await restarted.shouldShowAddBalloon()).toBe(false)
  expect(await restarted.shouldShowAddBalloon(day(7))).toBe(true)
  expect(await restarted.shouldShowAddBalloon(day(8))).toBe(false)

  // The second showing, four days later, moves only `last`; `first` and `pressed` must come
  // through the update unchanged.
  jest.setSystemTime(day(5))
  await restarted.markAddBalloonShown()
  expect(JSON.parse((await tokenStore.get(KEY)) ?? '')).toEqual({
    first: '2026-12-1',
    last: '2026-12-5',
    pressed: true,
  })
})

test('what the phone can neither read nor write counts as never shown, and holds until the next start', async () => {
  // Cut-off JSON, which can't be parsed. As writing fails too, the showing lives in memory alone
  // and the new start below meets the broken text again.
  await tokenStore.set(KEY, '{"first":')
  jest.spyOn(tokenStore, 'set').mockRejectedValue(new Error('full'))
  const { markAddBalloonShown, shouldShowAddBalloon } = start()
  expect(await shouldShowAddBalloon()).toBe(true)
  await markAddBalloonShown()
  expect(await shouldShowAddBalloon()).toBe(false)
  expect(await start().shouldShowAddBalloon()).toBe(true)
})

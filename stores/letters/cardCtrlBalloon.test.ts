/*
 * Asks on a row of December days whether the balloons may show, and marks each day on which they
 * do.
 */
import { markCardCtrlBalloonShown, shouldShowCardCtrlBalloon } from './cardCtrlBalloon'

jest.mock('@/device/storage/tokenStore')

test('the balloons show once a day on three days, and to the owner always', async () => {
  const shown = []
  // The second 1 and 5 are refused because that day is marked already, 6 because three days are
  // used up.
  for (const day of [1, 1, 2, 5, 5, 6]) {
    const now = new Date(2026, 11, day, 12)
    if (!(await shouldShowCardCtrlBalloon(false, now))) continue
    shown.push(day)
    await markCardCtrlBalloonShown(now)
  }
  expect(shown).toEqual([1, 2, 5])
  expect(await shouldShowCardCtrlBalloon(true)).toBe(true)
})

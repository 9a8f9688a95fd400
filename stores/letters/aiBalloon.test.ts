/*
 * Looks three times at a balloon that was pressed without a saved day, under a faked clock.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { shouldShowAiBalloon } from './aiBalloon'

jest.mock('@/device/storage/tokenStore')

test('a press whose day was never saved leads to a reminder on the next day', async () => {
  await tokenStore.set('talvo.aiFabBalloonPressed.v2.one', '1')
  const isDueOn = (day: number) => {
    jest.useFakeTimers({ now: new Date(2026, 11, day, 12) })
    return shouldShowAiBalloon('one')
  }
  // The looks run in turn, since the later ones need the day that the first one notes.
  expect([await isDueOn(1), await isDueOn(1), await isDueOn(2)]).toEqual([false, false, true])
})

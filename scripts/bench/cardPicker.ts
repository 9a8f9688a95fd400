/*
 * Times one press in each of several fresh pages and reports the median. The page does its own
 * timing, so the round trip between this process and the browser isn't part of the figure.
 */
import { appWithUser, onFreshPages } from './browser'
import { median, report } from './measure'

const SETTLED_MS = 2500
/**
 * Without an offset the string is read in the time zone of this process.
 */
const IN_THE_ZODIAC_SEASON = new Date('2026-12-05T12:00')

/** Milliseconds from pressing the zodiac occasion until the first of its fifty drawings stand. 150 are the card's way out. */
export async function cardPicker() {
  const { service, open } = await appWithUser()
  const times = await onFreshPages(async page => {
    // Set before the app opens, so its first look at the date already falls in the season.
    await page.clock.setSystemTime(IN_THE_ZODIAC_SEASON)
    await open(page, '/message/card')
    await page.getByRole('radio', { name: /팝업/ }).waitFor()
    await page.waitForTimeout(SETTLED_MS)
    // Looks once a frame. Fifty tiles aren't enough: the first must also hold a drawn group, as a
    // tile can stand before its drawing does.
    return page.evaluate<number>(`new Promise(done => {
      const start = performance.now()
      document.querySelector('[aria-label$="(팝업)"]').click()
      requestAnimationFrame(function look() {
        const tiles = document.querySelectorAll('[aria-label$=" 그림"]')
        if (tiles.length >= 50 && tiles[0].querySelector('svg > g')) done(performance.now() - start)
        else requestAnimationFrame(look)
      })
    })`)
  })
  await service.close()
  report('card picker with the zodiac drawings', `${median(times).toFixed(0)} ms until they stand`)
}

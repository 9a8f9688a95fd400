import { testService } from '@/server/testing'
import { member } from '@/server/testMembers'
import { builtApp, onFreshPages } from './browser'
import { median, report } from './measure'

const RUNS = 3
const SETTLED_MS = 2500
const IN_THE_ZODIAC_SEASON = new Date('2026-12-05T12:00')

/** Milliseconds from pressing the zodiac occasion until its fifty drawings stand. 150 of them are the card's way out. */
export async function cardPicker() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const times = await onFreshPages(async page => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.clock.setSystemTime(IN_THE_ZODIAC_SEASON)
    await page.goto(`${service.address}/message/card`)
    await page.getByRole('radio', { name: /팝업/ }).waitFor()
    await page.waitForTimeout(SETTLED_MS)
    return page.evaluate<number>(`new Promise(done => {
      const start = performance.now()
      document.querySelector('[aria-label$="(팝업)"]').click()
      requestAnimationFrame(function look() {
        if (document.querySelectorAll('[aria-label$=" 그림"] > svg > g').length >= 50) done(performance.now() - start)
        else requestAnimationFrame(look)
      })
    })`)
  }, RUNS)
  await service.close()
  report('card picker with the zodiac drawings', `${median(times).toFixed(0)} ms until they stand`)
}

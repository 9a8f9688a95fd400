import { testService } from '@/server/testing'
import { member, personOf, save } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'

const LINES = 100
const RUNS = 3
const MAKING_SECONDS = 10
const SETTLED_MS = 1500

/** Scrolls the last page that can be: the player's, once it is open. */
const FIND_PAGE = `window.page = [...document.querySelectorAll('div')]
  .findLast(each => each.scrollHeight > 2 * innerHeight && getComputedStyle(each).overflowY === 'auto'); 0`

/** A long letter while its song plays: how it scrolls under the bar, and in the full player over the drifting light. */
export async function song() {
  const service = await testService({ webFolder: builtApp() })
  const writer = await member(service, '01033334444', '김순자')
  await writer.call('PATCH', '/me', { birthdate: '1960-03-01' })
  const to = [await personOf(writer, { name: '하늘', phone: '01011112222' })]
  const { id } = (await save(writer, to, { body: '창밖을 보다가 문득 네 생각이 났어.\n'.repeat(LINES) })).body.message
  await writer.call('POST', `/messages/${id}/music`, { genre: 'pop' })
  await service.wait(MAKING_SECONDS)

  const runs = await onFreshPages(async page => {
    const session = { access_token: writer.token, refresh_token: writer.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.goto(`${service.address}/receive/preview?id=${id}`)
    const scrolled = async () => {
      await page.waitForTimeout(SETTLED_MS)
      await page.evaluate(FIND_PAGE)
      return framesInASecond(page, 'page.scrollTop += 30')
    }
    const bar = page.getByRole('button', { name: '음악 편지 들으면서 보기' })
    await bar.click({ trial: true })
    const play = page.getByRole('button', { name: '재생' })
    if (await play.isVisible()) await play.click()
    await page.getByRole('button', { name: '멈춤' }).waitFor()
    const letter = await scrolled()
    await bar.click()
    return { letter, player: await scrolled() }
  }, RUNS)
  await service.close()

  const frames = (where: 'letter' | 'player') => Math.round(median(runs.map(run => run[where])))
  report('scrolling while a song plays', `${frames('letter')} frames a second, ${frames('player')} in the full player`)
}

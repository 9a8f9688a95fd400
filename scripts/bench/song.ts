import { personOf, save } from '@/server/testMembers'
import { appWithUser, onPage, usualFrames } from './browser'
import { report } from './measure'

const LINES = 100
const MAKING_SECONDS = 10
const SETTLED_MS = 1500

/** Scrolls the last page that can be: the player's, once it is open. */
const FIND_PAGE = `window.page = [...document.querySelectorAll('div')]
  .findLast(each => each.scrollHeight > 2 * innerHeight && getComputedStyle(each).overflowY === 'auto'); 0`

/** A long letter while its song plays: how it scrolls under the bar, and in the full player over the drifting light. */
export async function song() {
  const { service, user: writer, open } = await appWithUser({})
  const to = [await personOf(writer, { name: '순자', phone: '01033334444' })]
  const { id } = (await save(writer, to, { body: '창밖을 보다가 문득 네 생각이 났어.\n'.repeat(LINES) })).body.message
  await writer.call('POST', `/messages/${id}/music`, { genre: 'pop' })
  await service.wait(MAKING_SECONDS)

  const { letter, player } = await onPage(async page => {
    await open(page, `/receive/preview?id=${id}`)
    const scrolled = async () => {
      await page.waitForTimeout(SETTLED_MS)
      await page.evaluate(FIND_PAGE)
      return usualFrames(page, 'page.scrollTop += 30')
    }
    const bar = page.getByRole('button', { name: '음악 편지 들으면서 보기' })
    await bar.click({ trial: true })
    const play = page.getByRole('button', { name: '재생' })
    if (await play.isVisible()) await play.click()
    await page.getByRole('button', { name: '멈춤' }).waitFor()
    const letter = await scrolled()
    await bar.click()
    return { letter, player: await scrolled() }
  })
  await service.close()

  report('scrolling while a song plays', `${letter} frames a second, ${player} in the full player`)
}

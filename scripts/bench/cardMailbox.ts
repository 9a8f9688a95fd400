/*
 * Fills an account with cards of each event in CARD_EVENTS, opens the mailbox in one page and
 * counts its frames twice. The records have to be saved before the page opens, and the first count
 * waits until a card's motion is in place and has settled. The service stays up until the page is
 * done.
 */
import { CARD_EVENTS } from '@/data/cards/cardEvents'
import { personOf } from '@/server/testMembers'
import { appWithUser, findList, onPage, usualFrames } from './browser'
import { report } from './measure'
import { saveMany } from './records'

const OF_EACH_OCCASION = 3
/** By then every particle has set out. */
const SETTLED_MS = 6000
const SCROLL_PX = 30

/** How smoothly a mailbox of greeting cards with their particles stands and scrolls. */
export async function cardMailbox() {
  const { service, user, open } = await appWithUser()
  const person = await personOf(user, { name: '민수' })
  for (const { id, repArt } of CARD_EVENTS) {
    await saveMany(service, user, OF_EACH_OCCASION, [person], {
      deliveryMode: 'date',
      card: { event: id, art: repArt },
    })
  }
  const { resting, scrolling } = await onPage(async page => {
    await open(page, '/calendar?mailbox=draft')
    await page.getByTestId('card-motion').first().waitFor()
    await page.waitForTimeout(SETTLED_MS)
    await findList(page, `document.querySelector('[data-testid=card-motion]')`)
    // Properties are evaluated in order, so the count at rest is over before the first scroll.
    // Both counts share the list that was looked up just before.
    return { resting: await usualFrames(page), scrolling: await usualFrames(page, `list.scrollTop += ${SCROLL_PX}`) }
  })
  await service.close()
  report('mailbox of greeting cards', `${resting} frames a second at rest, ${scrolling} while scrolling`)
}

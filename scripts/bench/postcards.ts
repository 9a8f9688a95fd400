import { join } from 'node:path'
import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { POSTCARD_FILTERS } from '@/domain/postcard/filters'
import { attachmentOf, personOf } from '@/server/testMembers'
import { appWithUser, findList, onFreshPages, onPage, usualFrames } from './browser'
import { median, report } from './measure'
import { inNewFolder, saveMany } from './records'

const POSTCARDS = 200
/** Every so many is a video. */
const VIDEO_EVERY = 3
const VIDEO = 'server/studio/practice-narration.mp4'
const PHOTO = 'server/media/samplePhotos/happy_day-0-p0.jpg'
const PHOTO_PX = 1280
const SETTLED_MS = 4000
const SCROLL_PX = 30
const SCROLL_SECONDS = 8
const CHIP_GAP_MS = 150
const INTO_CHIP_PX = 20

/** From a click until the frame that shows it has been drawn, without the wait for that frame. */
const TIME_CHIPS = `window.clicks = []
  addEventListener('click', ({ target }) => {
    const from = performance.now()
    const chip = target.closest('[role=radio]')
    let handling
    new MutationObserver((_, observer) => {
      chip.offsetHeight
      handling = performance.now() - from
      observer.disconnect()
    }).observe(chip, { attributeFilter: ['aria-checked'] })
    requestAnimationFrame(() => {
      const [drawingFrom, isShown] = [performance.now(), handling !== undefined]
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => clicks.push(isShown ? handling + performance.now() - drawingFrom : Infinity)
      port2.postMessage(null)
    })
  }, true)`

async function scroll(page: Page) {
  await page.waitForTimeout(SETTLED_MS)
  await findList(page, `document.querySelector('[aria-label^="엽서,"]')`)
  await page.evaluate('window.players = 0')
  const step = `list.scrollTop += ${SCROLL_PX}; players = Math.max(players, document.querySelectorAll('video').length)`
  return { frames: await usualFrames(page, step, SCROLL_SECONDS), players: await page.evaluate<number>('players') }
}

async function chooseEachFilter(page: Page) {
  await page
    .getByRole('button', { name: /^엽서,/ })
    .first()
    .click()
  await page.getByRole('button', { name: '수정하기' }).click()
  await page.getByRole('radio', { name: '원본' }).click()
  await page.waitForTimeout(SETTLED_MS)
  await page.evaluate(TIME_CHIPS)
  for (const { label } of POSTCARD_FILTERS.slice(1)) {
    // By the bare mouse: a locator's click does work of its own in the page, which would be timed too.
    const { x, y } = await page.locator(`[role=radio][aria-label="${label}"]`).evaluate(chip => {
      chip.scrollIntoView({ block: 'nearest', inline: 'nearest' })
      return chip.getBoundingClientRect().toJSON()
    })
    await page.waitForTimeout(CHIP_GAP_MS / 2)
    await page.mouse.click(x + INTO_CHIP_PX, y + INTO_CHIP_PX)
    await page.waitForTimeout(CHIP_GAP_MS)
  }
  return page.evaluate<number[]>('clicks')
}

/** How smoothly a mailbox of postcards scrolls, and how soon another filter shows on one that is being written. */
export const postcards = () =>
  inNewFolder(async folder => {
    const { service, user, open } = await appWithUser()
    const person = await personOf(user, { name: '민수' })
    const photo = join(folder, 'photo.jpg')
    await sharp(PHOTO).resize(PHOTO_PX, PHOTO_PX).toFile(photo)
    // Each has a file of its own, so that no picture is known from an earlier card.
    for (let i = 0; i < POSTCARDS; i++) {
      await saveMany(service, user, 1, [person], {
        deliveryMode: 'date',
        postcard: { place: '속초 해변', filter: POSTCARD_FILTERS[i % POSTCARD_FILTERS.length]?.id },
        attachments: [await attachmentOf(service, user, i % VIDEO_EVERY === 0 ? VIDEO : photo)],
      })
    }
    const openMailbox = async (page: Page) => {
      await open(page, '/calendar?mailbox=draft')
      await page.getByText('속초 해변').first().waitFor()
      return page
    }
    const { frames, players } = await onPage(page => openMailbox(page).then(scroll))
    const clicks = (await onFreshPages(page => openMailbox(page).then(chooseEachFilter))).flat()
    await service.close()

    report(`mailbox of ${POSTCARDS} postcards`, `${frames} frames a second while scrolling, at most ${players} player`)
    report('another postcard filter', `${median(clicks).toFixed(1)} ms, at worst ${Math.max(...clicks).toFixed(1)} ms`)
  })

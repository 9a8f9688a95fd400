/*
 * Looks at the mailbox in two ways: where a long list stands after it was opened on one letter,
 * and where its tabs lead when the app was started on it. Letters are made through the service's
 * calls before a page opens the mailbox, so the screens find them there. Positions are read from
 * the browser, since a card can be on the page without being in view.
 */
import type { Locator } from 'playwright-core'
import { app, atHome } from '@/e2e/browser'

/**
 * Undefined when the element has no box, which the comparisons below do not accept as a number.
 */
const topOf = async (locator: Locator) => (await locator.boundingBox())?.y

test('a letter far down a long mailbox is scrolled to beneath the folded header, and the tab button leads back up', async () => {
  app.service.service.settings.change({ features: { storageFees: false } })
  const { call, session } = await app.member('01055550001', '김하늘')
  const { recipient } = (await call('POST', '/recipients', { name: '엄마', relation: '엄마', phone: '01055550002' }))
    .body
  const ids: string[] = []
  // The title's phrase is repeated once for year 1, twice for year 2 and not at all for year 3,
  // and so on in turn.
  for (let years = 1; years <= 50; years++) {
    const { body } = await call('POST', '/messages', {
      // Cards of three heights: where one lies can't be told without drawing those above it.
      title: `${'오래도록 기억해 주세요 '.repeat(years % 3)}${years}번째`,
      body: '잘 지내요?',
      recipients: [recipient],
      status: 'scheduled',
      deliveryMode: 'after_death',
      deliveryAfterYears: years,
    })
    ids.push(body.message.id)
  }
  // The app's own screen is opened later, because an init script takes effect from the next page
  // load on.
  const page = await app.newPhone('/_local', session)
  // On a phone, no card is held in its place while those above it are drawn.
  await page.addInitScript(() =>
    document.addEventListener('DOMContentLoaded', () => {
      document.head.insertAdjacentHTML('beforeend', '<style>* { overflow-anchor: none }</style>')
    }),
  )
  // The years start at 1 and the ids at 0, so ids[39] is the letter for year 40.
  await app.open(page, `/calendar?focus=${ids[39]}`)
  const tab = page.getByRole('tab', { name: '보낼', selected: true })

  await page.getByRole('button', { name: /사후 40년/ }).waitFor()
  await page.waitForFunction(() => {
    const card = [...document.querySelectorAll('[role=button]')].find(({ textContent }) =>
      textContent.includes('사후 40년'),
    )
    // A card that is not drawn yet counts as 0, which lies outside the range, so the wait goes on.
    const top = card?.getBoundingClientRect().top ?? 0
    return top > 200 && top < 250
  })
  // A tab above the window's top edge has a negative y: the header is folded.
  expect(await topOf(tab)).toBeLessThan(0)
  // Fewer than 40 of the 50 cards are on the page, so the jump did not come from drawing the whole
  // list.
  expect(await page.getByRole('button', { name: /사후 \d+년/ }).count()).toBeLessThan(40)

  await page.getByRole('tab', { name: '편지함' }).click()
  // Asks what lies at a point of the screen, so a first card that is covered or out of view does
  // not count.
  await page.waitForFunction(() =>
    document.elementFromPoint(220, 300)?.closest('[role=button]')?.textContent.includes('사후 1년'),
  )
  expect(await topOf(tab)).toBeGreaterThan(0)
})

test('a mailbox that the app was opened on leads home, also after a way back through the browser', async () => {
  const { session } = await app.member('01055550003', '이바다')
  const { call } = await app.member('01055550004', '박산')
  const { recipient } = (await call('POST', '/recipients', { name: '바다', relation: '친구', phone: '01055550003' }))
    .body
  const { body } = await call('POST', '/messages', { title: '오랜만이야', body: '잘 지내?', recipients: [recipient] })
  await call('POST', `/messages/${body.message.id}/share-now`, {})

  const page = await app.newPhone('/calendar', session)
  await page
    .getByRole('button', { name: /오랜만이야/ })
    .first()
    .click()
  await page.waitForURL(/memorial/)
  // Now the mailbox is reached through the browser's history, not through the app's own
  // navigation.
  await page.goBack()
  await page.getByRole('tab', { name: '홈' }).click()
  await atHome(page, '바다님')
  expect(page.url()).toBe(`${app.service.address}/`)
})

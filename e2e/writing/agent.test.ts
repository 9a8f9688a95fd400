/*
 * Checks that the buttons laid over the briefing's text sit on their words even in larger type,
 * then follows one of them to a letter. offsetFrom measures the distance inside the page, and the
 * test allows less than 4 px.
 */
import type { Locator } from 'playwright-core'
import { app, press } from '@/e2e/browser'
import { personOf } from '@/server/testMembers'

/** How far, in px, something lies beside those words of the text beneath it. */
const offsetFrom = (words: string, overlay: Locator) =>
  overlay.evaluate((element, wanted) => {
    const runs = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    // The loop has no body: it stops at the first text node that holds the words. They must lie
    // within one node; if none has them, the index is -1 and setStart throws.
    while (runs.nextNode() && !runs.currentNode.textContent?.includes(wanted));
    const start = runs.currentNode.textContent?.indexOf(wanted) ?? 0
    const range = document.createRange()
    range.setStart(runs.currentNode, start)
    range.setEnd(runs.currentNode, start + wanted.length)
    const [text, box] = [range.getBoundingClientRect(), element.getBoundingClientRect()]
    // Compares left edges and vertical middles. With text from 100 to 120 and a box from 98 to
    // 126, the middles are 2 px apart; the larger of the two distances counts.
    return Math.max(Math.abs(text.left - box.left), Math.abs(text.top + text.bottom - box.top - box.bottom) / 2)
  }, words)

test('the highlights and links of the briefing sit on their words in large type, and lead to a draft', async () => {
  const user = await app.member('01055580001', '민준')
  await personOf(user, { name: '지수', birthdate: '1992-12-04' })
  const page = await app.newPhone('/agent', { ...user.session, font_scale: '1.2' })
  await page.getByRole('button', { name: '무엇을 할 수 있어?' }).waitFor()

  // Text nodes are searched character by character, so the non-breaking spaces have to be written
  // out.
  for (const words of ['지수의 생일', '한\u00A0줄로\u00A0쓰기']) {
    expect(await offsetFrom(words, page.getByRole('button', { name: words }))).toBeLessThan(4)
  }
  await press(page, '한 줄로 쓰기')
  await page.getByPlaceholder('지수에게 전할 이야기를 한 줄로').fill('생일 축하해')
  await page.getByRole('textbox').press('Enter')
  await press(page, '고쳐서 쓰기')
  await page.waitForURL(/compose/)
  await press(page, '내용 쓰기')
  expect(await page.getByRole('textbox', { name: '내용' }).inputValue()).toContain('생일 축하해.')
})

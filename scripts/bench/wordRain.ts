import type { Page } from 'playwright-core'
import { appWithUser, frameCosts, onPage } from './browser'
import { report } from './measure'

const KEY_MS = 150
const SECONDS = 12

/** Types each word when it comes, jamo by jamo as a Korean keyboard composes it. */
async function catchAll(page: Page, words: string[]) {
  const browser = await page.context().newCDPSession(page)
  for (const word of words) {
    await page.getByText(word, { exact: true }).first().waitFor()
    for (const [at, syllable] of [...word].entries()) {
      const jamo = syllable.normalize('NFD')
      for (let keys = 1; keys <= jamo.length; keys++) {
        await page.waitForTimeout(KEY_MS)
        await browser.send('Input.imeSetComposition', {
          text: jamo.slice(0, keys).normalize('NFC'),
          selectionStart: 1,
          selectionEnd: 1,
        })
      }
      if (at < word.length - 1) await page.keyboard.insertText(syllable)
    }
  }
}

/** The frames that the word rain draws while Hangul is typed, and its script's ms for each. */
export async function wordRain() {
  const { service, user, open } = await appWithUser()
  const { words } = (await user.call('GET', '/wordrain/today')).body
  const costs = await onPage(async page => {
    await open(page, '/settings/wordrain')
    await page.getByRole('button', { name: '시작할게요' }).click()
    return (await Promise.all([frameCosts(page, SECONDS), catchAll(page, words)]))[0]
  })
  const { results } = (await user.call('GET', '/wordrain/today')).body
  report('word rain while typing', `${costs}, ${results.filter(Boolean).length} words caught`)
  await service.close()
}

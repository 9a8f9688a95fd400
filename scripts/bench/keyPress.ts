import { appWithUser, onPage } from './browser'
import { median, report } from './measure'

const CHARACTERS = 10_000
const PARAGRAPH = '오늘은 바람이 좋아서 네 생각을 하며 오래 걸었어. 다음에는 같이 걷자. '.repeat(4)
const BURSTS = 3
const KEYS = 32
const KEY_GAP_MS = 60
const AUTOSAVE_MS = 1200

/** From a key going down until the frame that shows it has been drawn, without the wait for that frame. */
const TIME_KEYS = `window.keys = []
  addEventListener('keydown', () => { window.downAt = performance.now() }, true)
  addEventListener('input', () => {
    document.activeElement.offsetHeight
    const handling = performance.now() - downAt
    requestAnimationFrame(() => {
      const drawingFrom = performance.now()
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => keys.push(handling + performance.now() - drawingFrom)
      port2.postMessage(null)
    })
  })
  // The autosave is a timer that ends in a write.
  window.saves = []
  const { setTimeout: later } = window
  const { setItem } = Storage.prototype
  Storage.prototype.setItem = function (...entry) { window.written = entry[0]; setItem.apply(this, entry) }
  window.setTimeout = (work, ms, ...rest) => later(() => {
    const start = performance.now()
    window.written = null
    work(...rest)
    if (window.written === 'compose-autosave.json') saves.push(performance.now() - start)
  }, ms)`

/** Milliseconds that a key takes at the end of a long letter, and that its autosave takes in the next pause. */
export async function keyPress() {
  const { service, open } = await appWithUser()
  const text = `${PARAGRAPH}\n`.repeat(CHARACTERS / 100).slice(0, CHARACTERS)
  const { keys, saves } = await onPage(async page => {
    await open(page, '/message/compose')
    // The letter lies on the desk beneath the editor, too.
    await page.getByRole('button', { name: '내용 쓰기' }).click()
    await page.getByRole('textbox').fill(text)
    await page.getByRole('button', { name: '저장' }).click()
    await page.getByRole('button', { name: '내용 쓰기' }).click()
    await page.waitForTimeout(AUTOSAVE_MS)
    await page.evaluate(TIME_KEYS)
    for (let burst = 0; burst < BURSTS; burst++) {
      await page.keyboard.type('on foot '.repeat(KEYS / 8), { delay: KEY_GAP_MS })
      await page.waitForTimeout(AUTOSAVE_MS)
    }
    return page.evaluate<{ keys: number[]; saves: number[] }>('({ keys, saves })')
  })
  await service.close()
  keys.sort((a, b) => a - b)
  const slow = keys[Math.floor(0.95 * keys.length)] ?? 0
  const autosave = median(saves)
  report(
    `key in ${CHARACTERS} characters`,
    `${median(keys).toFixed(1)} ms, 19 of 20 within ${slow.toFixed(1)} ms; autosave ${autosave.toFixed(1)} ms`,
  )
}

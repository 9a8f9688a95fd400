/*
 * Measures two wallet pages for a user whose ledger was filled beforehand. `richUser` books the
 * entries straight into the service's database, then the shelf's frame rate is taken on one page
 * and the history's opening time on fresh ones, of which the median is reported. The button and
 * the row that the pages look for carry labels booked here, so a changed label must change in both
 * places.
 */
import { personOf } from '@/server/testMembers'
import { appWithUser, onFreshPages, onPage, usualFrames } from './browser'
import { median, report } from './measure'

const ENTRIES = 2000
const SETTLED_MS = 800
const SHELF_STANDS_MS = 4500

/** A user with a long ledger, and a balance of 25 bottles and a half. */
async function richUser() {
  const { service, user, open } = await appWithUser()
  const friend = await personOf(user, { name: '지수' })
  const { db, ledger } = service.service
  const about = { recipientId: friend.id, recipientName: friend.name }
  db.tx(() => {
    // From 3 to 1999 this books 999 letters at -7 and 998 memos at +7, which together move the
    // balance by only -7.
    for (let i = 3; i < ENTRIES; i++) {
      if (i % 2) ledger.book(user.user.id, 'letter_send', -7, { label: '편지 우편료', detail: `'편지 ${i}'`, ...about })
      else ledger.book(user.user.id, 'memo_reward', 7, { label: '한 줄 메모', ...about })
    }
    ledger.book(user.user.id, 'velu_purchase', 24_980, { label: '벨루 채우기' })
    ledger.book(user.user.id, 'ai_usage', -30, { label: 'AI 글쓰기 도움' })
  })
  return { open, close: service.close }
}

/** Milliseconds from pressing a notification until the history stands, fetched anew, and the frames a second of the shelf of bottles. */
export async function wallet() {
  const { open, close } = await richUser()
  const frames = await onPage(async page => {
    await open(page, '/settings/points')
    await page.getByRole('button', { name: /낭독영상/ }).click()
    await page.waitForTimeout(SHELF_STANDS_MS)
    return usualFrames(page)
  })
  const times = await onFreshPages(async page => {
    await open(page, '/notifications')
    // A trial click waits until the button could be pressed but doesn't press it, so that finding
    // it isn't timed.
    await page.getByRole('button', { name: /AI 글쓰기 도움/ }).click({ trial: true })
    await page.waitForTimeout(SETTLED_MS)
    // The clock runs inside the page, which keeps the driver's round trips out of the result. The
    // timeout after the matching frame callback lets that frame be drawn before the time is taken.
    return page.evaluate<number>(`new Promise(done => {
      const start = performance.now()
      ;[...document.querySelectorAll('button')].find(button => button.textContent.includes('AI 글쓰기 도움')).click()
      requestAnimationFrame(function look() {
        if (document.body.textContent.includes('편지 우편료')) setTimeout(() => done(performance.now() - start))
        else requestAnimationFrame(look)
      })
    })`)
  })
  await close()
  report(`history of ${ENTRIES} entries`, `${median(times).toFixed(0)} ms until it stands`)
  report('shelf of 25 bottles', `${frames} frames a second`)
}

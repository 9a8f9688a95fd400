import type { Page } from 'playwright-core'
import { testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { builtApp, framesInASecond, onFreshPages } from './browser'
import { median, report, samples } from './measure'

const ENTRIES = 2000
const RUNS = 3
const SETTLED_MS = 800
const SHELF_STANDS_MS = 4500

/** A user with a long ledger, and a balance of 25 bottles and a half. */
async function richUser() {
  const service = await testService({ webFolder: builtApp(), now: () => new Date() })
  const user = await member(service, '01011112222', '김하늘')
  await user.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const friend = await personOf(user, { name: '지수' })
  const { db, ledger } = service.service
  const about = { recipientId: friend.id, recipientName: friend.name }
  db.tx(() => {
    for (let i = 3; i < ENTRIES; i++) {
      if (i % 2) ledger.book(user.user.id, 'letter_send', -7, { label: '편지 우편료', detail: `'편지 ${i}'`, ...about })
      else ledger.book(user.user.id, 'memo_reward', 7, { label: '한 줄 메모', ...about })
    }
    ledger.book(user.user.id, 'velu_purchase', 24_980, { label: '벨루 채우기' })
    ledger.book(user.user.id, 'ai_usage', -30, { label: 'AI 글쓰기 도움' })
  })
  const open = async (page: Page, path: string) => {
    const session = { access_token: user.token, refresh_token: user.refreshToken }
    await page.addInitScript(saved => Object.assign(localStorage, saved), session)
    await page.goto(service.address + path)
  }
  return { open, close: service.close }
}

/** Milliseconds from pressing a notification until the history stands, fetched anew, and the frames a second of the shelf of bottles. */
export async function wallet() {
  const { open, close } = await richUser()
  const runs = await onFreshPages(async page => {
    await open(page, '/settings/points')
    await page.getByRole('button', { name: /낭독영상/ }).click()
    await page.waitForTimeout(SHELF_STANDS_MS)
    const frames = median(await samples(() => framesInASecond(page), RUNS))
    await open(page, '/notifications')
    await page.getByRole('button', { name: /AI 글쓰기 도움/ }).click({ trial: true })
    await page.waitForTimeout(SETTLED_MS)
    const ms = await page.evaluate<number>(`new Promise(done => {
      const start = performance.now()
      ;[...document.querySelectorAll('button')].find(button => button.textContent.includes('AI 글쓰기 도움')).click()
      requestAnimationFrame(function look() {
        if (document.body.textContent.includes('편지 우편료')) setTimeout(() => done(performance.now() - start))
        else requestAnimationFrame(look)
      })
    })`)
    return { ms, frames }
  }, RUNS)
  await close()
  report(`history of ${ENTRIES} entries`, `${median(runs.map(run => run.ms)).toFixed(0)} ms until it stands`)
  report('shelf of 25 bottles', `${median(runs.map(run => run.frames))} frames a second`)
}

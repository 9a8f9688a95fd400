import { personOf } from '@/server/testMembers'
import { appWithUser, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'

const TURNS = 100
const WISHES = [
  '다가오는 생일 알려 줘',
  '벨루 얼마 남았어?',
  '지수에게 이 이야기로 편지 써 줘: 늘 고마워',
  '오늘 쓸 만한 편지 골라 줘',
]
const LAST_WORDS = '마지막 말'

/** Notes the ms from the arrival of the history until its last turn has been painted. */
const WATCH_OPENING = `window.opened = new Promise(done => requestAnimationFrame(function look() {
  if (!document.body?.textContent.includes('${LAST_WORDS}')) return requestAnimationFrame(look)
  const history = performance.getEntriesByType('resource').find(({ name }) => name.endsWith('/agent/history'))
  setTimeout(() => done(performance.now() - history.responseEnd))
}))`

/** How smoothly the agent types its briefing, and how soon a long talk is back. */
export async function agent() {
  const { service, user, open } = await appWithUser()
  const birthdate = `1992${new Date(Date.now() + 3 * 86_400_000).toISOString().slice(4, 10)}`
  await personOf(user, { name: '지수', birthdate })

  const frames = await onFreshPages(async page => {
    await open(page, '/agent')
    await page.getByRole('button', { name: '한 줄로 쓰기' }).waitFor()
    return Math.min(await framesInASecond(page), await framesInASecond(page))
  })
  report("the agent's briefing being typed", `${median(frames)} frames a second`)

  const said = Array.from({ length: TURNS / 2 - 1 }, (_, turn) => WISHES[turn % WISHES.length])
  for (const text of [...said, LAST_WORDS])
    await user.call('POST', '/agent/chat', { messages: [{ role: 'user', text }] })
  const openMs = await onFreshPages(async page => {
    await page.addInitScript(WATCH_OPENING)
    await open(page, '/agent')
    return page.evaluate<number>('window.opened')
  })
  report(`a talk of ${TURNS} turns`, `${Math.round(median(openMs))} ms until it stands`)
  await service.close()
}

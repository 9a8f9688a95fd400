import { personOf, save } from '@/server/testMembers'
import { appWithUser, findList, framesInASecond, onFreshPages } from './browser'
import { median, report } from './measure'

const PEOPLE = 500
const SETTLED_MS = 800
const SCROLL_PX = 30
/** Home shows people too, and stays drawn behind the tab. */
const FIRST_ROW = `document.querySelector('[aria-label^="사람 "]:not([inert] *)')`

/** Milliseconds from pressing the people tab until its list stands, and the frames a second while the list scrolls. */
export async function peopleTab() {
  const { service, user, open } = await appWithUser()
  await user.call('POST', '/memos/dismiss', {}) // nothing is to open above the list
  const people: { id: string }[] = []
  for (let i = 0; i < PEOPLE; i++) {
    people.push(await personOf(user, { name: `사람 ${i}` }))
    if (people.length % 10 === 0) await save(user, people.slice(-10))
  }
  const runs = await onFreshPages(async page => {
    // The page of a person needs everyone, so that the tab finds them fetched.
    await open(page, `/people/add?id=${people[0]?.id}`)
    await page.getByRole('button', { name: /뒤로가기/ }).click()
    await page.getByRole('tab', { name: '인연' }).waitFor()
    await page.waitForTimeout(SETTLED_MS)
    const untilListStands = `new Promise(done => {
      const start = performance.now()
      ;[...document.querySelectorAll('[role=tab]')].find(tab => tab.textContent === '인연').click()
      requestAnimationFrame(function look() {
        if (${FIRST_ROW}) done(performance.now() - start)
        else requestAnimationFrame(look)
      })
    })`
    const ms = await page.evaluate<number>(untilListStands)
    await page.waitForTimeout(SETTLED_MS)
    await findList(page, FIRST_ROW)
    return { ms, frames: await framesInASecond(page, `list.scrollTop += ${SCROLL_PX}`) }
  })
  await service.close()
  const ms = median(runs.map(run => run.ms))
  const frames = median(runs.map(run => run.frames))
  report(`tab of ${PEOPLE} people`, `${ms.toFixed(0)} ms until it stands, ${frames} frames a second while it scrolls`)
}

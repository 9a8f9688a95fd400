/*
 * Drives the app at desk size by keys and checks where the focus is after each stage. keysOn gives
 * a page three tools: use tabs to a control, has it checked for focus and ring, then presses it,
 * while has alone checks where the focus came to rest. Tab moves on from the current focus, so the
 * order of the steps counts.
 */
import type { Page } from 'playwright-core'
import { app, read } from '@/e2e/browser'
import { personOf } from '@/server/testMembers'

const DESK = { width: 1280, height: 800 }
/**
 * Keeps use from tabbing in circles: it gives up after 41 presses of Tab without reaching the
 * control.
 */
const MOST_STOPS = 40

type Role = Parameters<Page['getByRole']>[0]

/** A phone on whose page nothing but keys is used. */
async function keysOn(page: Page) {
  await page.setViewportSize(DESK)
  const press = (key: string) => page.keyboard.press(key)
  /** Waits until this has the focus, with a ring that shows it. */
  const has = async (role: Role, name: string | RegExp) => {
    // The handle holds on to this one element, so the wait compares the very same node with the
    // focused one.
    const control = await page.getByRole(role, { name }).first().elementHandle()
    await page.waitForFunction(wanted => wanted === document.activeElement, control)
    // The ring is drawn as the border of ::after; focus without it would leave the user lost.
    expect(await control?.evaluate(element => getComputedStyle(element, '::after').borderStyle)).toBe('solid')
  }
  return {
    press,
    has,
    /** Goes on to a control, and presses it. */
    use: async (role: Role, name: string | RegExp, key = 'Enter') => {
      // Looked for anew at each stop: the wide layout may only now take the place of the phone's.
      const control = page.getByRole(role, { name }).first()
      const isReached = () => control.evaluate(element => element === document.activeElement)
      for (let stop = 0; !(await isReached()); stop++) {
        if (stop > MOST_STOPS) throw new Error(`No key leads to "${name}"`)
        await press('Tab')
      }
      // Checks the ring on the way, so every control that is used is also shown to have one.
      await has(role, name)
      await press(key)
    },
  }
}

test('a letter is written, read and answered by keys alone, and the focus stays where one was', async () => {
  const writer = await app.member('01055590001', '김하늘')
  const reader = await app.member('01055590002', '이지수')
  await personOf(writer, { name: '지수', phone: '01055590002' })
  const desk = await app.newPhone('/', writer.session)
  const his = await keysOn(desk)
  await his.use('tab', '쓰기')
  await his.use('button', /편지로$/)
  // A checkbox is switched by Space; Enter does not do it.
  await his.use('checkbox', '지수', 'Space')
  await his.use('button', '내용 쓰기')
  // insertText goes to whatever has the focus. The field is never clicked, so it must take the
  // focus by itself when it opens.
  await desk.getByRole('textbox', { name: '내용' }).waitFor()
  await desk.keyboard.insertText('주말에 밥 먹자.')
  await his.use('button', '저장')
  // Closing the editor gives the focus back to the button that opened it.
  await his.has('button', '내용 쓰기')
  await his.use('button', '다음')
  await his.use('button', '지금 보내기')
  await his.use('button', '그냥 보내기')
  await read(desk, '방금 전')

  const hers = await keysOn(await app.newPhone('/calendar', reader.session))
  await hers.use('button', /김하늘님이/)
  await hers.use('button', '반응 남기기')
  await hers.use('button', '기뻐요')
  // The button's name has changed with the answer, and it must have the focus under the new one.
  await hers.has('button', '반응 바꾸기, 지금은 기뻐요')
  await hers.use('button', /뒤로가기/)
  // Back in the mailbox, the focus is on the letter that was opened, not at the top of the page.
  await hers.has('button', /김하늘님이/)
})

test('a button that has waited for an answer still has the focus', async () => {
  const { session } = await app.member('01055590003', '김하늘')
  const page = await app.newPhone('/legacy/vault', session)
  const { use, has } = await keysOn(page)
  // Filling the field also focuses it, so the tabbing starts from there.
  await page.getByRole('textbox', { name: '이름' }).fill('국민은행')
  await use('button', /맡기기/)
  // The count shows that the answer has come; asked sooner, the focus would prove nothing about
  // the wait.
  await read(page, '맡겨둔 것 · 1')
  await has('button', /맡기기/)
})

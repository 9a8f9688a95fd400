/*
 * Drives the app with its lock switched on, through the stored settings that newPhone puts in
 * place. The lock is answered by buttons for success and cancel, and comes back when the page goes
 * to the background and returns. Both tests look at what can be reached meanwhile and at what
 * remains afterwards.
 */
import type { Page } from 'playwright-core'
import { app, openLink, press, setInFront } from '@/e2e/browser'

const LOCKS = { lock_biometric_enabled: '1', lock_auto_lock_enabled: '1' }

/**
 * Waits until the lock is gone from the page, so that the next key or press can't land on it.
 */
async function unlock(page: Page) {
  await press(page, '잠금 해제')
  await press(page, '성공')
  await page.getByText('잠겨').waitFor({ state: 'detached' })
}
const leaveAndReturn = async (page: Page) => {
  await setInFront(page, false)
  await setInFront(page, true)
}

test('the lock lets nobody see or reach the app, and what was begun goes on after it', async () => {
  const { session } = await app.member('01012345678', '김민준')
  const page = await app.newPhone('/dev/sheets', { ...session, ...LOCKS })
  const sheetButton = page.getByRole('button', { name: '입력칸', exact: true })
  // Nothing was pressed before this: the lock asks by itself as the app opens.
  await press(page, '취소')
  await page.getByText('인증에 실패했어요').waitFor()
  expect(await sheetButton.count()).toBe(0)
  await unlock(page)

  await sheetButton.click()
  await page.keyboard.type('튤립')
  await leaveAndReturn(page)
  await press(page, '취소')
  const reached = new Set<string | null>()
  // Six steps are more than the lock has buttons, so a focus that could slip behind it would show
  // up in the set.
  for (let step = 0; step < 6; step++) {
    await page.keyboard.press('Tab')
    reached.add(
      await page.evaluate(
        () => document.querySelector('button:focus, [role=button]:focus, input:focus')?.textContent ?? null,
      ),
    )
  }
  expect([...reached].filter(Boolean).sort()).toEqual(['다른 방법이 없나요? 로그아웃', '잠금 해제'])
  // Escape must not reach the sheet behind the lock either: its field has to be there still for
  // the typing below.
  for (let times = 0; times < 3; times++) await page.keyboard.press('Escape')

  await unlock(page)
  // Typed without a click first, so the focus itself must have come back to the field, with its
  // cursor after '튤립'.
  await page.keyboard.type(' 한 송이')
  expect(await page.getByRole('textbox').inputValue()).toBe('튤립 한 송이')
})

test('a link waits behind the lock; who signs out there leaves nothing open', async () => {
  const { session } = await app.member('01012345679', '김민준')
  const page = await app.newPhone('/', { ...session, ...LOCKS })
  await press(page, '취소')
  // Counts hidden headings too: home must not be there at all, not merely be covered.
  expect(await page.getByRole('heading', { name: '생각나세요', includeHidden: true }).count()).toBe(0)
  await openLink(page, '/notifications')
  await unlock(page)
  await page.waitForURL(/\/notifications/)

  await openLink(page, '/write?action=menu')
  const menu = page.getByText('직접 마음을 담아')
  await menu.waitFor()
  await leaveAndReturn(page)
  await press(page, '취소')
  await press(page, '다른 방법이 없나요? 로그아웃')
  await press(page, '로그아웃')
  await press(page, '건너뛰기')
  // The write menu was open when the lock came; it must not outlive the sign-out.
  await menu.waitFor({ state: 'detached' })
})

/*
 * Checks that the sheet about the bottles can be closed, and that a link to an old entry of the
 * wallet brings it into view.
 */
import { app, press } from '@/e2e/browser'

test('the bottles close by their button, and a link scrolls to its entry far down the history', async () => {
  const { id, session } = await app.member('01011112222', '김하늘')
  const { ledger } = app.service.service
  ledger.book(id, 'storage_fee', -3, { label: '편지 보관료', detail: '밀린 편지 보관료' })
  // Read while the fee is the latest entry, before the 30 others push it down.
  const fee = ledger.between(id)[0]
  for (let i = 0; i < 30; i++) ledger.book(id, 'alive_check', 3, { label: '오늘의 안부' })

  const page = await app.newPhone('/settings/points', session)
  await press(page, /낭독영상/)
  await press(page, '닫기')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await app.open(page, `/settings/points?tab=all&highlight=${fee?.id}&highlightReason=storage_fee`)
  const card = await page.getByRole('button', { name: /밀린 편지 보관료/ }).elementHandle()
  // Scrolling takes time, so the position is checked until the card's lower edge is above that of
  // the window.
  await page.waitForFunction(card => card && card.getBoundingClientRect().bottom < innerHeight, card)
})

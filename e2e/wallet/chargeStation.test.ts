/*
 * Plays the charge station with the keyboard: one phrase is answered, paid for and then offered as
 * practice, and the games with a practice route are opened and closed again.
 */
import { CHARGE_CONTENTS } from '@/domain/games/chargeContents'
import { app, openLink, press, read } from '@/e2e/browser'

test('a phrase that is read aloud from the charge station pays, and its card then offers a practice', async () => {
  const { session } = await app.member('01012345678', '하늘')
  const page = await app.newPhone('/settings/points?tab=charge', session)
  // The lines come once the cards have glided in.
  await read(page, '충전소에 오신 걸 환영해요')
  const card = page.getByRole('button', { name: /따라 읽기\s+한 줄/ })
  await card.press('Enter')

  const invitation = page.getByRole('button', { name: '소리 내어 읽어보기' })
  await invitation.waitFor()
  // The phrase is taken from the screen, so the test doesn't depend on which one is drawn.
  const phrase = await page.getByRole('heading').last().innerText()
  await invitation.click()
  await page.getByRole('textbox').waitFor()
  // Puts in the whole phrase at once, without single key presses, much as dictation does.
  await page.keyboard.insertText(phrase)
  await page.keyboard.press('Enter')
  await press(page, '벨루 5ml가 늘어났어요')

  // The 5 ml come on top of the 100 the member had. With 27 still to be had, the limit was 32.
  await page.getByRole('button', { name: '내 벨루 105 ml' }).waitFor()
  await read(page, '아직 27ml를 더 받을 수 있어요')
  // The keyboard's focus brings the card to the middle.
  await card.press('Tab')
  await press(page, '연습하기')
  await read(page, '연습 모드예요')
})

test('every game can be left before it begins', async () => {
  const { session } = await app.member('01012345679', '하늘')
  const page = await app.newPhone('/settings/points?tab=charge', session)
  await page.getByRole('tab', { name: '충전소', selected: true }).waitFor()
  // The filter drops entries without a route; the default merely gives the variable a plain string
  // type.
  for (const { practiceRoute = '' } of CHARGE_CONTENTS.filter(({ practiceRoute }) => practiceRoute)) {
    await openLink(page, practiceRoute)
    await page.waitForURL(`**${practiceRoute}`)
    await press(page, '닫기')
    // Leaving counts once the address no longer ends in the game's route, wherever that leads.
    await page.waitForURL(address => !address.href.endsWith(practiceRoute))
  }
})

/*
 * Sends a letter with a gift from one member to another and follows it on the receiver's phone,
 * from the sheet that opens by itself to the balance in the wallet.
 */
import { app, press, read } from '@/e2e/browser'

test('a gift rises by itself, waits in the mailbox once dismissed, and is poured into the wallet from there', async () => {
  const giver = await app.member('01011112222', '민수')
  const receiver = await app.member('01033334444', '지영')
  const { recipient } = (
    await giver.call('POST', '/recipients', { name: '지영', relation: '친구', phone: '01033334444' })
  ).body
  const letter = {
    title: '안녕',
    body: '잘 지내?',
    recipients: [recipient],
    status: 'scheduled',
    deliveryMode: 'live_share',
  }
  const { message } = (await giver.call('POST', '/messages', { ...letter, giftPackId: 'velu_300' })).body
  await giver.call('POST', `/messages/${message.id}/share-now`)

  const page = await app.newPhone('/calendar', receiver.session)
  await read(page, '민수님이 벨루 300ml를 선물했어요')
  await page.getByRole('button', { name: '반응 남기기' }).press('Escape')
  // The sheet has to be gone before the mailbox beneath it can be pressed.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await press(page, /안 받음/)
  await press(page, '내 벨루에 채우기')
  await read(page, '큰 병 1,000ml')
  // Asked after the screen has shown the result: 100 from before and 300 from the gift make 400.
  expect((await receiver.call('GET', '/me')).body.user.narrationPoints).toBe(400)
})

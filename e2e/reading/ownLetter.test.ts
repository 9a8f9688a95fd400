/*
 * Follows a scheduled letter from the list on a person's page through the editor and back. The
 * letter is made through the service's calls, changed on the screens, and read through the calls
 * again.
 */
import { app, press, read } from '@/e2e/browser'

test('a waiting letter is edited from a person’s page, and the save leads back there', async () => {
  app.service.service.settings.change({ features: { storageFees: false } })
  const { call, session } = await app.member('01055550001', '김하늘')
  const person = { name: '엄마', relation: '엄마', phone: '01055550002' }
  const { recipient } = (await call('POST', '/recipients', person)).body
  // Used for the request and for the expectation, so the edit must leave the delivery as it was.
  const delivery = { deliveryMode: 'after_death', deliveryAfterYears: 2, deliveryHour: 7, deferIfAlive: true }
  await call('POST', '/messages', {
    title: '기다림',
    body: '잘 지내요?',
    recipients: [recipient],
    status: 'scheduled',
    ...delivery,
  })

  const page = await app.newPhone(`/people/add?id=${recipient.id}&tab=letters&filter=보낼`, session)
  await press(page, /기다림/)
  await read(page, '떠난 후, 엄마께 보내는')
  await press(page, '수정하기')
  await press(page, '내용 쓰기')
  await page.getByRole('textbox', { name: '내용' }).fill('보고 싶어요')
  // The first 저장 keeps the text; the other three lead through the steps that save the letter.
  for (const name of ['저장', '다음', '저장하기', '선택 없이 저장']) await press(page, name)

  await page.waitForURL(/people\/add/)
  // The lists must be equally long, so a save that added a second letter would fail here.
  expect((await call('GET', '/messages')).body.messages).toMatchObject([
    { title: '기다림', body: '보고 싶어요', ...delivery },
  ])
})

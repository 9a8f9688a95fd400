/*
 * Covers the ways into an account that exists: by phone, by e-mail, by Google and from a letter's
 * link. Members, letters and addresses are set up directly at the service, and the screens are
 * used only for what is tested. Several tests put two people on one phone, to see that nothing of
 * the first passes to the second.
 */
import { app, atHome, press, prove, proveByGoogle, read } from '@/e2e/browser'

const EXISTING = '이미 계정이 있어요 · 로그인'

/**
 * Writes the address straight into the database, as if its owner had proved it before.
 */
const giveAddress = (userId: string, address: string) =>
  app.service.service.db.put('emails', { address, userId, isPrimary: true })

test('a user comes back, stays after a reload, and leaves nothing to the next one', async () => {
  const { call } = await app.member('01022220001', '김민준')
  // The recipient has the user's own number, so the letter comes back to him and counts as unread.
  const { recipient } = (await call('POST', '/recipients', { name: '나', phone: '01022220001' })).body
  const letter = { title: '첫 편지', body: '잘 지내?', recipients: [{ id: recipient.id }], attachments: [] }
  const { message } = (await call('POST', '/messages', letter)).body
  await call('POST', `/messages/${message.id}/share-now`)
  const next = await app.member('01022220002', '박지수')
  giveAddress(next.id, 'jisu@example.com')

  const page = await app.newPhone('/login')
  await press(page, EXISTING)
  await read(page, '다시 만나서\n반가워요')
  await prove(page, '01022220001')
  await atHome(page, '민준님')
  await page.reload()
  await read(page, '읽지 않은 편지가 1통')

  await page.getByRole('tab', { name: '나', exact: true }).click()
  await press(page, '설정')
  // Gathers requests that went out without a token and were refused: after a sign-out the app
  // should ask for nothing more in the old user's name. The listener has to be there before the
  // sign-out.
  const askedByNobody: string[] = []
  page.on('response', answer => {
    if (answer.status() === 401 && !answer.request().headers().authorization) askedByNobody.push(answer.url())
  })
  await press(page, '로그아웃')
  // The button in the settings has the same name as the one that confirms; the latter comes last
  // in the page.
  await page.getByRole('button', { name: '로그아웃' }).last().click()
  await press(page, '이메일로 시작하기')
  // The spaces around the address must not matter.
  await prove(page, ' jisu@example.com ')
  await atHome(page, '지수님')
  // The people are counted only once home has filled, or a count taken too early might miss some.
  await page.getByTestId('banner-stack').waitFor()
  expect(await page.getByRole('button', { name: /편지 보기$/ }).count()).toBe(1) // her own self, and none of his people
  expect(askedByNobody).toEqual([])
})

test('whoever follows the link of a letter finds it open after signing in', async () => {
  await app.member('01055550001', '한서연')
  const { call } = await app.member('01055550002', '오지훈')
  const { recipient } = (await call('POST', '/recipients', { name: '서연', phone: '01055550001' })).body
  const { message } = (await call('POST', '/messages', { body: '기다렸어', recipients: [recipient] })).body
  await call('POST', `/messages/${message.id}/share-now`)
  const { url } = (await call('POST', `/messages/${message.id}/share-link`)).body

  // The shared link leads to the service; without '/api' its path is that of the app's page.
  const page = await app.newPhone(new URL(url).pathname.replace('/api', ''))
  await press(page, '건너뛰기')
  await press(page, EXISTING)
  await prove(page, '01055550001')
  await read(page, '기다렸어')
  await page.waitForURL('**/memorial/*')
  // Back from the letter lies the mailbox, and not the sign-in that came before.
  await page.goBack()
  await page.waitForURL('**/calendar?mailbox=received')
})

test('what one person leaves half done never ends on the account of the next', async () => {
  const { id } = await app.member('01066660001', '정하윤')
  const page = await app.newPhone()
  await press(page, '건너뛰기')
  await proveByGoogle(page, 'someone.else@example.com')
  await read(page, '구글 확인을 마쳤어요')
  // Google has proved an address here, but no phone has followed, so it belongs to nobody yet.
  await page.goBack()
  await press(page, EXISTING)
  await read(page, '다시 만나서\n반가워요')
  await prove(page, '01066660001')
  await atHome(page, '하윤님')
  // The member had no address before. One found here could only be the one left over from Google.
  expect(app.service.service.db.all('select address from emails where userId = ?', id)).toEqual([])
})

test('an account without a phone gets one, or joins the account that has it', async () => {
  const { id } = await app.member('01077770001', '강도윤')
  await app.member('01077770002', '조은우')
  giveAddress(id, 'phoneless@example.com')
  // Takes the phone away in the database, so that the address alone leads to this account.
  app.service.service.db.run('update users set phone = null where id = ?', id)
  const page = await app.newPhone('/login')
  await proveByGoogle(page, 'phoneless@example.com')
  await read(page, '휴대폰 번호를\n등록해 주세요')
  // The number is 은우's, so the sign-in ends in that account and not in the one without a phone.
  await prove(page, '01077770002')
  await atHome(page, '은우님')
})

// The first target names localhost as its host and differs by its scheme, so looking at the host
// alone wouldn't turn it away. If its script ran, the dialog would say 'ran'.
test.each(['javascript://localhost/%0Aalert("ran")//', 'https://evil.example/'])(
  'the practice page for Google does not lead on to %s',
  async target => {
    const page = await app.newPhone(`/_local/google?${new URLSearchParams({ redirect_uri: target })}`)
    // The dialog is awaited before the press, and dismissed at once because it holds up the page
    // until it is answered.
    const told = page.waitForEvent('dialog').then(async dialog => {
      await dialog.dismiss()
      return dialog.message()
    })
    await page.getByLabel('이메일').fill('mina@example.com')
    await press(page, '계속하기')
    expect(await told).toBe('이 주소로는 돌아갈 수 없어요.')
  },
)

// Each row gives the page, what is proved there, how the alert is closed, and what the right code
// leads to.
test.each([
  ['/verify', '01011119001', '확인', '어떻게\n불러 드릴까요?'],
  ['/email', 'typo@example.com', 'Escape', '이메일 확인을 마쳤어요'],
])('on %s a wrong code can be typed again once the alert has gone', async (path, target, answer, next) => {
  const page = await app.newPhone(path)
  await page.getByRole('textbox').fill(target)
  await press(page, '인증번호 받기')
  const field = page.getByRole('textbox', { name: '인증번호' })
  const code = await field.inputValue()
  // The right code has filled itself in. The wrong one is '000000', or '111111' should the right
  // one be just that.
  await field.fill(code === '000000' ? '111111' : '000000')
  await press(page, '확인')
  await read(page, '회 남음')
  await (answer === 'Escape' ? page.keyboard.press(answer) : press(page, answer))
  await field.fill(code)
  await press(page, '확인')
  await read(page, next)
})

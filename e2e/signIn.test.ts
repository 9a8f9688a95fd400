/*
 * Walks through signing up and signing in by phone, e-mail and Google, as someone does on a new
 * phone. The tests share one app and its accounts, and just the phones are closed after each, so
 * each test uses numbers and addresses of its own. Which text appears tells where a person has
 * ended: the question for a name means a new account, a greeting by name means a known one. Proofs
 * left unfinished, expired or belonging to another account are covered too.
 */
import type { Page } from 'playwright-core'
import { type App, openApp } from './browser'

const EXISTING = '이미 계정이 있어요 · 로그인'

let app: App
beforeAll(async () => {
  app = await openApp()
})
// If openApp fails, app stays undefined; the question mark keeps that first error from being
// followed by another here.
afterEach(() => app?.closePhones())
afterAll(() => app?.close())

/** Someone who has been through the first steps. */
async function member(phone: string, name: string, email?: string) {
  const { call, user } = await app.service.signIn(phone)
  await call('PATCH', '/me', { name, birthdate: '1990-05-05' })
  // Written straight into the database, so the address is known without having been proved on a
  // screen.
  if (email) app.service.service.db.put('emails', { address: email, userId: user.id, isPrimary: true })
  return { call, id: user.id as string }
}

const press = (page: Page, name: string) => page.getByRole('button', { name }).click()
const read = (page: Page, text: string) => page.getByText(text).first().waitFor()

async function askForCode(page: Page, target: string) {
  await page.getByRole('textbox').fill(target)
  await press(page, '인증번호 받기')
}

/** The code fills itself in. */
async function prove(page: Page, target: string) {
  await askForCode(page, target)
  await press(page, '확인')
}

async function signInWithGoogle(page: Page, email: string) {
  // The wait begins before the press, since the popup could otherwise open before anyone listens
  // for it.
  const opened = page.waitForEvent('popup')
  await press(page, 'Google로 시작하기')
  const google = await opened
  await google.getByLabel('이메일').fill(email)
  await google.getByRole('button').click()
}

test('from the intro to the first steps of a new account by phone', async () => {
  const page = await app.newPhone()
  for (let i = 0; i < 3; i++) await press(page, '다음')
  await press(page, '시작하기')
  await press(page, '휴대폰 번호로 시작하기')
  await prove(page, '010-1111-0001')
  await read(page, '어떻게\n불러 드릴까요?')
})

test('a user comes back, stays after a reload, and finds nothing of the user before', async () => {
  const { call } = await member('01022220001', '김민준')
  await member('01022220002', '박지수')
  // The first user writes to his own number, so he has a received letter that the next user on
  // this phone must not see.
  const { recipient } = (await call('POST', '/recipients', { name: '나', phone: '01022220001' })).body
  const letter = { title: '첫 편지', body: '잘 지내?', recipients: [{ id: recipient.id }], attachments: [] }
  const { message } = (await call('POST', '/messages', letter)).body
  await call('POST', `/messages/${message.id}/share-now`)

  const page = await app.newPhone('/login')
  await press(page, EXISTING)
  await read(page, '다시 만나서\n반가워요')
  await prove(page, '01022220001')
  await read(page, '민준님,')
  await page.reload()
  // The letter shows after the reload without another login, so the session has been kept.
  await read(page, '첫 편지')

  await page.getByText('나', { exact: true }).last().click()
  await page.getByText('화면, 잠금, 로그아웃').click()
  await press(page, '로그아웃')
  // The same name is used again for the button that confirms, so the last one is taken.
  await page.getByRole('button', { name: '로그아웃' }).last().click()
  await press(page, '휴대폰 번호로 시작하기')
  await prove(page, '01022220002')
  await read(page, '지수님,')
  await read(page, '아직 받은 편지가 없어요')
})

test('login with an unknown number says so and goes on as a sign-up', async () => {
  const page = await app.newPhone('/verify?mode=login')
  await prove(page, '01033330001')
  await read(page, '가입된 번호가 아니에요')
  await press(page, '확인')
  await read(page, '어떻게\n불러 드릴까요?')
})

test('a new e-mail address needs a phone; a known one is home at once', async () => {
  const page = await app.newPhone('/login')
  await press(page, '이메일로 시작하기')
  // The spaces around the address are meant: it has to be accepted with them.
  await prove(page, ' new@example.com ')
  await read(page, '이메일 확인을 마쳤어요')
  // The proof of the address doesn't finish the sign-up; the same steps follow for a phone number.
  await prove(page, '01044440001')
  await read(page, '어떻게\n불러 드릴까요?')

  await member('01044440002', '이서준', 'known@example.com')
  const other = await app.newPhone('/email')
  await prove(other, 'known@example.com')
  await read(other, '서준님,')
})

test('someone abroad signs up without a Korean number, and is asked first when the phone is in Korea', async () => {
  const page = await app.newPhone('/email')
  await prove(page, 'abroad@example.com')
  await read(page, '이메일 확인을 마쳤어요')
  await page.waitForTimeout(1500)
  await page.keyboard.press('Escape')
  // This press asks a question first, and the next one answers it.
  await press(page, '한국 번호가 없어요 (해외 거주)')
  await press(page, '해외에 살아요')
  await read(page, '어떻게\n불러 드릴까요?')
})

test('Google leads a new user to the phone, and a known one home', async () => {
  const page = await app.newPhone('/login')
  await signInWithGoogle(page, 'new.google@example.com')
  await read(page, '구글 확인을 마쳤어요')
  await prove(page, '01055550001')
  await read(page, '어떻게\n불러 드릴까요?')

  await member('01055550002', '최지우', 'google@example.com')
  const other = await app.newPhone('/login')
  await signInWithGoogle(other, 'google@example.com')
  await read(other, '지우님,')
})

test('what one person leaves half done never ends on the account of the next', async () => {
  const { id } = await member('01066660001', '정하윤')
  const page = await app.newPhone()
  await press(page, '건너뛰기')
  await signInWithGoogle(page, 'someone.else@example.com')
  await read(page, '구글 확인을 마쳤어요')
  // Leaves after Google has confirmed the address but before a phone is given, so that proof is
  // still open when another person signs in.
  await page.goBack()
  await press(page, EXISTING)
  await read(page, '다시 만나서\n반가워요')
  await prove(page, '01066660001')
  await read(page, '하윤님,')
  // The address from Google must not have been added to the account that signed in by phone.
  expect(app.service.service.db.all('select address from emails where userId = ?', id)).toEqual([])
})

test('an account without a phone gets one, or leads into the account that has it', async () => {
  const { id } = await member('01077770001', '강도윤', 'phoneless@example.com')
  await member('01077770002', '조은우')
  // signIn makes accounts by phone, so the number is taken away afterwards to get one that has
  // just an address.
  app.service.service.db.run('update users set phone = null where id = ?', id)
  const page = await app.newPhone('/login')
  await signInWithGoogle(page, 'phoneless@example.com')
  await read(page, '휴대폰 번호를\n등록해 주세요')
  // This number belongs to the other member, so the way leads into that account and the greeting
  // names 은우, not 도윤.
  await prove(page, '01077770002')
  await read(page, '이 번호로 가입한 계정으로 들어왔어요')
  await press(page, '확인')
  await read(page, '은우님,')
})

test('a proved address that waited too long begins anew', async () => {
  const page = await app.newPhone('/login')
  await press(page, '이메일로 시작하기')
  await prove(page, 'late@example.com')
  await read(page, '이메일 확인을 마쳤어요')
  // An hour passes between the two proofs, so the phone is proved but the address no longer
  // counts, and the way goes back to the choice of sign-in.
  await app.service.wait(3600)
  await prove(page, '01088880001')
  await read(page, '인증 시간이 지났어요')
  await press(page, '확인')
  await read(page, '이메일로 시작하기')
})

test('a code request is picked up again after leaving the screen', async () => {
  const page = await app.newPhone('/login')
  await press(page, '휴대폰 번호로 시작하기')
  await askForCode(page, '01099990001')
  await read(page, '개발 모드')
  await page.goBack()
  await app.wait(20)
  await press(page, '휴대폰 번호로 시작하기')
  // With 20 seconds gone and 9 or 10 left, the countdown has run on from about 30. A new request
  // would have started it afresh.
  await page.getByRole('button', { name: /다시 받기 \((9|10)\)/ }).waitFor()
  // The code asked for before leaving is still accepted, without a second request.
  await press(page, '확인')
  await read(page, '어떻게\n불러 드릴까요?')
})

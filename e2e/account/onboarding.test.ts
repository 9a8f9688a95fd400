/*
 * Walks new users through the steps of onboarding, from the intro or a login page to the first
 * letter, with helpers that each finish one step. The steps come in a fixed order: proof of a
 * phone, name, birthdate and gender, colour, then a sentence to oneself. The tests vary what
 * happens around them: an invitation, a letter to answer, an age too low, a pressed notice, a lost
 * connection. Results are read from the screen and, where it matters, from the service as well.
 */
import type { Page } from 'playwright-core'
import { app, atHome, glimpse, press, prove, proveByGoogle, read, tapPush, writeInEditor } from '@/e2e/browser'
import { mailbox, personOf, send } from '@/server/testMembers'

async function giveName(page: Page, name: string) {
  await page.getByRole('textbox', { name: '이름 또는 호칭' }).fill(name)
  await page.keyboard.press('Enter')
}

/** The year wheel first rolls back thirty years by itself. */
async function chooseBirthdate(page: Page, ...keys: [key: string, year: number][]) {
  // The wheel tells its year as it comes to rest. A key pressed while it still rolls would count
  // from a year in between.
  const restsAt = (year: number) => page.locator(`[aria-label="년"][aria-valuetext="${year}년"]`).waitFor()
  // The wheel ends at 2026, as the test with End shows, and thirty years back from there is 1996.
  await restsAt(1996)
  for (const [key, year] of keys) {
    await page.getByRole('spinbutton', { name: '년', exact: true }).press(key)
    await restsAt(year)
  }
  await press(page, '완료')
  await page.getByRole('radio', { name: '여자' }).click()
}

/**
 * Takes the same arguments as chooseBirthdate, whose first one is the page. The two are apart so
 * that a test can do something between choosing and going on.
 */
async function giveBirthdate(...given: Parameters<typeof chooseBirthdate>) {
  await chooseBirthdate(...given)
  await press(given[0], '다음')
}

async function keepColor(page: Page) {
  await press(page, '확인')
  await press(page, '다음')
}

const typeSentence = (page: Page, sentence: string) =>
  page.getByRole('textbox', { name: '지금의 나에게 하고 싶은 말' }).fill(sentence)

test('from the intro to the first letter in the mailbox, where the invitation that led here waits', async () => {
  const minsu = await app.member('01011110009', '민수')
  const { text } = (await minsu.call('GET', '/me/invite-link')).body
  const page = await app.newPhone(`/invite/${text.match(/http\S+\/(\w+)/)[1]}`)
  for (let i = 0; i < 3; i++) await press(page, '다음')
  await press(page, '시작하기')
  await press(page, '휴대폰 번호로 시작하기')
  await prove(page, '01011110001')
  // '나' would leave the reader of a letter guessing who wrote it; the step says so, and the name
  // is given again.
  await giveName(page, '나')
  await read(page, '받는 분이 누구인지 알 수 없어요')
  await press(page, '이름 또는 호칭')
  // The spaces around the name must be gone by the time it is shown as '민지님'.
  await giveName(page, ' 민지 ')
  await read(page, '민지님에게')
  await giveBirthdate(page)
  await read(page, '벨루 색을')
  // Going back and forward between steps must lose nothing that was given.
  await page.goBack()
  await read(page, '민지님에게')
  await page.goForward()
  await keepColor(page)

  await typeSentence(page, '고생했어')
  // So short a sentence is first answered with a wish for more, which the writer may decline.
  await press(page, '확인')
  await read(page, '한마디만 더 이어 써 볼까요?')
  await press(page, '이대로 보낼게요')
  await press(page, '벨루 시작하기')
  await page.waitForURL('**/calendar?focus=*&mailbox=sent')
  // The confirmation passes quickly, so the watch for it has to begin before the press.
  await glimpse(page, '민수님을 인연으로 추가했어요', () => press(page, '인연으로 추가'))
  await read(page, '고생했어')
  await page.getByRole('tab', { name: '인연', exact: true }).click()
  await read(page, '30세 · 오늘의 또 다른 나')

  // No way leads back into the steps.
  await app.open(page, '/complete')
  await atHome(page, '민지님')
})

test('a mother without the app follows a text message to her son’s letter, signs up, and answers it', async () => {
  const son = await app.member('01011110010', '민수')
  await send(son, [await personOf(son, { name: '엄마', relation: '부모님', phone: '01011110011' })], { title: '첫눈' })
  // The text message is taken from the service's outbox by the mother's number, as she would get
  // it.
  const message = app.service.service.outbox.latest().find(({ address }) => address === '01011110011')
  // Only the path of the link is used, on the test's own address. Were no message found, new
  // URL('') would throw here.
  const page = await app.newPhone(new URL(message?.data.text.match(/http\S+/)?.[0] ?? '').pathname)
  await read(page, '잘 지내?')

  await page.getByRole('link', { name: '벨루 앱에서 열기' }).click()
  await press(page, '건너뛰기')
  await press(page, '휴대폰 번호로 시작하기')
  await prove(page, '01011110011')
  await giveName(page, '영희')
  await giveBirthdate(page)
  await keepColor(page)
  await typeSentence(page, '고생했어')
  await press(page, '확인')
  await press(page, '이대로 보낼게요')
  await press(page, '벨루 시작하기')
  await read(page, '첫 번째 편지')
  await press(page, '편지로 뒤로가기')
  await page.getByRole('button', { name: /첫눈/ }).click()

  // Her son isn't among her people yet, so answering him first asks how he is related to her.
  await press(page, '민수님께 답장 편지 보내기')
  await page.getByRole('radio', { name: '자녀', exact: true }).click()
  await page.getByRole('radio', { name: '남자' }).click()
  await press(page, '추가하고 편지 쓰기')
  await press(page, '직접 마음을 담아 편지로')
  await writeInEditor(page, '내용', '그래, 잘 있다')
  await press(page, '다음')
  await press(page, '지금 보내기')
  await press(page, '그냥 보내기')
  await page.waitForURL(/calendar/)
  // An array in toMatchObject must match in length too: he has got exactly one letter.
  expect(await mailbox(son)).toMatchObject([{ body: '그래, 잘 있다' }])
})

test('someone under 14 is turned away, and nothing of them is kept', async () => {
  const page = await app.newPhone('/login')
  await proveByGoogle(page, 'harin@example.com')
  await read(page, '구글 확인을 마쳤어요')
  await prove(page, '01011110002')
  await giveName(page, '하린')
  // End goes to 2026 and ArrowUp one year back to 2025, a child of about a year.
  await giveBirthdate(page, ['End', 2026], ['ArrowUp', 2025])
  await read(page, '입력하신 정보는 모두 삭제했어요.')
  await press(page, '확인')
  await read(page, '휴대폰 번호로 시작하기')
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('하린')
  // The phone keeps nothing, and neither does the service: the same number counts as new again.
  expect((await app.service.signIn('01011110002')).isNew).toBe(true)
})

test('a notice that is pressed between the steps opens after them, and takes nothing of what was chosen', async () => {
  const page = await app.newPhone('/login')
  await press(page, '휴대폰 번호로 시작하기')
  await prove(page, '01011110004')
  await giveName(page, '유나')
  await chooseBirthdate(page)
  await tapPush(page, { type: 'system_letter_arrived', letterId: 'welcome' })
  // Gives the pressed notice two seconds in which it could wrongly lead away from the step.
  await app.wait(2)
  // The birthdate was chosen before the notice and isn't given again, so this works only if it was
  // kept.
  await press(page, '다음')
  await keepColor(page)
  await typeSentence(page, '고생했어')
  await press(page, '확인')
  await press(page, '이대로 보낼게요')
  await press(page, '벨루 시작하기')
  await page.waitForURL('**/notice/welcome')
})

test('without a connection onboarding goes on, and what was given is saved later', async () => {
  const page = await app.newPhone('/email')
  await prove(page, 'seojun@example.com')
  await read(page, '이메일 확인을 마쳤어요')
  await prove(page, '01011110003')
  // The name step has to stand before the connection is cut, or the proof of the number might be
  // caught by it.
  await page.getByRole('textbox', { name: '이름 또는 호칭' }).waitFor()
  const me = '**/api/me'
  // Only this one address fails. The rest of the service stays within reach.
  await page.route(me, route => route.abort())
  await giveName(page, '서준')
  await giveBirthdate(page)
  await keepColor(page)
  // Longer than the sentence of the other tests: no wish for more has to be declined after it.
  await typeSentence(page, '목소리는 떨렸어도 할 말은 다 한 나, 진짜 멋있었어')
  await press(page, '확인')
  // The connection returns only once the last step is reached, so all the steps before it passed
  // without saving to that address.
  await page.getByRole('button', { name: '벨루 시작하기' }).waitFor()
  await page.unroute(me)
  await press(page, '벨루 시작하기')
  await read(page, '목소리는 떨렸어도')

  await page.reload()
  await read(page, '목소리는 떨렸어도')
  // Asks the service itself, since the page could show words that only the phone holds.
  const { call } = await app.service.signIn('01011110003')
  expect((await call('GET', '/me')).body.user).toMatchObject({ name: '서준', birthdate: '1996-12-01' })
})

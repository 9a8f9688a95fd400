/*
 * Plays one family's story over twenty years on the service's clock: a mother writes to her son,
 * dies, and her letters arrive when he is 7, 13 and 20. The order matters, since each part needs
 * the phone number that the part before it has left. First the father's number stands for the boy,
 * then one of his own, and finally he is a member himself. Links are taken from the texts that the
 * service has sent.
 */
import type { Page } from 'playwright-core'
import { app, press, read, writeInEditor } from '@/e2e/browser'
import { DAY_S, linkTo, nameGuardians, staySilent, textsTo } from '@/server/legacy/testing'
import { changePhone, personOf, save } from '@/server/testMembers'

const [MOTHER, FATHER, HIS_NEXT_NUMBER, SON] = ['01011112222', '01033334444', '01088889999', '01055556666']

const choose = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).click()
/** In steps, as nobody's phone is off for years. */
async function liveUntil(day: string) {
  const { now, wait } = app.service
  const secondsLeft = () => (Date.parse(day) - now().getTime()) / 1000
  // The last step is cut to what is left: ten days become 7 and then 3, so the clock never passes
  // the wanted day.
  while (secondsLeft() > 0) await wait(Math.min(7 * DAY_S, secondsLeft()))
}
const linkAt = (phone: string, kind: 'g' | 'l') => new URL(linkTo(app.service, phone, kind)).pathname

test('what an ill mother writes reaches her small son on his father’s phone, later on his own, until he is twenty', async () => {
  const mother = await app.member(MOTHER, '이수진')
  await nameGuardians(mother, [await personOf(mother, { name: '남편', relation: '배우자', phone: FATHER })])
  // All dates below follow from this birthday. He turns 7, 13 and 20 on 14 March of 2027, 2033 and
  // 2040, and the clock is moved to the day after.
  const son = await personOf(mother, { name: '하준', relation: '아들', gender: 'male', birthdate: '2020-03-14' })
  for (const age of [13, 20])
    await save(mother, [son], {
      title: `${age}살`,
      deliveryMode: 'age',
      deliveryAge: age,
      deliveryAgeRecipientId: son.id,
    })

  const hers = await app.newPhone(`/people/add?id=${son.id}&tab=letters`, mother.session)
  await press(hers, '편지 쓰기')
  await press(hers, '직접 마음을 담아 편지로')
  await writeInEditor(hers, '내용', '일곱 살 생일 축하해')
  await press(hers, '다음')
  await press(hers, '마지막 편지를 준비하고 싶으세요?')
  await press(hers, '열기')
  await choose(hers, '떠난 후')
  await choose(hers, '몇 살 때')
  await press(hers, /나이 변경/)
  const age = hers.getByRole('spinbutton', { name: '나이' })
  await age.waitFor()
  await app.wait(1) // until it rests on its first row, which would stop it
  await age.press('Home')
  await hers.locator('[aria-label="나이"][aria-valuetext="만 7세"]').waitFor()
  await press(hers, '완료')
  await press(hers, '떠난 후 2027년 하준이 생일에 보내기')
  await press(hers, '선택 없이 저장')
  // The letter is kept even though the son has no number yet. The \s* lets the sentence break over
  // two lines.
  await read(hers, /편지는 저장했지만\s*하준이는 연락처를 등록하면 받아요/)

  await app.open(hers, `/people/add?id=${son.id}&tab=letters`)
  await press(hers, /연락처를 등록하면 편지가 전해져요/)
  await read(hers, /함께 돌보는 다른 어른의 번호/)
  // The same number belongs to the father as guardian, so one phone gets both the question about
  // the mother and the son's letter.
  await hers.getByRole('textbox', { name: '휴대폰번호' }).fill(FATHER)
  await press(hers, '확인')
  await press(hers, '저장하기')
  await hers.waitForURL(/\/people(\?|$)/)
  await app.closePhones()

  await staySilent(app.service)
  const his = await app.newPhone(linkAt(FATHER, 'g'))
  await his.getByRole('link', { name: '세상을 떠나셨어요' }).click()
  await his.getByRole('checkbox').check()
  await press(his, '부고를 전해 주세요')
  await read(his, '이수진님의 부고를 전했습니다')
  await liveUntil('2027-03-15')
  expect(textsTo(app.service, FATHER)[0]).toContain('하준이에게 남기신 편지를')
  await app.open(his, linkAt(FATHER, 'l'))
  await read(his, '일곱 살 생일 축하해')

  const father = await app.member(FATHER, '정우')
  // The father leaves the number under which the son was registered, so the next letter needs a
  // new one.
  await changePhone(father, HIS_NEXT_NUMBER)
  await app.open(his, '/_local')
  await his.getByRole('textbox', { name: '하준의 번호' }).fill(SON)
  // The clock may only go on once the number is stored, or the letter of 2033 could fall due
  // without it.
  const noted = his.waitForResponse('**/_local/contact')
  await press(his, '적기')
  await noted
  await liveUntil('2033-03-15')
  // At 13 the boy is no member yet and reads his letter through the link in the text alone.
  const boys = await app.newPhone(linkAt(SON, 'l'))
  await read(boys, '13살')
  await app.closePhones()

  await liveUntil('2034-04-01')
  // He joins after his fourteenth birthday, with the number that was noted for him.
  await app.member(SON, '하준')
  await liveUntil('2040-03-15')
  // Six years have passed since he joined, so he signs in anew for fresh tokens.
  const { token, refreshToken } = await app.service.signIn(SON)
  const grown = await app.newPhone('/calendar', { access_token: token, refresh_token: refreshToken })
  // The calendar holds the letter from before he joined as well as the new one.
  await grown.getByRole('button', { name: /13살/ }).waitFor()
  await grown.getByRole('button', { name: /20살/ }).click()
  await read(grown, '두 번째 편지')
})

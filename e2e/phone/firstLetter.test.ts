/** @jest-environment ./e2e/phone/environment.js */
import { toISODate } from '@/domain/time/isoDate'
import { closeSheet, inReach, openApp, press, read, service, type, until } from './app'

/**
 * Typed on the screen first and used again at the end, to sign in to the service as the same user.
 */
const PHONE = '01011110001'
const SENTENCE = '목소리는 떨렸어도 할 말은 다 한 나, 진짜 멋있었어'

test('from the intro to the first letter in the mailbox', async () => {
  const app = openApp()
  for (let i = 0; i < 3; i++) await press('다음')
  await press('시작하기')
  await press('휴대폰 번호로 시작하기')
  await type('휴대폰 번호', PHONE)
  await press('인증번호 받기')
  await press('확인') // the code fills itself in

  await type('이름 또는 호칭', '민지')
  await press('확인')
  // The birthdate expected below has this year, so the wheel must have come to it before it is
  // confirmed.
  await until('the year wheel to roll back', () => inReach().queryByRole('slider', { value: { text: '1996년' } }))
  await press('완료')
  await press('여자', 'radio')
  await press('다음')
  await closeSheet() // keeps the colour
  await press('다음')

  await type('지금의 나에게 하고 싶은 말', SENTENCE)
  await press('확인')
  await press('벨루 시작하기')
  await until('the mailbox', () => app.getPathname() === '/calendar')
  await read('목소리는 떨렸어도')

  // Asks the service itself, since the mailbox on the screen could show what was never kept there.
  const { call } = await service.signIn(PHONE)
  // The wheels open on today's date, thirty years ago.
  const birthdate = `1996${toISODate(service.now()).slice('2026'.length)}`
  // The slice drops the four digits of the year: 2026-05-08 leaves -05-08, which makes 1996-05-08.
  expect((await call('GET', '/me')).body.user).toMatchObject({ name: '민지', birthdate })
  // Searches the whole answer as text, so it doesn't matter which field holds the sentence.
  expect(JSON.stringify((await call('GET', '/messages')).body)).toContain(SENTENCE)
})

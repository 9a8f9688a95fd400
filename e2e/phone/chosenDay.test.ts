/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { router } from 'expo-router'
import { act, screen } from 'expo-router/testing-library'
import { letters, member, personOf } from '@/server/testMembers'
import { storeTokens } from '@/services/session'
import { openApp, press, service, type, until } from './app'

// Follows one letter through two visits: it is put away as a draft once a day was chosen, then
// opened from the mailbox and saved without choosing anew.
test('a letter that is put away after its day was chosen is taken up again on that day', async () => {
  const minjun = await member(service, '01011110002', '민준')
  await personOf(minjun, { name: '지수', phone: '01011110003', birthdate: '1990-05-08' })
  await minjun.call('PATCH', '/me', { birthdate: '1990-03-01' })
  // The tokens must be stored before the app opens, so that it starts signed in and goes straight
  // to the tabs.
  await storeTokens(minjun.token, minjun.refreshToken)
  const app = openApp()

  await press('쓰기', 'tab')
  await press('편지로')
  await press('지수', 'checkbox')
  await press('내용 쓰기')
  await type('내용', '생일 축하해')
  await press('저장')
  await press('다음')
  await press('약속', 'radio')
  // Leaves the choice of the day by going back, without saving there, so the day has to survive in
  // the draft alone.
  await act(async () => router.back())
  await until('compose', () => app.getPathname() === '/message/compose')
  await press('쓰기로 뒤로가기')
  await press('저장')
  await until('the mailbox', () => app.getPathname() === '/calendar')
  const [draft] = await letters(minjun)
  // Month 5 and day 8 match the recipient's birthdate, 1990-05-08. Until the letter is reserved,
  // the day stands only in the plan and scheduledAt stays null.
  expect(draft).toMatchObject({ deliveryMode: 'date', scheduledAt: null, plan: { deliveryMonth: 5, deliveryDay: 8 } })
  await until('the card', () => screen.queryByText('아직 예약 전 · 매년 5월 8일 예정') !== null)

  await act(async () => router.push(`/receive/preview?id=${draft.id}&mailbox=draft`))
  await press('수정하기')
  await press('다음')
  await press('저장하기')
  await press('선택 없이 저장')
  await until('the mailbox', () => app.getPathname() === '/calendar')
  const [letter] = await letters(minjun)
  expect(letter).toMatchObject({ deliveryMode: 'after_death_yearly', deferIfAlive: false })
  // Once the letter is reserved, the plan has to be gone.
  expect(letter).not.toHaveProperty('plan')
})

/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { mailbox, member, personOf } from '@/server/testMembers'
import { storeTokens } from '@/services/session'
import { unfinishedLetters } from '@/stores/letters/composeAutosave'
import { openApp, press, service, type, until } from './app'

test('a letter is written, corrected, kept against a crash, and sent', async () => {
  const minjun = await member(service, '01011110002', '민준')
  const jisu = await member(service, '01011110003', '지수')
  // Has the same phone number as jisu, whose mailbox is checked for the letter at the end.
  await personOf(minjun, { name: '지수', phone: '01011110003' })
  await minjun.call('PATCH', '/me', { birthdate: '1990-03-01' })
  // Stored before the app opens, so that it starts with minjun's session.
  await storeTokens(minjun.token, minjun.refreshToken)
  const app = openApp()

  await press('쓰기', 'tab')
  await press('편지로')
  await press('지수', 'checkbox')
  await press('내용 쓰기')
  // Misspelt on purpose: the spelling check has to turn 오랫만이야 into 오랜만이야, and only the corrected
  // form passes below.
  await type('내용', '오랫만이야')
  await press('맞춤법')
  // Holds back the save until the corrected text is in the autosave, since sending empties it.
  await until('the autosave', () => unfinishedLetters()[0]?.draft.body === '오랜만이야')
  await press('저장')
  await press('다음')
  await press('지금 보내기')
  await press('그냥 보내기')
  await until('the mailbox', () => app.getPathname() === '/calendar')

  expect(await mailbox(jisu)).toContainEqual(expect.objectContaining({ body: '오랜만이야' }))
  expect(unfinishedLetters()).toEqual([])
})

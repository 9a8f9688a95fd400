/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { member } from '@/server/testMembers'
import { service } from './app'
import { restart } from './restart'

/**
 * Typed in one run of the app and looked for in the next.
 */
const WORDS = '터널에서 쓰는 편지'

/** Signs a new user in on this phone, which then knows them or has yet to read them. */
async function signIn(phone: string, name: string, isRead: boolean) {
  const { token, refreshToken, user, call } = await member(service, phone, name)
  await call('PATCH', '/me', { birthdate: '1990-03-01' })
  // Required at each call, not imported once, so that the stores are those of the run that is
  // current at that moment.
  const { useAuthStore }: typeof import('@/stores/account/auth') = require('@/stores/account/auth')
  const { storeTokens }: typeof import('@/services/session') = require('@/services/session')
  // Logging out comes before the new tokens are stored, so it can't take them along.
  useAuthStore.getState().logout()
  await storeTokens(token, refreshToken)
  // Without this the phone holds only the tokens, and the app has yet to ask the service whose
  // they are.
  if (isRead) useAuthStore.getState().setUser(user)
}

/** Gives what brings the network back. */
function loseNetwork() {
  const { AxiosError, defaults } = require('axios')
  const { adapter } = defaults
  defaults.adapter = async () => {
    // Fails without a response, as axios does when a request gets no connection.
    throw new AxiosError('Network Error', AxiosError.ERR_NETWORK)
  }
  return () => {
    defaults.adapter = adapter
  }
}

/**
 * A step of app.ts is 250 ms, so four make a second: 2 seconds are 8 steps.
 */
async function pass(app: ReturnType<typeof restart>, seconds: number) {
  for (let quarter = 0; quarter < 4 * seconds; quarter++) await app.step()
}

async function findLetter() {
  // A fresh run has nothing in memory, so the words can only come from what the phone has saved.
  const app = restart()
  app.openApp()
  await app.press('쓰기', 'tab')
  await app.press('편지로')
  await app.press('이어서 쓰기')
  await app.read(WORDS)
}

test('a letter that is written without any network since the start outlives the app', async () => {
  await signIn('01011110002', '민준', true)
  const app = restart()
  // What brings the network back is ignored here, so this run writes without one until its end.
  loseNetwork()
  app.openApp('/message/compose')
  await app.press('내용 쓰기')
  await app.type('내용', WORDS)
  // Leaves the app time to save the words before the next run begins.
  await pass(app, 2)
  await findLetter()
})

test('once there is a network, who was let in without one is known, and what they write outlives the app', async () => {
  // Parts this test from the run that the first one left behind, before another user signs in.
  restart()
  await signIn('01011110003', '지수', false)
  const app = restart()
  const findNetwork = loseNetwork()
  app.openApp()
  // Keeps the app open for 40 steps without an answer, so it has let the user in before the
  // network returns.
  await pass(app, 10)
  findNetwork()
  await app.press('쓰기', 'tab')
  await app.press('편지로')
  await app.press('지수', 'checkbox') // their own self
  await app.press('내용 쓰기')
  await app.type('내용', WORDS)
  await pass(app, 2)
  await findLetter()
})

/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { screen } from '@testing-library/react-native'
import { impactAsync } from 'expo-haptics'
import { storeTokens } from '@/services/session'
import { useSplashStore } from '@/stores/app/splash'
import { openApp, read, service, step, views } from './app'

// The rest of the library stays real. The mock's recorded calls are what isNoticed counts as felt.
jest.mock('expo-haptics', () => ({ ...jest.requireActual('expo-haptics'), impactAsync: jest.fn(async () => {}) }))

/** Whether something opens above the screens, or is felt. */
const isNoticed = () =>
  views().some(({ type }) => `${type}` === 'Modal') || jest.mocked(impactAsync).mock.calls.length > 0

test('home is drawn behind the splash, keeps still there, and then does what its address asks for', async () => {
  const { token, refreshToken, call } = await service.signIn('01011110001')
  await call('PATCH', '/me', { name: '미나', birthdate: '1990-03-01' })
  await storeTokens(token, refreshToken)
  openApp('/?go=aihelp')

  const steps = []
  // Samples before each step, so that the state right after opening is looked at too.
  while (!useSplashStore.getState().passThrough) {
    steps.push({ isDrawn: !!screen.queryByText(/생각나세요/), isNoticed: isNoticed() })
    await step()
  }
  // At least five samples must show home's text. Without this, the next check would also pass if
  // nothing were drawn behind the splash.
  expect(steps.filter(({ isDrawn }) => isDrawn).length).toBeGreaterThan(4)
  expect(steps.some(({ isNoticed }) => isNoticed)).toBe(false)
  // What go=aihelp asks for has to appear, but after the loop.
  await read('편지 초안이 뚝딱')
})

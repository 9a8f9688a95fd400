/*
 * Checks how authenticateDevice turns the phone's lock level and the answer to the prompt into one
 * word, with both system calls mocked.
 */
import { authenticateAsync, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication'
import { authenticateDevice } from './authentication'

// SecurityLevel keeps its real values, since the code under test compares the level with NONE.
jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication/build/LocalAuthentication.types'),
  getEnrolledLevelAsync: jest.fn(),
  authenticateAsync: jest.fn(),
}))

const broken = () => Promise.reject(new Error())

// In the last case the prompt would fail, which gives "cancelled": "unavailable" thus shows that a
// phone without a lock is not prompted.
test.each([
  ['ok', async () => SecurityLevel.SECRET, async () => ({ success: true })],
  ['cancelled', async () => SecurityLevel.BIOMETRIC_WEAK, async () => ({ success: false, error: 'user_cancel' })],
  ['cancelled', async () => SecurityLevel.SECRET, broken],
  ['cancelled', broken, broken],
  ['unavailable', async () => SecurityLevel.NONE, broken],
])('%s', async (result, level, answer) => {
  jest.mocked(getEnrolledLevelAsync).mockImplementation(level)
  jest.mocked(authenticateAsync).mockImplementation(answer as typeof authenticateAsync)
  expect(await authenticateDevice('확인')).toBe(result)
})

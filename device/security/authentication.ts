import {
  authenticateAsync,
  getEnrolledLevelAsync,
  hasHardwareAsync,
  isEnrolledAsync,
  SecurityLevel,
} from 'expo-local-authentication'

const hasLock = async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE

/** Whether the phone knows its user's face or finger. Fails when it can't tell. */
export const hasBiometrics = async () => (await Promise.all([hasHardwareAsync(), isEnrolledAsync()])).every(Boolean)

/** Has the user prove that the phone is theirs. "unavailable" means that it has no lock. */
export async function authenticateDevice(promptMessage: string): Promise<'ok' | 'cancelled' | 'unavailable'> {
  try {
    if (!(await hasLock())) return 'unavailable'
    const { success } = await authenticateAsync({ promptMessage, cancelLabel: '취소' })
    return success ? 'ok' : 'cancelled'
  } catch {
    return 'cancelled'
  }
}

import { authenticateAsync, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication'

const hasLock = async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE

/** Whether the phone has a lock of its own: face, finger or passcode. */
export const canAuthenticate = () => hasLock().catch(() => false)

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

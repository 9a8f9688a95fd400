import { tokenStore } from '@/device/storage/tokenStore'
import { linkedInviteCode } from '@/domain/people/inviteCode'
import { OTA_RESTART_KEY } from '@/services/restart'
import { useAuthStore } from '@/stores/account/auth'
import { appRevealed } from '@/stores/app/appReady'
import { makeWay } from '@/stores/notices/makeWay'
import { setPendingInvite } from '@/stores/people/pendingInvite'

const HOME = '/(tabs)'
const SIGN_IN = '/(auth)/login'
/** The system may hand the app once more the link it was first opened with. */
const RESTART_MS = 120_000

/** Whether this launch is the restart into an update. Asked once: the next launch is an ordinary one. */
async function hasJustRestarted() {
  const restartedAt = Number(await tokenStore.get(OTA_RESTART_KEY))
  if (!restartedAt) return false
  await tokenStore.remove(OTA_RESTART_KEY).catch(() => {})
  return Date.now() - restartedAt < RESTART_MS
}

async function screenOf(link: string, isLaunch: boolean) {
  if (isLaunch && (await hasJustRestarted())) return HOME
  const inviteCode = linkedInviteCode(link)
  if (inviteCode) {
    setPendingInvite(inviteCode)
    return HOME
  }
  // The share intake takes these up by itself.
  if (link.includes('dataUrl=') && link.includes('ShareKey')) return HOME
  // So does it with these, which also reach an app that is open: whoever writes a letter there stays with it.
  if (/(^|\/)expo-sharing([/?#]|$)/.test(link)) return isLaunch ? HOME : null
  // The sign-in screen that waits for Google's answer gets the same link.
  if (/(^|\/)google-auth([/?#]|$)/.test(link)) return SIGN_IN
  return link
}

/**
 * Where a link from outside leads, or null to stay. The router asks for each before it opens it; `initial` is the one
 * that launched the app.
 */
export async function redirectSystemPath({ path, initial }: { path: string; initial: boolean }) {
  // The router drops what comes while it has no screens yet.
  if (!initial) await appRevealed()
  const screen = await screenOf(path, initial).catch(() => HOME)
  if (screen === SIGN_IN) return screen
  const { token, onboarded } = useAuthStore.getState()
  // In the midst of a sign-up it would only lead back to the first step.
  const isSigningUp = !initial && token !== null && !onboarded
  return !isSigningUp && (await makeWay()) ? screen : null
}

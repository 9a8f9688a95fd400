import { tokenStore } from '@/device/storage/tokenStore'
import { readAppFacts } from '@/device/system/appFacts'
import { downloadUpdate, isUpdateAvailable, setUpdateChannel, updatesEnabled } from '@/device/system/updates'
import { isOlderVersion, type PublishedBuild } from '@/domain/app/appVersion'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { isRestarting, restartForUpdate } from '@/services/restart'
import { wait } from '@/services/wait'
import { useOtaSheetStore } from '@/stores/app/otaSheet'
import { errorText } from './diag'

/** The channel on which owner and test accounts get updates before everybody else. */
const TEST_CHANNEL = 'staging'

const CHANNEL_KEY = 'update_channel_override'
const MIN_VERSION_KEY = 'appUpdate.minVersion'
const SEEN_UPDATE_KEY = 'last_seen_bundle_created'
/** Under these lies when each was last done. */
export const DONE_AT_KEYS = {
  versionCheck: 'appUpdate.lastCheckAt',
  updateCheck: 'appUpdate.lastOtaCheckAt',
  launchUpdate: 'update_channel_launch_applied_at',
}

const VERSION_CHECK_EVERY_MS = 86_400_000
const UPDATE_CHECK_EVERY_MS = 21_600_000
const TEST_UPDATE_CHECK_EVERY_MS = 60_000
const LAUNCH_CHECK_MS = 2500
const LAUNCH_DOWNLOAD_MS = 8000
const NOTES_TIMEOUT_MS = 8000

/** A time that can't be read counts as long ago. */
const isDue = async (key: string, everyMs: number) => !(Date.now() - Number(await tokenStore.get(key)) < everyMs)
const markDone = (key: string) => tokenStore.set(key, String(Date.now()))

export async function loadTestChannelOn(): Promise<boolean> {
  return (await tokenStore.get(CHANNEL_KEY).catch(() => null)) === TEST_CHANNEL
}

async function saveTestChannel(on: boolean) {
  setUpdateChannel(on ? TEST_CHANNEL : null)
  await (on ? tokenStore.set(CHANNEL_KEY, TEST_CHANNEL) : tokenStore.remove(CHANNEL_KEY))
}

export async function restoreUpdateChannel() {
  if (!updatesEnabled() || !(await loadTestChannelOn())) return
  try {
    setUpdateChannel(TEST_CHANNEL)
  } catch {} // updates then come from the usual channel
}

/** Changes the channel and restarts into its newest update. A change that fails leaves everything as it was. */
export async function switchTestChannel(on: boolean): Promise<{ ok: boolean; message?: string }> {
  if (!updatesEnabled()) return { ok: false, message: '앱(TestFlight·설치본)에서만 바꿀 수 있어요' }
  const wasOn = await loadTestChannelOn()
  try {
    await saveTestChannel(on)
    if (await isUpdateAvailable()) await downloadUpdate()
    await restartForUpdate()
    return { ok: true }
  } catch (error) {
    await saveTestChannel(wasOn).catch(() => {})
    return { ok: false, message: errorText(error) }
  }
}

async function applyTestUpdate() {
  if (!updatesEnabled() || !(await loadTestChannelOn())) return false
  if (!(await isDue(DONE_AT_KEYS.launchUpdate, TEST_UPDATE_CHECK_EVERY_MS))) return false
  await restoreUpdateChannel()
  const isAvailable = await Promise.race([isUpdateAvailable(), wait(LAUNCH_CHECK_MS)])
  if (!isAvailable) return false
  const isDownloaded = await Promise.race([downloadUpdate().then(() => true), wait(LAUNCH_DOWNLOAD_MS)])
  if (!isDownloaded) return false
  await markDone(DONE_AT_KEYS.launchUpdate)
  await restartForUpdate()
  return isRestarting()
}

/** Takes the newest test update at launch; true when the app is restarting into it. */
export const applyTestUpdateAtLaunch = (): Promise<boolean> => applyTestUpdate().catch(() => false)

async function refreshMinVersion() {
  if (!(await isDue(DONE_AT_KEYS.versionCheck, VERSION_CHECK_EVERY_MS))) return
  await markDone(DONE_AT_KEYS.versionCheck)
  const answer = await api.get<{ minVersion?: string }>(ENDPOINTS.app.versionCheck).catch(() => null)
  if (answer) await tokenStore.set(MIN_VERSION_KEY, answer.data.minVersion ?? '')
}

/** Rests on what the server last said, so it holds without a network too. */
async function isTooOld() {
  const { version } = readAppFacts()
  const minVersion = await tokenStore.get(MIN_VERSION_KEY)
  return !!version && !!minVersion && isOlderVersion(version, minVersion)
}

async function fetchUpdate() {
  const everyMs = (await loadTestChannelOn()) ? TEST_UPDATE_CHECK_EVERY_MS : UPDATE_CHECK_EVERY_MS
  if (!(await isDue(DONE_AT_KEYS.updateCheck, everyMs))) return
  await markDone(DONE_AT_KEYS.updateCheck)
  if (!updatesEnabled()) return
  try {
    if (await isUpdateAvailable()) await downloadUpdate()
  } catch {} // the next check tries again
}

/** Tells whether the installed app is too old to go on; else fetches what is newer for its next start. */
export async function checkAppUpdate(): Promise<{ blocked: boolean }> {
  await refreshMinVersion()
  if (!(await isTooOld())) await fetchUpdate()
  // Read anew: during a long download another check may have learned more.
  return { blocked: await isTooOld() }
}

async function showWhatsNew() {
  const { updateCreatedAt } = readAppFacts()
  if (!updatesEnabled() || !updateCreatedAt) return
  const until = updateCreatedAt.toISOString()
  const since = await tokenStore.get(SEEN_UPDATE_KEY)
  if (since && until <= since) return
  await tokenStore.set(SEEN_UPDATE_KEY, until)
  if (!since) return // an app just installed has changed nothing for its user
  const { data } = await api.get<{ notes: { text?: string }[] }>(ENDPOINTS.app.releaseNotes, {
    params: { since, until },
    timeout: NOTES_TIMEOUT_MS,
  })
  const notes = data.notes.map(({ text }) => (text ?? '').trim()).filter(Boolean)
  if (notes.length) useOtaSheetStore.getState().open(notes)
}

/** After an update tells once what it has changed. */
export const showWhatsNewIfUpdated = (): Promise<void> => showWhatsNew().catch(() => {})

export const appBuildService = {
  latest: async () => (await api.get<{ android?: PublishedBuild }>(ENDPOINTS.app.latestBuild)).data,
}

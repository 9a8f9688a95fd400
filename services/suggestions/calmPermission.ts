import { getPhotoAccess, type PhotoAccess, requestPhotoAccess } from '@/device/media/photoLibrary'
import { clamp } from '@/domain/math/clamp'
import { wait } from '@/services/wait'
import { uiBusyRemaining } from '@/stores/notices/calm'
import { getSheetOpenCount } from '@/stores/notices/toast'

const SHEET_LIMIT_MS = 15_000
const BUSY_LIMIT_MS = 12_000
const [MIN_LOOK_MS, MAX_LOOK_MS] = [50, 300]

async function waitOut(remainingMs: () => number, limitMs: number) {
  const end = Date.now() + limitMs
  while (remainingMs() > 0 && Date.now() < end) await wait(clamp(remainingMs(), MIN_LOOK_MS, MAX_LOOK_MS))
}

/** Asks only a user who has never been asked, and not over a sheet or in the middle of an entrance. */
export async function requestPhotoPermissionCalm(): Promise<PhotoAccess> {
  const { access } = await getPhotoAccess()
  if (access !== 'undetermined') return access
  await waitOut(() => getSheetOpenCount() * MAX_LOOK_MS, SHEET_LIMIT_MS)
  await waitOut(uiBusyRemaining, BUSY_LIMIT_MS)
  return (await requestPhotoAccess()).access
}

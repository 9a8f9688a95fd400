import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { errorKind, reportDiag } from '@/services/app/diag'
import { isRefusedWith } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { isOfUser, useAuthStore } from '@/stores/account/auth'
import { readSavedJson } from '@/stores/savedJson'
import { userService } from './user'

const PENDING_KEY = 'talvo.pendingProfileSave'
const RETRY_WAITS_MS = [800, 1600]

type BirthPatch = Pick<User, 'birthdate' | 'gender'>
type PendingSave = BirthPatch & { userId: string }

/** The server refuses the values themselves, so sending them again is no use. */
const isValueError = (error: unknown) => isRefusedWith(error, 400, 403, 409, 422)

const forget = () => tokenStore.remove(PENDING_KEY).catch(() => {})

async function save(patch: BirthPatch) {
  const { user } = await userService.update(patch)
  useAuthStore.getState().setUser(user)
  await forget()
}

/** Saves what onboarding asked, over a bad connection too. Gives false when that failed; it is then kept for later. */
export async function saveBirthdateWithRetry(patch: BirthPatch): Promise<boolean> {
  try {
    await withRetry(
      () => save(patch),
      RETRY_WAITS_MS,
      error => !isValueError(error),
    )
    return true
  } catch (error) {
    reportDiag('birthdate_save_failed', { kind: errorKind(error) })
    const userId = useAuthStore.getState().user?.id
    if (userId && !isValueError(error)) {
      const pending: PendingSave = { userId, ...patch }
      await tokenStore.set(PENDING_KEY, JSON.stringify(pending)).catch(() => {})
    }
    return false
  }
}

async function resume() {
  const pending = await readSavedJson<PendingSave>(PENDING_KEY)
  const { user } = useAuthStore.getState()
  if (!user || !pending || !isOfUser(pending.userId)) return
  if (user.birthdate && user.gender) return forget()
  try {
    await save({ birthdate: pending.birthdate, gender: pending.gender })
    reportDiag('birthdate_resaved', {}, 'resaved')
  } catch (error) {
    if (isValueError(error)) return forget()
    reportDiag('birthdate_resave_failed', { kind: errorKind(error) }, 'resave_failed')
  }
}

let isResuming = false

/** Sends what an earlier save left behind, if it belongs to the signed-in user. */
export async function resumePendingProfileSave() {
  if (isResuming) return
  isResuming = true
  await resume().finally(() => {
    isResuming = false
  })
}

/*
 * Reads whose letters the user accepts from the auth store and changes it through the server.
 * Choosing contacts takes two steps in a fixed order: the phone numbers are hashed and uploaded,
 * and only if that worked is the mode saved. Both steps report their own failures, so a caller has
 * nothing to catch.
 */
import { useMutation } from '@tanstack/react-query'
import { askForContacts } from '@/device/sharing/contacts'
import { openAppSettings } from '@/device/system/appSettings'
import { useSetReceivePref, useSyncContacts } from '@/services/account/accountQueries'
import { collectContactPhoneHashes, reportFailedSync, type SyncProgress } from '@/services/people/contacts'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import type { ReceiveOption } from './receiveOptions'

const askForPermission = () =>
  sheetAlert('권한 필요', '연락처 접근 권한을 허용해야 이 기능을 쓸 수 있어요.', [
    { text: '취소', style: 'cancel' },
    { text: '설정으로 이동', onPress: openAppSettings },
  ])

/** Gives whether the server has the phone's contacts now; if not, the user has been told why. */
async function syncContacts(upload: (hashes: string[]) => Promise<unknown>) {
  // Moved on before each step begins, so that a throw is reported with the step it came from. The
  // count stays 0 until the hashes are there.
  let progress: SyncProgress = { step: 'permission', contactCount: 0 }
  const startedAt = Date.now()
  try {
    if ((await askForContacts()) === 'none') {
      askForPermission()
      return false
    }
    progress = { step: 'collect', contactCount: 0 }
    const hashes = await collectContactPhoneHashes()
    progress = { step: 'upload', contactCount: hashes.length }
    await upload(hashes)
    return true
  } catch (error) {
    reportFailedSync(progress, error, Date.now() - startedAt)
    sheetAlert('실패', '연락처를 동기화하지 못했어요. 잠시 후 다시 시도해 주세요.')
    return false
  }
}

/** Whose letters the user accepts. Nothing changes on screen ahead of the server. */
export function useReceiveMode() {
  const mode = useAuthStore(({ user }) => user?.receivePref ?? 'all')
  const { mutateAsync: setMode, isPending: isSaving } = useSetReceivePref()
  const { mutateAsync: upload } = useSyncContacts()
  // Wrapped in a mutation so that `isSyncing` covers the permission question and the collecting
  // too, not just the upload.
  const { mutateAsync: sync, isPending: isSyncing } = useMutation({ mutationFn: () => syncContacts(upload) })

  const resync = async () => {
    if (await sync()) showToast('연락처를 다시 동기화했어요')
  }
  const select = async ({ key, phrase }: ReceiveOption) => {
    if (isSaving || isSyncing) return
    // Contacts can be chosen again to upload them afresh; any other mode in force just gets a
    // toast.
    if (key === mode) return key === 'contacts' ? resync() : showToast(`지금 ${phrase} 설정돼 있어요`)
    if (key === 'contacts' && !(await sync())) return
    // The save is not awaited: `select` returns while `isSaving` holds off further choices.
    setMode(key).then(
      () => showToast(`${phrase} 바꿨어요`),
      () => showTryLater('저장에 실패했어요'),
    )
  }
  return { mode, isSaving, isSyncing, select, resync }
}

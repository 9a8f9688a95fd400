/*
 * Holds the will that is open together with its typed text, and runs the four requests on it:
 * save, seal, unseal and delete. Sealing goes through the same storing step as saving, so the text
 * reaches the server before the seal. Failures end in a notice here instead of being thrown, and
 * the confirm functions put an alert in front of the steps that need consent.
 */
import { useState } from 'react'
import { useEditedText } from '@/components/kit/text/useEditedText'
import type { LegacyWill } from '@/domain/records/legacy/legacy'
import {
  useDeleteLegacyWill,
  useSaveLegacyWill,
  useSealLegacyWill,
  useUnsealLegacyWill,
} from '@/services/legacy/legacyWillsQueries'
import { refusalOf } from '@/services/refusal'
import { showTryLater } from '@/stores/notices/failure'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const CANCEL = { text: '취소', style: 'cancel' } as const
const SEALED_ELSEWHERE = '다른 기기에서 봉인한 유언장이에요\n봉인을 해제하면 쓰던 글을 저장할 수 있어요'

/** The will that is open in the editor, and all that can be done with it. No failure drops what was typed. */
export function useWillDraft(recipientId: string, listed: LegacyWill | undefined, close: () => void) {
  // The list is empty while it is fetched anew, and lacks a hidden person's will while the private view is locked.
  const [will, setWill] = useState(listed)
  // A changed entry in the list replaces the held one during rendering, and the next pass finds
  // both equal and stops. A missing entry changes nothing, so the last known will stays.
  if (listed && listed !== will) setWill(listed)
  const draft = useEditedText(will ?? null, ({ willText }) => willText, `will ${recipientId}`)
  const { text, isDirty } = draft
  // The version that unsealing and deleting send: the held will if it is sealed, otherwise the one
  // that the draft rests on.
  const shown = will?.willSealedAt ? will : draft.base

  const saving = useSaveLegacyWill()
  const sealing = useSealLegacyWill()
  const unsealing = useUnsealLegacyWill()
  const deleting = useDeleteLegacyWill()

  // Gives the saved will, or undefined after a failure, which is how save and seal know whether to
  // go on.
  const store = async () => {
    try {
      const saved = await draft.save((willText, known) => saving.mutateAsync({ recipientId, willText, known }))
      setWill(saved)
      return saved
    } catch (error) {
      const { error: code } = refusalOf(error)
      // 'changed_since' gets no notice from here, a seal from elsewhere gets its own, and other
      // failures get the general one.
      if (code === 'sealed') showToast(SEALED_ELSEWHERE, 'error', LONG_TOAST_MS)
      else if (code !== 'changed_since') showTryLater('저장에 실패했어요', error)
    }
  }
  const save = async () => {
    if (!(await store())) return
    showToast('저장했어요')
    close()
  }
  const seal = async () => {
    // Sealing takes what the server has just returned, so a failed save stops before it.
    const saved = await store()
    if (!saved) return
    await sealing.mutateAsync(saved).then(
      () => showToast('유언장이 봉인됐어요'),
      error => showTryLater('봉인에 실패했어요', error),
    )
  }
  const unseal = async () => {
    if (!shown) return
    await unsealing.mutateAsync(shown).then(
      () => showToast('봉인이 해제됐어요'),
      error => showTryLater('봉인 해제에 실패했어요', error),
    )
  }
  const remove = async () => {
    // The editor closes only after the deletion has succeeded.
    if (shown) await deleting.mutateAsync(shown).then(close, error => showTryLater('삭제하지 못했어요', error))
  }

  return {
    will,
    text,
    type: draft.type,
    isDirty,
    isSaving: saving.isPending,
    isSealing: sealing.isPending,
    isUnsealing: unsealing.isPending,
    isBusy: [saving, sealing, unsealing, deleting].some(({ isPending }) => isPending),
    save,
    confirmSeal: () =>
      modalAlert(
        '유언장을 봉인할까요?',
        '봉인하면 이 내용과 시각이 기록됩니다. 다시 열어 수정하면 새 시각으로 다시 봉인돼요.',
        [CANCEL, { text: '봉인하기', onPress: seal }],
      ),
    confirmUnseal: () =>
      modalAlert('봉인 해제', '봉인을 해제하면 내용을 다시 수정할 수 있어요. 기존 봉인 시각은 무효가 됩니다.', [
        CANCEL,
        { text: '해제하기', style: 'destructive', onPress: unseal },
      ]),
    confirmDelete: () =>
      modalAlert('유언장 삭제', '이 유언장을 삭제할까요? 되돌릴 수 없어요.', [
        CANCEL,
        { text: '삭제', style: 'destructive', onPress: remove },
      ]),
  }
}

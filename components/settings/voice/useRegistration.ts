/*
 * Takes a new voice from the recorder through a preview to the server. A take handed to onAttach
 * goes to offer, which opens the preview. Saving closes the preview and sends the take, and an
 * error other than voice_silent offers the same take again. When the saved voice is not the active
 * one, a delayed question can pass its id on to useVoiceChoice.
 */
import { useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import type { VoiceTake } from '@/domain/media/voiceTake'
import { useAddVoice, useVoices } from '@/services/account/accountQueries'
import { refusalOf } from '@/services/refusal'
import { failureText, showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { dismissToast, LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { useVoiceChoice } from './useVoiceChoice'

const QUESTION_AFTER_MS = 600
const RETAKE_AFTER_MS = 400
const TOO_NOISY = '등록에 실패했어요\n조용한 곳에서 다시 녹음해 주세요'

function tellFailure(error: unknown) {
  const code = refusalOf(error).error
  // An error without a code says nothing about the recording, so the user is asked to try later
  // rather than to record again.
  if (!code) showTryLater('저장에 실패했어요')
  else if (code === 'not_configured') showTryLater('아직 이 기능을 쓸 수 없어요')
  else showToast(code === 'voice_silent' ? failureText(error, TOO_NOISY) : TOO_NOISY, 'error', LONG_TOAST_MS)
}

/** The way of a new voice: recorded, heard, saved. */
export function useRegistration() {
  // Also true while the list has not been loaded, since data is undefined then.
  const isFirst = !useVoices().data?.activeId
  const addition = useAddVoice()
  const choice = useVoiceChoice()
  const askLater = useLater()
  const reopenLater = useLater()
  const [isRecorderOpen, setRecorderOpen] = useState(false)
  const [take, setTake] = useState<VoiceTake | null>(null)
  const [preview, setPreview] = useState<'closed' | 'open' | 'retaking'>('closed')
  const isPreviewShown = useSheetTurn(preview === 'open')

  const offer = (offered: VoiceTake) => {
    setTake(offered)
    setPreview('open')
  }
  const askToUse = (id: string) => {
    // It would lie over the question.
    dismissToast()
    sheetAlert(
      '이 목소리를 사용할까요?',
      '방금 녹음한 목소리를 앞으로 만드는 낭독 영상에 쓸까요?\n지금은 이전에 쓰던 목소리가 쓰이고 있어요.',
      [
        { text: '그대로 두기', style: 'cancel' },
        { text: '이 목소리 사용하기', onPress: () => choice.run(id) },
      ],
    )
  }
  const save = () => {
    // The preview has to be open, so a press that comes after it has closed does not send the take
    // a second time.
    if (!take || preview !== 'open') return
    setPreview('closed')
    addition.mutateAsync(take).then(
      // The answer knows whether the voice is in use; the list here may never have been loaded.
      ({ voices: [saved], activeId }) => {
        // With voices [b, a] and activeId a, the new voice b is a spare and the question follows.
        // If activeId is b, the toast alone is enough.
        const isSpare = saved && saved.id !== activeId
        const use = isSpare ? '사용하려면 썸네일을 눌러 선택해 주세요' : '앞으로 만드는 낭독 영상에 이 목소리를 써요'
        showToast(`목소리를 보관함에 저장했어요\n${use}`, 'success', LONG_TOAST_MS)
        if (isSpare) askLater(QUESTION_AFTER_MS, () => askToUse(saved.id))
      },
      error => {
        tellFailure(error)
        // A reading of two minutes is not lost to the network.
        if (refusalOf(error).error !== 'voice_silent') offer(take)
      },
    )
  }

  const record = () => setRecorderOpen(true)
  return {
    record,
    /** The voice that was saved last. */
    newId: addition.data?.voices[0]?.id,
    recorder: { visible: isRecorderOpen, onClose: () => setRecorderOpen(false), onAttach: offer },
    preview: {
      visible: isPreviewShown,
      take,
      isFirst,
      isSaving: addition.isPending,
      save,
      retake: () => setPreview('retaking'),
      onClose: () => setPreview('closed'),
      onClosed: () => {
        // Only a retake leads back to the recorder. Closing or saving leaves 'closed' here, and
        // nothing reopens.
        if (preview === 'retaking') reopenLater(RETAKE_AFTER_MS, record)
      },
    },
  }
}

export type Registration = ReturnType<typeof useRegistration>

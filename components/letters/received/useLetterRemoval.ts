import { useNavigation } from 'expo-router'
import { useState } from 'react'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useDeleteMemorial } from '@/services/letters/memorialQueries'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

/** Hides or deletes a received letter, and then leaves its screen. */
export function useLetterRemoval(id: string, goBack: () => void) {
  const navigation = useNavigation()
  const { setPrivate, hideNow } = usePrivateView()
  const { mutate, isPending, isSuccess } = useDeleteMemorial()
  const [isHidden, setHidden] = useState(false)
  const leave = () => {
    // The user may have gone elsewhere while the service was asked.
    if (navigation.isFocused()) goBack()
  }

  const togglePrivateMemorial = async (isPrivate = false) => {
    const hide = !isPrivate
    if (!(await setPrivate('memorial', id, hide, { deferHide: true }))) return
    showToast(hide ? '나만 보기로 가렸어요\n나 > 나만 보기에서 볼 수 있어요' : '나만 보기를 풀었어요')
    if (!hide) return
    setHidden(true)
    leave()
    hideNow('memorial', id)
  }

  const askToDelete = () =>
    sheetAlert('편지 삭제', '이 편지를 삭제할까요? 되돌릴 수 없어요.', [
      { text: '취소', style: 'cancel' },
      {
        text: '삭제',
        style: 'destructive',
        onPress: () => mutate(id, { onSuccess: leave, onError: () => showTryLater('삭제하지 못했어요') }),
      },
    ])

  return { togglePrivateMemorial, askToDelete, isDeleting: isPending || isSuccess, isLeaving: isHidden || isSuccess }
}

export type LetterRemoval = ReturnType<typeof useLetterRemoval>

import { useQueryClient } from '@tanstack/react-query'
import { useNavigation } from 'expo-router'
import { useEffect, useState } from 'react'
import { planOf } from '@/domain/delivery/plan'
import { mailboxOf } from '@/domain/letters/arrival'
import { lettersStillGoing, withWaitingLetters } from '@/domain/people/waitingLetters'
import type { Message } from '@/domain/records/letters/message'
import { tellPrivate, usePrivateView } from '@/services/account/privateViewQueries'
import { useDeleteMemorial } from '@/services/letters/memorialQueries'
import { useDeleteMessage, useUpdateMessage } from '@/services/letters/messageQueries'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

const DELETE_QUESTION = '이 편지를 삭제할까요? 되돌릴 수 없어요.'

/** Hides or deletes a received letter or one of the user's own, and then leaves its screen. */
export function useLetterRemoval(kind: 'memorial' | 'message', id: string, goBack: () => void, afterDelete = goBack) {
  const navigation = useNavigation()
  const { setPrivate, hideNow } = usePrivateView()
  const deletions = { memorial: useDeleteMemorial(), message: useDeleteMessage() }
  const { mutateAsync: update } = useUpdateMessage()
  const { isPending, isSuccess } = deletions[kind]
  const [isHidden, setHidden] = useState(false)
  const isLeaving = isHidden || isSuccess
  const cache = useQueryClient()
  // Its screen shows it while it leaves. After that a notification or a link that still names it must not bring it back.
  useEffect(() => {
    if (isLeaving) return () => cache.removeQueries({ queryKey: [kind, id] })
  }, [isLeaving, cache, kind, id])

  const leave = (go: () => void) => {
    // The user may have gone elsewhere while the service was asked.
    if (navigation.isFocused()) go()
  }

  const togglePrivate = async (isPrivate = false, isSent = false) => {
    const hide = !isPrivate
    if (!(await setPrivate(kind, id, hide, { deferHide: true }))) return
    tellPrivate(hide, isSent)
    if (!hide) return
    setHidden(true)
    leave(goBack)
    hideNow(kind, id)
  }

  const remove = (own?: Message) => {
    const outcome = {
      onSuccess: () => leave(afterDelete),
      onError: (error: unknown) => showTryLater('삭제하지 못했어요', error),
    }
    if (own) deletions.message.mutate(own, outcome)
    else deletions.memorial.mutate(id, outcome)
  }
  /** Lays a letter that waits among the drafts. Its day is proposed again once it is to leave after all. */
  const hold = (own: Message) =>
    update({ id, data: { status: 'scheduled', plan: planOf(own) }, from: own.version }).then(
      () => showToast('보내지 않고 임시 편지함에 두었어요'),
      error => showTryLater('임시 편지함에 두지 못했어요', error),
    )
  /** One of the user's own letters is deleted as it is shown. Whoever only isn't ready to send it can keep it. */
  const askToDelete = (own?: Message) =>
    sheetAlert('편지 삭제', own?.sentAt ? `${DELETE_QUESTION}\n이미 받은 분의 편지함에는 남아요.` : DELETE_QUESTION, [
      { text: '취소', style: 'cancel' },
      ...(own && mailboxOf(own) === 'scheduled'
        ? [{ text: '보내지 않고 임시 편지함에 두기', isQuiet: true, onPress: () => hold(own) }]
        : []),
      { text: '삭제', style: 'destructive', onPress: () => remove(own) },
    ])

  /** Hides one of the user's own letters, or shows it again. Whoever hides one that waits learns that it still goes out. */
  const toggleOwn = (own: Message) => {
    const waiting = own.isPrivate ? [] : lettersStillGoing([own])
    if (waiting.length === 0) return togglePrivate(own.isPrivate, !!own.sentAt)
    sheetAlert('나만 보기', withWaitingLetters('이 편지를 나만 보기로 가릴까요?', waiting), [
      { text: '취소', style: 'cancel' },
      { text: '편지 삭제', onPress: () => askToDelete(own) },
      { text: '나만 보기', onPress: () => togglePrivate() },
    ])
  }

  return { togglePrivate, toggleOwn, askToDelete, isDeleting: isPending || isSuccess, isLeaving }
}

export type LetterRemoval = ReturnType<typeof useLetterRemoval>

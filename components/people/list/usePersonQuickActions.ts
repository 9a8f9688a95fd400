/*
 * Binds the queries and mutations about a person to the questions and toasts around them. Pinning
 * starts at once, hiding asks only if letters are waiting, while unblocking, blocking and deleting
 * go through a question first. What follows a question reports through `toastLater` or
 * `failLater`, whereas a pin announces its success before the server has answered. The waiting
 * letters come from the loaded messages and are worked out anew at each call.
 */
import { askDespiteLetters, askToBlock } from '@/components/letters/askDespiteLetters'
import { deletionQuestion } from '@/domain/people/deletionQuestion'
import { nim, withObjParticle } from '@/domain/people/names'
import { lettersStillGoing, withWaitingLetters } from '@/domain/people/waitingLetters'
import type { Recipient } from '@/domain/records/people/recipient'
import { tellPrivate, usePrivateView } from '@/services/account/privateViewQueries'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useAddBlock, useBlocks, useRemoveBlock } from '@/services/people/blockQueries'
import { useDeleteRecipient, useSetRecipientPinned } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { failureText, GENERAL_FAILURE, showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const PINNED_TOAST_MS = 220
/** By then the sheet that asked has gone. */
const ANSWER_TOAST_MS = 400

const toastLater = (...toast: Parameters<typeof showToast>) => setTimeout(showToast, ANSWER_TOAST_MS, ...toast)
/**
 * Takes the message first and the error later, so it can stand as the second argument of `then`.
 */
const failLater = (message: string) => (error: unknown) =>
  toastLater(failureText(error, `${message}\n${GENERAL_FAILURE}`), 'error', LONG_TOAST_MS)

/** What a user can do with someone without opening their page. Each action asks first where needed, and tells how it went. */
export function usePersonQuickActions() {
  const { enabled: pvEnabled, setPrivate } = usePrivateView()
  const { data: blocks } = useBlocks()
  const pin = useSetRecipientPinned()
  const block = useAddBlock()
  const unblock = useRemoveBlock()
  const remove = useDeleteRecipient()
  const { data: letters } = useMessages()
  const { data: readers } = useLegacy()
  const guardians = useAuthStore(({ user }) => user?.guardians)
  const entrusted = { guardians, readers }

  // Finds nothing for someone without a phone, nor before the blocks have loaded.
  const blockedEntryOf = ({ phone }: Recipient) => (phone ? blocks?.find(entry => entry.phone === phone) : undefined)
  const askUnblock = (blockId: string, person: Recipient | string) => {
    const allow = () =>
      unblock.mutateAsync(blockId).then(() => toastLater('차단을 해제했어요', 'info'), failLater('해제하지 못했어요'))
    sheetAlert('차단 해제', `${nim(person)}의 차단을 해제할까요? 지금부터 오는 새 편지부터 다시 받아요.`, [
      { text: '취소', style: 'cancel' },
      { text: '해제', onPress: allow },
    ])
  }

  return {
    pvEnabled,
    blockedEntryOf,
    askUnblock,

    togglePin: ({ id, pinnedAt }: Recipient, { beforeApply }: { beforeApply?: () => void } = {}) => {
      const message = pinnedAt ? '고정을 풀었어요' : '맨 위에 고정했어요'
      // Success is told without waiting for the answer. A refusal within 220 ms cancels this
      // toast; a later one puts its own after it.
      const success = setTimeout(showToast, PINNED_TOAST_MS, message)
      // The new state is the opposite of what the row showed when pressed, so `pinnedAt` must be
      // that of the current person.
      pin.mutateAsync({ id, pinned: !pinnedAt, beforeApply }).catch(() => {
        clearTimeout(success)
        showTryLater('고정을 바꾸지 못했어요')
      })
    },

    /** With `onHidden`, which is called once it has worked, whoever is hidden stays listed for now. */
    togglePrivate: (person: Recipient, onHidden?: () => void) => {
      // Kept from the moment of the press, so the request, the notice and `onHidden` agree on the
      // direction even if a question stands in between.
      const { id, isPrivate } = person
      const toggle = async () => {
        // Without success nothing more is told here, and `onHidden` is not called.
        if (!(await setPrivate('recipient', id, !isPrivate, { deferHide: !!onHidden }))) return
        tellPrivate(!isPrivate)
        // Showing someone again never calls `onHidden`.
        if (!isPrivate) onHidden?.()
      }
      // Only hiding can call for a word about letters; showing someone again goes ahead without a
      // question.
      const waiting = isPrivate ? [] : lettersStillGoing(letters, person)
      if (waiting.length === 0) return toggle()
      askDespiteLetters('나만 보기', `${withObjParticle(person)} 나만 보기로 가릴까요?`, waiting, {
        text: '나만 보기',
        onPress: toggle,
      })
    },

    toggleBlock: (person: Recipient) => {
      const { phone, name } = person
      // A block is made by phone number, so without one there is nothing to ask.
      if (!phone) return
      const entry = blockedEntryOf(person)
      // The same action works both ways: a number that is already blocked leads to the question
      // about unblocking and ends here.
      if (entry) return askUnblock(entry.id, person)
      const refuse = () =>
        block.mutateAsync({ phone, name }).then(() => toastLater('차단했어요', 'info'), failLater('차단하지 못했어요'))
      askToBlock(person, lettersStillGoing(letters, person), refuse)
    },

    // Only prepares the question and neither asks nor deletes. The letters are already worked into
    // it here, while `askDelete` hands them to `askDespiteLetters` separately.
    deletionOf: (person: Recipient) => {
      const waiting = lettersStillGoing(letters, person)
      return {
        question: withWaitingLetters(deletionQuestion(person, entrusted), waiting),
        hasWaiting: waiting.length > 0,
      }
    },
    askDelete: (person: Recipient) => {
      const forget = () =>
        remove.mutateAsync(person.id).then(() => toastLater('인연에서 삭제했어요'), failLater('삭제하지 못했어요'))
      askDespiteLetters('인연 삭제', deletionQuestion(person, entrusted), lettersStillGoing(letters, person), {
        text: '삭제',
        style: 'destructive',
        onPress: forget,
      })
    },
  }
}

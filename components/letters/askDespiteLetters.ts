/*
 * Builds the question sheets shown before somebody is cut off, with one more button when letters
 * are still waiting for them. The asking function is general: its caller brings the wording and
 * the answer button, as the one for blocking does here.
 */
import { openRoute } from '@/components/kit/screens/openRoute'
import { type Who, withNimGa } from '@/domain/people/names'
import { withWaitingLetters } from '@/domain/people/waitingLetters'
import type { Message } from '@/domain/records/letters/message'
import { type SheetAlertButton, sheetAlert } from '@/stores/notices/sheetAlert'
import { MAILBOX_PATH } from './own/letterOrigin'

export const SHOW_WAITING = '보낼 편지 보기'
export const showWaiting = () => openRoute({ path: MAILBOX_PATH, params: { mailbox: 'scheduled' } })

/** Asks before somebody is hidden, blocked or deleted, whom letters still reach, and offers the way to those letters. */
export const askDespiteLetters = (
  title: string,
  question: string,
  waiting: readonly Message[],
  answer: SheetAlertButton,
) =>
  sheetAlert(title, withWaitingLetters(question, waiting), [
    { text: '취소', style: 'cancel' },
    ...(waiting.length > 0 ? [{ text: SHOW_WAITING, onPress: showWaiting }] : []),
    answer,
  ])

/**
 * `block` hangs on the destructive button alone, so cancelling or going to the waiting letters
 * leaves the person unblocked.
 */
export const askToBlock = (who: Who, waiting: readonly Message[], block: () => void) =>
  askDespiteLetters('발신인 차단', `${withNimGa(who)} 보내는 편지를 더 이상 받지 않을까요?`, waiting, {
    text: '차단',
    style: 'destructive',
    onPress: block,
  })

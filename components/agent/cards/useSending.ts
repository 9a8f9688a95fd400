/*
 * Sends a letter or a postcard from within the talk and tells how it ended, in the talk or, once
 * the user has left it, by a notice. A sending is meant to pass through `unlessSent`, which
 * settles what an earlier try did, then `askToSend`, then `send`, which checks the balance and
 * delivers. The notes on each letter and the single `sendingKey` live in the `useAgentLetters`
 * store rather than in the component, so a sending outlasts the screen and holds back a second one
 * meanwhile.
 */
import { type Href, router } from 'expo-router'
import { useEffect, useRef } from 'react'
import type { Talk } from '@/components/agent/talk'
import { deliverLetter } from '@/components/delivery/save/deliverLetter'
import { type Beginning, startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { errorHaptic, successHaptic } from '@/device/system/haptics'
import { NO_TITLE } from '@/domain/delivery/letterRecord'
import { type SaveOptions, sendCostMl } from '@/domain/delivery/sendOptions'
import { withEge } from '@/domain/people/names'
import type { AgentCard } from '@/domain/records/letters/agent'
import type { LetterMedium } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { AttachmentUploadError } from '@/services/letters/message'
import { useDeleteMessage, useLetterCalls } from '@/services/letters/messageQueries'
import { isNotFound, isRefusedWith, refusalOf } from '@/services/refusal'
import { balanceMl } from '@/stores/account/auth'
import { agentNotes, forgetAgentLetter, useAgentLetters } from '@/stores/letters/agentLetters'
import { useMessageStore } from '@/stores/letters/message'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert, useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { whereabouts } from './whereabouts'

const SENT_MAILBOX: AgentCard = {
  kind: 'route',
  solo: true,
  label: '보낸 편지함 보기',
  action: { path: '/(tabs)/calendar', params: { mailbox: 'sent' } },
}

/**
 * Defaults that `recordOf` lays beneath the draft. `dropRefused` names the same 'scheduled' status
 * when it deletes a record, so the two have to agree.
 */
const SENT_AT_ONCE: ComposeDraft = {
  linkPreview: null,
  status: 'scheduled',
  deliveryMode: 'live_share',
  scheduledAt: null,
  deferIfAlive: true,
  repeat: false,
  bodyHandEdited: false,
  aiOriginalBody: null,
}

/** A draft or a postcard of the talk, ready to go. `key` tells it from the others. */
export type Outgoing = { key: string; beginning: Beginning; screen?: Href; onSent?: () => void }

/**
 * The order of the spreads matters: the draft's own fields win over the defaults, while
 * `isPractice`, the title and the attachments come last and win over the draft. An empty title
 * becomes `NO_TITLE`.
 */
const recordOf = ({ title, attachments = [], ...draft }: ComposeDraft): ComposeDraft => ({
  ...SENT_AT_ONCE,
  ...draft,
  // The agent wrote it, and the user's own style isn't learned from it.
  isPractice: true,
  title: title || NO_TITLE,
  attachments,
})

const tellVeluShort = (what: string, ml: number) =>
  sheetAlert('벨루가 부족해요', `${what} 보내려면 벨루 ${ml}ml가 필요해요.`, [
    { text: '닫기', style: 'cancel' },
    { text: '벨루 채우러 가기', onPress: () => router.push('/settings/points?tab=charge') },
  ])

/**
 * Goes from the reasons that the server names, over a failed upload, to a general alert, which
 * alone offers the compose screen.
 */
function tellFailure(failure: unknown, isPostcard: boolean, openInCompose: () => void) {
  errorHaptic()
  // The usual letter price stands in when the refusal names no cost.
  const { error, message, cost = LETTER_SEND_COST_ML } = refusalOf(failure)
  if (error === 'insufficient_points') return tellVeluShort(isPostcard ? '엽서 한 통을' : '편지 한 통을', cost)
  if (error === 'daily_limit') {
    return sheetAlert('오늘은 여기까지예요', message || '오늘은 편지를 아주 많이 보내셨어요. 내일 다시 보내 주세요.')
  }
  if (failure instanceof AttachmentUploadError) {
    return showToast('사진을 올리지 못했어요\n네트워크가 안정적인 곳에서 다시 시도해 주세요', 'error')
  }
  sheetAlert('보내지 못했어요', '잠시 뒤 다시 시도하거나, 작성 화면에서 이어 보낼 수 있어요.', [
    { text: '닫기', style: 'cancel' },
    { text: '작성 화면 열기', onPress: openInCompose },
  ])
}

export function askToSend(person: Recipient, isPostcard: boolean, what: string, onSend: () => void) {
  // A second tap may come before the question shows.
  if (useSheetAlertStore.getState().current) return
  const cost = `벨루 ${LETTER_SEND_COST_ML}ml가 쓰이고, 보낸 ${isPostcard ? '엽서' : '편지'}는 되돌릴 수 없어요.`
  sheetAlert(`${withEge(person)} 보낼까요?`, `${what} ${cost}`, [
    { text: '취소', style: 'cancel' },
    { text: '보내기', onPress: onSend },
  ])
}

/** The server has said no, so the letter has certainly not gone out; unless that is why. */
const isRefused = (error: unknown) => isRefusedWith(error, 400, 409, 429) && refusalOf(error).error !== 'already_sent'

export type SendState = 'unsent' | 'sending' | 'sent'
export type Sending = ReturnType<typeof useSending>

/** Sends drafts and postcards from within the talk, one at a time and each only once. */
export function useSending(talk: Talk) {
  const calls = useLetterCalls()
  const unlessWriting = useUnlessWriting()
  const { mutateAsync: remove } = useDeleteMessage()
  const { sendingKey, letters } = useAgentLetters()
  // A sending goes on when the user leaves the talk, which then can't tell how it ended.
  const isLeft = useRef(false)
  // Set back to false on mount as well, because React may run an effect's cleanup and then the
  // effect again, which would otherwise leave a visible talk marked as left.
  useEffect(() => {
    isLeft.current = false
    return () => {
      isLeft.current = true
    }
  }, [])

  const openInCompose = ({ key, beginning, screen }: Outgoing) =>
    unlessWriting(() =>
      startLetter(beginning, screen, href => {
        // The record and save key of an earlier try go into the compose store before the route
        // changes, so that the screen already finds them when it opens.
        const { saveKey, written } = agentNotes(key).read()
        useMessageStore.setState({ draftWritten: written, draftSaveKey: saveKey })
        router.push(href)
      }),
    )

  // `onSent` and the haptic run even when the user has left; only the place of the message
  // differs. `made` lists the media that are still being produced for the letter.
  const tellSent = ({ beginning, onSent }: Outgoing, made: LetterMedium[] = []) => {
    onSent?.()
    successHaptic()
    const { recipients: [person] = [], postcard } = beginning.draft
    const sent = `${withEge(person ?? '')} ${postcard ? '엽서를 ' : ''}보냈어요`
    if (isLeft.current) return showToast(sent)
    const more = made.length > 0 ? ' 영상·음악은 뒤에서 만들어져요.' : ''
    talk.say(`${sent}. 보낸 편지함에서 볼 수 있어요.${more}`, [SENT_MAILBOX])
  }
  const fail = (outgoing: Outgoing, failure: unknown) => {
    const isPostcard = !!outgoing.beginning.draft.postcard
    // By now the user may be writing another letter, which must not give way to this one.
    if (isLeft.current) showTryLater(`${isPostcard ? '엽서' : '편지'}를 보내지 못했어요`)
    else tellFailure(failure, isPostcard, () => openInCompose(outgoing))
  }

  /** What the server won't send is not to stay among the drafts either. */
  const dropRefused = async (key: string, failure: unknown) => {
    const { written, saveKey } = agentNotes(key).read()
    // Notes are forgotten in two cases: the server no longer knows the letter, or it refused a
    // written one and the deletion worked. After a 429, for example, the record is deleted first.
    // A lost connection or an 'already_sent' refusal keeps the notes, so that `unlessSent` can
    // later ask what became of the letter.
    const isGone =
      isNotFound(failure) ||
      (written &&
        isRefused(failure) &&
        (await remove({ id: written.id, status: 'scheduled', version: saveKey ?? '' }).then(
          () => true,
          () => false,
        )))
    if (isGone) forgetAgentLetter(key)
  }

  // Takes the lock without looking at it, so callers check `isFree` first and must not await
  // anything in between. The `finally` frees it after a failure too; otherwise nothing could be
  // sent any more.
  const whileSending = async <Result>(key: string, work: () => Promise<Result>) => {
    useAgentLetters.setState({ sendingKey: key })
    try {
      return await work()
    } finally {
      useAgentLetters.setState({ sendingKey: null })
    }
  }
  // Reads the store directly, since the values from the last render may be stale when a sheet's
  // button calls this. One lock serves all letters: while 'a' is being sent, 'b' isn't free
  // either.
  const isFree = (key: string) => {
    const { sendingKey, letters } = useAgentLetters.getState()
    return sendingKey === null && !letters[key]?.isSent
  }

  /** Goes on to the question whether to send it, unless an earlier try has sent it and only its answer was lost. */
  const unlessSent = async (outgoing: Outgoing, ask: (isWritten: boolean) => void) => {
    const { key } = outgoing
    const notes = agentNotes(key)
    const { written } = notes.read()
    if (!isFree(key)) return
    // Without a written record there is nothing to look up, so the question comes without a
    // request.
    if (!written) return ask(false)
    // A failed lookup is told by `fail` and leaves `found` undefined, so neither branch below
    // runs. The lock is free again before the question shows, which lets the `send` behind it pass
    // `isFree`.
    const found = await whileSending(key, () => whereabouts(key)).catch(failure => fail(outgoing, failure))
    if (found === 'sent') {
      notes.close(true)
      tellSent(outgoing, written.made)
    } else if (found) ask(found === 'written')
  }

  /** `details` are what is saved beyond the draft. */
  const send = async (outgoing: Outgoing, details: ComposeDraft, options: SaveOptions = {}) => {
    const { key, beginning } = outgoing
    // Checked again, because another sending may have begun while the question stood open.
    if (!isFree(key)) return
    const notes = agentNotes(key)
    // Narration made in an earlier try counts too, so that a repeated sending doesn't mark it as
    // declined.
    const isNarrated = options.startNarration || notes.read().written?.made?.includes('narration')
    const record = recordOf({ ...beginning.draft, ...details, narrationDeclined: !isNarrated })
    const needMl = sendCostMl(record, options)
    // Comes before anything is saved or uploaded. A balance equal to the cost is enough.
    if (balanceMl() < needMl) return tellVeluShort(record.postcard ? '엽서 한 통을' : '이 편지를', needMl)

    // The refused record is dropped before the failure is told, because the alert can open the
    // compose screen, which must not be handed a letter that was just deleted. The catch gives
    // undefined, so `delivered` is set only on success.
    const delivered = await whileSending(key, () =>
      deliverLetter(calls, { record, options, isNow: true }, notes).catch(async failure => {
        await dropRefused(key, failure)
        fail(outgoing, failure)
      }),
    )
    // Both refreshes run after a failure as well. An error in refreshing the user is swallowed,
    // since it says nothing about the letter.
    invalidate(calls.cache, ['velu-stats'])
    refreshUser().catch(() => {})
    if (!delivered) return
    const { made, leftOut } = delivered
    // Parts that were left out don't undo the sending, so this toast comes in addition to the news
    // that it went.
    if (leftOut.length > 0) showToast(leftOut.join('\n'), 'error')
    tellSent(outgoing, made)
  }

  // Uses the values that the hook subscribes to, unlike `isFree`, so buttons redraw when the state
  // changes.
  const stateOf = (key: string): SendState =>
    letters[key]?.isSent ? 'sent' : key === sendingKey ? 'sending' : 'unsent'
  return { unlessSent, send, openInCompose, stateOf, isWritten: (key: string) => !!letters[key]?.written }
}

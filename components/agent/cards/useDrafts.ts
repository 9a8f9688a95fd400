/*
 * Takes a draft from its card either into compose or out to its person. A press to send first
 * finds the person, then looks at whether the letter was already written, whether its day is still
 * ahead and whether the person can be reached. After that the media sheets ask about video and
 * song, and their answer starts the sending. The chosen card is held as `target`, since that
 * answer comes in a later render.
 */
import { useState } from 'react'
import { useRecipientOf, useRunMyAction } from '@/components/nextAction/useRunMyAction'
import { useMediaSheets } from '@/components/studio/useMediaSheets'
import { timeNow } from '@/device/system/clock'
import { type DraftCard, draftKey, recipientIdOf } from '@/domain/agent/entries'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import { withTopicParticle } from '@/domain/korean/koreanParticles'
import { isForTheDead, isUnreachable } from '@/domain/people/contacts'
import { nim } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { firstWish, type MediaChoice, withoutPortraitText } from '@/domain/studio/mediaOffer'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import { toISODate } from '@/domain/time/isoDate'
import { estimateNarrationPoints } from '@/domain/wallet/narrationCost'
import { LETTER_SEND_COST_ML, MUSIC_LETTER_COST_ML } from '@/domain/wallet/prices'
import { useAppFeatures } from '@/services/app/features'
import { agentService } from '@/services/writing/agent'
import { useAuthStore } from '@/stores/account/auth'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { askToSend, type Outgoing, type Sending } from './useSending'

type Target = { card: DraftCard; person: Recipient }

/**
 * Other kinds of action give undefined, so their drafts have no day to wait for.
 */
const presetOf = ({ action }: DraftCard) => (action.type === 'composeTo' ? action.preset : undefined)

/**
 * The key must be the one that `stateOf` and `takesMedia` ask by, or the card would not show its
 * own sending.
 */
const outgoingOf = ({ card, person }: Target): Outgoing => ({
  key: draftKey(card),
  beginning: {
    draft: { title: card.draftTitle ?? '', body: card.draft, recipients: [person], isPractice: true },
    preset: presetOf(card),
  },
  // A failed report is swallowed, so it can't turn a letter that went out into an error.
  onSent: () => agentService.draftSent(recipientIdOf(card), card.draft).catch(() => {}),
})

/** The ways from a draft of the agent into compose, or past video and song to its person. `sheets` go into the screen. */
export function useDrafts(sending: Sending) {
  const user = useAuthStore(store => store.user)
  const { musicLetter } = useAppFeatures()
  const recipientOf = useRecipientOf()
  const runAction = useRunMyAction()
  const [target, setTarget] = useState<Target | null>(null)

  // Without a target nothing is sent. Without options the letter goes as it is, which is how a
  // written one is sent again.
  const doSend = (to: Target | null, options?: SaveOptions) =>
    to && sending.send(outgoingOf(to), { stationery: user?.stationery || 'plain' }, options)

  // `media` is declared further down; that works because it is read when the alert is built, long
  // after the render has set it.
  const tellNoPortrait = () =>
    sheetAlert('낭독 영상용 사진이 없어요', withoutPortraitText('now'), [
      { text: '닫기', style: 'cancel' },
      { text: media.withoutVideo.label, onPress: media.withoutVideo.go },
    ])
  // The cost is estimated from the target's draft, and from an empty text until there is one.
  // `onChosen` sends that same target, so price and letter belong together.
  const media = useMediaSheets(
    {
      kind: 'now',
      cost: estimateNarrationPoints(target?.card.draft ?? ''),
      musicCost: musicLetter ? MUSIC_LETTER_COST_ML : 0,
      extraCost: LETTER_SEND_COST_ML,
      extraLabel: '우편료',
    },
    { onNoPortrait: tellNoPortrait, onChosen: options => doSend(target, options) },
  )

  // When the person can't be found, the card's own action runs instead.
  const openDraft = (card: DraftCard) => {
    const person = recipientOf(recipientIdOf(card))
    if (person) sending.openInCompose(outgoingOf({ card, person }))
    else runAction(card.action)
  }

  // Someone out of reach gets an alert whose one way on is compose, with other words for the dead.
  // Otherwise the target is set along with the question, because the sheets read their price from
  // it.
  const askAndSend = (to: Target, preset?: keyof MediaChoice) => {
    if (isUnreachable([to.person])) {
      const noContact = `${withTopicParticle(nim(to.person))} 연락처가 없어 지금 보낼 수 없어요. 인연에 연락처를 등록하면 보낼 수 있어요.`
      const [title, message] = isForTheDead([to.person])
        ? ['보내지 않고 간직해 둘게요', '작성 화면에서 이어 쓰고 간직할 수 있어요.']
        : ['지금은 보낼 수 없어요', noContact]
      return sheetAlert(title, message, [
        { text: '닫기', style: 'cancel' },
        { text: '작성 화면 열기', onPress: () => openDraft(to.card) },
      ])
    }
    setTarget(to)
    media.ask({ ...firstWish(preset === 'music'), narrationOn: preset === 'narration' })
  }
  const confirmSend = (card: DraftCard, preset?: keyof MediaChoice) => {
    const person = recipientOf(recipientIdOf(card))
    if (!person) return showToast('받는 사람을 찾지 못했어요', 'error')
    const to = { card, person }
    const day = presetOf(card)?.date
    // ISO dates compare as text in the order of the calendar. A day equal to today is not later,
    // so the letter goes on without the question.
    sending.unlessSent(outgoingOf(to), isWritten => {
      if (!isWritten && day && day > toISODate(timeNow()) && !isUnreachable([person])) {
        return sheetAlert(`${monthDayOfIso(day)}에 맞춰 전할까요?`, '지금 보내면 그날보다 먼저 도착해요.', [
          { text: '지금 보내기', onPress: () => askAndSend(to, preset) },
          { text: '그날 전하기', onPress: () => openDraft(card) },
        ])
      }
      // A letter already written skips the day and the media and is sent without options, after
      // one last question.
      if (!isWritten) return askAndSend(to, preset)
      askToSend(person, false, '지난번에 보내지 못한 편지를 그대로 보내요.', () => doSend(to))
    })
  }

  // The mark on the card itself wins over what `sending` knows.
  const stateOf = (card: DraftCard) => (card.sent ? 'sent' : sending.stateOf(draftKey(card)))
  /** After a failed sending a letter goes out as it was written, or by way of compose. */
  const takesMedia = (card: DraftCard) => stateOf(card) !== 'sent' && !sending.isWritten(draftKey(card))
  return { openDraft, confirmSend, stateOf, takesMedia, sheets: media.sheets }
}

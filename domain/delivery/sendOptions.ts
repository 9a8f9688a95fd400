import { isForTheDead, isUnreachable, waitForContact } from '@/domain/people/contacts'
import { withCasualEge } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Placement, StorageFeeStatus } from '@/domain/records/wallet/velu'
import type { MediaOffer } from '@/domain/studio/mediaOffer'
import { dayParts } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'
import { estimateNarrationPoints } from '@/domain/wallet/narrationCost'
import { LETTER_SEND_COST_ML, MUSIC_LETTER_COST_ML } from '@/domain/wallet/prices'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { arrivalOf, type Delivery, sendKindOf } from './delivery'
import { whenPhrase } from './texts'

/** What the user has decided between the send button and the save. */
export type SaveOptions = {
  startNarration?: boolean
  /** For the narration, when it is another than the usual one. */
  portraitUrl?: string | null
  startMusic?: boolean
  musicGenre?: string
  musicEvents?: string[]
  /** Sends the video that is there, though it reads other words. */
  keepsVideo?: boolean
  /** Only ever set for a letter sent now. */
  narrationDeclined?: boolean
  /** Only ever set for a letter that may carry a gift. */
  giftPackId?: string
}

/** A draft, and what is known of it besides. */
export type LeavingLetter = {
  draft: ComposeDraft
  isSealed: boolean
  /** Whether the draft is a forwarded copy. */
  isForwarded: boolean
  /** The video and the song that it has already, or that are being made. */
  narration: 'pending' | 'done' | null
  music: 'pending' | 'done' | null
  /** Whether its video reads other words than the draft has. */
  isVideoOutdated?: boolean
  /** Whether the service makes music letters at all. */
  musicLetter: boolean
}

/** What the letter can still be given. */
export function mediaOf({
  draft,
  isSealed,
  isForwarded,
  isVideoOutdated,
  narration,
  music,
  musicLetter,
}: LeavingLetter) {
  const hw = isHandwrittenBody(draft.body)
  const postcard = Boolean(draft.postcard?.place)
  const words = hw ? draft.handwrittenText : draft.body
  const canBeSung = musicLetter && !isSealed && music !== 'pending' && Boolean(words?.trim())
  return {
    hw,
    postcard,
    cost: estimateNarrationPoints(hw || isSealed ? '' : draft.body),
    musicCost: canBeSung ? MUSIC_LETTER_COST_ML : 0,
    musicExisting: music === 'done',
    narrationExisting: narration,
    narrationRemake: isForwarded && narration === 'done',
    isVideoOutdated,
  } satisfies Partial<MediaOffer>
}

/** What a press of the send button leads to. */
export function stepAfterPress(letter: LeavingLetter): 'media' | 'handwritten' | 'save' {
  const { draft, isSealed, isForwarded, isVideoOutdated, narration } = letter
  const { hw, postcard, musicCost, musicExisting } = mediaOf(letter)
  const canGetFirstSong = musicCost > 0 && !musicExisting
  if (hw) return canGetFirstSong ? 'media' : 'handwritten'
  if (isSealed) return 'save'
  if (!postcard && (isVideoOutdated || (isForwarded && (narration === 'done' || musicExisting)))) return 'media'
  if (draft.narrationDeclined) return 'save'
  if (narration) return !postcard && canGetFirstSong ? 'media' : 'save'
  return postcard && musicCost === 0 ? 'save' : 'media'
}

/** When a letter leaves, where that is known: one for after its writer's death waits on, whatever its day. */
export function placementOf(delivery: Delivery, now: Date): Placement | undefined {
  const arrival = arrivalOf(delivery, now)
  if (!arrival || delivery.mode === 'undated') return undefined
  const isKnown = delivery.mode === 'date' || sendKindOf(delivery) !== 'after'
  return isKnown ? { at: arrival.toISOString(), mode: delivery.mode } : undefined
}

/** Counted on, so that one follows the other. The fee is taken in Korea's months. */
function monthOf(moment: Date) {
  const [year, month] = dayParts(kstDateOf(moment))
  return year * 12 + month
}

/** What a letter costs after its save: its storage as long as it waits, and its postage. */
function laterFee(delivery: Delivery, { feePerLetterMl }: StorageFeeStatus, now: Date) {
  const { mode } = delivery
  const leaving = mode === 'scheduled_share' || (mode === 'age' && delivery.isPromise) ? delivery.at : null
  const months = leaving ? monthOf(leaving) - monthOf(now) : Infinity
  if (months === 0) return `전달될 때 우편료 ${LETTER_SEND_COST_ML}ml가 나가요`
  const kept = months === 1 ? '다음 달에' : '다음 달부터 매달'
  const when = mode === 'after_death_yearly' ? '때마다' : '때'
  return `${kept} ${feePerLetterMl}ml, 전달될 ${when} ${LETTER_SEND_COST_ML}ml가 나가요`
}

export type FixedFee = Pick<MediaOffer, 'extraCost' | 'extraLabel' | 'extraNote' | 'extraLater'>

/** What the save costs in any case. Without `storage` nothing is charged for keeping the letter. */
export function fixedFeeOf(delivery: Delivery, storage: StorageFeeStatus | undefined, now: Date): FixedFee {
  if (delivery.mode === 'live_share') return { extraCost: LETTER_SEND_COST_ML, extraLabel: '우편료' }
  if (!storage) return { extraCost: 0, extraLabel: '보관료' }
  const fee = { extraCost: storage.newLetterMl, extraLater: laterFee(delivery, storage, now) }
  const days = storage.newLetterToMonthEnd ? 0 : storage.newLetterDays
  if (days <= 0) return { ...fee, extraLabel: '이번 달 보관료' }
  return { ...fee, extraLabel: '보관료', extraNote: days === 1 ? '하루' : `${days}일` }
}

/** The same in words, for a letter to which nothing can be added: each a line. */
export const feeLines = ({ extraCost, extraLabel, extraLater }: FixedFee): string[] => [
  ...(extraCost > 0 ? [`${extraLabel} ${extraCost}ml가 사용돼요`] : []),
  ...(extraLater ? [extraLater] : []),
]

/** What a letter sent now costs, with what is to be made of it. */
export const sendCostMl = ({ body }: ComposeDraft, { startNarration, startMusic }: SaveOptions) =>
  LETTER_SEND_COST_ML + (startNarration ? estimateNarrationPoints(body) : 0) + (startMusic ? MUSIC_LETTER_COST_ML : 0)

/** The living recipients besides the user's own selves. */
const othersOf = ({ to }: Delivery) => to.filter(person => !isSelfRecipientId(person.id) && !isForTheDead([person]))

/** Whom a gift can go to with the letter: a pet has no bottle. */
export const giftedAmong = (delivery: Delivery) => othersOf(delivery).filter(person => !isPetRecipient(person))

/** Those by the first of them; nothing where there are none. */
function othersText(delivery: Delivery) {
  const [first, ...rest] = othersOf(delivery)
  return first && first.name + (rest.length > 0 ? ` 외 ${rest.length}명` : '')
}

/** What is asked before a handwritten letter leaves, and what the button says that agrees. */
export function handwrittenQuestion(delivery: Delivery, isEdit: boolean, now: Date) {
  const reached = { ...delivery, to: delivery.to.filter(person => !isUnreachable([person])) }
  const [one, another] = othersOf(reached)
  const to = one && !another ? withCasualEge(one) : `${othersText(reached) ?? '나'}에게`
  if (delivery.mode === 'live_share')
    return { prompt: `이 편지를 지금 보낼까요?\n${to} 바로 전달돼요`, label: '보내기' }
  const arrival = waitForContact(delivery.to).join('\n') || `${to} 전달돼요`
  if (isEdit) return { prompt: `이 편지를 저장할까요?\n${arrival}`, label: '저장하기' }
  if (delivery.mode === 'undated') {
    return { prompt: '도착 날짜 없이 저장할까요?\n임시 편지함에서 나중에 날짜를 정할 수 있어요', label: '저장하기' }
  }
  return { prompt: `이 편지를 ${whenPhrase(delivery, now)} 보낼까요?\n${arrival}`, label: '보내기' }
}

import { fingerprint } from '@/domain/delivery/letterRecord'
import { hasDelivery } from '@/domain/delivery/modes'
import { isPostcardComplete, picturesOf } from '@/domain/postcard/postcardDraft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { isHandwrittenBody } from '@/formats/handwrittenBody'

/** Whether there is anything in a letter that could be lost. */
export const isBegun = ({ title, body, attachments }: ComposeDraft) =>
  !!(title?.trim() || body?.trim() || attachments?.length)

const contentOf = ({ id, title = '', body = '', attachments = [], postcard, ...letter }: ComposeDraft) => [
  id,
  title,
  body,
  attachments.map(({ url }) => url).join('\n'),
  postcard?.place ?? '',
  postcard?.filter,
  // A letter that has its day gets another by way of the delivery step alone.
  hasDelivery(letter) ? '' : JSON.stringify(letter.plan ?? ''),
]

/** Whether its words, media, place, filter or planned day are no longer those of `start`, or it stands for another letter. People don't count. */
export function isChanged(draft: ComposeDraft, start: ComposeDraft) {
  const before = contentOf(start)
  return contentOf(draft).some((now, place) => now !== before[place])
}

/** Whether it is typed text on stationery: no card, postcard or handwritten page. */
export const isPlainText = ({ card, postcard, body = '' }: ComposeDraft) =>
  !card && !postcard && !isHandwrittenBody(body)

/** Whether another letter says the same to the same people: both together would reach them twice. */
export const isSameLetter = (draft: ComposeDraft, other: ComposeDraft) =>
  isPlainText(draft) && fingerprint(draft) === fingerprint(other)

/** What the writer has yet to do before a letter could go out, from the top of the desk to its bottom. */
export function nextToDo(draft: ComposeDraft): string | null {
  const { recipients, postcard, body } = draft
  if (!recipients?.length) return '받는 사람을 골라 주세요'
  if (postcard && !picturesOf(draft).length) return '사진이나 영상을 골라 주세요'
  if (postcard && !postcard.place) return '장소를 정해 주세요'
  return body?.trim() ? null : '내용을 적어 주세요'
}

export const isSendable = (draft: ComposeDraft) =>
  nextToDo(draft) === null && (!draft.postcard || isPostcardComplete(draft))

/** Why a letter that has its day already can't be saved as it is now: it would stay scheduled, and never arrive. */
export function whatIsMissing(draft: ComposeDraft): [title: string, message: string] | null {
  if (!hasDelivery(draft)) return null
  if (draft.postcard && !isPostcardComplete(draft)) {
    return ['엽서를 다 채워 주세요', '이미 날짜를 정한 엽서는 사진·장소·글이 모두 있어야 저장할 수 있어요.']
  }
  const notYet = '아직 저장할 수 없어요'
  const { recipients = [], deliveryMode, deliveryAgeRecipientId } = draft
  if (!recipients.length) return [notYet, '날짜를 정해 둔 편지는 받는 사람이 있어야 저장할 수 있어요.']
  if (!isSendable(draft)) return [notYet, '날짜를 정해 둔 편지는 내용이 있어야 저장할 수 있어요.']
  if (deliveryMode === 'age' && recipients.some(({ id }) => id !== deliveryAgeRecipientId)) {
    return [
      notYet,
      '나이에 맞춰 가는 편지는 처음 정한 한 사람에게만 갈 수 있어요. 받는 사람을 바꾸려면 ‘다음’에서 다시 정해 주세요.',
    ]
  }
  return null
}

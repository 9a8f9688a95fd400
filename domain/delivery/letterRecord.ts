import { fnv1a } from '@/domain/math/seededRandom'
import { savedPostcard } from '@/domain/postcard/postcardDraft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { computeAge } from '@/domain/time/age'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { type Delivery, scheduleOf } from './delivery'
import { hasDelivery } from './modes'

/** What the step adds to a letter, as far as it has a date. */
type Additions = Pick<
  ComposeDraft,
  'selfReply' | 'giftPackId' | 'giftVeluColor' | 'narrationDeclined' | 'narrationWords'
>

/** What is saved of a letter, apart from when it is to arrive. */
export function letterContent(letter: ComposeDraft): ComposeDraft {
  const { card, handwrittenText } = letter
  const postcard = savedPostcard(letter)
  return {
    title: letter.title ?? '',
    body: letter.body ?? '',
    linkPreview: postcard ? null : (letter.linkPreview ?? null),
    recipients: letter.recipients ?? [],
    attachments: letter.attachments ?? [],
    stationery: postcard?.place || card ? 'plain' : letter.stationery,
    isPractice: !!letter.isPractice,
    bodyHandEdited: !!letter.bodyHandEdited,
    aiOriginalBody: (letter.bodyHandEdited && letter.aiOriginalBody) || null,
    ...(card && { card }),
    ...(isHandwrittenBody(letter.body) && { handwrittenText }),
    ...(postcard && { postcard }),
  }
}

/** Whether a letter has a day that still holds for these people. An age is that of one person, who has yet to reach it. */
function canWaitOn(letter: ComposeDraft, { to }: Delivery, now: Date) {
  if (letter.deliveryMode !== 'age') return hasDelivery(letter)
  const age = computeAge(to[0]?.birthdate, now)
  return to.every(({ id }) => id === letter.deliveryAgeRecipientId) && age !== null && age < (letter.deliveryAge ?? 0)
}

/** What a letter that is delivered is called when nobody has named it. */
export const NO_TITLE = '제목 없음'
/** Nobody has typed those words, and nobody is to read them as if they had. */
export const typedTitle = (title = '') => (title === NO_TITLE ? '' : title)
const titleOf = (title: string | null | undefined) => (title?.trim() ? title : NO_TITLE)
export const shownTitle = (title: string | null | undefined) => titleOf(title).trim()

/** What is saved of a letter that is to be delivered like this. */
export function letterRecord(letter: ComposeDraft, delivery: Delivery, additions: Additions, now: Date): ComposeDraft {
  const { postcard, recipients = [] } = letter
  const isPostcard = !!postcard?.place
  const isHandwritten = isHandwrittenBody(letter.body)
  const content = {
    ...letterContent(letter),
    title: titleOf(letter.title),
    // As they are known by now.
    recipients: recipients.flatMap(({ id }) => delivery.to.find(person => person.id === id) ?? []),
    ...(additions.narrationWords && { narrationWords: additions.narrationWords }),
  }
  if (delivery.mode === 'undated') {
    // It stands for 곧. Whoever chose that in place of another plan doesn't want the other one any more.
    const isPlanned = !delivery.isKept && letter.plan?.deliveryMode === 'scheduled_share'
    return { ...content, status: 'scheduled', ...(isPlanned && { plan: letter.plan }) }
  }

  // Sending is a call of its own, which may fail: until it is through, a letter that waits keeps its day.
  const keepsItsDay = delivery.mode === 'live_share' && !!letter.id && canWaitOn(letter, delivery, now)
  const { narrationDeclined = false, ...others } = additions
  return {
    ...content,
    ...(!keepsItsDay && { status: 'scheduled', ...scheduleOf(delivery) }),
    ...others,
    ...(delivery.mode === 'live_share' && { narrationDeclined: narrationDeclined || isHandwritten }),
    ...(isPostcard && { narrationDeclined: true }),
  }
}

/** Equal for two records that would reach the same people with the same things. A sealed one has a code, and no files. */
export function fingerprint({ title, body, recipients = [], attachments = [] }: ComposeDraft, sealCode?: string) {
  const people = recipients.map(({ id }) => id)
  const files = sealCode ?? attachments.map(({ url }) => url)
  return String(fnv1a(JSON.stringify([titleOf(title), body, people, files])))
}

import type { DeliveryMode, DeliverySchedule } from '@/domain/records/letters/delivery'
import type { Attachment } from '@/domain/records/letters/media'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { isSealedBody } from '@/formats/sealedBody'

/**
 * What a writer's habits count of a letter. It is kept beside the letter, so that thousands are counted unread.
 * A draft has no `deliveryMode`.
 */
export type Counted = DeliverySchedule &
  Pick<Message, 'status' | 'createdAt' | 'stationery'> & {
    dueAt: string | null
    /** None for a sealed letter, and for a handwritten one whose words are not known. */
    chars: number | null
    isByHand: boolean
    to: Pick<Recipient, 'id' | 'name'>[]
    media: Attachment['type'][]
  }

const SECOND_HALF_OF_EMOJI = /[\uDC00-\uDFFF]/g

export function countedOf(letter: Message, mode: DeliveryMode | null | undefined, dueAt: string | null): Counted {
  const { status, createdAt, scheduledAt, deferIfAlive, stationery, body, handwrittenText } = letter
  const words = isHandwrittenBody(body) ? handwrittenText : body
  return {
    status,
    deliveryMode: mode ?? undefined,
    dueAt,
    createdAt,
    scheduledAt,
    deferIfAlive,
    stationery,
    chars: isSealedBody(body) ? null : (words?.replace(SECOND_HALF_OF_EMOJI, '').length ?? null),
    isByHand: letter.bodyHandEdited === true || !letter.isPractice,
    to: letter.recipients.map(({ id, name }) => ({ id, name })),
    media: letter.attachments.map(({ type }) => type),
  }
}

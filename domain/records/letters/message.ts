import type { Recipient } from '@/domain/records/people/recipient'
import type { Versioned } from '@/domain/records/versioned'
import type { Signature } from '@/formats/signature'
import type { DeliverySchedule } from './delivery'
import type { Attachment, LetterExtras } from './media'

/** A person as a letter holds them: the record at the time of writing, with what became of the letter there. */
export type LetterRecipient = Recipient & { likedAt?: string | null; likedReaction?: string | null }

/** A letter the user writes. */
export type Message = DeliverySchedule &
  LetterExtras &
  Versioned & {
    id: string
    title: string
    /** Plain text, or a handwritten page ("hw1:…"), or a sealed envelope ("seal1:…"). */
    body: string
    recipients: LetterRecipient[]
    attachments: Attachment[]
    /** The service sends "scheduled" until the letter is delivered, then "sent". */
    status: string
    repeat?: boolean
    /** When a letter without a date is meant to arrive. It doesn't leave by that, but its delivery step opens on it. */
    plan?: DeliverySchedule | null
    deferredAt?: string | null
    stationery?: string
    handwrittenText?: string
    signature?: Signature | null
    signatureLocked?: boolean
    createdAt: string
    updatedAt: string
    /** Under which it was last saved, by whoever did that. They may have done so again since. */
    saveKey?: string
    sentAt?: string | null
    /** Its text was made by a rule, and is as it was made. */
    isPractice?: boolean
    bodyHandEdited?: boolean
    aiOriginalBody?: string | null
    narrationDeclined?: boolean
    narrationNotifiedAt?: string | null
    narrationRefundedMl?: number | null
    readAt?: string | null
    readCount?: number
    readTotal?: number
    likedAt?: string | null
    likedReaction?: string | null
    scheduleRewardAt?: string | null
    scheduleRewardMl?: number | null
    deliveryRewardAt?: string | null
    /** The ml booked at delivery: positive when granted, negative when spent. */
    deliveryRewardMl?: number | null
    giftPackId?: string | null
    giftVeluColor?: string | null
  }

/** The letter being written: starters fill only what they know. */
export type ComposeDraft = Partial<Message>

import { typedTitle } from '@/domain/delivery/letterRecord'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'

/** What was written, for whom, and the way it goes. */
function draftOf(letter: Message): ComposeDraft {
  const { id, status, body, isPractice, linkPreview, recipients, attachments, stationery, handwrittenText } = letter
  const title = typedTitle(letter.title)
  const { card = null, postcard = null, deliveryMode, scheduledAt, repeat, deferIfAlive } = letter
  return {
    ...{
      id,
      status,
      title,
      body,
      isPractice,
      linkPreview,
      recipients,
      attachments,
      stationery,
      handwrittenText,
      card,
      postcard,
    },
    ...{ deliveryMode, scheduledAt, repeat, deferIfAlive },
  }
}

/** A saved letter as compose takes it up again, with the version that the edit begins from. A sealed one comes with its `opened` words, and holds nothing else. */
export function draftToEdit(letter: Message, opened?: { title: string; body: string }): ComposeDraft {
  const { deliveryAge, deliveryAgeRecipientId, deliveryAfterYears, deliveryAfterMonths } = letter
  const { deliveryMonth, deliveryDay, deliveryHour, deliveryMinute } = letter
  return {
    ...draftOf(letter),
    version: letter.version,
    ...(letter.plan && { plan: letter.plan }),
    ...{ deliveryAge, deliveryAgeRecipientId, deliveryAfterYears, deliveryAfterMonths },
    ...{ deliveryMonth, deliveryDay, deliveryHour, deliveryMinute },
    ...(opened && { title: typedTitle(opened.title), body: opened.body, linkPreview: null, attachments: [] }),
  }
}

/** The copy that forwarding has made. It brings along the video that was made of the original. */
export function draftToForward(copy: Message): ComposeDraft {
  const { narrationStatus = null, narrationVideoUrl = null, narrationPosterUrl = null } = copy
  return { ...draftOf(copy), narrationStatus, narrationVideoUrl, narrationPosterUrl }
}

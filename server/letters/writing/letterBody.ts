import { z } from 'zod'
import { type DeliverySchedule, NO_TIME } from '@/domain/records/letters/delivery'
import { packId } from '@/server/core/packs'
import { isUpload } from '@/server/core/requests/hostedMedia'
import { isShallow } from '@/server/core/requests/isShallow'
import { hexColor } from '@/server/core/requests/typed'
import { webAddress } from '@/server/media/linkCard'

const text = (max: number) => z.string().max(max)
const whole = (min: number, max: number) => z.int().min(min).max(max)

const attachment = z.object({
  id: text(60),
  type: z.enum(['photo', 'video', 'audio']),
  url: z.string(),
  sizeBytes: z.number().nonnegative().catch(0),
  duration: z.number().nonnegative().nullable().catch(null),
  trimStart: z.number().nonnegative().optional(),
  trimLen: z.number().positive().optional(),
})

// A card that leads anywhere but to a web page is left out.
const linkPreview = z
  .object({
    url: webAddress,
    title: text(500),
    description: text(2000).nullable().catch(null),
    image: z
      .union([z.string().refine(isUpload), webAddress])
      .nullable()
      .catch(null),
    domain: text(255),
    sourceUrl: text(2000).optional(),
  })
  .nullable()
  .catch(null)

const when = {
  scheduledAt: z.iso.datetime({ offset: true }).nullable().default(null),
  deliveryAge: whole(1, 149).nullable().default(null),
  deliveryAgeRecipientId: z.string().nullable().default(null),
  deliveryAfterYears: whole(1, 99).nullable().default(null),
  deliveryAfterMonths: whole(1, 12).nullable().default(null),
  deliveryMonth: whole(1, 12).nullable().default(null),
  deliveryDay: whole(1, 31).nullable().default(null),
  deliveryHour: whole(0, 23).nullable().default(null),
  deliveryMinute: whole(0, 59).nullable().default(null),
}
const mode = z.enum(['live_share', 'scheduled_share', 'date', 'age', 'after_death', 'after_death_yearly'])

const content = z.object({
  title: text(500),
  /** A handwritten page is long. */
  body: text(8_000_000),
  recipients: z.array(z.object({ id: z.string() })).max(100),
  // Media that lie elsewhere would tell their owner who reads the letter.
  attachments: z.array(attachment).transform(items => items.filter(({ url }) => isUpload(url))),
  linkPreview,
  stationery: text(60),
  card: z
    .object({
      event: text(60),
      art: text(200).optional(),
      bg: text(30).optional(),
      live: z
        .record(z.string(), z.unknown())
        .refine(live => isShallow(live))
        .optional(),
      seed: text(60).optional(),
    })
    .nullable(),
  postcard: z
    .object({
      place: text(300),
      lat: z.number().optional(),
      lng: z.number().optional(),
      placeId: text(300).optional(),
      filter: text(60).optional(),
      draft: z.literal(true).optional(),
    })
    .nullable(),
  handwrittenText: text(100_000),
  isPractice: z.boolean(),
  bodyHandEdited: z.boolean(),
  aiOriginalBody: text(100_000).nullable(),
  selfReply: z.boolean(),
  narrationDeclined: z.boolean(),
  narrationWords: text(20),
  giftPackId: packId.nullable(),
  giftVeluColor: hexColor.nullable(),
  plan: z.object({ deliveryMode: mode, ...when, deferIfAlive: z.boolean().optional() }).nullable(),
})

const schedule = z
  .object({
    /** The delivery step always sends it: only then does a missing mode mean that the letter has no date. */
    status: z.string().optional(),
    deliveryMode: mode.nullish(),
    ...when,
    deferIfAlive: z.boolean().default(false),
  })
  .transform(({ status, deliveryMode, ...when }) => {
    if (deliveryMode) return { ...when, deliveryMode }
    return status ? UNDATED : undefined
  })

/** How a letter without a date reads: one for a date that is still open. */
export const UNDATED = { deliveryMode: 'date', ...NO_TIME, deferIfAlive: false } satisfies DeliverySchedule

/** What a writer sends of a letter, told apart: an absent field keeps its value, and so does the schedule as a whole. */
export const letterBody = z.intersection(
  content
    .extend({ saveKey: text(100) })
    .partial()
    .transform(({ saveKey, ...content }) => ({ content, ...(saveKey && { saveKey }) })),
  schedule.transform(schedule => ({ schedule })),
)

export type LetterBody = z.output<typeof letterBody>

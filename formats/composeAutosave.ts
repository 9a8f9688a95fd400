import { isRecord } from '@/domain/isRecord'
import type { ComposeDraft } from '@/domain/records/letters/message'

const VERSION = 1

/** The letter being written as it lies on the device, with what travels along with it. */
type Autosave<Side> = { userId: string; savedAt: number; draft: ComposeDraft; side: Side }

/** The window of a video is not kept. */
export const encodeAutosave = <Side>({ draft, ...rest }: Autosave<Side>) =>
  JSON.stringify({
    v: VERSION,
    ...rest,
    draft: { ...draft, attachments: draft.attachments?.map(({ trimStart, trimLen, ...item }) => item) },
  })

const isText = (value: unknown) => value === undefined || typeof value === 'string'
const isList = (value: unknown) => value === undefined || (Array.isArray(value) && value.every(isRecord))

/** Null for a text that is cut off, or isn't of this version. */
export function decodeAutosave<Side>(text: string): Autosave<Partial<Side>> | null {
  try {
    const saved = JSON.parse(text)
    const { title, body, recipients, attachments } = saved.draft
    const isWhole = isRecord(saved.side) && [title, body].every(isText) && [recipients, attachments].every(isList)
    return saved.v === VERSION && isWhole ? saved : null
  } catch {
    return null
  }
}

export type TimeBand = 'dawn' | 'morning' | 'afternoon' | 'evening' | 'night'
export type AiBucket = 'ai' | 'ai_heavy' | 'narration' | 'portrait' | 'voice'

/** In how many whole days a letter arrives, and for whom. */
type Arrival = { days: number; name: string }

/** How much, when and to whom the user writes. */
export type LetterHabits = {
  total: number
  counts: Record<'received' | 'sent' | 'scheduled' | 'draft', number>
  timing: Record<'now' | 'soon' | 'afterlife' | 'undated', number>
  handEdited: number
  avgChars: number
  totalChars: number
  top: { recipientId: string; name: string; count: number }[]
  relations: { relation: string; count: number }[]
  upcoming: { next: Arrival | null; farthest: Arrival | null } | null
  /** People without a letter; the list may be shorter than their count. */
  unwritten: { count: number; items: { recipientId: string; name: string }[] }
  /** The last six months as YYYY-MM, the present one last. */
  monthly: { month: string; n: number }[]
  /** Weekdays begin with Sunday. */
  rhythm: { weekday: number | null; band: TimeBand | null; weekdays: number[]; hours: number[] }
  media: Record<'photo' | 'video' | 'audio' | 'any' | 'total', number>
  stationery: { id: string; n: number } | null
  /** Days are those of Korea. */
  ai: { today: { bucket: AiBucket; used: number }[]; days: { day: string; n: number }[] }
}

import type { DeliveryMode } from '@/domain/records/letters/delivery'

export type VeluStatsUnit = 'day' | 'week'

/** Earning and spending over the last seven days or eight weeks. */
export type VeluStats = {
  unit: VeluStatsUnit
  balance: number
  totals: { earned: number; spent: number }
  /** Oldest first. */
  buckets: { start: string; end: string; earned: number; spent: number; balance: number }[]
  byCategory: Record<'earned' | 'spent', { key: string; label: string; ml: number }[]>
  upcoming: { letters: number; ml: number; canSend: number; costPerLetter: number }
}

/** How often one kind of AI help was used. */
export type AiUsageKind = { kind: string; label: string; count: number }

/** How full the gauge of AI help is; when it is full its ml are taken and it starts again. */
export type AiUsage = {
  enabled: boolean
  maxMl: number
  gaugeMl: number
  callMl: number
  current: AiUsageKind[]
  total?: { calls: number; spentMl: number; kinds: AiUsageKind[] }
}

/** When a new letter would go out: its storage fee depends on that. */
export type Placement = { at: string; mode?: DeliveryMode }

/** What keeping letters until their delivery costs. The service works out every figure. */
export type StorageFeeStatus = {
  enabled: boolean
  /** Letters that wait. */
  stored: number
  /** How many of them are kept free of charge; null for all. */
  quota: number | null
  billable: number
  nextMonthMl: number
  balance: number
  /** Left unpaid for lack of ml, and still owed. */
  arrearsMl: number
  feePerLetterMl: number
  /** Paid this month when letters were saved, by the day of the month. */
  prepaid: { items: { day: number; ml: number; letters: number }[]; totalMl: number }
  /** What saving one more letter takes now, and for how many days. */
  newLetterMl: number
  newLetterDays: number
  newLetterToMonthEnd: boolean
  /** By the id of a pack: how far it goes, in one line or more. */
  packAdvice: Record<string, { text: string; suggestPackId?: string }>
}

export type VeluPurchase = { balance: number; grantedMl: number }

/** A pack of ml that came with a letter. One that the user has given has the same shape, with its receiver as `from`. */
export type VeluGift = {
  id: string
  ml: number
  /** Anything but 'claimed' is still to be taken. */
  status: string
  fromName: string
  fromAvatarUrl?: string | null
  /** They among the user's people. */
  personId?: string | null
  /** As with the letter. */
  isByOthers?: boolean
  /** Of the giver's liquid. */
  veluColor?: string
  /** The receiver's, to the letter. */
  reaction: string | null
  createdAt: string
  claimedAt: string | null
  /** Only the giver learns it. */
  priceKrw?: number
  /** The received letter that it came with, as long as that is there. */
  memorialId?: string
  side?: 'sent'
}

export type VeluClaim = VeluPurchase & { demo?: boolean }

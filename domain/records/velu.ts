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

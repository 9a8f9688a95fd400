import { useMutation, useQueryClient } from '@tanstack/react-query'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { invalidate } from '@/services/invalidate'
import { BLOCK_KEYS } from '@/services/people/blockQueries'

export type ReportReason = 'spam' | 'harassment' | 'fraud' | 'sexual' | 'privacy' | 'other'

type Report = {
  memorialId: string
  reason: ReportReason
  /** The reader's own words, which go with "other". */
  detail: string | null
  alsoBlock: boolean
}

/** Reports a received letter, which may block its sender too. */
export function useAddReport() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: async (report: Report) => {
      await api.post(ENDPOINTS.reports.add, report, { once: true })
    },
    onSuccess: () => invalidate(cache, ...BLOCK_KEYS),
  })
}

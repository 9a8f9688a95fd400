import { useQuery } from '@tanstack/react-query'
import type { LegacyLinkData } from '@/domain/records/legacy/legacy'
import { linkData } from '@/services/linkData'

/** What was released to the holder of a link. Nothing of it is kept once the screen has gone. */
export const useLegacyLink = (token: string) =>
  useQuery({
    queryKey: ['legacy-link', token],
    queryFn: () => linkData<LegacyLinkData | null>('lg', token),
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  })

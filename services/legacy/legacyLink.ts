import { useQuery } from '@tanstack/react-query'
import axios from 'axios'
import type { LegacyLinkData } from '@/domain/records/legacy/legacy'
import { API_BASE_URL } from '@/services/baseUrl'

/** Not through the app's client: the link is all that is needed, and who reads it is not told. */
async function legacyBehind(token: string, signal: AbortSignal) {
  const { data } = await axios.get<LegacyLinkData | null>(`${API_BASE_URL}/lg/${encodeURIComponent(token)}/data`, {
    signal,
    responseType: 'json',
    transitional: { silentJSONParsing: false },
  })
  return data
}

/** What was released to the holder of a link. Nothing of it is kept once the screen has gone. */
export const useLegacyLink = (token: string) =>
  useQuery({
    queryKey: ['legacy-link', token],
    queryFn: ({ signal }) => legacyBehind(token, signal),
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  })

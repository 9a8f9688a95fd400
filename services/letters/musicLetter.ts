import { useQuery } from '@tanstack/react-query'
import type { LetterExtras, MusicLetter } from '@/domain/records/letters/media'
import { songOf } from '@/domain/studio/song'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const POLL_MS = 4000

type LetterKind = 'message' | 'memorial'

const musicLetterService = {
  get: async (id: string, kind: LetterKind) => {
    const { music } = kind === 'message' ? ENDPOINTS.messages : ENDPOINTS.memorials
    return (await api.get<MusicLetter>(music(encodeURIComponent(id)))).data
  },
}

/** A letter's song: as its record has it, and followed to its end while that says it is being made. */
export function useMusicLetter(letter: LetterExtras & { id: string }, kind: LetterKind = 'memorial') {
  const recorded = songOf(letter)
  const isPending = recorded.status === 'pending'
  const { data } = useQuery({
    // A song can be made again, and then the earlier one must not answer for it.
    queryKey: ['music-letter', kind, letter.id, recorded.startedAt],
    queryFn: () => musicLetterService.get(letter.id, kind),
    initialData: isPending ? recorded : undefined,
    enabled: isPending,
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({ state }) => state.data?.status === 'pending' && POLL_MS,
  })
  return (isPending && data) || recorded
}

import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import { invalidate } from '@/services/invalidate'
import { linkData } from '@/services/linkData'
import { toAbsolute } from '@/services/media/mediaPaths'
import { isUnanswered } from '@/services/refusal'
import { memorialService } from './memorial'

async function publicCopy(token: string): Promise<LinkLetterData> {
  const letter = await linkData<LinkLetterData>('l', token, { 'X-App-Hw': '1' })
  return { ...letter, senderAvatarUrl: toAbsolute(letter.senderAvatarUrl) }
}

/** Asked anew at each visit: the letter may have arrived or been deleted since. */
const EACH_VISIT = { gcTime: 0, retry: false }

/** What lies behind a letter's link: the user's own copy if they received it, and the copy that anybody may read. */
export function useLinkLetter(token: string, isSignedIn: boolean) {
  const cache = useQueryClient()
  const own = useQuery({
    ...EACH_VISIT,
    queryKey: ['memorial-by-link', token],
    queryFn: () => memorialService.idByLink(token),
    enabled: isSignedIn,
  })
  const copy = useQuery({ ...EACH_VISIT, queryKey: ['link-letter', token], queryFn: () => publicCopy(token) })
  const awaited = useQuery({
    ...EACH_VISIT,
    queryKey: ['link-awaited', token],
    queryFn: () => memorialService.isAwaited(token),
    enabled: own.data === null,
  })
  return {
    memorialId: own.data,
    letter: copy.data,
    isAwaited: awaited.data === true,
    isLoading: own.isLoading || copy.isLoading,
    /** Whether no letter is there only because the service hasn't been heard. */
    isUnheard: !copy.data && isUnanswered(copy.error),
    tryAgain: () => {
      for (const kind of ['memorial-by-link', 'link-letter']) cache.resetQueries({ queryKey: [kind, token] })
    },
  }
}

/** Has the letters that were left to a former number brought to this account. The link then leads to the user's own copy. */
export function useMoveFromFormerNumber(token: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (address: string) => memorialService.moveFrom(token, address),
    onSuccess: () => invalidate(cache, ['memorials'], ['memorial-by-link', token]),
  })
}

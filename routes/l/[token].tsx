/*
 * Opens a letter from the token in its link. What `useLinkLetter` answers decides the page: a
 * redirect to the memorial, a loading state, an error that can be retried, a letter not found, or
 * the public letter.
 */
import { Redirect, useLocalSearchParams } from 'expo-router'
import { backOr } from '@/components/kit/screens/startAt'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { LetterFailure, LetterLoading } from '@/components/letters/page/LetterStates'
import { PublicLetter } from '@/components/letters/received/PublicLetter'
import { useLinkLetter } from '@/services/letters/linkLetter'
import { useAuthStore } from '@/stores/account/auth'

export default function LetterLinkDetail() {
  const { token, reply } = useLocalSearchParams<{ token: string; reply?: string }>()
  // This is the account's token; the one from the route belongs to the letter.
  const isSignedIn = useAuthStore(store => store.token !== null)
  const { memorialId, letter, isAwaited, isLoading, isUnheard, tryAgain } = useLinkLetter(token, isSignedIn)

  // Tested first, so a known memorial redirects whatever the other flags say. Only a `reply` of
  // "1" is handed on; spreading `false` adds nothing.
  if (memorialId) {
    return (
      <Redirect href={{ pathname: '/memorial/[id]', params: { id: memorialId, ...(reply === '1' && { reply }) } }} />
    )
  }
  if (isLoading) return <LetterLoading />
  // Has to come before the test for a missing letter, or a failed request would read as a letter
  // that doesn't exist.
  if (isUnheard) return <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={tryAgain} />
  if (!letter) return <LetterFailure message={'편지를\n찾을 수\n없어요'} onBack={() => backOr('/(tabs)')} />
  return <PublicLetter letter={letter} token={token} isAwaited={isAwaited} />
}

import { router, useLocalSearchParams } from 'expo-router'
import { backOr } from '@/components/kit/screens/startAt'
import { DeletingOverlay } from '@/components/letters/page/DeletingOverlay'
import { LetterFailure, LetterLoading } from '@/components/letters/page/LetterStates'
import { useLetterRemoval } from '@/components/letters/page/useLetterRemoval'
import { ReceivedLetter } from '@/components/letters/received/ReceivedLetter'
import { useMemorial } from '@/services/letters/memorialQueries'
import { isNotFound } from '@/services/refusal'

type Params = {
  id: string
  /** "1" opens the reply. */
  reply?: string
  /** Whom the reply is for, where the letter itself can't tell. */
  to?: string
  /** "person" when the letter was opened on the page of `personId`, among the letters that `filter` shows there. */
  from?: string
  personId?: string
  filter?: string
}

export default function MemorialDetail() {
  const { id, reply, to, from, personId, filter } = useLocalSearchParams<Params>()
  const { data: letter, error, isLoading } = useMemorial(id)

  const shown = filter ? { filter } : {}
  const origin = from === 'person' && personId ? { from, personId, ...shown } : null
  const goBack = () =>
    backOr(
      origin
        ? { pathname: '/people/add', params: { id: origin.personId, tab: 'letters', ...shown } }
        : '/(tabs)/calendar',
    )
  const removal = useLetterRemoval('memorial', id, goBack)

  if (isLoading) return <LetterLoading />
  // A letter on screen stays when a refresh fails, unless it is gone.
  if (!letter || (isNotFound(error) && !removal.isLeaving)) return <LetterFailure onBack={goBack} />
  return (
    <>
      <ReceivedLetter
        key={id}
        letter={letter}
        removal={removal}
        askedReply={{ isAsked: reply === '1', to }}
        onBack={goBack}
        onStep={(id, dir) => router.replace({ pathname: '/memorial/[id]', params: { id, dir, ...origin } })}
      />
      <DeletingOverlay active={removal.isDeleting} />
    </>
  )
}

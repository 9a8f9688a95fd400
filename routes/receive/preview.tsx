/*
 * Shows one letter for one of its people, with the loading, failure and deleting states around it.
 * The route's params name the letter, the person, a paper and font to try, and where the user came
 * from. That origin decides where back leads, and it is handed on with each step to another
 * letter.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { backOr } from '@/components/kit/screens/startAt'
import { useOpenLetter } from '@/components/kit/screens/useOpenLetter'
import { MAILBOX_PATH, type OriginParams, originOf, originParams } from '@/components/letters/own/letterOrigin'
import { OwnLetter } from '@/components/letters/own/OwnLetter'
import { useOwnLetter } from '@/components/letters/own/useOwnLetter'
import { DeletingOverlay } from '@/components/letters/page/DeletingOverlay'
import { LetterFailure, LetterLoading } from '@/components/letters/page/LetterStates'
import { useLetterRemoval } from '@/components/letters/page/useLetterRemoval'
import type { Tried } from '@/components/letters/page/useTryOut'
import { focusRecipient, letterSequence } from '@/domain/letters/ownLetter'

type Params = OriginParams &
  Tried & {
    id: string
    /** Which of its people the letter is shown for. */
    toName?: string
  }

export default function ReceivePreview() {
  const { id, toName, paper, font, ...params } = useLocalSearchParams<Params>()
  const { letter, letters, isLoading, isGone } = useOwnLetter(id)
  const isWriting = useOpenLetter() !== undefined
  const origin = originOf(params)
  const goBack = () => backOr(origin ?? MAILBOX_PATH)
  // The notification that led here would only lead to a letter that is gone.
  const afterDelete = origin || isWriting ? goBack : () => router.dismissTo(MAILBOX_PATH)
  // The last two arguments differ only when there is neither an origin nor an open letter: going
  // back is then replaced by dismissing to the mailbox.
  const removal = useLetterRemoval('message', id, goBack, afterDelete)

  const content = () => {
    // During a removal the letter may vanish from the data before the screen does. Loading is
    // shown then, as the failure below would flash up on the way out.
    if (isLoading || (!letter && removal.isLeaving)) return <LetterLoading />
    // A letter on screen stays when a refresh fails, unless it is gone.
    if (!letter || (isGone && !removal.isLeaving)) return <LetterFailure onBack={goBack} />
    const focus = focusRecipient(letter, toName)
    // The name comes from the person actually found, not from the param, so the next letter opens
    // for the same one. Paper and font are left out, so a step drops the look being tried.
    const place = { toName: focus?.name, ...originParams(params) }
    return (
      <OwnLetter
        key={id}
        letter={letter}
        focus={focus}
        sequence={letterSequence(letters, focus?.id)}
        origin={origin}
        tried={{ paper, font }}
        removal={removal}
        onBack={goBack}
        onStep={(id, dir) => router.replace({ pathname: '/receive/preview', params: { id, dir, ...place } })}
      />
    )
  }
  return (
    <>
      {content()}
      <DeletingOverlay active={removal.isDeleting} />
    </>
  )
}

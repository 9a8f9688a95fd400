/*
 * Offers to rewrite the AI's draft when the letter has a single reader it wasn't written for.
 * `useUnfittedReader` finds that reader in the message store, a query fetches what has been
 * learned about letters to them, and the sheet opens only if that gives something to go on.
 * Accepting hands the person to `onFit`; the rewriting itself is left to the caller.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useScreenFocused } from '@/components/kit/screens/active'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetAbout } from '@/components/kit/sheets/SheetAbout'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { withCasualEge } from '@/domain/people/names'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'
import { onlyReader } from '@/domain/writing/reader'
import { letterMemoryQuery } from '@/services/learned/letterMemoryQueries'
import { useMessageStore } from '@/stores/letters/message'

/** The reader of a letter that the AI has written for somebody else, or for nobody. */
const useUnfittedReader = () =>
  useMessageStore(({ draft, draftAiNotesAppliedFor: writtenFor }) => {
    // Undefined `writtenFor` means that no AI draft has been applied, and nothing is offered. Any
    // other value that isn't the reader's id, null included, makes the reader unfitted, provided
    // the body isn't blank.
    const reader = onlyReader(draft)
    if (!reader || isSelfRecipientId(reader.id) || reader.id === writtenFor) return undefined
    return writtenFor === undefined || !draft.body?.trim() ? undefined : reader
  })

/** Offers, once for each person, to put the AI's draft the way the user usually writes to them. */
export function FitOffer({ onFit }: { onFit: (person: Recipient) => void }) {
  const reader = useUnfittedReader()
  const { data: memory } = useQuery(letterMemoryQuery(reader?.id ?? ''))
  const isFocused = useScreenFocused()
  const [answeredIds, setAnsweredIds] = useState<string[]>([])
  // Learning must be enabled, and there must be at least one memory or a style summary; otherwise
  // a rewrite would have nothing to follow.
  const isWorthIt = !!memory?.enabled && (memory.memories.length > 0 || !!memory.styleSummary)
  // An offer waits while another screen is in front, and comes up on return if it still holds.
  const isOffered = useSheetTurn(!!reader && isWorthIt && isFocused && !answeredIds.includes(reader.id))
  const person = isOffered ? reader : null

  // Both buttons and dismissing the sheet count as an answer. The ids live in this component only,
  // so a fresh mount may ask again.
  const close = () => person && setAnsweredIds([...answeredIds, person.id])
  const fit = () => {
    // Closing first is harmless, since `person` keeps the value of this render.
    close()
    if (person) onFit(person)
  }
  return (
    <SheetAbout about={person} onClose={close}>
      {about => (
        <>
          <BottomSheetPrompt>{withCasualEge(about)} 맞춰 다듬어 볼까요?</BottomSheetPrompt>
          <BottomSheetSub>내용은 그대로 두고, 평소에 쓰던 말투로 바꿔요</BottomSheetSub>
          <BottomSheetButtonRow>
            <BottomSheetSecondaryButton onPress={close}>그대로 두기</BottomSheetSecondaryButton>
            <BottomSheetButton onPress={fit}>다듬기</BottomSheetButton>
          </BottomSheetButtonRow>
        </>
      )}
    </SheetAbout>
  )
}

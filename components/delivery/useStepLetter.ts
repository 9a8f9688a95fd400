import { useState } from 'react'
import { livingFirst } from '@/domain/people/contacts'
import { withSelfLast } from '@/domain/people/peopleOrder'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { useMessages } from '@/services/letters/messageQueries'
import { useAsToday } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'

/** The letter that the delivery step is about: the draft, and what else is known of it and its people. */
export function useStepLetter() {
  const current = useMessageStore()
  const [kept, setKept] = useState<typeof current>()
  const { draft, draftSeal, draftPreset, draftWritten, draftBodyHandEdited, draftAiOriginalBody } = kept ?? current
  const user = useAuthStore(store => store.user)
  const { data: letters } = useMessages()
  const asToday = useAsToday()
  const stored: Message | undefined = letters?.find(({ id }) => id === (draft.id ?? draftWritten?.id))
  const letter: ComposeDraft = {
    ...draft,
    stationery: draft.stationery ?? user?.stationery ?? 'plain',
    bodyHandEdited: draftBodyHandEdited,
    aiOriginalBody: draftAiOriginalBody,
  }
  return {
    letter,
    /** As the server has it, where it has it already. */
    stored,
    recipients: livingFirst(withSelfLast((draft.recipients ?? []).map(asToday))),
    seal: draftSeal,
    preset: draftPreset,
    /** Goes on giving this letter when the draft is cleared, so that the step doesn't leave empty. */
    keepShowing: () => setKept(useMessageStore.getState()),
  }
}

export type StepLetter = ReturnType<typeof useStepLetter>

import { create } from 'zustand'
import { planOf } from '@/domain/delivery/plan'
import type {
  DeliveryPreset,
  DraftSeal,
  PhotoMatchCorrection,
  ReplyContext,
  ReturnPlace,
  WrittenLetter,
} from '@/domain/records/letters/draft'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { greetedAnew } from '@/domain/writing/greeted'

/** What travels with the letter being written, from its starter to the save, without being part of it. */
export type DraftCompanions = {
  /** The local photos that the AI wrote the draft from. */
  draftAiPhotoUris: string[]
  draftSuggestionCorrection: PhotoMatchCorrection | null
  draftShowAttachHint: boolean
  /** Where an edited letter returns to once it is saved. */
  draftReturnTo: ReturnPlace | null
  /** The draft as handed over counts as saved: leaving without an edit asks nothing. */
  draftSkipUnsavedPrompt: boolean
  /** Whose memory notes the AI wrote with: null for no one's, undefined when the AI didn't write the body. */
  draftAiNotesAppliedFor: string | null | undefined
  draftBodyHandEdited: boolean
  /** What the AI wrote before the user changed it. */
  draftAiOriginalBody: string | null
  draftSeal: DraftSeal | null
  /** What a save that didn't come to its end has left on the server: the next one goes on with it, a discard deletes it. */
  draftWritten: WrittenLetter | null
  /** What a new letter was last tried to be saved under. */
  draftSaveKey: string | null
  /** The edited letter as the server has it: what is thrown away doesn't stay there. */
  draftBefore: Message | null
  /** The forwarded copy being edited. */
  draftForwardId: string | null
  draftReplyTo: ReplyContext | null
  draftPreset: DeliveryPreset | null
  draftWantMusic: boolean
  /** The body as its greeting followed a change of readers, what it was `before`, and who those readers were. */
  draftGreeted: { body: string; before: string; readers: Recipient[] } | null
  /** Where it is kept against a crash, from its first change on. */
  draftFile: string | null
}

/** The companions that screens change one at a time. `draftNotes` writes how far the letter has come. */
type Settable = 'draftSkipUnsavedPrompt' | 'draftBodyHandEdited' | 'draftSeal' | 'draftReplyTo' | 'draftWantMusic'

type DraftCompanionSetters = {
  [Field in Settable as `set${Capitalize<Field>}`]: (value: DraftCompanions[Field]) => void
}

type MessageStore = DraftCompanions &
  DraftCompanionSetters & {
    /** The letter list as last fetched. */
    messages: Message[]
    draft: ComposeDraft
    setMessages: (messages: Message[]) => void
    /** Lays these fields over the draft; the others stay. */
    setDraft: (fields: ComposeDraft) => void
    /** Chooses for whom the letter is. Its greeting follows them, and comes back when one of several stays. */
    setReaders: (readers: Recipient[]) => void
    clearDraft: () => void
    /** Makes a new letter of the draft, when the one that it stood for is no longer there to be changed. */
    detachDraft: () => void
  }

export const NO_COMPANIONS: DraftCompanions = {
  draftAiPhotoUris: [],
  draftSuggestionCorrection: null,
  draftShowAttachHint: false,
  draftReturnTo: null,
  draftSkipUnsavedPrompt: false,
  draftAiNotesAppliedFor: undefined,
  draftBodyHandEdited: false,
  draftAiOriginalBody: null,
  draftSeal: null,
  draftWritten: null,
  draftSaveKey: null,
  draftBefore: null,
  draftForwardId: null,
  draftReplyTo: null,
  draftPreset: null,
  draftWantMusic: false,
  draftGreeted: null,
  draftFile: null,
}

/** What was written, without what the server had made of it. */
export function asNewLetter(draft: ComposeDraft): ComposeDraft {
  const { title, body, isPractice, recipients, attachments, linkPreview } = draft
  const { stationery, card, postcard, handwrittenText } = draft
  const plan = planOf(draft)
  return {
    ...{ title, body, isPractice, recipients, attachments, linkPreview },
    ...{ stationery, card, postcard, handwrittenText },
    ...(plan && { plan }),
  }
}

export const useMessageStore = create<MessageStore>()(set => ({
  messages: [],
  draft: {},
  ...NO_COMPANIONS,
  setMessages: messages => set({ messages }),
  setDraft: fields => set(({ draft }) => ({ draft: { ...draft, ...fields } })),
  setReaders: recipients =>
    set(({ draft, draftGreeted }) => {
      const { body, recipients: chosen = [] } = draft
      if (!body) return { draft: { ...draft, recipients } }
      const known = draftGreeted?.body === body ? draftGreeted : { before: body, readers: [] }
      const readers = [...known.readers, ...chosen]
      const greeted = greetedAnew(known.before, readers, recipients)
      return {
        draft: { ...draft, recipients, body: greeted },
        draftGreeted: { body: greeted, before: known.before, readers },
      }
    }),
  clearDraft: () => set({ draft: {}, ...NO_COMPANIONS }),
  detachDraft: () =>
    set(({ draft, draftSeal }) => ({
      draft: asNewLetter(draft),
      draftSeal: draftSeal && { ...draftSeal, isUnshown: true },
      draftWritten: null,
      draftSaveKey: null,
      draftBefore: null,
      draftForwardId: null,
      draftReturnTo: null,
    })),
  setDraftSkipUnsavedPrompt: draftSkipUnsavedPrompt => set({ draftSkipUnsavedPrompt }),
  setDraftBodyHandEdited: draftBodyHandEdited =>
    set(draftBodyHandEdited ? { draftBodyHandEdited } : { draftBodyHandEdited, draftAiOriginalBody: null }),
  setDraftSeal: draftSeal => set({ draftSeal }),
  setDraftReplyTo: draftReplyTo => set({ draftReplyTo }),
  setDraftWantMusic: draftWantMusic => set({ draftWantMusic }),
}))

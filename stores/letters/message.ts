import { create } from 'zustand'
import type { DeliveryPreset, PhotoMatchCorrection, ReplyContext } from '@/domain/records/draft'
import type { ComposeDraft, Message } from '@/domain/records/message'

/** What travels with the letter being written, from its starter to the save, without being part of it. */
type DraftCompanions = {
  /** The local photos that the AI wrote the draft from. */
  draftAiPhotoUris: string[]
  draftSuggestionCorrection: PhotoMatchCorrection | null
  draftShowAttachHint: boolean
  /** Where an edited letter returns to once it is saved. */
  draftReturnTo: { editId: string; pathname: string; params: Record<string, string> } | null
  /** The draft as handed over counts as saved: leaving without an edit asks nothing. */
  draftSkipUnsavedPrompt: boolean
  /** Whose memory notes the AI wrote with: null for no one's, undefined when the AI didn't write the body. */
  draftAiNotesAppliedFor: string | null | undefined
  draftBodyHandEdited: boolean
  /** What the AI wrote before the user changed it. */
  draftAiOriginalBody: string | null
  draftSeal: { code: string; hint: string } | null
  /** The forwarded copy being edited. */
  draftForwardId: string | null
  draftReplyTo: ReplyContext | null
  draftPreset: DeliveryPreset | null
  draftWantMusic: boolean
}

type DraftCompanionSetters = {
  [Field in keyof DraftCompanions as `set${Capitalize<Field>}`]: (value: DraftCompanions[Field]) => void
}

type MessageStore = DraftCompanions &
  DraftCompanionSetters & {
    /** The letter list as last fetched. */
    messages: Message[]
    draft: ComposeDraft
    setMessages: (messages: Message[]) => void
    /** Lays these fields over the draft; the others stay. */
    setDraft: (fields: ComposeDraft) => void
    clearDraft: () => void
  }

const NO_COMPANIONS: DraftCompanions = {
  draftAiPhotoUris: [],
  draftSuggestionCorrection: null,
  draftShowAttachHint: false,
  draftReturnTo: null,
  draftSkipUnsavedPrompt: false,
  draftAiNotesAppliedFor: undefined,
  draftBodyHandEdited: false,
  draftAiOriginalBody: null,
  draftSeal: null,
  draftForwardId: null,
  draftReplyTo: null,
  draftPreset: null,
  draftWantMusic: false,
}

export const useMessageStore = create<MessageStore>()(set => ({
  messages: [],
  draft: {},
  ...NO_COMPANIONS,
  setMessages: messages => set({ messages }),
  setDraft: fields => set(({ draft }) => ({ draft: { ...draft, ...fields } })),
  clearDraft: () => set({ draft: {}, ...NO_COMPANIONS }),
  setDraftAiPhotoUris: draftAiPhotoUris => set({ draftAiPhotoUris }),
  setDraftSuggestionCorrection: draftSuggestionCorrection => set({ draftSuggestionCorrection }),
  setDraftShowAttachHint: draftShowAttachHint => set({ draftShowAttachHint }),
  setDraftReturnTo: draftReturnTo => set({ draftReturnTo }),
  setDraftSkipUnsavedPrompt: draftSkipUnsavedPrompt => set({ draftSkipUnsavedPrompt }),
  setDraftAiNotesAppliedFor: draftAiNotesAppliedFor => set({ draftAiNotesAppliedFor }),
  setDraftBodyHandEdited: draftBodyHandEdited =>
    set(draftBodyHandEdited ? { draftBodyHandEdited } : { draftBodyHandEdited, draftAiOriginalBody: null }),
  setDraftAiOriginalBody: draftAiOriginalBody => set({ draftAiOriginalBody }),
  setDraftSeal: draftSeal => set({ draftSeal }),
  setDraftForwardId: draftForwardId => set({ draftForwardId }),
  setDraftReplyTo: draftReplyTo => set({ draftReplyTo }),
  setDraftPreset: draftPreset => set({ draftPreset }),
  setDraftWantMusic: draftWantMusic => set({ draftWantMusic }),
}))

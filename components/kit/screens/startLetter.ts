import { type Href, router } from 'expo-router'
import type { DeliveryPreset, PhotoMatchCorrection, ReplyContext } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { withNoteApart } from '@/domain/writing/practiceNote'
import { useAuthStore } from '@/stores/account/auth'
import { type DraftCompanions, useMessageStore } from '@/stores/letters/message'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

/** What a new letter starts with. */
export type Beginning = {
  draft: ComposeDraft
  /** The AI wrote the body. */
  isByAi?: boolean
  /** The id of the person whom it wrote for, if for anybody in particular. */
  writtenFor?: string
  /** The photos that it wrote from. */
  aiPhotos?: string[]
  /** Whom home took its photos to be about. */
  photoMatch?: PhotoMatchCorrection
  attachHint?: boolean
  wantsMusic?: boolean
  replyTo?: ReplyContext | null
  preset?: DeliveryPreset
  /** Why it holds less than the user may expect. */
  note?: string
  /** Whom to call, for a writer who seems to need it. It waits until it is read. */
  help?: string
  /** What a saved letter brings along when it is taken up again. */
  companions?: Partial<DraftCompanions>
}

/** Opens a new letter in place of the compose draft. The caller has made sure that no other one is open. */
export function startLetter(beginning: Beginning, screen: Href = '/message/compose', go = router.push) {
  // Whoever began it may have signed out while the AI wrote, and the next user must not find it.
  if (!useAuthStore.getState().token) return
  const { draft, isByAi, writtenFor = null, aiPhotos = [], photoMatch = null } = beginning
  const { attachHint = false, wantsMusic = false, replyTo = null, preset = null, note, help } = beginning
  useMessageStore.getState().clearDraft()
  useMessageStore.setState({
    draft: withNoteApart(draft),
    draftAiNotesAppliedFor: isByAi ? writtenFor : undefined,
    draftAiPhotoUris: aiPhotos,
    draftSuggestionCorrection: photoMatch,
    draftShowAttachHint: attachHint,
    draftWantMusic: wantsMusic,
    draftReplyTo: replyTo,
    draftPreset: preset,
    ...beginning.companions,
  })
  go(screen)
  if (note) showToast(note, 'info')
  if (help) sheetAlert('잠깐만요', help)
}

import { isSaved, writeLetter } from '@/components/compose/writeLetter'
import { leaveSavedLetter } from '@/components/kit/screens/leaveSendFlow'
import { letterContent } from '@/domain/delivery/letterRecord'
import { hasDelivery } from '@/domain/delivery/modes'
import { planOf } from '@/domain/delivery/plan'
import { isVideoOutdated } from '@/domain/letters/narration'
import type { LetterNotes } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { useAuthStore } from '@/stores/account/auth'
import { draftNotes } from '@/stores/letters/composeAutosave'
import { type DraftCompanions, useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** No further step asks whether it is to go along. */
const VIDEO_STAYS = '낭독 영상은 고치기 전 글이라 함께 가지 않아요'

type Side = Partial<DraftCompanions>

/** Whether a letter goes out by itself once it is kept: it has its day already. */
export const leavesOnItsDay = (draft: ComposeDraft) => !!draft.id && hasDelivery(draft)

/**
 * A letter that has its day keeps it, and would lose it by a `status` without a mode. Any other must not get one by an
 * earlier try to send it whose answer was lost.
 */
function recordOf(draft: ComposeDraft, side: Side): ComposeDraft {
  const { draftBodyHandEdited, draftAiOriginalBody, draftPreset, draftBefore } = side
  const content = {
    ...letterContent({
      ...draft,
      stationery: draft.stationery ?? useAuthStore.getState().user?.stationery ?? undefined,
      bodyHandEdited: draftBodyHandEdited,
      aiOriginalBody: draftAiOriginalBody,
    }),
    // What a failed try to send it has left there can still go along with any letter.
    ...((!draft.id || draftBefore) && { giftPackId: (draft.id && draftBefore?.giftPackId) || null }),
  }
  if (leavesOnItsDay(draft)) return content
  return { ...content, status: 'scheduled', deliveryMode: draft.deliveryMode, plan: planOf(draft, draftPreset) }
}

/**
 * Keeps a letter, the one on screen unless another is given, on the server; a new one lies among the drafts. Gives its
 * id, and what tells the user of it.
 */
export async function keepLetter(
  calls: LetterCalls,
  draft: ComposeDraft,
  side: Side = useMessageStore.getState(),
  notes: LetterNotes = draftNotes(),
) {
  const { id: knownId, version: from } = draft
  const writing = { id: knownId, from, record: recordOf(draft, side), seal: side.draftSeal }
  const saved = await writeLetter(calls, writing, notes)
  const { id, attachments } = saved
  notes.close(!isSaved(saved))
  // Files that were gone from the device, or that a seal has kept out.
  const gone = (draft.attachments?.length ?? 0) - attachments.length
  const tell = (done = draft.id ? '저장했어요' : '임시 저장했어요') => {
    if (!isSaved(saved)) showToast('편지는 이미 전달됐어요', 'info')
    else if (gone > 0) showToast(`저장했어요\n사진·영상 ${gone}개는 담지 못했어요`, 'error', LONG_TOAST_MS)
    else if (hasDelivery(draft) && isVideoOutdated(saved)) showToast(`${done}\n${VIDEO_STAYS}`, 'info', LONG_TOAST_MS)
    else showToast(done)
  }
  return { id, tell }
}

/** Lands where the drafts lie, off the screens that the letter was written on. */
export function leaveKeptLetter(
  navigation: Parameters<typeof leaveSavedLetter>[0],
  { id, tell }: Awaited<ReturnType<typeof keepLetter>>,
) {
  leaveSavedLetter(navigation, '/(tabs)/calendar', { focus: id, t: String(Date.now()) })
  tell()
}

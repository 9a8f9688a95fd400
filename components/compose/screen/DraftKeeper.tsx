/*
 * Decides what becomes of the draft in the message store when the compose screen is left. While
 * there are changes, the leave guard holds the user back and the save sheet asks; `write` then
 * saves and moves `stage` along, and `discard` throws the letter away. If the screen goes without
 * asking, the callback given to `useDesk` saves or drops the draft. The refs `leaveSaved` and
 * `isDiscarded` tell that callback that the matter is already settled.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useNavigation } from 'expo-router'
import { useRef, useState } from 'react'
import { askBeforeSealing } from '@/components/compose/askBeforeSealing'
import { HiddenLetterCover } from '@/components/compose/HiddenLetterCover'
import { SavingOverlay } from '@/components/compose/SavingOverlay'
import { showSaveFailure } from '@/components/compose/showSaveFailure'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { SealCodeSheet } from '@/components/seal/SealCodeSheet'
import { tellSealCode } from '@/components/seal/tellSealCode'
import { isAfterDeath } from '@/domain/delivery/modes'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { isBegun, isChanged, whatIsMissing } from '@/domain/writing/draftState'
import { isSavingLetter, useLetterCalls } from '@/services/letters/messageQueries'
import { throwAway } from '@/services/letters/takeBack'
import { useAuthStore } from '@/stores/account/auth'
import { clearOwnAutosave, draftNotes } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { keepLetter, leaveKeptLetter, leavesOnItsDay } from './keepLetter'
import { RestoreSheet } from './RestoreSheet'
import type { AiHelp } from './useAiHelp'
import { useDesk } from './useDesk'

/** Sees to it that no letter is lost: keeps it against a crash, and asks whoever leaves it what becomes of it. */
export function DraftKeeper({ ai: { bringBack } }: { ai: AiHelp }) {
  const navigation = useNavigation()
  const cache = useQueryClient()
  const draft = useMessageStore(store => store.draft)
  const seal = useMessageStore(store => store.draftSeal)
  const calls = useLetterCalls()
  // Runs from writing to saving to saved, with showingCode in between for a seal whose code hasn't
  // been shown. The guard holds only in the first two, and a failed save returns to writing.
  const [stage, setStage] = useState<'writing' | 'saving' | 'showingCode' | 'saved'>('writing')
  const isDiscarded = useRef(false)
  // Set only once a save has succeeded, and holds the step that leaves the screen.
  const leaveSaved = useRef<() => void>(undefined)

  /** For a save that ends when the screen has gone. */
  const tellElsewhere = ({ tell }: Awaited<ReturnType<typeof keepLetter>>) => {
    tell()
    tellSealCode(seal)
  }
  /** The screen has gone with nobody to ask, as by a jump through a browser's history. */
  const keepUnasked = (left: ComposeDraft) => {
    // What isn't saved here is offered at the next visit.
    if (useMessageStore.getState().draftWritten || whatIsMissing(left)) return
    // There is no screen left to show an error on, so a failure ends in a toast.
    keepLetter(calls, left).then(tellElsewhere, () => showToast('쓰던 편지를 저장하지 못했어요', 'error'))
  }
  const { baseline, unfinished } = useDesk((left, holdsWork) => {
    if (leaveSaved.current || isDiscarded.current || !useAuthStore.getState().token) return
    // A save under way may be known by the letter's id, by its save key, or by the id it was just
    // written under, so all three are looked up.
    const { draftSaveKey, draftWritten } = useMessageStore.getState()
    // It would be doubled or undone.
    if (isSavingLetter(cache, [left.id, draftSaveKey, draftWritten?.id])) return
    if (holdsWork) return keepUnasked(left)
    throwAway(cache, useMessageStore.getState())
    clearOwnAutosave()
  })
  // `bringBack` counts as a change by itself. Otherwise the draft must differ from the baseline
  // and also be begun or have an id, so emptying a saved letter still asks, while an untouched new
  // one doesn't.
  const hasChanges = !!bringBack || (isChanged(draft, baseline) && (isBegun(draft) || !!draft.id))
  const guard = useLeaveGuard(hasChanges && (stage === 'writing' || stage === 'saving'))
  // The guard and this choice each have an `onClosed`, and the sheet below has to call both.
  const { choose, onClosed } = useSheetChoice(guard.stay)

  const write = async () => {
    setStage('saving')
    // Taken before the wait, so that afterwards it answers for this letter and not for one begun
    // since.
    const notes = draftNotes()
    try {
      // Read from the store and not from the render, since `save` may have called `bringBack` a
      // moment ago.
      const { draft, ...side } = useMessageStore.getState()
      const kept = await keepLetter(calls, draft, side, notes)
      // The screen can go unasked, and another letter be begun, while a save is under way.
      if (!notes.isOnScreen()) return tellElsewhere(kept)
      // Must be set before leaving: the callback of `useDesk` sees it and doesn't save the letter
      // a second time.
      leaveSaved.current = () => leaveKeptLetter(navigation, kept)
      // A code not yet shown comes first, and the screen is left only when its sheet has closed.
      // Otherwise it is left at once.
      setStage(seal?.isUnshown ? 'showingCode' : 'saved')
      if (!seal?.isUnshown) leaveSaved.current()
    } catch (error) {
      if (!notes.isOnScreen()) return showTryLater('편지를 저장하지 못했어요')
      setStage('writing')
      showSaveFailure(error)
    }
  }
  const save = () => {
    // Comes before the check, which reads the store and so judges the draft as it will be saved.
    bringBack?.()
    const missing = whatIsMissing(useMessageStore.getState().draft)
    if (missing) sheetAlert(...missing)
    else if (seal) askBeforeSealing(write)
    else write()
  }
  const discard = () => {
    // Must come before `goOn`, since leaving would otherwise have the discarded letter kept after
    // all.
    isDiscarded.current = true
    throwAway(cache, useMessageStore.getState())
    clearOwnAutosave()
    guard.goOn()
  }
  return (
    <>
      {unfinished && <RestoreSheet letter={unfinished} />}
      <SaveConfirmSheet
        visible={guard.isAsking && stage === 'writing'}
        title={leavesOnItsDay(draft) ? '저장할까요?\n정해 둔 때에 이대로 전해져요' : undefined}
        onClose={guard.stay}
        onClosed={() => {
          guard.onClosed()
          onClosed()
        }}
        onSave={choose(save)}
        onDiscard={discard}
      />
      <HiddenLetterCover leave={guard.leave} />
      <SavingOverlay active={stage === 'saving'} />
      {seal && (
        <SealCodeSheet
          visible={stage === 'showingCode'}
          code={seal.code}
          reader={draft.recipients?.[0]}
          isLast={isAfterDeath(draft)}
          onClose={() => setStage('saved')}
          onClosed={() => leaveSaved.current?.()}
        />
      )}
    </>
  )
}

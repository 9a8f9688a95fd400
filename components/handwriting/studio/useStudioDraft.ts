import { router, useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react'
import { keepLetter, leaveKeptLetter } from '@/components/compose/screen/keepLetter'
import { showSaveFailure } from '@/components/compose/showSaveFailure'
import { backOr } from '@/components/kit/screens/startAt'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { bodyOf, isSameWriting, nextStudio, openStudio } from '@/domain/handwriting/studio'
import { decodeHandwritten } from '@/formats/handwritten/document'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { throwAway } from '@/services/letters/takeBack'
import { useAuthStore } from '@/stores/account/auth'
import { clearOwnAutosave, draftNotes, earlierLetter, watchDraft } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { isLeavingSendFlow } from '@/stores/letters/sendFlow'
import { showTryLater } from '@/stores/notices/failure'

const WRITE_AFTER_MS = 400
const COMPOSE = '/message/compose'

function openDraft() {
  const { draft, draftBodyHandEdited, draftAiOriginalBody } = useMessageStore.getState()
  const { body = '' } = draft
  return { body, marks: { draftBodyHandEdited, draftAiOriginalBody }, studio: openStudio(decodeHandwritten(body)) }
}

/**
 * The pages being written, which the compose draft follows, and the ways out. `isFirstStep`: the letter begins here,
 * and compose comes after. `prompt` is for the sheet that asks whoever leaves changes behind.
 */
export function useStudioDraft(isFirstStep: boolean) {
  const [opening] = useState(openDraft)
  const [studio, dispatch] = useReducer(nextStudio, opening.studio)
  const { doc } = studio
  const hasChanges = !isSameWriting(doc, opening.studio.doc)
  const navigation = useNavigation()
  const calls = useLetterCalls()
  const [isSaving, setSaving] = useState(false)
  const guard = useLeaveGuard(hasChanges)
  const { choose, onClosed } = useSheetChoice(guard.stay)
  const isDiscarded = useRef(false)
  // Asked only in compose, the question would come when new pages have been written.
  const [unfinished] = useState(() => (isFirstStep ? earlierLetter() : null))
  /** The pages that the draft was last brought up to. */
  const followed = useRef(doc)

  const write = () => {
    const { setDraft, setDraftBodyHandEdited } = useMessageStore.getState()
    followed.current = doc
    setDraft({ body: bodyOf(doc), isPractice: false })
    setDraftBodyHandEdited(false)
  }
  // A link can open the studio over a typed letter, which blank pages must not take the place of.
  const restore = () => {
    followed.current = doc
    useMessageStore.setState(({ draft }) => ({ draft: { ...draft, body: opening.body }, ...opening.marks }))
  }
  const follow = useEffectEvent(() => {
    const isOver = isDiscarded.current || isLeavingSendFlow() || !useAuthStore.getState().token
    if (isOver || followed.current === doc) return
    if (hasChanges) write()
    else restore()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change starts the wait anew
  useEffect(() => {
    const timer = setTimeout(follow, WRITE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [doc])
  useEffect(() => () => follow(), [])
  // No compose lies beneath to keep the pages against a crash.
  useEffect(() => (isFirstStep ? watchDraft() : undefined), [isFirstStep])

  /** Nor is there one to go back to with a letter that is to be saved. */
  const keep = async () => {
    write()
    setSaving(true)
    const notes = draftNotes()
    try {
      const { draft, ...side } = useMessageStore.getState()
      const kept = await keepLetter(calls, draft, side, notes)
      // Another letter can have been begun while this one was under way.
      if (!notes.isOnScreen()) return kept.tell()
      leaveKeptLetter(navigation, kept)
      useMessageStore.getState().clearDraft()
    } catch (error) {
      if (!notes.isOnScreen()) return showTryLater('편지를 저장하지 못했어요')
      setSaving(false)
      showSaveFailure(error)
    }
  }
  const goToCompose = () => guard.leave(() => (isFirstStep ? router.replace(COMPOSE) : backOr(COMPOSE)))
  return {
    studio,
    dispatch,
    /** A letter that an earlier visit has left. It may be a typed one, and goes on in compose. */
    unfinished,
    goToCompose,
    finish: () => {
      write()
      goToCompose()
    },
    isSaving,
    prompt: {
      visible: guard.isAsking && !isSaving,
      onClose: guard.stay,
      onClosed: () => {
        guard.onClosed()
        onClosed()
      },
      onSave: () => {
        if (isFirstStep) return choose(keep)()
        write()
        guard.goOn()
      },
      onDiscard: () => {
        isDiscarded.current = true
        restore()
        if (isFirstStep) {
          throwAway(calls.cache, useMessageStore.getState())
          clearOwnAutosave()
        }
        guard.goOn()
      },
    },
  }
}

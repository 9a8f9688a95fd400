import { router } from 'expo-router'
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react'
import { backOr } from '@/components/kit/screens/startAt'
import { useLeaveGuard } from '@/components/kit/screens/useLeaveGuard'
import { bodyOf, isSameWriting, nextStudio, openStudio } from '@/domain/handwriting/studio'
import { decodeHandwritten } from '@/formats/handwritten/document'
import { useAuthStore } from '@/stores/account/auth'
import { autosaveSoon, clearOwnAutosave, readComposeAutosave, watchDraft } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { isLeavingSendFlow } from '@/stores/letters/sendFlow'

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
  const guard = useLeaveGuard(hasChanges)
  const isDiscarded = useRef(false)
  /** The pages that the draft was last brought up to. */
  const followed = useRef(doc)

  const write = () => {
    const { setDraft, setDraftBodyHandEdited } = useMessageStore.getState()
    followed.current = doc
    setDraft({ body: bodyOf(doc) })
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
  // No compose lies beneath to keep the pages against a crash. An unfinished letter keeps its place until it is offered.
  const [isKeptHere] = useState(() => isFirstStep && !readComposeAutosave())
  useEffect(() => (isKeptHere ? watchDraft() : undefined), [isKeptHere])
  const stopKeeping = () => isKeptHere && clearOwnAutosave()

  return {
    studio,
    dispatch,
    finish: () => {
      write()
      // Compose would offer the very letter that it is handed.
      stopKeeping()
      guard.leave(() => (isFirstStep ? router.replace(COMPOSE) : backOr(COMPOSE)))
    },
    prompt: {
      visible: guard.isAsking,
      onClose: guard.stay,
      onClosed: guard.onClosed,
      onSave: () => {
        write()
        // No compose lies beneath to hold the letter: it is offered there at the next visit.
        if (isFirstStep) autosaveSoon()
        guard.goOn()
      },
      onDiscard: () => {
        isDiscarded.current = true
        restore()
        stopKeeping()
        guard.goOn()
      },
    },
  }
}

import { useEffect, useState } from 'react'
import { useCards } from '@/components/agent/cards/useCards'
import { useDrafts } from '@/components/agent/cards/useDrafts'
import { usePostcards } from '@/components/agent/cards/usePostcards'
import { useSending } from '@/components/agent/cards/useSending'
import { useTurns } from '@/components/agent/cards/useTurns'
import { createTalk } from '@/components/agent/talk'
import { useScreenActive } from '@/components/kit/screens/active'
import { fonts } from '@/components/kit/theme'
import { useFontReady } from '@/device/drawing/fonts'
import { openTalk } from './opening'

export type Agent = ReturnType<typeof useAgent>

/** The talk of this visit, and all that the user can do in it. */
export function useAgent() {
  const [talk] = useState(createTalk)
  const sending = useSending(talk)
  const drafts = useDrafts(sending)
  const postcards = usePostcards(talk, sending)
  const { chat, serverAct, sendTyped } = useTurns(talk)
  const cards = useCards(talk, { chat, serverAct, openDraft: drafts.openDraft, postcards })

  // Links and highlights are placed by measuring the text, which a face that comes late would shift.
  const hasFaces = [useFontReady(fonts.letter), useFontReady(fonts.display)].every(Boolean)
  const isActive = useScreenActive()
  useEffect(() => {
    if (!hasFaces || !isActive) return
    let isLeft = false
    openTalk(talk, () => isLeft)
    return () => {
      isLeft = true
    }
  }, [talk, hasFaces, isActive])

  const send = (text: string) => (talk.getState().asksForPlace ? postcards.takePlace(text) : sendTyped(text))
  return { talk, sending, drafts, postcards, chat, send, ...cards }
}

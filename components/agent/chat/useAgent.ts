import { useEffect, useState } from 'react'
import { useCards } from '@/components/agent/cards/useCards'
import { useDrafts } from '@/components/agent/cards/useDrafts'
import { useSending } from '@/components/agent/cards/useSending'
import { useTurns } from '@/components/agent/cards/useTurns'
import { createTalk } from '@/components/agent/talk'
import { openTalk } from './opening'

export type Agent = ReturnType<typeof useAgent>

/** The talk of this visit, and all that the user can do in it. */
export function useAgent() {
  const [talk] = useState(createTalk)
  const sending = useSending(talk)
  const drafts = useDrafts(sending)
  const { chat, serverAct, sendTyped } = useTurns(talk)
  const cards = useCards(talk, { chat, serverAct, openDraft: drafts.openDraft })

  useEffect(() => {
    let isLeft = false
    openTalk(talk, () => isLeft)
    return () => {
      isLeft = true
    }
  }, [talk])

  return { talk, drafts, chat, sendTyped, ...cards }
}

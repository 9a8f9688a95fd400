import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useRef } from 'react'
import { isOneself, type Sender } from '@/domain/letters/sender'
import { isQuotable } from '@/domain/letters/text/isQuotable'
import type { Memorial } from '@/domain/records/letters/memorial'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { selfRecipient } from '@/stores/people/selfPersona'

/** The letter stands first, before the menu rises over it. */
const ASKED_REPLY_MS = 350

export type AskedReply = {
  /** Whether it begins by itself. */
  isAsked: boolean
  /** Whom the user has just named as the sender, by their id. */
  to?: string
}

/** What a reply is written against. */
function replyContext({ title, body }: Memorial, { kind, name }: Sender) {
  if (!isQuotable(body)) return undefined
  return { title, body, fromName: name, toSelf: kind === 'persona', toPet: kind === 'pet' }
}

/**
 * Opens the write menu aimed at the sender; null as long as they are nobody that one can write to.
 * With `isAsked` it opens once by itself, as soon as they are.
 */
export function useReply(letter: Memorial, sender: Sender, { isAsked, to }: AskedReply) {
  const user = useAuthStore(store => store.user)
  const { data: people } = useRecipients()
  const { personas, isLoading } = useSelfPersonas()
  const { openSheet, clearReturn, clearRecipient } = useComposeSheetStore()

  const isToSelf = isOneself(sender)
  const persona = personas.find(({ id }) => id === letter.selfPersona)
  const recipient = isToSelf
    ? user && selfRecipient(user, persona)
    : (sender.person ?? people?.find(({ id }) => id === to))
  const replyToSender = recipient && (() => openSheet(undefined, recipient, replyContext(letter, sender)))

  const hasOpened = useRef(false)
  const openAsked = useEffectEvent(() => {
    hasOpened.current = true
    replyToSender?.()
  })
  const isReady = isAsked && !!recipient && !(isToSelf && isLoading)
  useEffect(() => {
    if (!isReady || hasOpened.current) return
    const timer = setTimeout(openAsked, ASKED_REPLY_MS)
    return () => clearTimeout(timer)
  }, [isReady])

  // Back from a reply, the next letter is not one.
  useFocusEffect(
    useCallback(() => {
      clearReturn()
      clearRecipient()
    }, [clearReturn, clearRecipient]),
  )
  return replyToSender
}

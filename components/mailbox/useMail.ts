import { useEffect, useState } from 'react'
import { useScreenActive } from '@/components/kit/screens/active'
import { timeNow } from '@/device/system/clock'
import { receivedItems, writtenItems } from '@/domain/mailbox/mailItems'
import type { Circle } from '@/domain/mailbox/senders'
import { MINUTE_MS } from '@/domain/time/calendarDay'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { selfPersonaAvatarUri, useSelfPersona } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'

/** The present, to the minute while the screen is in front, and never earlier than the letters were fetched. */
export function useMailTime() {
  const fetchedAt = Math.max(useMemorials().dataUpdatedAt, useMessages().dataUpdatedAt)
  const isActive = useScreenActive()
  const [{ now, seenAt }, setTime] = useState(() => ({ now: timeNow(), seenAt: fetchedAt }))
  if (seenAt !== fetchedAt) setTime({ now: timeNow(), seenAt: fetchedAt })
  useEffect(() => {
    if (!isActive) return
    const left = now.getTime() + MINUTE_MS - timeNow().getTime()
    const timer = setTimeout(() => setTime(time => ({ ...time, now: timeNow() })), Math.max(0, left))
    return () => clearTimeout(timer)
  }, [isActive, now])
  return now
}

function useCircle(): Circle {
  const user = useAuthStore(({ user }) => user)
  const { persona, avatarUrl } = useSelfPersona()
  const { data: people } = useRecipients()
  return {
    me: {
      name: user?.name,
      phone: user?.phone,
      label: persona.label,
      avatarUrl: selfPersonaAvatarUri(avatarUrl, user),
    },
    people: people ?? [],
  }
}

/** What has come for the user, from people and from the service; nothing as long as it is not fetched. */
export function useReceivedItems(now: Date) {
  const { data: memorials } = useMemorials()
  const { data: systemLetters } = useSystemLetters()
  return receivedItems(memorials ?? [], systemLetters ?? [], useCircle(), now)
}

/** The user's own letters in their mailboxes; nothing as long as they are not fetched. */
export function useWrittenItems() {
  const { data: letters } = useMessages()
  const { data: people } = useRecipients()
  return writtenItems(letters ?? [], people)
}

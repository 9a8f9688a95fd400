import { useEffect, useEffectEvent } from 'react'
import { groupRecipientsLikePeoplePage } from '@/domain/people/peopleOrder'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import { useAppFeatures } from '@/services/app/features'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { selfRecipient } from '@/stores/people/selfPersona'

const KINDS = ['now', 'past', 'future']

const byKindAndAge = (a: SelfPersona, b: SelfPersona) =>
  KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind) || (a.age ?? 0) - (b.age ?? 0)

/** Whom a letter can be forwarded to besides its readers: the user's own selves, then their people as the people tab orders them. */
export function useSharePickList(isShown: boolean, readers: readonly LetterRecipient[]) {
  const user = useAuthStore(store => store.user)
  const { selfReply } = useAppFeatures()
  const { personas } = useSelfPersonas()
  const { data: people, isError, refetch } = useRecipients()
  const { data: letters = [] } = useMessages()
  const hasFailed = !people && isError
  // Each opening of the list is another try.
  const retry = useEffectEvent(() => hasFailed && refetch())
  useEffect(() => void (isShown && retry()), [isShown])

  const selves = user && selfReply ? [...personas].sort(byKindAndAge).map(persona => selfRecipient(user, persona)) : []
  const groups = groupRecipientsLikePeoplePage(people ?? [], letters, user?.gender)
  // At a mistyped number it was somebody else who got the letter.
  const isStill = (before?: string | null, now?: string | null) => !before || before === now
  const isOther = ({ id, phone, email }: Recipient) =>
    !readers.some(reader => reader.id === id && isStill(reader.phone, phone) && isStill(reader.email, email))
  return {
    /** Missing until the people have loaded. */
    recipients: people && [...selves, ...groups.flatMap(group => group.people)].filter(isOther),
    hasFailed,
  }
}

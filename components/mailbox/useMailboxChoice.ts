/*
 * Derives the open mailbox, the person and the letters on each render, from an unanswered request
 * if there is one and else from the kept choice. The choice and the key of the answered request
 * are state; both are set while rendering, so React renders again before the old mailbox can be
 * seen.
 */
import { useNavigation } from 'expo-router'
import { useEffect, useState } from 'react'
import {
  choiceFor,
  type MailboxChoice,
  type MailboxRequest,
  requestKey,
  withAwaitedLetter,
} from '@/domain/mailbox/mailboxChoice'
import { chipOfPerson, type Mailbox, type MailboxContent, type PersonChip } from '@/domain/mailbox/mailboxes'
import { useMessages } from '@/services/letters/messageQueries'

/** Which mailbox is open, and for whom: as the last request has asked, until the user chooses otherwise. */
export function useMailboxChoice(request: MailboxRequest, mailboxes: Record<Mailbox, MailboxContent>) {
  const { data: letters } = useMessages()
  const [kept, keep] = useState<MailboxChoice>({ mailbox: 'received' })
  const [answered, setAnswered] = useState('')

  const isAskedAnew = requestKey(request) !== answered
  const choice = withAwaitedLetter((isAskedAnew && choiceFor(request)) || kept, letters)
  const { mailbox, person, unreadIds } = choice
  const content = mailboxes[mailbox]
  const chip = chipOfPerson(content.chips, person)
  if (isAskedAnew) setAnswered(requestKey(request))
  // A person with no chip here is forgotten, and the choice then holds nothing but the mailbox.
  if (person && !chip) keep({ mailbox })
  else if (choice !== kept) keep(choice)

  const navigation = useNavigation()
  useEffect(
    () =>
      navigation.addListener('blur', () => {
        // Blur also comes when a letter opens over the tabs; the parent has then lost focus too,
        // and the list of unread letters is kept for the way back.
        const isAnotherTab = navigation.getParent()?.isFocused() ?? true
        if (isAnotherTab) keep(choice => ({ ...choice, unreadIds: undefined }))
      }),
    [navigation],
  )

  const { items } = chip ?? content
  return {
    mailbox,
    content,
    chip,
    isUnreadOnly: !!unreadIds,
    items: unreadIds ? items.filter(item => item.kind !== 'gift' && unreadIds.includes(item.letter.id)) : items,
    openMailbox: (mailbox: Mailbox) => keep({ mailbox, person }),
    /** Without a chip, all letters of the mailbox show again. */
    choosePerson: (chip?: PersonChip) => keep({ mailbox, person: chip && { key: chip.key, alias: chip.alias } }),
  }
}

export type ShownMailbox = ReturnType<typeof useMailboxChoice>

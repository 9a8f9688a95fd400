import { useEffect } from 'react'
import { Image } from 'react-native'
import {
  type Mailbox,
  type MailboxContent,
  receivedMailbox,
  starredMailbox,
  withGifts,
  writtenMailbox,
} from '@/domain/mailbox/mailboxes'
import { starredItems, type WrittenItems } from '@/domain/mailbox/mailItems'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useStars } from '@/services/letters/starQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { isRemoteUrl, thumbCandidate } from '@/services/media/mediaPaths'
import { recipientAvatar } from '@/services/people/avatars'
import { useSentVeluGifts, useVeluGifts } from '@/services/wallet/veluGiftQueries'
import { useReceivedItems, useWrittenItems } from './useMail'

/** More chips than this are not on screen when a mailbox opens. */
const PREFETCHED_CHIPS = 7

// A hook of its own, so that thousands of letters are not gone through again each time that one arrives.
function useWrittenMailboxes({ sent, scheduled, draft }: WrittenItems) {
  const { data: gifts } = useSentVeluGifts()
  // Without a letter the mailbox is empty, whatever was given.
  const given = (sent.length > 0 && gifts) || []
  return {
    sent: withGifts(writtenMailbox(sent), given),
    scheduled: writtenMailbox(scheduled),
    draft: writtenMailbox(draft),
  }
}

/** Has the first pictures of each mailbox at hand, so that a change of mailbox shows no empty circles. */
function useAvatarPrefetch(mailboxes: Record<Mailbox, MailboxContent>) {
  const chips = Object.values(mailboxes).flatMap(({ chips }) => chips.slice(0, PREFETCHED_CHIPS))
  const avatars = new Set(chips.flatMap(({ picture }) => (picture === 'service' ? [] : recipientAvatar(picture))))
  const listed = [...avatars].join('\n')
  useEffect(() => {
    for (const url of listed.split('\n').filter(isRemoteUrl)) {
      Promise.resolve(Image.prefetch(thumbCandidate(url) ?? url)).catch(() => {})
    }
  }, [listed])
}

/** The letters and the people of all five mailboxes. */
export function useMailboxes(now: Date): Record<Mailbox, MailboxContent> {
  const received = useReceivedItems(now)
  const written = useWrittenItems()
  const own = useWrittenMailboxes(written)
  const { data: stars } = useStars()
  const { data: gifts } = useVeluGifts()
  const mailboxes = {
    ...own,
    received: withGifts(receivedMailbox(received, written.sent), gifts ?? []),
    star: starredMailbox(starredItems([received, ...Object.values(written)].flat(), stars ?? [])),
  }
  useAvatarPrefetch(mailboxes)
  return mailboxes
}

export type MailboxLoad = { state: 'loading' | 'failed' | 'known'; retry: () => void }

/** Whether what a mailbox holds can be told. Letters that are there already stay when a later fetch fails. */
export function useMailboxLoad(mailbox: Mailbox, isEmpty: boolean): MailboxLoad {
  const written = useMessages()
  const received = useMemorials()
  const fromService = useSystemLetters()
  const stars = useStars()
  // The others don't wait for the service's letters, but without them no mailbox is known to be empty.
  const arrived = isEmpty ? [received, fromService] : [received]
  const needed = {
    received: arrived,
    sent: [written],
    scheduled: [written],
    draft: [written],
    star: [stars, written, ...arrived],
  }
  const missing = needed[mailbox].filter(({ data }) => !data)
  const retry = () => {
    for (const { refetch, data } of [written, received, fromService, stars]) if (!data) refetch()
  }
  if (missing.length === 0) return { state: 'known', retry }
  return { state: missing.some(({ isError }) => isError) ? 'failed' : 'loading', retry }
}

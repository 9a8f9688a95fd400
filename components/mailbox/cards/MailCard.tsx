import { router } from 'expo-router'
import type { Animated } from 'react-native'
import { mailboxOf } from '@/domain/letters/arrival'
import { type LetterPlace, letterPath, type MailItem } from '@/domain/mailbox/mailItems'
import { MailMessageCard } from './MailMessageCard'
import { ReceivedCard } from './ReceivedCard'

const TYPE_CHIPS = { sent: '보냄', scheduled: '예약', draft: '임시' }

type Props = {
  item: MailItem
  now: Date
  /** In a list of all kinds, each card says which it is. */
  isMixed?: boolean
  /** The list that the letter is opened from. */
  place?: LetterPlace
  highlight?: Animated.Value
}

/** The card of any letter, which opens it. */
export function MailCard({ item, now, isMixed, place, highlight }: Props) {
  const open = () => router.navigate(letterPath(item, place))
  if (item.kind !== 'message') {
    return <ReceivedCard item={item} now={now} typeChip={isMixed ? '받음' : undefined} onPress={open} />
  }
  const typeChip = isMixed ? TYPE_CHIPS[mailboxOf(item.letter)] : undefined
  return <MailMessageCard item={item} now={now} typeChip={typeChip} highlight={highlight} onPress={open} />
}

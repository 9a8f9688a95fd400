import type { DeliveryMode } from '@/domain/records/letters/delivery'
import type { Message } from '@/domain/records/letters/message'

export type BadgeKey = 'failed' | 'draft' | 'read' | 'sent' | 'repeat' | 'after' | 'age' | 'date'
type Badge = { key: BadgeKey; label: string }

export type DeliveryState = Partial<Pick<Message, 'status' | 'deliveryMode' | 'readAt' | 'readCount' | 'readTotal'>>

const WAITING: Partial<Record<DeliveryMode, Badge>> = {
  after_death_yearly: { key: 'repeat', label: '매년' },
  after_death: { key: 'after', label: '떠난후' },
  age: { key: 'age', label: '나이' },
}

/** How many have read a letter, as long as some of its recipients have and some haven't. */
export const someReaders = ({ readCount = 0, readTotal = 0 }: DeliveryState) =>
  readCount > 0 && readCount < readTotal ? readCount : undefined

export const readLabel = (readers?: number) => (readers ? `${readers}명 읽음` : '읽음')

/** What has become of one of the user's letters, in a word. */
export function badgeFor(letter: DeliveryState): Badge {
  const { status, deliveryMode, readAt } = letter
  if (status === 'failed') return { key: 'failed', label: '실패' }
  if (status === 'draft') return { key: 'draft', label: '초안' }
  if (status === 'sent' && readAt) return { key: 'read', label: readLabel(someReaders(letter)) }
  if (status === 'sent') return { key: 'sent', label: '보냄' }
  return (deliveryMode && WAITING[deliveryMode]) || { key: 'date', label: '예정' }
}

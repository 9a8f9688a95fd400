import { arrivalOf } from '@/domain/letters/arrival'
import { namesByActivity } from '@/domain/people/peopleOrder'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { type MailboxItem, type MailItem, type ReceivedItem, type WrittenItem, withGiftItems } from './mailItems'
import type { Correspondent } from './senders'

export const MAILBOXES = ['received', 'sent', 'scheduled', 'draft', 'star'] as const
export type Mailbox = (typeof MAILBOXES)[number]

export const MAILBOX_LABELS = { received: '받은', sent: '보낸', scheduled: '보낼', draft: '임시', star: '별' } as const

/** Someone in a mailbox, with their part of its letters. */
export type PersonChip = Correspondent & { items: readonly MailboxItem[] }
export type MailboxContent = { items: readonly MailboxItem[]; chips: readonly PersonChip[] }

const recipientsOf = ({ letter }: WrittenItem): Correspondent[] =>
  letter.recipients.map(picture => ({ key: picture.name, alias: picture.name, label: picture.name, picture }))

/** In the order in which they first occur. */
function chipsOf<Item extends MailItem>(items: readonly Item[], peopleOf: (item: Item) => Correspondent[]) {
  const chips = new Map<string, Correspondent & { items: Item[] }>()
  for (const item of items) {
    for (const person of peopleOf(item)) {
      const chip = chips.get(person.key) ?? { ...person, items: [] }
      chips.set(person.key, chip)
      // A letter to two people of one name counts once.
      if (chip.items.at(-1) !== item) chip.items.push(item)
    }
  }
  return chips
}

/** Whoever wrote last comes first; of two who wrote at once, the one whom the user has written to. */
export function receivedMailbox(items: readonly ReceivedItem[], sent: readonly WrittenItem[]): MailboxContent {
  const writtenTo = new Set(sent.flatMap(({ letter }) => letter.recipients.map(({ id }) => id)))
  const ranked = [...chipsOf(items, ({ sender }) => [sender]).values()].map(chip => {
    const [newest] = chip.items
    return { chip, time: arrivalOf(newest?.letter ?? {}), isAnswered: writtenTo.has(chip.key) }
  })
  ranked.sort((a, b) => b.time - a.time || Number(b.isAnswered) - Number(a.isAnswered))
  return { items, chips: ranked.map(({ chip }) => chip) }
}

/** Those whose letters were worked on last come first. */
export function writtenMailbox(items: readonly WrittenItem[]): MailboxContent {
  const chips = chipsOf(items, recipientsOf)
  return { items, chips: namesByActivity(items.map(({ letter }) => letter)).flatMap(name => chips.get(name) ?? []) }
}

/** The letters from and to someone lie under one chip. */
export function starredMailbox(items: readonly MailItem[]): MailboxContent {
  const peopleOf = (item: MailItem) =>
    item.kind === 'message' ? recipientsOf(item) : [{ ...item.sender, key: item.sender.alias }]
  return { items, chips: [...chipsOf(items, peopleOf).values()] }
}

/** A gift that has come lies with its letter, since a name alone can't tell senders apart. */
const belongsTo = ({ key, items }: PersonChip, { side, fromName, memorialId }: VeluGift) =>
  side === 'sent' ? key === fromName : items.some(item => item.kind === 'memorial' && item.letter.id === memorialId)

/** The received or the sent mailbox with its gifts. They add nobody to its people. */
export const withGifts = ({ items, chips }: MailboxContent, gifts: readonly VeluGift[]): MailboxContent => ({
  items: withGiftItems(items, gifts),
  chips: chips.map(chip => ({
    ...chip,
    items: withGiftItems(
      chip.items,
      gifts.filter(gift => belongsTo(chip, gift)),
    ),
  })),
})

export type ChosenPerson = Pick<Correspondent, 'key' | 'alias'>

/** The chip of a person who may have been chosen in another mailbox. */
export function chipOfPerson(chips: readonly PersonChip[], person: ChosenPerson | undefined) {
  const namesakes = chips.filter(({ alias }) => alias === person?.alias)
  return namesakes.find(({ key }) => key === person?.key) ?? namesakes[0]
}

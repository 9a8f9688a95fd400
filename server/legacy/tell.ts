import type { NoticeText } from '@/domain/records/legacy/legacy'
import type { Outbox } from '@/server/core/outbox'
import type { UserRow } from '@/server/core/requests/auth'
import { hasBlocked, isShutOut } from '@/server/letters/reading/blocks'
import { bringOnBehalf } from '@/server/letters/sending/arrival'
import { NAMELESS, type PersonRow } from '@/server/people/people'
import { personWithAccount } from '@/server/people/senders'
import { type Addressee, wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { emailsOf, userAt } from '@/server/users/addresses'
import { type Address, isReleased } from '@/server/users/trigger'
import { nameOf } from './texts'

const at = (channel: Address['channel'], to: string | null | undefined): Address[] => (to ? [{ channel, to }] : [])

/**
 * The phone and the e-mail address, as far as a user can reach somebody by them now. The number of the dead may be a
 * stranger's, and what is told for the user's sake is of no use on their own phone.
 */
export function everyAddress(service: Service, userId: string, contact: Addressee) {
  const { by, account, phone, email } = wayTo(service, userId, contact)
  if (by === 'own' || (account && isReleased(service, account.id))) return []
  return [...at('sms', phone), ...at('mail', email)]
}

/** The phone, else the e-mail address, else nothing. */
export const firstAddress = (service: Service, userId: string, contact: Addressee) =>
  everyAddress(service, userId, contact).slice(0, 1)

/** All of the user's own. */
export const ownAddresses = (service: Service, { id, phone }: UserRow) => [
  ...at('sms', phone),
  ...at('mail', emailsOf(service, id).email),
]

/** That of the person's account. */
export function mailboxOf(service: Service, person: PersonRow) {
  const { by, account } = wayTo(service, person.userId, person)
  return by === 'own' ? [] : at('mailbox', account?.id)
}

const distinct = (addresses: Address[]) => [
  ...new Map(addresses.map(address => [`${address.channel} ${address.to}`, address])).values(),
]

/** How a letter that the service writes in someone's stead is labelled in the mailbox. */
export type Notice = NoticeText & { context?: '부고 안내' | '떠난 후 안내' }

/** What the service itself calls a user: to somebody who has blocked them, by no name that they gave themselves. */
export function nameTo(service: Service, user: UserRow, address: string) {
  if (!isShutOut(service, user.id, address)) return nameOf(user)
  const receiver = userAt(service, address)
  const known = receiver && personWithAccount(service.db, receiver.id, user.id)
  if (known && !known.isPrivate) return known.name
  // Whoever has only refused letters, without an account, knows the user by the first of them.
  const letter =
    !hasBlocked(service, receiver?.id ?? address, user.id) &&
    service.db.one<{ name: string }>(
      "select data ->> 'fromName' as name from received where address = ? and fromUserId = ? order by arrivedAt",
      address,
      user.id,
    )
  if (letter) return letter.name
  return user.phone ? `끝번호 ${user.phone.slice(-4)} 회원` : NAMELESS
}

/**
 * Sends a notice about `owner` once to each address, however many people share it, and gives the addresses.
 * A function writes a notice for each of them. It is from the owner, unless the service asks or corrects by itself.
 * With `outbox.byDay`, texts and mails wait for the morning.
 */
export function tell(
  service: Service,
  owner: UserRow,
  to: Address[],
  notice: Notice | ((to: Address) => Notice),
  from: string | null = owner.id,
  { sms, mail }: Pick<Outbox, 'sms' | 'mail'> = service.outbox,
) {
  // To whoever has blocked the owner it is a letter as any other: what the dead have left waits, and the rest never comes.
  const addresses = distinct(
    to.flatMap(address =>
      from && isShutOut(service, from, address.to)
        ? at('mailbox', userAt(service, address.to)?.id ?? address.to)
        : address,
    ),
  )
  for (const address of addresses) {
    const { subject, text, context = '' } = typeof notice === 'function' ? notice(address) : notice
    if (address.channel === 'sms') sms(from, address.to, text)
    if (address.channel === 'mail') mail(from, address.to, subject, text)
    if (address.channel === 'mailbox')
      bringOnBehalf(service, owner, address.to, { title: subject, body: text, context })
  }
  return addresses
}

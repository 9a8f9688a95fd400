import type { NoticeText } from '@/domain/records/legacy/legacy'
import type { UserRow } from '@/server/core/requests/auth'
import { bringOnBehalf } from '@/server/letters/sending/arrival'
import type { Service } from '@/server/service'
import { type Contact, emailsOf, reach } from '@/server/users/addresses'
import type { Address } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'

const at = (channel: Address['channel'], to: string | null | undefined): Address[] => (to ? [{ channel, to }] : [])

/** The phone and the e-mail address, as far as somebody can be reached by them now. */
export function everyAddress(service: Service, contact: Contact) {
  const { phone, email } = reach(service, contact)
  return [...at('sms', phone), ...at('mail', email)]
}

/** The phone, else the e-mail address, else nothing. */
export const firstAddress = (service: Service, contact: Contact) => everyAddress(service, contact).slice(0, 1)

/** All of the user's own. */
export const ownAddresses = (service: Service, { id, phone }: UserRow) => [
  ...at('sms', phone),
  ...at('mail', emailsOf(service, id).email),
]

export const mailboxOf = ({ accountId }: { accountId: string | null }) => at('mailbox', accountId)

const distinct = (addresses: Address[]) => [
  ...new Map(addresses.map(address => [`${address.channel} ${address.to}`, address])).values(),
]

/** How a letter that the service writes in someone's stead is labelled in the mailbox. */
export type Notice = NoticeText & { context?: '부고 안내' | '떠난 후 안내' }

/**
 * Sends a notice about `owner` once to each address, however many people share it, and gives the addresses.
 * A function writes a notice for each of them.
 */
export function tell(service: Service, owner: UserRow, to: Address[], notice: Notice | ((to: Address) => Notice)) {
  const addresses = distinct(to)
  for (const address of addresses) {
    const { subject, text, context = '' } = typeof notice === 'function' ? notice(address) : notice
    if (address.channel === 'sms') service.outbox.sms(address.to, text)
    if (address.channel === 'mail') service.outbox.mail(address.to, subject, text)
    const receiver = address.channel === 'mailbox' && findUser(service, address.to)
    if (receiver) bringOnBehalf(service, owner, receiver, { title: subject, body: text, context })
  }
  return addresses
}

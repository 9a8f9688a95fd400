import { TZDate } from '@date-fns/tz'
import { isPetRecipient } from '@/domain/people/pets'
import type { NotifyContact } from '@/domain/records/legacy/legacy'
import { isChild } from '@/domain/time/age'
import { byDay } from '@/domain/time/night'
import type { UserRow } from '@/server/core/requests/auth'
import { areApart } from '@/server/letters/reading/blocks'
import { type PersonRow, peopleOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import type { Noted } from '@/server/users/addresses'
import { type Address, isTakenForDead, saveTrigger, triggerOf } from '@/server/users/trigger'
import { livingGuardiansOf } from './guardians'
import { everyAddress, firstAddress, mailboxOf, tell } from './tell'
import { deathNotices, forGuardian, nameOf, toChildsFamily } from './texts'

export const NOTIFY_CONTACT = 'notifyContact'

export type StoredContact = NotifyContact & Noted

/** The list of those whom a guardian is to tell, in the order in which it was written. */
export const notifyContactsOf = ({ items }: Service, userId: string) =>
  items.list<StoredContact>(userId, NOTIFY_CONTACT).reverse()

const isAmong = (told: Address[], { to }: Address) => told.some(one => one.to === to && !one.isChilds)

/** Those of the list who have heard: whoever is among the user's people, too, has done so with them. */
export const toldAmong = (service: Service, userId: string, contacts: StoredContact[], told: Address[] = []) =>
  contacts.filter(contact => firstAddress(service, userId, contact).some(address => isAmong(told, address)))

/** Those of the list who can still be told. */
export const untoldAmong = (service: Service, userId: string, contacts: StoredContact[], told: Address[] = []) =>
  contacts.filter(contact => firstAddress(service, userId, contact).some(address => !isAmong(told, address)))

/**
 * Tells all of the user's people, the hidden ones too, and gives where the notice went. Guardians get texts and mails of
 * their own, and find this one in the app alone.
 */
export function sendDeathNotice(service: Service, user: UserRow) {
  const { recipientDeathSms, recipientDeathEmail } = deathNotices(user)
  const guardians = livingGuardiansOf(service, user.id)
  const today = new TZDate(service.clock.now(), user.zone)
  const people = peopleOf(service.db, user.id).filter(
    ({ deleted, data, accountId, isAddressBlocked }) =>
      !deleted &&
      !isPetRecipient(data) &&
      // A child who shares the phone of somebody blocked isn't meant by it.
      (!isAddressBlocked || isChild(data.birthdate, today)) &&
      !areApart(service, user.id, accountId),
  )
  const isGuardian = ({ id }: PersonRow) => guardians.some(({ recipientId }) => recipientId === id)
  const addressesOf = (areChildren: boolean) =>
    people
      .filter(({ data }) => isChild(data.birthdate, today) === areChildren)
      .flatMap(person => [
        ...(isGuardian(person) ? [] : everyAddress(service, user.id, person)),
        ...mailboxOf(service, person),
      ])
  const adults = addressesOf(false)
  // A number that is an adult's too is answered by them, who have heard already.
  const answered = [...adults, ...guardians.flatMap(guardian => everyAddress(service, user.id, guardian))].map(
    ({ to }) => to,
  )
  const children = addressesOf(true).filter(({ to }) => !answered.includes(to))
  const guardianBoxes = people.filter(isGuardian).flatMap(person => mailboxOf(service, person).map(({ to }) => to))
  return tell(
    service,
    user,
    [...adults, ...children.map(address => ({ ...address, isChilds: true as const }))],
    ({ channel, to, isChilds }) => {
      const news = channel === 'sms' ? recipientDeathSms : recipientDeathEmail
      const told = guardianBoxes.includes(to) ? forGuardian(news) : news
      return { ...(isChilds ? toChildsFamily.death(nameOf(user)) : told), context: '부고 안내' }
    },
  )
}

/**
 * Goes out when a guardian says so, or on the morning after that: once the death is confirmed, once however many of them
 * do, and to those who haven't heard otherwise.
 */
export const sendFuneralNotice = (service: Service, user: UserRow) =>
  service.db.tx(() => {
    const trigger = triggerOf(service, user.id)
    const { funeralNoticeAt, told = [] } = trigger.data
    if (!isTakenForDead(service, user.id) || funeralNoticeAt) return
    const untold = untoldAmong(service, user.id, notifyContactsOf(service, user.id), told)
    const addresses = untold.flatMap(contact => firstAddress(service, user.id, contact))
    const sent = tell(service, user, addresses, deathNotices(user).funeralNotice, user.id, service.outbox.byDay)
    const sentAt = byDay(service.clock.now()).toISOString()
    const data = { ...trigger.data, funeralNoticeAt: sentAt, told: [...told, ...sent] }
    saveTrigger(service, { ...trigger, data })
  })

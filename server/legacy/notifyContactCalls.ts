/*
 * Keeps the list of people whom guardians are to tell of the user's death: reading, adding,
 * changing and deleting. Input is brought to one form by the schema, then compared with the stored
 * contacts, and `save` is the one place that writes. Changes are refused after the death, while
 * reading stays open. Contacts that the user has hidden are left out of answers unless the caller
 * may see private entries.
 */
import { z } from 'zod'
import { phoneDigits } from '@/domain/people/contacts'
import type { NotifyContact } from '@/domain/records/legacy/legacy'
import { given } from '@/server/core/requests/given'
import type { Caller, RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { typed } from '@/server/core/requests/typed'
import { newId } from '@/server/core/tokens/ids'
import { hiddenContacts } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { notedEmailSchema, notedNow, reach } from '@/server/users/addresses'
import { refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { NOTIFY_CONTACT, notifyContactsOf, type StoredContact } from './deathNotices'
import { deathNotices } from './texts'

/**
 * The number becomes plain digits before a handler sees it, '+82 10-7777-7777' turning into
 * '01077777777', so `twinOf` can compare strings. An empty phone is let through here, since a
 * change uses it to clear the number; `save` judges whether enough is left.
 */
const contactSchema = z.object({
  name: typed('이름은', 200).min(1),
  phone: typed('연락처는', 40).transform(phoneDigits).optional(),
  email: notedEmailSchema.optional(),
})

/** Those whom a guardian is to tell of the user's death, and what they will read. */
export function notifyContactCalls(service: Service) {
  const { http, db, items } = service
  const { notifyContacts: paths, notices } = ENDPOINTS

  // Changing and deleting both begin here, so neither can skip the refusal after death. The lookup
  // runs under the caller's own id, so the id of another user's contact gives "not found".
  function calledContact({ user, params }: RecordCall) {
    refuseAfterDeath(service, user.id)
    const contact = items.get<StoredContact>(user.id, NOTIFY_CONTACT, params.id)
    if (!contact) throw notFound()
    return contact
  }

  /** Another contact to whom the notice would go by the same number, or without one by the same address. */
  const twinOf = (userId: string, { id, phone, email }: NotifyContact) =>
    notifyContactsOf(service, userId).find(
      other => other.id !== id && (other.phone || other.email) === (phone || email),
    )

  function save(userId: string, { id, name, phone, email }: NotifyContact, before?: StoredContact) {
    // Must look at the merged contact: a change that clears the number is fine as long as an
    // address remains.
    if (!phone && !email) throw new Refusal(400, 'no_contact', '연락처를 적어 주세요.')
    const notifyContact = { id, name, phone: phone || undefined, email: email || undefined }
    items.put(userId, NOTIFY_CONTACT, id, { ...notifyContact, ...notedNow(db, notifyContact, before) })
    return { notifyContact }
  }

  // Picks the public fields, so whatever `notedNow` added to the stored contact stays out of the
  // answer.
  const answer = ({ id, name, phone, email }: StoredContact): NotifyContact => ({ id, name, phone, email })

  // Looks up what is hidden once for each call and gives back a test for single contacts.
  const namedFor = ({ user, showPrivate }: Caller) => {
    const isHidden = hiddenContacts(db, user.id)
    return (contact: StoredContact) =>
      showPrivate || !isHidden(reach(service, contact).account?.id, contact.phone, contact.email)
  }

  http.get(paths.list, {}, call => ({
    notifyContacts: notifyContactsOf(service, call.user.id).filter(namedFor(call)).map(answer),
  }))

  http.post(paths.add, { body: contactSchema }, call => {
    const { user, body } = call
    refuseAfterDeath(service, user.id)
    const contact = { id: newId(), ...body }
    const twin = twinOf(user.id, contact)
    if (!twin) return save(user.id, contact)
    // For a hidden twin the caller gets back what they typed, with the twin's id. Answering with
    // the stored contact would show the name that was hidden.
    return { notifyContact: namedFor(call)(twin) ? answer(twin) : { ...contact, id: twin.id } }
  })

  http.patch(paths.update(':id'), { body: contactSchema.partial() }, call => {
    const before = calledContact(call)
    // Fields that were not sent keep their stored value, while an empty string replaces it and so
    // clears it.
    const contact = { ...before, ...given(call.body) }
    // Adding gives back the twin, but here two stored contacts would become one, so the change is
    // refused and both stay as they were.
    if (twinOf(call.user.id, contact)) throw new Refusal(409, 'duplicate_contact', '이미 명단에 있는 연락처예요.')
    return save(call.user.id, contact, before)
  })

  http.delete(paths.delete(':id'), {}, call => {
    items.remove(call.user.id, NOTIFY_CONTACT, calledContact(call).id)
  })

  http.get(notices.preview, {}, ({ user }) => deathNotices(user))
}

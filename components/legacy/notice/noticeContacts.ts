import { oneLine } from '@/domain/oneLine'
import type { NotifyContact, NotifyContactDraft } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'

const digitsOf = (phone: string) => phone.replace(/\D/g, '')

/** A child is noted with the number of a parent. */
const hasNumber = ({ phone, birthdate, createdAt }: Recipient, digits: string) =>
  !!phone && digitsOf(phone) === digits && !(createdAt && isChild(birthdate, new Date(createdAt)))

/** Who of the user's people a contact or a guardian is: by the number, or without one by the name. */
export const personOf = ({ name, phone }: NotifyContactDraft, people: readonly Recipient[]) =>
  people.find(each => (phone ? hasNumber(each, digitsOf(phone)) : each.name.trim() === name.trim())) ?? null

export type ContactFields = Required<NotifyContactDraft>

/** What is to be saved, or null while a name or a way to reach them is missing. An empty field clears the saved one. */
export function contactToSave(fields: ContactFields, takesEmail: boolean): NotifyContactDraft | null {
  const name = oneLine(fields.name)
  const email = takesEmail ? fields.email.trim() : undefined
  return name && (fields.phone || /.@.+\../.test(email ?? '')) ? { name, phone: fields.phone, email } : null
}

/** Only what was changed here: the rest may be newer than what the form began with. */
export const contactChanges = (
  { name, phone, email }: NotifyContactDraft,
  before: NotifyContact,
): Partial<NotifyContactDraft> => ({
  ...(name !== before.name && { name }),
  ...(phone !== (before.phone ?? '') && { phone }),
  ...(email !== undefined && email !== (before.email ?? '') && { email }),
})

import { Contact, ContactField, getPermissionsAsync, requestPermissionsAsync } from 'expo-contacts'

/** Someone in the phone's address book. */
export type DeviceContact = {
  id: string
  name: string
  phoneNumbers: { number: string }[]
  /** A small picture, for lists. */
  thumbnailUri?: string
} & ContactExtras

/** What takes longer to read, and is read only when asked for. */
type ContactExtras = {
  email?: string
  /** As YYYY-MM-DD; a birthday without its year is left out. */
  birthdate?: string
  pictureUri?: string
}

/** Some systems let their users share only a few contacts. */
type ContactsAccess = 'all' | 'limited' | 'none'

export async function askForContacts(): Promise<ContactsAccess> {
  const { granted, accessPrivileges = 'all' } = await requestPermissionsAsync()
  return granted ? accessPrivileges : 'none'
}

/** For what can do without the address book: asks only a user who has never been asked. */
export async function mayReadContacts(): Promise<boolean> {
  const { granted, status } = await getPermissionsAsync()
  return status === 'undetermined' ? (await askForContacts()) !== 'none' : granted
}

/** Has the user share more contacts. Fails where the system has no chooser for this. */
export async function chooseMoreContacts(): Promise<void> {
  await Contact.presentAccessPicker()
}

const FIELDS = [ContactField.FULL_NAME, ContactField.PHONES, ContactField.THUMBNAIL] as const
const EXTRA_FIELDS = {
  email: ContactField.EMAILS,
  birthdate: ContactField.DATES,
  pictureUri: ContactField.IMAGE,
}

/** Everybody in the address book, also those without a name or a number. Fails without the permission. */
export async function readContacts(extras: readonly (keyof ContactExtras)[] = []): Promise<DeviceContact[]> {
  const contacts = await Contact.getAllDetails([...FIELDS, ...extras.map(extra => EXTRA_FIELDS[extra])])
  return contacts.map(({ id, fullName, phones, thumbnail, emails = [], dates = [], image }) => {
    const birthday = dates.find(({ label }) => label === 'birthday')?.date
    return {
      id,
      name: fullName?.trim() ?? '',
      phoneNumbers: phones.flatMap(({ number }) => (number ? { number } : [])),
      thumbnailUri: thumbnail ?? undefined,
      email: emails.find(({ address }) => address)?.address,
      birthdate: birthday?.year
        ? [birthday.year, birthday.month, birthday.day].map(part => String(part).padStart(2, '0')).join('-')
        : undefined,
      pictureUri: image ?? undefined,
    }
  })
}

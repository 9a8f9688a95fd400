import { useEffect, useEffectEvent, useState } from 'react'
import { askForContacts, type DeviceContact, readContacts } from '@/device/sharing/contacts'
import { openAppSettings } from '@/device/system/appSettings'
import { mobileNumberOf } from '@/domain/people/contacts'
import { findMembers } from '@/services/people/contacts'
import { type SheetAlertButton, sheetAlert } from '@/stores/notices/sheetAlert'

/** Someone from the phone's address book whom a letter can reach. */
export type PhoneContact = DeviceContact & { mobile: string }

export type ContactBook = {
  contacts: PhoneContact[]
  /** The mobile numbers of those who use the service; null when that could not be found out. */
  members: Set<string> | null
  /** Whether the user lets the app see only some of their contacts. */
  isLimited: boolean
}

/** Once refused, a phone doesn't ask again: only its settings open the contacts then. */
export const TO_SETTINGS: SheetAlertButton[] = [
  { text: '취소', style: 'cancel' },
  { text: '설정으로 이동', onPress: openAppSettings },
]

const toPhoneContact = (contact: DeviceContact): PhoneContact[] => {
  const mobile = mobileNumberOf(contact)
  return contact.name && mobile ? [{ ...contact, mobile }] : []
}

export type PhoneContactOptions = {
  extraFields?: Parameters<typeof readContacts>[0]
  /** Gets the contacts each time they are read. */
  onContactsLoaded?: (contacts: PhoneContact[]) => void
}

/** The phone's contacts by name, with who of them uses the service. "unreadable" when the phone doesn't hand them over. */
export function usePhoneContacts({ extraFields, onContactsLoaded }: PhoneContactOptions) {
  const [book, setBook] = useState<ContactBook | 'reading' | 'unreadable'>('reading')

  const readBook = async (): Promise<ContactBook | 'unreadable'> => {
    const access = await askForContacts()
    if (access === 'none') {
      sheetAlert('권한 필요', '연락처 접근 권한을 허용해 주세요.', TO_SETTINGS)
      return 'unreadable'
    }
    const contacts = (await readContacts(extraFields)).flatMap(toPhoneContact)
    const { compare } = new Intl.Collator('ko') // localeCompare would make one for each comparison
    contacts.sort((a, b) => compare(a.name, b.name))
    onContactsLoaded?.(contacts)
    const members = await findMembers(contacts.map(({ mobile }) => mobile)).catch(() => null)
    return { contacts, members, isLimited: access === 'limited' }
  }
  const read = () => {
    setBook('reading')
    readBook().then(setBook, () => {
      sheetAlert('실패', '연락처를 불러오지 못했어요.')
      setBook('unreadable')
    })
  }
  const readFirst = useEffectEvent(read)
  useEffect(() => readFirst(), [])

  return { book, read }
}

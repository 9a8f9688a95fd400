/*
 * A contact chosen in the picker is matched by number and name against the people already added. A
 * known person goes straight into the draft letter if the screen was opened from compose, and
 * otherwise to the form as a merge; an unknown one goes to the form as somebody new. When the
 * number matches but the name doesn't, a sheet asks first, and the answer decides whether the
 * match is kept.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { backOr } from '@/components/kit/screens/startAt'
import { ContactPickerScreen } from '@/components/people/adding/ContactPickerScreen'
import type { PhoneContact } from '@/components/people/adding/usePhoneContacts'
import type { PersonParams } from '@/components/people/form/personForm'
import { withWa } from '@/domain/korean/koreanParticles'
import { isCalled, ownersOfNumbers, phoneDigits } from '@/domain/people/contacts'
import { nim } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { useRecipients } from '@/services/people/recipientQueries'
import { useMessageStore } from '@/stores/letters/message'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const WANTED = ['email', 'birthdate', 'pictureUri'] as const

function addToLetter(person: Recipient) {
  const { draft, setReaders } = useMessageStore.getState()
  // The person is taken out before being put in front, so nobody is listed twice: with A and B in
  // the draft, choosing B gives B, A.
  const others = draft.recipients?.filter(({ id }) => id !== person.id) ?? []
  setReaders([person, ...others])
}

/** Adds someone from the phone's contacts, or fills in what is missing of a person whom the user has added already. */
export default function PickContactScreen() {
  const { from } = useLocalSearchParams<{ from?: string }>()
  const { data: people = [] } = useRecipients()

  const open = ({ name, mobile, email, birthdate, pictureUri }: PhoneContact, person?: Recipient) => {
    if (person && from === 'compose') {
      addToLetter(person)
      return backOr('/(tabs)')
    }
    // For a known person only the id and the merge flag go along, not the contact's name and
    // number. Email, birthdate and picture are passed either way.
    const whom = person ? { id: person.id, merge: '1' } : { cName: name, cPhone: phoneDigits(mobile) }
    const params: PersonParams = { ...whom, cEmail: email, cBirth: birthdate, cAvatar: pictureUri, vp: '1', from }
    router.push({ pathname: '/people/add', params })
  }
  const choose = (contact: PhoneContact) => {
    const { name, mobile } = contact
    const person = ownersOfNumbers(people)(mobile, name)
    if (!person || isCalled(person, name)) return open(contact, person)
    // A small child may be noted with the mother's number, and grandparents may share a phone.
    sheetAlert(`${withWa(nim(person))} 번호가 같아요`, `${withWa(nim(name))} 같은 분인가요?`, [
      { text: '다른 분이에요', onPress: () => open(contact) },
      { text: '같은 분이에요', onPress: () => open(contact, person) },
    ])
  }
  return (
    <ContactPickerScreen navLabel="인연" title="연락처에서 가져오기" extraFields={WANTED} onPressContact={choose} />
  )
}

import { router, useLocalSearchParams } from 'expo-router'
import { backOr } from '@/components/kit/screens/startAt'
import { ContactPickerScreen } from '@/components/people/adding/ContactPickerScreen'
import type { PhoneContact } from '@/components/people/adding/usePhoneContacts'
import type { PersonParams } from '@/components/people/form/personForm'
import { ownersOfNumbers, phoneDigits } from '@/domain/people/contacts'
import type { Recipient } from '@/domain/records/people/recipient'
import { useRecipients } from '@/services/people/recipientQueries'
import { useMessageStore } from '@/stores/letters/message'

const WANTED = ['email', 'birthdate', 'pictureUri'] as const

function addToLetter(person: Recipient) {
  const { draft, setDraft } = useMessageStore.getState()
  const others = draft.recipients?.filter(({ id }) => id !== person.id) ?? []
  setDraft({ recipients: [person, ...others] })
}

/** Adds someone from the phone's contacts, or fills in what is missing of a person whom the user has added already. */
export default function PickContactScreen() {
  const { from } = useLocalSearchParams<{ from?: string }>()
  const { data: people = [] } = useRecipients()

  const choose = ({ name, mobile, email, birthdate, pictureUri }: PhoneContact) => {
    const person = ownersOfNumbers(people)(mobile)
    if (person && from === 'compose') {
      addToLetter(person)
      return backOr('/(tabs)')
    }
    const whom = person ? { id: person.id, merge: '1' } : { cName: name, cPhone: phoneDigits(mobile) }
    const params: PersonParams = { ...whom, cEmail: email, cBirth: birthdate, cAvatar: pictureUri, vp: '1', from }
    router.push({ pathname: '/people/add', params })
  }
  return (
    <ContactPickerScreen navLabel="인연" title="연락처에서 가져오기" extraFields={WANTED} onPressContact={choose} />
  )
}

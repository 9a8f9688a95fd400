import { skipToken, useQuery } from '@tanstack/react-query'
import type { Picture } from '@/components/letters/page/Faces'
import { mayReadContacts, readContacts } from '@/device/sharing/contacts'
import { isOneself, isPresentSelf, senderOf } from '@/domain/letters/sender'
import { phoneDigits } from '@/domain/people/contacts'
import type { Memorial } from '@/domain/records/letters/memorial'
import { meAvatar, nameAvatar, recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'

async function contactWith(phone: string) {
  if (!(await mayReadContacts())) return null
  const digits = phoneDigits(phone)
  const contacts = await readContacts()
  return contacts.find(({ phoneNumbers }) => phoneNumbers.some(({ number }) => phoneDigits(number) === digits)) ?? null
}

/** Whose number it is in the phone's address book. Nobody is told when that can't be read. */
const useContactMatch = (phone: string | null | undefined) =>
  useQuery({ queryKey: ['contact', phone], queryFn: phone ? () => contactWith(phone) : skipToken, retry: false }).data

/** Who wrote a received letter, under the name and picture by which the reader knows them best. */
export function useSender(letter: Memorial) {
  const reader = useAuthStore(store => store.user)
  const { data: people = [], isLoading } = useRecipients()
  const sender = senderOf(
    letter,
    people.find(({ id }) => id === letter.senderId),
  )
  const isStranger = sender.kind === 'other' && !sender.person && !isLoading
  const contact = useContactMatch(isStranger ? letter.senderPhone : null)

  const name = contact?.name || sender.name
  const isSelf = isOneself(sender)
  const drawn = isSelf && isPresentSelf(letter) ? meAvatar(reader) : nameAvatar(name, isSelf ? reader?.gender : null)
  const uri = sender.person
    ? recipientAvatar(sender.person)
    : letter.senderAvatarUrl || letter.narrationPosterUrl || contact?.thumbnailUri || drawn
  const picture: Picture = sender.kind === 'service' ? 'service' : { uri }
  return {
    ...sender,
    name,
    who: contact?.name || sender.who,
    picture,
    /** Until the user's people are there, anybody may turn out to be one of them. */
    isLoading: isLoading && !isSelf && sender.kind !== 'service',
  }
}

export type ShownSender = ReturnType<typeof useSender>

/*
 * Shows the death notice list in up to two groups, split by whether personOf finds the contact
 * among the user's people. A row can be opened for editing through onEdit, which belongs to the
 * caller, or deleted after a question, which the card does itself. Contacts without a match also
 * get a plus button that leads to the page for adding a person, with name and phone passed along.
 * The list lives with the caller, so a deleted row goes away when new contacts are passed in.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { withObjParticle } from '@/domain/people/names'
import type { NotifyContact } from '@/domain/records/legacy/legacy'
import type { Recipient } from '@/domain/records/people/recipient'
import { useDeleteNotifyContact } from '@/services/legacy/notifyContactQueries'
import { recipientAvatar } from '@/services/people/avatars'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { personOf } from './noticeContacts'

/**
 * Confirming opens a page and saves nothing by itself.
 */
function askToAddPerson({ name, phone }: NotifyContact) {
  const params = { cName: name, cPhone: phone, from: 'death-notice' }
  sheetAlert(`${withObjParticle(name)} 인연에 추가할까요?`, undefined, [
    { text: '추가', onPress: () => router.push({ pathname: '/people/add', params }) },
  ])
}

/**
 * A null person decides two things: the avatar is chosen from the name alone, and the plus button
 * appears.
 */
type CardProps = { contact: NotifyContact; person: Recipient | null; onPress: () => void }

function NotifyContactCard({ contact, person, onPress }: CardProps) {
  const { card, sage, soil, white } = useColors()
  const { mutateAsync } = useDeleteNotifyContact()
  const { id, name } = contact
  // Both outcomes end in a message, so the alert's press handler is not left with a rejected
  // promise.
  const remove = () =>
    mutateAsync(id).then(
      () => showToast('명단에서 삭제했어요'),
      error => showTryLater('삭제하지 못했어요', error),
    )
  // The editing area and the small buttons are siblings, not nested, so a press on 삭제 does not
  // open the editor as well.
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <PressCard aria-label={`${name} 고치기`} onPress={onPress} style={styles.who}>
        <RetryImage uri={recipientAvatar(person ?? { name })} style={styles.avatar} />
        <MarqueeText style={[styles.name, { color: soil[900] }]} fadeColor={card}>
          {name}
        </MarqueeText>
      </PressCard>
      <TapScale
        aria-label={`${name} 삭제`}
        hitSlop={6}
        onPress={() =>
          sheetAlert(`${withObjParticle(name)} 명단에서 삭제할까요?`, undefined, [{ text: '삭제', onPress: remove }])
        }
        style={[styles.remove, { backgroundColor: soil[25] }]}
      >
        <Text style={[styles.removeText, { color: soil[700] }]}>삭제</Text>
      </TapScale>
      {!person && (
        <TapScale
          aria-label={`${name} 인연에 추가`}
          hitSlop={6}
          onPress={() => askToAddPerson(contact)}
          style={[styles.add, { backgroundColor: sage[500] }]}
        >
          <PlusIcon size={18} color={white} />
        </TapScale>
      )}
    </View>
  )
}

type Props = { contacts: NotifyContact[]; people: Recipient[]; onEdit: (contact: NotifyContact) => void }

/** The death notice list: first those who are among the user's people, then the others. */
export function ContactGroups({ contacts, people, onEdit }: Props) {
  const { soil } = useColors()
  // Matched once per contact, so that the grouping and the card use the same person.
  const rows = contacts.map(contact => ({ contact, person: personOf(contact, people) }))
  // A group without members is dropped along with its heading. With no contacts at all the
  // component renders an empty array, so a message for the empty list is up to the caller.
  const groups = [
    { label: '인연으로 등록한 사람', members: rows.filter(({ person }) => person) },
    { label: '인연에 없는 사람', members: rows.filter(({ person }) => !person) },
  ].filter(({ members }) => members.length > 0)
  return groups.map(({ label, members }) => (
    <View key={label} style={styles.group}>
      <View style={styles.head}>
        <CheckBadge size={20} />
        <Text role="heading" style={[styles.label, { color: soil[900] }]}>
          {label}
        </Text>
      </View>
      {members.map(row => (
        <NotifyContactCard key={row.contact.id} {...row} onPress={() => onEdit(row.contact)} />
      ))}
    </View>
  ))
}

/**
 * The left padding belongs to the pressable part, so its press area reaches the card's left edge.
 * The small buttons are 32 high, and their hitSlop of 6 above and below brings that to 44.
 */
const styles = StyleSheet.create({
  group: { gap: pv(8) },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(8), marginBottom: pv(4) },
  label: { fontSize: 15, fontWeight: 600 },
  card: { flexDirection: 'row', alignItems: 'center', gap: vs(8), paddingRight: vs(16), borderRadius: radius.lg },
  who: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    paddingVertical: pv(16),
    paddingLeft: vs(16),
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  name: { fontSize: 18, fontWeight: 600 },
  remove: { height: 32, justifyContent: 'center', paddingHorizontal: vs(14), borderRadius: 16 },
  removeText: { fontSize: 14, fontWeight: 600 },
  add: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
})

/*
 * Shows the list of those to be told, together with the guardians who can pass the news on. It
 * needs contacts, guardians and people, and waits until all three have data; an opened seal
 * replaces the whole content before that. Two sheets serve the list: one offers ways to add
 * someone, the other takes a contact by hand or edits an existing one, and the first can lead into
 * the second.
 */
import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { AddContactSheet } from '@/components/legacy/notice/AddContactSheet'
import { ContactGroups } from '@/components/legacy/notice/ContactGroups'
import { ContactSheet } from '@/components/legacy/notice/ContactSheet'
import { PreShareCard } from '@/components/legacy/notice/PreShareCard'
import { SealOpened, useIsSealOpened } from '@/components/legacy/room/SealOpened'
import type { NotifyContact } from '@/domain/records/legacy/legacy'
import { useGuardians } from '@/services/legacy/guardianQueries'
import { useNotifyContacts } from '@/services/legacy/notifyContactQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/** Those who are to be told of the user's death. */
export default function DeathNoticeScreen() {
  const { soil } = useColors()
  const isOpened = useIsSealOpened()
  const contacts = useNotifyContacts()
  const guardians = useGuardians()
  const people = useRecipients()
  const { refetch: refetchPeople } = people
  // Reads the people again whenever the screen gains focus, as they can change on other screens.
  // useCallback keeps the effect from running again on every render, and void drops the promise,
  // because useFocusEffect takes a returned value for a cleanup function. With cancelRefetch
  // false, a fetch that is already running is used instead of being started anew.
  useFocusEffect(useCallback(() => void refetchPeople({ cancelRefetch: false }), [refetchPeople]))
  const [isAdding, setAdding] = useState(false)
  // Closing changes visible alone and keeps contact, so the sheet doesn't lose its content while
  // it disappears. Adding by hand sets a new object without contact, which clears the one edited
  // before.
  const [sheet, setSheet] = useState<{ visible: boolean; contact?: NotifyContact }>({ visible: false })

  // Both early returns come after the hooks, which React needs to be called in the same order on
  // every render.
  if (isOpened) {
    return (
      <HeaderScreen title="부고 알림">
        <SealOpened />
      </HeaderScreen>
    )
  }
  // Checks for data rather than for a running fetch, so the refetch on focus doesn't put the
  // waiting state in place of a list already shown.
  if (!contacts.data || !guardians.data || !people.data) {
    return (
      <HeaderScreen title="부고 알림">
        <Awaiting queries={[contacts, guardians, people]} failure={'명단을\n불러오지\n못했어요'} />
      </HeaderScreen>
    )
  }
  const count = contacts.data.length
  // Guardians marked as lost don't count, neither for the banner nor for PreShareCard.
  const living = guardians.data.filter(({ isLost }) => !isLost)
  // Begins the banner when there are contacts. With three contacts and one guardian left it reads
  // '확인인이 3명에게…'; with no guardian left it begins with '확인인을 정하면', as one has to be named first.
  // An empty list uses another text, and this value goes unused.
  const whoTells = living.length > 0 ? '확인인이' : '확인인을 정하면'
  const add = () => setAdding(true)
  return (
    <HeaderScreen title="부고 알림" add={{ label: '부고 알릴 사람 추가', onPress: add }}>
      <StillHereCard />
      <Text style={[styles.banner, { color: soil[900] }]}>
        {count ? `${whoTells} ${count}명에게\n마지막 소식을 전할 수 있어요` : '마지막 소식을\n전할 분들을 적어 두세요'}
      </Text>
      {count === 0 && (
        <View style={styles.empty}>
          <EmptyHero large headline={'아직\n알릴 사람이\n없어요'} style={styles.hero} />
          <UnderlineButton onPress={add}>추가하기</UnderlineButton>
        </View>
      )}
      <ContactGroups
        contacts={contacts.data}
        people={people.data}
        onEdit={contact => setSheet({ visible: true, contact })}
      />
      <PreShareCard guardians={living} people={people.data} isListEmpty={count === 0} />
      <AddContactSheet
        visible={isAdding}
        onClose={() => setAdding(false)}
        onManual={() => setSheet({ visible: true })}
      />
      <ContactSheet {...sheet} onClose={() => setSheet(shown => ({ ...shown, visible: false }))} />
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({
  banner: { fontSize: 20, lineHeight: 28, fontWeight: 600 },
  empty: { paddingVertical: pv(48) },
  hero: { paddingTop: 0, paddingBottom: pv(32) },
})

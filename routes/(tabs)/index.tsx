import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { MailCard } from '@/components/mailbox/cards/MailCard'
import { useMailTime, useReceivedItems } from '@/components/mailbox/useMail'
import { NotificationBell } from '@/components/notifications/NotificationBell'
import { honorificCall } from '@/domain/korean/koreanParticles'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

const LATEST = 5

export default function HomeScreen() {
  const { soil, stone } = useColors()
  const name = useAuthStore(({ user }) => user?.name)
  const { data, isError, refetch } = useMemorials()
  const now = useMailTime()
  const received = useReceivedItems(now)
  const letters = data && received.filter(({ kind }) => kind === 'memorial').slice(0, LATEST)
  return (
    <Screen
      action={<NotificationBell />}
      title={name ? `${honorificCall(name)},\n오늘은 누구에게\n마음을 전할까요?` : '오늘은 누구에게\n마음을 전할까요?'}
    >
      <View style={styles.write}>
        <PrimaryButton onPress={() => useComposeSheetStore.getState().openSheet()}>편지 쓰기</PrimaryButton>
      </View>
      <Text role="heading" style={[styles.section, { color: soil[900] }]}>
        받은 편지
      </Text>
      {letters?.map(item => (
        <MailCard key={item.key} item={item} now={now} />
      ))}
      {letters?.length === 0 && <Text style={[styles.hint, { color: stone[500] }]}>아직 받은 편지가 없어요</Text>}
      {!letters && !isError && <Spinner style={styles.centre} />}
      {!letters && isError && (
        <UnderlineButton onPress={() => refetch()} style={styles.retry}>
          편지를 펼치지 못했어요 · 다시 시도
        </UnderlineButton>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  write: { marginTop: pv(32) },
  section: { fontSize: 18, fontWeight: 600, marginTop: pv(40), marginBottom: pv(12) },
  hint: { fontSize: 16, lineHeight: 24 },
  retry: { alignSelf: 'flex-start', marginTop: pv(4) },
  centre: { alignSelf: 'center' },
})

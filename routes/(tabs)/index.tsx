import { StyleSheet, View } from 'react-native'
import { LetterRow } from '../../components/home/LetterRow'
import { NameForm } from '../../components/home/NameForm'
import { Screen } from '../../components/kit/Screen'
import { Spinner } from '../../components/kit/Spinner'
import { pv, vs } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { fonts, radius, useColors } from '../../components/kit/theme'
import { UnderlineButton } from '../../components/kit/UnderlineButton'
import { honorificCall } from '../../domain/koreanParticles'
import { authService } from '../../services/auth'
import { useMemorials } from '../../services/memorialQueries'
import { useAuthStore } from '../../stores/auth'

const signOut = () => authService.logout().finally(() => useAuthStore.getState().logout())

export default function HomeScreen() {
  const colors = useColors()
  const user = useAuthStore(store => store.user)
  const { data: letters, isError, refetch } = useMemorials()
  if (user && !user.name) return <NameForm />
  return (
    <Screen title={user ? `${honorificCall(user.name)},\n반가워요` : '반가워요'}>
      {user && (
        <View style={[styles.balance, { backgroundColor: colors.card }]}>
          <Text style={[styles.label, { color: colors.soil[600] }]}>내 벨루</Text>
          <Text style={[styles.amount, { color: colors.soil[900] }]}>{user.narrationPoints}ml</Text>
        </View>
      )}
      <Text role="heading" style={[styles.section, { color: colors.soil[900] }]}>
        받은 편지
      </Text>
      {letters?.map(letter => (
        <LetterRow key={letter.id} letter={letter} />
      ))}
      {letters?.length === 0 && (
        <Text style={[styles.label, { color: colors.stone[400] }]}>아직 받은 편지가 없어요</Text>
      )}
      {!letters && !isError && <Spinner style={styles.centre} />}
      {!letters && isError && (
        <UnderlineButton onPress={() => refetch()}>편지를 펼치지 못했어요 · 다시 시도</UnderlineButton>
      )}
      <View style={styles.end}>
        <UnderlineButton onPress={signOut}>로그아웃</UnderlineButton>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: radius.lg,
    padding: vs(20),
    marginTop: pv(28),
  },
  label: { fontSize: 16, lineHeight: 24 },
  amount: { fontFamily: fonts.display, fontSize: 24 },
  section: { fontSize: 18, fontWeight: 600, marginTop: pv(36), marginBottom: pv(12) },
  centre: { alignSelf: 'center' },
  end: { marginTop: pv(48), alignItems: 'center' },
})

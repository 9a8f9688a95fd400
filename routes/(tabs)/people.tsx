import { router } from 'expo-router'
import { Image, StyleSheet, View } from 'react-native'
import { ErrorState } from '../../components/kit/ErrorState'
import { PencilLineIcon } from '../../components/kit/icons'
import { PressCard, TapScale } from '../../components/kit/PressCard'
import { PrimaryButton } from '../../components/kit/PrimaryButton'
import { Screen } from '../../components/kit/Screen'
import { Spinner } from '../../components/kit/Spinner'
import { pv, vs } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { radius, useColors } from '../../components/kit/theme'
import { withEge } from '../../domain/koreanParticles'
import { recipientAvatar } from '../../services/avatars'
import { useRecipients } from '../../services/recipientQueries'
import { useComposeSheetStore } from '../../stores/composeSheet'

export default function PeopleScreen() {
  const { card, soil, stone } = useColors()
  const { data: people, isError, refetch } = useRecipients()
  return (
    <Screen title="인연">
      <Text style={[styles.lead, { color: stone[500] }]}>{'지금도, 그 이후에도\n마음을 남기고 싶은 사람들'}</Text>
      {people?.map(person => (
        <PressCard
          key={person.id}
          onPress={() => router.push(`/people/add?id=${person.id}`)}
          style={[styles.person, { backgroundColor: card }]}
        >
          <Image source={{ uri: recipientAvatar(person) }} style={styles.avatar} />
          <View style={styles.texts}>
            <Text style={[styles.name, { color: soil[900] }]}>{person.name}</Text>
            <Text style={{ color: stone[400] }}>{person.relation || '관계 미지정'}</Text>
          </View>
          <TapScale
            aria-label={`${withEge(person.name, person.relation)} 편지 쓰기`}
            style={[styles.write, { backgroundColor: soil[25] }]}
            onPress={() => useComposeSheetStore.getState().openSheet(undefined, person)}
          >
            <PencilLineIcon size={vs(22)} color={soil[900]} />
          </TapScale>
        </PressCard>
      ))}
      {people && <PrimaryButton onPress={() => router.push('/people/add')}>소중한 사람 추가하기</PrimaryButton>}
      {!people && (
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'마음을\n다시\n여며볼게요'} onAction={refetch} /> : <Spinner size={52} />}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  lead: { fontSize: 17, lineHeight: 26, marginTop: pv(12), marginBottom: pv(28) },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    borderRadius: radius.lg,
    padding: vs(16),
    marginBottom: pv(12),
  },
  avatar: { width: vs(60), height: vs(60), borderRadius: vs(30) },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 18, fontWeight: 700 },
  write: {
    width: vs(48),
    height: vs(48),
    borderRadius: vs(24),
    alignItems: 'center',
    justifyContent: 'center',
  },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center' },
})

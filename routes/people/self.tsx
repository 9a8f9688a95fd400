import { useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '../../components/kit/PrimaryButton'
import { RetryImage } from '../../components/kit/RetryImage'
import { Screen } from '../../components/kit/Screen'
import { pv, vs } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { useColors } from '../../components/kit/theme'
import { selfAgeLine } from '../../domain/selfPersona'
import { selfPersonaAvatarUri, usePersonaById } from '../../services/selfPersonaQueries'
import { useAuthStore } from '../../stores/auth'
import { useComposeSheetStore } from '../../stores/composeSheet'
import { selfRecipient } from '../../stores/selfPersona'

/** One of the user's own selves, to write to. */
export default function SelfScreen() {
  const { soil, stone } = useColors()
  const { id } = useLocalSearchParams<{ id?: string }>()
  const { persona } = usePersonaById(id)
  const user = useAuthStore(store => store.user)
  const { kind, label, avatarUrl } = persona
  const write = () => user && useComposeSheetStore.getState().openSheet(undefined, selfRecipient(user, persona))
  return (
    <Screen back="인연">
      <View style={styles.head}>
        <RetryImage
          uri={selfPersonaAvatarUri(avatarUrl, user, kind === 'now' ? null : persona)}
          style={styles.avatar}
        />
        <Text role="heading" style={[styles.name, { color: soil[900] }]}>
          {label}
        </Text>
        <Text style={[styles.age, { color: stone[400] }]}>{selfAgeLine(persona)}</Text>
      </View>
      <PrimaryButton onPress={write}>나에게 편지 쓰기</PrimaryButton>
    </Screen>
  )
}

const AVATAR = vs(120)

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: pv(8), marginTop: pv(32), marginBottom: pv(40) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, marginBottom: pv(12) },
  name: { fontSize: 26, fontWeight: 700 },
  age: { fontSize: 15 },
})

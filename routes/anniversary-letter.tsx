import { useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { honorificCall } from '@/domain/korean/koreanParticles'
import { useRecipients } from '@/services/people/recipientQueries'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'

/** Where the reminder of an anniversary leads: to a letter for that day. */
export default function AnniversaryLetterScreen() {
  const { rid, label = '기념일', days } = useLocalSearchParams<{ rid?: string; label?: string; days?: string }>()
  const person = useRecipients().data?.find(({ id }) => id === rid)
  const who = person ? `${honorificCall(person.name)} ` : ''
  const when = days === '0' ? '\n오늘이에요' : Number(days) > 0 ? `\n${days}일 남았어요` : ''
  return (
    <Screen title={`${who}${label}${when}`} back="홈">
      <View style={styles.write}>
        <PrimaryButton onPress={() => useComposeSheetStore.getState().openSheet(undefined, person)}>
          편지 쓰기
        </PrimaryButton>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({ write: { marginTop: pv(36) } })

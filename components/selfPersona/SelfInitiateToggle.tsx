/*
 * Shows a labelled switch that reads its state from a query and writes each flip back through a
 * mutation, keeping no state of its own.
 */
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { EntryHint, EntryTitle } from '@/components/kit/fields/Entry'
import { useAppFeatures } from '@/services/app/features'
import { selfInitiateQuery, useSetSelfInitiate } from '@/services/people/selfInitiateQueries'

const TITLE = '예고 없이 편지 받기'
const HINT = `생일, 새해, 오랜만이거나 며칠 전 쓴 편지가 마음에 남을 때
나에게서 예고 없이 편지가 와요. 끄면 오지 않아요.`

/** Whether the user's own self may write to them unasked. */
export function SelfInitiateToggle() {
  const { data } = useQuery(selfInitiateQuery)
  const { mutate } = useSetSelfInitiate()
  const { selfReply } = useAppFeatures()
  // Nothing is drawn until the setting is known, so the switch never shows a guessed position. The
  // record stores the opposite of the switch: off: true shows it as off, and turning it on sends
  // off: false.
  if (!data || !selfReply) return null
  return (
    <View>
      <View style={styles.row}>
        <EntryTitle title={TITLE} />
        <AppSwitch aria-label={TITLE} value={!data.off} onValueChange={isOn => mutate({ off: !isOn })} />
      </View>
      <EntryHint>{HINT}</EntryHint>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})

/*
 * Draws the studio's top bar, with the way back at one end and the button that finishes the letter
 * at the other. A blank letter cannot be finished: `isBlank` both disables that button and pales
 * its label, while the way back remains.
 */
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/**
 * The bar takes its own height from this too.
 */
export const TOP_BAR_HEIGHT = 52

export function StudioTopBar({ isBlank, onFinish }: { isBlank: boolean; onFinish: () => void }) {
  const { soil } = useColors()
  return (
    <View style={styles.bar}>
      <NavBack />
      <TapScale disabled={isBlank} onPress={onFinish} style={styles.finish}>
        <Text style={[styles.label, { color: isBlank ? soil[400] : soil[900] }]}>완료</Text>
      </TapScale>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    height: TOP_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
  },
  finish: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  label: { fontSize: 18, lineHeight: 24, fontWeight: 700 },
})

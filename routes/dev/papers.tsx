/*
 * Shows each paper as a small swatch that can be selected, and a sample postmark below.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Sample } from '@/components/dev/Sample'
import { Screen } from '@/components/kit/screens/Screen'
import { PaperSwatch } from '@/components/paper/PaperSwatch'
import { Postmark } from '@/components/paper/Postmark'
import { PAPERS } from '@/domain/paper/papers'

/**
 * Spread into each swatch, so all of them share one size.
 */
const COMPACT = { width: 100, height: 138, lines: 6, compact: true, tall: true }

/**
 * The postmark's month argument of 2 means March, since `Date` counts months from 0.
 */
export default function PapersScreen() {
  // Holds a single id, so choosing one swatch unselects the one before.
  const [chosen, setChosen] = useState('plain')
  return (
    <Screen title="편지지" back="뒤로">
      <Sample name="PaperSwatch">
        <View style={styles.swatches}>
          {PAPERS.map(({ id }) => (
            <PaperSwatch key={id} id={id} {...COMPACT} selected={id === chosen} onPress={() => setChosen(id)} />
          ))}
        </View>
      </Sample>
      <Sample name="Postmark">
        <Postmark date={new Date(2025, 2, 7)} />
      </Sample>
    </Screen>
  )
}

const styles = StyleSheet.create({
  swatches: { flexDirection: 'row', flexWrap: 'wrap', gap: 24 },
})

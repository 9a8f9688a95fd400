import { StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { iconGroupOf } from './iconGroups'
import type { IconPlayers } from './iconPlayers'

/** Even, so that a line through the middle lies on whole pixels. */
const SIZE = 2 * vs(20)

/** The icon of a banner card, or a plus sign where its kind has none. `useBannerIcons` gives the players. */
export function BannerIcon({ players, kind }: { players: IconPlayers; kind?: string }) {
  const color = useColors().soil[900]
  const group = iconGroupOf(kind) ?? 'plus'
  return (
    <View aria-hidden style={styles.box}>
      {players[group].draw({ size: SIZE, left: 1, top: vs(1), color, kind })}
    </View>
  )
}

const styles = StyleSheet.create({ box: { width: vs(42), height: vs(42), pointerEvents: 'none' } })

/*
 * Draws a small mark for how far a letter has come, with its colour chosen by what lies behind it.
 * One colour serves both the drawing and the number beside it, so they stay readable together.
 */
import { StyleSheet, View } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { Drawing } from '@/components/kit/pictures/icons'
import { fv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, useColors } from '@/components/kit/theme'
import { readLabel } from '@/domain/letters/deliveryBadge'
import type { Ground } from './ground'

const INK = '#181C20'
const PLANE = 'M94.12 6 44.19 55.93 58.31 94.12ZM94.12 6 44.19 55.93 6 41.81Z'
const LENS =
  'M183.67 13.4C154.31 13.4 130.51 50.06 130.51 50.06S154.31 86.72 183.67 86.72 236.83 50.06 236.83 50.06 213.03 13.4 183.67 13.4Z'

type Props = { kind: 'sent' | 'read'; count?: number; ground: Ground }

/** A paper plane for a letter that has gone out, an eye once it was read, with the `count` of those who have. */
export function DeliveryIcon({ kind, count, ground }: Props) {
  const colors = useColors()
  // On paper the colour follows the theme. On a light ground it is the dark ink in either theme,
  // since that ground doesn't change, and on a picture it is white.
  const color = { paper: isLight(colors) ? INK : colors.soil[900], light: INK, picture: '#FFFFFF' }[ground]
  const line = { size: 14, stroke: 12, color }
  // The drawing has no text of its own, so the label says it. A `count` of 0 or undefined shows no
  // number, and `!!` keeps a bare 0 from being drawn outside a `Text`.
  return (
    <View role="img" aria-label={kind === 'sent' ? '보냄' : readLabel(count)} collapsable={false} style={styles.mark}>
      {kind === 'sent' ? (
        <Drawing box={[0, 0, 100.12, 100.12]} {...line}>
          <Path d={PLANE} />
        </Drawing>
      ) : (
        <Drawing box={[124.5, 7.4, 118.34, 85.32]} {...line}>
          <Path d={LENS} />
          <Circle cx={183.67} cy={50.06} r={19.32} />
        </Drawing>
      )}
      {!!count && <Text style={[styles.count, { color }]}>{count}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  count: { fontSize: fv(11), fontWeight: 600 },
})

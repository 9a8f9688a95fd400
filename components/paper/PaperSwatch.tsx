/*
 * Draws a sample sheet of a paper: its art at the back, then a bar for the title and bars for the
 * lines, and over them a ring with a badge if it is selected. The look is stacked from the theme's
 * card, the paper's own style and the sample's sizes, and a later entry overrides an earlier one.
 * With a press handler the finished sheet is wrapped in a button.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { CARD_SHADOW, colors, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { times } from '@/domain/math/times'
import { paperInfo, type Stationery } from '@/domain/paper/papers'
import { useThemeMode } from '@/stores/look/theme'
import { PaperLayer } from './PaperLayer'
import { paperCardStyle } from './paperCardStyle'

/**
 * Taken in rotation by index, except that the last bar is 44: four lines give 92, 86, 90 and 44.
 */
const LINE_PERCENTS = [92, 86, 90, 84, 91]

/** Marks the paper in use. */
export const ChosenBadge = ({ size }: { size: number }) => (
  <View style={[styles.badge, { width: size, height: size }]}>
    <BoldCheck size={(size * 2) / 3} color={colors.soil[900]} />
  </View>
)

type Props = {
  id: Stationery
  width: number
  height: number
  selected?: boolean
  onPress?: () => void
  /**
   * Halves the padding from 20 to 10 and tightens gap, title bar and badge; `width` and `height`
   * stay as given.
   */
  compact?: boolean
  lines?: number
  /** The lines begin at the top, as in a letter, not in the middle. */
  tall?: boolean
}

/** A sample of a paper, with bars for a title and lines. */
export function PaperSwatch({ id, width, height, selected, onPress, compact, lines = 4, tall }: Props) {
  const { card, soil } = useColors()
  const paper = paperInfo(id)
  const bar = { backgroundColor: soil[900], height: 5, borderRadius: 4 }
  const padding = compact ? 10 : 20
  const paddingLeft = paper.bleedLeft ? 1.8 * padding : padding
  // The sizes must follow `paperCardStyle`, which gives a paper that bleeds a negative left margin
  // and a letter's left padding: the sample would slide out of its place.
  const sheet = (
    <View
      style={[
        { backgroundColor: card, borderRadius: radius.lg, ...CARD_SHADOW },
        paperCardStyle(id, useThemeMode()),
        { width, height, marginLeft: 0, padding, paddingLeft, gap: compact ? 7 : vs(18) },
        tall ? { paddingTop: pv(34) } : styles.centred,
      ]}
    >
      <PaperLayer id={id} seed={`swatch:${paper.id}`} width={width} height={height} />
      <View style={[bar, { width: '58%', height: compact ? 5 : 7, opacity: 0.5 }]} />
      {times(lines, i => (
        <View
          key={i}
          style={[bar, { width: `${i === lines - 1 ? 44 : (LINE_PERCENTS[i % 5] ?? 0)}%`, opacity: 0.14 }]}
        />
      ))}
      {selected && (
        <View style={[styles.chosen, { borderColor: soil[900], borderRadius: paper.radius ?? radius.lg }]}>
          <ChosenBadge size={compact ? 30 : 36} />
        </View>
      )}
    </View>
  )
  // Stands after the hooks, `useThemeMode` inside `sheet` included, so their order is the same
  // with and without a handler.
  if (!onPress) return sheet
  return (
    <Pressable role="button" aria-label={selected ? `${paper.name}, 사용 중` : paper.name} onPress={onPress}>
      {sheet}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  chosen: { position: 'absolute', inset: 0, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  badge: { borderRadius: radius.full, backgroundColor: SPARKLE_COLOR, alignItems: 'center', justifyContent: 'center' },
})

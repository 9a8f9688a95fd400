/*
 * Draws pulsing placeholders for content that is still loading. Blocks and pictures pulse by
 * colour: a base colour is mixed towards a target that depends on the theme's colours. The dots
 * are text and pulse by opacity instead. The timeline card is built from blocks, which share the
 * default period, while each picture picks a period of its own.
 */
import { useState } from 'react'
import { type DimensionValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { mixToBright, PULSE_MS, pulseTargetOf, usePulseOpacity, usePulseProgress } from '@/components/kit/motion/pulse'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'

/**
 * Calls two hooks, so it has to run unconditionally at the top of a component, like any hook.
 */
const usePulseColor = (base: string, periodMs?: number) =>
  mixToBright(base, usePulseProgress(periodMs), pulseTargetOf(useColors()))

type BlockProps = {
  width: DimensionValue
  height: DimensionValue
  radius?: number
  color?: string
  style?: StyleProp<ViewStyle>
}

/** Stands for a text or a button that is still on its way. */
export function SkeletonBlock({ width, height, radius = 6, color, style }: BlockProps) {
  const { soil } = useColors()
  const backgroundColor = usePulseColor(color ?? soil[100])
  // The order matters: `style` may replace the size and the radius, but not the pulsing colour,
  // which comes last.
  return <View style={[{ width, height, borderRadius: radius }, style, { backgroundColor }]} />
}

/** Stands for a picture. Each pulses a little faster or slower, so that a grid of them shimmers. */
export function Skeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { soil } = useColors()
  // One of ten periods, from 250 ms below PULSE_MS to 200 ms above it, in steps of 50. It is drawn
  // once per mount; drawn on every render, it would change in the middle of a pulse.
  const [periodMs] = useState(() => PULSE_MS - 250 + 50 * Math.floor(Math.random() * 10))
  const backgroundColor = usePulseColor(soil[100], periodMs)
  return <View style={[styles.picture, style, { backgroundColor }]} />
}

const DOTS = '···'

/** Stands for a figure. */
export function SkeletonDots({ textStyle }: { textStyle?: StyleProp<TextStyle> }) {
  return (
    <View style={{ opacity: usePulseOpacity() }}>
      <Text style={textStyle}>{DOTS}</Text>
    </View>
  )
}

/** Stands for a figure within a line of text. */
export function SkeletonDotsInline({ style }: { style?: StyleProp<TextStyle> }) {
  // The opacity sits on the text itself, with no View around it, so the dots stay part of the
  // surrounding line.
  return <Text style={[style, { opacity: usePulseOpacity() }]}>{DOTS}</Text>
}

/** Stands for a letter's card in a list. */
export function SkeletonTimelineCard({ style }: { style?: StyleProp<ViewStyle> }) {
  const { card, soil } = useColors()
  // Here `style` comes last, so a caller can replace the card's colours as well.
  return (
    <View style={[styles.card, { backgroundColor: card, borderColor: soil[100] }, style]}>
      <View style={styles.head}>
        <SkeletonBlock width={80} height={15} />
        <SkeletonBlock width={60} height={13} />
      </View>
      <View style={[styles.divider, { backgroundColor: soil[50] }]} />
      <SkeletonBlock width={100} height={13} style={styles.line} />
      <SkeletonBlock width="70%" height={22} />
    </View>
  )
}

const styles = StyleSheet.create({
  picture: { borderRadius: radius.sm },
  card: {
    borderRadius: radius.lg,
    borderWidth: 0.5,
    paddingVertical: pv(18),
    paddingHorizontal: vs(16),
    marginBottom: pv(12),
    ...CARD_SHADOW,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  divider: { height: 1, marginTop: vs(14), marginBottom: vs(18) },
  line: { marginBottom: vs(12) },
})

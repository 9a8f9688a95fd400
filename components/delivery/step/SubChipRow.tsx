/*
 * Draws a horizontally scrolling radio group centred under a given point, and scrolls the active
 * chip into view when it would be cut off. Layout events feed it: the row's measured width sets
 * its left margin, and each chip's place is kept in a ref for the later scroll. The refs change
 * without a render, so the reveal reads them when its timer fires.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { type LayoutRectangle, type ScrollView, StyleSheet, View } from 'react-native'
import { useContentWidth } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import type { AfterlifeMode, Chip } from '@/domain/delivery/modes'
import { PILL_GAP, Pill } from './Pill'
import { STEP_MARGIN } from './Question'

const REVEAL_MS = 120

type Props = {
  chips: Chip<AfterlifeMode>[]
  active: AfterlifeMode
  /** Where the group's own chip has its middle. */
  centre: number
  onChoose: (mode: AfterlifeMode) => void
}

/** The modes of a group, under the group's chip. Another group needs another `key`: it is measured anew. */
export function SubChipRow({ chips, active, centre, onChoose }: Props) {
  const { soil } = useColors()
  const visibleWidth = useContentWidth()
  const scroll = useRef<ScrollView>(null)
  const offset = useRef(0)
  const places = useRef(new Map<AfterlifeMode, LayoutRectangle>())
  const [size, measure] = useMeasuredSize()
  const width = size?.width ?? 0
  // Centring must not push a mode out of sight.
  const latest = visibleWidth - STEP_MARGIN - width
  // Say 390 is visible, the margin is 20 and the row is 160 wide: centred on 200 it starts at 120,
  // while centred on 350 it would start at 270 and is held to 210. The outer maximum wins for a
  // row too wide to fit, which then starts at the margin and scrolls.
  const inset = Math.max(STEP_MARGIN, Math.min(centre - width / 2, latest))

  // An effect event, so that it reads the latest inset and visible width without either of them
  // restarting the timer.
  const revealSubChip = useEffectEvent((mode: AfterlifeMode) => {
    const place = places.current.get(mode)
    if (!place) return
    // Below `least` the chip's right end is cut off, above `most` its left end. Between the two
    // nothing moves.
    const least = inset + place.x + place.width + STEP_MARGIN - visibleWidth
    const most = inset + place.x - STEP_MARGIN
    if (offset.current < least) scroll.current?.scrollTo({ x: least })
    else if (offset.current > most) scroll.current?.scrollTo({ x: Math.max(0, most) })
  })
  // Nothing can be placed before the row has a width. A new choice or width cancels a scroll that
  // is still waiting.
  useEffect(() => {
    if (!width) return
    const timer = setTimeout(() => revealSubChip(active), REVEAL_MS)
    return () => clearTimeout(timer)
  }, [width, active])

  return (
    <FadingRow
      ref={scroll}
      color={soil[25]}
      alwaysBounceHorizontal
      keyboardShouldPersistTaps="handled"
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.x
      }}
    >
      <View
        role="radiogroup"
        aria-label="전달할 날"
        collapsable={false}
        // A margin, since a browser doesn't report a content that has changed only by its padding.
        style={[styles.chips, { marginLeft: inset, opacity: width ? 1 : 0 }]}
        onLayout={measure}
      >
        {chips.map(({ key, label }) => (
          <View key={key} onLayout={({ nativeEvent }) => places.current.set(key, nativeEvent.layout)}>
            <Pill label={label} isActive={key === active} onPress={() => onChoose(key)} />
          </View>
        ))}
      </View>
    </FadingRow>
  )
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', gap: PILL_GAP, marginRight: STEP_MARGIN } })

/*
 * Draws the two tabs of the feed and, beside them, a chip that marks everything as read. Which tab
 * is active and how many are unread come from the parent, and presses go back to it. The chip
 * alone holds state, because it must stay mounted until its way out is over.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, SPARKLE_COLOR, spacing, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

export type FeedTab = 'all' | 'unread'

/**
 * The bounciness carries the spring past its target, so progress runs above 1 on the way in and
 * below 0 on the way out.
 */
const SPRING_IN = { toValue: 1, speed: 14, bounciness: 18, useNativeDriver: NATIVE_DRIVER }
const SPRING_OUT = { toValue: 0, speed: 16, bounciness: 14, useNativeDriver: NATIVE_DRIVER }

/** Springs out from behind the tabs, and back. */
function ReadAllChip({ visible, onPress }: { visible: boolean; onPress: () => void }) {
  const { card, soil } = useColors()
  const [progress] = useState(() => new Animated.Value(0))
  // Outlives visible: it turns false when the spring out has finished, and until then the chip is
  // still drawn but can't be pressed.
  const [isDrawn, setDrawn] = useState(visible)
  // Set while rendering, so React renders again at once with the chip in place. The check on
  // isDrawn keeps this from looping.
  if (visible && !isDrawn) setDrawn(true)
  useEffect(() => {
    if (!isDrawn) return
    const spring = Animated.spring(progress, visible ? SPRING_IN : SPRING_OUT)
    // A stopped spring reports finished as false, so one cut short by a change of visible can't
    // unmount the chip. One that ran out sets isDrawn to false after hiding and leaves it true
    // after showing.
    spring.start(({ finished }) => finished && setDrawn(visible))
    // Stopping leaves progress where it is, and the next spring sets out from there without a
    // jump.
    return () => spring.stop()
  }, [visible, isDrawn, progress])
  if (!isDrawn) return null

  // Full at 0.4 already, so a progress of 0.2 gives 0.5. The clamp keeps the overshoot out of the
  // opacity, while shift and scale are left free to bounce.
  const opacity = progress.interpolate({ inputRange: [0, 0.4], outputRange: [0, 1], extrapolate: 'clamp' })
  const from = (start: number, end: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] })
  return (
    <Animated.View style={{ opacity, transform: [{ translateX: from(-vs(96), 0) }, { scale: from(0.5, 1) }] }}>
      <TapScale disabled={!visible} onPress={onPress} style={[styles.chip, { backgroundColor: card }]}>
        <Text style={[styles.label, styles.bold, { color: soil[900] }]}>모두 읽음으로</Text>
      </TapScale>
    </Animated.View>
  )
}

type ChipProps = { label: string; count?: number; active: boolean; onPress: () => void }

/**
 * A count of 0, also the default, draws no number, so the first tab can do without one.
 */
function TabChip({ label, count = 0, active, onPress }: ChipProps) {
  const colors = useColors()
  const { card, sage, soil, stone, white } = colors
  // Neon can't be read on white.
  const countColor = active || !isLight(colors) ? SPARKLE_COLOR : soil[900]
  return (
    <BounceChip active={active}>
      <TapScale
        role="tab"
        aria-selected={active}
        onPress={onPress}
        style={[styles.chip, { backgroundColor: active ? sage[500] : card }]}
      >
        <Text style={[styles.label, active && styles.bold, { color: active ? white : stone[400] }]}>
          {label}
          {count > 0 && <Text style={[styles.label, styles.count, { color: countColor }]}>{` ${count}`}</Text>}
        </Text>
      </TapScale>
    </BounceChip>
  )
}

type Props = { tab: FeedTab; unreadCount: number; onTab: (tab: FeedTab) => void; onReadAll: () => void }

export function FeedTabs({ tab, unreadCount, onTab, onReadAll }: Props) {
  // The chip is wanted on the unread tab while something is unread. Reading the last one or going
  // to the other tab sends it back.
  return (
    <View style={styles.bar}>
      <View role="tablist" style={styles.tabs}>
        <TabChip label="전체" active={tab === 'all'} onPress={() => onTab('all')} />
        <TabChip label="안 읽음" count={unreadCount} active={tab === 'unread'} onPress={() => onTab('unread')} />
      </View>
      <ReadAllChip visible={tab === 'unread' && unreadCount > 0} onPress={onReadAll} />
    </View>
  )
}

const GAP = vs(8)

/**
 * The zIndex on the tabs keeps them above the chip, which starts vs(96) to the left of its place
 * and so slides out from under them.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: spacing.lg, paddingVertical: pv(16) },
  tabs: { flexDirection: 'row', gap: GAP, zIndex: 1 },
  chip: { height: pv(46), justifyContent: 'center', paddingHorizontal: hs(16), borderRadius: radius.full },
  label: { fontSize: 18, fontWeight: 500 },
  bold: { fontWeight: 600 },
  count: { fontWeight: 700 },
})

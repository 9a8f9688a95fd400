/*
 * A card whose head opens and closes a list of rules. One flag, isOpen, drives three movements
 * through useMoving: the height of the box, the turn of the chevron, and the rise of each rule.
 * The rules are laid out even while the box is closed, so their full height is known before the
 * first press. On opening, the box grows first and the rules follow one by one; on closing, they
 * fade at once while the box shrinks.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { styleRules } from '@/domain/people/styleTexts'

const OPEN_MS = 420
const CHEVRON_MS = 280
const LINE_IN_MS = 380
/**
 * Much shorter than OPEN_MS, so that on closing the rules are gone before the box has shut over
 * them.
 */
const LINE_OUT_MS = 140
const LINE_STEP_MS = 70
const LINE_DROP = 14

/** A value that moves on to each new target. */
function useMoving(toValue: number, duration: number, delay = 0, useNativeDriver = NATIVE_DRIVER) {
  // Created once and kept across renders. It starts at the target, so nothing moves on the first
  // render.
  const [value] = useState(() => new Animated.Value(toValue))
  useEffect(() => {
    // Timing runs from wherever the value stands, so a press in the middle of a movement turns it
    // round without a jump.
    const move = Animated.timing(value, { toValue, duration, delay, easing: Easing.out(Easing.cubic), useNativeDriver })
    move.start()
    // Runs before the next movement starts and on unmount. It also cancels one that is still in
    // its delay, so a rule can't appear after the box was closed again.
    return () => move.stop()
  }, [value, toValue, duration, delay, useNativeDriver])
  return value
}

/** One rule, which rises into place once there is room for it. */
function Rule({ index, isOpen, children }: { index: number; isOpen: boolean; children: string }) {
  const { soil, stone } = useColors()
  // Waits for the box to finish, then for the rules above: index 0 starts at 420 ms and index 5 at
  // 420 + 70 * 5 = 770 ms, ending at 1150. The delay is dropped on closing.
  const delay = OPEN_MS + LINE_STEP_MS * index
  const progress = useMoving(isOpen ? 1 : 0, isOpen ? LINE_IN_MS : LINE_OUT_MS, isOpen ? delay : 0)
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [LINE_DROP, 0] })
  return (
    <Animated.View style={[styles.rule, { opacity: progress, transform: [{ translateY }] }]}>
      <Text style={[styles.number, { color: stone[500] }]}>{index + 1}</Text>
      <Text style={[styles.text, { color: soil[700] }]}>{children}</Text>
    </Animated.View>
  )
}

type Props = {
  /** How many letters the style was read from. */
  eligible: number
  /** Six rules in the place of those for the user's usual style. */
  linesOverride?: readonly string[]
}

/** Tells on demand by which rules a style is read. */
export function StyleBasisBanner({ eligible, linesOverride = styleRules(eligible) }: Props) {
  // Each line is also its key in the list, so no two rules may have the same text.
  const { card, soil, stone } = useColors()
  const [isOpen, setOpen] = useState(false)
  // Zero until the first layout. When the rules wrap differently while the box is open, the new
  // height becomes a new target and the box moves on to it.
  const [bodyHeight, setBodyHeight] = useState(0)
  // The native driver can't animate height, so this one runs in JavaScript; the turn and the rules
  // change only transform and opacity and keep the default.
  const height = useMoving(isOpen ? bodyHeight : 0, OPEN_MS, 0, false)
  const turn = useMoving(isOpen ? 1 : 0, CHEVRON_MS)
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] })
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <PressCard aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.head}>
        <Text style={[styles.title, { color: soil[900] }]}>말투는 이런 기준으로 읽어요</Text>
        <Animated.View style={{ transform: [{ rotate }] }}>
          <FontIcon name="chevron-down" size={18} color={stone[400]} />
        </Animated.View>
      </PressCard>
      <Animated.View aria-hidden={!isOpen} style={[styles.box, { height }]}>
        <View style={styles.body} onLayout={({ nativeEvent: { layout } }) => setBodyHeight(Math.round(layout.height))}>
          {linesOverride.map((line, i) => (
            <Rule key={line} index={i} isOpen={isOpen}>
              {line}
            </Rule>
          ))}
        </View>
      </Animated.View>
    </View>
  )
}

/**
 * The body is positioned absolutely so that it takes its natural height inside a box of height 0,
 * which is what onLayout measures. Pinning it left and right gives it the box's width, so lines
 * wrap as they will when open, and the hidden overflow clips them until then.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.lg },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: vs(8),
    paddingVertical: pv(18),
    paddingHorizontal: vs(18),
  },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 24, fontWeight: 600 },
  box: { overflow: 'hidden' },
  body: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    gap: pv(12),
    paddingHorizontal: vs(18),
    paddingBottom: pv(20),
  },
  rule: { flexDirection: 'row', gap: vs(10) },
  number: { minWidth: vs(12), fontSize: 15, lineHeight: 23, fontWeight: 600 },
  text: { flex: 1, fontSize: 15, lineHeight: 23 },
})

/*
 * Lays out a square reaction button and an action side by side, and lets the button widen over the
 * whole row into a bar of reactions. `useReactionBar` supplies the state: `progress` drives the
 * widths, margin and fades together, while `isOpen` switches at once which half can be touched,
 * focused or read aloud. A press on the button opens the bar, and a press on a cell folds it and
 * passes the key to `onSelect`.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import { Inert } from '@/device/input/focus/inert'
import { tapHaptic } from '@/device/system/haptics'
import { reactionOf } from '@/domain/letters/reactions'
import { HeartDrawn } from './HeartDrawn'
import { useReactionBar } from './reactionBar'

const SIDE = pv(60)
const GAP = vs(10)

/** A picture, which neither the screen's nor the user's text size changes. */
const Emoji = ({ children }: { children: string }) => (
  <Text allowFontScaling={false} style={styles.emoji}>
    {children}
  </Text>
)

type Props = {
  /** The key of the reader's reaction. */
  reaction: string | null
  onSelect: (key: string) => void
  buttonScale: Animated.Value
  /** Sets the button off from a ground of its own colour. */
  outlined?: boolean
  /** The action beside the button. */
  children?: ReactNode
}

/** A button that unfolds into the bar of reactions, over the action beside it. */
export function ReactionActionRow({ reaction, onSelect, buttonScale, outlined, children }: Props) {
  const { card, soil, stone } = useColors()
  const row = useRef<View>(null)
  // Zero until the first layout. Until then the box keeps to `SIDE` even if opened, and the
  // action's content takes '100%' instead of a measured width.
  const [rowWidth, setRowWidth] = useState(0)
  // The bar folds after five seconds left alone. Focus on a cell, or a pointer leaving it, starts
  // that time anew, and a pointer resting on a cell stops it.
  const { isOpen, setOpen, stayOpen, keepOpen, progress, cells } = useReactionBar(row)
  const chosen = reactionOf(reaction)

  /** The keys go on with the reaction that the user has given, else with the first. */
  const start = useRef<View>(null)
  const startKey = chosen?.key ?? cells[0]?.key
  useEffect(() => {
    // Waits for the render in which the bar is no longer inert. It depends on `isOpen` alone, so a
    // reaction that changes while the bar is open doesn't move the focus.
    if (isOpen) start.current?.focus()
  }, [isOpen])

  // In a row of 340 with a side of 60 and a gap of 10 this is 270. Halfway open, the box is 200,
  // the margin 5 and the action 135, which again make 340, so the row stays filled throughout. The
  // action's content keeps the full 270 and is cut off rather than squeezed.
  const actionWidth = Math.max(0, rowWidth - SIDE - GAP)
  // `from` and `to` pick the part of `progress` in which a value moves. The button fades out from
  // 0 to 0.35 and the bar fades in from 0.3 to 0.7, so they barely overlap. Without the clamp,
  // values would run on past their ends, an opacity below 0 among them.
  const between = (closed: number, open: number, from = 0, to = 1) =>
    progress.interpolate({ inputRange: [from, to], outputRange: [closed, open], extrapolate: 'clamp' })
  const open = () => {
    tapHaptic()
    setOpen(true)
  }
  const select = (key: string) => {
    // Folds for any choice, the current reaction included; what a repeated key means is up to
    // `onSelect`.
    setOpen(false)
    onSelect(key)
  }

  return (
    <View
      ref={row}
      style={styles.row}
      onLayout={({ nativeEvent }) => setRowWidth(Math.round(nativeEvent.layout.width))}
    >
      <Animated.View
        style={[
          styles.box,
          outlined && styles.outlined,
          { backgroundColor: card, width: between(SIDE, rowWidth || SIDE) },
        ]}
      >
        <Animated.View style={[isOpen && styles.away, { opacity: between(1, 0, 0, 0.35) }]}>
          <Inert when={isOpen}>
            <Pressable
              role="button"
              aria-label={chosen ? `반응 바꾸기, 지금은 ${chosen.label}` : '반응 남기기'}
              aria-expanded={isOpen}
              onPress={open}
              style={styles.button}
            >
              <Animated.View style={{ transform: [{ scale: buttonScale }] }}>
                {chosen ? <Emoji>{chosen.emoji}</Emoji> : <HeartDrawn size={28} color={stone[400]} />}
              </Animated.View>
            </Pressable>
          </Inert>
        </Animated.View>
        <Animated.View
          aria-hidden={!isOpen}
          style={[styles.bar, !isOpen && styles.away, { opacity: between(0, 1, 0.3, 0.7) }]}
        >
          <Inert when={!isOpen}>
            {cells.map(({ key, label, emoji, pop }) => (
              <Pressable
                key={key}
                ref={key === startKey ? start : undefined}
                role="button"
                aria-label={label}
                onFocus={stayOpen}
                onHoverIn={keepOpen}
                onHoverOut={stayOpen}
                onPress={() => select(key)}
                style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
              >
                <Animated.View
                  style={[
                    styles.circle,
                    key === reaction && { backgroundColor: soil[100] },
                    { transform: [{ scale: pop }] },
                  ]}
                >
                  <Emoji>{emoji}</Emoji>
                </Animated.View>
              </Pressable>
            ))}
          </Inert>
        </Animated.View>
      </Animated.View>
      <Animated.View
        aria-hidden={isOpen}
        style={[
          styles.action,
          isOpen && styles.away,
          { width: between(actionWidth, 0), marginLeft: between(GAP, 0), opacity: between(1, 0, 0, 0.5) },
        ]}
      >
        <Inert when={isOpen}>
          <View style={{ width: actionWidth || '100%' }}>{children}</View>
        </Inert>
      </Animated.View>
    </View>
  )
}

/**
 * The bar lies over the button in the same box, and `overflow` cuts it to the width reached so
 * far. A view with zero opacity still takes touches, so `away` is needed beside the fades: without
 * it the unseen bar would catch the presses meant for the button.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: SIDE, marginTop: vs(14) },
  box: { borderRadius: radius.lg, overflow: 'hidden' },
  outlined: { boxShadow: '0 3px 10px rgba(13,11,9,0.1)' },
  button: {
    width: SIDE,
    height: SIDE,
    borderRadius: radius.lg,
    alignItems: 'center',
    justifyContent: 'center',
  },
  bar: { position: 'absolute', top: 0, bottom: 0, left: vs(4), right: vs(4), flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  pressed: { opacity: 0.6 },
  circle: { width: pv(44), height: pv(44), borderRadius: pv(22), alignItems: 'center', justifyContent: 'center' },
  // Android draws an emoji as opaque as the colour of its text.
  emoji: { fontSize: pv(28), lineHeight: pv(28) + 6, color: '#000000' },
  away: { pointerEvents: 'none' },
  action: { overflow: 'hidden' },
})

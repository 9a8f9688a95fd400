/*
 * Measures its content, unfolds to that height and then lets itself be pressed. The height
 * reported by the content is what allows `useUnfolding` to start its delay; the `room` it returns
 * drives the outer height, and `isOpen` frees the banner from that height and enables the button.
 * One `scale` is shared by the press bounce and the pop, so both move the same card. A changed
 * `pulseKey` pops it again, but only while it is open.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { usePressBounce } from '@/components/kit/buttons/press'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { useUnfolding } from '@/components/kit/motion/useUnfolding'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, radius, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'

const PADDING = pv(20)
const SPACE_BELOW = vs(8)
const TEXT = '믿는 사람을 확인인으로 지정해 두세요'

type Props = {
  onPress: () => void
  /** False keeps the banner closed. */
  startWhen?: boolean
  /** Each change lets the open banner pop once more. */
  pulseKey?: unknown
}

/** Unfolds into its place and asks for attention, as long as something important is missing. */
export function GuardianNudgeBanner({ onPress, startWhen, pulseKey }: Props) {
  const colors = useColors()
  const backgroundColor = colors.card
  const { rotateY } = useIconSpinLoop()
  const { scale, pressIn, pressOut } = usePressBounce(undefined, true)
  const [contentHeight, setContentHeight] = useState(0)
  const delayMs = startWhen ? 300 : 1000
  // Null until the content has a height, and as long as `startWhen` is false. Left undefined, it
  // waits 1000 ms; true makes that 300. A change before the delay is over starts the wait anew,
  // and a change after opening doesn't close the banner.
  const { room, opacity, isOpen, pop } = useUnfolding(contentHeight > 0 && startWhen !== false ? delayMs : null, scale)

  // Starts as the first key, so the effect's first run doesn't pop.
  const lastPulse = useRef(pulseKey)
  const pulse = useEffectEvent((key: unknown) => {
    if (isOpen && key !== lastPulse.current) pop()
    // Noted while the banner is closed too. Otherwise a change from that time would still count as
    // new at the next one, even if the key had gone back to its old value.
    lastPulse.current = key
  })
  useEffect(() => pulse(pulseKey), [pulseKey])

  // The content's height leaves out the card's padding and the margin below, so both are added.
  // With `room` at 0.5 the banner takes half of the sum, and what lies below it moves down
  // smoothly. Once open, this height is dropped and the layout decides, so larger content still
  // fits.
  const height = Animated.multiply(room, contentHeight + 2 * PADDING + SPACE_BELOW)
  return (
    <Animated.View style={!isOpen && { height, opacity }}>
      <Animated.View style={[styles.place, !isOpen && styles.filling, { transform: [{ scale }] }]}>
        <Pressable
          role="button"
          disabled={!isOpen}
          onPressIn={pressIn}
          onPressOut={pressOut}
          onPress={() => {
            tapHaptic()
            onPress()
          }}
          style={({ pressed }) => [
            styles.card,
            !isOpen && styles.filling,
            { backgroundColor },
            pressed && styles.pressed,
          ]}
        >
          <View
            style={styles.content}
            onLayout={({ nativeEvent }) => setContentHeight(Math.ceil(nativeEvent.layout.height))}
          >
            <Animated.View
              aria-hidden
              style={[
                styles.disc,
                { backgroundColor: colors.red[600], transform: [{ perspective: 800 }, { rotateY }] },
              ]}
            >
              <Text style={styles.mark}>!</Text>
            </Animated.View>
            <MarqueeText style={[styles.text, { color: colors.soil[900] }]} fadeColor={backgroundColor}>
              {TEXT}
            </MarqueeText>
            <FontIcon name="chevron-forward" size={20} color={colors.stone[300]} />
          </View>
        </Pressable>
      </Animated.View>
    </Animated.View>
  )
}

/**
 * `filling` ties the place and the card to the growing height while the banner unfolds. Without it
 * they would take their natural height and stick out of the outer box.
 */
const styles = StyleSheet.create({
  place: { marginBottom: SPACE_BELOW },
  filling: { flex: 1 },
  card: {
    borderRadius: radius.lg,
    paddingHorizontal: vs(18),
    paddingVertical: PADDING,
    justifyContent: 'center',
    overflow: 'hidden',
    ...CARD_SHADOW,
  },
  pressed: { opacity: 0.85 },
  content: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
  disc: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  mark: { fontFamily: fonts.display, fontSize: 17, color: '#FFFFFF' },
  text: { fontFamily: fonts.medium, fontSize: 18, lineHeight: 24, letterSpacing: -0.3 },
})

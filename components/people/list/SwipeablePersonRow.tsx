/*
 * Lets a row be pushed aside to uncover round action buttons behind its right edge. The gesture
 * itself lives in createRowSwipe, which moves the card through offset and reports the state of the
 * chips; this component draws the chips for that state. They are mounted while the state is not
 * 'covered', and pop in or shrink as it changes to or from 'shown'. A press on a chip or on the
 * pushed card closes the row.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { cardPressOpacity } from '@/components/kit/buttons/press'
import { hs, vs } from '@/components/kit/scale'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { CARD_GAP } from './PeopleCard'
import { type Chips, createRowSwipe } from './rowSwipe'

const CHIP = vs(55)
const GAP = hs(8)
const BEFORE = vs(20)
const AFTER = vs(8)

/**
 * Delay between neighbouring chips, counted from the right: three chips start after 140, 70 and 0
 * ms.
 */
const STEP_MS = 70
const SPRING = { damping: 11, stiffness: 230, mass: 0.7 }

export type SwipeAction = {
  /**
   * Used as the React key, so it has to be unique within a row.
   */
  key: string
  label: string
  icon: ReactNode
  color: string
  /** A soft shadow, for a light colour. */
  light?: boolean
  onPress: () => void
}

type ChipProps = { action: SwipeAction; isShown: boolean; delay: number; onPress: () => void }

function Chip({ action: { label, icon, color, light }, isShown, delay, onPress }: ChipProps) {
  const [scale] = useState(() => new Animated.Value(0))
  // Appearing waits for its delay, shrinking starts at once. The cleanup stops the old motion, so
  // a quick change of direction goes on from the size reached so far.
  useEffect(() => {
    const motion = isShown
      ? Animated.spring(scale, { toValue: 1, delay, ...SPRING, useNativeDriver: NATIVE_DRIVER })
      : Animated.timing(scale, { toValue: 0, duration: 100, useNativeDriver: NATIVE_DRIVER })
    motion.start()
    return () => motion.stop()
  }, [isShown, delay, scale])
  // Fully opaque at half size. The spring swings past 1, and the clamp keeps the opacity from
  // following it.
  const opacity = scale.interpolate({ inputRange: [0, 0.5], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <Animated.View style={{ opacity, transform: [{ scale }] }}>
      <Pressable
        role="button"
        aria-label={label}
        onPress={onPress}
        style={({ pressed }) => [
          styles.chip,
          { backgroundColor: color },
          light && styles.light,
          pressed && { opacity: cardPressOpacity(0.8) },
        ]}
      >
        {icon}
      </Pressable>
    </Animated.View>
  )
}

type Props = { actions: SwipeAction[]; children: ReactNode }

function SwipeableRow({ actions, children }: Props) {
  const [chips, setChips] = useState<Chips>('covered')
  // How far the card has to move to show all chips. With chips of 55, gaps of 8 and sides of 20
  // and 8, three actions need 20 + 165 + 16 + 8 = 209 and two need 146.
  const width = BEFORE + actions.length * CHIP + (actions.length - 1) * GAP + AFTER
  // Created once, with the width of the first render. A different number of actions needs a new
  // swipe, which is why the wrapper uses that number as the key and remounts the row.
  const [{ offset, panHandlers, close, forget }] = useState(() => createRowSwipe(width, setChips))
  // Hands forget to React as the cleanup, so the swipe is told when the row unmounts.
  useEffect(() => forget, [forget])
  return (
    <View {...panHandlers}>
      {chips !== 'covered' && (
        <View style={styles.strip}>
          {actions.map((action, i) => (
            <Chip
              key={action.key}
              action={action}
              isShown={chips === 'shown'}
              delay={(actions.length - 1 - i) * STEP_MS}
              onPress={() => {
                tapHaptic()
                // Closing begins before the action runs; an action that needs the row closed has
                // to wait by itself.
                close()
                action.onPress()
              }}
            />
          ))}
        </View>
      )}
      <Animated.View style={{ transform: [{ translateX: offset }] }}>
        {children}
        {chips !== 'covered' && (
          <Pressable role="button" aria-label="닫기" onPress={close} style={StyleSheet.absoluteFill} />
        )}
      </Animated.View>
    </View>
  )
}

/** A card that uncovers round actions when it is pushed to the left. */
export const SwipeablePersonRow = ({ actions, children }: Props) =>
  actions.length > 0 ? (
    <SwipeableRow key={actions.length} actions={actions}>
      {children}
    </SwipeableRow>
  ) : (
    children
  )

/**
 * The strip ends CARD_GAP above the bottom of the row, so the chips are centred on the card and
 * not on the card plus its gap.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: CARD_GAP,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GAP,
    paddingLeft: BEFORE,
    paddingRight: AFTER,
  },
  chip: { width: CHIP, height: CHIP, borderRadius: CHIP / 2, alignItems: 'center', justifyContent: 'center' },
  light: { boxShadow: '0 4px 14px rgba(13,11,9,0.12)' },
})

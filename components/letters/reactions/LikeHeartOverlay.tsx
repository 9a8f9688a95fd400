/*
 * Draws a reaction over the whole screen from animated values that its caller owns, and renders
 * nothing while they are marked as not visible.
 */
import { Animated, StyleSheet, Text, View } from 'react-native'
import { HeartDrawn } from './HeartDrawn'
import type { LikeHeart } from './useLikeHeart'

/** A reaction, large in the middle of the screen. */
export function LikeHeartOverlay({ state }: { state: LikeHeart['overlay'] }) {
  // The two scales multiply, so 1.2 and 0.5 would draw at 0.6, and each can move without touching
  // the other.
  const { visible, emoji, scale, opacity, exitScale } = state
  if (!visible) return null
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.layer]}>
      <Animated.View style={{ opacity, transform: [{ scale }, { scale: exitScale }] }}>
        {emoji ? (
          <Text allowFontScaling={false} style={styles.emoji}>
            {emoji}
          </Text>
        ) : (
          <HeartDrawn size={240} filled />
        )}
      </Animated.View>
    </View>
  )
}

/**
 * The layer takes no touches, so the screen beneath still answers while it shows.
 */
const styles = StyleSheet.create({
  layer: { zIndex: 50, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', pointerEvents: 'none' },
  emoji: { fontSize: 171, lineHeight: 207, color: '#000000' },
})

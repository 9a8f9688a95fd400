import type { ReactNode } from 'react'
import { Animated, StyleSheet, Text, View } from 'react-native'
import { HeartDrawn } from './HeartDrawn'
import type { LikeHeart } from './useLikeHeart'

/** Lies over the whole screen, with its children in the middle. */
export const ReactionLayer = ({ children }: { children: ReactNode }) => (
  <View aria-hidden style={[StyleSheet.absoluteFill, styles.layer]}>
    {children}
  </View>
)

/** Without an emoji it is the drawn heart. */
export const LargeReaction = ({ emoji }: { emoji: string | null }) =>
  emoji ? (
    <Text allowFontScaling={false} style={styles.emoji}>
      {emoji}
    </Text>
  ) : (
    <HeartDrawn size={240} filled />
  )

/** A reaction, large in the middle of the screen. */
export function LikeHeartOverlay({ state }: { state: LikeHeart['overlay'] }) {
  const { visible, emoji, scale, opacity, exitScale } = state
  if (!visible) return null
  return (
    <ReactionLayer>
      <Animated.View style={{ opacity, transform: [{ scale }, { scale: exitScale }] }}>
        <LargeReaction emoji={emoji} />
      </Animated.View>
    </ReactionLayer>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 50, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', pointerEvents: 'none' },
  emoji: { fontSize: 171, lineHeight: 207, color: '#000000' },
})

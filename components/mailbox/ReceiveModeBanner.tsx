import { useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useUnfolding } from '@/components/kit/motion/useUnfolding'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { useAuthStore } from '@/stores/account/auth'

const HEIGHT = 68
const SPACE_BELOW = 14
const OPENS_AFTER_MS = 1000

function Banner({ text }: { text: string }) {
  const { card, soil } = useColors()
  const [scale] = useState(() => new Animated.Value(1))
  const { room, opacity } = useUnfolding(OPENS_AFTER_MS, scale)
  return (
    <Animated.View style={{ height: Animated.multiply(room, HEIGHT), opacity }}>
      <Animated.View role="status" style={[styles.card, { backgroundColor: card, transform: [{ scale }] }]}>
        <FontIcon name="mail-outline" size={18} color={soil[900]} />
        <MarqueeText fadeColor={card} style={[styles.text, { color: soil[900] }]}>
          {text}
        </MarqueeText>
      </Animated.View>
    </Animated.View>
  )
}

/** Tells that letters were held back because of whom the user receives from. It opens anew at each visit. */
export function ReceiveModeBanner() {
  const held = useAuthStore(({ user }) => user?.heldLetterCount ?? 0)
  const isFocused = useScreenFocused()
  return held > 0 && isFocused && <Banner key={held} text={`편지 수신 설정 때문에 편지 ${held}통을 못 받았어요`} />
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(10),
    marginBottom: SPACE_BELOW,
    paddingHorizontal: vs(16),
    borderRadius: radius.lg,
    overflow: 'hidden',
    ...CARD_SHADOW,
  },
  text: { fontSize: 15, letterSpacing: -0.3 },
})

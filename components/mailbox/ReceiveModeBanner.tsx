/*
 * Shows a notice with the number of held letters while the screen is focused, and leads to the
 * receive settings when pressed. The count comes from the signed-in user in the auth store. The
 * outer part decides whether the banner exists at all, and mounting it is what starts the
 * unfolding.
 */
import { router } from 'expo-router'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { usePressBounce } from '@/components/kit/buttons/press'
import { useUnfolding } from '@/components/kit/motion/useUnfolding'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { useAuthStore } from '@/stores/account/auth'

/**
 * The full room taken in the list, including the space below: 68 - 14 leaves 54 for the card
 * itself.
 */
const HEIGHT = 68
const SPACE_BELOW = 14
const OPENS_AFTER_MS = 1000

function changeMode() {
  tapHaptic()
  router.push('/settings/receive')
}

function Banner({ text }: { text: string }) {
  const { card, soil } = useColors()
  const { scale, pressIn, pressOut } = usePressBounce(undefined, true)
  const { room, opacity } = useUnfolding(OPENS_AFTER_MS, scale)
  // The height follows `room`, so the cards beneath are pushed down gradually: at a `room` of 0.5
  // the banner takes 34, of which the card gets 20.
  return (
    <Animated.View style={{ height: Animated.multiply(room, HEIGHT), opacity }}>
      <Animated.View role="status" aria-live="polite" style={[styles.place, { transform: [{ scale }] }]}>
        <Pressable
          role="button"
          onPressIn={pressIn}
          onPressOut={pressOut}
          onPress={changeMode}
          style={[styles.card, { backgroundColor: card }]}
        >
          <FontIcon name="mail-outline" size={18} color={soil[900]} />
          <MarqueeText fadeColor={card} style={[styles.text, { color: soil[900] }]}>
            {text}
          </MarqueeText>
          <Text style={[styles.pill, { color: soil[900], backgroundColor: soil[25] }]}>변경</Text>
        </Pressable>
      </Animated.View>
    </Animated.View>
  )
}

/** Tells that letters were held back because of whom the user receives from. It opens anew at each visit. */
export function ReceiveModeBanner() {
  // With no user, or no count on the user, the number is 0 and nothing is shown.
  const held = useAuthStore(({ user }) => user?.heldLetterCount ?? 0)
  const isFocused = useScreenFocused()
  // The count is also the key, so a changed number mounts a new banner that unfolds from the
  // start. Losing focus unmounts it, which gives the same fresh start on return. The comparison
  // yields `false` and not a bare 0, which React Native can't draw outside a `Text`.
  return held > 0 && isFocused && <Banner key={held} text={`편지 수신 설정 때문에 편지 ${held}통을 못 받았어요`} />
}

const styles = StyleSheet.create({
  place: { flex: 1, marginBottom: SPACE_BELOW },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(10),
    paddingHorizontal: vs(16),
    borderRadius: radius.lg,
    overflow: 'hidden',
    ...CARD_SHADOW,
  },
  text: { fontSize: 15, letterSpacing: -0.3 },
  pill: { fontSize: 14, fontWeight: 500, paddingVertical: vs(7), paddingHorizontal: vs(14), borderRadius: radius.full },
})

/*
 * Plays the last onboarding screen in two steps. The backdrop first fills to its target; its
 * `onFilled` then sets `isFilled`, which lets the copy begin and brings the start button. Until
 * then the scene can't be left forwards, but the back button doesn't wait for the filling and is
 * there whenever the router has somewhere to go back to.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { Pressable, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { VeluFillBackdrop } from '@/components/kit/liquid/VeluFillBackdrop'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { useContentWidth } from '@/components/kit/scale'
import { lightColors } from '@/components/kit/theme'
import { StartButton } from '@/components/onboarding/intro/StartButton'
import { tapHaptic } from '@/device/system/haptics'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useVeluColor } from '@/stores/look/veluColor'
import { CompletionCopy } from './CompletionCopy'

/** The end of onboarding: the chosen liquid rises, and the app can be entered. */
export function CompletionScene({ onStart }: { onStart: () => void }) {
  const width = useContentWidth()
  const { top } = useSafeAreaInsets()
  const deviceColor = useVeluColor()
  // The colour picked during onboarding wins; the device's own colour stands in while this is null
  // or undefined.
  const chosenColor = useOnboardingLetterStore(store => store.veluColor)
  // Nothing here sets it back, so the copy and the button stay once they have come.
  const [isFilled, setFilled] = useState(false)
  return (
    <View style={[styles.page, { width }]}>
      <StatusBar barStyle="dark-content" />
      <VeluFillBackdrop
        color={chosenColor ?? deviceColor}
        targetPct={60}
        width={width}
        onFilled={() => setFilled(true)}
      />
      <CompletionCopy isShown={isFilled} />
      {isFilled && <StartButton onPress={onStart} />}
      {router.canGoBack() && (
        <Pressable
          role="button"
          aria-label="뒤로가기"
          onPress={() => {
            tapHaptic()
            router.back()
          }}
          style={({ pressed }) => [styles.back, { top }, pressed && styles.pressed]}
        >
          <FontIcon name="chevron-back" size={18} color={lightColors.soil[900]} />
        </Pressable>
      )}
    </View>
  )
}

/**
 * `overflow` clips whatever is drawn beyond the content width. The back button lies over the
 * backdrop, and its 44 by 48 box gives the small icon a larger area to press; its `top` comes from
 * the safe area at render.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'center', overflow: 'hidden' },
  back: { position: 'absolute', left: 0, width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})

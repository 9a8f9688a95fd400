/*
 * Lets the user pick a colour as the fourth of five sign-up steps. The sheet reports a colour
 * being tried through `preview` and the chosen one through `color`, and the swatch shows the first
 * of them that is set. The stores learn of the choice only when the button leads on to the next
 * step.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { VeluColorSheet } from '@/components/kit/liquid/color/VeluColorSheet'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { DEFAULT_VELU_COLOR } from '@/domain/wallet/veluColor'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useVeluColorStore } from '@/stores/look/veluColor'

export default function VeluColorStep() {
  const colors = useColors()
  // A colour chosen on an earlier visit comes back from the store. The default stands in when
  // there is none, so the button works without the sheet having been used.
  const [color, setColor] = useState(() => useOnboardingLetterStore.getState().veluColor ?? DEFAULT_VELU_COLOR)
  const [preview, setPreview] = useState<string | null>(null)
  const [isOpen, setOpen] = useState(false)
  useOpensItself(() => setOpen(true))

  // Emptying the preview takes back a colour that was only tried. With blue chosen and red
  // previewed, closing without confirming shows blue again.
  const close = () => {
    setOpen(false)
    setPreview(null)
  }
  const goOn = () => {
    useOnboardingLetterStore.getState().setVeluColor(color)
    // The onboarding store gets the colour in either case, but the app's own colour is left alone
    // in a rehearsal.
    if (!useSignupTestStore.getState().active) useVeluColorStore.getState().setColor(color)
    router.navigate('/(auth)/invite')
  }
  return (
    <OnboardScaffold
      step={4}
      total={5}
      title={'나만의\n벨루 색을\n정해 주세요'}
      subtitle={'편지를 보낼 때 이 색의 벨루를 써요\n나중에 언제든 바꿀 수 있어요'}
      ctaLabel="다음"
      onNext={goOn}
    >
      <Pressable
        role="button"
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.card, { backgroundColor: colors.card }, pressed && styles.pressed]}
      >
        <View style={[styles.swatch, { backgroundColor: preview ?? color, borderColor: colors.hairlineStrong }]} />
        <Text style={[styles.label, { color: colors.soil[900] }]}>벨루 색 바꾸기</Text>
      </Pressable>
      <VeluColorSheet
        visible={isOpen}
        onClose={close}
        current={color}
        onPreview={setPreview}
        onConfirm={chosen => {
          // Set before `close` empties the preview, so that the swatch falls back to the new
          // colour and not to the one before.
          setColor(chosen)
          close()
        }}
      />
    </OnboardScaffold>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    paddingVertical: pv(14),
    paddingHorizontal: vs(16),
    borderRadius: radius.lg,
  },
  pressed: { opacity: 0.7 },
  swatch: { width: vs(44), height: vs(44), borderRadius: vs(22), borderWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 18, fontWeight: 600 },
})

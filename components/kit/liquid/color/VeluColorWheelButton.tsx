/*
 * A round button with a small colour wheel on it, which gives a haptic tap and then calls its
 * owner.
 */
import { Image, StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { vs } from '@/components/kit/scale'
import { mediumHaptic } from '@/device/system/haptics'

export const COLOR_BTN_SIZE = 60

type Props = { onPress: () => void; size?: number; label?: string }

/** Opens the choice of the liquid's colour, or of the one that `label` names. */
export function VeluColorWheelButton({ onPress, size = vs(COLOR_BTN_SIZE), label = '내 벨루 컬러 바꾸기' }: Props) {
  // Half the size as the radius makes a circle; button and picture share it, so their edges agree.
  const round = { width: size, height: size, borderRadius: size / 2 }
  const press = () => {
    // The card's own haptic is switched off below, or a press would be felt twice.
    mediumHaptic()
    onPress()
  }
  return (
    <PressCard haptic={false} aria-label={label} hitSlop={8} onPress={press} style={[styles.button, round]}>
      <Image source={require('@/assets/images/wheels/velu-color-wheel-icon.png')} style={round} />
    </PressCard>
  )
}

/**
 * iOS draws the shadow from the shadow values, Android from the elevation.
 */
const styles = StyleSheet.create({
  button: {
    backgroundColor: '#fff',
    shadowColor: '#000',
    shadowOpacity: 0.25,
    shadowRadius: 10,
    shadowOffset: { width: 0, height: 3 },
    elevation: 8,
  },
})

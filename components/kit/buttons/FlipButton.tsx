import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { hs } from '@/components/kit/scale'

/** Of pills and buttons that lie over the picture of a postcard. */
export const POSTCARD_PILL_BG = 'rgba(26,29,33,0.4)'

/** From the corner of a card in a list: whatever the button's size, its middle is under that of the card's avatar. */
export const flipButtonInset = (size: number) => Math.max(0, hs(16) + 12 - size / 2)

type Props = { size: number; onPress: () => void; style?: StyleProp<ViewStyle>; label?: string }

/** Turns a card round; it lies in one of the card's corners. */
export function FlipButton({ size, onPress, style, label = '엽서 뒤집어 보기' }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [
        styles.button,
        { width: size, height: size, borderRadius: size / 2 },
        pressed && styles.pressed,
        style,
      ]}
    >
      <FontIcon name="sync" size={Math.round(size * 0.68)} color="#FFFFFF" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { backgroundColor: POSTCARD_PILL_BG, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.8 },
})

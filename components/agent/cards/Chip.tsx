/*
 * Turns a few flags into the look and the pressability of one pill-shaped button. Colours follow
 * `look`, while fading and blocking follow the other flags, and the remaining props pass straight
 * to the PressCard.
 */
import { StyleSheet, type ViewStyle } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'

export const CHIP_ROW: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: vs(8) }

type Props = {
  label: string
  /** "main" is filled with ink; "go" leads to another screen. */
  look?: 'main' | 'go'
  /**
   * Blocks the press as well, and shows a spinner in place of the label.
   */
  isWaiting?: boolean
  disabled?: boolean
  /** It can be pressed all the same, and then tells what is missing. */
  isDimmed?: boolean
  onPress?: () => void
  'aria-label'?: string
  /** Of one that chooses something. */
  isChosen?: boolean
}

/** Every button of the talk. */
export function Chip({ label, look, isWaiting, disabled, isDimmed, isChosen, ...button }: Props) {
  const { card, soil, hairlineStrong } = useColors()
  const [backgroundColor, color] = look === 'main' ? [soil[900], soil[25]] : [card, soil[900]]
  // Waiting is tested first, so a chip that is both waiting and disabled has 0.6, not 0.4.
  const opacity = isWaiting ? 0.6 : disabled || isDimmed ? 0.4 : 1
  // The passed props are spread after the default aria-label, so a caller's own one replaces the
  // visible label for screen readers.
  return (
    <PressCard
      role="button"
      aria-label={label}
      aria-pressed={isChosen}
      accessibilityState={{ selected: isChosen }}
      {...button}
      disabled={disabled || isWaiting}
      style={[styles.chip, { backgroundColor, borderColor: hairlineStrong, opacity }]}
    >
      <Text style={[styles.label, { color }, isWaiting && styles.unseen]}>{label}</Text>
      {look === 'go' && <FontIcon name="chevron-forward" size={vs(14)} color={color} />}
      {isWaiting && <Spinner size={vs(18)} color={color} style={styles.spinner} />}
    </PressCard>
  )
}

/**
 * The unseen label still takes its room and the spinner lies outside the flow, so the chip keeps
 * its width while waiting.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minHeight: vs(40),
    paddingHorizontal: vs(15),
    borderRadius: radius.full,
    borderWidth: StyleSheet.hairlineWidth,
  },
  label: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: fv(14.5), letterSpacing: -0.2 },
  unseen: { opacity: 0 },
  spinner: { position: 'absolute' },
})

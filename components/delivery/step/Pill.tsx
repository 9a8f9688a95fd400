/*
 * Draws one option as a radio button that keeps no state: a press calls `onPress`, and the colours
 * change once the caller passes a new `isActive`.
 */
import { Pressable, StyleSheet } from 'react-native'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'

/**
 * The link to the last room and the card for the self reply take their height from this too, so
 * they change with it.
 */
export const PILL_HEIGHT = vs(60)
export const PILL_GAP = vs(6)

/**
 * `isDimmed` only lowers the opacity. The press still arrives, so a caller that refuses it must do
 * so in `onPress`.
 */
type Props = { label: string; isActive: boolean; isDimmed?: boolean; onPress: () => void }

/** One way of delivery, or a group of them. */
export function Pill({ label, isActive, isDimmed, onPress }: Props) {
  const { card, sage, stone, white } = useColors()
  return (
    <BounceChip active={isActive}>
      <Pressable
        role="radio"
        aria-checked={isActive}
        onPress={() => {
          tapHaptic()
          onPress()
        }}
        style={[styles.pill, { backgroundColor: isActive ? sage[500] : card }, isDimmed && styles.dimmed]}
      >
        <Text style={[styles.label, isActive ? { color: white, fontWeight: 600 } : { color: stone[500] }]}>
          {label}
        </Text>
      </Pressable>
    </BounceChip>
  )
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: vs(68),
    height: PILL_HEIGHT,
    paddingHorizontal: vs(19),
    borderRadius: radius.full,
  },
  dimmed: { opacity: 0.4 },
  label: { fontSize: fv(21) },
})

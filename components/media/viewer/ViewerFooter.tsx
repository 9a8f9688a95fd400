/*
 * Lays out the row of buttons at the viewer's lower edge: saving, then the primary, extra and
 * secondary action, each only if it is given. The owner describes an action as data, and the row
 * picks its colours and width. A press hands the current index back to the owner, so one
 * description serves whichever page is on show.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { hs, pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { darkColors, radius } from '@/components/kit/theme'
import { SaveButton } from './SaveButton'

type ViewerAction = {
  label: string
  /** Gets the page on show. */
  onPress: (index: number) => void
  /**
   * Shows a spinner and blocks presses, without the dimming that disabled brings.
   */
  pending?: boolean
  /**
   * Takes the label's place while pending. If it is left out, the spinner stands alone.
   */
  pendingLabel?: string
  disabled?: boolean
}
export type ViewerActions = {
  primaryAction?: ViewerAction & { muted?: boolean }
  /**
   * A compact action is drawn neutral whatever its tone; the tone counts only for one that takes
   * free width.
   */
  extraAction?: ViewerAction & { compact?: boolean; tone?: 'neutral' | 'destructive' }
  /** Takes something away. */
  secondaryAction?: ViewerAction
}

const WHITE = '#FFFFFF'
const RED = '#F0505E'
// The viewer is dark in either theme. White and red shine through black: solid, since an enlarged picture may lie below.
const LOOKS = {
  accent: { color: WHITE, backgroundColor: darkColors.sage[500] },
  neutral: { color: WHITE, backgroundColor: '#292929' },
  destructive: { color: RED, backgroundColor: '#260D0F' },
}

type ButtonProps = {
  action: ViewerAction
  index: number
  look: keyof typeof LOOKS
  /** As wide as its label, instead of taking the free width. */
  isCompact?: boolean
  /** It has the longest label, and takes more of the free width than another. */
  isMain?: boolean
  /**
   * Longer labels are cut off after so many lines.
   */
  lines?: number
}

function ActionButton({ action, index, look, isCompact = false, isMain = false, lines = 2 }: ButtonProps) {
  // The spoken label stays the same while pending, even when the visible text changes or goes
  // away.
  const { label, onPress, pending = false, pendingLabel, disabled = false } = action
  const { color, backgroundColor } = LOOKS[look]
  const text = pending ? pendingLabel : label
  return (
    <PressCard
      aria-label={label}
      aria-busy={pending}
      disabled={pending || disabled}
      onPress={() => onPress(index)}
      style={[styles.button, { backgroundColor }, !isCompact && styles.wide, isMain && styles.main]}
    >
      {pending && <Spinner size={21} color={color} />}
      {text && (
        <Text numberOfLines={lines} style={[styles.label, { color }, disabled && styles.dimmed]}>
          {text}
        </Text>
      )}
    </PressCard>
  )
}

type Props = ViewerActions & {
  index: number
  /** The picture that can be saved, if any. */
  saveUrl?: string
}

/** What can be done with the page on show. */
export function ViewerFooter({ index, saveUrl, primaryAction, extraAction, secondaryAction }: Props) {
  const { bottom } = useSafeAreaInsets()
  // With neither a save button nor a primary action, an empty stretch fills the left, so that
  // compact buttons keep to the right. The row and that stretch let touches through to the page.
  // The bottom inset adds to the fixed distances: with an inset of 34 the buttons end 40 + 34 + 20
  // = 94 above the lower edge.
  return (
    <View style={[styles.footer, { paddingBottom: bottom + 20 }]}>
      {!saveUrl && !primaryAction && <View style={styles.space} />}
      {saveUrl && <SaveButton url={saveUrl} />}
      {primaryAction && (
        <ActionButton action={primaryAction} index={index} look={primaryAction.muted ? 'neutral' : 'accent'} isMain />
      )}
      {extraAction && (
        <ActionButton
          action={extraAction}
          index={index}
          look={extraAction.compact ? 'neutral' : (extraAction.tone ?? 'neutral')}
          isCompact={extraAction.compact}
        />
      )}
      {secondaryAction && (
        <ActionButton action={secondaryAction} index={index} look="destructive" isCompact lines={1} />
      )}
    </View>
  )
}

/**
 * The main button gets both wide and main, and the later one wins. Beside one other wide button,
 * 240 of free width is split 1.4 to 1, into 140 and 100.
 */
const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: hs(20),
    right: hs(20),
    bottom: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    pointerEvents: 'box-none',
  },
  space: { flex: 1, pointerEvents: 'none' },
  button: {
    height: pv(64),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(8),
    paddingHorizontal: vs(20),
    borderRadius: radius.lg,
  },
  dimmed: { opacity: 0.6 },
  wide: { flex: 1 },
  main: { flex: 1.4 },
  label: { flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: 600, textAlign: 'center' },
})

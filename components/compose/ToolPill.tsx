/*
 * Draws a pill-shaped button with a label and, before it, either an icon or a spinner. The caller
 * holds the state: `isBusy` puts the spinner in the icon's place, and both `isBusy` and `disabled`
 * stop presses.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { hs, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/**
 * Shared by the icon and the spinner, so the label keeps its place when one replaces the other.
 */
const ICON = 18

type Props = {
  label: string
  /**
   * Without an icon a busy pill still gets its spinner, so the label then shifts.
   */
  icon?: ComponentProps<typeof FontIcon>['name']
  /** Whether it lies on a card, and not on the page. */
  onCard?: boolean
  /**
   * Wins over `disabled` in looks: a pill with both set keeps its full strength and does not fade.
   */
  isBusy?: boolean
  disabled?: boolean
  onPress: () => void
}

/** One of the quiet tools around a letter's text. */
export function ToolPill({ label, icon, onCard = false, isBusy = false, disabled = false, onPress }: Props) {
  const { card, soil } = useColors()
  return (
    <PressCard
      tension
      aria-label={label}
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={onPress}
      style={[styles.pill, { backgroundColor: onCard ? soil[25] : card }, disabled && !isBusy && styles.disabled]}
    >
      {isBusy ? (
        <Spinner size={ICON} color={soil[800]} />
      ) : (
        icon && <FontIcon name={icon} size={ICON} color={soil[800]} />
      )}
      <Text numberOfLines={1} style={[styles.label, { color: soil[800] }]}>
        {label}
      </Text>
    </PressCard>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(6),
    height: vs(44),
    paddingHorizontal: hs(15),
    borderRadius: radius.full,
  },
  disabled: { opacity: 0.45 },
  label: { flexShrink: 1, fontSize: 15, fontWeight: 600, letterSpacing: -0.3 },
})

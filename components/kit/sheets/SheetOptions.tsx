/*
 * Shows a list of choices as cards with an icon, a label, perhaps a chip, and a chevron. Pressing
 * one calls its own `onPress` and nothing else, so closing the sheet is up to the caller.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import type { IconProps } from '@/components/kit/pictures/icons'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/**
 * Serves both as an entry of the list and as the props of its card. The label is the key as well,
 * so it has to be unique among the options.
 */
type OptionProps = { label: string; Icon: ComponentType<IconProps>; chip?: string; onPress: () => void }

function Option({ label, Icon, chip, onPress }: OptionProps) {
  const colors = useColors()
  return (
    <PressCard onPress={onPress} style={[styles.option, { backgroundColor: colors.soil[25] }]}>
      <Icon color={colors.soil[900]} />
      <View style={styles.label}>
        <Text numberOfLines={1} style={[styles.labelText, { color: colors.soil[900] }]}>
          {label}
        </Text>
        {chip && <ModeChip sparkle label={chip} />}
      </View>
      <FontIcon name="chevron-forward" size={vs(20)} color={colors.stone[300]} />
    </PressCard>
  )
}

/** The ways on that a sheet offers, each on a card of its own. */
export const SheetOptions = ({ options }: { options: OptionProps[] }) => (
  <View style={styles.options}>
    {options.map(option => (
      <Option key={option.label} {...option} />
    ))}
  </View>
)

/**
 * `label` takes the free width and so pushes the chevron to the right edge. Within it the text
 * shrinks and is cut to one line, to make room for the chip.
 */
const styles = StyleSheet.create({
  options: { gap: pv(10) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    minHeight: pv(72),
    paddingVertical: pv(14),
    paddingHorizontal: hs(18),
    borderRadius: radius.lg,
  },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  labelText: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
})

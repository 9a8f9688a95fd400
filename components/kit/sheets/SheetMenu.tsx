/*
 * Turns a list of actions into pressable rows with an icon and a label, in the order given. It
 * doesn't close the sheet.
 */
import type { ComponentType } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { type IconProps, MenuIconSlot } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

type SheetMenuAction = {
  /**
   * Also the row's key, so no two actions of a menu may share one.
   */
  label: string
  /**
   * The menu sets size and colour, so that the icon always matches its label, in red too.
   */
  Icon: ComponentType<Required<Pick<IconProps, 'size' | 'color'>>>
  /** Whether it takes something away. */
  isRed?: boolean
  onPress: () => void
}

/** The actions of a sheet that is a menu, one below the other. */
export function SheetMenu({ actions }: { actions: SheetMenuAction[] }) {
  const { hairline, red, soil } = useColors()
  return actions.map(({ label, Icon, isRed, onPress }, i) => (
    <PressCard key={label} onPress={onPress} style={[styles.row, i > 0 && styles.next, { borderColor: hairline }]}>
      <MenuIconSlot>
        <Icon size={vs(22)} color={isRed ? red[600] : soil[900]} />
      </MenuIconSlot>
      <Text style={[styles.label, { color: isRed ? red[600] : soil[900] }]}>{label}</Text>
    </PressCard>
  ))
}

/**
 * Each row gets the hairline colour, but `next` gives a width only from the second on: three
 * actions have two lines between them and none on top.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    minHeight: pv(60),
    paddingVertical: pv(12),
    paddingHorizontal: vs(8),
  },
  next: { borderTopWidth: 1 },
  label: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
})

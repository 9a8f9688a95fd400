/*
 * Draws one pressable row with a mark, a title, a line below and a price. It keeps no state: the
 * caller passes `isTicked` and changes it in answer to `onPress`. Whether `icon` is given decides
 * what the row is to a screen reader, a button that leads elsewhere or a checkbox with a checked
 * state.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

type Props = {
  title: string
  /** In small letters beside the title. */
  aside?: string
  sub: string
  /**
   * Shown as it is, so the caller adds sign and unit, as in "+0ml". It may also be a word instead
   * of a price.
   */
  amount: string
  /**
   * Wins over `icon`: a ticked row shows the check mark even if it has an icon.
   */
  isTicked: boolean
  /** For a row that leads to a choice of its own: stands in the empty mark. Without one the row is a checkbox. */
  icon?: ComponentProps<typeof FontIcon>['name']
  onPress: () => void
}

/** Something that can go along with a letter, and its price. */
export function OptionRow({ title, aside, sub, amount, isTicked, icon, onPress }: Props) {
  const { sage, soil, stone, white } = useColors()
  return (
    <PressCard
      role={icon ? 'button' : 'checkbox'}
      aria-checked={icon ? undefined : isTicked}
      onPress={onPress}
      style={[styles.row, { borderColor: isTicked ? soil[900] : soil[100] }]}
    >
      <View
        style={[styles.mark, isTicked ? { backgroundColor: sage[500] } : { borderWidth: 1.5, borderColor: soil[200] }]}
      >
        {isTicked && <BoldCheck size={vs(16)} color={white} />}
        {!isTicked && icon && <FontIcon name={icon} size={vs(15)} color={soil[700]} />}
      </View>
      <View style={styles.words}>
        <View style={styles.head}>
          <Text style={[styles.title, { color: soil[900] }]}>
            {title}
            {!!aside && <Text style={[styles.aside, { color: stone[500] }]}>{` · ${aside}`}</Text>}
          </Text>
          <Text style={[styles.amount, { color: isTicked ? soil[900] : stone[500] }]}>{amount}</Text>
        </View>
        <Text style={[styles.sub, { color: stone[500] }]}>{sub}</Text>
      </View>
    </PressCard>
  )
}

/**
 * The row's border has the same width ticked or not, and `mark` has a fixed size, so ticking
 * changes colours without moving anything. `title` takes the free width and wraps, while the
 * amount stays beside its first line thanks to their equal line height.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    marginBottom: pv(8),
    paddingVertical: pv(12),
    paddingHorizontal: vs(16),
    borderWidth: 1.5,
    borderRadius: radius.lg,
  },
  mark: { alignItems: 'center', justifyContent: 'center', width: vs(28), height: vs(28), borderRadius: radius.full },
  words: { flex: 1 },
  head: { flexDirection: 'row', gap: vs(8) },
  title: { flex: 1, fontSize: 16, lineHeight: 23, fontWeight: 600 },
  aside: { fontSize: 13 },
  sub: { fontSize: 13, lineHeight: 19 },
  amount: { fontSize: 15, lineHeight: 23, fontWeight: 600 },
})

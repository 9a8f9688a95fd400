/*
 * Draws one pack as a pressable row: a bottle, the total in ml, a bonus if there is one, and the
 * price. Whether `isChosen` is given at all decides between two forms, a plain button with a
 * shadow or a radio in a group. The row keeps no state, so the parent must hold the choice and
 * pass it back in.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import { bonusLabel, priceLabel, VELU_PACKS, type VeluPack } from '@/domain/wallet/prices'

/** How full the bottle beside each pack is drawn, in the order of the packs. */
const LEVELS = [0.12, 0.2, 0.3, 0.45, 0.6, 0.8, 1]

/**
 * `isChosen` has three meanings: undefined makes a button, while false and true make a radio that
 * is off or on. Passing false where no choice is meant changes both role and look.
 */
type Props = { pack: VeluPack; isChosen?: boolean; onPress: () => void }

/** One of the packs to choose from; without `isChosen`, a card on a page that leads to buying it. */
export function PackRow({ pack, isChosen, onPress }: Props) {
  const { card, soil, stone } = useColors()
  // Found by id, so a copy of a pack works too. An unknown id gives index -1, which has no level,
  // and the bottle is drawn half full; a pack beyond the seventh would be as well.
  const level = LEVELS[VELU_PACKS.findIndex(({ id }) => id === pack.id)] ?? 0.5
  // Used only when `isChosen` is given. The border is equally wide in each form, so choosing
  // changes colours and moves nothing.
  const asChoice = isChosen ? { borderColor: soil[900], backgroundColor: soil[25] } : { borderColor: soil[100] }
  return (
    <PressCard
      role={isChosen === undefined ? 'button' : 'radio'}
      aria-checked={isChosen}
      onPress={onPress}
      style={[
        styles.row,
        isChosen === undefined ? { ...CARD_SHADOW, borderColor: card, backgroundColor: card } : asChoice,
      ]}
    >
      <AnimatedVeluBottle width={vs(30)} level={level} bold />
      <View style={styles.amounts}>
        <Text style={[styles.total, { color: soil[900] }]}>
          {grouped(pack.totalMl)}
          <Text style={styles.unit}>ml</Text>
        </Text>
        {pack.bonusMl > 0 && (
          <Text numberOfLines={1} style={[styles.bonus, { color: stone[500] }]}>
            {bonusLabel(pack)}
          </Text>
        )}
      </View>
      <Text style={[styles.price, { color: soil[900] }]}>{priceLabel(pack.priceKrw)}</Text>
    </PressCard>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(14),
    minHeight: pv(72),
    paddingVertical: pv(8),
    paddingHorizontal: vs(16),
    borderWidth: 1.5,
    borderRadius: radius.lg,
  },
  amounts: { flex: 1 },
  total: { fontSize: fv(22), lineHeight: fv(28), fontWeight: 700 },
  unit: { fontSize: fv(14), fontWeight: 600 },
  bonus: { fontSize: fv(13), lineHeight: fv(18) },
  price: { fontSize: fv(17), fontWeight: 600 },
})

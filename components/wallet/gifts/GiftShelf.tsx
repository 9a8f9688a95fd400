/*
 * Draws an amount as full bottles, large ones first, or as one partly filled small bottle when it
 * is too little for any. The amount is split once, and the full bottles share a single animated
 * state. A remainder beside full bottles is not drawn here.
 */
import { StyleSheet, View } from 'react-native'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { useVeluBottleSnap } from '@/components/kit/liquid/bottle/useVeluBottleSnap'
import { VeluBottleSvg } from '@/components/kit/liquid/bottle/VeluBottleSvg'
import { fv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { SMALL_ML, splitVelu } from '@/domain/wallet/veluBottles'

const BIG = vs(50)
const SMALL = vs(30)
const GAP = vs(6)
const DRAWN_MAX = 14
const LEAST_LEVEL = 0.2

function FullBottles({ big, small }: { big: number; small: number }) {
  const { stone } = useColors()
  // One snap serves every full bottle, so fourteen of them cost one animation and move together.
  const snap = useVeluBottleSnap({ width: BIG, level: 1, alwaysActive: true, maxFps: 30 })
  const room = useContentWidth() - 2 * spacing.lg
  const bigDrawn = Math.min(big, DRAWN_MAX)
  // Small bottles get the places that the big ones leave. 20 big ones fill all 14, and the 6 left
  // over appear as +6.
  const smallDrawn = Math.min(small, DRAWN_MAX - bigDrawn)
  const undrawn = big + small - bigDrawn - smallDrawn
  // Each item brings a gap, and the last one is taken off again. The +n counts as one small
  // bottle, in line with its least width.
  const width = bigDrawn * (BIG + GAP) + (smallDrawn + Math.min(1, undrawn)) * (SMALL + GAP) - GAP

  const bottles = (count: number, size: number) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: a bottle is its place
    Array.from({ length: count }, (_, i) => <VeluBottleSvg key={i} width={size} bold snap={snap} />)
  // The empty view is as wide as the shelf, so it forces a wrap between the two sizes.
  return (
    <>
      {bottles(bigDrawn, BIG)}
      {width > room && bigDrawn > 0 && smallDrawn > 0 && <View style={styles.rowEnd} />}
      {bottles(smallDrawn, SMALL)}
      {undrawn > 0 && <Text style={[styles.more, { color: stone[500] }]}>+{undrawn}</Text>}
    </>
  )
}

/** An amount as full bottles. Where one row is too short, the small ones begin a new one. */
export function GiftShelf({ ml }: { ml: number }) {
  // With no full bottle, 5 ml would be a level of 0.05. It is raised to 0.2 so that some liquid
  // can be seen.
  const { big, small, remainder } = splitVelu(ml)
  return (
    <View aria-hidden style={styles.shelf}>
      {big + small > 0 ? (
        <FullBottles big={big} small={small} />
      ) : (
        <AnimatedVeluBottle width={SMALL} level={Math.max(LEAST_LEVEL, remainder / SMALL_ML)} bold alwaysActive />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', justifyContent: 'center', gap: GAP },
  rowEnd: { width: '100%' },
  more: { minWidth: SMALL, fontSize: fv(17), fontWeight: 700, textAlign: 'center' },
})

/*
 * Shows a single nudge card that leads to a charge content still open today, or to a practice when
 * the day is over. It stays empty for the first second, then waits for every state to be known,
 * but no longer than three seconds. After that it draws one of the contents known to be open and
 * keeps it until it is done. States are asked for again on returning to the screen, so a finished
 * game gives way to another.
 */
import { router } from 'expo-router'
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { makeStyles, useBannerSizes } from '@/components/kit/notices/bannerStyles'
import { FitText } from '@/components/kit/notices/CopyLines'
import { pv, vs } from '@/components/kit/scale'
import { useReturns } from '@/components/kit/screens/useReturns'
import { Text } from '@/components/kit/text/Text'
import { fonts, lightColors, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { CHARGE_CONTENTS, type ChargeContent } from '@/domain/games/chargeContents'
import { draw } from '@/domain/math/draw'
import { readableOn } from '@/domain/wallet/shades'
import { useChargeColors, useChargeProgress } from '@/services/games/chargeProgress'
import { unfold } from './unfolding'

const READY_AFTER_MS = 1000
/** From then on it no longer waits for the games that haven't answered. */
const LATE_AFTER_MS = 3000
const SPACE_ABOVE = vs(10)

/**
 * Contents without a practice route become empty arrays, which `flatMap` drops. If none has one,
 * the draw yields nothing and the press does nothing.
 */
function practise() {
  const [route] = draw(
    CHARGE_CONTENTS.flatMap(({ practiceRoute }) => practiceRoute ?? []),
    1,
  )
  if (route) router.push(route)
}

type CardProps = { title: string; label: string; color: string; onPress: () => void; children: ReactNode }

/** Grows into its place as it appears. `children` are on its coin. */
function NudgeCard({ title, label, color, onPress, children }: CardProps) {
  const banner = makeStyles(useColors())
  const { itemH, paddingRight } = useBannerSizes()
  const { rotateY } = useIconSpinLoop()
  // Has to equal all that stands in the card's column, the margin above included, since the
  // animated height cuts off whatever exceeds it.
  const fullHeight = SPACE_ABOVE + itemH + 2 * pv(12)
  const [height] = useState(() => new Animated.Value(0))
  // Runs on mounting and again if the sizes change. The braceless body is fine as `start()`
  // returns nothing that React could take for a cleanup.
  useEffect(() => unfold(height, fullHeight).start(), [height, fullHeight])
  // Fully opaque at 40% of the height: for 100 that is at 40, and at 20 the opacity is 0.5. The
  // clamp holds it at 1 for the rest of the way.
  const opacity = height.interpolate({ inputRange: [0, 0.4 * fullHeight], outputRange: [0, 1], extrapolate: 'clamp' })
  return (
    <Animated.View style={{ height, opacity }}>
      <PressCard tension onPress={onPress} style={[banner.card, styles.card]}>
        <View style={[banner.row, { paddingRight }]}>
          <Animated.View
            aria-hidden
            style={[styles.coin, { backgroundColor: color, transform: [{ perspective: 800 }, { rotateY }] }]}
          >
            {children}
          </Animated.View>
          <View style={banner.copyArea}>
            <FitText text={title} />
          </View>
          <View style={banner.btn}>
            <Text style={banner.btnTxt}>{label}</Text>
          </View>
        </View>
      </PressCard>
    </Animated.View>
  )
}

/** Leads to one of the ways to earn ml that are still open today, or else to a practice. */
export function DailyEventBanner() {
  const { done, refetchAll } = useChargeProgress()
  const { colorOf } = useChargeColors()
  useReturns(refetchAll)
  const isReady = useElapsed(READY_AFTER_MS)
  const isLate = useElapsed(LATE_AFTER_MS)
  // Remembers the drawn content, so that re-renders don't swap the card for another.
  const [picked, setPicked] = useState<ChargeContent>()

  // `done` has three states: true, false and undefined for no answer yet. Only a strict false
  // counts as open below, so an unknown game is never offered.
  const isAllKnown = CHARGE_CONTENTS.every(({ id }) => done[id] !== undefined)
  const pending = CHARGE_CONTENTS.filter(({ id }) => done[id] === false)
  // Every hook must stay above this return, or their number would differ between renders.
  if (!isReady || !(isAllKnown || isLate)) return null

  // `every` is true for an empty list too, so this covers both nothing open and only the hello
  // open. While another content is open or unknown, the hello can still be drawn. Both branches
  // return a `NudgeCard` in the same place, so going from one to the other changes the text
  // without unfolding again.
  if (isAllKnown && pending.every(({ id }) => id === 'alive-hello')) {
    return (
      <NudgeCard title="내일 또 만나요" label="연습하기" color={SPARKLE_COLOR} onPress={practise}>
        <Svg width={18} height={18} viewBox="0 0 24 24">
          <Path
            d="M5 13l4 4L19 7"
            fill="none"
            stroke={lightColors.soil[900]}
            strokeWidth={2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </NudgeCard>
    )
  }

  // A pick is kept while it is still open. `includes` compares by identity, which works because
  // `pending` is filtered from the same constant objects each time.
  const shown = picked && pending.includes(picked) ? picked : draw(pending, 1)[0]
  if (!shown) return null
  // Setting state while rendering makes React render again at once. It ends there, since the next
  // pass finds the pick in `pending`; without the comparison it would loop.
  if (shown !== picked) setPicked(shown)
  const color = colorOf(shown)
  return (
    <NudgeCard
      title={shown.titleLines.join(' ')}
      label={shown.rewardLabel ?? `${shown.rewardMl}ml 받기`}
      color={color}
      onPress={() => router.push(shown.route)}
    >
      <Text style={[styles.unit, { color: readableOn(color) }]}>ml</Text>
    </NudgeCard>
  )
}

/**
 * `marginTop` must match the `SPACE_ABOVE` counted in the full height; `flex: 1` then lets the
 * card fill what remains as it grows.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    justifyContent: 'center',
    overflow: 'hidden',
    marginTop: SPACE_ABOVE,
    marginHorizontal: 0,
    marginBottom: 0,
  },
  coin: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  unit: { fontFamily: fonts.display, fontSize: 13 },
})

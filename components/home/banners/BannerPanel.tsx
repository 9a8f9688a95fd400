/*
 * Gathers the cards of a deal and shows them as a stack, with a row of dots for the place in it.
 * Each new turn of the deal starts with the loading view; the stack replaces it once that view has
 * had its time and the cards are there. The panel owns the index of the top card, which the
 * carousel reports back after a throw, and decides what a tap on a card opens.
 */
import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { HoldPageContext } from '@/components/home/HomePage'
import { useBannerIcons } from '@/components/icons/useBannerIcons'
import { hs, vs } from '@/components/kit/scale'
import { AfterSplash } from '@/components/kit/screens/AfterSplash'
import { homeCardOf, radius, SOFT_BOX_SHADOW, useColors } from '@/components/kit/theme'
import { useDeviceHiddenKinds, useVeluColorCardCopy } from '@/components/nextAction/deviceKinds'
import { useRunMyAction } from '@/components/nextAction/useRunMyAction'
import { type HomeCard, homeCards } from '@/domain/home/homeCards'
import { mulberry32 } from '@/domain/math/seededRandom'
import { trackEvent } from '@/services/app/analytics'
import { useBanners } from '@/services/home/bannerQueries'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { BannerCarousel } from './BannerCarousel'
import { BannerFace, bannerName } from './BannerFace'
import { HomeBannerLoading } from './HomeBannerLoading'
import type { Deal } from './useBannerDeal'

/**
 * Sixteen even steps, from 0.0625 at the top to 1 at the foot, where the colour covers fully. No
 * two are alike, so they serve as keys too.
 */
const BAND_OPACITIES = Array.from({ length: 16 }, (_, i) => (i + 1) / 16)

/** Lets the panel pass into the colour of what follows it. */
function FadeBand() {
  const backgroundColor = useColors().soil[25]
  return (
    <View style={StyleSheet.absoluteFill}>
      {BAND_OPACITIES.map(opacity => (
        <View key={opacity} style={[styles.band, { backgroundColor, opacity }]} />
      ))}
    </View>
  )
}

/**
 * A count of 0, as during loading, still leaves the row its fixed height, so nothing below it
 * shifts. It is hidden from screen readers because the carousel's button already speaks the
 * position.
 */
function Dots({ count, index }: { count: number; index: number }) {
  const { sage, soil } = useColors()
  return (
    <View aria-hidden style={styles.dots}>
      {Array.from({ length: count }, (_, at) => at).map(at => (
        <View
          key={at}
          style={[
            styles.dot,
            at === index ? { width: 10, backgroundColor: sage[600] } : { backgroundColor: soil[200] },
          ]}
        />
      ))}
    </View>
  )
}

/** The cards of a deal; null until all that they are made of is there, or has failed. */
function useCards({ feed, seed, isShuffled, isSettled }: Deal) {
  // A failed request counts as fetched as well, and then the empty list stands in for the banners.
  const { data: general = [], isFetched } = useBanners()
  const hiddenKinds = useDeviceHiddenKinds()
  const colorText = useVeluColorCardCopy()?.home
  if (!isSettled || !isFetched) return null
  // The generator starts anew from the seed at every drawing, so the same deal with the same data
  // gives the same cards in the same order.
  return homeCards({ feed, general, hiddenKinds, colorText, isShuffled }, mulberry32(seed))
}

type Props = {
  deal: Deal
  onAddPerson: () => void
  /** The plus sign has spun for the first time. */
  onSpun?: () => void
}

/** The stack of cards at the top of home, each with a reason to write. */
export function BannerPanel({ deal, onAddPerson, onSpun }: Props) {
  const colors = useColors()
  // Has to stay the same function: with a new one the carousel would build its throw again and
  // report that the drag has ended.
  const holdPage = use(HoldPageContext)
  const runAction = useRunMyAction()

  const [loadedTurn, setLoadedTurn] = useState<number>()
  // May point past the end. If it is 4 and three cards remain, the index becomes 2; with no cards
  // it is 0.
  const [thrownTo, setThrownTo] = useState(0)
  const dealt = useCards(deal)
  // A new turn hides the old cards in the very drawing that brings it, with no effect needed. If
  // loading ends before the data is there, this stays null and the loading view remains.
  const cards = loadedTurn === deal.turn ? dealt : null
  // The stack may shrink beneath its top card.
  const index = cards ? Math.max(0, Math.min(thrownTo, cards.length - 1)) : 0

  const stage = useRef<View>(null)
  const { players, sparkle, hasSpun } = useBannerIcons(stage, index, cards?.[index]?.kind)
  // Calls the latest onSpun without making the effect depend on it, so a new function from the
  // parent doesn't tell of the spin again.
  const tellSpun = useEffectEvent(() => onSpun?.())
  useEffect(() => {
    if (hasSpun) tellSpun()
  }, [hasSpun])

  const open = (card: HomeCard) => {
    trackEvent('home_banner_tap', card.tapLabel)
    if (card.does === 'action') runAction(card.action)
    else if (card.does === 'quick_add') onAddPerson()
    else useComposeSheetStore.getState().openSheet(card.does === 'voice_hero' ? 'voice' : undefined)
  }
  // Both are set together, so a new deal appears with its first card on top.
  const finishLoading = () => {
    setLoadedTurn(deal.turn)
    setThrownTo(0)
  }

  return (
    <View style={styles.panel}>
      <FadeBand />
      <View ref={stage} collapsable={false} style={styles.stage}>
        {cards ? (
          <BannerCarousel
            cards={cards.map(card => ({
              content: <BannerFace card={card} players={players} sparkle={sparkle} />,
              name: bannerName(card),
              onPress: () => open(card),
            }))}
            index={index}
            cardStyle={[styles.card, { backgroundColor: homeCardOf(colors), borderColor: colors.hairline }]}
            onIndexChange={setThrownTo}
            onDragStateChange={holdPage}
          />
        ) : (
          <AfterSplash>
            <HomeBannerLoading key={deal.turn} onMinElapsed={finishLoading} />
          </AfterSplash>
        )}
      </View>
      <Dots count={cards?.length ?? 0} index={index} />
    </View>
  )
}

/**
 * The stage is a square and lies above the dots that are drawn after it, so a card thrown aside
 * passes over them.
 */
const styles = StyleSheet.create({
  panel: { marginTop: vs(16) },
  band: { flex: 1 },
  stage: { marginHorizontal: hs(20), aspectRatio: 1, zIndex: 1 },
  card: { borderRadius: radius.xl, borderWidth: 1, ...SOFT_BOX_SHADOW },
  dots: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
  dot: { width: 4, height: 4, borderRadius: 2 },
})

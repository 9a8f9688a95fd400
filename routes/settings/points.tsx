/*
 * Holds the wallet and its four tabs: points, guide, history and charge. The route params choose
 * the first tab and are also handed to the history and to the bottles, so a link can lead to
 * something more precise than a tab. The state of the tabs lives here, above their contents, and
 * one scroll ref serves them all. The modal stands beside the frame and is opened from several
 * tabs through the same bottles object.
 */
import { router, useLocalSearchParams } from 'expo-router'
import { useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { ChargeStation } from '@/components/games/station/ChargeStation'
import { DailyEventBanner } from '@/components/games/station/DailyEventBanner'
import { VeluPlanButton } from '@/components/icons/VeluPlanButton'
import { VeluLiquidModal } from '@/components/wallet/bottles/VeluLiquidModal'
import { Guide } from '@/components/wallet/guide/Guide'
import { GUIDE_CHIPS, type GuideGroup } from '@/components/wallet/guide/guideCards'
import { HISTORY_CHIPS, History } from '@/components/wallet/history/History'
import { useHistory } from '@/components/wallet/history/useHistory'
import { OwedBanner } from '@/components/wallet/OwedBanner'
import { BalanceCard } from '@/components/wallet/screen/BalanceCard'
import { GiftRehearsal } from '@/components/wallet/screen/GiftRehearsal'
import { type BottlesLink, giftMlOf, useBottles } from '@/components/wallet/screen/useBottles'
import { useWalletRefresh } from '@/components/wallet/screen/useWalletRefresh'
import { WalletChips } from '@/components/wallet/screen/WalletChips'
import { WalletFrame } from '@/components/wallet/screen/WalletFrame'
import { tabOf, WalletTabs } from '@/components/wallet/screen/WalletTabs'
import type { Highlight } from '@/domain/wallet/history/lists'
import { SIGNUP_BONUS_ML } from '@/domain/wallet/prices'
import { useAuthStore, useBalanceMl } from '@/stores/account/auth'

export default function PointsSetting() {
  const link = useLocalSearchParams<{ tab?: string; giftTest?: string } & Highlight & BottlesLink>()
  const balance = useBalanceMl(SIGNUP_BONUS_ML)
  const isOwner = useAuthStore(({ user }) => user?.isOwner)
  const scroll = useRef<ScrollView>(null)
  // Does nothing while the scroll view isn't mounted. The history gets this function too, so it
  // can move the page without holding the ref.
  const scrollTo = (y: number) => scroll.current?.scrollTo({ y })
  const toTop = () => scrollTo(0)

  // The link counts for the first render only; later the tab changes through the tab bar or the
  // history's way to charging.
  const [tab, setTab] = useState(tabOf(link.tab))
  const [guideGroup, setGuideGroup] = useState<GuideGroup>('earn')
  // Kept here and not in the History view, so that the chosen group and whatever else the hook
  // holds survive a visit to another tab, which unmounts that view.
  const history = useHistory(link, scrollTo)
  const bottles = useBottles(link)
  const { focusCount, refresh } = useWalletRefresh()

  // Both rows are the same component in the same place, so without the key React would carry the
  // inner state of one over to the other when the tab changes. On the points and charge tabs this
  // is false, and no chips are drawn.
  const chips =
    (tab === 'guide' && (
      <WalletChips key={tab} chips={GUIDE_CHIPS} active={guideGroup} onChoose={setGuideGroup} onRepeat={toTop} />
    )) ||
    (tab === 'history' && (
      <WalletChips
        key={tab}
        chips={HISTORY_CHIPS}
        active={history.group}
        onChoose={history.chooseGroup}
        onRepeat={toTop}
      />
    ))
  // Pressing the tab that is already open scrolls to the top instead of setting it again. Scroll
  // events reach the history only while its tab is open. For an owner the gift rehearsal stays
  // mounted on every tab, so the amount asked for by a link doesn't depend on the tab; only its
  // button is limited to points. The owed banner has one condition for two tabs and so isn't
  // remounted between them.
  return (
    <>
      <WalletFrame
        scrollRef={scroll}
        tabs={<WalletTabs active={tab} onPress={pressed => (pressed === tab ? toTop() : setTab(pressed))} />}
        chips={chips}
        onScroll={tab === 'history' ? history.onScroll : undefined}
        onRefresh={refresh}
      >
        {isOwner && (
          <GiftRehearsal
            askedMl={giftMlOf(link.giftTest)}
            hasButton={tab === 'points'}
            onPour={gift => bottles.open({ gift })}
          />
        )}
        {(tab === 'points' || tab === 'charge') && <OwedBanner />}
        {tab === 'points' && <DailyEventBanner />}
        {tab === 'points' && (
          <BalanceCard
            ml={balance}
            rollKey={focusCount}
            planButton={<VeluPlanButton onPress={() => router.push('/settings/plan')} />}
            onPress={() => bottles.open({})}
            onPressColor={() => bottles.open({ autoOpenColorSheet: true })}
          />
        )}
        {tab === 'guide' && <Guide group={guideGroup} />}
        {tab === 'history' && <History history={history} onCharge={() => setTab('charge')} />}
        {tab === 'charge' && <ChargeStation points={balance} onPressBalance={() => bottles.open({})} />}
      </WalletFrame>
      <VeluLiquidModal {...bottles.modal} />
    </>
  )
}

/*
 * Puts the station together: the balance banner, the row of cards and, if storage is charged, a
 * banner for the packs. Progress and statistics are fetched here and shared out, so both parts
 * work from the same answers. The banner's lines are held back until the carousel reports that its
 * intro is over.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { Banner } from '@/components/kit/notices/Banner'
import { useReturns } from '@/components/kit/screens/useReturns'
import { serverMsOf } from '@/device/system/clock'
import { chargeBannerLines } from '@/domain/games/chargeBanner'
import { CHARGE_CONTENTS } from '@/domain/games/chargeContents'
import { priceLabel, VELU_PACKS } from '@/domain/wallet/prices'
import { useAppFeatures } from '@/services/app/features'
import { useChargeProgress } from '@/services/games/chargeProgress'
import { useChargeStats } from '@/services/games/chargeStats'
import { ChargeBalanceBanner } from './ChargeBalanceBanner'
import { ChargeCarousel } from './ChargeCarousel'

/**
 * Built once on loading. The price is that of the first pack and is shown as "from", so the list
 * has to begin with the cheapest.
 */
const PACK_LINES = ['벨루가 모자랄 땐 한 번에', `벨루 팩은 ${priceLabel(VELU_PACKS[0].priceKrw)}부터`]

/** All the daily ways to earn ml, under the balance and what today still holds. */
export function ChargeStation({ points, onPressBalance }: { points: number; onPressBalance: () => void }) {
  const { done, refetchAll } = useChargeProgress()
  const { data: stats, dataUpdatedAt, refetch } = useChargeStats()
  // The packs stand on the payment screen only while storage is charged.
  const { storageFees } = useAppFeatures()
  useReturns(refetchAll)
  // Registers the refetch of the statistics and also yields the key that the balance banner gets
  // as `rollKey`.
  const rollKey = useReturns(refetch)
  // One random number for the whole visit: a new one on each render could change the chosen lines
  // while they are being read.
  const [pick] = useState(Math.random)
  // Goes from false to true once and never back, so a later refetch doesn't hide the lines again.
  const [introDone, setIntroDone] = useState(false)

  // 0 until the statistics arrive; days of 5, 0 and 10 ml give 15.
  const weekMl = stats?.days.reduce((sum, { ml }) => sum + ml, 0) ?? 0
  // The time is when the statistics arrived, in server terms, and not the moment of rendering, so
  // the lines are worked out for the time their data belongs to.
  const lines = stats
    ? chargeBannerLines({ ...stats, contents: CHARGE_CONTENTS, done, weekMl, nowMs: serverMsOf(dataUpdatedAt), pick })
    : null
  return (
    <>
      <ChargeBalanceBanner
        points={points}
        rollKey={rollKey}
        lines={introDone ? lines : null}
        days={stats?.days}
        onPress={onPressBalance}
      />
      <ChargeCarousel
        done={done}
        popularReason={stats?.popularReason}
        introDone={introDone}
        onIntroDone={() => setIntroDone(true)}
      />
      {storageFees && (
        <Banner lines={PACK_LINES} label="채우기" onPress={() => router.push('/settings/plan?section=packs')} />
      )}
    </>
  )
}

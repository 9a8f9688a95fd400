/*
 * Puts the payment page together from the storage fee card, banners, the ledger and the packs for
 * sale. The storage fee feature decides about everything except the ledger, which is shown in any
 * case but told to wait until a set time has passed. Route params can open the AI usage banner or
 * bring the packs into view.
 */
import { useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { InTurn } from '@/components/kit/motion/InTurn'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { vs } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { AiUsageBanner } from '@/components/wallet/plan/AiUsageBanner'
import { VeluLedger } from '@/components/wallet/plan/ledger/VeluLedger'
import { usePacksScroll } from '@/components/wallet/plan/usePacksScroll'
import { VeluGuideBanner } from '@/components/wallet/plan/VeluGuideBanner'
import { VeluPackSection } from '@/components/wallet/plan/VeluPackSection'
import { StorageFeeCard } from '@/components/wallet/StorageFeeCard'
import { useAppFeatures } from '@/services/app/features'
import { useStorageFee } from '@/services/wallet/storageFeeQueries'

/** The banners above the ledger move first. */
const LEDGER_READY_MS = 5000

export default function PlanSetting() {
  const { section, go } = useLocalSearchParams<{ section?: string; go?: string }>()
  const { storageFees } = useAppFeatures()
  // A hook can't be called conditionally, so the feature flag goes in as its argument instead.
  const { data: storageFee } = useStorageFee(storageFees)
  const isLedgerReady = useElapsed(LEDGER_READY_MS)
  // A link with section set to packs counts only while the feature is on, because otherwise the
  // packs view isn't rendered and there is nothing to scroll to.
  const { page, body, packs } = usePacksScroll(storageFees && section === 'packs')
  // The body and packs views carry refs and must not be collapsed: Android may otherwise drop a
  // plain wrapper from the native tree, and it could no longer be measured.
  return (
    <HeaderScreen title="결제 관리" back="설정" scrollRef={page}>
      <View ref={body} collapsable={false}>
        {storageFees && (
          <>
            <StorageFeeCard data={storageFee} />
            <AiUsageBanner autoOpen={go === 'ai-usage'} />
          </>
        )}
        <VeluLedger ready={isLedgerReady} />
        {storageFees && (
          <View ref={packs} collapsable={false} style={styles.packs}>
            <InTurn style={styles.lower}>
              <VeluPackSection />
              <VeluGuideBanner />
            </InTurn>
          </View>
        )}
      </View>
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({ packs: { marginTop: vs(14) }, lower: { gap: vs(20) } })

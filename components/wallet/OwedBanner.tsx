import { router } from 'expo-router'
import { Banner } from '@/components/kit/notices/Banner'
import { owedText } from '@/domain/wallet/storageFeeTexts'
import { useOwedMl } from '@/services/wallet/storageFeeQueries'

/** Stands where 벨루 are counted and earned while storage fees are owed: whatever comes in goes there first. */
export function OwedBanner() {
  const owedMl = useOwedMl()
  if (owedMl === 0) return null
  return <Banner lines={[owedText(owedMl)]} label="자세히" onPress={() => router.push('/settings/plan')} />
}

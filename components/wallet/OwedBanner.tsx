import { router } from 'expo-router'
import { Banner } from '@/components/kit/notices/Banner'
import { grouped } from '@/domain/korean/koreanNumbers'
import { useOwedMl } from '@/services/wallet/storageFeeQueries'

/** Stands where 벨루 are counted and earned while storage fees are owed: whatever comes in goes there first. */
export function OwedBanner() {
  const owedMl = useOwedMl()
  if (owedMl === 0) return null
  const line = `밀린 보관료 ${grouped(owedMl)}ml가 먼저 나가요`
  return <Banner lines={[line]} label="자세히" onPress={() => router.push('/settings/plan')} />
}

import type { AppFacts } from '@/device/system/appFacts'
import { shortDateTime } from '@/domain/time/dateTexts'

/** Which code the app runs, for whoever reports a fault. */
export function buildTag({ version, updateId, updateCreatedAt: at }: AppFacts, updatesEnabled: boolean): string {
  const app = `앱 ${version ?? ''}`.trim()
  if (!updatesEnabled) return version ? app : ''
  if (!updateId || !at) return `${app} · 업데이트 없음(기본)`
  return `${app} · 업데이트 ${shortDateTime(at)} (${updateId.slice(0, 6)})`
}

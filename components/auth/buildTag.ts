import type { AppFacts } from '@/device/system/appFacts'
import { twoDigits } from '@/domain/time/isoDate'

/** Which code the app runs, for whoever reports a fault. */
export function buildTag({ version, updateId, updateCreatedAt: at }: AppFacts, updatesEnabled: boolean): string {
  const app = `앱 ${version ?? ''}`.trim()
  if (!updatesEnabled) return version ? app : ''
  if (!updateId || !at) return `${app} · 업데이트 없음(기본)`
  const time = `${at.getMonth() + 1}/${at.getDate()} ${twoDigits(at.getHours())}:${twoDigits(at.getMinutes())}`
  return `${app} · 업데이트 ${time} (${updateId.slice(0, 6)})`
}

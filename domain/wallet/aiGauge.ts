import type { AiUsage } from '@/domain/records/wallet/velu'

/** What the gauge of AI help shows: never more than it can hold. `usedMl` counts all help since the beginning. */
export function gaugeOf({ gaugeMl, maxMl, callMl, total }: AiUsage) {
  const shownMl = Math.min(maxMl, gaugeMl)
  return {
    shownMl,
    roomMl: maxMl - shownMl,
    ratio: maxMl > 0 ? shownMl / maxMl : 0,
    usedMl: (total?.calls ?? 0) * callMl,
  }
}

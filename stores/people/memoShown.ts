import { timeNow } from '@/device/system/clock'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { keptStore } from '@/stores/keptStore'

const REST_MS = 3 * HOUR_MS

/** When the question of the day was last shown on this device: whoever closed it isn't asked again at their next look. */
export const useMemoShownStore = keptStore(
  { shownMs: 0 },
  { memo_shown_at: { read: saved => ({ shownMs: Number(saved) || 0 }), write: ({ shownMs }) => String(shownMs) } },
  (save, get) => ({
    noteShown: () => save({ shownMs: timeNow().getTime() }),
    isResting: () => {
      const passedMs = timeNow().getTime() - get().shownMs
      return passedMs >= 0 && passedMs < REST_MS
    },
  }),
)

/*
 * Keeps a time until which notices are snoozed and a list of unwanted ids, each under a key of its
 * own, so that one that can't be read leaves the other intact.
 */
import { timeNow } from '@/device/system/clock'
import { type NoticeChoices, SNOOZE_MS } from '@/domain/home/wantedNotices'
import { keptStore } from '@/stores/keptStore'
import { textsIn } from '@/stores/savedJson'

const MAX_NEVER_IDS = 200

/** Which notices of home are not wanted on this device. */
export const useNoticeChoicesStore = keptStore(
  { snoozeUntilMs: 0, neverIds: [] } as NoticeChoices,
  {
    home_notice_snooze_until: {
      read: saved => ({ snoozeUntilMs: Number(saved) || 0 }),
      write: ({ snoozeUntilMs }) => String(snoozeUntilMs),
    },
    home_notice_never_ids: {
      read: saved => ({ neverIds: textsIn(JSON.parse(saved)) }),
      write: ({ neverIds }) => JSON.stringify(neverIds),
    },
  },
  (save, get) => ({
    snoozeToday: () => save({ snoozeUntilMs: timeNow().getTime() + SNOOZE_MS }),
    // An id that is there already keeps its place; beyond 200 the oldest drop out at the front.
    neverShow: (id: string) => save({ neverIds: [...new Set([...get().neverIds, id])].slice(-MAX_NEVER_IDS) }),
  }),
)

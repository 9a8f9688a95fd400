import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { type NoticeChoices, SNOOZE_MS } from '@/domain/home/wantedNotices'
import { readSavedTexts } from '@/stores/savedJson'

const SNOOZE_KEY = 'home_notice_snooze_until'
const NEVER_KEY = 'home_notice_never_ids'
const MAX_NEVER_IDS = 200

type NoticeChoicesStore = NoticeChoices & {
  hydrated: boolean
  hydrate: () => Promise<void>
  snoozeToday: () => void
  neverShow: (id: string) => void
}

/** Which notices of home are not wanted on this device. A choice that can't be saved holds until the app ends. */
export const useNoticeChoicesStore = create<NoticeChoicesStore>()((set, get) => ({
  snoozeUntilMs: 0,
  neverIds: [],
  hydrated: false,
  hydrate: async () => {
    const snooze = await tokenStore.get(SNOOZE_KEY).catch(() => null)
    const neverIds = await readSavedTexts(NEVER_KEY)
    set({ snoozeUntilMs: Number(snooze) || 0, neverIds, hydrated: true })
  },
  snoozeToday: () => {
    const snoozeUntilMs = Date.now() + SNOOZE_MS
    set({ snoozeUntilMs })
    tokenStore.set(SNOOZE_KEY, String(snoozeUntilMs)).catch(() => {})
  },
  neverShow: id => {
    const neverIds = [...new Set([...get().neverIds, id])].slice(-MAX_NEVER_IDS)
    set({ neverIds })
    tokenStore.set(NEVER_KEY, JSON.stringify(neverIds)).catch(() => {})
  },
}))

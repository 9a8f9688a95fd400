import { create } from 'zustand'
import type { PhotoAccess } from '@/device/media/photoLibrary'
import { tokenStore } from '@/device/storage/tokenStore'
import { isRecord } from '@/domain/isRecord'
import { DAY_MS } from '@/domain/time/calendarDay'
import { readSavedJson } from '@/stores/savedJson'

const MAX_PROMPTS = 2
const MAX_DISMISSED = 200

/** How often the card that offers a link was put off, and until when. */
type Prompt = { promptCount: number; promptSnoozedUntil: number }

export type LinkStore = Prompt & {
  hydrated: boolean
  hydrate: () => Promise<void>
  /** After a final one the card never shows again. */
  snoozePrompt: (days: number, isFinal?: boolean) => void
  /** The phone's next user is asked for themselves. */
  forget: () => void
}

/** A store saved whole under the key. `fieldsOf` picks its own fields from a record, and gives those of a new one for `{}`. */
function linkStore<Fields extends object, Actions>(
  key: string,
  fieldsOf: (record: Record<string, unknown>) => Fields,
  actionsOf: (save: (changes: Partial<Fields>) => void, get: () => Fields) => Actions,
) {
  const savedOf = (record: Record<string, unknown>) => ({
    ...fieldsOf(record),
    promptCount: Number(record.promptCount) || 0,
    promptSnoozedUntil: Number(record.promptSnoozedUntil) || 0,
  })
  return create<Fields & Actions & LinkStore>()((set, get) => {
    const change = (changes: object) => set(state => ({ ...state, ...changes }))
    const save = (changes: object) => {
      change(changes)
      tokenStore.set(key, JSON.stringify(savedOf(get()))).catch(() => {})
    }
    return {
      ...savedOf({}),
      ...actionsOf(save, get),
      hydrated: false,
      hydrate: async () => {
        if (get().hydrated) return
        const saved = await readSavedJson(key)
        // Several may have asked at once, and a change may have followed the first answer.
        if (!get().hydrated) change({ ...(isRecord(saved) && savedOf(saved)), hydrated: true })
      },
      snoozePrompt: (days, isFinal = false) =>
        save({
          promptCount: isFinal ? MAX_PROMPTS : get().promptCount + 1,
          promptSnoozedUntil: Date.now() + days * DAY_MS,
        }),
      forget: () => save({ ...savedOf({}), hydrated: true }),
    }
  })
}

/** Whether home suggests letters from the phone's calendar, and from which events it doesn't. */
export const useCalendarLinkStore = linkStore(
  'calendar_link_v1',
  ({ enabled, dismissed }) => ({
    enabled: Boolean(enabled),
    dismissed: Array.isArray(dismissed) ? dismissed.filter(id => typeof id === 'string') : [],
  }),
  (save, get) => ({
    setEnabled: (enabled: boolean) => save({ enabled }),
    dismissEvent: (id: string) => save({ dismissed: [...new Set([id, ...get().dismissed])].slice(0, MAX_DISMISSED) }),
  }),
)

/** Whether the user has switched the suggestions from the photo library off. */
export const usePhotoLinkStore = linkStore(
  'photo_link_v1',
  ({ userOff }) => ({ userOff: Boolean(userOff) }),
  save => ({ setUserOff: (userOff: boolean) => save({ userOff }) }),
)

export const mayPrompt = ({ hydrated, promptCount, promptSnoozedUntil }: LinkStore, now = Date.now()) =>
  hydrated && promptCount < MAX_PROMPTS && now >= promptSnoozedUntil

export const isPhotoAccessUsable = (access?: PhotoAccess | null) => access === 'granted' || access === 'limited'

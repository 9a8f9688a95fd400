import type { PhotoAccess } from '@/device/media/photoLibrary'
import { timeNow } from '@/device/system/clock'
import { DAY_MS } from '@/domain/time/calendarDay'
import { keptStore } from '@/stores/keptStore'
import { textsIn } from '@/stores/savedJson'

const MAX_PROMPTS = 2
const MAX_DISMISSED = 200

type Saved = Record<string, unknown>

/** How often the card that offers a link was put off, and until when. */
const promptIn = ({ promptCount, promptSnoozedUntil }: Saved) => ({
  promptCount: Number(promptCount) || 0,
  promptSnoozedUntil: Number(promptSnoozedUntil) || 0,
})
type Prompt = ReturnType<typeof promptIn>

const promptActions = (save: (changes: Partial<Prompt>) => void, get: () => Prompt) => ({
  /** After a final one the card never shows again. */
  snoozePrompt: (days: number, isFinal = false) =>
    save({
      promptCount: isFinal ? MAX_PROMPTS : get().promptCount + 1,
      promptSnoozedUntil: timeNow().getTime() + days * DAY_MS,
    }),
})

export type LinkStore = Prompt & ReturnType<typeof promptActions> & { hydrated: boolean }

const calendarLinkIn = ({ enabled, dismissed, ...prompt }: Saved) => ({
  enabled: Boolean(enabled),
  dismissed: textsIn(dismissed),
  ...promptIn(prompt),
})

/** Whether home suggests letters from the phone's calendar, and from which events it doesn't. */
export const useCalendarLinkStore = keptStore(
  calendarLinkIn({}),
  {
    calendar_link_v1: {
      read: saved => calendarLinkIn(JSON.parse(saved)),
      write: link => JSON.stringify(calendarLinkIn(link)),
    },
  },
  (save, get) => ({
    ...promptActions(save, get),
    setEnabled: (enabled: boolean) => save({ enabled }),
    dismissEvent: (id: string) => save({ dismissed: [...new Set([id, ...get().dismissed])].slice(0, MAX_DISMISSED) }),
    /** The phone's next user is asked for themselves. */
    forget: () => save(calendarLinkIn({})),
  }),
)

const photoLinkIn = ({ userOff, ...prompt }: Saved) => ({ userOff: Boolean(userOff), ...promptIn(prompt) })

/** Whether the user has switched the suggestions from the photo library off. */
export const usePhotoLinkStore = keptStore(
  photoLinkIn({}),
  {
    photo_link_v1: { read: saved => photoLinkIn(JSON.parse(saved)), write: link => JSON.stringify(photoLinkIn(link)) },
  },
  (save, get) => ({ ...promptActions(save, get), setUserOff: (userOff: boolean) => save({ userOff }) }),
)

export const mayPrompt = ({ hydrated, promptCount, promptSnoozedUntil }: LinkStore, now: Date) =>
  hydrated && promptCount < MAX_PROMPTS && now.getTime() >= promptSnoozedUntil

export const isPhotoAccessUsable = (access?: PhotoAccess | null) => access === 'granted' || access === 'limited'

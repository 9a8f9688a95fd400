import { create } from 'zustand'
import { useShallow } from 'zustand/react/shallow'
import type { PhotoSuggestionEntry } from '@/domain/suggestions/photoEntries'
import { jsonDocument } from '@/stores/jsonDocument'

const SKELETON_MS = 900
const EXPANSION_MS = 550
const CARD_MS = 1000

/** What the skeleton of a suggestion shows of it. */
type SlotLook = { yearsAgo?: number; postcard: boolean }

/** The making of suggestions from the photo library, and how many of them the user has been shown. */
type PhotoRun = {
  /** The quarter of the day that they are made for; null while nothing was made. */
  quarter: string | null
  isMaking: boolean
  /** The planned suggestions, and how many of them have come to something or to nothing. */
  slots: SlotLook[]
  settled: number
  entries: PhotoSuggestionEntry[]
  /** The postcards whose text has come. */
  staged: number
  shown: number
  /** A skeleton and the card that it turns into take turns. */
  phase: 'skeleton' | 'card'
  /** Where the next card would come: still ahead of the reader, before their eyes, or scrolled past. */
  place: 'ahead' | 'inSight' | 'passed'
}

/** What the list draws of it. */
type ShownRun = Omit<PhotoRun, 'place'>

const NO_RUN: ShownRun = {
  quarter: null,
  isMaking: false,
  slots: [],
  settled: 0,
  entries: [],
  staged: 0,
  shown: 0,
  phase: 'skeleton',
}

export const usePhotoRun = create((): PhotoRun => ({ ...NO_RUN, place: 'ahead' }))

export const useShownRun = () => usePhotoRun(useShallow(({ place, ...shown }): ShownRun => shown))

/** So far down the window nothing that lies beneath can be read yet, let alone pressed. */
const AHEAD_FROM = 0.8

/** By how far down the window the place is, as a share of its height. */
export const placeInWindow = (share: number): PhotoRun['place'] => {
  if (share >= AHEAD_FROM) return 'ahead'
  return share > 0 ? 'inSight' : 'passed'
}

export const hasMoreToShow = ({ isMaking, entries, shown }: ShownRun) => isMaking || entries.length > shown

/** Whether the skeleton opens the square of a postcard. */
export const isExpanding = ({ phase, staged, entries, shown }: ShownRun) =>
  phase === 'skeleton' && Math.max(staged, entries.length) > shown

let nextStep: ReturnType<typeof setTimeout> | undefined
let phaseSince = 0
let expandingSince = 0

// However fast they are made, the cards come one by one.
usePhotoRun.subscribe((run, before) => {
  const stepAt = (time: number, step: Partial<PhotoRun>) => {
    nextStep = setTimeout(() => usePhotoRun.setState(step), time - Date.now())
  }
  clearTimeout(nextStep)
  if (run.phase !== before.phase || run.slots !== before.slots) phaseSince = Date.now()
  if (isExpanding(run) && !isExpanding(before)) expandingSince = Date.now()

  const next = run.entries[run.shown]
  // Nothing moves that is being read: whoever looks at a skeleton sees its card come, and no other one after it.
  if (run.phase === 'card' && hasMoreToShow(run) && run.place === 'ahead')
    stepAt(phaseSince + CARD_MS, { phase: 'skeleton' })
  if (run.phase === 'skeleton' && next && run.place !== 'passed') {
    const readyAt = Math.max(phaseSince + SKELETON_MS, next.pc ? expandingSince + EXPANSION_MS : 0)
    stepAt(readyAt, { phase: 'card', shown: run.shown + 1 })
  }
})

export const beginPhotoRun = (quarter: string, slots: SlotLook[]) =>
  usePhotoRun.setState(({ place }) => ({
    ...NO_RUN,
    quarter,
    slots,
    isMaking: true,
    phase: place === 'ahead' ? 'skeleton' : 'card',
  }))

export const clearPhotoRun = () => usePhotoRun.setState(NO_RUN)

/** The last whole run, which serves for the rest of its quarter of the day. */
export const photoCache = jsonDocument<{ date?: string; version?: number; entries?: PhotoSuggestionEntry[] }>(
  'suggestion-photo-cache.json',
  {},
)

export function forgetPhotoSuggestions() {
  clearPhotoRun()
  photoCache.remove()
}

import { create } from 'zustand'
import { DEFAULT_LETTER_FONT, type LetterFont } from '@/data/letterFonts'
import { tokenStore } from '@/device/storage/tokenStore'
import { readSavedJson } from '@/stores/savedJson'

const LETTER_FONT_STORE_KEY = 'letter_font_v1'

type LetterFontStore = {
  /** It may not be ready yet. */
  selected: string
  /** The versions of the faces whose files are on the device and whole, by their ids. */
  downloaded: Record<string, number>
  /** The downloaded faces that can be drawn in this run. */
  registered: Record<string, true>
  /** How much of each face that is being downloaded has arrived, from 0 to 1. */
  progress: Record<string, number>
  hydrated: boolean
  markRegistered: (id: string) => void
  /** Null ends the download. */
  setProgress: (id: string, share: number | null) => void
  /** Takes a face off the device's list, and out of use. */
  forget: (id: string) => void
  persist: () => void
}

const without = <Value>(map: Record<string, Value>, id: string) =>
  Object.fromEntries(Object.entries(map).filter(([other]) => other !== id))

/** The face in which letters are read on this phone, and the others that it has. */
export const useLetterFontStore = create<LetterFontStore>()((set, get) => ({
  selected: DEFAULT_LETTER_FONT,
  downloaded: {},
  registered: {},
  progress: {},
  hydrated: false,
  markRegistered: id =>
    set(store => (store.registered[id] ? store : { registered: { ...store.registered, [id]: true } })),
  setProgress: (id, share) =>
    set(({ progress }) => ({ progress: share === null ? without(progress, id) : { ...progress, [id]: share } })),
  forget: id =>
    set(({ selected, downloaded, registered }) => ({
      selected: selected === id ? DEFAULT_LETTER_FONT : selected,
      downloaded: without(downloaded, id),
      registered: without(registered, id),
    })),
  persist: () => {
    const { selected, downloaded } = get()
    tokenStore.set(LETTER_FONT_STORE_KEY, JSON.stringify({ selected, downloaded })).catch(() => {}) // saved again with the next change
  },
}))

/** Whether a face can be drawn. */
export const isLetterFontReady = ({ id, builtin }: LetterFont, { registered } = useLetterFontStore.getState()) =>
  builtin || id in registered

type StoredLetterFont = { selected: string; downloaded: Record<string, unknown> }

/** What the last run saved, unchecked against the catalogue and the files. Never fails. */
export async function readStoredLetterFont(): Promise<StoredLetterFont> {
  const saved = await readSavedJson<Partial<StoredLetterFont>>(LETTER_FONT_STORE_KEY)
  return {
    selected: typeof saved?.selected === 'string' ? saved.selected : DEFAULT_LETTER_FONT,
    downloaded: (typeof saved?.downloaded === 'object' && saved.downloaded) || {},
  }
}

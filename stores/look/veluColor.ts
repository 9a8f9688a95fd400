import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { DEFAULT_VELU_COLOR, isHex6 } from '@/domain/wallet/veluColor'
import { onUserChange } from '@/stores/account/auth'

type VeluColorStore = {
  color: string
  /** When the user last changed the colour, in ms; null when never. */
  changedAt: number | null
  hydrated: boolean
  setColor: (color: string) => void
  hydrate: () => Promise<void>
}

const same = (a: string, b: string) => a.toUpperCase() === b.toUpperCase()

// Unsaved, the colour still holds until the next start.
const save = (key: string, value: string) => tokenStore.set(key, value).catch(() => {})

/** The colour of the user's liquid. */
export const useVeluColorStore = create<VeluColorStore>()((set, get) => {
  const markChanged = () => {
    const changedAt = Date.now()
    set({ changedAt })
    save('velu_color_changed_at', String(changedAt))
  }
  return {
    color: DEFAULT_VELU_COLOR,
    changedAt: null,
    hydrated: false,
    setColor: color => {
      const changed = !same(color, get().color)
      set({ color })
      save('velu_color', color)
      if (!changed) return
      markChanged()
      syncVeluColor(color)
    },
    hydrate: async () => {
      if (get().hydrated) return
      try {
        const color = await tokenStore.get('velu_color')
        if (isHex6(color)) set({ color: color.toUpperCase() })
        const changedAt = Number.parseFloat((await tokenStore.get('velu_color_changed_at')) ?? '')
        if (Number.isFinite(changedAt)) set({ changedAt })
        else if (isHex6(color) && !same(color, DEFAULT_VELU_COLOR)) markChanged()
      } catch {
        // What could not be read keeps its default.
      }
      set({ hydrated: true })
    },
  }
})

export const useVeluColor = () => useVeluColorStore(store => store.color)
export const getVeluColor = () => useVeluColorStore.getState().color

type SendColor = (color: string) => Promise<unknown>
let send: SendColor | null = null
let accepted = ''
onUserChange(() => {
  accepted = ''
})

/** Hands in the call that saves the colour on the server. */
export const setVeluColorSender = (sender: SendColor) => {
  send = sender
}

/** Tells the server the colour unless it has it already; what fails is tried again with the next call. */
export async function syncVeluColor(color: string) {
  const next = color.toUpperCase()
  if (!send || !isHex6(next) || next === accepted) return
  try {
    await send(next)
    accepted = next
  } catch {
    // The colour holds on this phone all the same.
  }
}

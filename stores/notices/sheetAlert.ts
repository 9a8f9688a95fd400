import { create } from 'zustand'
import { systemAlert } from '@/device/system/systemAlert'
import { onSignOut } from '@/stores/account/auth'

export type SheetAlertButton = {
  text: string
  style?: 'cancel' | 'destructive'
  /** Stands with the message that it answers, as no more than a text. */
  isQuiet?: boolean
  onPress?: () => void
}
export type SheetAlertRequest = { id: number; title: string; message?: string; buttons: SheetAlertButton[] }

type SheetAlertStore = {
  current: SheetAlertRequest | null
  queue: SheetAlertRequest[]
  push: (request: SheetAlertRequest) => void
  shift: () => void
}

/** Alerts are shown one at a time, in the order they were raised. */
export const useSheetAlertStore = create<SheetAlertStore>()(set => ({
  current: null,
  queue: [],
  push: request => set(({ current, queue }) => (current ? { queue: [...queue, request] } : { current: request })),
  shift: () => set(({ queue: [next, ...queue] }) => ({ current: next ?? null, queue })),
}))

// What is asked may name people and letters.
onSignOut(() => useSheetAlertStore.setState({ current: null, queue: [] }))

const OK_BUTTONS: SheetAlertButton[] = [{ text: '확인' }]

const orOk = (buttons?: SheetAlertButton[]) => (buttons?.length ? buttons : OK_BUTTONS)

let lastId = 0

/** Asks or tells the user something; what they choose reaches the caller through the buttons. */
export function sheetAlert(title: string, message?: string, buttons?: SheetAlertButton[]) {
  const { current, push } = useSheetAlertStore.getState()
  // Two quick presses tell it once.
  if (!buttons && current?.title === title && current.message === message) return
  lastId++
  push({
    id: lastId,
    title,
    message: message || undefined,
    buttons: orOk(buttons),
  })
}

/** The same as the phone's own alert, for the few places above a full-screen window. It doesn't wait in the queue. */
export const modalAlert = (title: string, message?: string, buttons?: SheetAlertButton[]) =>
  systemAlert(title, message, orOk(buttons))

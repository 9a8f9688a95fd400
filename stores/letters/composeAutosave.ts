import { AppState } from 'react-native'
import { shallow } from 'zustand/shallow'
import { documents } from '@/device/storage/documents'
import type { LetterNotes, LetterProgress } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { isBegun, isChanged } from '@/domain/writing/draftState'
import { decodeAutosave, encodeAutosave } from '@/formats/composeAutosave'
import { useAuthStore } from '@/stores/account/auth'
import { endInCompose } from './agentLetters'
import { type DraftCompanions, NO_COMPANIONS, useMessageStore } from './message'

const FILE = 'compose-autosave.json'
const PAUSE_MS = 1000

const NOT_KEPT = ['draftSeal', 'draftShowAttachHint', 'draftSkipUnsavedPrompt']
const KEPT = Object.keys(NO_COMPANIONS).filter(field => !NOT_KEPT.includes(field))
const sideOf = (fields: object): Partial<DraftCompanions> =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => KEPT.includes(field)))

let waiting: ReturnType<typeof setTimeout> | undefined
/** Whether the file stands for the letter on screen. Until that is changed, it may hold an earlier one. */
let isOwn = false
/** What the editor holds, and the draft doesn't yet. */
let typed: ComposeDraft = {}

function stopWaiting() {
  clearTimeout(waiting)
  waiting = undefined
}

function removeFile() {
  try {
    documents.remove(FILE)
  } catch {
    // At worst the letter is offered once more.
  }
}

/** Forgets the letter that would come back after a crash: it has been sent, saved or thrown away. */
export function clearComposeAutosave() {
  stopWaiting()
  isOwn = false
  removeFile()
}

/** The same, unless what lies there is an earlier letter. */
export const clearOwnAutosave = () => isOwn && clearComposeAutosave()

export const draftAsTyped = (): ComposeDraft => ({ ...useMessageStore.getState().draft, ...typed })

/** Leaves a letter for compose to offer at its next visit. */
export function writeComposeAutosave(userId: string, letter: KeptLetter) {
  try {
    documents.write(FILE, encodeAutosave({ userId, savedAt: Date.now(), ...letter }))
  } catch (error) {
    console.warn('[compose] 쓰던 편지를 기기에 보관하지 못했다:', error)
  }
}

function writeWhatWaits() {
  const userId = useAuthStore.getState().user?.id
  if (!waiting || !userId) return
  stopWaiting()
  writeComposeAutosave(userId, { draft: draftAsTyped(), side: sideOf(useMessageStore.getState()) })
}

/** Has the file follow the letter, once the writer pauses. A sealed text must not lie on the device in the clear. */
export function autosaveSoon() {
  if (useMessageStore.getState().draftSeal || !isBegun(draftAsTyped())) return void clearOwnAutosave()
  stopWaiting()
  isOwn = true
  waiting = setTimeout(writeWhatWaits, PAUSE_MS)
}

/** For what a crash must not undo. */
function autosaveNow() {
  if (!isOwn) return
  autosaveSoon()
  writeWhatWaits()
}

/** Keeps what is being typed in the editor as well; no fields once that has closed. */
export function noteTyping(fields: Pick<ComposeDraft, 'title' | 'body' | 'linkPreview'>) {
  const before = draftAsTyped()
  typed = fields
  // Opening the editor changes nothing yet.
  if (isOwn || isChanged(draftAsTyped(), before)) autosaveSoon()
}

/** Keeps each change of the draft against a crash; gives what ends that, and leaves the file as the letter last was. */
export function watchDraft() {
  isOwn = false
  const stopFollowing = useMessageStore.subscribe((now, before) => {
    const isSame = now.draft === before.draft && now.draftSeal === before.draftSeal
    if (!isSame || !shallow(sideOf(now), sideOf(before))) autosaveSoon()
  })
  const appState = AppState.addEventListener('change', writeWhatWaits)
  return () => {
    stopFollowing()
    appState.remove()
    writeWhatWaits()
    typed = {}
  }
}

export type KeptLetter = { draft: ComposeDraft; side: Partial<DraftCompanions> }

/** The letter that this user was writing when the app ended. Whatever else lies there is deleted. */
export function readComposeAutosave(): KeptLetter | null {
  try {
    const saved = decodeAutosave<DraftCompanions>(documents.read(FILE) ?? '')
    const userId = useAuthStore.getState().user?.id
    // While it isn't known who is here, it may well be theirs.
    if (!userId) return null
    if (saved?.userId === userId && isBegun(saved.draft)) return { draft: saved.draft, side: sideOf(saved.side) }
  } catch {
    // What can't be read is of no use either.
  }
  removeFile()
  return null
}

/** The notes of the letter on screen. Once its screen has gone, they go on in the file. */
export function draftNotes(): LetterNotes & { isOnScreen: () => boolean } {
  const { draftSaveKey, draftWritten } = useMessageStore.getState()
  let progress: LetterProgress = { saveKey: draftSaveKey, written: draftWritten }
  const isOnScreen = () => useMessageStore.getState().draftSaveKey === progress.saveKey
  const keptLetter = () => {
    const kept = readComposeAutosave()
    return kept?.side.draftSaveKey === progress.saveKey ? kept : null
  }
  return {
    isOnScreen,
    read: () => progress,
    note: news => {
      const wasOnScreen = isOnScreen()
      progress = { ...progress, ...news }
      const side = { draftSaveKey: progress.saveKey, draftWritten: progress.written }
      if (wasOnScreen) {
        useMessageStore.setState(side)
        return autosaveNow()
      }
      const { user } = useAuthStore.getState()
      const kept = keptLetter()
      if (user && kept) writeComposeAutosave(user.id, { ...kept, side: { ...kept.side, ...side } })
    },
    close: isSent => {
      endInCompose(progress, isSent)
      // From here on the edit holds, whatever becomes of its screen.
      if (isOnScreen()) useMessageStore.setState({ draftBefore: null })
      if (isOwn && isOnScreen()) clearComposeAutosave()
      else if (keptLetter()) removeFile()
    },
  }
}

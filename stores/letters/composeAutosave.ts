import { AppState } from 'react-native'
import { shallow } from 'zustand/shallow'
import { documents } from '@/device/storage/documents'
import type { LetterNotes, LetterProgress } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { isBegun, isChanged } from '@/domain/writing/draftState'
import { decodeAutosave, encodeAutosave } from '@/formats/composeAutosave'
import { currentUserId, isOfUser } from '@/stores/account/auth'
import { endInCompose } from './agentLetters'
import { type DraftCompanions, NO_COMPANIONS, useMessageStore } from './message'

/** One letter each: whichever is begun leaves the unfinished ones where they lie. */
const FILES = ['compose-autosave.json', ...[2, 3, 4, 5, 6, 7, 8, 9].map(place => `compose-autosave-${place}.json`)]
const PAUSE_MS = 1000

const NOT_KEPT: readonly string[] = [
  'draftFile',
  'draftGreeted',
  'draftSeal',
  'draftShowAttachHint',
  'draftSkipUnsavedPrompt',
]
const KEPT = Object.keys(NO_COMPANIONS).filter(field => !NOT_KEPT.includes(field))
const sideOf = (fields: object): Partial<DraftCompanions> =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => KEPT.includes(field)))

/** A letter with what travels along with it, as it lies in its file. */
export type UnfinishedLetter = { file: string; savedAt: number; draft: ComposeDraft; side: Partial<DraftCompanions> }

const progressIn = ({ saveKey, written }: LetterProgress) => ({ draftSaveKey: saveKey, draftWritten: written })

let waiting: ReturnType<typeof setTimeout> | undefined
/** What the editor holds, and the draft doesn't yet. */
let typed: ComposeDraft = {}

function stopWaiting() {
  clearTimeout(waiting)
  waiting = undefined
}

function removeFile(file: string) {
  try {
    documents.remove(file)
  } catch {
    // At worst the letter is offered once more.
  }
}

/** Forgets the letter on screen, which would come back after a crash: it has been sent, saved or thrown away. */
export function clearOwnAutosave() {
  stopWaiting()
  const { draftFile } = useMessageStore.getState()
  if (!draftFile) return
  removeFile(draftFile)
  useMessageStore.setState({ draftFile: null })
}

/** Forgets every unfinished letter of this user. */
export function clearComposeAutosave() {
  clearOwnAutosave()
  for (const { file } of unfinishedLetters()) removeFile(file)
}

/** What lies in a file; null when it is free, or when it can't be read any more. */
function savedIn(file: string) {
  try {
    const text = documents.read(file)
    if (text === null) return null
    const saved = decodeAutosave<DraftCompanions>(text)
    if (saved && isBegun(saved.draft)) return saved
  } catch {
    // What can't be read is of no use either.
  }
  removeFile(file)
  return null
}

/** It waits for its writer, and only for them. */
const isOwn = ({ userId }: { userId: string }) => isOfUser(userId)

function freeFile() {
  const files = FILES.map(file => ({ file, saved: savedIn(file) }))
  const free = files.find(({ saved }) => !saved)
  if (free || !currentUserId()) return free?.file
  // What somebody else has left here longest gives way before this user's letter goes unkept.
  const others = files.flatMap(({ file, saved }) => (saved && !isOwn(saved) ? { file, ...saved } : []))
  return others.sort((one, other) => one.savedAt - other.savedAt)[0]?.file
}

export const draftAsTyped = (): ComposeDraft => ({ ...useMessageStore.getState().draft, ...typed })

function writeFile(file: string, draft: ComposeDraft, side: Partial<DraftCompanions>) {
  const userId = currentUserId()
  if (!userId) return
  try {
    documents.write(file, encodeAutosave({ userId, savedAt: Date.now(), draft, side }))
  } catch (error) {
    console.warn('[compose] 쓰던 편지를 기기에 보관하지 못했다:', error)
  }
}

/** Keeps what was typed a moment ago as well. */
export function writeWhatWaits() {
  const letter = useMessageStore.getState()
  if (!waiting || !letter.draftFile || !currentUserId()) return
  stopWaiting()
  writeFile(letter.draftFile, draftAsTyped(), sideOf(letter))
}

/** Has the file follow the letter, once the writer pauses. A sealed text must not lie on the device in the clear. */
export function autosaveSoon() {
  const { draftSeal, draftFile } = useMessageStore.getState()
  if (draftSeal || !isBegun(draftAsTyped())) return clearOwnAutosave()
  stopWaiting()
  if (!draftFile) useMessageStore.setState({ draftFile: freeFile() ?? null })
  waiting = setTimeout(writeWhatWaits, PAUSE_MS)
}

const isFollowed = () => useMessageStore.getState().draftFile !== null

/** For what a crash must not undo. */
function autosaveNow() {
  if (!isFollowed()) return
  autosaveSoon()
  writeWhatWaits()
}

/** Keeps what is being typed in the editor as well; no fields once that has closed. */
export function noteTyping(fields: Pick<ComposeDraft, 'title' | 'body' | 'linkPreview'>) {
  const before = draftAsTyped()
  typed = fields
  // Opening the editor changes nothing yet.
  if (isFollowed() || isChanged(draftAsTyped(), before)) autosaveSoon()
}

/** Keeps each change of the draft against a crash; gives what ends that, and leaves the file as the letter last was. */
export function watchDraft() {
  const stopFollowing = useMessageStore.subscribe((now, before) => {
    const isSame = now.draft === before.draft && now.draftSeal === before.draftSeal
    if (!isSame || !shallow(sideOf(now), sideOf(before))) autosaveSoon()
    // What was just said to be a new letter must not come back as an edit of one that is gone.
    if (now.draft.id !== before.draft.id) writeWhatWaits()
  })
  const appState = AppState.addEventListener('change', writeWhatWaits)
  return () => {
    stopFollowing()
    appState.remove()
    writeWhatWaits()
    typed = {}
  }
}

/** The letters that this user has not finished, the latest first. */
export const unfinishedLetters = () =>
  FILES.flatMap((file): UnfinishedLetter[] => {
    const saved = savedIn(file)
    return saved && isOwn(saved) ? [{ file, savedAt: saved.savedAt, draft: saved.draft, side: sideOf(saved.side) }] : []
  }).sort((one, other) => other.savedAt - one.savedAt)

/** The one that an earlier visit has left. */
export const earlierLetter = () =>
  unfinishedLetters().find(({ file }) => file !== useMessageStore.getState().draftFile) ?? null

/** The notes of the letter on screen. Once its screen has gone, they go on in the file. */
export function draftNotes(): LetterNotes & { isOnScreen: () => boolean } {
  const { draftSaveKey, draftWritten } = useMessageStore.getState()
  let progress: LetterProgress = { saveKey: draftSaveKey, written: draftWritten }
  const isOnScreen = () => useMessageStore.getState().draftSaveKey === progress.saveKey
  const keptLetter = () => unfinishedLetters().find(({ side }) => side.draftSaveKey === progress.saveKey)
  return {
    isOnScreen,
    read: () => progress,
    note: news => {
      const wasOnScreen = isOnScreen()
      const kept = wasOnScreen ? undefined : keptLetter()
      progress = { ...progress, ...news }
      if (wasOnScreen) {
        useMessageStore.setState(progressIn(progress))
        autosaveNow()
      } else if (kept) writeFile(kept.file, kept.draft, { ...kept.side, ...progressIn(progress) })
    },
    close: isSent => {
      endInCompose(progress, isSent)
      // From here on the edit holds, whatever becomes of its screen.
      if (isOnScreen()) useMessageStore.setState({ draftBefore: null })
      if (isFollowed() && isOnScreen()) return clearOwnAutosave()
      const kept = keptLetter()
      if (kept) removeFile(kept.file)
    },
  }
}

/** The notes of a letter that is on no screen: until it is where it was to go, compose offers it. */
export function notesInFile({ draft, side }: Pick<UnfinishedLetter, 'draft' | 'side'>, file = freeFile()): LetterNotes {
  const { draftSaveKey = null, draftWritten = null } = side
  let progress: LetterProgress = { saveKey: draftSaveKey, written: draftWritten }
  return {
    read: () => progress,
    note: news => {
      progress = { ...progress, ...news }
      if (file) writeFile(file, draft, { ...side, ...progressIn(progress) })
    },
    close: isSent => {
      endInCompose(progress, isSent)
      if (file) removeFile(file)
    },
  }
}

/** Puts an unfinished letter on screen. It stays in its file, which follows it from now on. */
export function takeUpUnfinished({ file, draft, side }: UnfinishedLetter) {
  clearOwnAutosave()
  useMessageStore.setState({ ...NO_COMPANIONS, ...side, draft, draftFile: file })
}

import { type QueryClient, queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import { AppState } from 'react-native'
import { authenticateDevice } from '@/device/security/authentication'
import { shownTitle } from '@/domain/delivery/letterRecord'
import { mailboxOf } from '@/domain/letters/arrival'
import { MAILBOX_LABELS } from '@/domain/mailbox/mailboxes'
import { PRIVATE_VIEW_PATH } from '@/domain/menuNames'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { refusalOf } from '@/services/refusal'
import { useAuthStore } from '@/stores/account/auth'
import {
  currentPrivateViewToken,
  type HiddenItem,
  type HiddenKind,
  hiddenKey,
  usePrivateViewStore,
} from '@/stores/account/privateView'
import { showTryLater } from '@/stores/notices/failure'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { privateViewService } from './privateView'

const LISTS = { recipient: ['recipients'], message: ['messages'], memorial: ['memorials'] }

const stateQuery = queryOptions({
  queryKey: ['private-view-state'],
  queryFn: async () => {
    const state = await privateViewService.state()
    usePrivateViewStore.getState().setEnabled(state.enabled)
    return state
  },
  staleTime: 600_000,
  retry: false,
})

/** Of a letter that has gone out, 나만 보기 would sound as if nobody else had it any more. */
export function tellPrivate(isPrivate: boolean, isSent = false) {
  const hidden = isSent ? '내 편지함에서만 가렸어요' : '나만 보기로 가렸어요'
  showToast(isPrivate ? `${hidden}\n${PRIVATE_VIEW_PATH}에서 볼 수 있어요` : '나만 보기를 풀었어요')
}

/** Has every list fetched again, with or without what is private. */
export const refreshAfterPrivateChange = (cache: QueryClient) => cache.resetQueries()

const recordIn = <Listed extends { id: string }>(cache: QueryClient, kind: HiddenKind, id: string) =>
  cache.getQueryData<Listed[]>(LISTS[kind])?.find(record => record.id === id)

/** Takes a record out of the lists at once, and a person together with all letters to and from them. */
function hideFromCaches(cache: QueryClient, kind: HiddenKind, id: string) {
  const isOther = (record: { id: string }) => record.id !== id
  cache.setQueryData<{ id: string }[]>(LISTS[kind], records => records?.filter(isOther))
  // What was read before must not open once more from a notification or a link, nor the other copy of an own letter.
  for (const opened of ['message', 'memorial']) cache.removeQueries({ queryKey: [opened], type: 'inactive' })
  if (kind !== 'recipient') return
  cache.setQueryData<Message[]>(LISTS.message, letters => letters?.filter(letter => letter.recipients.every(isOther)))
  cache.setQueryData<Memorial[]>(LISTS.memorial, letters => letters?.filter(letter => letter.senderId !== id))
}

export const hiddenPerson = ({ id, name, relation }: Recipient): HiddenItem => ({
  kind: 'recipient',
  id,
  title: name,
  sub: relation,
})

/** Whoever has hidden a letter that waits must not take it for one that has gone out. */
export const hiddenLetter = (kind: HiddenKind, letter: Message | Memorial): HiddenItem => ({
  kind,
  id: letter.id,
  title: shownTitle(letter.title),
  sub: `${MAILBOX_LABELS['fromName' in letter ? 'received' : mailboxOf(letter)]} 편지`,
})

function hiddenItem(cache: QueryClient, kind: HiddenKind, id: string): HiddenItem | undefined {
  if (kind === 'recipient') {
    const person = recordIn<Recipient>(cache, kind, id)
    return person && hiddenPerson(person)
  }
  const letter = recordIn<Message | Memorial>(cache, kind, id)
  return letter && hiddenLetter(kind, letter)
}

async function unlockView(cache: QueryClient, onAuthed?: () => void): Promise<boolean> {
  const result = await authenticateDevice('나만 보기 — 가려 둔 사람·편지를 봅니다')
  if (result === 'unavailable') showToast('먼저 폰에 잠금(Face ID·지문·암호)을 설정해 주세요', 'info')
  if (result !== 'ok') return false
  onAuthed?.()

  // A view that opened while the app is away would lie open to whoever comes back to it. What was left before
  // doesn't count: the phone may ask for its passcode outside of the app.
  let hasLeft = false
  const changes = AppState.addEventListener('change', state => {
    if (state === 'background') hasLeft = true
  })
  try {
    const { token, expiresInSec } = await privateViewService.unlock()
    if (hasLeft) return false
    usePrivateViewStore.getState().setToken(token, expiresInSec)
    refreshAfterPrivateChange(cache)
    return true
  } catch {
    showTryLater('보기를 켜지 못했어요')
    return false
  } finally {
    changes.remove()
  }
}

let unlocking: Promise<boolean> | null = null

/** Who asks meanwhile waits for the same answer: the phone shows no second question. */
function unlockOnce(cache: QueryClient, onAuthed?: () => void) {
  unlocking ??= unlockView(cache, onAuthed).finally(() => {
    unlocking = null
  })
  return unlocking
}

/** Without an answer, what was known when the letter was begun has to do. */
const isHidden = (letter: ComposeDraft) =>
  privateViewService.hides(letter).catch(() => letter.recipients?.some(person => person.isPrivate) ?? false)

async function setPrivate(cache: QueryClient, kind: HiddenKind, id: string, isPrivate: boolean, deferHide: boolean) {
  const { justHidden, addHidden, removeHidden } = usePrivateViewStore.getState()
  const mark = (marked: boolean) =>
    cache.setQueryData<{ id: string; isPrivate?: boolean }[]>(LISTS[kind], records =>
      records?.map(record => (record.id === id ? { ...record, isPrivate: marked } : record)),
    )
  const key = hiddenKey(kind, id)
  const item = isPrivate ? hiddenItem(cache, kind, id) : justHidden[key]
  if (isPrivate) {
    if (item) addHidden(item)
  } else {
    removeHidden(key)
    mark(false)
  }

  try {
    await privateViewService.set(kind, id, isPrivate)
  } catch (error) {
    if (isPrivate) removeHidden(key)
    // The view may have been locked meanwhile: what is no longer listed must not come back.
    else if (recordIn(cache, kind, id)) {
      mark(true)
      if (item) addHidden(item)
    }
    const isLocked = refusalOf(error).error === 'private_view_locked'
    const message = isLocked
      ? `풀려면 먼저 ${PRIVATE_VIEW_PATH}에서 보기를 켜 주세요`
      : '바꾸지 못했어요\n잠시 후 다시 시도해 주세요'
    showToast(message, 'error', LONG_TOAST_MS)
    return false
  }
  if (isPrivate && !deferHide) hideFromCaches(cache, kind, id)
  // The page that is just leaving would ask once more for what it may no longer see.
  const isGone = isPrivate && !currentPrivateViewToken()
  cache.invalidateQueries({ predicate: ({ queryKey }) => !isGone || !queryKey.includes(id) })
  return true
}

/** People and letters that only the user may see: shows them for a while, and marks which they are. */
export function usePrivateView() {
  const cache = useQueryClient()
  const signedIn = useAuthStore(({ token }) => token !== null)
  useQuery({ ...stateQuery, enabled: signedIn })
  const unlock = async ({ onAuthed }: { onAuthed?: () => void } = {}): Promise<boolean> =>
    currentPrivateViewToken() ? true : unlockOnce(cache, onAuthed)
  return {
    enabled: usePrivateViewStore(store => store.enabled === true),
    unlocked: usePrivateViewStore(() => currentPrivateViewToken() !== null),
    /** Gives whether the view is open now. `onAuthed` runs once the user has proved who they are. */
    unlock,
    /** Gives whether a letter that lies on the phone may be shown. Only one that is hidden asks for the view. */
    unlockFor: async (letter: ComposeDraft) => !(await isHidden(letter)) || unlock(),
    lock: () => {
      const { token, clear } = usePrivateViewStore.getState()
      if (!token) return
      clear(true)
      refreshAfterPrivateChange(cache)
    },
    /** Gives whether it worked; a failure is told. With `deferHide` the record stays listed until `hideNow`. */
    setPrivate: (kind: HiddenKind, id: string, isPrivate: boolean, { deferHide = false } = {}) =>
      setPrivate(cache, kind, id, isPrivate, deferHide),
    hideNow: (kind: HiddenKind, id: string) => hideFromCaches(cache, kind, id),
  }
}

import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { onUserLeft, useAuthStore } from '@/stores/account/auth'

const SAVED_KEY = 'seen_notification_ids'
const SEEN_PATH = ENDPOINTS.me.notificationSeen
const UPLOAD_DELAY_MS = 700
const MAX_IDS_A_POST = 400
const PREFIX_LIFE_MS = 60_000

/** The start of an id whose rest only the notification's record tells, and when it was queued. */
type PendingPrefix = { prefix: string; at: number }

type NotificationSeenStore = {
  /** By id, oldest first. A notification is unread until its id is in here. */
  seenIds: ReadonlySet<string>
  hydrated: boolean
  /** The server was asked once, whether it answered or not. */
  synced: boolean
  pending: PendingPrefix[]
  hydrate: () => Promise<void>
  sync: () => Promise<void>
  markSeen: (ids: string[]) => void
  /** Marks what begins so as seen, once it is listed. */
  queueSeen: (prefixes: string[]) => void
  resolvePending: (listedIds: string[]) => void
}

const textsOf = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter(entry => typeof entry === 'string') : []

/** Grows when a user leaves. What was begun for them then comes to nothing. */
let turn = 0

/** The encrypted store takes only so much: what doesn't fit loses its older half. */
async function save(ids: string[]) {
  const begun = turn
  try {
    await tokenStore.set(SAVED_KEY, JSON.stringify(ids))
  } catch {
    if (ids.length > 1 && begun === turn) await save(ids.slice(Math.ceil(ids.length / 2)))
  }
}

const knownToServer = new Set<string>()
const toUpload = new Set<string>()
let uploadTimer: ReturnType<typeof setTimeout> | undefined
let isSyncing = false

async function post(ids: string[]) {
  const begun = turn
  await api.post(SEEN_PATH, { ids })
  if (begun === turn) for (const id of ids) knownToServer.add(id)
}

function upload(ids: string[]) {
  for (const id of ids) if (!knownToServer.has(id)) toUpload.add(id)
  if (toUpload.size === 0 || uploadTimer) return
  uploadTimer = setTimeout(() => {
    uploadTimer = undefined
    const batch = [...toUpload].slice(0, MAX_IDS_A_POST)
    for (const id of batch) toUpload.delete(id)
    post(batch).catch(() => {}) // the next sync sends them
  }, UPLOAD_DELAY_MS)
}

/** Which notifications the user has seen: on this phone, and on the server for their other ones. */
export const useNotificationSeenStore = create<NotificationSeenStore>()((set, get) => {
  const add = (ids: string[]) => {
    const seenIds = new Set([...get().seenIds, ...ids])
    set({ seenIds })
    if (get().hydrated) save([...seenIds])
  }
  const isNew = (id: string) => !get().seenIds.has(id)

  const exchange = async (begun: number) => {
    const { data } = await api.get<{ ids?: unknown }>(SEEN_PATH)
    if (begun !== turn) return
    const ids = textsOf(data.ids)
    for (const id of ids) knownToServer.add(id)
    if (ids.some(isNew)) add(ids)
    const missing = [...get().seenIds].filter(id => !knownToServer.has(id)).slice(-MAX_IDS_A_POST)
    if (missing.length > 0) await post(missing)
  }

  return {
    seenIds: new Set(),
    hydrated: false,
    synced: false,
    pending: [],
    hydrate: async () => {
      const begun = turn
      try {
        const text = await tokenStore.get(SAVED_KEY)
        const saved = text && begun === turn ? textsOf(JSON.parse(text)) : []
        const marked = get().seenIds
        const seenIds = new Set([...saved, ...marked])
        set({ seenIds })
        if (marked.size > 0) save([...seenIds])
      } catch {
        // What was marked in this run still counts.
      }
      set({ hydrated: true })
    },
    sync: async () => {
      if (isSyncing) return
      isSyncing = true
      const begun = turn
      await exchange(begun).catch(() => {})
      if (begun !== turn) return
      isSyncing = false
      set({ synced: true })
    },
    markSeen: ids => {
      if (!ids.some(isNew)) return
      add(ids)
      upload(ids)
    },
    queueSeen: prefixes => {
      if (prefixes.length === 0) return
      const at = Date.now()
      const alive = get().pending.filter(entry => at - entry.at < PREFIX_LIFE_MS)
      set({ pending: [...alive, ...prefixes.map(prefix => ({ prefix, at }))] })
    },
    resolvePending: listedIds => {
      const { pending, markSeen } = get()
      const now = Date.now()
      const alive = pending.filter(({ at }) => now - at < PREFIX_LIFE_MS)
      const matchesOf = ({ prefix }: PendingPrefix) =>
        listedIds.filter(id => id === prefix || id.startsWith(`${prefix}:`))
      const waiting = alive.filter(entry => matchesOf(entry).length === 0)
      // The caller asks after each time it is drawn, and is drawn when this changes.
      if (waiting.length < pending.length) set({ pending: waiting })
      markSeen(alive.flatMap(matchesOf))
    },
  }
})

// The ids hold the dates of a user's people, and tokens: none of them may reach the next user's account.
onUserLeft(() => {
  turn++
  clearTimeout(uploadTimer)
  uploadTimer = undefined
  isSyncing = false
  toUpload.clear()
  knownToServer.clear()
  tokenStore.remove(SAVED_KEY).catch(() => {})
  useNotificationSeenStore.setState({ seenIds: new Set(), pending: [], synced: false })
  if (useAuthStore.getState().token) useNotificationSeenStore.getState().sync()
})

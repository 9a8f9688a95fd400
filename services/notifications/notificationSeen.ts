import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { api } from '@/services/api'
import { onUserChange } from '@/stores/account/auth'

const SAVED_KEY = 'seen_notification_ids'
const SEEN_PATH = '/me/notification-seen'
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

/** The encrypted store takes only so much: what doesn't fit loses its older half. */
async function save(ids: string[]) {
  try {
    await tokenStore.set(SAVED_KEY, JSON.stringify(ids))
  } catch {
    if (ids.length > 1) await save(ids.slice(Math.ceil(ids.length / 2)))
  }
}

const knownToServer = new Set<string>()
onUserChange(() => knownToServer.clear())

const toUpload = new Set<string>()
let uploadTimer: ReturnType<typeof setTimeout> | undefined
let isSyncing = false

async function post(ids: string[]) {
  await api.post(SEEN_PATH, { ids })
  for (const id of ids) knownToServer.add(id)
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

  const exchange = async () => {
    const { data } = await api.get<{ ids?: unknown }>(SEEN_PATH)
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
      try {
        const saved = textsOf(JSON.parse((await tokenStore.get(SAVED_KEY)) ?? '[]'))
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
      await exchange().catch(() => {})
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

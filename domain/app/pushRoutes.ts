import {
  ALIVE_CHECK_PATH,
  deliveryCostsPath,
  joinPath,
  LEDGER_PATH,
  ledgerPath,
  NEW_GUARDIAN_PATH,
  noticeSharePath,
  ownLetterPath,
  personPath,
  receivedLetterPath,
  systemLetterPath,
} from './screenPaths'

export const PUSH_KINDS = [
  'memorial_arrived',
  'system_letter_arrived',
  'notice_share',
  'letter_deferred',
  'letter_due_soon',
  'letter_due_tomorrow',
  'letter_read',
  'letter_liked',
  'schedule_date_changed',
  'narration_done',
  'narration_failed',
  'storage_fee',
  'invite_joined',
  'invite_welcome',
  'invite_linked',
  'invite_reward',
  'recipient_added',
  'schedule_reward',
  'schedule_reward_reverted',
  'delivery_reward',
  'anniversary_soon',
  'trigger_verifying',
  'alive_check',
  'guardian_lost',
  'portrait_suggestion',
  'style_type',
  'ai_usage',
  'words_milestone',
  'portrait_first_registered',
  'voice_first_registered',
  'signature_first_registered',
] as const

/** What happened. */
export type PushKind = (typeof PUSH_KINDS)[number]

const FIELDS = [
  'memorialId',
  'letterId',
  'token',
  'messageId',
  'joinId',
  'recipientId',
  'label',
  'days',
  'kind',
] as const

/** What a push notification says for the app; which fields there are depends on its type. */
export type PushPayload = { type: PushKind } & Partial<Record<(typeof FIELDS)[number], string | number>>

/** Whoever gets hold of a phone's push token can send it anything, and what the user sees of it is kept. */
const isField = (value: unknown): value is string | number =>
  (typeof value === 'string' || typeof value === 'number') && String(value).length <= 200

/** Reads what came with a push; null for one of which this app doesn't know the type. */
export function readPush(data: Record<string, unknown>): PushPayload | null {
  const type = PUSH_KINDS.find(kind => kind === data.type)
  if (!type) return null
  const payload: PushPayload = { type }
  for (const field of FIELDS) {
    const value = data[field]
    if (isField(value)) payload[field] = value
  }
  return payload
}

/** Where a notification leads that names nothing to open. null: it tells of one letter or person, and of nothing without them. */
const PUSH_FALLBACK_ROUTES: Record<PushKind, string | null> = {
  memorial_arrived: null,
  system_letter_arrived: null,
  notice_share: null,
  letter_read: null,
  letter_liked: null,
  schedule_date_changed: null,
  invite_linked: null,
  letter_deferred: '/notifications',
  letter_due_soon: '/notifications',
  letter_due_tomorrow: '/notifications',
  anniversary_soon: '/people',
  trigger_verifying: ALIVE_CHECK_PATH,
  alive_check: ALIVE_CHECK_PATH,
  guardian_lost: NEW_GUARDIAN_PATH,
  portrait_suggestion: '/settings/portrait',
  style_type: '/settings/profile?tab=style',
  delivery_reward: LEDGER_PATH,
  recipient_added: LEDGER_PATH,
  invite_reward: LEDGER_PATH,
  invite_joined: LEDGER_PATH,
  schedule_reward: LEDGER_PATH,
  ai_usage: LEDGER_PATH,
  storage_fee: LEDGER_PATH,
  schedule_reward_reverted: LEDGER_PATH,
  portrait_first_registered: LEDGER_PATH,
  voice_first_registered: LEDGER_PATH,
  signature_first_registered: LEDGER_PATH,
  words_milestone: LEDGER_PATH,
  invite_welcome: '/(tabs)/people',
  narration_failed: '/calendar',
  narration_done: '/calendar',
}

const encoded = encodeURIComponent

/** The screen of the very thing that a notification tells of. */
function namedRoute(payload: PushPayload): string | null {
  const { type, memorialId, letterId, token, messageId, joinId, recipientId, label, days = 1, kind } = payload
  const preview = messageId ? ownLetterPath(messageId) : null
  switch (type) {
    case 'memorial_arrived':
      return memorialId ? receivedLetterPath(memorialId) : null
    case 'notice_share':
      return token ? noticeSharePath(token) : null
    case 'system_letter_arrived':
      return letterId ? systemLetterPath(letterId) : null
    case 'letter_deferred':
    case 'letter_due_soon':
    case 'letter_due_tomorrow':
    case 'narration_done':
    case 'schedule_date_changed':
    case 'letter_read':
    case 'letter_liked':
      return preview
    case 'storage_fee':
      return kind === 'free' ? (preview ?? '/calendar') : null
    case 'invite_joined':
      return joinId ? joinPath(joinId) : null
    case 'invite_welcome':
    case 'invite_linked':
      return recipientId ? personPath(recipientId) : null
    case 'schedule_reward':
      return messageId ? ledgerPath(messageId, type) : null
    case 'delivery_reward':
      return messageId ? deliveryCostsPath(messageId) : null
    case 'anniversary_soon':
      return recipientId && label
        ? `/anniversary-letter?rid=${encoded(recipientId)}&label=${encoded(label)}&days=${encoded(days)}`
        : null
    default:
      return null
  }
}

/** The screen that a tapped notification opens. */
export const routeFor = (payload: PushPayload | null): string | null =>
  payload && (namedRoute(payload) ?? PUSH_FALLBACK_ROUTES[payload.type])

type SeenTargets = {
  ids: string[]
  /** The beginnings of ids that only the list knows in full. */
  prefixes: string[]
}

type Id = string | number | undefined

const item = (start: string, id: Id): SeenTargets => ({ ids: id ? [`${start}:${id}`] : [], prefixes: [] })
const itemsFrom = (...prefixes: string[]): SeenTargets => ({ ids: [], prefixes })
/** Ids that go on with a letter's id and end in a date. */
const datedItems = (messageId: Id, ...starts: string[]) =>
  itemsFrom(...(messageId ? starts.map(start => `${start}:${messageId}`) : []))

/** What of the notification list the user has seen by following a push. */
export function seenTargetsOf(payload: PushPayload): SeenTargets {
  const { type, memorialId, letterId, token, messageId, recipientId, label } = payload
  switch (type) {
    case 'memorial_arrived':
      return item('memorial', memorialId)
    case 'system_letter_arrived':
      return item('system_letter', letterId)
    case 'notice_share':
      return item('notice_share', token)
    case 'schedule_reward':
      return item('schedule_reward', messageId)
    case 'letter_deferred':
      return datedItems(messageId, 'deferred')
    // A letter that waits for a death is listed as "defer".
    case 'letter_due_soon':
      return datedItems(messageId, 'due7', 'defer')
    case 'letter_due_tomorrow':
      return datedItems(messageId, 'due1', 'defer')
    case 'letter_liked':
      return datedItems(messageId, 'liked')
    case 'narration_done':
    case 'narration_failed':
    case 'delivery_reward':
      return datedItems(messageId, type)
    case 'anniversary_soon':
      return recipientId && label ? itemsFrom(`anniv:${recipientId}:${label}`) : itemsFrom()
    case 'trigger_verifying':
      return itemsFrom('trigger:verifying')
    case 'alive_check':
      return itemsFrom('alive_due')
    case 'guardian_lost':
      return itemsFrom('guardian_lost')
    // The list doesn't tell of these.
    case 'letter_read':
    case 'schedule_date_changed':
    case 'portrait_suggestion':
    case 'style_type':
    case 'recipient_added':
    case 'invite_welcome':
    case 'invite_linked':
      return itemsFrom()
    // Listed by the id of an entry in the ledger, which the push doesn't name.
    case 'invite_joined':
    case 'invite_reward':
    case 'schedule_reward_reverted':
    case 'storage_fee':
    case 'ai_usage':
    case 'words_milestone':
    case 'portrait_first_registered':
    case 'voice_first_registered':
    case 'signature_first_registered':
      return itemsFrom()
  }
}

/** What is fetched anew after a push of each type, by the first part of the keys of its queries. */
export const PUSH_INVALIDATIONS: Record<PushKind, string[]> = {
  // The person was in the user's list before.
  invite_welcome: [],
  invite_linked: [],
  system_letter_arrived: ['systemLetters'],
  memorial_arrived: ['memorials'],
  letter_read: ['messages'],
  letter_liked: ['messages'],
  schedule_date_changed: ['messages'],
  narration_done: ['messages'],
  narration_failed: ['messages'],
  letter_deferred: ['messages', 'notifications'],
  letter_due_soon: ['messages', 'notifications'],
  letter_due_tomorrow: ['messages', 'notifications'],
  style_type: ['me-style-type', 'me-style-profile'],
  recipient_added: ['recipients', 'pointTransactions'],
  invite_reward: ['pointTransactions'],
  invite_joined: ['pointTransactions', 'inviteJoins'],
  words_milestone: ['pointTransactions'],
  voice_first_registered: ['pointTransactions'],
  delivery_reward: ['pointTransactions', 'messages'],
  schedule_reward: ['pointTransactions', 'messages'],
  schedule_reward_reverted: ['pointTransactions', 'messages'],
  storage_fee: ['pointTransactions', 'storageFee'],
  ai_usage: ['pointTransactions', 'ai-usage'],
  portrait_first_registered: ['portrait', 'pointTransactions'],
  portrait_suggestion: ['portrait'],
  signature_first_registered: ['signatures', 'pointTransactions'],
  anniversary_soon: ['recipients'],
  notice_share: ['noticeShares'],
  alive_check: ['trigger'],
  guardian_lost: ['guardians'],
  trigger_verifying: ['trigger'],
}

/** What any push that arrives while the app runs may have changed. */
export const PUSH_ARRIVAL_INVALIDATIONS = [
  'messages',
  'notifications',
  'memorials',
  'systemLetters',
  'noticeShares',
  'pointTransactions',
]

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

/** Where a notification leads that names nothing to open. */
const PUSH_FALLBACK_ROUTES: Partial<Record<PushKind, string>> = {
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
  payload && (namedRoute(payload) ?? PUSH_FALLBACK_ROUTES[payload.type] ?? null)

/** How the notification list names what a push tells of: a first part, and the field that holds the rest. */
const FEED_IDS: Partial<Record<PushKind, [start: string, field: 'memorialId' | 'letterId' | 'token' | 'messageId']>> = {
  memorial_arrived: ['memorial', 'memorialId'],
  system_letter_arrived: ['system_letter', 'letterId'],
  notice_share: ['notice_share', 'token'],
  schedule_reward: ['schedule_reward', 'messageId'],
}

/** The first parts of ids that go on with a letter's id and end in a date. A letter that waits for a death is listed as "defer". */
const DATED_FEED_IDS: Partial<Record<PushKind, string[]>> = {
  delivery_reward: ['delivery_reward'],
  letter_deferred: ['deferred'],
  letter_due_soon: ['due7', 'defer'],
  letter_due_tomorrow: ['due1', 'defer'],
  letter_liked: ['liked'],
  narration_done: ['narration_done'],
  narration_failed: ['narration_failed'],
}

type SeenTargets = {
  ids: string[]
  /** The beginnings of ids that only the list knows in full. */
  prefixes: string[]
}

/** What of the notification list the user has seen by following a push. */
export function seenTargetsOf(payload: PushPayload): SeenTargets {
  const { type, messageId, recipientId, label } = payload
  if (type === 'trigger_verifying') return { ids: [], prefixes: ['trigger:verifying'] }
  if (type === 'guardian_lost') return { ids: [], prefixes: ['guardian_lost'] }
  if (type === 'alive_check') return { ids: [], prefixes: ['alive_due'] }
  const starts = DATED_FEED_IDS[type]
  if (starts && messageId) return { ids: [], prefixes: starts.map(start => `${start}:${messageId}`) }
  if (type === 'anniversary_soon' && recipientId && label) {
    return { ids: [], prefixes: [`anniv:${recipientId}:${label}`] }
  }
  const [start, field] = FEED_IDS[type] ?? []
  const id = field && payload[field]
  return { ids: id ? [`${start}:${id}`] : [], prefixes: [] }
}

/** What is fetched anew after a push of each type, by the first part of the keys of its queries. */
export const PUSH_INVALIDATIONS: Partial<Record<PushKind, string[]>> = {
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

/*
 * Builds letters, people and a circle for the mailbox tests, with a fixed present so that arrival
 * doesn't depend on the clock. Each builder fills in plain defaults and spreads the given fields
 * last, so a test states just what matters to it and can override anything, even the id.
 */
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import type { Circle } from './senders'

/**
 * Later than whatever `at` gives for days 1 to 30, so a letter needs an explicit `arrivedAt` to be
 * still on its way.
 */
export const NOW = new Date('2026-12-01T00:00:00Z')
/** A day of the month before `NOW`. */
export const at = (day: number) => `2026-11-${String(day).padStart(2, '0')}T00:00:00.000Z`

export const someone = (id: string, name: string, phone: string | null = null, relation = ''): Recipient => ({
  id,
  name,
  phone,
  relation,
  avatarUrl: null,
  gallery: [],
  anniversaries: [],
})
export const MOTHER = someone('m', '엄마', '01012345678')
/**
 * The tests rely on the mother being known here: her name on a stranger's letter then counts as a
 * copy.
 */
export const CIRCLE: Circle = {
  me: { label: '지금의 나', avatarUrl: 'me.jpg' },
  people: [MOTHER],
}

/** Each of these letters has its id for a title. */
export const received = (id: string, day: number, letter: Partial<Memorial>): Memorial => ({
  id,
  title: id,
  body: '',
  fromName: '',
  senderId: '',
  writtenAt: at(day),
  createdAt: at(day),
  gallery: [],
  ...letter,
})
/**
 * `day` sets the last change, not the creation or the sending. With no delivery mode or date
 * given, the letter counts as a draft despite its status. Passing `recipients` in `letter`
 * replaces `to`.
 */
export const written = (id: string, day: number, letter: Partial<Message>, to = MOTHER): Message => ({
  id,
  title: id,
  body: '',
  recipients: [to],
  attachments: [],
  status: 'scheduled',
  createdAt: at(1),
  updatedAt: at(day),
  ...letter,
})
export const fromService = (id: string, day: number, letter: Partial<SystemLetter> = {}): SystemLetter => ({
  id,
  title: id,
  body: '',
  writtenAt: at(day),
  createdAt: at(day),
  stationery: 'plain',
  attachments: [],
  likedAt: null,
  reaction: null,
  ...letter,
})

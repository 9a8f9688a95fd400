/*
 * Checks which badge label wins when a letter's status, reading and delivery mode point to
 * different ones.
 */
import { badgeFor, type DeliveryState } from './deliveryBadge'

/**
 * Spread into several cases to show that a read time alone doesn't decide: a failed or again
 * scheduled status overrides it.
 */
const read = { status: 'sent', readAt: '2026-11-01T00:00:00Z' }

test.each<[string, DeliveryState, string]>([
  ['a failure, whatever else is known', { ...read, status: 'failed' }, '실패'],
  ['some of three have read', { ...read, readCount: 2, readTotal: 3 }, '2명 읽음'],
  ['all have read', { ...read, readCount: 3, readTotal: 3 }, '읽음'],
  ['a promise that was delivered', { status: 'sent', deliveryMode: 'age' }, '보냄'],
  ['a yearly letter that waits again', { ...read, status: 'scheduled', deliveryMode: 'after_death_yearly' }, '매년'],
  ['a dated letter', { deliveryMode: 'date' }, '예정'],
])('%s', (_, letter, label) => expect(badgeFor(letter).label).toBe(label))

/*
 * Runs raw push data through readPush and passes the result to routeFor or seenTargetsOf, so the
 * cases cover the reading of fields as well as the choice made from them. A field that is missing
 * or refused in reading leaves the route to the fallback of its type.
 */
import { readPush, routeFor, seenTargetsOf } from './pushRoutes'

/**
 * Written out instead of imported, so that a change of the ledger's path shows up here.
 */
const MONEY = '/settings/points?tab=all'
// An object or a text of 201 characters is dropped in reading, which leaves memorial_arrived with
// its null fallback. A missing `days` becomes 1, but a given 0 must stay 0.
test.each([
  [{ type: 'memorial_arrived', memorialId: 'm/1' }, '/memorial/m%2F1'],
  [{ type: 'memorial_arrived', memorialId: 17 }, '/memorial/17'],
  [{ type: 'memorial_arrived' }, null],
  [{ type: 'memorial_arrived', memorialId: { id: 'm' } }, null],
  [{ type: 'memorial_arrived', memorialId: 'm'.repeat(201) }, null],
  [{ type: 'notice_share', token: 't' }, '/notice-share/t'],
  [{ type: 'system_letter_arrived', letterId: 's' }, '/notice/s'],
  [{ type: 'letter_read', messageId: 'a&b' }, '/receive/preview?id=a%26b'],
  [{ type: 'letter_due_soon' }, '/notifications'],
  [{ type: 'narration_failed', messageId: 'l' }, '/calendar'],
  [{ type: 'storage_fee', kind: 'free', messageId: 'l' }, '/receive/preview?id=l'],
  [{ type: 'storage_fee', kind: 'free' }, '/calendar'],
  [{ type: 'storage_fee', kind: 'charged', messageId: 'l' }, MONEY],
  [{ type: 'invite_joined', joinId: 'j' }, '/people/join?id=j'],
  [{ type: 'invite_joined' }, MONEY],
  [{ type: 'invite_welcome', recipientId: 'p' }, '/people/add?id=p'],
  [{ type: 'invite_linked' }, null],
  [
    { type: 'delivery_reward', messageId: 'l' },
    `${MONEY}&highlight=l&highlightReason=letter_send,delivery_reward,narration_generation`,
  ],
  [
    { type: 'anniversary_soon', recipientId: 'p', label: '첫 만남' },
    `/anniversary-letter?rid=p&label=${encodeURIComponent('첫 만남')}&days=1`,
  ],
  [{ type: 'anniversary_soon', recipientId: 'p', label: 'x', days: 0 }, '/anniversary-letter?rid=p&label=x&days=0'],
  [{ type: 'anniversary_soon', recipientId: 'p' }, '/people'],
  [{ type: 'constructor' }, null],
  [{}, null],
])('%j opens %s', (data, route) => expect(routeFor(readPush(data))).toBe(route))

// A letter due tomorrow gives two prefixes, as the list may hold it under due1 or defer. An
// anniversary needs both person and label, or it gives none.
test.each([
  [{ type: 'memorial_arrived', memorialId: 1 }, ['memorial:1'], []],
  [{ type: 'letter_due_tomorrow', messageId: 'l' }, [], ['due1:l', 'defer:l']],
  [{ type: 'letter_deferred', messageId: 'l' }, [], ['deferred:l']],
  [{ type: 'delivery_reward', messageId: 'l' }, [], ['delivery_reward:l']],
  [{ type: 'anniversary_soon', recipientId: 'p', label: '생일' }, [], ['anniv:p:생일']],
  [{ type: 'anniversary_soon', recipientId: 'p' }, [], []],
  [{ type: 'alive_check' }, [], ['alive_due']],
  [{ type: 'trigger_verifying' }, [], ['trigger:verifying']],
  [{ type: 'letter_read', messageId: 'l' }, [], []],
  [{ type: 'letter_liked' }, [], []],
])('%j has %j and %j seen', (data, ids, prefixes) => {
  const push = readPush(data)
  // For an unknown type `push` is null and is itself compared, so the case fails without calling
  // seenTargetsOf.
  expect(push && seenTargetsOf(push)).toEqual({ ids, prefixes })
})

import { z } from 'zod'
import { phoneDigits } from '@/domain/people/contacts'
import type { BlockEntry } from '@/domain/records/people/block'
import type { UserRow } from '@/server/core/requests/auth'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { newId } from '@/server/core/tokens/ids'
import { sha256 } from '@/server/core/tokens/sha256'
import { hiddenContacts } from '@/server/people/hidden'
import { NAMELESS, peopleAt } from '@/server/people/people'
import { senderAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { addressesOf, formerAddressesOf, userAt, userByPhone } from '@/server/users/addresses'
import { isReleased } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { calledMemorial, type ReceivedRow } from './received'

const KIND = 'block'

/** It holds for accounts, so that another number doesn't help. Whoever has none, or none any more, may come back by these addresses. */
type Block = BlockEntry & { accounts: string[]; addresses: string[] }

/** Whose account it is stays here: not everybody wants to be found by their number. */
const blockAnswer = ({ id, phone, name }: Block): BlockEntry => ({ id, phone, name })

/** Whether a user has blocked an account, or an address of somebody without one. */
export const hasBlocked = ({ items }: Service, userId: string, them: string) =>
  items.list<Block>(userId, KIND).some(({ accounts, addresses }) => [...accounts, ...addresses].includes(them))

/** Whether one of two users has blocked the other. Then neither hears of the other, sees their picture or gets their new number. */
export const areApart = (service: Service, oneId: string | null, otherId: string | null) =>
  !!oneId && !!otherId && (hasBlocked(service, oneId, otherId) || hasBlocked(service, otherId, oneId))

/** Who wrote a letter that shows no number: they can be answered only by their account, unless a block keeps the two apart. */
export function numberlessWriter(service: Service, userId: string, letterId: string) {
  const letter = service.db.one<ReceivedRow>('select * from received where id = ? and userId = ?', letterId, userId)
  const writerId = letter && !letter.data.senderPhone ? letter.fromUserId : null
  return writerId === userId || areApart(service, userId, writerId) ? null : writerId
}

/**
 * Of whoever has no account, and so can block nobody. It lies at their address, and becomes a block once they sign up. It
 * names the account that they refuse, and once that is gone the addresses by which its owner may come back.
 */
const REFUSAL = 'refusal'

export const hasRefused = (service: Service, address: string, writerId: string) =>
  service.items.get(address, REFUSAL, writerId) !== null || hasBlocked(service, address, writerId)

export function refuse({ items }: Service, address: string, writerId: string, isRefused: boolean) {
  if (isRefused) return items.put(address, REFUSAL, writerId, writerId)
  items.remove(address, REFUSAL, writerId)
  for (const { id, accounts } of items.list<Block>(address, KIND))
    if (accounts.includes(writerId)) items.remove(address, KIND, id)
}

/** Whether whoever has this address, or account, has blocked a user. The outbox asks it of every message. */
export function isShutOut(service: Service, userId: string, receiver: string) {
  const account = userAt(service, receiver)
  return account ? hasBlocked(service, account.id, userId) : hasRefused(service, receiver, userId)
}

/** Who sends something. An account that is gone has left its number with the letter. */
type Sender = { fromUserId: string | null; fromPersonId?: string | null; phone?: string | null }

/**
 * What becomes of something that one user sends another. It arrives ("open"), is held back until the receiver wants such
 * letters ("held"), never comes ("closed"), or waits outside for a receiver who is about to leave ("away"). What the dead
 * have left is kept from those who have blocked them, who don't hear of it until they unblock them ("kept").
 */
export function passage(
  service: Service,
  { fromUserId, fromPersonId = null, phone }: Sender,
  receiver: UserRow,
): 'open' | 'held' | 'kept' | 'away' | 'closed' {
  const { db, items } = service
  if (fromUserId === receiver.id) return 'open'
  if (fromUserId && hasBlocked(service, receiver.id, fromUserId))
    return isReleased(service, fromUserId) ? 'kept' : 'closed'
  if (!fromUserId && phone && hasBlocked(service, receiver.id, phone)) return 'kept'
  if (receiver.withdrawnAt) return 'away'
  const isWanted = {
    all: () => true,
    scheduled: () => senderAmong(db, receiver.id, { fromUserId, fromPersonId }) !== null,
    contacts: () => !!phone && items.get(receiver.id, 'contactHash', sha256(phone)) !== null,
    none: () => false,
  }[receiver.data.receivePref ?? 'all']
  return isWanted() ? 'open' : 'held'
}

/** Blocks and refusals follow whom they are meant for: to an account made with one of their addresses, and out of one that is deleted. */
function followBlocked(service: Service) {
  const { db, items, accountEvents } = service
  const renameRefused = (known: string[], names: string[]) => {
    for (const { userId: address, key } of db.all<{ userId: string; key: string }>(
      `select userId, key from items where kind = '${REFUSAL}'`,
    )) {
      if (!known.includes(key)) continue
      refuse(service, address, key, false)
      for (const name of names) refuse(service, address, name, true)
    }
  }
  const change = (changed: (block: Block, userId: string) => Partial<Block> | undefined) => {
    for (const { userId, data } of db.all<{ userId: string; data: Block }>(
      `select * from items where kind = '${KIND}'`,
    )) {
      const changes = changed(data, userId)
      if (changes) items.put(userId, KIND, data.id, { ...data, ...changes })
    }
  }
  // First of all, since others send news of the new account.
  accountEvents.prependListener('addresses', accountId => {
    const own = addressesOf(db, accountId)
    change(({ accounts, addresses }) =>
      addresses.some(address => own.includes(address))
        ? { accounts: [...accounts, accountId], addresses: addresses.filter(address => !own.includes(address)) }
        : undefined,
    )
    renameRefused(own, [accountId])
  })
  accountEvents.on('removed', accountId => {
    // Letters come by text to whoever has no account any more, and none from whom they have blocked. These blocks name
    // nobody: the number may have another holder one day.
    for (const known of items.list<Block>(accountId, KIND))
      for (const own of addressesOf(db, accountId))
        items.put(own, KIND, known.id, { ...known, name: NAMELESS, phone: '' })
    const used = [...addressesOf(db, accountId), ...formerAddressesOf(db, accountId)]
    renameRefused([accountId], used)
    change(({ accounts, addresses }, userId) => {
      if (!accounts.includes(accountId)) return
      // Without the account nothing would keep them back any more.
      db.run("delete from received where userId = ? and fromUserId = ? and state = 'held'", userId, accountId)
      return { accounts: accounts.filter(id => id !== accountId), addresses: [...new Set([...addresses, ...used])] }
    })
  })
}

const senderSchema = z.object({
  name: z.string().max(200),
  phone: z.string().max(30).optional(),
  memorialId: z.string().optional(),
})

const reportSchema = z.object({
  memorialId: z.string(),
  reason: z.enum(['spam', 'harassment', 'fraud', 'sexual', 'privacy', 'other']),
  detail: z.string().trim().max(200).nullish(),
  alsoBlock: z.boolean(),
})

/** Senders whom the user doesn't want to hear from, and letters that the user reports. */
export function blockCalls(service: Service) {
  const { http, db, items, clock, accountEvents } = service
  const { blocks, reports } = ENDPOINTS
  followBlocked(service)

  const block = (userId: string, blocked: Omit<Block, 'id'>) => {
    const isSame = ({ accounts, addresses }: Block) =>
      accounts.some(id => blocked.accounts.includes(id)) ||
      addresses.some(address => blocked.addresses.includes(address))
    const known = items.list<Block>(userId, KIND).find(isSame)
    const added = known ?? { id: newId(), ...blocked }
    items.put(userId, KIND, added.id, added)
    return added
  }

  // Before the letters that wait there are handed over.
  accountEvents.prependListener('addresses', accountId => {
    for (const address of addressesOf(db, accountId)) {
      for (const { id, ...known } of items.list<Block>(address, KIND)) {
        items.remove(address, KIND, id)
        if (!known.accounts.includes(accountId)) block(accountId, known)
      }
      for (const refused of items.list<string>(address, REFUSAL)) {
        refuse(service, address, refused, false)
        if (refused === accountId) continue // it was an address of their own
        const writer = findUser(service, refused)
        const who = writer ? { accounts: [refused], addresses: [] } : { accounts: [], addresses: [refused] }
        const phone = writer ? writer.phone : !refused.includes('@') && refused
        block(accountId, { name: writer?.data.name || NAMELESS, phone: phone || '', ...who })
      }
    }
  })

  const senderOf = (call: RecordCall, memorialId: string) => {
    const { fromUserId, data } = calledMemorial(service, { ...call, params: { id: memorialId } })
    const phone = data.senderPhone ?? ''
    // The user's own selves and pets can't be blocked.
    if (fromUserId === call.user.id || !(fromUserId || phone)) throw notFound()
    const who = fromUserId ? { accounts: [fromUserId], addresses: [] } : { accounts: [], addresses: [phone] }
    return { name: data.fromName, phone, ...who }
  }

  /** The number may be that of one of the user's people, and have another holder by now. */
  const accountWith = (userId: string, phone: string) => {
    const [person] = peopleAt(db, userId, phone)
    return person ? person.accountId : (userByPhone(service, phone)?.id ?? null)
  }

  http.get(blocks.list, {}, ({ user, showPrivate }) => {
    const isHidden = hiddenContacts(db, user.id)
    const isNamed = ({ accounts, addresses }: Block) =>
      showPrivate || !(isHidden(null, ...addresses) || accounts.some(id => isHidden(id)))
    return { blocks: items.list<Block>(user.id, KIND).filter(isNamed).map(blockAnswer) }
  })

  http.post(blocks.add, { body: senderSchema }, call => {
    const { user, body } = call
    const { name, phone = '', memorialId } = body
    if (memorialId) {
      return { block: blockAnswer(block(user.id, { ...senderOf(call, memorialId), name })) }
    }
    const digits = phoneDigits(phone)
    if (!digits) throw new Refusal(400, 'no_sender')
    const accountId = accountWith(user.id, digits)
    const who = accountId ? { accounts: [accountId], addresses: [] } : { accounts: [], addresses: [digits] }
    return { block: blockAnswer(block(user.id, { phone: digits, name, ...who })) }
  })

  http.delete(blocks.delete(':id'), {}, ({ user, params }) => {
    if (!items.remove(user.id, KIND, params.id)) throw notFound()
    accountEvents.emit('unblocked', user.id)
  })

  http.post(reports.add, { body: reportSchema }, call =>
    db.tx(() => {
      const { alsoBlock, ...report } = call.body
      const sender = senderOf(call, report.memorialId)
      const id = newId()
      items.put(call.user.id, 'report', id, { id, ...report, senderId: sender.accounts[0], at: clock.iso() })
      if (alsoBlock) block(call.user.id, sender)
    }),
  )
}

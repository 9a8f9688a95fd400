import { withNimGa } from '@/domain/people/names'
import { DAY_MS } from '@/domain/time/calendarDay'
import { INVITE_REWARD_ML, INVITEE_BONUS_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import { areApart } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { addressesOf } from '@/server/users/addresses'
import { isTakenForDead } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { NAMELESS, personAnswer } from './people'
import { isKnownDead } from './proposed'
import { personWithAccount } from './senders'

const NEWCOMER_MS = 3 * DAY_MS

/**
 * What brought a new user here: somebody's invitation, or a letter that was waiting for them. Whoever has only opened the
 * "link" of an invitation, and maybe answered "later", has told the inviter nothing of themselves.
 */
type Start = { inviterId: string; by: 'invite' | 'link' | 'letter'; joinId?: string }

const startOf = ({ items }: Service, userId: string) => items.get<Start>(userId, 'start', 'first')

/** Whether the user signed up with another name of a mailbox that has an account: mail to a+1@ and a+2@ reaches a@. */
function isSecondAccount({ db }: Service, { id, phone }: UserRow) {
  const inboxOf = (address: string) => address.replace(/\+[^@]*/, '')
  const inboxes = phone ? [] : addressesOf(db, id).map(inboxOf)
  return inboxes.some(inbox =>
    db
      .all<{ address: string }>(
        'select address from emails where userId <> ? and address like ?',
        id,
        inbox.replace('@', '%@'),
      )
      .some(({ address }) => inboxOf(address) === inbox),
  )
}

/**
 * Remembers who brought a newcomer, and tells whether it was them: the first one counts, so nobody is paid for twice. A link
 * counts until something else does.
 */
export function startedWith(service: Service, user: UserRow, start: Start): boolean {
  const { db, items, clock } = service
  const isNewcomer = clock.now().getTime() - Date.parse(user.createdAt) < NEWCOMER_MS
  const wasHereBefore = db.one('select id from users where id = ? and createdAt < ?', start.inviterId, user.createdAt)
  if (!isNewcomer || !wasHereBefore || (startOf(service, user.id)?.by ?? 'link') !== 'link') return false
  if (isSecondAccount(service, user)) return false
  items.put(user.id, 'start', 'first', start)
  return true
}

/** Whether it was this user who brought the account here, and may know it. */
export function hasBrought(service: Service, userId: string, accountId: string) {
  const start = startOf(service, accountId)
  return start?.inviterId === userId && start.by !== 'link'
}

/** Whoever joined is one of the inviter's people now: what the reward offers leads to them. */
export const nameInReward = ({ db }: Service, inviterId: string, joinId: string, personId: string) =>
  db.run(
    `update ledger set data = json_set(json_remove(data, '$.inviteJoinId'), '$.inviteRecipientId', ?)
      where userId = ? and reason = 'invite_reward' and data ->> 'inviteJoinId' = ?`,
    personId,
    inviterId,
    joinId,
  )

/** Nobody brings themselves: the reward goes back when inviter and newcomer turn out to be one person. */
export function takeBackReward(service: Service, inviterId: string, newcomerId: string) {
  const { ledger } = service
  if (startOf(service, newcomerId)?.inviterId !== inviterId || !ledger.has(newcomerId, 'invite_joined')) return
  const takeBack = (userId: string, reason: string, paidMl: number) => {
    const ml = Math.min(paidMl, ledger.balance(userId))
    if (ml > 0) ledger.book(userId, reason, -ml, { label: '초대 보상' })
  }
  takeBack(inviterId, 'invite_reward', INVITE_REWARD_ML)
  takeBack(newcomerId, 'invite_joined', INVITEE_BONUS_ML)
}

/** Pays both once the newcomer has shared a first letter, whichever of letter and invitation came first. */
export function rewardFirstLetter(service: Service, userId: string) {
  const { db, ledger, outbox } = service
  const start = startOf(service, userId)
  const hasWritten = () => db.one('select id from letters where userId = ? and sentAt is not null limit 1', userId)
  if (!start || start.inviterId === userId || ledger.has(userId, 'invite_joined') || !hasWritten()) return

  const [user, inviter] = [findUser(service, userId), findUser(service, start.inviterId)]
  if (!user || !inviter) return
  const inviterAsPerson = personWithAccount(db, user.id, inviter.id)
  ledger.book(user.id, 'invite_joined', INVITEE_BONUS_ML, {
    label: start.by === 'letter' ? '받은 편지로 시작' : '초대 보상',
    recipientId: inviterAsPerson?.id,
    recipientName: inviterAsPerson?.name ?? inviter.data.name,
  })
  // The reward would tell that they write.
  if (areApart(service, user.id, inviter.id)) return
  const noted = start.by === 'link' ? null : personWithAccount(db, inviter.id, user.id)
  // A letter to the dead may bring whoever has their number now.
  const userAsPerson = noted && isKnownDead(service, noted) ? null : noted
  // Whoever has left and comes back is the same person, and brings the reward once.
  const isRewarded =
    userAsPerson &&
    db.one(
      "select id from ledger where userId = ? and reason = 'invite_reward' and personId = ?",
      inviter.id,
      userAsPerson.id,
    )
  if (isRewarded) return
  // Whoever merely has the number that a letter went to has not told the inviter their name.
  const name = userAsPerson?.name ?? (start.by === 'invite' ? user.data.name : undefined)
  const welcomed = userAsPerson
    ? { inviteRecipientId: userAsPerson.id }
    : start.joinId && { inviteJoinId: start.joinId }
  ledger.book(inviter.id, 'invite_reward', INVITE_REWARD_ML, {
    label: start.by === 'letter' ? '내가 보낸 편지로 시작' : '초대 보상',
    recipientId: userAsPerson?.id,
    recipientName: name,
    ...(welcomed && { inviteWelcome: 'ready', ...welcomed }),
  })
  // A letter left behind can bring somebody here, of which a phone that the family keeps doesn't tell.
  if (isTakenForDead(service, inviter.id)) return
  const text = `${withNimGa(userAsPerson ? personAnswer(userAsPerson) : name || NAMELESS)} 첫 편지를 써서 벨루 ${INVITE_REWARD_ML}ml가 늘어났어요`
  outbox.push(inviter.id, { type: 'invite_reward', from: user.id, recipientId: userAsPerson?.id }, '벨루', text)
}

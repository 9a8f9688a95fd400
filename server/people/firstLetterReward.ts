import { withNimGa } from '@/domain/korean/koreanParticles'
import { DAY_MS } from '@/domain/time/calendarDay'
import { INVITE_REWARD_ML, INVITEE_BONUS_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import type { Service } from '@/server/service'
import { findUser } from '@/server/users/user'
import { NAMELESS, personWithAccount } from './people'

const NEWCOMER_MS = 3 * DAY_MS

/** What brought a new user here: somebody's invitation, or a letter that was waiting for them. */
type Start = { inviterId: string; by: 'invite' | 'letter'; joinId?: string }

/** Remembers who brought a newcomer, and tells whether it was them: the first one counts, so nobody is paid for twice. */
export function startedWith({ db, items, clock }: Service, user: UserRow, start: Start): boolean {
  const isNewcomer = clock.now().getTime() - Date.parse(user.createdAt) < NEWCOMER_MS
  const wasHereBefore = db.one('select id from users where id = ? and createdAt < ?', start.inviterId, user.createdAt)
  if (!isNewcomer || !wasHereBefore || items.get(user.id, 'start', 'first')) return false
  items.put(user.id, 'start', 'first', start)
  return true
}

/** Whether it was this user who brought the account here. */
export const hasBrought = ({ items }: Service, userId: string, accountId: string) =>
  items.get<Start>(accountId, 'start', 'first')?.inviterId === userId

/** Pays both once the newcomer has shared a first letter, whichever of letter and invitation came first. */
export function rewardFirstLetter(service: Service, userId: string) {
  const { db, items, ledger, outbox } = service
  const start = items.get<Start>(userId, 'start', 'first')
  const hasWritten = () => db.one('select id from letters where userId = ? and sentAt is not null limit 1', userId)
  if (!start || ledger.has(userId, 'invite_joined') || !hasWritten()) return

  const [user, inviter] = [findUser(service, userId), findUser(service, start.inviterId)]
  if (!user || !inviter) return
  const userAsPerson = personWithAccount(db, inviter.id, user.id)
  const inviterAsPerson = personWithAccount(db, user.id, inviter.id)
  // Whoever has left and comes back is the same person, and brings the reward once.
  const isRewarded =
    userAsPerson &&
    db.one(
      "select id from ledger where userId = ? and reason = 'invite_reward' and personId = ?",
      inviter.id,
      userAsPerson.id,
    )
  if (!isRewarded) {
    ledger.book(inviter.id, 'invite_reward', INVITE_REWARD_ML, {
      label: start.by === 'letter' ? '내가 보낸 편지로 시작' : '초대 보상',
      recipientId: userAsPerson?.id,
      recipientName: userAsPerson?.name ?? user.data.name,
      inviteWelcome: 'ready',
      ...(userAsPerson ? { inviteRecipientId: userAsPerson.id } : { inviteJoinId: start.joinId }),
    })
    const name = userAsPerson?.name || user.data.name || NAMELESS
    const text = `${withNimGa(name)} 첫 편지를 써서 벨루 ${INVITE_REWARD_ML}ml가 늘어났어요`
    outbox.push(inviter.id, { type: 'invite_reward', from: user.id, recipientId: userAsPerson?.id }, '벨루', text)
  }
  ledger.book(user.id, 'invite_joined', INVITEE_BONUS_ML, {
    label: start.by === 'letter' ? '받은 편지로 시작' : '초대 보상',
    recipientId: inviterAsPerson?.id,
    recipientName: inviterAsPerson?.name ?? inviter.data.name,
  })
}

import { z } from 'zod'
import { withNimGa } from '@/domain/people/names'
import type { InviteJoin, InviteJoinDetail } from '@/domain/records/people/invite'
import { birthday } from '@/domain/time/age'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import type { Caller } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { everyMorning } from '@/server/core/time/everyMorning'
import { newId, newInviteCode } from '@/server/core/tokens/ids'
import { linkBehind, linkToken } from '@/server/core/tokens/links'
import { areApart, passage } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { findUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { rewardFirstLetter, startedWith } from './firstLetterReward'
import { addPerson, isNameTaken, NAMELESS, peopleAt, peopleOf, personAsSeen, personById, recordsOf } from './people'
import { isKnownDead } from './proposed'
import { personWithAccount, whoIs } from './senders'

/** An invitation that the inviter sends in their own words, for everybody or for the holder of one phone alone. */
export function inviteLink(service: Service, inviter: UserRow, phone = '') {
  const code = linkToken(service.db, 'invite', inviter.id, phone, newInviteCode)
  return { code, text: `벨루로 편지 주고받을래요?\n${publicUrl(service, `/i/${code}`)}` }
}

/** Who invites with a code, and whether it is meant for this user; null when it can't be opened any more. */
export function invitation(service: Service, code: string | undefined, user?: UserRow) {
  const { db } = service
  const link = linkBehind(db, 'invite', code)
  const inviter = link && db.one<UserRow>('select * from users where id = ? and withdrawnAt is null', link.userId)
  if (!inviter) return null
  const phone = link.subjectId
  // The number may have another holder since the inviter noted it.
  const [invited] = phone ? peopleAt(db, inviter.id, phone) : []
  const isMeant = invited ? invited.accountId === user?.id : !phone || phone === user?.phone
  return { inviter, isMeant }
}

/** Someone who accepted the user's invitation. */
type Join = { id: string; userId: string; createdAt: string }

/** Those who accepted and were never among the user's people: one who was removed must not be offered again. */
function openJoins(service: Service, inviterId: string) {
  const { db, items } = service
  const known = new Set(peopleOf(db, inviterId).map(person => person.accountId))
  return items.list<Join>(inviterId, 'inviteJoin').flatMap(({ id, userId, createdAt }) => {
    const joined = known.has(userId) || areApart(service, userId, inviterId) ? null : findUser(service, userId)
    return joined ? { id, createdAt, joined } : []
  })
}

export const openJoin = (service: Service, userId: string, joinId: string | undefined) =>
  openJoins(service, userId).find(join => join.id === joinId)

type OpenJoin = ReturnType<typeof openJoins>[number]

const joinAnswer = ({ id, createdAt, joined }: OpenJoin): InviteJoin => ({
  id,
  name: joined.data.name || NAMELESS,
  gender: joined.data.gender,
  createdAt,
})
const joinDetail = (join: OpenJoin): InviteJoinDetail => ({ ...joinAnswer(join), phone: join.joined.phone })

const birthYear = ({ data }: UserRow) => birthday(data.birthdate)?.getFullYear() ?? Number.NaN

/** Most invite their friends. To a parent or a boss, who may share the same link, one stays polite. */
function isFriend({ db }: Service, inviter: UserRow, user: UserRow) {
  const noted = personWithAccount(db, inviter.id, user.id)?.data.relation ?? '친구'
  return noted === '친구' && Math.abs(birthYear(inviter) - birthYear(user)) <= 5
}

function accept(service: Service, caller: Caller, inviter: UserRow) {
  const { db, items, clock, outbox, accountEvents } = service
  const { user } = caller

  const freeName = (name: string, count = 1): string => {
    const candidate = count === 1 ? name : `${name} ${count}`
    return isNameTaken(db, caller, candidate) ? freeName(name, count + 1) : candidate
  }

  const known = personWithAccount(db, user.id, inviter.id)
  const personId =
    known?.id ??
    addPerson(service, user.id, {
      name: freeName(inviter.data.name || NAMELESS),
      phone: inviter.phone,
      gender: inviter.data.gender,
      avatarUrl: inviter.data.avatarUrl,
      linkedUserId: inviter.id,
      ...(isFriend(service, inviter, user) && { relation: '친구' }),
    })

  const hadJoined = items.list<Join>(inviter.id, 'inviteJoin').some(join => join.userId === user.id)
  if (!hadJoined) {
    const join: Join = { id: newId(), userId: user.id, createdAt: clock.iso() }
    items.put(inviter.id, 'inviteJoin', join.id, join)
    const joinId = openJoin(service, inviter.id, join.id)?.id
    const text = `${withNimGa(whoIs(db, inviter.id, user))} 초대를 받아들였어요`
    outbox.push(inviter.id, { type: 'invite_joined', from: user.id, joinId }, '벨루', text)
    startedWith(service, user, { inviterId: inviter.id, by: 'invite', joinId: join.id })
    rewardFirstLetter(service, user.id)
  }
  accountEvents.emit('person', user.id, personId)

  return { status: known ? 'already' : 'added', recipient: personAsSeen(db, caller, personId) }
}

/** Someone whom a user has invited by their phone or e-mail address has made an account with it. */
function welcomeInvited(service: Service, userId: string) {
  const { db, outbox } = service
  const user = findUser(service, userId)
  // Of one who was invited and has died since, somebody else has the number.
  const inviters = recordsOf(db, userId).filter(person => person.data.invitedAt && !isKnownDead(service, person))
  for (const person of inviters) {
    if (!user || !startedWith(service, user, { inviterId: person.userId, by: 'invite' })) continue
    const text = `${withNimGa({ ...person.data, name: person.name })} 초대를 받아 벨루를 시작했어요`
    outbox.push(person.userId, { type: 'invite_joined', from: userId, recipientId: person.id }, '벨루', text)
  }
}

type Reward = { id: string; data: { inviteJoinId?: string; inviteRecipientId?: string } }

export const isGreeted = ({ items }: Service, userId: string, accountId: string) =>
  items.get(userId, 'greeted', accountId) !== null

/** Greets someone whom the user brought here, once, and marks the reward that offered it. */
function greet(service: Service, user: UserRow, named: { txId?: string; recipientId?: string }) {
  const { db, items, clock, outbox } = service
  const accountOf = (personId: string | undefined) => personById(db, user.id, personId)?.accountId
  const newcomerOf = ({ data }: Reward) =>
    data.inviteJoinId
      ? items.get<Join>(user.id, 'inviteJoin', data.inviteJoinId)?.userId
      : accountOf(data.inviteRecipientId)

  const rewards = db.all<Reward>("select id, data from ledger where userId = ? and reason = 'invite_reward'", user.id)
  const reward = rewards.find(({ id }) => id === named.txId)
  const newcomerId = reward ? newcomerOf(reward) : accountOf(named.recipientId)
  if (!newcomerId) throw notFound()
  if (isGreeted(service, user.id, newcomerId)) return { already: true }

  items.put(user.id, 'greeted', newcomerId, { at: clock.iso() })
  for (const { id } of rewards.filter(each => newcomerOf(each) === newcomerId)) {
    db.run("update ledger set data = json_set(data, '$.inviteWelcome', 'sent') where id = ?", id)
  }
  const userAsPerson = personWithAccount(db, newcomerId, user.id)
  const text = `${withNimGa(whoIs(db, newcomerId, user))} 환영 인사를 보냈어요`
  const push = { type: 'invite_welcome' as const, from: user.id, recipientId: userAsPerson?.id }
  const newcomer = findUser(service, newcomerId)
  if (newcomer && passage(service, { fromUserId: user.id, phone: user.phone }, newcomer) === 'open')
    outbox.push(newcomerId, push, '벨루에 오신 걸 환영해요', text)
  return {}
}

export function invitationCalls(service: Service) {
  const { http, db, accountEvents } = service
  const { me } = ENDPOINTS

  accountEvents.on('addresses', userId => welcomeInvited(service, userId))

  // An invitation opens only after the letter with which a sign-up ends. Who accepts it by the morning is named.
  everyMorning(service, 'openedInvites', () => {
    const opened = "select userId from items where kind = 'start' and data ->> 'by' = 'link'"
    for (const { userId } of db.all<{ userId: string }>(opened)) rewardFirstLetter(service, userId)
  })

  http.get(me.inviteLink, {}, ({ user }) => inviteLink(service, user))
  // Nothing here counts shares, yet the app reports each one.
  http.post(me.inviteLinkShared, {}, () => {})

  http.get(ENDPOINTS.invites.get(':code'), {}, ({ user, params }) => {
    const found = invitation(service, params.code, user)
    if (!found || found.inviter.id === user.id) return { status: 'gone' }
    const { id, data } = found.inviter
    if (!found.isMeant) return { status: 'not_for_you' }
    // Also to whoever is blocked, who could tell it from another answer.
    if (personWithAccount(db, user.id, id)) return { status: 'already' }
    if (areApart(service, id, user.id)) return { status: 'gone' }
    startedWith(service, user, { inviterId: id, by: 'link' })
    return { status: 'ready', inviter: { name: data.name, avatarUrl: data.avatarUrl } }
  })

  http.post(ENDPOINTS.invites.accept(':code'), {}, ({ user, showPrivate, params }) => {
    const found = invitation(service, params.code, user)
    if (!found || found.inviter.id === user.id || areApart(service, found.inviter.id, user.id)) throw notFound()
    if (!found.isMeant) throw new Refusal(403, 'not_for_you')
    return db.tx(() => accept(service, { user, showPrivate }, found.inviter))
  })

  http.get(me.inviteJoins, {}, ({ user }) => ({ joins: openJoins(service, user.id).map(joinAnswer) }))
  http.get(me.inviteJoin(':id'), {}, ({ user, params }) => {
    const join = openJoin(service, user.id, params.id)
    if (!join) throw notFound()
    return joinDetail(join)
  })

  const welcomeBody = z.object({ txId: z.string().optional(), recipientId: z.string().optional() })
  http.post(me.inviteWelcome, { body: welcomeBody }, ({ user, body }) => db.tx(() => greet(service, user, body)))
}

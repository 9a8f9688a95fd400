import { createHmac, createSecretKey, hkdfSync, randomBytes, timingSafeEqual } from 'node:crypto'
import jwt from 'jsonwebtoken'
import type { User } from '@/domain/records/account/user'
import type { Db } from '@/server/core/database/db'
import type { Clock } from '@/server/core/time/clock'
import { newId } from '@/server/core/tokens/ids'
import { sha256 } from '@/server/core/tokens/sha256'
import { Refusal } from './refusal'

const ACCESS_SECONDS = 3600
const STEPUP_SECONDS = 300
const TICKET_SECONDS = 1800
export const PRIVATE_VIEW_SECONDS = 1800

type TokenKind = 'access' | 'stepup' | 'private' | 'signup' | 'number'

/**
 * What of a user lies in JSON; phone, balance and time zone have columns, the rest is worked out when `/me` answers.
 * `changeUser` writes it.
 */
export type UserData = Pick<User, 'name' | 'birthdate' | 'gender' | 'avatarUrl'> &
  Partial<User> & {
    /** When the free first letter was shared, with which onboarding is over. */
    firstLetterAt?: string
    veluColor?: string
    letterFont?: string
    /** The writing agent may read the user's letters. They agree to it before it is switched on. */
    agentReadsLetters?: boolean
    /** No letters of the own self without notice. */
    selfInitiateOff?: boolean
    /** The menu of what is left behind has been opened. */
    lastRoomOpen?: boolean
    /** The code of the district whose weather the diary shows. */
    weatherRegion?: string
    /** What was chosen with the withdrawal that is under way. */
    withdrawal?: { deleteDelivered: boolean }
  }

export type UserRow = {
  id: string
  phone: string | null
  ml: number
  /** IANA name of the writer's time zone. */
  zone: string
  withdrawnAt: string | null
  createdAt: string
  data: UserData
}

export type Auth = ReturnType<typeof makeAuth>

export function makeAuth(db: Db, clock: Clock, secret: string) {
  // Given a text, the token library would first try it as a public key and then make this object, for every token.
  const key = createSecretKey(secret, 'utf8')
  const seconds = () => Math.floor(clock.now().getTime() / 1000)

  const sign = (kind: TokenKind, subject: string, lifeSeconds: number, session?: string) =>
    jwt.sign({ kind, session, iat: seconds(), exp: seconds() + lifeSeconds }, key, { subject })

  const readToken = (kind: TokenKind, token: unknown) => {
    if (typeof token !== 'string') return null
    try {
      const claims = jwt.verify(token, key, { algorithms: ['HS256'], clockTimestamp: seconds() })
      if (typeof claims === 'string' || claims.kind !== kind || !claims.sub) return null
      return { subject: claims.sub, session: claims.session as string | undefined }
    } catch {
      return null
    }
  }

  const signedOut = () => new Refusal(401, 'unauthorized')

  const ticketSubject = (kind: TokenKind, ticket: string) => {
    const read = readToken(kind, ticket)
    if (!read) throw new Refusal(400, 'invalid_ticket', '인증 시간이 지났어요. 처음부터 다시 시작해 주세요.')
    return read.subject
  }

  return {
    /** Starts a session. The refresh token stays valid until the session ends. */
    signIn: (userId: string) => {
      const id = newId()
      const refreshToken = randomBytes(32).toString('base64url')
      // Only hashes of secrets are stored, so the database file signs nobody in.
      db.put('sessions', { id, userId, refreshHash: sha256(refreshToken), endedAt: null, usedAt: clock.iso() })
      return { token: sign('access', userId, ACCESS_SECONDS, id), refreshToken }
    },

    refresh: (refreshToken: string) => {
      const session = db.one<{ id: string; userId: string }>(
        'select id, userId from sessions where refreshHash = ? and endedAt is null',
        sha256(refreshToken),
      )
      if (!session) throw signedOut()
      db.run('update sessions set usedAt = ? where id = ?', clock.iso(), session.id)
      return sign('access', session.userId, ACCESS_SECONDS, session.id)
    },

    /** The signed-in user of a request, whether it may see what is private, and the session it belongs to. */
    caller: (headers: Record<string, unknown>) => {
      const bearer = /^Bearer (.+)$/.exec(String(headers.authorization ?? ''))?.[1]
      const access = readToken('access', bearer)
      const session =
        access &&
        db.one<{ id: string }>('select id from sessions where id = ? and endedAt is null', access.session ?? '')
      const user = session && db.one<UserRow>('select * from users where id = ?', access.subject)
      if (!user) throw signedOut()
      return {
        user,
        sessionId: session.id,
        showPrivate: readToken('private', headers['x-private-view'])?.subject === user.id,
      }
    },

    endSession: (sessionId: string) => {
      db.run('update sessions set endedAt = ? where id = ?', clock.iso(), sessionId)
    },
    /** All sessions of a user, but for the one that goes on. */
    endSessions: (userId: string, except?: string) => {
      db.run(
        'update sessions set endedAt = ? where userId = ? and id is not ? and endedAt is null',
        clock.iso(),
        userId,
        except,
      )
    },

    stepUpToken: (userId: string) => sign('stepup', userId, STEPUP_SECONDS),
    /** For calls that need fresh proof of who holds the phone. */
    requireStepUp: (userId: string, headers: Record<string, unknown>) => {
      if (readToken('stepup', headers['x-stepup'])?.subject !== userId) throw new Refusal(401, 'stepup_required')
    },
    privateViewToken: (userId: string) => sign('private', userId, PRIVATE_VIEW_SECONDS),

    /** Shows that an e-mail address was proven, for a sign-up that goes on with a phone. */
    signupTicket: (email: string) => sign('signup', email, TICKET_SECONDS),
    ticketEmail: (ticket: string) => ticketSubject('signup', ticket),
    /** Shows that a number was proven, for somebody who has yet to say whose account it leads to. */
    numberTicket: (phone: string) => sign('number', phone, TICKET_SECONDS),
    ticketNumber: (ticket: string) => ticketSubject('number', ticket),

    /** A key of 256 bits for one purpose, which tells nothing about the one that signs. */
    keyFor: (purpose: string) => Buffer.from(hkdfSync('sha256', key, '', purpose, 32)),

    /** One-time codes are short, so their hashes need the service's key. */
    hashCode: (code: string) => createHmac('sha256', key).update(code).digest('hex'),
    sameHash: (a: string, b: string) => a.length === b.length && timingSafeEqual(Buffer.from(a), Buffer.from(b)),
  }
}

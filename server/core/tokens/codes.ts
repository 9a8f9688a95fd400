import { daysAfter } from '@/domain/time/calendarDay'
import type { Db } from '@/server/core/database/db'
import type { Auth } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Clock } from '@/server/core/time/clock'
import { secondsLeft } from '@/server/core/time/pause'
import { newId, newSixDigits } from './ids'

const RESEND_SECONDS = 30
const TRIES = 5
/** A new code brings new tries, and one guess in a million is right. Nobody mistypes so often. */
const WRONG_A_DAY = 50
/** For an owner whom nobody may keep out by typing wrong codes: so many take hours. */
const WRONG_A_DAY_IF_URGENT = 1000

export type CodePurpose = 'phone' | 'email' | 'link' | 'change' | 'addEmail' | 'stepup' | 'rehearsal'

type CodeRow = { id: string; hash: string; triesLeft: number; sentAt: string; expiresAt: string }

export type Codes = ReturnType<typeof makeCodes>

/**
 * Six-digit codes that prove who holds a phone or reads an address. Per purpose, target and user the last one is open. The
 * others stay for a day, for what was guessed at them.
 */
export function makeCodes(db: Db, clock: Clock, auth: Auth) {
  const openCode = (purpose: CodePurpose, target: string, userId: string | null) =>
    db.one<CodeRow>(
      'select * from codes where purpose = ? and target = ? and userId is ? order by rowid desc',
      purpose,
      target,
      userId,
    )
  /** By whomever and for whatever: accounts to guess from cost nothing. */
  const isGuessedAt = (target: string, limit: number) =>
    db.one(
      'select target from codes where target = ? group by target having sum(? - triesLeft) >= ?',
      target,
      TRIES,
      limit,
    ) !== null

  return {
    /** Makes a code to send, unless the last one is too young. */
    issue: (purpose: CodePurpose, target: string, lifeSeconds: number, userId: string | null = null) => {
      const now = clock.now().getTime()
      db.run('delete from codes where sentAt <= ?', daysAfter(clock.now(), -1).toISOString())
      const last = openCode(purpose, target, userId)
      const wait = secondsLeft(clock, RESEND_SECONDS, last?.sentAt)
      if (wait > 0) {
        throw new Refusal(429, 'cooldown', `${wait}초 뒤에 다시 요청해 주세요`, { retryAfter: wait })
      }
      const code = newSixDigits()
      db.put('codes', {
        id: newId(),
        purpose,
        target,
        userId,
        hash: auth.hashCode(code),
        triesLeft: TRIES,
        sentAt: clock.iso(),
        expiresAt: new Date(now + lifeSeconds * 1000).toISOString(),
      })
      return code
    },

    /** Where the user's last code of a kind went, for a call that brings nothing but the code. */
    lastTarget: (purpose: CodePurpose, userId: string) =>
      db.one<{ target: string }>(
        'select target from codes where purpose = ? and userId = ? order by rowid desc',
        purpose,
        userId,
      )?.target ?? '',

    /** Uses the code up, or refuses. Never answers 401: that would make the app sign in anew and send the code twice. */
    check: (purpose: CodePurpose, target: string, code: string, userId: string | null = null, isUrgent = false) => {
      const open = openCode(purpose, target, userId)
      if (!open || open.expiresAt <= clock.iso() || open.triesLeft === 0) {
        throw new Refusal(400, 'code_expired', '인증번호가 만료됐어요. 다시 받아 주세요', { attemptsLeft: 0 })
      }
      if (isGuessedAt(target, isUrgent ? WRONG_A_DAY_IF_URGENT : WRONG_A_DAY)) {
        throw new Refusal(429, 'daily_limit', '틀린 인증번호가 너무 많이 들어왔어요. 하루 뒤에 다시 해 주세요')
      }
      if (!auth.sameHash(open.hash, auth.hashCode(code))) {
        const attemptsLeft = open.triesLeft - 1
        db.run('update codes set triesLeft = ? where id = ?', attemptsLeft, open.id)
        throw new Refusal(400, 'wrong_code', '인증번호가 맞지 않아요', { attemptsLeft })
      }
      db.run('delete from codes where purpose = ? and target = ? and userId is ?', purpose, target, userId)
    },
  }
}

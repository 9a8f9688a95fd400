import { deathGuess } from '@/domain/people/deathGuess'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import { isChild } from '@/domain/time/age'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { serviceDayStart } from '@/server/core/time/clock'
import { aboutLetter, type LetterRow, putLetter } from '@/server/letters/letters'
import { UNDATED } from '@/server/letters/writing/letterBody'
import { rewardFirstLetter } from '@/server/people/firstLetterReward'
import { peopleAt, personById } from '@/server/people/people'
import { knownPerson } from '@/server/people/proposed'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { isTooYoungFor } from '@/server/users/accountOwner'
import { signatures } from '@/server/users/keepsakes'
import { changeUser } from '@/server/users/user'
import { deliver } from './delivery'
import { needsNoWay } from './readers'

const LETTERS_A_DAY = 100

/** How the people of a letter can be reached; own selves and pets always can. */
const waysOf = (service: Service, { userId, data }: LetterRow) =>
  data.recipients.map(recipient => {
    if (needsNoWay(recipient)) return { by: 'here', isDead: false }
    const person = personById(service.db, userId, recipient.id)
    return person ? wayTo(service, userId, person) : { by: null, isDead: false }
  })

export const canArrive = (service: Service, letter: LetterRow) => waysOf(service, letter).some(({ by }) => by !== null)

/** Whether the writer knows that all whom a letter is for have died. */
export function isForTheDead(service: Service, letter: LetterRow) {
  const ways = waysOf(service, letter)
  return ways.length > 0 && ways.every(({ isDead }) => isDead)
}

/** By what alone somebody whom a letter is for is taken for dead. Its writer may deny it. */
export const guessAbout = (service: Service, { userId, data }: LetterRow) =>
  data.recipients
    .map(({ id }) => personById(service.db, userId, id))
    .map(person => person && deathGuess(knownPerson(service, person)))
    .find(guess => guess !== null)

/** Whom a letter is for who will have grown up by then, and is still noted with the number of who looked after them. */
export const grownSinceNoted = (service: Service, { userId, data, dueAt }: LetterRow) =>
  data.recipients
    .flatMap(({ id }) => personById(service.db, userId, id) ?? [])
    .find(person => {
      const { birthdate } = person.data
      if (!isChild(birthdate, new Date(person.createdAt)) || isChild(birthdate, new Date(dueAt ?? 0))) return false
      const { account, phone } = wayTo(service, userId, person)
      return account ? isTooYoungFor(account, person) : peopleAt(service.db, userId, phone).length > 1
    })

/** A text message names its sender by their number, so there has to be one. */
export function requirePhoneForSms(service: Service, writer: UserRow, letter: LetterRow) {
  if (!writer.phone && waysOf(service, letter).some(({ by }) => by === 'sms')) {
    const text = '내 번호가 있어야 문자로 전할 수 있어요. 받는 분의 이메일을 적어 두시면 메일로 전해 드려요.'
    throw new Refusal(409, 'phone_required', text, { reason: 'sms_delivery' })
  }
}

type SendOptions = {
  postageMl: number
  /** For a yearly letter, which stays: when it goes out again. */
  next?: string | null
  /** The letter that ends the onboarding announces itself later. */
  isSilent?: boolean
}

/** Sends a letter: postage, state and every copy, all or nothing. */
export function send(service: Service, writer: UserRow, letter: LetterRow, options: SendOptions): LetterRow {
  const { db, ledger, clock } = service
  const { postageMl, next, isSilent } = options
  return db.tx(() => {
    const now = clock.iso()
    const sent: LetterRow = {
      ...letter,
      dueAt: next ?? null,
      data: {
        ...letter.data,
        ...(next !== undefined ? { giftPackId: null } : { status: 'sent', sentAt: now, signatureLocked: true }),
        signature: signatures(service).active(writer.id)?.data ?? null,
        // A yearly letter has new copies to be read each time.
        readAt: null,
        readCount: 0,
        deliveryRewardAt: now,
        deliveryRewardMl: -postageMl,
      },
    }
    if (postageMl > 0)
      ledger.book(writer.id, 'letter_send', -postageMl, { label: '편지 우편료', ...aboutLetter(letter.data) })
    // A letter that goes out every year takes its gift along only once.
    const readTotal = deliver(service, writer, { ...sent.data, giftPackId: letter.data.giftPackId }, isSilent)
    const delivered = { ...sent, data: { ...sent.data, readTotal } }
    putLetter(db, delivered)
    rewardFirstLetter(service, writer.id)
    return delivered
  })
}

/** Sends a letter that its writer wants to go out now. Asked again, it neither sends nor charges a second time. */
export function shareNow(
  service: Service,
  writer: UserRow,
  letter: LetterRow,
  { firstFree = false, testRun = false }: { firstFree?: boolean; testRun?: boolean },
): LetterRow {
  const { db, clock } = service
  if (letter.data.status === 'sent') return letter
  requirePhoneForSms(service, writer, letter)
  if (!canArrive(service, letter)) {
    const why = guessAbout(service, letter)?.text ?? '세상을 떠난 분께 쓴 편지는'
    const text = isForTheDead(service, letter)
      ? `${why} 보내지 않고 간직해 둘게요`
      : '연락처가 없는 인연에게는 지금 보낼 수 없어요'
    throw new Refusal(400, 'no_contact', text)
  }
  const today = serviceDayStart(clock.now()).toISOString()
  const sentToday = db.all('select id from letters where userId = ? and sentAt >= ?', writer.id, today)
  if (sentToday.length >= LETTERS_A_DAY) throw new Refusal(429, 'daily_limit')

  const isRehearsal = testRun && Boolean(writer.data.isOwner || writer.data.isTestAccount)
  const isOwn = letter.data.recipients.every(({ id }) => isSelfRecipientId(id))
  const isFree = firstFree && isOwn && (isRehearsal || !writer.data.firstLetterAt)
  if (isFree && !isRehearsal) changeUser(service, writer.id, { firstLetterAt: clock.iso() })
  const now = { ...letter, data: { ...letter.data, ...UNDATED, deliveryMode: 'live_share' as const, plan: undefined } }
  return send(service, writer, now, { postageMl: isFree ? 0 : LETTER_SEND_COST_ML, isSilent: firstFree })
}

import { nim, withChildEge, withNimGa } from '@/domain/people/names'
import { isChild } from '@/domain/time/age'
import { daysAfter } from '@/domain/time/calendarDay'
import { isPushWanted } from '@/server/core/notificationPrefs'
import type { Outbox, SentPush } from '@/server/core/outbox'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import { newLinkToken } from '@/server/core/tokens/ids'
import { linkToken, type SentTo } from '@/server/core/tokens/links'
import { ABOUT_LINK, OTHER_NUMBER } from '@/server/legacy/texts'
import { HAS_PAGE, type ReceivedRow } from '@/server/letters/reading/received'
import { hiddenSenders, isHidden } from '@/server/people/hidden'
import type { PersonRow } from '@/server/people/people'
import type { Service } from '@/server/service'
import { emailsOf, userAt } from '@/server/users/addresses'
import { isLeftBehind, isTakenForDead } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { childrenMeant } from './children'

// How somebody hears of a letter who doesn't have the app at hand: by a text message or a mail with a link to it.

/** The address of a letter's public page, always the same one: that which its writer gives out, or a receiver's own. */
export const letterUrl = (service: Service, writerId: string, letterId: string, sentTo?: SentTo) =>
  publicUrl(service, `/l/${linkToken(service.db, 'letter', writerId, letterId, newLinkToken, sentTo)}`)

/**
 * Whom a text message names, which a parent of three may read: somebody who was a child when the letter was written, and
 * whose number may still be the parent's. A wrong number learns no family name.
 */
const childNamed = ({ db }: Service, person: PersonRow, { letterId, data: { writtenAt } }: ReceivedRow) => {
  const since = new Date(writtenAt)
  return isChild(person.data.birthdate, since) ? `${withChildEge(childrenMeant(db, letterId, person, since))} ` : ''
}

/** Tells somebody who may never have heard of the service of letters whose writer has died. */
const leftLetters = (name: string, what: string, url: string, address: '번호' | '메일 주소', isForChild: boolean) => ({
  subject: `${nim(name)}께서 남기신 편지`,
  text: [
    ...(isForChild ? ['보호자께서 아이와 함께 읽어 주세요.'] : []),
    `${nim(name)}께서 ${what} 전해 드립니다. 생전에 편지 서비스 벨루에 맡겨 두셨습니다.`,
    ABOUT_LINK,
    url,
    `남기신 편지가 더 있다면 정해 두신 때에 전해 드립니다. ${
      isForChild ? OTHER_NUMBER : `이 ${address}로 벨루에 가입해 두시면 ${address}가 바뀌어도 받으실 수 있습니다.`
    }`,
  ].join('\n'),
})

/** A name and a link are also what a swindler sends, and many answer a message right where they have read it. */
const firstWords = (name: string) => [
  `벨루는 편지를 맡아 전하는 서비스예요. 아래 주소를 누르면 편지가 열려요. 걱정되시면 먼저 ${nim(name)}께 물어보세요.`,
  `여기에 답장하셔도 ${nim(name)}께는 전해지지 않아요.`,
]

const livingLetters = (name: string, news: string, more: string[], url: string) => ({
  subject: `${withNimGa(name)} ${news}`,
  text: [`${withNimGa(name)} ${news}.`, ...more, url].join('\n'),
})

/** Within so many days another number corrects the one before. Later on it is the reader who has moved. */
export const SLIP_DAYS = 7

const daysAgo = ({ clock }: Service, days: number) => daysAfter(clock.now(), -days).toISOString()

/**
 * Of the letters that have come to an address at once, those that are news. What has long lain at another one was read there,
 * and is news only where nothing else is: that one may have been wrong all the time.
 */
function lettersToTell(service: Service, copies: ReceivedRow[]) {
  const lastSlip = daysAgo(service, SLIP_DAYS)
  // The number before may have been taken away first, and the new one noted later.
  const wasTold = ({ id, address }: ReceivedRow) =>
    address !== null || service.db.one(`select id from received where id = ? and ${HAS_PAGE}`, id) !== null
  const fresh = copies.filter(copy => copy.data.createdAt >= lastSlip || !wasTold(copy))
  return fresh.length > 0 ? { told: fresh, haveMoved: false } : { told: copies, haveMoved: true }
}

/** One message tells of all letters that have come to an address at once; by day where they have only moved. */
export function tellOutside(
  service: Service,
  copies: ReceivedRow[],
  person: PersonRow,
  writer: UserRow,
  { phone, email }: { phone?: string | null; email?: string | null },
  outbox: Pick<Outbox, 'sms' | 'mail'> = service.outbox,
) {
  const { db, clock } = service
  const address = phone ?? email
  const { told, haveMoved } = lettersToTell(service, copies)
  const latest = told.at(-1)
  if (!address || !latest?.letterId) return
  const { fromName, writtenAt } = latest.data
  const named = ({ length }: ReceivedRow[]) => (length > 1 ? `편지 ${length}통을` : '편지를')
  const place = phone ? '번호' : '메일 주소'
  const to = childNamed(service, person, latest)
  const sentTo = { personId: person.id, accountId: userAt(service, address)?.id, address, at: clock.iso() }
  const url = letterUrl(service, writer.id, latest.letterId, sentTo)
  // Those in the mailbox of an account lie at no address: whoever has one knows the service.
  const isFirst = db.all('select id from received where address = ?', address).length === copies.length
  const news = haveMoved ? `${to}보낸 ${named(told)} 이 ${place}로 옮겼어요` : `${to}${named(told)} 보냈어요`
  const older = copies.length - told.length
  const more = [
    ...(older > 0 ? [`전에 보낸 편지 ${older}통도 이 ${place}로 옮겼어요.`] : []),
    ...(isFirst ? firstWords(fromName) : []),
  ]
  const { subject, text } = isLeftBehind(service, writer.id, writtenAt)
    ? leftLetters(fromName, `${to}남기신 ${named(copies)}`, url, place, isChild(person.data.birthdate, clock.now()))
    : livingLetters(fromName, news, more, url)
  const { sms, mail } = haveMoved ? service.outbox.byDay : outbox
  if (phone) sms(writer.id, phone, text)
  else mail(writer.id, address, subject, text)
}

/** Whoever hasn't opened the app for so long may have deleted it. Those who get a letter each season still open it. */
const UNOPENED_DAYS = 100

/** Whether a push may still reach somebody. */
const getsPushes = (service: Service, userId: string) =>
  service.db.one(
    'select id from sessions where userId = ? and endedAt is null and usedAt > ?',
    userId,
    daysAgo(service, UNOPENED_DAYS),
  ) !== null

/**
 * Tells somebody of a letter in their mailbox whom no push reaches. Once a day is enough of one writer, and who doesn't
 * want to hear of letters, or hides the writer, hears nothing here either.
 */
export function tellUnreached(service: Service, copy: ReceivedRow, person: PersonRow, writer: UserRow, to: UserRow) {
  const { db, items, outbox } = service
  if (getsPushes(service, to.id) || !isPushWanted(items, to.id, 'memorial_arrived')) return
  if (hiddenSenders(db, to.id)({ fromUserId: writer.id, fromPersonId: null })) return
  const { email } = emailsOf(service, to.id)
  // A text message names its sender by their number.
  const phone = writer.phone || !email ? to.phone : null
  const isToldToday = db.one(
    "select token from links where kind = 'letter' and userId = ? and data ->> 'address' = ? and data ->> 'at' > ?",
    writer.id,
    phone ?? email,
    daysAgo(service, 1),
  )
  if (!isToldToday) tellOutside(service, [copy], person, writer, { phone, email }, outbox.byDay)
}

/**
 * Tells a user whom no push reaches what they would want to know of a letter of their own, once a week at most. By now the
 * number may be somebody else's: a mail goes first, and a text names nobody and has no link.
 */
export function tellAbsentWriter(
  service: Service,
  writerId: string,
  { type, messageId }: { type: SentPush; messageId: string },
  news: string,
  toDo: string,
) {
  const { db, items, clock, outbox } = service
  if (getsPushes(service, writerId) || !isPushWanted(items, writerId, type) || isHidden(db, { messageId })) return
  const writer = findUser(service, writerId)
  if (!writer || writer.withdrawnAt || isTakenForDead(service, writerId)) return
  const toldAt = items.get<string>(writerId, 'absentTold', type)
  if (toldAt && toldAt > daysAgo(service, 7)) return
  items.put(writerId, 'absentTold', type, clock.iso())
  const text = `${news}. ${toDo}`
  const { email } = emailsOf(service, writerId)
  if (email) outbox.byDay.mail(null, email, news, text)
  else if (writer.phone) outbox.byDay.sms(null, writer.phone, `${text} 번호를 새로 받으셨다면 하실 일은 없어요.`)
}

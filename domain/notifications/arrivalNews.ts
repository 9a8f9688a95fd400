/*
 * Turns letters that have arrived, letters of the service and shared notice lists into
 * notification items. Received letters are first numbered by sender over the whole list and only
 * then cut to the recent ones; toldOf then words the sender, and told makes the rest of the item
 * from the sentence and the parts to stress. The current time is always passed in.
 */
import { koOrdinal } from '@/domain/korean/koreanNumbers'
import { particleIga } from '@/domain/korean/koreanParticles'
import {
  isOneself,
  isPresentSelf,
  type Reader,
  type Sender,
  senderGa,
  senderKey,
  senderOf,
} from '@/domain/letters/sender'
import { nim, withCasualI, withNimGa, withObjParticle } from '@/domain/people/names'
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, SERVICE_SENDER_NAME } from '@/domain/serviceSender'
import { isRecent, isWithin, type NotificationItem, plainTitle, quoted, told } from './item'

/**
 * Thirty days.
 */
const MEMORIAL_RECENT_HOURS = 720

const arrivalOf = ({ arrivedAt, createdAt }: Memorial) => arrivedAt || createdAt
/**
 * The particle follows the sound of the title, not the closing quote: '안녕' takes 이, '환영해요' takes
 * 가.
 */
const hasArrived = (title: string) => `${quoted(title)}${particleIga(plainTitle(title))} 도착했어요`

/** The letters of the last weeks, each with its place among all that its sender wrote. The service's have none. */
function recentOf(letters: readonly Memorial[], now: Date) {
  // A date that cannot be read becomes 0, which sorts first and lies far outside the window.
  // Service letters keep the ordinal 0.
  const dated = letters.map(letter => ({ letter, at: Date.parse(arrivalOf(letter)) || 0, ordinal: 0 }))
  const counts = new Map<string, number>()
  // filter and sort make new arrays of the same objects, so the ordinals set here show up in
  // dated, whose own order stays.
  for (const each of dated.filter(({ letter }) => !isServiceLetter(letter)).sort((a, b) => a.at - b.at)) {
    const from = senderKey(each.letter)
    each.ordinal = (counts.get(from) ?? 0) + 1
    counts.set(from, each.ordinal)
  }
  // Must come after the counting: a letter of 721 hours ago is not listed, but makes the next one
  // the second.
  return dated.filter(({ at }) => isWithin(at, now, MEMORIAL_RECENT_HOURS))
}

type Told = { subject: string; stressed: string[]; faces: NotificationItem['faces'] }

function toldOf(letter: Memorial, sender: Sender, reader: Reader): Told {
  const { kind, person, name, who } = sender
  const subject = senderGa(sender)
  if (kind === 'service') {
    const { fromName } = letter
    const stressed = [SERVICE_SENDER_NAME, nim(fromName)]
    return { subject: `${subject} ${withObjParticle(fromName)} 대신해서`, stressed, faces: 'service' }
  }
  const avatarUrl = letter.senderAvatarUrl || letter.narrationPosterUrl
  if (isOneself(sender)) {
    // The reader's present name and picture stand in only for a letter from the present self;
    // another self keeps the name from the letter.
    const me = isPresentSelf(letter) ? reader : null
    const face = { name: me?.name || name, avatarUrl: avatarUrl || me?.avatarUrl, relation: '나' }
    return { subject, stressed: [withCasualI(name)], faces: [face] }
  }
  // The subject may open with a relation instead of the name, and what is stressed should occur in
  // the sentence.
  return { subject, stressed: [subject.startsWith(name) ? name : nim(who)], faces: [person ?? { name, avatarUrl }] }
}

/** The letters that have come for the user lately. */
export function receivedNews(letters: readonly Memorial[], people: readonly Recipient[], reader: Reader, now: Date) {
  const known = new Map(people.map(person => [person.id, person]))
  return recentOf(letters, now).map(({ letter, ordinal }): NotificationItem => {
    const { id, title } = letter
    const { subject, stressed, faces } = toldOf(letter, senderOf(letter, known.get(letter.senderId)), reader)
    // An ordinal of 0 is falsy, so a service letter is told without a number.
    const text = `${subject} ${letter.isLeftBehind ? '남긴' : '보낸'} ${ordinal ? `${koOrdinal(ordinal)} 편지 ` : ''}${hasArrived(title)}`
    const news = told(arrivalOf(letter), now, [text], stressed)
    return { id: `memorial:${id}`, kind: 'memorial_arrived', subjectId: id, faces, ...news }
  })
}

export function systemLetterNews({ id, title, createdAt }: SystemLetter, now: Date): NotificationItem[] {
  if (!isRecent(createdAt, now, MEMORIAL_RECENT_HOURS)) return []
  const text = `${withNimGa(SERVICE_SENDER_NAME)} 보낸 ${hasArrived(title)}`
  const news = told(createdAt, now, [text], [SERVICE_SENDER_NAME])
  return [{ id: `system_letter:${id}`, kind: 'system_letter_arrived', subjectId: id, ...news }]
}

/** Never grows old: it is the way to the list. */
export function noticeShareNews({ token, ownerName, createdAt }: NoticeShare, now: Date): NotificationItem[] {
  if (!isRecent(createdAt, now, Infinity)) return []
  const news = told(createdAt, now, [`${withNimGa(ownerName)} 부고 알림 명단을 미리 공유했어요`], [ownerName])
  return [{ id: `notice_share:${token}`, kind: 'notice_share', subjectId: token, ...news }]
}

import { koOrdinal } from '@/domain/korean/koreanNumbers'
import { particleIga } from '@/domain/korean/koreanParticles'
import { isSelfName, nim, selfIga, withCasualI, withNimGa, withObjParticle } from '@/domain/people/names'
import { peopleBySenderKey, senderKey } from '@/domain/people/senderRecipient'
import type { NoticeShare } from '@/domain/records/legacy/noticeShare'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter, isServiceSender, SERVICE_SENDER_NAME } from '@/domain/serviceSender'
import { isRecent, isWithin, type NotificationItem, plainTitle, quoted, told } from './item'

const MEMORIAL_RECENT_HOURS = 720

const arrivalOf = ({ arrivedAt, createdAt }: Memorial) => arrivedAt || createdAt
const hasArrived = (title: string) => `${quoted(title)}${particleIga(plainTitle(title))} 도착했어요`

/** The letters of the last weeks, each with its place among all that its sender wrote. The service's have none. */
function recentOf(letters: readonly Memorial[], now: Date) {
  const dated = letters.map(letter => ({ letter, at: Date.parse(arrivalOf(letter)) || 0, ordinal: 0 }))
  const counts = new Map<string, number>()
  for (const each of dated.filter(({ letter }) => !isServiceLetter(letter)).sort((a, b) => a.at - b.at)) {
    each.ordinal = (counts.get(each.letter.fromName) ?? 0) + 1
    counts.set(each.letter.fromName, each.ordinal)
  }
  return dated.filter(({ at }) => isWithin(at, now, MEMORIAL_RECENT_HOURS))
}

type Sender = { subject: string; stressed: string[]; faces: NotificationItem['faces'] }

function senderOf(letter: Memorial, person: Recipient | undefined): Sender {
  const { fromName, selfReply } = letter
  if (isServiceLetter(letter)) {
    const subject = `${withNimGa(SERVICE_SENDER_NAME)} ${withObjParticle(fromName)} 대신해서`
    return { subject, stressed: [SERVICE_SENDER_NAME, nim(fromName)], faces: 'service' }
  }
  const name = person?.name ?? fromName
  const avatarUrl = letter.senderAvatarUrl || letter.narrationPosterUrl
  return {
    subject: selfReply ? selfIga(fromName) : withNimGa(name),
    stressed: [selfReply && isSelfName(fromName) ? withCasualI(fromName) : name],
    faces: !person && !avatarUrl && isServiceSender(name) ? 'service' : [person ?? { name, avatarUrl }],
  }
}

/** The letters that have come for the user lately. */
export function receivedNews(letters: readonly Memorial[], people: readonly Recipient[], now: Date) {
  const senders = peopleBySenderKey(people)
  return recentOf(letters, now).map(({ letter, ordinal }): NotificationItem => {
    const { id, title } = letter
    const { subject, stressed, faces } = senderOf(letter, senders.get(senderKey(letter)))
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

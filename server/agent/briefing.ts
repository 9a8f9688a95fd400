import { grouped } from '@/domain/korean/koreanNumbers'
import { withIeyo } from '@/domain/korean/koreanParticles'
import { dayOf, toWhom } from '@/domain/people/dayNames'
import { isFormerPartner } from '@/domain/people/kin'
import { nim, withCasualEge } from '@/domain/people/names'
import { mayBeProposed } from '@/domain/people/proposing'
import type { AgentCard } from '@/domain/records/letters/agent'
import { isServiceLetter } from '@/domain/serviceSender'
import { monthDayOfIso, spanText, whenOpening } from '@/domain/time/dateTexts'
import { KOREA_ZONE, kstDateOf } from '@/domain/time/koreaDay'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import type { Known } from './known'
import { actAbout, letterTo, link, mailbox, marked, type Phrase, paragraphs, say, screen } from './speech'

export const NEAR_DAYS = 14
const QUIET_DAYS = 30
const NEWS_MAX = 3

/** Each part of the day with the hour at which it ends. */
const GREETINGS = [
  [5, '깊은 밤이에요.', '아직 깨어 계시네요.'],
  [11, '좋은 아침이에요.', '간밤에는 잘 주무셨어요?'],
  [14, '점심은 드셨어요?', '벌써 하루의 한가운데예요.'],
  [18, '오후는 잘 보내고 계세요?', '잠깐 쉬어 가기 좋은 오후예요.'],
  [22, '오늘 하루는 어떠셨어요?', '편안한 저녁이에요.'],
  [24, '오늘도 수고 많으셨어요.', '편지 쓰기 좋은 밤이에요.'],
] as const

export function greetingFor({ zone, data }: UserRow, now: Date) {
  const hour = Number(now.toLocaleString('en', { hour: 'numeric', hourCycle: 'h23', timeZone: zone || KOREA_ZONE }))
  const [, onEvenDays, onOddDays] = GREETINGS.find(([end]) => hour < end) ?? GREETINGS[0]
  return `${data.name ? `${nim(data.name)}, ` : ''}${now.getUTCDate() % 2 ? onOddDays : onEvenDays}`
}

export const STARTING_WISHES = ['오늘 쓸 만한 편지 골라 줘', '다가오는 생일 알려 줘', '무엇을 할 수 있어?']

export const startingCards = ({ hasPostcards }: Known): AgentCard[] => [
  { ...link('편지 쓰기', { type: 'compose' }), title: '짧은 안부도 편지가 돼요' },
  ...(hasPostcards
    ? [{ ...link('엽서 쓰기', { type: 'compose', postcard: true }), title: '사진 한 장이면 엽서가 돼요' }]
    : []),
]

/** A paragraph made from the user's records, if there is anything to tell. */
type News = (known: Known) => Phrase[] | undefined

export const unreadNews: News = known => {
  const [letter, ...others] = known.news().filter(({ readAt }) => !readAt)
  if (!letter) return
  const read = { type: 'receivedLetter', id: letter.id } as const
  return [
    marked(letter.name, read),
    others.length ? `와 다른 편지 ${others.length}통이 기다리고 있어요.` : '가 기다리고 있어요.',
    link('읽으러 가기', read),
  ]
}

export function dayNews(known: Known, occasion: ReturnType<Known['days']>[number]): Phrase[] {
  const { person, label, inDays } = occasion
  const day = dayOf(person, label)
  const to = toWhom(person, label)
  return [
    `${whenOpening(inDays)} `,
    marked(day, letterTo(person, known.deliveryOn(occasion))),
    `${withIeyo(day).slice(day.length)}.`,
    to && ` ${to}마음을 전해 보세요.`,
  ]
}

export const nearDayNews: News = known => {
  const day = known
    .days()
    .find(coming => coming.inDays <= NEAR_DAYS && !isFormerPartner(coming.person) && !known.hasLetterFor(coming))
  if (!day) return
  return [
    ...dayNews(known, day),
    ' 한 줄만 들려주시면 편지로 옮겨 볼게요.',
    actAbout('write_line', '한 줄로 쓰기', day.person),
  ]
}

export const unansweredNews: News = known => {
  const letter = known
    .news()
    .filter(({ readAt, arrivedAt }) => readAt && known.daysSince(arrivedAt) <= QUIET_DAYS)
    .filter(letter => !isServiceLetter(letter.data))
    .find(({ sender, arrivedAt }) => sender && mayBeProposed(sender) && (known.lastWrittenTo(sender) ?? '') < arrivedAt)
  if (!letter?.sender) return
  return [
    marked(letter.name, { type: 'receivedLetter', id: letter.id }),
    '가 답장을 기다리고 있어요.',
    link('답장 쓰기', { type: 'composeTo', recipientId: letter.sender.id, replyMemorialId: letter.id }),
  ]
}

export const dueNews: News = known => {
  const [next, ...later] = known.dueMoments()
  if (!next) return
  return [
    marked(`예약한 편지 ${later.length + 1}통`, mailbox('scheduled')),
    `이 기다리고 있어요. ${later.length ? '가장 이른 편지는 ' : ''}${kstDateOf(next).slice(0, 4)}년 ${monthDayOfIso(kstDateOf(next))}에 떠나요.`,
    link('보낼 편지함', mailbox('scheduled')),
  ]
}

export const quietNews: News = known => {
  if (known.people.length === 0) {
    const add = screen('/(tabs)/people')
    return [
      '아직 ',
      marked('편지를 받을 인연', add),
      '이 없어요. 떠오르는 한 사람부터 남겨 보세요.',
      link('인연 보기', add),
    ]
  }
  const { person, at } = known.quietest() ?? {}
  if (!person || (at && known.daysSince(at) < QUIET_DAYS)) return
  return [
    marked(withCasualEge(person), letterTo(person)),
    at ? ` 편지를 쓴 지 ${spanText(known.daysSince(at))}이 지났어요.` : ' 아직 쓴 편지가 없어요.',
    ' 짧은 안부면 충분해요.',
    actAbout('write_line', '안부 전하기', person),
  ]
}

export function balanceNews({ balanceMl }: Known): Phrase[] {
  const letters = Math.floor(balanceMl / LETTER_SEND_COST_ML)
  const ml = marked(`${grouped(balanceMl)}ml`, screen('/settings/points'))
  if (letters > 0) return ['벨루는 ', ml, ` 남아 있어요. 편지 ${grouped(letters)}통을 보낼 수 있는 양이에요.`]
  return [
    '남은 벨루는 ',
    ml,
    `예요. 편지 한 통에는 ${LETTER_SEND_COST_ML}ml가 필요해요.`,
    link('벨루 채우기', screen('/settings/points', { tab: 'charge' })),
  ]
}

/** Goes on from the greeting, which the app has begun to type. */
export function briefingFor(known: Known, greeting: string) {
  const news = [unreadNews, nearDayNews, unansweredNews, dueNews, quietNews]
    .map(tell => tell(known))
    .filter(told => !!told)
  const all = [...(greeting ? [[greeting]] : []), ...news.slice(0, NEWS_MAX), balanceNews(known)]
  return say(paragraphs(all), { followups: STARTING_WISHES })
}

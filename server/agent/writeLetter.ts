import { BIRTHDAY } from '@/domain/people/comingDays'
import { casualStem, withCasualEge } from '@/domain/people/names'
import { withoutOthers } from '@/domain/people/otherFamilies'
import { isPetRecipient } from '@/domain/people/pets'
import { hasDied } from '@/domain/people/proposing'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import { troubleIn } from '@/server/writing/hardTimes'
import { dateMeant } from './arrival'
import { type Asked, askAmong, askWho } from './askWho'
import { NEAR_DAYS } from './briefing'
import { CONDOLENCE, LISTENS } from './comfort'
import { draftCard, type Named } from './draft'
import type { Known } from './known'
import { MYSELF, readersIn, withNamesJoined } from './readers'
import { actAbout, letterTo, link, say } from './speech'

export const WITH_LINE = /^(.*?)편지 ?써 ?줘 ?:(.+)$/
/** 수진이한테 늦어서 미안하다고 전해 줘, … 편지 써 줘. "나한테 잘해 준 수진이한테 …" is for her, too. */
export const PASSED_ON =
  /^((?:[나저]한테 .*?[난은는인한준던된운긴친] (?=(?:\S+ )?\S+(?:에게|한테|께) ))?.*?(?:에게|한테|께)) (?!뭐라고)(.+[다라자]고) ?(?:(?:편지|문자|답장|카드)를? ?)?(?:전해|말해|써|적어|(?:보내|해) ?(?:줘(?!서)|주세)|보내고 ?싶|쓰고 ?싶|(?:말|전)하고 ?싶)/
/** 생일 축하, 새해 인사: what such a letter says goes without saying, unless it is to be the last one. */
const GREETING =
  /^(?!.*마지막).*?((?:새해|신년|연말|설날?|추석|명절|성탄|크리스마스) ?인사|\S+(?<![게께테서고]|한데) ?축하)(?: ?인사|말)? ?(?:(?:편지|카드)를? ?)?(?:좀 )?(?:써|적어|보내|전해) ?(?:줘(?!서)|주세|줄래|줄 ?수)/

const isAboutDay = (line: string, label: string) =>
  line.includes(label) || (label === BIRTHDAY && /생신|태어나/.test(line))

/** What arrives on the day speaks of today. */
const readOnDay = (line: string) =>
  line.replace(/(^| )(내일|모레|다음 ?주|\d+일 ?[뒤후])(이|은)? (?=생[일신]|\S*기념일)/, '$1')

export const LINE_WANTED = '전하고 싶은 말을 한 줄만 들려주세요.'

/** "돌아가신 엄마께": the 엄마 who is noted may be a stepmother. But in "강아지 죽은 엄마한테" she lives. */
const TO_THE_DEAD = /^(돌아가신|죽은|하늘(나라)?에 ?(계신|있는)) (우리 |내 )?\S+(에게|한테|께) /

/** Whoever travels says so, too. Not "어제 먼저 가서 미안해", "안녕 지은아 늘 고마워". */
const FAREWELL = /(나|내가) ?없어도 |보다 먼저 가|(마지막이야|먼저 (갈게|간다)|잘 있어|안녕) (사랑|고마)/

/** "엄마, 먼저 가서 미안해": the dying write so, and so does whoever wants to die. */
const withHelp = (words: string, line: string, to = MYSELF) =>
  FAREWELL.test(line) || troubleIn(`${casualStem(to)}, ${line}`, true) === 'danger' ? `${words} ${LISTENS}` : words

export function offerDraft({ days, deliveryOn, spokenTone }: Known, to: Named, line: string, date?: string) {
  const words = '들려주신 한 줄에 인사를 붙여 봤어요. 읽어 보시고 그대로 보내거나 고쳐 써 주세요.'
  const day = days(to).find(({ label, inDays }) => inDays <= NEAR_DAYS && isAboutDay(line, label))
  const onDate = date ? ({ mode: 'scheduled_share', date } as const) : undefined
  const delivery = day ? deliveryOn(day) : onDate
  return say([withHelp(words, line, to)], {
    cards: [draftCard({ ...to, ...spokenTone(to) }, day && delivery ? readOnDay(line) : line, delivery)],
  })
}

export function writeLetter(asked: Asked) {
  const { text, known } = asked
  const [said = '', before = text, told] = WITH_LINE.exec(text) ?? PASSED_ON.exec(text) ?? []
  // The line may well name somebody else.
  const joined = withNamesJoined(before, known.people)
  // "지수 어머니 생신 축하" says nothing to 지수.
  const greeting = withoutOthers(joined) === joined ? GREETING.exec(text)?.[1] : ''
  const line = (told ?? greeting ?? '').trim()
  const readers = readersIn(joined, known.people)
  const [to, other] = readers
  // What is written to a pet reaches nobody else.
  const isThem = known.people.some(one => one.id === to?.id && (isPetRecipient(one) || hasDied(one)))
  if (TO_THE_DEAD.test(text) && !isThem) return CONDOLENCE

  const date = dateMeant(known.today, joined, text.slice(said.length))
  const when = date ? `${monthDayOfIso(date)}에 ` : ''
  const wish = (name: string) =>
    line ? `${when}${name}에게 이 이야기로 편지 써 줘: ${line}` : `${name}에게 편지 써 줘`
  if (!to) {
    const question = withHelp('누구에게 쓸까요? 목록에 없는 분은 이름을 넣어 말씀해 주세요.', line)
    return askWho(question, asked, wish, [MYSELF])
  }
  if (other) return askAmong(readers, withHelp('누구에게 먼저 쓸까요?', line, to), wish)
  if (line) return offerDraft(known, to, line, date)
  return say([
    withHelp(`${withCasualEge(to)} ${LINE_WANTED} 편지로 옮겨 볼게요.`, text, to),
    actAbout('write_line', '한 줄로 쓰기', to),
    link('직접 쓰기', letterTo(to)),
  ])
}

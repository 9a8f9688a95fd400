import {
  isElder,
  isKinTerm,
  isSelfName,
  withIeyo,
  withObjParticle,
  withTopicParticle,
} from '@/domain/korean/koreanParticles'
import { isMourning } from '@/domain/people/proposing'
import type { Tone } from '@/domain/records/people/recipient'
import { troubleIn } from './hardTimes'
import { CONDOLENCE, FEELINGS, LOSS, mourning, NEWS, OCCASIONS, PLAIN, SORRY, THANKS, WISHES } from './matters'
import { inTone, isSaid } from './speechLevel'
import { titleOf } from './title'
import { stemOf, verbForms } from './verbs'

/** 돌아가신 아빠에게 쓰고 싶어. Not "아버지 돌아가신 친구에게". */
const TO_THE_DEAD =
  /(?<!(머니|버지|[머버]님|엄마|아빠|[이가]) ?)(돌아가신|하늘나라|세상을? 떠난|무지개다리).*(에게|께|한테)/
/** 하늘나라에서 잘 지내니 */
const ASKS_THE_DEAD = /하늘(나라)?에서(는|도)? ?(잘|행복|편|건강|아프)/
/** How a name goes on when it is they who died: "콩이가 무지개다리를", "아빠 기일". */
const DIED =
  /^(이|가|이가|님|님이|께서|님께서|의)? *(돌아가|세상을? ?[떠뜨등]|떠[난났]|하늘나라|무지개|죽었|기일|제사|\d+ ?주기|추[모도])/

/** What belongs to the request and not to the letter: "딸에게", "축하 편지 써 줘", "…에 대한 이야기". */
const REQUEST =
  /^\S+(에게|한테|께) |\s*(에 (대한|대해서?)|라는|하는|(전?하고 )?싶은|읽을|보낼|전할)?\s*(이야기|얘기|편지|내용|말|글|인사|마음|기록)?(을|를|로)?\s*(좀 )?((써|적어|만들어|전해) ?(줘|주세요)|쓰고 싶어|쓰기)?요?[.!~\s]*$/g

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어". */
const ASKS =
  /(써|적어|전해|말해|만들어|축하해|응원해|위로해|격려해|고 ?해) ?(줘(?!서)|주세요|줄래)|(쓰|하|드리)고 싶|고 (알리|말하|전하)기|(뭐라고|무슨 말을|어떻게) ?(말|위로|[하해써쓰전])/

export type Reader = { name?: string; relation?: string; tone?: Tone | null }

/** Elders, and whoever is called by a title: 팀장님. */
const isRespected = ({ name, relation }: Reader) => isElder(name, relation) || !!name?.endsWith('님')

/** How one speaks to somebody, whatever the user has typed. */
export const toneTo = (reader: Reader): Tone =>
  reader.tone === 'casual' && isRespected(reader)
    ? 'soft'
    : (reader.tone ?? (isSelfName(reader.name) ? 'casual' : 'soft'))

/** What a person may be called by in a line: 김수진 is 수진 as well. */
export const callNames = ({ name = '', relation = '' }: Reader) =>
  [name, /^[가-힣]{3}$/.test(name) ? name.slice(1) : '', relation].filter(Boolean)

/** What follows the reader's name at the beginning of a line, once for each name that stands there. */
const afterName = (line: string, reader: Reader) => {
  const text = line.replace(/^우리 /, '')
  return callNames(reader).flatMap(name => (text.startsWith(name) ? text.slice(name.length) : []))
}

/** 보리 산책 못 시켜 줘서 미안해 */
const TO_READER = /^(?!.*데 ).*(미안|고마|고맙|사랑|축하|보고 ?싶|괜찮|잘했)[가-힣]*[.!~ㅠㅜㅋㅎ\s]*$/

/** "수진이 이번에 이혼했는데" speaks of her, and can't be said to her; with "엄마 무릎이 걱정돼" one speaks to one's mother. */
const isAbout = (line: string, { name = '' }: Reader) =>
  !isKinTerm(name) &&
  afterName(line, { name }).some(
    rest => /^(이?[가네는의]|은) /.test(rest) || (/^이? /.test(rest) && !TO_READER.test(rest)),
  )

/** Whether a line is something that the user says to the reader, and no wish for a letter. */
const isTold = (line: string, reader: Reader) => isSaid(line) && !ASKS.test(line) && !isAbout(line, reader)

/** Whether it is the reader who has died. */
const isOfTheDead = (line: string, reader: Reader) =>
  TO_THE_DEAD.test(line) || ASKS_THE_DEAD.test(line) || afterName(line, reader).some(rest => DIED.test(rest))

/** Not "내 생일에 미역국 끓여 줘서" nor "민준이 생일". */
const THEIR_BIRTHDAY =
  /(?<=^|[.!?,\n] *|(엄마|아빠|머니|버지|님|번째|올해|이번|오늘|내일|지만|정말|진심으로|다가오는) )생일/g

/** Elders are spoken of with words of their own, whatever the user has typed. */
const toElder = (sentence: string) =>
  sentence
    .replace(THEIR_BIRTHDAY, '생신')
    .replace('미안해요', '죄송해요')
    .replace(/줘서(?=( (정말|너무|참|늘|항상|진심으로|많이))* *(고마|고맙|감사|든든|기뻐))/g, '주셔서')
    .replace(/(^| )나(?=[는도]? )/g, '$1저')
    .replace(/(^| )내(?=가? )/g, '$1제')

export const withRespect = (sentence: string, reader: Reader) => (isRespected(reader) ? toElder(sentence) : sentence)

/** What is to be passed on, and behind it the request to do so: "잘 먹었다고 전해 줘", "꼭 쉬라고". */
const PASSED_ON = /^(.*[가-힣][다라자])고[요.!~\s]*( .*)?$/
/** Verbs that one tells others to do. Before 라 many a noun stands, too: "네가 최고라고". */
const COMMAND = /^(.*(?:으|하|내|가|오|쉬|주|기|리|지|치|키|줄이|마|말))라$/

/** "축하한다" is said as 축하해, "쉬라" as 쉬세요, "사달라" as 사주세요. "갚는다" and "가자" stay. */
function spoken(word: string) {
  if (/(는다|자)$/.test(word)) return word
  if (word === '빈다') return '빕니다'
  const stem = stemOf(word)
  if (stem) return verbForms(stem).casual
  if (word.endsWith('달라')) return word.replace(/달라$/, '주세요')
  const [, asked] = COMMAND.exec(word) ?? []
  return asked && `${asked.replace(/말$/, '마')}세요`
}

/** "전화 못 해서 미안" leaves out its last syllable. */
const CUT_SHORT = /(?<=[서거걸게지] )(미안|죄송|감사|축하|궁금)(?=[ㅠㅜㅋㅎ~!.\s]*$)/

/** Ends one thing to tell before another: "김치 받았다고 잘 먹겠다고". Not "최고라고 생각한다고", "늦는다고 전화했다고". */
const NEXT_TOLD =
  /(?<=[가-힣][다라자])고(?:, *| +(?!말|얘기|이야기|하|해|했|생각|소문|부르|불[러렀]|그[러랬]|전화|울|화|혼|놀[리려렸]|자랑|걱정|믿|느[끼꼈]|들|안 |못 ))/
/** "고마웠다고 밥 살게" */
const FELT =
  /((?:고맙|고마웠|감사하|감사했|미안하|미안했|죄송하|죄송했|축하한|사랑한)다)고(?=,? +(?:밥|술|커피|내가|이번|다음|꼭|곧|언제))/

/** "벌써 3년" leaves out its end. */
const SO_LONG = /(벌써|어느새|이제|드디어) ?(\S+ ?)?(년|달|개월|일|주|살|학년|째|주년)$/

/** "이사 축하한다고 전해 줘" asks to say "이사 축하해". */
function saidDirectly(line: string) {
  const [, passedOn = '', request = ''] = PASSED_ON.exec(line.trim()) ?? []
  if (!passedOn || (request && !ASKS.test(line))) {
    const text = line.trim().replace(FELT, (_, felt: string) => `${spoken(felt)}.`)
    return SO_LONG.test(text) ? withIeyo(text) : text.replace(CUT_SHORT, '$1해')
  }
  const clauses = passedOn.split(NEXT_TOLD).map(clause => {
    const [, before = '', word = ''] = /^(.*?)([가-힣]+)$/.exec(clause) ?? []
    const said = spoken(word)
    return said && before + said
  })
  return clauses.every(Boolean) ? clauses.join('. ') : line.trim()
}

/** 수술 잘 견뎌 줘서 고마워 */
const ENDS_IN_THANKS = /(고마|고맙|감사)[가-힣]*[.!~\s]*$/

function matterOf(line: string, reader: Reader) {
  if (isTold(line, reader) && ENDS_IN_THANKS.test(line)) return THANKS
  const isGrief = troubleIn(line) === 'grief'
  if (isGrief || isMourning(line)) {
    const matter = [SORRY, THANKS, CONDOLENCE].find(({ about }) => about.test(line))
    return matter ?? (isGrief ? LOSS : CONDOLENCE)
  }
  // Who tells of their own new job isn't congratulated on it.
  const occasions = isTold(line, reader) && !/축하|응원/.test(line) ? [] : OCCASIONS
  return [...FEELINGS, ...occasions, ...WISHES, NEWS].find(({ about }) => about.test(line)) ?? PLAIN
}

/** "우리 언제 만나" lacks its mark. Not "왜 그랬는지 모르겠어", "언제 한번 보자". */
const QUESTION = /^(?!.*([지냐니까] |언제 한번)).*(^| )(왜|언제|어디|어떻게)( |이렇게).*[^자게다]$/

/**
 * What to write about a line. A sentence of the user's own stands in the letter; a request, such as "입대하는 동생 응원",
 * becomes what it asks for.
 */
export function letterAbout(line: string, reader: Reader): { title: string; sentences: string[] } {
  const tone = toneTo(reader)
  const own = saidDirectly(line)
  const matter = matterOf(own, reader)
  const [opening, word, close] = matter[tone === 'casual' ? 'casual' : 'polite']
  const say = (title: string, ...sentences: string[]) => {
    return { title, sentences: sentences.map(sentence => withRespect(inTone(sentence, tone), reader)) }
  }
  const isTheirs = isOfTheDead(own, reader)
  if (isTold(own, reader) && !isTheirs) {
    const said = /[가-힣]$/.test(own) ? own + (QUESTION.test(own) ? '?' : '.') : own
    const letter = say('', opening, said, close.includes(said) ? '' : close)
    return { sentences: letter.sentences.filter(Boolean), title: titleOf({ body: letter.sentences[1] ?? '' }) }
  }
  if (isTheirs || (matter !== THANKS && (isMourning(own) || troubleIn(own) === 'grief'))) {
    const { title, sentences } = mourning(isTheirs)
    return say(title, ...sentences)
  }
  const thing = own.replace(REQUEST, '').trim()
  if (matter === PLAIN && /^[가-힣\d ]{2,14}$/.test(thing) && !/([고서면게데라마]|[는은신던]지|기념)$/.test(thing))
    return say(thing, `${withObjParticle(thing, true)} 생각하다가 편지를 써요.`, word, close)
  return say(matter.title, opening, word, close)
}

/** About an event that has passed. */
export function letterAfter(event: string, reader: Reader) {
  const isCasual = toneTo(reader) === 'casual'
  const { title, sentences } = letterAbout('', reader)
  const question = `${withTopicParticle(event)} ${isCasual ? '어땠어?' : '어떠셨어요?'}`
  return {
    title,
    sentences: [
      isCasual ? '그날이 마음에 남아 편지를 써.' : '그날이 마음에 남아 편지를 써요.',
      question,
      ...sentences.slice(2),
    ],
  }
}

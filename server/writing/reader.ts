import { ENDING_IN_NIEUN } from '@/domain/korean/hangul'
import { particleIga, withObj, withParticle, withTopicParticle, withWa } from '@/domain/korean/koreanParticles'
import { patternOf } from '@/domain/patternOf'
import { givenNameOf } from '@/domain/people/fullNames'
import { isClose, isElder } from '@/domain/people/kin'
import { isMeant, isSomebody } from '@/domain/people/meant'
import { isKinTerm, toneTo, youFor } from '@/domain/people/names'
import type { Tone } from '@/domain/records/people/recipient'
import { inTone, isSaid } from './speechLevel'

// Whom a letter is for, how one speaks to them, and whether a line that somebody has typed is said to them or about them.

export type Reader = {
  name?: string
  relation?: string
  isPet?: boolean
  tone?: Tone | null
  isToneChosen?: boolean
  /** They have died, whatever a line says. */
  isMissed?: boolean
  /** Which letter of its kind it is: what is written again and again has a second wording. */
  turn?: number
}

/** Not "내 생일에 미역국 끓여 줘서" nor "민준이 생일". */
const THEIR_BIRTHDAY =
  /(?<=^|[.!?,\n] *|(엄마|아빠|머니|버지|님|번째|올해|이번|오늘|내일|지만|정말|진심으로|다가오는) )생일/g

/** Whoever is respected is spoken to with words of its own, whatever the user has typed. */
const humbly = (sentence: string) =>
  sentence
    .replaceAll('미안해요', '죄송해요')
    .replace('부탁하고 싶', '부탁드리고 싶')
    .replace(/줘서(?=( (정말|너무|참|늘|항상|진심으로|많이))* *(고마|고맙|감사|든든|기뻐))/g, '주셔서')
    .replace(/(^| )나(?=[는도]? )/g, '$1저')
    .replace(/(^| )내(?=가? )(?! 주[셔신시세]| 줬| 준 )/g, '$1제')

export function withRespect(sentence: string, reader: Reader) {
  const said = isElder(reader) ? sentence.replace(THEIR_BIRTHDAY, '생신') : sentence
  // 저 and 반말 don't go together, also where one speaks so to one's mother.
  return isClose(reader) || toneTo(reader) === 'casual' ? said : humbly(said)
}

/** A sentence in polite speech, as one says it to the reader. */
export const sayTo = (reader: Reader, sentence: string) => withRespect(inTone(sentence, toneTo(reader)), reader)

/** What the service says for the user, as it is said to this reader: not every friend is a 너. */
export function withYou(sentence: string, reader: Reader) {
  const you = youFor(reader)
  const toYou = you + (isElder(reader) || you.endsWith('님') ? '께' : '에게')
  const forms: Record<string, string> = {
    네가: you + particleIga(you),
    너는: withTopicParticle(you),
    너를: withObj(you),
    너와: withWa(you),
    너랑: withParticle(you, '이랑', '랑'),
    네게: toYou,
    너에게: toYou,
    너한테: toYou,
    너희: you === '너희' ? you : `${you}네`,
  }
  return you === '너'
    ? sentence
    : sentence.replace(
        /(?<![가-힣])(네가|너[는를와랑]|네게|너에게|너한테|너희|네(?= |$)|너(?=[도의만]|하고|답게))/g,
        word => forms[word] ?? you,
      )
}

/** People whom one speaks to politely, though no word of the line says so. */
const STRANGERS = /[윗옆앞아래랫뒷]집|이웃|거래처|고객|손님|하객|집주인|기사|죄송|드[리려릴]/

/** Who is meant by 엄마의 and 할아버지께. */
const withoutParticle = (word: string) => word.replace(/(의|에게|한테|께|이|가|을|를|은|는|도)$/, '')

/** Whom a line is for, while nobody has been chosen: 김장 보내 주신 어머님께 감사, 칠순 맞은 아버지 축하. */
export function relationIn(line: string) {
  const [, addressed, particle] = /(\S+?)(에게|(?<!함)께|한테)(?= |$)/.exec(line) ?? []
  if (particle === '께' || STRANGERS.test(line)) return `${(addressed ?? '').replace(/님$/, '')}님`
  if (addressed) return addressed
  return line
    .split(/[\s.,!?~]+/)
    .flatMap(word => [word, withoutParticle(word)])
    .findLast(word => isKinTerm(word) || word.endsWith('님'))
}

/** What a person may be called by in a line: 김수진 is 수진 as well. */
export const callNames = ({ name = '', relation = '' }: Reader) =>
  [name, givenNameOf(name) ?? '', relation].filter(Boolean)

/** What follows the reader's name at the beginning of a line, once for each name that stands there. */
const afterName = (line: string, reader: Reader) => {
  const text = line.replace(/^우리 /, '')
  return callNames(reader).flatMap(name => (text.startsWith(name) ? text.slice(name.length) : []))
}

/** 군대 간 손자가, 코로나 걸린 수진이. Not 사랑하는 엄마, by which one also calls her. */
const DESCRIPTION = new RegExp(`(?<!사랑하|보고 ?싶|그리|고마|존경하|소중)[${ENDING_IN_NIEUN}]$`)
const isDescribed = (line: string, reader: Reader) =>
  line.split(' ').some((word, at, words) => {
    const before = words.slice(0, at)
    // "아빠는 민수가 자랑스러워" describes nobody.
    return isMeant(reader, word) && DESCRIPTION.test(before.join(' ')) && !isSomebody(before.at(-1) ?? '')
  })

/** 보리 산책 못 시켜 줘서 미안해 */
const TO_READER = /^(?!.*데 ).*(미안|고마|고맙|사랑|축하|보고 ?싶|괜찮|잘했)[가-힣]*[.!~ㅠㅜㅋㅎ\s]*$/

/** "지우가 웃으면 엄마도 행복해", to a child, and "팀장님이 좋아하시는 커피 사 갈게요" to one's boss. Not "지우가 아프대". */
const isSaidByName = (line: string, { name = '', relation = '' }: Reader) =>
  (/딸|아들|손[자녀주]/.test(relation) || /[님쌤]$/.test(name)) && isSaid(line) && !/[데대래][.!~ㅠㅜ\s]*$/.test(line)

/** "수진이 이번에 이혼했는데". With "엄마 무릎이 걱정돼" one speaks to one's mother. */
const isNamed = (line: string, reader: Reader) =>
  !isKinTerm(reader.name ?? '') &&
  !isSaidByName(line, reader) &&
  afterName(line, { name: reader.name }).some(
    rest => /^(이?[가네는의]|은) /.test(rest) || (/^이? /.test(rest) && !TO_READER.test(rest)),
  )

/** Whether a line speaks of the reader, so that it can't be said to them. */
export const isAbout = (line: string, reader: Reader) => isDescribed(line, reader) || isNamed(line, reader)

/** 돌아가신 아빠에게 쓰고 싶어. Not "아버지 돌아가신 친구에게". */
const TO_THE_DEAD =
  /(?<!([가-힣]님|엄마|아빠|머니|버지|어른|남편|아내|[이가]) ?)(돌아가신|하늘나라|하늘에 ?(계신|있는|간)|세상을? 떠난|무지개다리|(먼저|스스로) ?(간|가신|떠난)).*(에게|께|한테|그리[워움운]|보고 ?싶)/
/** 하늘나라에서 잘 지내니 */
const ASKS_THE_DEAD =
  /하늘(나라)?에서.*(봤지|보고 ?[있계]|지켜)|하늘(나라)?에서(는|도)? ?(잘|행복|편|건강|아프)|(거기|그곳)(에선|에서는?|선) ?(안 ?아|아프지 ?않)/
/** How a name goes on when it is they who died: "콩이가 무지개다리를", "엄마가 어제 돌아가셨어", "아빠 첫 기일". */
const DIED =
  /^(이|가|이가|님|님이|께서|님께서|의)? *((첫|두 ?번째|어제|오늘|지난\S*|작년에?|갑자기|결국) ?)?(돌아가|세상을? ?[떠뜨등]|떠[난났]|하늘나라|무지개|간 ?지 |보낸 ?지 |죽었|기일|제사|산소|\d+ ?주기|추[모도])/

/** Who says that a friend has died tells it to another one. */
const OF_MANY = /친구|동료|사촌|형제|자매|동생|언니|오빠|누나|형|조카|기타/

/** Whether it is the reader who has died. A mother who is noted by her name is 엄마, too. */
export const isOfTheDead = (line: string, { name, relation = '' }: Reader) =>
  TO_THE_DEAD.test(line) ||
  ASKS_THE_DEAD.test(line) ||
  [line, line.replace('엄마', '어머니').replace('아빠', '아버지')]
    .flatMap(said => afterName(said, { name, relation: OF_MANY.test(relation) ? '' : relation }))
    .some(rest => DIED.test(rest))

/** "고마워 엄마" ends in whom it is said to, and "올해도 수고했어 나에게" in whom it is for. */
export function withoutCall(line: string, reader: Reader) {
  const names = callNames(reader).map(name => `${patternOf(name)}(이?[아야]|에게|한테|께)?`)
  const called = [...names, '엄마', '아빠', '선생님', '쌤', '얘들아'].join('|')
  const call = new RegExp(`[~!.,ㅠㅜㅋㅎ]* (${called})[~!.,ㅠㅜㅋㅎ♥\\s]*$`).exec(line)
  const said = call ? line.slice(0, call.index) : ''
  return isSaid(said) ? said : line
}

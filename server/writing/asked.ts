import { ENDING_IN_SSANG_SIOT } from '@/domain/korean/hangul'
import type { Asked } from './matterOf'
import { type Reader, withoutCall } from './reader'
import { corrected } from './refine'
import { PROMISE } from './verbs'
import { KINDS, named } from './words'

// The first step: what a line asks for.

/** What is left of words typed in a hurry. */
const SHORT: Record<string, string> = { ㅈㅅ: '미안', ㅊㅋ: '축하', ㅊㅋㅊㅋ: '축하', ㄱㅅ: '감사' }
/** "시험 떨어졌어 미안해", "내일 갈게 사랑해": two sentences, the first without its mark. */
const UNENDED = new RegExp(
  `(?<=[${ENDING_IN_SSANG_SIOT}]어요?|${PROMISE}요?) (?=((정말|너무) )?(미안|죄송|고마|고맙|감사|축하|사랑|걱정|힘내|보고 ?싶))`,
  'g',
)
/** "생신 축하드려요 사랑해요". Not "축하해 줘서", "사랑해 라고", "고마워 정말", "축하해 우리 딸". */
const FELT_UNENDED =
  /(?<=(축하|사랑|미안|죄송|감사|건강)해요?|고마워요?|축하드려요?|(축하|감사|죄송)(합|했습|드립)니다|지 ?마(세요)?) (?=.*([요해어아워줘게다라길자]|지 ?마)[^가-힣]*$)(?!줘서|준|주[셔신시]|하|보|져|라|써|적어|전해|(축하 )?(편지|카드|글|말|인사)|[가-힣] ?$)/g

const inFull = (line: string) =>
  line
    .replace(/(?<![ㄱ-ㅎ])(ㅈㅅ|(ㅊㅋ){1,2}|ㄱㅅ)(?![ㄱ-ㅎ])/g, word => SHORT[word] ?? word)
    .replace(UNENDED, '. ')
    .replace(FELT_UNENDED, '. ')

/** 힘내라는 말 대신 */
const NOT_THAT = /^.*말 대신 /
/** How it is to be written, not what: "회식 못 간다고 정중하게", "산책 이야기 짧게". */
const MANNER = new RegExp(
  `(?<=[가-힣][다라자냐]고) (?!.*(${PROMISE}|에게|고 ))(\\S+ ){0,2}\\S+(게|히|으로)$| (짧게|길게|재[미밌]?있?게|웃기게|부드럽게|담백하게|솔직하게|다정하게|센스 ?있게|부담 ?없이|티 ?안 ?나게)(?= \\S+$|$)`,
)

/** What is to be thought of in a letter, and no clause: "어릴 때 살던 집 이야기". */
const MEMORY = /^(?=.*(추억|기억|시절|집|날|곳|여행|동네|바다|노래|시간|사진)$)[가-힣\d ]{2,14}$/

function topicIn(line: string) {
  const thing = line.replace(/ ?(에 대한)? (이야기|얘기)$/, '')
  return MEMORY.test(thing) ? thing : undefined
}

export function askedIn(typed: string, reader: Reader): Asked {
  const line = withoutCall(corrected(inFull(typed)).trim(), reader)
    .replace(NOT_THAT, '')
    .replace(MANNER, '')
    .trim()
  return { line, kind: named(KINDS, line), topic: topicIn(line) }
}

import { ENDING_IN_NIEUN, ENDING_IN_SSANG_SIOT } from '@/domain/korean/hangul'
import { DIED } from '@/domain/people/deathWords'
import { isElder, isFamily, isOwn } from '@/domain/people/kin'
import { isMeant, isSomebody } from '@/domain/people/meant'
import { withoutOthers } from '@/domain/people/otherFamilies'
import type { Reader } from './reader'
import { isSaid } from './speechLevel'

// Who asks for a letter may first tell what has happened: "남편이 요즘 힘들어해", "친구 아버지가 돌아가셨어", "내일 엄마
// 생신이야". So one speaks of the reader to others, and not to them.

/** So one speaks to them after all. */
const YOU = /^(너|여보|당신|자기)/
/** So one calls people, and may go on with somebody else: "엄마, 동생이 결혼해", "선생님, 아이가 아파요". */
const IS_CALL = /([님쌤딸형]|엄마|아빠|머니|버지|아들|언니|누나|오빠)$/
/** Others have them, too: 회사 친구. */
const ONE_OF_MANY = /^(친구|동생)/
const DAY = /^(오늘|어제|내일|모레|곧|요즘)$/

/** 엄마가, and not 엄마 alone, which may call her. */
export const SUBJECT = /[가-힣]([이가]|께서)$/
const IS_THEIR_DAY = /[가-힣]{2}(이?야|이에요|예요|이다|입니다)[.!~ㅠㅜ\s]*$/
const DEATH = new RegExp(`${DIED}|죽었`)

/** 다쳐서 입원했어. Not 군대에서, 울고 있어. */
const CLAUSE_END = /(?<=(?<!에)서|고(?! [있싶])|[데면때봐]|니까|지만) /
/** Of others one says 힘들어해: "엄마가 보고 싶어서 힘들어". */
const OWN_FEELING = /(힘들어|아파|속상해|우울해|무서워|슬퍼|걱정[이돼][가-힣]*)요?[.!~ㅠㅜ\s]*$/
/** "엄마가 병원에 데려다줬어", "엄마가 믿어 줘서 합격했어", "우리 아들이 벌써 졸업이네" */
const TO_READER = /\?|(줘|주셔)서|([줬줘준]|주[셨시])[가-힣]{0,2}[.!~ㅠㅜㅋㅎ\s]*$|[네지][.!~ㅠㅜㅋㅎ\s]*$/
/** "엄마가 나 때문에 힘들었어", "엄마가 키운 딸이 결혼해" */
const OF_OTHERS = new RegExp(`(^| )([나내저제]|우리) |[${ENDING_IN_NIEUN}] \\S+[이가] `)

/** 친구 남편이 */
export const isOthers = (before: string, word: string) => !withoutOthers(`${before} ${word}`).endsWith(word)

/** Whether the reader is who the word there speaks of, or whose mother or day stands behind it. */
function isToldOf(words: string[], at: number, reader: Reader) {
  const [before = '', word = '', next = '', last = ''] = [words[at - 1], ...words.slice(at)]
  if (!next || YOU.test(word) || !isMeant(reader, word)) return false
  if (isOthers(before, word) || (ONE_OF_MANY.test(word) && before && !isOwn(before) && !DAY.test(before))) return false
  // Who has died is written to as such, and else it was another friend. But 민준이 may stand before 아버지가.
  if (SUBJECT.test(word)) return SUBJECT.test(next) || !DEATH.test(words.slice(at).join(' '))
  const day = DAY.test(next) ? last : next
  if (words.at(-1) === day) return IS_THEIR_DAY.test(day)
  if (!SUBJECT.test(next)) return false
  return (
    !IS_CALL.test(word) ||
    /^생[일신]/.test(next) ||
    (/[님쌤]$/.test(word) && /^(어머|아버)/.test(next) && !isFamily(reader))
  )
}

/** "입원했대", "무릎 수술하셨어": so one speaks of others. */
const OF_SOMEBODY = /(대|이래)요?[.!~ㅠㅜ\s]*$/
const OF_AN_ELDER = /(셨어|[가-힣]셔)요?[.!~ㅠㅜ\s]*$/
/** Of whom one tells so, and hardly to them: "남편 승진했어", "아들 입대했어". */
const TOLD_OF = /^(남편|신랑|아내|와이프|집사람|마누라|남친|여친|남자친구|여자친구|아들|딸|손자|손녀|며느리|사위)$/
const HAPPENED = new RegExp(`([${ENDING_IN_SSANG_SIOT}]어|대)요?[.!~ㅠㅜ\\s]*$`)

/** Whether it is told of the reader though nothing says so, since it is told of nobody else. */
const isOfNobodyElse = (line: string, words: string[], reader: Reader) =>
  ((OF_SOMEBODY.test(line) && isSaid(line)) ||
    (isElder(reader) && OF_AN_ELDER.test(line)) ||
    (TOLD_OF.test(words[0] ?? '') && HAPPENED.test(line) && !/생일|기념일/.test(line))) &&
  !DEATH.test(line) &&
  words.every(word => !isSomebody(word) || isMeant(reader, word))

/** The clause that tells it, without what led to it. */
export function newsOfReader(line: string, reader: Reader): string {
  const words = line.split(' ')
  if (TO_READER.test(line)) return ''
  const at = words.findIndex((_, place) => isToldOf(words, place, reader))
  if (at < 0) return isOfNobodyElse(line, words, reader) && !OF_OTHERS.test(line) ? `당신이 ${line}` : ''
  const told = words.slice(at + 1).join(' ')
  const clauses = told.split(CLAUSE_END)
  const news = clauses.at(-1) ?? ''
  return OF_OTHERS.test(told) || (clauses.length > 1 && OWN_FEELING.test(news)) ? '' : `${words[at]} ${news}`
}

/** "어제 남편하고 크게 싸웠어", "엄마한테 화냈어" */
const QUARREL =
  /(?<![가-힣])(\S+?)(이?랑|하고|[와과]|한테|에게|께) (?=(\S*[^이가랑\s] ){0,2}((화|짜증|성질)[를을]? ?냈|소리를? ?질렀|싸웠|다퉜|말?다툼했)[어다]요?[.!~ㅠㅜ\s]*$)/

/** Whom somebody has quarrelled with. To the reader themselves one says "크게 싸웠던 거 미안해". */
export function quarrelIn(line: string, reader: Reader) {
  const quarrel = QUARREL.exec(line)
  if (!quarrel) return null
  const [whole, other = ''] = quarrel
  // "엄마가 아빠랑 싸웠어"
  const isOwn = !/(?<![내제])[이가] /.test(line.slice(0, quarrel.index))
  const isWithReader = isOwn && (YOU.test(other) || isMeant(reader, other))
  return {
    isWithReader,
    said: isWithReader ? line.replace(whole, '').replace(/[어다]요?[.!~ㅠㅜ\s]*$/, '던 거 미안해') : line,
  }
}

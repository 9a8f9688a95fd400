import { ENDING_IN_SSANG_SIOT } from '@/domain/korean/hangul'
import { DEATH } from '@/domain/people/deathWords'
import { isElder } from '@/domain/people/kin'
import { isMeant, isSomebody } from '@/domain/people/meant'
import { withoutOthers } from '@/domain/people/otherFamilies'
import type { Reader } from './reader'
import { isSaid } from './speechLevel'

// Who asks for a letter may first tell what has happened: "남편이 요즘 힘들어해", "친구 아버지가 돌아가셨어", "내일 엄마
// 생신이야". So one speaks of the reader to others, and not to them.

/** So one speaks to them after all: "엄마가 믿어 줘서 합격했어", "우리 아들이 벌써 졸업이네", "엄마가 보고 싶어서 힘들어". */
const TO_THEM = /\?|(줘|주셔)서|보고 ?싶|미안|죄송|(?<=\S )[나내저제] |[네지][.!~ㅠㅜㅋㅎ\s]*$/
/** 엄마가, and not 엄마 alone, which may call her. */
const SUBJECT = /[가-힣]([이가]|께서)$/
/** So one calls people, and may go on with somebody else: "엄마, 동생이 결혼해", "선생님, 아이가 아파요". */
const IS_CALL = /([님쌤딸형]|엄마|아빠|머니|버지|아들|언니|누나|오빠)$/
/** "아내 생일이야", "아들 내일 면접이야" */
const IS_THEIR_DAY = /^((오늘|내일|모레|곧) )?\S+(이?야|이에요|예요)[.!~ㅠㅜ\s]*$/
/** "엄마 내일 시험이야" is said to her. */
const DAY_OF_ELDER = /생[일신]|환갑|[칠팔구]순/

/** 친구 남편이 */
export const isOthers = (before: string, word: string) => !withoutOthers(`${before} ${word}`).endsWith(word)

/** What a sentence tells of somebody whom the word at that place names. */
function toldFrom(words: string[], at: number, reader: Reader) {
  const [before = '', word = '', next = ''] = [words[at - 1], ...words.slice(at)]
  const told = words.slice(at + 1).join(' ')
  if (!told || !isMeant(reader, word) || isOthers(before, word)) return ''
  // Who has died is written to as such, and else it was another friend. But 민준이 may stand before 아버지가.
  if (SUBJECT.test(word)) return SUBJECT.test(next) || !DEATH.test(told) ? told : ''
  if (IS_THEIR_DAY.test(told)) return !isElder(reader) || DAY_OF_ELDER.test(told) ? told : ''
  return SUBJECT.test(next) && !IS_CALL.test(word) ? told : ''
}

/** "입원했대", to an elder "무릎 수술하셨어", and "남편 승진했어": so one speaks of others. */
const OF_SOMEBODY = /(대|이래)요?[.!~ㅠㅜ\s]*$/
const OF_AN_ELDER = /(셨어|셔)요?[.!~ㅠㅜ\s]*$/
const OF_FAMILY = new RegExp(`^(남편|신랑|아내|와이프|아들|딸) .*[${ENDING_IN_SSANG_SIOT}]어요?[.!~ㅠㅜ\\s]*$`)

/** Whether it is told of the reader though nothing says so, since it is told of nobody else. */
const isOfNobodyElse = (line: string, reader: Reader) =>
  ((OF_SOMEBODY.test(line) && isSaid(line)) || (isElder(reader) && OF_AN_ELDER.test(line)) || OF_FAMILY.test(line)) &&
  !DEATH.test(line) &&
  line.split(' ').every(word => !isSomebody(word) || isMeant(reader, word))

/** What a sentence tells of the reader, if it does. */
export function newsOfReader(line: string, reader: Reader): string {
  if (TO_THEM.test(line)) return ''
  const words = line.split(' ')
  const [told] = words.map((_, at) => toldFrom(words, at, reader)).filter(Boolean)
  return told ?? (isOfNobodyElse(line, reader) ? line : '')
}

/** 어제 크게 싸웠어, 화를 냈어 */
const QUARREL = /(?<=(화|짜증|성질)[를을]? ?냈|소리를? ?질렀|싸웠|다퉜|다툼했)[어다]요?[.!~ㅠㅜ\s]*$/
const WITH_WHOM = /(?<![가-힣])(\S+?)(이?랑|하고|[와과]|한테|에게|께) /

/** Whoever has quarrelled with the reader is sorry: "화를 냈던 거 미안해" for "엄마한테 화를 냈어". */
export function asApology(line: string, reader: Reader) {
  const [withWhom = '', other = ''] = WITH_WHOM.exec(line) ?? []
  const isWithReader = !other || /^(너|여보|당신|자기)/.test(other) || isMeant(reader, other)
  // "엄마가 아빠랑 싸웠어"
  const isOthers = /(?<![내제])[이가] /.test(line)
  return isWithReader && !isOthers && QUARREL.test(line)
    ? line.replace(withWhom, '').replace(QUARREL, '던 거 미안해')
    : line
}

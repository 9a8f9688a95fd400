import { patternOf } from '@/domain/patternOf'
import { calledIn, ELDER, isCalling, isName } from './entries'
import type { Named } from './kin'
import { ANYBODY, stemsOf } from './meant'

// Whose mother a text speaks of: "동료 아버지" is nobody of the user's, and neither is "민서 엄마".

/** These tell which aunt it is, or when and where, but not whose: "막내 이모", "아침 엄마 병원". */
const WHICH = '막내 첫째 둘째 셋째 부모님 시부모님'
const SOUNDS_LIKE_NAME = '아침 새벽 정오 종일 하루 금주 여름 가을 현재 미리 정기 재택 영화 하지만 유일한 성모'
const PLACES_LIKE_NAMES =
  '수원 성남 창원 원주 여주 공주 경주 진주 영덕 영천 문경 철원 동해 성수 상수 혜화 천호 길동 이태원 영국 이태리'
const NOT_WHOSE = new Set([WHICH, SOUNDS_LIKE_NAME, PLACES_LIKE_NAMES].flatMap(words => words.split(' ')))

/** Of these one has many: 회사동료. But a 여자친구 is one's own. */
const FELLOW = /(?<!자)친구$|(절친|베프|동료|동창|동기|선배|후배|사촌|지인|이웃|고객|직원|룸메)분?$/
/** Of their families one hears too: 김부장, "아는 분", 옆집. But no 공사장, 주차장 or 행사장 has any. */
const ACQUAINTANCE =
  /((?<![공주행])[부과차팀실사원반]장|대리|대표|상사|매니저|선생|교수|쌤)$|^(분|사람|학생|거래처|동네|([옆앞뒷윗]|아랫)집|(아래|위)층)$/
/** Where one meets other mothers. But "유치원 딸" is one's own. */
const AMONG_PARENTS = /^(유치원|어린이집|학교|학원|학부모|아파트|.*(?<!시)반)$/
/** So one calls others too: "회사 언니", "친한 동생". */
const LIKE_SIBLINGS = /^(언니|오빠|누나|형|동생)/
const FROM_ELSEWHERE = /^(아는|친한|회사|직장|학교|대학|교회|성당)$/

const isElder = (word: string) => stemsOf(word).some(stem => ELDER.test(stem))

/** Whether the word before one for kin says whose they are: "민서 엄마", "팀장님 아버지", "남편 할머니". */
function tellsWhose(before: string, word: string) {
  const whose = before.replace(/(?<!^동)네$|의$/, '')
  if (NOT_WHOSE.has(whose)) return false
  if (FROM_ELSEWHERE.test(whose) && LIKE_SIBLINGS.test(word)) return true
  if (AMONG_PARENTS.test(whose)) return isElder(word)
  return isName(whose) || isCalling(whose) || [/님$/, FELLOW, ACQUAINTANCE].some(words => words.test(whose))
}

/** These stand side by side: "엄마 아빠 여행", "남편 딸이랑 캠핑". */
const PAIRS = [/^(엄마|아빠|어머|아버|할머니|할아버지)/, /^(남편|신랑|아내|와이프|집사람|아들|딸)/]

/** 재현오빠, of whom there is but one. */
function hasOwnName(word: string) {
  const called = calledIn(word)
  return called !== '' && isName(word.slice(0, -called.length))
}
const isKin = (word: string) =>
  stemsOf(word).some(stem => (isCalling(stem) || ANYBODY.has(stem) || stem.endsWith('님')) && !hasOwnName(stem))

/** One meets or writes to these, not to whoever stands before them. But 지수 may be called 지수 언니. */
const ANOTHER =
  /^친구|^(엄마|아빠|어머|아버|부모|할머|할아버|시[어아]|장[모인]|남편|아내|와이프|신랑|딸|아들|동생|며느리|사위|[남여](자친구|친)).*(에게|한테|께|랑|하고|[와과])$/

/** A text without the families of others, neither "동료 아버지가" nor "엄마 친구한테". 유진 stays in "유진이 어머니 장례식". */
export function withoutOthers(text: string) {
  const words = text.split(/\s+/)
  const isOthers = (at: number): boolean => {
    const [before, word] = [words[at - 1], words[at]]
    if (!before || !word || !isKin(word)) return false
    // "민서 엄마 아빠" are both others'.
    return PAIRS.some(words => words.test(before) && words.test(word)) ? isOthers(at - 1) : tellsWhose(before, word)
  }
  /** Neither 동료 nor 남편 in "남편 동료 어머니" is who a text is about. */
  const isPassedOver = (at: number): boolean => {
    const [word = '', next = ''] = words.slice(at)
    if (isOthers(at + 1)) return ANOTHER.test(next) || FELLOW.test(word)
    return FELLOW.test(next) && isPassedOver(at + 1)
  }
  return words.filter((_, at) => !isOthers(at) && !isPassedOver(at)).join(' ')
}

/** A text in which people are spelt as they are noted: 지영언니 for "지영 언니". */
export function asNoted(text: string, people: readonly Named[]) {
  const joined = text.replace(/ /g, '')
  return people.reduce((left, { name = '' }) => {
    const letters = name.replace(/ /g, '')
    if (letters.length < 3 || !joined.includes(letters)) return left // "이 모임" is no 이모
    const spelt = [...letters].map(patternOf).join(' ?')
    return left.replace(new RegExp(`(?<![가-힣])${spelt}`, 'g'), () => name)
  }, text)
}

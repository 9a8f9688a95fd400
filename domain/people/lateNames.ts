import { ELDER, isAbove, isCalling, isLateName, isName, isPlace, lastWord } from './entries'
import { givenNameOf } from './fullNames'
import type { Named } from './kin'
import { isMeant } from './meant'

// People keep the numbers of their dead, and note in the name that they have died.

/** What is written for the dead alone, and somebody's years: 1938~2015. */
const SIGN = /[故亡顯]|先(?!生)|^\(고\)|(18\d\d|19[0-6]\d)[^~–-]{0,9}[~–-]\s*(19|20)\d\d/

/** 하늘나라 엄마, 별이 된 초코. Not 고인숙. */
const BEFORE_NAME = new RegExp(
  `^((우리|울|내|사랑하는|그리운|보고 ?싶은) ?)?(${[
    '(삼가 )?고인(?=[이의]? |되|$)',
    '하늘나라',
    '선친',
    // Only pets cross it: the 초코 엄마 lives.
    '무지개 ?다리(?!.* .*(엄마|아빠|언니|누나|오빠|형|이모)$)',
    '(하늘|천국|별나라)(에서?|으?로|의)? ?(계신|있는|간|가신|떠난|떠나신|보낸|보고|지켜|만[나날])',
    '(돌아가|(작고|소천|별세|선종|영면|타계)하)신',
    '세상을? ?떠난',
    '(하늘의 )?(별이|천사가|하늘이) ?(된|되신)',
    '먼저 ?(간|가신|떠난|떠나신|보낸)',
  ].join('|')})`,
)

/** 엄마(2019 소천), 김순임 영가 */
const BEHIND_NAME =
  /^(돌아가[심신셨]\S*|(소천|별세|사망|작고|선종|영면|타계)(하[심신셨]\S*)?|고인|하늘나라|무지개다리|영가|RIP)$/
/** 할아버지 산소. Others work there: 김 과장(납골당). */
const GRAVE = /^(산소|묘소?|납골당|봉안당|\S*(현충원|호국원)|기일|제사)$/

/** 故 김철수 부인. But 故 김말순 할머니 is what one called her. */
const WITH_KIN =
  /^[^가-힣]*(?:고인? )?(\S+?)님? .*(부인|아내|와이프|남편|(?<!할)머[니님]|(?<!할아)버[지님]|엄마|아빠|부모님|사모님|아들|아드님|딸|따님|며느리|사위|손[자녀주]|동생|보호자|가족\S*)$/
/** They live, unless it is the user's own mother or grandson whose name that is. */
const isKinOfTheLate = (name: string, relation: string) =>
  givenNameOf(WITH_KIN.exec(name)?.[1] ?? '') !== null && !isAbove(relation) && !isMeant({ relation }, lastWord(name))

// One pattern for all: \p{L} takes milliseconds before it is first used.
const NO_LETTERS = /[^\p{L}]+/u
const wordsIn = (text: string) => text.split(NO_LETTERS).filter(Boolean)

/** 하늘나라 어린이집 원장님. Not "하늘나라 엄마 집". */
function isAtPlace(name: string) {
  const words = wordsIn(name)
  return !SIGN.test(name) && words.some(isPlace) && !words.some(word => isCalling(word) && !/^[쌤샘]$/.test(word))
}

/** "고모(고모부 별세)" is a widow. But 김순임(엄마 별세) may be the user's mother, and "(민지 엄마, 별세)" says who has died. */
const isOfTheirs = (person: Named, note: string[]) => note.some(word => isCalling(word) && !isMeant(person, word))

/** Whether something behind the name, or in brackets, tells of a death. */
function isNotedAsLate(name: string, relation: string) {
  const [called = '', ...notes] = name.split(/[([\])]/)
  const words = wordsIn(called)
  // 이 선종 is a name.
  const isBare = words.length < 2 || /^\S [가-힣]+ *$/.test(called)
  const [who = '', last = ''] = words.slice(isBare ? -1 : -2)
  const inBrackets = notes
    .flatMap(note => note.split(/[,/]/))
    .map(wordsIn)
    .filter(note => !isOfTheirs({ name: called, relation }, note))
  const noted = [last, ...inBrackets.flat()]
  return (
    noted.some(word => BEHIND_NAME.test(word)) ||
    (noted.some(word => GRAVE.test(word)) && (isCalling(who) || isName(who))) ||
    // A daughter may be called so.
    (/^(하늘|천국)$/.test(notes[0] ?? '') && ELDER.test(who))
  )
}

/** Whether a name itself tells of a death: 故 김철수, 하늘나라 엄마. A 고 대리님 lives. */
export function isLate(name: string, relation = '') {
  const said = name.trim()
  const words = wordsIn(said).join(' ')
  const isTold = SIGN.test(said) || BEFORE_NAME.test(words) || isLateName(said) || isNotedAsLate(said, relation)
  return isTold && !isKinOfTheLate(said, relation) && !isAtPlace(said)
}

import { withObj } from '@/domain/korean/koreanParticles'
import { isMourning } from './death'
import { DIED } from './deathWords'
import { givenNameOf } from './fullNames'
import { isElder } from './kin'
import { isMeant, isSomebody, withoutName } from './meant'
import { casualStem, isKinTerm } from './names'
import { isPetRecipient } from './pets'
import { hasDied, type Known, signsOfDeath } from './proposing'

// Letters to the dead are kept, and who has died is read from what is noted of them. Words are read wrongly at times, so
// whatever is only guessed is said with them, and can be denied. Whoever has written it outright is asked nothing.

const NAME_SAYS_IT = /故|돌아가[신심]|별세|소천|선종|작고|영면|타계|\((하늘나라|천국)\)/
/** What stands before a name: 하늘나라 엄마, 별이 된 김철수. Not 하늘나라 어린이집 원장님. */
const BEFORE_NAME = /^\s*\S+ ((계신|있는|간|가신|떠난|된) )?/
/** A friend's dog may have crossed the rainbow bridge. */
const DAY_SAYS_IT = new RegExp(
  `^((?!무지개)${DIED}하?[신심일]?( (건넌|간|가신|떠난|떠나신))?( ?[날지])?|기일|49[재제]|삼우제|발인|사별|(별세|사망|소천|선종|영면|타계)일?|(떠나신|가신|하늘(나라)?(로|에)? ?(간|가신|떠난|떠나신)|(별이|천사가) (된|되신)) ?날)$`,
)
/** 민준이 보낸 날, to the army; 서연이 아이 잃은 날, whose child it was. From a father, it is the last. */
const MAY_BE_NO_DEATH = /^(간|떠난|보낸|잃은) ?(날|지)/
/** Beside the day itself: 아빠 첫 기일(음력). */
const DETAIL = /^(우리|첫|[음양]력?|\d+(주기|주년|[년월일]|번째)?)$/

function isOutright(person: Known, sign: string) {
  if (sign === person.name) {
    const named = sign.replace(BEFORE_NAME, '')
    return NAME_SAYS_IT.test(sign) || (named !== sign && (isKinTerm(named) || givenNameOf(named) !== null))
  }
  const words = withoutName(person, sign)
    .replace(/(?=기일)|([^\p{L}\p{N}]|[ㄱ-ㅣ])+/gu, ' ')
    .trim()
    .split(/ +/)
  const others = words.filter(word => !isMeant(person, word))
  const day = others.filter(word => !DETAIL.test(word)).join(' ') || others.join(' ')
  const isNamed = others.length < words.length || withoutName(person, sign) !== sign
  const mayLive = MAY_BE_NO_DEATH.test(day) && !isElder(person)
  const isTold = isNamed && isMourning(day, person) && !mayLive
  return DAY_SAYS_IT.test(day) || (isTold && !day.split(' ').some(isSomebody))
}

export type DeathGuess = {
  /** What can be denied. */
  words: string[]
  /** Such as “장례식”을 엄마의 기일로 알고. */
  text: string
}

/** By what alone somebody is taken for dead; null where it is certain, or they aren't. */
export function deathGuess({ anniversaries = [], ...known }: Known): DeathGuess | null {
  const person = { ...known, anniversaries } // someone hidden is without their days
  if (person.unproposed === 'dead' || isPetRecipient(person)) return null
  const words = signsOfDeath(person)
  if (words.length === 0 || words.some(sign => isOutright(person, sign))) return null
  const isByName = words.includes(person.name)
  const quoted = (isByName ? [person.name] : words).map(word => `“${word}”`).join(', ')
  const taken = isByName ? '세상을 떠난 분으로' : `${casualStem(person)}의 기일로`
  return { words, text: `${withObj(quoted)} ${taken} 알고` }
}

/** Of whose death there is no doubt: what comes from their phone now, others do. */
export const hasSurelyDied = (person: Known) => hasDied(person) && !deathGuess(person)

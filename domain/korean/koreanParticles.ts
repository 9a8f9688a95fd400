import type { Gender } from '@/domain/records/account/user'
import { BRAND_NAME, isServiceSender } from '@/domain/serviceSender'
import { FINAL_RIEUL, lettersOf } from './hangul'

// Korean particles take the form that fits the last syllable of the name before them. Every text that puts
// a name before a particle goes through here. An empty name stays empty unless a function says otherwise.

const HANGUL = /[가-힣]$/

/** The place of the last syllable's final consonant among the 27 that there are; 0 without one. */
const finalOf = (text: string) => (HANGUL.test(text) ? lettersOf(text.slice(-1)).final : 0)

const endsInConsonant = (text: string) => finalOf(text) !== 0

/** Adds the particle that fits, of the one for a final consonant and the one for any other ending. */
const withParticle = (name: string, afterConsonant: string, afterVowel: string) =>
  name && name + (endsInConsonant(name) ? afterConsonant : afterVowel)

export const particleIga = (name: string) => (endsInConsonant(name) ? '이' : '가')
export const withTopicParticle = (name: string) => withParticle(name, '은', '는')
export const withWa = (name: string) => withParticle(name, '과', '와')
export const withIeyo = (name: string) => withParticle(name, '이에요', '예요')
/** Where to: 홈으로, 나로, and after ㄹ as after a vowel, 선물로. */
export const withRo = (place: string) => withParticle(place, finalOf(place) === FINAL_RIEUL ? '로' : '으로', '로')
/** A word in quotes, whose particle stands behind them and still fits the word: '감'을, '사과'로. */
const quotedBefore = (word: string, withEnding: string) => `'${word}'${withEnding.slice(word.length)}`
export const quotedWithObj = (word: string) => quotedBefore(word, withParticle(word, '을', '를'))
export const quotedWithRo = (word: string) => quotedBefore(word, withRo(word))
export const withCasualIga = (name: string) => withParticle(name, '이가', '가')
const withCasualWa = (name: string) => withParticle(name, '이와', '와')

// What people call each other instead of by a name, and without 님. No given name ends like the first of these, so that
// they are known in 큰이모 and 지영언니 too; the others are words of their own: 민수 형, but not 재형.
const KIN_ENDINGS =
  '엄마|어머니|어머님|아빠|아버지|아버님|할머니|할아버지|이모|고모|삼촌|숙모|이모부|고모부|언니|오빠|누나|누님|형님|동생|' +
  '장인어른|남편|아내|와이프|아들|딸|손자|손녀|손주|며느리|사위|조카|친구'
const KIN_WORDS = '형|큰형|작은형|사촌형|매형|형부|제부|처제|처남|장인|신랑|여보|자기|당신|막내|첫째|둘째|셋째'
// Hearts and the like may stand behind: 엄마♥.
const KIN = new RegExp(`((${KIN_ENDINGS})|(^|\\s)(${KIN_WORDS}))[^가-힣A-Za-z]*$`)

export const isKinTerm = (name: string) => KIN.test(name)

/** Titles that nobody says without their 님. */
const TITLES = new Set(
  '선생 교수 사장 대표 회장 이사 부장 차장 과장 팀장 실장 대리 원장 박사 목사 신부 코치 감독 기사 사모 장모 형수'.split(
    ' ',
  ),
)

/** One of the user's own selves: 나, 지금의 나. A name such as 미나 is someone else's. */
export const isSelfName = (name: string | null | undefined) => /(^|\s)나$/.test((name ?? '').trim())

export const alreadyHonorific = (name: string) => /[님씨쌤]$/.test(name)

/** Whether 님 would be one word too many: 엄마, 선생님, 나. */
const needsNoNim = (name: string) => isSelfName(name) || alreadyHonorific(name) || isKinTerm(name)

/** A given name or a nickname, as friends use it; longer names are full names, and others foreign. */
const isShortName = (name: string) => name.length < 3 && HANGUL.test(name) && !TITLES.has(name)

const withSelfEnding = (selfName: string, ending: string) => selfName.trim().replace(/나$/, ending)

/** The subject form in casual texts and signatures: 민준이가, 엄마가, 김민준님이. */
export function withGa(name: string) {
  if (isServiceSender(name)) return `${BRAND_NAME}가`
  if (isSelfName(name)) return withSelfEnding(name, '내가')
  if (alreadyHonorific(name) || isKinTerm(name)) return withParticle(name, '이', '가')
  return !name || isShortName(name) ? withCasualIga(name) : `${name}님이`
}

/** The polite subject form: 민준님이, 엄마가. */
export function withNimGa(name: string) {
  if (isServiceSender(name)) return `${BRAND_NAME}가`
  if (isSelfName(name)) return withSelfEnding(name, '내가')
  return name && withParticle(nim(name), '이', '가')
}

/** The subject form of a self persona's name, which its user may have changed to any other. */
export const selfIga = (name: string) =>
  isSelfName(name) ? withSelfEnding(name, '내가') : withParticle(name, '이', '가')

/** What a name is in casual speech, before a particle: 민준이, 지수, 김민준님. */
export function withCasualI(name: string) {
  if (isSelfName(name)) return withSelfEnding(name, '내')
  if (!name || isKinTerm(name) || alreadyHonorific(name)) return name
  return isShortName(name) ? withParticle(name, '이', '') : `${name}님`
}

/** What stands before any particle but that of the subject, the only one that turns 나 into 내. */
export const casualStem = (name: string) => (isSelfName(name) ? name.trim() : withCasualI(name))

/** An empty name gives 에게 alone. */
export const withCasualEge = (name: string) => `${casualStem(name)}에게`
export const withCasualTopic = (name: string) => withTopicParticle(casualStem(name))
export const withCasualWaUi = (name: string) => withParticle(casualStem(name), '과의', '와의')

/** The object form; a plain one takes no 님. */
export function withObjParticle(name: string, plain = false) {
  if (isSelfName(name)) return `${name.trim()}를`
  return withParticle(!name || plain ? name : nim(name), '을', '를')
}

const ELDERS =
  /부모|어머니|어머님|엄마|아버지|아버님|아빠|장인|장모|조부|조모|할머니|할아버지|선생|은사|(이모|고모|숙모|이모부|고모부|삼촌)님?$/
const YOUNGER = /자녀|아들|딸|손주|손자|손녀|조카/

export const isYounger = (relation?: string | null) => YOUNGER.test(relation ?? '')

/** Whom one speaks to with respect, whatever else is said among friends. */
export const isElder = (name = '', relation?: string | null) => ELDERS.test(relation ?? '') || ELDERS.test(name)

/** The polite "to" form, by how the person is related to the writer. */
export function withEge(name: string, relation?: string | null) {
  if (!name) return name
  if (isSelfName(name)) return `${name.trim()}에게`
  if (isKinTerm(name)) return `${name}${isElder(name, relation) ? '께' : '에게'}`
  if (isYounger(relation)) return `${name}에게`
  return alreadyHonorific(name) ? `${name}께` : `${name}님께`
}

/** The polite form before any other word: 민준님, 엄마, 선생님. An empty name gives 님 alone. */
export const nim = (name: string | null | undefined) => (name && needsNoNim(name) ? name : `${name ?? ''}님`)

/** What the writer of a letter is to its reader: a mother who writes to her son signs as 엄마. */
export function senderTitle(relation: string | null | undefined, writerName: string, writerGender?: Gender | null) {
  if (!relation || !writerGender) return writerName
  const isMale = writerGender === 'male'
  if (/자녀|아들|딸/.test(relation)) return isMale ? '아빠' : '엄마'
  if (/손주|손자|손녀/.test(relation)) return isMale ? '할아버지' : '할머니'
  return writerName
}

/** 민수, 지영이와 철수에게. */
export function joinNamesEge(names: readonly string[]) {
  const others = [...names]
  const last = others.pop()
  const beforeLast = others.pop()
  if (last === undefined) return ''
  if (beforeLast === undefined) return withCasualEge(last)
  return `${[...others, withCasualWa(beforeLast)].join(', ')} ${withCasualEge(last)}`
}

const SURNAMES =
  '김이박최정강조윤장임한오서신권황안송류전홍고문양손배백허유남심노하곽성차주우구민나진지엄채원천방공현함변염여추도소석선설마길연위표명기반왕금옥육인맹제모탁국어은편용예경봉사부'

/** The polite way to call someone by name: 김민준 is 민준님. */
export function honorificCall(name: string) {
  if (isKinTerm(name) || name.endsWith('님')) return name
  const hasSurname = name.length === 3 && SURNAMES.includes(name.charAt(0))
  return `${hasSurname ? name.slice(1) : name}님`
}

/** Elders, partners and titles, which take no ending; as the last part of a word too: 외할머니, 팀장님. */
const CALLED_PLAINLY =
  /(님|엄마|아빠|어머니|아버지|할머니|할아버지|장인어른|이모|고모|삼촌)$|^(언니|오빠|누나|형|아내|남편|여보|자기)$/

/** How friends call out to someone: 민준아, 지수야. Of three syllables the first is the family name. */
export function vocative(name: string) {
  const called = name.trim()
  if (!called) return '누구야'
  if (CALLED_PLAINLY.test(called)) return called
  return withParticle(/^[가-힣]{3}$/.test(called) ? called.slice(1) : called, '아', '야')
}

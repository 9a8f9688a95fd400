import { particleIga, withObj, withParticle, withTopicParticle, withWa } from '@/domain/korean/koreanParticles'
import type { Gender } from '@/domain/records/account/user'
import type { Tone } from '@/domain/records/people/recipient'
import { BRAND_NAME, isServiceSender } from '@/domain/serviceSender'
import { givenNameOf, isGivenName } from './fullNames'
import {
  addressOf,
  aloud,
  elderSibling,
  isElder,
  isFamiliar,
  isKinTerm,
  isOwn,
  isPartner,
  isRespected,
  isTitled,
  isYounger,
  type Named,
  namesIn,
  withoutNote,
} from './kin'
import { isPetRecipient } from './pets'

// How somebody is spoken of to the user, how a letter greets them, and how one calls out to them. Whoever is noted among
// the user's people is given as such, so that their relation counts; a name alone is taken for somebody's real one. An
// empty name stays empty unless a function says otherwise.

type Who = string | Named

const SELF = /(^|\s)나$/

/** One of the user's own selves: 나, 지금의 나. A name such as 미나 is someone else's. */
export const isSelfName = (name: string | null | undefined) => SELF.test((name ?? '').trim())

const HANGUL = /[가-힣]$/
const isHonoured = (said: string) => /([님씨쌤]|さん)$/.test(said)
/** 하은이, whose ending is there already. Not 박순이. */
const endsInI = (said: string) =>
  /^[가-힣]{3}$/.test(said) && said.endsWith('이') && isGivenName(said.slice(0, 2)) && !givenNameOf(said)

const isShort = (said: string) => said.length < 3 && HANGUL.test(said)
/** What takes neither 이 nor 님: 선생님, 엄마, 이쁜이, 나. */
const isPlain = (said: string) => isHonoured(said) || isKinTerm(said) || endsInI(said) || isSelfName(said)

/** As one says it of a child or a friend: 민준이, 지수, 남편♥. */
const withI = (name: string) => (HANGUL.test(name) ? withParticle(name, '이', '') : name)

/** What stands before a particle: among friends, and where one is polite. */
function formsOf(who: Who) {
  const person = typeof who === 'string' ? { name: who } : who
  const name = withoutNote(person.name ?? '')
  const said = aloud(name)
  const both = (form: string) => ({ casual: form, polite: form })
  if (!/\p{L}/u.test(name) || isPlain(said) || person.relation === '나') return both(name)
  const given = givenNameOf(said.split(' ').at(-1) ?? '')
  if (isYounger(person)) {
    if (isShort(said) || isPetRecipient(person)) return both(withI(name))
    return both(said === name && given ? withI(given) : name)
  }
  if (isTitled(said)) return both(isPartner(person) ? name : `${name}님`)
  const isNamed = given !== null || isGivenName(said) || (said.length === 1 && !isElder(person))
  // 도토리, 웬수, 지우맘: among the user's people a word may be anything.
  if (typeof who !== 'string' && !isNamed && (HANGUL.test(said) || isPartner(person))) return both(name)
  // Kevin
  if (!isShort(said)) return { casual: typeof who === 'string' || given ? `${name}님` : name, polite: `${name}님` }
  if (isPartner(person)) return both(withI(name))
  return { casual: isFamiliar(person) ? withI(name) : `${name}님`, polite: `${name}님` }
}

/** How somebody is spoken of among friends, before any particle but that of the subject: 민준이, 지수, 김민준님, 엄마. */
export const casualStem = (who: Who) => formsOf(who).casual

/** The polite form before any other word: 민준님, 엄마, 선생님. An empty name gives 님 alone. */
export const nim = (who: Who | null | undefined) => (who && formsOf(who).polite) || '님'

/** 나 becomes 내 before the particle of the subject, and the service is no person. */
function asSubject(name: string, stem: string) {
  if (isServiceSender(name)) return `${BRAND_NAME}가`
  if (isSelfName(name)) return name.trim().replace(/나$/, '내가')
  return stem && stem + particleIga(stem)
}

const nameOf = (who: Who) => (typeof who === 'string' ? who : (who.name ?? ''))

/** The subject form in casual texts and signatures: 민준이가, 엄마가, 김민준님이. */
export const withGa = (who: Who) => asSubject(nameOf(who), casualStem(who))

/** The polite subject form: 민준님이, 엄마가. */
export const withNimGa = (who: Who) => asSubject(nameOf(who), formsOf(who).polite)

/** The subject form of a self persona's name, which its user may have changed to any other. */
export const selfIga = (name: string) => (isSelfName(name) ? asSubject(name, name) : withParticle(name, '이', '가'))

/** As `casualStem`, and 내 for 나. */
export const withCasualI = (name: string) => (isSelfName(name) ? name.trim().replace(/나$/, '내') : casualStem(name))

/** An empty name gives 에게 alone. */
export const withCasualEge = (who: Who) =>
  `${casualStem(who)}${typeof who !== 'string' && isElder(who) ? '께' : '에게'}`
export const withCasualTopic = (who: Who) => withTopicParticle(casualStem(who))
export const withCasualWaUi = (who: Who) => withParticle(casualStem(who), '과의', '와의')
export const withObjParticle = (who: Who) => withObj(formsOf(who).polite)

/** The polite "to" form: 엄마께, 민수님께, and 형에게. */
export function withEge(who: Who) {
  const { polite } = formsOf(who)
  if (!polite) return polite
  const person = typeof who === 'string' ? { name: who } : who
  return polite + (isElder(person) || (/[님쌤]$/.test(aloud(polite)) && !isYounger(person)) ? '께' : '에게')
}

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
  return `${[...others, withWa(casualStem(beforeLast))].join(', ')} ${withCasualEge(last)}`
}

/** The polite way to call someone by name: 김민준 is 민준님. */
export const honorificCall = (name: string) => nim(givenNameOf(name.trim()) ?? name)

/** The one full or given name in an entry. "내 사랑" is none. */
function nameIn(said: string) {
  const [name, ...others] = namesIn(said)
  return others.length || said.split(' ').some(word => word !== name && isOwn(word)) ? undefined : name
}

/** How one speaks to somebody, whatever the user has typed. */
export function toneTo(person: Named): Tone {
  if (person.tone === 'casual' && isRespected(person)) return 'soft'
  return person.tone ?? (isSelfName(person.name) || isYounger(person) ? 'casual' : 'soft')
}

/** How a letter begins: 지민이에게, 어머니께, 지영 언니에게. */
export function greetingTo(person: Named) {
  const said = aloud(person.name ?? '')
  const address = addressOf(person)
  if (!said || address) return said && `${address}께`
  const isCasual = toneTo(person) === 'casual' || isYounger(person)
  const full = isPlain(said) || isTitled(said) ? undefined : nameIn(said)
  if (!full) {
    const called = { ...person, name: said }
    return isCasual || isPartner(person) ? `${casualStem(called)}에게` : withEge(called)
  }
  const given = givenNameOf(full) ?? full
  const sibling = elderSibling(person)
  if (sibling) return `${given}${/형제|자매/.test(sibling) ? '' : ` ${sibling}`}에게`
  if (isPartner(person)) return `${given}${isCasual ? '' : ' 씨'}에게`
  return isCasual ? `${withI(given)}에게` : `${full}님께`
}

/** How friends call out to someone: 민준아, 지수야. */
export function vocative(name: string) {
  const said = aloud(name)
  if (!said) return '누구야'
  if (isTitled(said)) return `${said}님`
  if (endsInI(said)) return withParticle(said.slice(0, -1), '아', '야')
  if (isPlain(said) || !HANGUL.test(said)) return said
  const full = nameIn(said) ?? said
  // 우리형, 지우맘
  if (/[형맘댁네]$/.test(full) && !isGivenName(full) && !givenNameOf(full)) return full
  return withParticle(givenNameOf(full) ?? full, '아', '야')
}

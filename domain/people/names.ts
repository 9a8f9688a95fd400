import { particleIga, withObj, withParticle, withTopicParticle, withWa } from '@/domain/korean/koreanParticles'
import type { Gender } from '@/domain/records/account/user'
import type { Tone } from '@/domain/records/people/recipient'
import { BRAND_NAME, isServiceSender } from '@/domain/serviceSender'
import {
  aloud,
  inOrder,
  isAbove,
  isCalling,
  isGroup,
  isHonoured,
  isMentor,
  isPlace,
  isSeveral,
  lacksNim,
  lastWord,
  namesIn,
  withNim,
  withoutNote,
} from './entries'
import { givenNameOf, isCalledWithI, isGivenName } from './fullNames'
import { elderSibling, isClose, isElder, isFamily, isPartner, isYounger, type Named } from './kin'
import { isPetRecipient } from './pets'
import { SELF_RECIPIENT_ID } from './selfPersona'

// How somebody is spoken of to the user, how a letter greets them, and how one calls out to them. Whoever is noted among
// the user's people is given as such, so that their relation counts; a name alone is taken for somebody's real one. An
// empty name stays empty unless a function says otherwise.

export type Who = string | Named

const SELF = /(^|\s)나$/

/** One of the user's own selves: 나, 지금의 나. A name such as 미나 is someone else's. */
export const isSelfName = (name: string | null | undefined) => SELF.test((name ?? '').trim())

/** Whether that is what people call somebody by, and no name: 엄마♥, 민수 형. */
export const isKinTerm = (name: string) => isCalling(aloud(name))

const HANGUL = /[가-힣]$/
/** What takes neither 이 nor 님: 선생님, 엄마, 하은이, 나. */
const isPlain = (said: string) =>
  isHonoured(said) ||
  isCalling(said) ||
  isGroup(said) ||
  isCalledWithI(lastWord(said)) ||
  isSelfName(said) ||
  !/\p{L}/u.test(said)

/** As one says it of a child or a friend: 민준이, 지수, 남편♥. */
const withI = (name: string) => (HANGUL.test(name) ? withParticle(name, '이', '') : name)

/** With 님 these are God, the sun, the moon, a star, a guest and a monk. */
const MEANS_ANOTHER = /^(하나|주|해|달|별|손|스)$/
const politely = (said: string) => (MEANS_ANOTHER.test(said) ? `${said} 님` : withNim(said))

/** The one full or given name in an entry. "내 사랑" is none. */
function nameIn(said: string) {
  const [name, ...others] = isHonoured(said) || lacksNim(said) || isGroup(said) ? [] : namesIn(said)
  const isAtEdge = name && (said.startsWith(name) || lastWord(said).startsWith(name))
  return isAtEdge && !others.length && !/(우리|내|나의) ?사랑$/.test(said) ? name : undefined
}

/** Words for elders as they are written down, and as they are said. */
const RESPECTFULLY: [word: RegExp, said: string][] = [
  [/장모$/, '장모님'],
  [/장인님?$/, '장인어른'],
  [/^조모님?$/, '할머니'],
  [/^조부님?$/, '할아버지'],
  [/^은사님?$/, '선생님'],
]
/** What one says to their face. */
const TO_THEM: typeof RESPECTFULLY = [
  [/(?<=^(우리|울)? ?)(친정|시댁) ?|새(?=엄마|아빠|어머니|아버지)/, ''],
  [/시(어머[니님]|엄마|모)$/, '어머님'],
  [/시(아버[지님]|아빠|부)$/, '아버님'],
]
const reworded = (word: string, table: typeof RESPECTFULLY) =>
  table.reduce((said, [from, to]) => said.replace(from, to), word)

/** Elders, and others whom one doesn't call by name, such as a wife's sister. */
const isRespected = (person: Named) => isElder(person) || (isAbove(person.relation ?? '') && !elderSibling(person))

/** How one speaks of them: 김 대리님, 어머니 for a 김순자 who was noted as such, and 김영호 선생님. */
function respectfulName({ relation }: Named, said: string) {
  if (lacksNim(said)) return withNim(said)
  // Not 복순씨, who is one's mother.
  const isCalled = isCalling(said) || (isHonoured(said) && !said.endsWith('씨'))
  const word = reworded(isCalled ? said : (relation ?? ''), RESPECTFULLY)
  return isMentor(word) && !isCalled ? `${said} ${word}` : word
}

/** How one speaks of one's other family by name: 서준이 for a son 이서준, and 지영 언니 for 박지영. */
function nameInFamily(person: Named, name: string) {
  const given = givenNameOf(name)
  const sibling = elderSibling(person)
  if (sibling && nameIn(name)) return `${given ?? name} ${sibling}`
  if (given && isYounger(person)) return withI(given)
  return isPetRecipient(person) ? withI(name) : amongFriends(name)
}
const amongFriends = (name: string) => (name.length < 3 || isGivenName(lastWord(name)) ? withI(name) : name)

/** What stands before a particle: among friends, and where one is polite. */
type Forms = { casual: string; polite: string }
const both = (form: string): Forms => ({ casual: form, polite: form })

/** An entry as it is said, and as a text shows it: hearts and brackets stay as long as nothing else changes. */
function read(name = '') {
  const noted = withoutNote(name)
  const plain = aloud(noted)
  const said = inOrder(plain)
  return { said, shown: said === plain ? noted : said }
}

function formsOfName(name: string): Forms {
  const { said, shown } = read(name)
  if (isPlain(said)) return both(shown)
  const polite = politely(lacksNim(said) ? said : shown)
  return { casual: said.length < 3 && HANGUL.test(said) && !lacksNim(said) ? withI(shown) : polite, polite }
}

/** Said to the user, these would mean the user. */
const MEANS_USER = /^(당신|자기)$/

function formsOfPerson(person: Named): Forms {
  const { said, shown } = read(person.name)
  // The present self bears the user's own name.
  if (person.id === SELF_RECIPIENT_ID && !isSelfName(said)) return both('나')
  if (said && isRespected(person)) {
    const called = respectfulName(person, said)
    return both(called === said ? shown : called)
  }
  if (isPartner(person) && MEANS_USER.test(said)) return both(person.relation || '배우자')
  if (isPlain(said) || person.relation === '나') return both(shown)
  if (isFamily(person)) return both(nameInFamily(person, shown))
  if (!isClose(person) && isPlace(said)) return both(shown)
  // A nephew of whom nothing is noted but that one says 너 to him.
  const isAmongFriends = isClose(person) || (person.isToneChosen && !lacksNim(said))
  if (!isAmongFriends || (person.tone ?? 'casual') !== 'casual') return both(politely(said))
  const casual = amongFriends(shown)
  const isReal = nameIn(said) === said || !HANGUL.test(said)
  return { casual, polite: isReal && !MEANS_ANOTHER.test(said) ? withNim(said) : casual }
}

const formsOf = (who: Who) => (typeof who === 'string' ? formsOfName(who) : formsOfPerson(who))

/** How somebody is spoken of among friends, before any particle but that of the subject: 민준이, 지수, 김민준님, 엄마. */
export const casualStem = (who: Who) => formsOf(who).casual

/** The polite form before any other word: 민준님, 엄마, 선생님. An empty name gives 님 alone. */
export const nim = (who: Who | null | undefined) => (who && formsOf(who).polite) || '님'

/** 나 becomes 내 before the particle of the subject, and the service is no person. */
function asSubject(name: string, stem: string) {
  if (isServiceSender(name)) return `${BRAND_NAME}가`
  if (isSelfName(stem)) return stem.trim().replace(/나$/, '내가')
  return stem && stem + particleIga(stem)
}

const nameOf = (who: Who) => (typeof who === 'string' ? who : (who.name ?? ''))

/** The subject form in casual texts and signatures: 민준이가, 엄마가, 김민준님이. */
export const withGa = (who: Who) => asSubject(nameOf(who), casualStem(who))

/** The polite subject form: 민준님이, 엄마가. */
export const withNimGa = (who: Who) => asSubject(nameOf(who), formsOf(who).polite)

/** How somebody signs with their own name, and is spoken of in words of their own: 민준이가, 이영희가. Never with 님. */
export const ownGa = (name: string) =>
  isPlain(read(name).said) ? withGa(name) : asSubject(name, amongFriends(name.trim()))

/** The subject form of a self persona's name, which its user may have changed to any other. */
export const selfIga = (name: string) => (isSelfName(name) ? asSubject(name, name) : withParticle(name, '이', '가'))

/** As `casualStem`, and 내 for 나. */
export const withCasualI = (who: Who) => {
  const stem = casualStem(who)
  return isSelfName(stem) ? stem.trim().replace(/나$/, '내') : stem
}

/** 엄마께, 김 대리님께, 민준이에게, and 세탁소에. */
function addressed(person: Named, stem: string) {
  if (isPlace(stem) && !isClose(person)) return `${stem}에`
  return (
    stem +
    (isElder(person) || (/[님쌤]들?$/.test(aloud(stem)) && !isYounger(person) && !isPartner(person)) ? '께' : '에게')
  )
}

/** An empty name gives 에게 alone. */
export const withCasualEge = (who: Who) =>
  typeof who === 'string' ? `${casualStem(who)}에게` : addressed(who, casualStem(who))
/** A small child as their parents are told of them: 하준이에게, and not 이하준님께. */
export const withChildEge = (name: string) => withCasualEge({ name, relation: '자녀' })
/** The one of several people who is named for all: 어머니 외 2명에게. */
export const withOthersEge = (who: Who, others: number) =>
  others > 0 ? `${casualStem(who)} 외 ${others}명에게` : withCasualEge(who)
export const withCasualTopic = (who: Who) => withTopicParticle(casualStem(who))
export const withCasualWaUi = (who: Who) => withParticle(casualStem(who), '과의', '와의')
export const withObjParticle = (who: Who) => withObj(formsOf(who).polite)

/** As `withCasualEge`, but polite to whoever is known by name only: 민수님께. */
export const withEge = (who: Who) => {
  if (typeof who !== 'string') return withCasualEge(who)
  const { polite } = formsOf(who)
  return polite && addressed({ name: who }, polite)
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
export function joinNamesEge(people: readonly Who[]) {
  const others = [...people]
  const last = others.pop()
  const beforeLast = others.pop()
  if (last === undefined) return ''
  if (beforeLast === undefined) return withCasualEge(last)
  const first = others.map(who => (typeof who === 'string' ? who : casualStem(who)))
  return `${[...first, withWa(casualStem(beforeLast))].join(', ')} ${withCasualEge(last)}`
}

/** The polite way to call someone by name: 김민준 is 민준님. */
export const honorificCall = (name: string) => nim(givenNameOf(name.trim()) ?? name)

/** How one speaks to somebody: as the user has chosen, else as is fit. */
export function toneTo(person: Named): Tone {
  if (person.tone === 'casual' && !person.isToneChosen && !isClose(person)) return 'soft'
  return person.tone ?? (isSelfName(person.name) || isYounger(person) ? 'casual' : 'soft')
}

/** So one speaks of her to others, not to her face. */
const WIFE = /^(우리|울|내)? ?(와이프|집사람|안사람|마누라)$/

/** Tells the writer which 김민수 it is, of 94년 3반, 고3 or 302호, and is nothing to greet him by, as 딸1 is. But 101동 302호 has no other name. */
const WHICH_ONE = /(?<=^\D+)( (([초중고]|[^가-힣\s])?\d\S*|\S+\d[기반]))+$/

/** How a letter begins: 지민이에게, 어머니께, 지영 언니에게. */
export function greetingTo(person: Named) {
  const { said } = read(withoutNote(person.name ?? '').replace(WHICH_ONE, ''))
  if (!said) return ''
  if (isPartner(person) && WIFE.test(said)) return '당신에게'
  if (/^(여보|자기)야$/.test(said)) return `${said.slice(0, -1)}에게`
  if (isRespected(person)) return addressed(person, reworded(respectfulName(person, said), TO_THEM))
  const full = nameIn(said)
  if (!full) {
    if (isPlace(said) && !isClose(person)) return `${said} 분들께`
    return isPlain(said) ? addressed(person, said) : withCasualEge({ ...person, name: said })
  }
  const given = givenNameOf(full) ?? full
  const sibling = elderSibling(person)
  const isCasual = toneTo(person) === 'casual'
  if (sibling) return `${given} ${sibling}에게`
  if (isPartner(person)) return `${given}${isCasual ? '' : ' 씨'}에게`
  if (isCasual || isFamily(person)) return `${withI(given)}에게`
  // Not 영란 for "영란이 간병인".
  return lastWord(said) === full ? `${politely(full)}께` : withCasualEge({ ...person, name: said })
}

const BY_ROLE = /(오빠|언니|누나|(?<![처매자])형|[가-힣]서방)[야네]?$/

/**
 * What one says for "you" among friends and family: 언니 to an elder sister, 당신 to a husband, 어머니 to a mother who is
 * noted by her name, and 너 to whom one calls by name.
 */
export function youFor(person: Named) {
  const { said } = read(person.name)
  const sibling = (isCalling(said.replace(/네$/, '')) && BY_ROLE.exec(said)?.[1]) || elderSibling(person)
  if (sibling) return sibling
  if (isPartner(person)) return /연인|애인|친구|친$/.test(person.relation ?? '') ? '너' : '당신'
  const hasTitle = (lacksNim(said) || /[님쌤]$/.test(said)) && !isYounger(person)
  if (isRespected(person) || isAbove(said) || hasTitle) {
    const called = reworded(respectfulName(person, said), TO_THEM)
    // 대리님 to a 김 대리님
    return /[님쌤]$/.test(called) ? lastWord(called) : called
  }
  return isSeveral(said) ? '너희' : '너'
}

/** How friends call out to someone: 민준아, 지수야. */
export function vocative(name: string) {
  const { said } = read(name)
  if (!said) return '누구야'
  if (lacksNim(said)) return withNim(said)
  const full = nameIn(said)
  if (full) return withParticle(givenNameOf(full) ?? full, '아', '야')
  // 우리형, 지우맘, 정 원장님, 응우옌 티 란
  const isNickname = !isPlain(said) && !isPlace(said) && HANGUL.test(said) && !/ |[형맘댁네]$/.test(said)
  return isNickname ? withParticle(said, '아', '야') : said
}

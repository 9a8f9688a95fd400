import type { Tone } from '@/domain/records/people/recipient'
import {
  aloud,
  ELDER,
  inOrder,
  isAbove,
  isCalling,
  isGroup,
  isHonoured,
  isMentor,
  isName,
  isPlace,
  lacksNim,
  lastWord,
} from './entries'
import { givenNameOf, isCalledWithI, isGivenName } from './fullNames'
import { isPetRecipient } from './pets'

// Who somebody is to the user, by the relation that was chosen and by the name they are noted with. Only whole words count,
// and what was chosen counts before them.

export type Named = {
  id?: string
  name?: string
  relation?: string | null
  isPet?: boolean
  tone?: Tone | null
  isToneChosen?: boolean
  notTheirDeath?: readonly string[]
}

const OWN_PREFIX =
  /^(우리|울|내|첫째|둘째|셋째|넷째|막내|큰|작은|외|친|시|친정|시댁|새|양|증조|고조|왕|이모|고모|당|[사육팔]촌|이종|고종|서울|부산|대구|시골)*$/
const OWN_WORD =
  /^(나의|마이|my|옛|하늘(나라|에서?|의)|천국(에서?|의)|계신|본가|큰집|작은집|처가|외가|친가|고향|인천|광주|대전|울산|제주|전주|청주|.+[는운한쁜진픈은])$/i

/** 우리, 큰, 사랑하는. Not 지우, and not 수진, though it ends like 멋진. */
export const isOwn = (word: string) =>
  OWN_PREFIX.test(word) || (OWN_WORD.test(word) && !isGivenName(word) && !givenNameOf(word))

/** Whether a name ends in a word for elders, and whether they are the user's own or somebody else's: 지우 엄마. */
function elderIn(said: string) {
  const words = said.split(' ')
  const [, prefix = '', elder] = ELDER.exec(words.pop() ?? '') ?? []
  if (!elder) return null
  // 엄마아빠
  const isMine = [...words, prefix].every(word => isOwn(word) || ELDER.test(word))
  return isMine ? 'own' : /^(엄마|아빠|마미|대디|장인)$/.test(elder) ? null : 'others’'
}

const ANYBODYS = /^(우리|울|외|친)? ?(엄마|아빠|어머[니님]|아버[지님]|할머니|할아버지|이모|고모|삼촌)$/
/** What nearly everybody has, and thinks of their own at: 엄마♥, 외할머니. But 민수 엄마 is one woman. */
export const isAnybodysElder = (name: string) => ANYBODYS.test(inOrder(aloud(name)))

const YOUNGER =
  /(자녀|(?<!시)동생|아들|딸|손주|손자|손녀|조카|질녀|생질|대자|대녀|아이|아기|애기|아가|[첫둘셋]째|막내|공주|왕자)[님들]?$/
const PARTNER =
  /^(우리|울|내)?(배우자|연인|남편|아내|와이프|신랑|집사람|안사람|마누라|여보야?|자기야?|애인|약혼자|남자 ?친구|여자 ?친구|남친|여친)$/
const SIBLING = /(^|\s|친|큰|작은|사촌|형제)(형|오빠|누나|언니|형제|자매)$/
/** Whom one speaks to as among friends, as long as they are called by name. */
const CLOSE = /((?<![남여]자 ?)친구|절친|베프|단짝|짝꿍|동기|동창|룸메이?트?|[남여]사친|사촌|후배|제자|학생|아동|꼬마)$/
const CHILD_IN_LAW = /(?<!조카 ?)(며느리|며늘아기|사위|서방)$/
const PEER = /(친구|동료|사촌|동기)$/

/** The one word for what somebody is to the user, where an entry holds it: 조카 in "조카 민준", and nothing in "지우 딸". */
export function kinIn(said: string) {
  const words = said.split(' ')
  const isKin = (word: string) => isCalling(word) || CLOSE.test(word)
  const last = lastWord(said)
  // 친구 태식. But 아들 바이올린 teaches him.
  const mayBeName = CLOSE.test(words.at(-2) ?? '') && ![isHonoured, lacksNim, isPlace, isGroup].some(is => is(last))
  const at = words.length - (!isKin(last) && (isName(last) || last.endsWith('이') || mayBeName) ? 2 : 1)
  const word = words[at] ?? ''
  const isOurs = CLOSE.test(word) && !isAbove(words[at - 1] ?? '')
  return isOurs || (isKin(word) && words.slice(0, at).every(isOwn)) ? word : ''
}

const TELLING = new RegExp([YOUNGER, PARTNER, SIBLING, CLOSE, CHILD_IN_LAW].map(({ source }) => source).join('|'))

/** The relation or, as long as that says little, what the name says. */
const relationTo = ({ name = '', relation }: Named) =>
  relation && TELLING.test(relation) ? relation : kinIn(aloud(name)) || (relation ?? '')

export const isPartner = (person: Named) => PARTNER.test(relationTo(person))
/** One's own child, whoever else is young in the family, and pets. */
export const isYounger = (person: Named) => isPetRecipient(person) || YOUNGER.test(relationTo(person))
/** What one calls an elder brother or sister, or somebody who is like one: 언니. */
export const elderSibling = ({ relation }: Named) => /(형|오빠|누나|언니)$/.exec(relation ?? '')?.[0]

/** Whoever has the same parents, in-laws or children as the user. */
export const isFamily = (person: Named) =>
  isYounger(person) ||
  isPartner(person) ||
  /(형제|자매|며느리|사위|사촌)$/.test(person.relation ?? '') ||
  isAbove(person.relation ?? '')

const FORMER = '(전|구|옛날?|엑스|ex) ?(남편|아내|부인|와이프|집사람|처|남친|여친|남자 ?친구|여자 ?친구|애인)'
const IS_FORMER = new RegExp(`^${FORMER}( |$)`, 'i')
const NOTED_AS_FORMER = new RegExp(`(\\( *| )${FORMER} *\\)?$`, 'i')

/** 전남편, 구여친, 소영(전처). */
export const isFormerPartner = ({ name = '', relation }: Named) =>
  [aloud(name), relation ?? ''].some(word => IS_FORMER.test(word)) || NOTED_AS_FORMER.test(name.trim())

/** Whether somebody is an elder to the user: their birthday is 생신, and letters are written to them with 께. */
export function isElder(person: Named) {
  const { name = '', relation } = person
  const chosen = relation ?? ''
  if (isPetRecipient(person) || (TELLING.test(chosen) && !PEER.test(chosen))) return false
  if (elderIn(chosen) || isMentor(chosen)) return true
  const said = inOrder(aloud(name))
  // A friend may be 준호 엄마, but not 준호 어머니.
  if (PEER.test(chosen)) return elderIn(said) === 'own' || /(머니|버지|[머버]님)$/.test(said)
  return elderIn(said) !== null || isMentor(said)
}

/**
 * Whether one may speak to somebody as among friends. Every new entry is noted with 반말, so that unchosen it says little:
 * it holds for one's family and friends, unless they are called with respect. With all others one is polite.
 */
export function isClose(person: Named) {
  const { name, relation } = person
  const kin = relationTo(person)
  if (isPetRecipient(person) || YOUNGER.test(kin) || PARTNER.test(kin) || relation === '나') return true
  const called = inOrder(aloud(name || relation || ''))
  // 영자 남편, noted as a friend
  if (isHonoured(called) || lacksNim(called) || PARTNER.test(lastWord(called)) || isElder(person)) return false
  if (SIBLING.test(relation ?? '') || CLOSE.test(kin) || CHILD_IN_LAW.test(kin) || isCalledWithI(lastWord(called)))
    return true
  // Where a name or the relation is missing, the tone that was asked for says more.
  return !(name && relation) && (SIBLING.test(called) || !isAbove(called))
}

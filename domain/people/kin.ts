import { patternOf } from '@/domain/patternOf'
import type { Tone } from '@/domain/records/people/recipient'
import { givenNameOf, isGivenName } from './fullNames'
import { isPetRecipient } from './pets'

// Who somebody is to the user, by the relation that was chosen and by the name they are noted with. Names are as in an
// address book: 지우 엄마, 김 대리님, 장인호, 엄마(집). Only whole words count, and what was chosen counts before them.

export type Named = {
  name?: string
  relation?: string | null
  isPet?: boolean
  tone?: Tone | null
}

/** What is noted with the number of one's parents or spouse, to find it or to tell a second one: A엄마, 엄마 집, 아빠2. */
const NOTED =
  /^[A-Z\d. ]*((?:우리|울)? ?(?:엄마|아빠|어머니|아버지|남편|아내|와이프|신랑)[^\p{L}\p{N}(]*)(?:\d+|\(.*\)|집|회사|사무실|가게|(?:핸드|휴대)?폰|새 ?번호)?$/iu

export const withoutNote = (name: string) => name.trim().replace(NOTED, '$1').trim()

/** 고 김철수, who has died. A 고 대리님 lives. */
export const isLateName = (said: string) => /^고 /.test(said) && givenNameOf(said.slice(2)) !== null

/** A name as it is said aloud: without hearts, what stands in brackets, and the numbers of a second phone. */
export function aloud(name: string) {
  const said = withoutNote(name)
    .replace(/\([^)]*\)|\[[^\]]*\]/g, ' ')
    .replace(/[^\p{L}\p{N}.'’]+|[ㄱ-ㅣ]+/gu, ' ')
    .replace(/^ *故/, '')
    .replace(/(?<=[가-힣])\s*\d+\s*$/, '')
    .trim()
  // 박 서준
  const whole = said.replace(/ /g, '')
  if (/^[가-힣] /.test(said) && givenNameOf(whole)) return whole
  return withoutNote(isLateName(said) ? said.slice(2) : said) || name.trim()
}

const rows = (text: string) =>
  text
    .trim()
    .split('\n')
    .map(row => row.trim().split(' '))

/** Each row holds words for the same people. The first is the relation, as the app writes it. */
const SAME = rows(`
  어머니 엄마 어머님 엄니 어무이 어무니 어머이 오마니 마미 모친 친정엄마 친정어머니 새엄마 새어머니
  아버지 아빠 아버님 아부지 아부이 아바이 압지 파파 대디 부친 친정아빠 친정아버지 새아빠 새아버지
  할머니 할머님 할매 할무니 할무이 할미 함미 조모 조모님 외할머니 외할매 친할머니
  할아버지 할아버님 할배 할부지 할아부지 하부지 하비 조부 조부님 외할아버지 외할배 친할아버지
  시어머니 시어머님 시엄마 시모 어머님 어머니
  시아버지 시아버님 시아빠 시부 아버님 아버지
  장모 장모님 어머님 어머니
  장인 장인어른 장인님 아버님 아버지
  배우자 남편 신랑 서방님 아내 와이프 집사람 안사람 마누라 여보 당신 자기
  연인 애인 남자친구 여자친구 남친 여친 자기
  아들 큰아들 작은아들 막내아들 아이 아기 애기 아가 애 첫째 둘째 셋째 막내
  딸 큰딸 작은딸 막내딸 아이 아기 애기 아가 애 첫째 둘째 셋째 막내
  손자 손주 아이 아기 애기 아가
  손녀 손주 아이 아기 애기 아가
  남동생 동생 막내
  여동생 동생 막내
  형 형님 큰형 작은형
  오빠 오라버니 큰오빠 작은오빠
  누나 누님 큰누나 작은누나
  언니 큰언니 작은언니
  은사님 은사 선생님 선생 스승님 스승 교수님
  강아지 개 멍멍이 댕댕이 반려견 아이 아기 애기 애
  고양이 냥이 냥냥이 야옹이 반려묘 아이 아기 애기 애
`)

/** Before these words stands whose they are, or which one of several. */
const ELDERS =
  '엄마|어머[니님이]|엄니|어무[이니]|오마니|마미|모친|아빠|아버[지님]|아부[지이]|아바이|압지|파파|대디|부친|(?<!학)부모님?|양친|' +
  '할머[니님]|할무[니이]|할매|할미|함미|할아버[지님]|할아부지|할부지|할배|하부지|조[부모]님?|장인|장인님|장모님?|시[부모]님?|' +
  '이모님?|고모님?|삼촌|숙[부모]님?|백[부모]님?|이모부님?|고모부님?|당숙|고숙|사돈|사부인|어른|어르신'
/** Whom one owes respect without being their kin. */
const MENTORS = '선생님?|교수님?|은사님?|스승님?|목사님?|신부님?|수녀님?|스님|장로님?|권사님?'
const ELDER = new RegExp(`^(.*?)(${ELDERS}|${MENTORS})$`)

const OWN_PREFIX =
  /^(우리|울|내|첫째|둘째|셋째|넷째|막내|큰|작은|외|친|시|친정|시댁|새|양|증조|고조|왕|이모|고모|당|서울|부산|대구|시골)*$/
const OWN_WORD =
  /^(나의|마이|my|하늘(나라|에서?|의)|천국(에서?|의)|계신|본가|고향|인천|광주|대전|울산|제주|전주|청주|.+[는운한쁜진픈은])$/i

/** 우리, 큰, 사랑하는. Not 지우, and not 수진, though it ends like 멋진. */
export const isOwn = (word: string) =>
  OWN_PREFIX.test(word) || (OWN_WORD.test(word) && !isGivenName(word) && !givenNameOf(word))

/** Whether a name ends in a word for elders, and whether they are the user's own or somebody else's: 지우 엄마. */
function elderIn(name = '') {
  const words = aloud(name).split(' ')
  const [, prefix = '', elder] = ELDER.exec(words.pop() ?? '') ?? []
  if (!elder) return null
  // 엄마아빠
  const isMine = [...words, prefix].every(word => isOwn(word) || /^(엄마|아빠|어머니|아버지)$/.test(word))
  return isMine ? 'own' : /^(엄마|아빠|마미|대디|장인)$/.test(elder) ? null : 'others’'
}

const YOUNGER = /(자녀|아들|딸|손주|손자|손녀|조카|동생|아이|아기)$/
const PARTNER = /^(배우자|연인|남편|아내|와이프|신랑|애인|약혼자|남자 ?친구|여자 ?친구|남친|여친)$/
const SIBLING = /(^|\s|친|큰|작은|사촌)(형|오빠|누나|언니|형제|자매)$/
const PEER = /(친구|동료|사촌|동기)$/

const NO_RELATION = /^(기타)?$/
const PARTNER_NAME =
  /^(우리|울|내)? ?(남편|신랑|아내|와이프|집사람|안사람|마누라|여보야?|자기야?|애인|남자 ?친구|여자 ?친구|남친|여친)$/

export const isPartner = ({ name = '', relation }: Named) =>
  PARTNER.test(relation ?? '') || (NO_RELATION.test(relation ?? '') && PARTNER_NAME.test(aloud(name)))
/** 전남편, 구여친. */
export const isFormerPartner = ({ name = '', relation }: Named) =>
  [aloud(name), relation ?? ''].some(word =>
    /^(전|구|옛|엑스|ex) ?(남편|아내|부인|와이프|처|남친|여친|남자 ?친구|여자 ?친구|애인)$/i.test(word),
  )
/** An elder brother or sister, or somebody who is called so. */
export const elderSibling = ({ relation }: Named) => SIBLING.exec(relation ?? '')?.[2]
/** One's own child, whoever else is young in the family, and pets. */
export const isYounger = (person: Named) => isPetRecipient(person) || YOUNGER.test(person.relation ?? '')

const isClose = (person: Named) => isYounger(person) || isPartner(person) || !!elderSibling(person)

/** Whether somebody is an elder to the user: their birthday is 생신, and letters are written to them with 께. */
export function isElder(person: Named) {
  if (isClose(person)) return false
  if (elderIn(person.relation ?? '')) return true
  const elder = elderIn(person.name)
  return PEER.test(person.relation ?? '') ? elder === 'own' : elder !== null
}

/** Whether one speaks of somebody as among friends: neither elders nor whoever is written to politely. */
export const isFamiliar = (person: Named) =>
  !isElder(person) && !elderSibling(person) && (person.tone ?? 'casual') === 'casual'

/** Titles that nobody says without their 님. */
const TITLE =
  /(선생|교수|강사|담임|은사|스승|사장|대표|회장|이사|상무|전무|부장|차장|과장|팀장|실장|센터장|점장|대리|주임|계장|원장|소장|국장|반장|이장|통장|단장|관장|총장|학장|교장|교감|박사|목사|신부|수녀|전도사|집사|권사|장로|선교사|간사|코치|감독|기사|변호사|세무사|회계사|약사|간호사|의사|판사|검사|매니저|여사|대부|대모|사모|장모|형수|사범|작가|기자|의원|위원장|트레이너|주무관|사무관|순경|소방관|경찰관|소위|중위|대위|소령|중령|대령)$/

export const isTitled = (name: string) => TITLE.test(name) && !givenNameOf(name)

/** With whom one is family by a marriage, and polite. */
const IN_LAWS = '아가씨|시누이|시누|올케|동서|처형|처제|처남|형부|제부|매형|자형|매부|매제|제수씨|사돈총각|사돈처녀'
const IN_LAW = new RegExp(`(${IN_LAWS})$`)

/** Whether one speaks politely to somebody, whatever else is said among friends: to elders, and to a 팀장님. */
export function isRespected(person: Named) {
  if (isElder(person)) return true
  if (isClose(person) || person.relation === '친구') return false
  const called = aloud(person.name || person.relation || '')
  return /[님쌤]$|([가-힣]{2}|^| )샘$/.test(called) || isTitled(called) || IN_LAW.test(called)
}

// What people call each other instead of by a name, and without 님. No given name ends like the first of these, so that
// they are known in 큰이모 and 지영언니 too; the others are words of their own: 민수 형, but not 재형.
const CALLED_ENDING = new RegExp(
  `(${ELDERS}|${IN_LAWS}|언니|오빠|누나|누님|형님|동생|아저씨|아주머니|아줌마|선배|후배|남편|아내|와이프|마누라|마눌|집사람|안사람|바깥양반|` +
    '신랑|서방|영감|아들|딸|손자|손녀|손주|며느리|사위|조카|친구|절친|단짝|짝꿍|남친|여친|애인|처남댁|전처|여보야|자기야|공주|왕자)$',
)
const CALLED_WORD = /(^| )(형|큰형|작은형|사촌형|여보|자기|당신|막내|첫째|둘째|셋째|아기|애기|아가|쌤|샘)$/

/** Whether that is what people call somebody by, and no name: 엄마♥, 민수 형. */
export function isKinTerm(name: string) {
  const said = aloud(name)
  return CALLED_ENDING.test(said) || CALLED_WORD.test(said)
}

const PARTICLE = /^(이|님|씨)?(이?가|이|께서|께|의|은|는|을|를|도|이?랑|와|과|하고|에게|한테)?$/

const MINE = /^(우리|울|내)(?=..)/

/** Whom a word of a text may name, without what stands around it: 엄마 and 엄마가 for 울엄마가. */
export const stemsOf = (word: string) =>
  [word, word.replace(MINE, '')].flatMap(said =>
    Array.from(said, (_, at) => said.slice(0, at + 1)).filter(stem => PARTICLE.test(said.slice(stem.length))),
  )

const sameAs = (word: string) =>
  SAME.find(([relation]) => relation === word) ?? SAME.find(row => row.includes(word)) ?? [word]

/** The names among the words of an entry, none of which is there in 민수 어머니: 김민수 and 민수 in "삼성 김민수". */
export const namesIn = (said: string) =>
  isKinTerm(said)
    ? []
    : said
        .split(' ')
        .map(word => (isGivenName(word.slice(0, -1)) ? word.replace(/이$/, '') : word))
        .filter(word => givenNameOf(word) !== null || isGivenName(word))

/** All single words by which somebody may be meant. */
export function wordsFor({ name = '', relation }: Named): ReadonlySet<string> {
  const said = aloud(name)
  const kin = elderIn(said) === 'own' ? sameAs((said.split(' ').at(-1) ?? '').replace(MINE, '')) : []
  const names = namesIn(said).flatMap(word => [word, givenNameOf(word) ?? word])
  return new Set([said, ...names, ...kin, ...sameAs(relation ?? '')].filter(Boolean))
}

/** Whether a word of a text means somebody, be it with a particle: 아빠의, 민준이가, 울엄마. */
export function isMeant(person: Named, word: string) {
  const words = wordsFor(person)
  return stemsOf(word).some(stem => words.has(stem))
}

/** What an occasion is called once its person's name is taken away: 기일 for "민수 어머니의 기일". */
export function withoutName({ name = '' }: Named, occasion: string) {
  if (!name) return occasion
  const said = aloud(name)
  const called = new RegExp(`^ *${patternOf(said)}(님|이)?(이?가|이|의|께서|을|를)?(?= |기일|$)`)
  return occasion
    .replace(name, () => said)
    .replace(called, '')
    .trim()
}

const ANYBODY = new Set(SAME.flat())

/** Whether a word of a text names a person: 민수, 아버님이, 지우네. */
export function isSomebody(word: string) {
  if (word === '하늘의') return false
  return [word, word.replace(/네$/, '')]
    .flatMap(stemsOf)
    .some(stem => isGivenName(stem) || givenNameOf(stem) !== null || isKinTerm(stem) || ANYBODY.has(stem))
}

/** What is said of somebody to others, and to themselves. */
const TO_THEM: [word: RegExp, address: string][] = [
  [/(친정|시댁) ?|새(?=엄마|아빠|어머니|아버지)/, ''],
  [/시(어머[니님]|엄마|모)$/, '어머님'],
  [/시(아버[지님]|아빠|부)$/, '아버님'],
  [/조모님?$/, '할머니'],
  [/조부님?$/, '할아버지'],
  [/장모$/, '장모님'],
  [/장인님?$/, '장인어른'],
  [/^은사님?$/, '선생님'],
]
const toThem = (word: string) => TO_THEM.reduce((said, [from, to]) => said.replace(from, to), word)

/** What one calls an elder to their face: 친정엄마 is 엄마, and so is a 김순자 who was noted as one's mother. */
export function addressOf(person: Named) {
  if (!isElder(person)) return null
  const said = aloud(person.name ?? '')
  if (elderIn(said) || /[님쌤]$/.test(said) || isTitled(said)) return toThem(isTitled(said) ? `${said}님` : said)
  const address = toThem(person.relation ?? '')
  return address === '선생님' && givenNameOf(said) ? `${said} 선생님` : address
}

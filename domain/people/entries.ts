import { givenNameOf, isBrotherByName, isCalledWithI, isFamilyName, isGivenName } from './fullNames'

// What the entries of an address book hold: a name, what somebody is called by, a title, and notes. 지우 엄마, 김 대리님,
// 장인호, 엄마(집), 정 원장님 치과.

export const lastWord = (said: string) => said.split(' ').at(-1) ?? ''

/** Before these stands whose they are, or which one of several. */
const ELDERS =
  '엄마|어머[니님이]|엄니|어무[이니]|오마니|마미|모친|아빠|아버[지님]|아부[지이]|아바이|압지|파파|대디|부친|(?<!학)부모님?|양친|' +
  '할머[니님]|할무[니이]|할매|할미|함미|할아버[지님]|할아부지|할부지|할배|하부지|조[부모]님?|장인|장인님|장모님?|시[부모]님?|' +
  '이모님?|고모님?|삼촌|숙[부모]님?|백[부모]님?|이모부님?|고모부님?|당숙|고숙|사돈|사부인|어른|어르신|아저씨|아주머니|아줌마|아지매'
export const ELDER = new RegExp(`^(.*?)(${ELDERS})$`)

/** With whom one is family by a marriage, and polite. */
const IN_LAWS =
  '형님|형수님|아주버님|아가씨|시누이|시누|시동생|새언니|올케|동서|처형|처제|처남|처남댁|형부|제부|매형|자형|매부|매제|제수씨|도련님|사돈총각|사돈처녀'
const OTHERS =
  '언니|언냐|오빠|누나|누님|오라버니|동생|[남내의]편|아내|와이프|마누라|마눌|집사람|안사람|바깥양반|신랑|서방|영감|전처|남친|여친|애인|썸남|썸녀|첫사랑|총각|새댁|색시|형아|' +
  '장남|장녀|맏이|아들|아들램|딸|딸램|딸내미|손자|손녀|손주|며느리|며늘아기|사위|조카|질녀|생질|대자|대녀|에미|애미|애비|어멈|아범|할멈|영감탱이|임자|공주|왕자|친구|절친|단짝|짝꿍|후배|제자'

// No given name ends like the first of these, so that they are known in 큰이모 and 지영언니 too; the others are words of
// their own: 민수 형, but not 재형.
const CALLING = new RegExp(`(${ELDERS}|${IN_LAWS}|${OTHERS}|(언니|오빠|누나|여보|자기|애미)야)$`)
const BROTHER = /(^| )(큰|작은|[첫둘셋]째|친|사촌|육촌|우리|동네|교회|아는)?형$/
const CALLING_WORD = /(^| )(여보|자기|당신|막내|첫째|둘째|셋째|아기|애기|아가|쌤|샘)$/

/** Whether that is what people call somebody by, and no name: 엄마, 민수 형. */
export const isCalling = (said: string) =>
  CALLING.test(said) || CALLING_WORD.test(said) || BROTHER.test(said) || isBrotherByName(lastWord(said))
const ABOVE = new RegExp(`(${ELDERS}|${IN_LAWS}|언니|오빠|누나|누님)$`)
/** Whom one doesn't call by name: 처제 수진, 큰언니 미경. */
export const isAbove = (said: string) => ABOVE.test(said) || BROTHER.test(said)

// Titles, which nobody says without their 님: of people one looks up to, and of all others.
const MENTORS = '선생|교수|은사|스승|목사|신부|수녀|장로|권사|대부|대모|사모|여사|이장|회장|요양보호사'
const OFFICES =
  '강사|담임|사장|대표|이사|상무|전무|부장|차장|과장|팀장|실장|센터장|점장|대리|주임|계장|원장|소장|국장|반장|통장|단장|관장|총장|학장|교장|교감|' +
  '박사|전도사|집사|선교사|간사|코치|감독|기사|변호사|세무사|회계사|약사|간호사|의사|판사|검사|보호사|복지사|설계사|상담사|매니저|형수|사범|작가|시인|' +
  '화백|기자|의원|위원장|트레이너|총무|주무관|사무관|순경|소방관|경찰관|이병|일병|상병|병장|하사|중사|상사|소위|중위|대위|소령|중령|대령|선배'
const TITLE = new RegExp(`(${MENTORS}|${OFFICES})$`)
const MENTOR = new RegExp(`(${MENTORS})님?$|스님$`)

const CALLED = new RegExp(`(${ELDERS}|${IN_LAWS}|${OTHERS}|형|쌤|스님|(${MENTORS}|${OFFICES})님?)$`)
/** What stands at the end for whichever name: 오빠 in 재현오빠, 목사님 in 원로목사님. A 큰아버지 is no father, nor is 민수 엄마. */
export function calledIn(said: string) {
  const called = isName(lastWord(said)) ? '' : (CALLED.exec(said)?.[0] ?? '')
  return /^(엄마|아빠|어머.|아버.|친구)$/.test(called) ? '' : called
}

/** 김 대리, who is 김 대리님. */
export const lacksNim = (said: string) => TITLE.test(said) && !givenNameOf(said)
export const withNim = (said: string) => `${said.replace(/담임$/, '담임 선생')}님`
/** 박과장, behind whom stands where: 박과장 한국무역. */
const isTitleOfFamilyName = (said: string) =>
  isFamilyName(said.charAt(0)) && new RegExp(`^. ?(${MENTORS}|${OFFICES})님?$`).test(said)
/** 박 선생님, 스님 */
export const isMentor = (said: string) => MENTOR.test(said) && !givenNameOf(said)
/** 김 대리님, 지수 씨, 최군, 피아노쌤 */
export const isHonoured = (said: string) => /([님씨쌤]|(^.| )[군양]| 상|さん)$/.test(said) && !isGivenName(said)

/** 민준, 김민준, 하은이 */
export const isName = (word: string) =>
  isGivenName(word) || givenNameOf(word) !== null || (word.endsWith('이') && isGivenName(word.slice(0, -1)))
const isSomebody = (said: string) => isName(lastWord(said)) || isCalling(said) || isHonoured(said) || lacksNim(said)

/** 아이들, 두 딸, 서연이랑 서준이 */
export const isSeveral = (said: string) =>
  /([가-힣](?<!아)들|가족|가정|식구|부부|내외분?|쌍둥이|남매|[가-힣]{2}네)$|^[두세네] |(?<![신사])랑 /.test(said)
/** Several, or nobody by name: no 님 belongs to them. */
export const isGroup = (said: string) => isSeveral(said) || /(사람| 분| 아이| 애|[가-힣]{2}댁)$/.test(said)

const PLACES =
  '집|가게|식당|카페|마트|슈퍼|정육점|치과|의원|병원|약국|요양원|미용실|세탁소|부동산|은행|사무소|사무실|관리소|관리실|경비실|회사|센터'
const REGIONS =
  '서울|부산|대구|인천|광주|대전|울산|세종|제주|전주|청주|수원|미국|캐나다|호주|일본|중국|독일|영국|프랑스'
const PLACE = new RegExp(`(${PLACES}|이발소|학원|학교|유치원|도서관|교회|성당|팀|모임)$`)
/** 세탁소, 이모네. A letter there is for all who are. */
export const isPlace = (said: string) =>
  !isCalling(said) && (PLACE.test(said) || (/[네댁]$/.test(said) && isCalling(said.slice(0, -1))))

/** What is noted behind a name, to find it or to tell a second number. */
const NOTE = new RegExp(
  `^(\\S*(폰|번호|연락처)|받지 ?[마말]\\S*|차단|댁|직장|군대|부대|기숙사|대학|산소|묘소|납골당|봉안당|\\S*기일|\\S*제사|생일|생신|\\S*기념일|돌|돌잔치|백일|환갑|칠순|팔순|(결혼|입학|졸업)식|([부모]친|장인|장모|[빙조시][부모])상|${REGIONS}|${PLACES})$`,
)
/** One has but one of these, so that whatever is noted goes: A엄마, 엄마집, 아빠2. */
const ONLY_ONE =
  /^[A-Zㄱ-ㅎ\d. ]*((?:우리|울)? ?(?:엄마|아빠|어머니|아버지|남편|아내|와이프|신랑)[^\p{L}\p{N}]*)(?:\d+|집|회사|폰)?$/iu

/** 남편 for "남편(회사)", 큰아들 for "큰아들 군대", and 정 원장님 for "정 원장님 치과". Not for "서연이 학원", where nobody is called so. */
export function withoutNote(name: string): string {
  const only = name
    .trim()
    .replace(/(?<=\S)\s*\([^()]*\)$/, '')
    .replace(ONLY_ONE, '$1')
    .trim()
  const [, before = '', last = ''] = /^(.+) (\S+)$/.exec(only) ?? []
  const isNote = NOTE.test(last) && isSomebody(before.replace(/[^\p{L}\p{N}]+$/u, ''))
  return isNote || (isTitleOfFamilyName(before) && !isSomebody(last) && !isGroup(last)) ? withoutNote(before) : only
}

/** 고 김철수, who has died, and 고 이순자 여사. A 고 대리님 lives. */
export const isLateName = (said: string) =>
  /^고 /.test(said) && givenNameOf(said.split(' ')[1]?.replace(/[님씨]$/, '') ?? '') !== null

function readAloud(name: string) {
  const said = withoutNote(name)
    .replace(/\([^)]*\)|\[[^\]]*\]/g, ' ')
    .replace(/[^\p{L}\p{N}.'’-]+|(?<=[가-힣])-|[ㄱ-ㅣ]+|(?<![A-Z][a-z]+)[.'’-]+(?= |$)/giu, ' ')
    .replace(/^ *故/, '')
    .replace(/(?<=[가-힣])\s*\d+\s*$/, '')
    .trim()
  // 박 서준
  const whole = said.replace(/ /g, '')
  if (/^[가-힣] /.test(said) && givenNameOf(whole)) return whole
  return withoutNote(isLateName(said) ? said.slice(2) : said) || name.trim()
}

const SAID_MAX = 10_000
/** Reading a name takes many patterns, and each word of a text asks for the same ones. */
const saidBefore = new Map<string, string>()

/** A name as it is said aloud: without hearts, what stands in brackets, and the numbers of a second phone. */
export function aloud(name: string) {
  const said = saidBefore.get(name) ?? readAloud(name)
  if (saidBefore.size >= SAID_MAX) saidBefore.clear()
  saidBefore.set(name, said)
  return said
}

/** Of these one has several, whom a name tells apart. */
const ONE_OF_SEVERAL = /^(?:사촌 ?)?(이모|고모|삼촌|언니|오빠|누나|형)$/

/** As one calls them: 이정호 팀장님 for "팀장님 이정호", 영자 이모 for "이모 영자", and 처제 for "처제 수진". */
export function inOrder(said: string) {
  const [, before = '', name = ''] = /^(.+) ([가-힣]{1,4}|[A-Za-z]+)$/.exec(said) ?? []
  if (!before || isCalling(name) || isHonoured(name) || lacksNim(name) || isGroup(name)) return said
  if (isAbove(before)) {
    const [, kin] = ONE_OF_SEVERAL.exec(before) ?? []
    return kin && isName(name) ? `${name} ${kin}` : before
  }
  if (before.endsWith('쌤')) return `${name} ${lastWord(before)}`
  const title = lastWord(before).replace(/님$|^.+(?=선배)/g, '')
  const isTheirs = before.endsWith('님') || name.length === 1 || isName(name)
  return isTheirs && (lacksNim(title) || title === '스') ? withNim(`${name} ${title}`) : said
}

/** The names among the words of an entry, none of which is there in 민수 어머니: 김민수 and 민수 in "삼성 김민수". */
export const namesIn = (said: string) =>
  isCalling(said)
    ? []
    : said
        .split(' ')
        .map(word => (isCalledWithI(word) ? word.slice(0, -1) : word))
        .filter(word => givenNameOf(word) !== null || isGivenName(word))

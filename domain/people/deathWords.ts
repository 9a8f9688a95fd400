// Which words tell of a death. What is added here is heard wherever it matters: among the days that are noted of people, in
// letters, and by whatever proposes to write to somebody.

const anyOf = (...words: string[]) => `(?:${words.join('|')})`

export const DIED = anyOf(
  '돌아가(?:[셨신심]|시고|셔서)',
  '세상을? ?(?:떠[났난나]|뜨[셨신]|떴|뜬|등졌|등진)',
  '하늘나라(?! ?(?:어린이집|유치원))',
  '무지개 ?다리',
  '운명하[셨신심]',
  '숨(?:을|이)? ?(?:거[두둔뒀]|끊어졌|멎었)',
  // Some words are names, too: 임종훈, 김명복.
  '(?<!특|이)별세',
  '(?<![가-힣])(?:소천(?![가는이])|선종(?:[하일]|$| \\d)|영면|타계|입적|작고하|명복(?![가이은의아]))',
  '(?<![가-힣])임종(?![가-힣](?<![하을이일의]))(?!.{0,9}앞[두둔])',
)

/** Where the shorter words begin: "만기일" and "국제사진전" mean something else. */
const AT_START = '(?<=^|[^가-힣]|첫|[음양]력|엄마|아빠|머니|버지|[가-힣]님|할[매배]|남편|신랑|아내)'
const FUNERAL = anyOf('장례(?!지도)', `${AT_START}(?:발인|입관|빈소(?!년))`, '49재', '사십구재', '삼우제')

/** By these one remembers in later years; in a letter they are no grief yet. */
const RITES = anyOf(
  `${AT_START}${anyOf(
    '기일',
    '제사(?!랑|장| ?음식| ?상)',
    '제삿날',
    '기제(?:사|삿날|$)',
    '성묘',
    '산소(?! ?[치호마포통])',
    '납골당',
    '봉안당',
    '추모',
    '추도(?!훈)',
    '(?:소상|막재)(?= |$)',
  )}`,
  '탈상',
  '(?<!항암 ?|치료 ?)(?:\\d+|일) ?주기(?! ?항암)',
  '(?:연|위령) ?미사',
  '위령제',
  '천도재',
)

/** 떠난 날, 가신 지 10년. In a letter, "하늘로 보낸" may be a kite. */
export const GONE_SINCE =
  '(?:간|가신|가시?던|떠난|떠나신|떠나시?던|보낸|보내 ?드린|보내 ?준|떠나 ?보낸|잃은|건넌) ?(?:날|지(?= |$))'
export const CAUSE = '[가-힣]{0,4}(?:사고|암|병|출혈|마비|코로나)으?로'
/** Where to, or how. */
const AWAY = anyOf(
  '하늘(?:로|에)?',
  '천국(?:으로|에)?',
  '[가-힣]{0,4}별(?:나라)?(?:로|에)?',
  '무지개',
  '(?:곁|품)(?:을|으로|에)',
  CAUSE,
  '먼저',
  '갑자기',
)

/** As people call the day itself. */
const LAST_DAY = anyOf(
  `${AWAY} ?${GONE_SINCE}`,
  '먼 ?길 ?(?:가|떠나)신',
  '(?:하늘[에의] ?)?(?:별|천사)[이가]? ?(?:된|되신) ?(?:날|지(?= |$))',
  '눈을? ?감(?:은|으신) ?날',
  '(?:죽은|자살한|스스로 ?(?:간|떠난)) ?(?:날|지(?= |$))',
  '(?:하늘|천국|강아지별|고양이별)(?:나라)?(?:으?로|에)? ?(?:소풍|여행|이사|입성|환송)',
  '소풍을? ?(?:끝|마친)',
  '품에 ?안기신',
  '영원히 잠',
  '잠드신 ?날',
  '사망(?!년|보험)',
  '서거',
  '순[직국](?:[한일]|하신| ?\\d)',
  '전사(?:[한일]|하신)',
  '안락사',
  '영결식',
  '본인상',
  '(?<![가-힣])부고(?:를? ?받은)? ?날?$',
  '[Pp]assed away',
  '\\bRIP\\b',
  '[Dd]eath anniversary',
  '[Ff]uneral',
  // "민수 할머니 상", not "상 차리는 날"
  '(?<=머니|버지|[머버]님|엄마|아빠|부모님|[부모]친|[시조빙][부모]|장인|장모) ?상(?= |$|을 당)(?! ?차리)',
)

/** Somebody has died. */
export const DEATH = new RegExp(`${DIED}|${FUNERAL}`)
/** Somebody who has died is remembered. */
export const MOURNING = new RegExp(`${DEATH.source}|${RITES}|${LAST_DAY}`)

/** Held for all who came before, by the living. */
export const FOR_FOREBEARS =
  /차례|벌초|(추석|설날?|명절|한식|조상님?|시댁|처가|큰집|친정|[외친]가|본가) ?(제사|성묘)|^(제사|성묘) .|^(성묘|산소|납골당|봉안당)/

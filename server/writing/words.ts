import type { MatterName } from './matters'

// By which words a line names what a letter is about. In each table the first row that fits counts. Behind its words each
// row has the line in which they were missed: a row whose line comes out the same without it goes.

export type Words = [matter: MatterName, words: RegExp, line: string][]

export const named = (words: Words, text: string) => words.find(([, word]) => word.test(text))?.[0]

/** The kind of letter that a request asks for, whatever the occasion: mostly its last word. */
export const KINDS: Words = [
  ['leftBehind', /내가 ?(떠난|없는|죽은) ?(뒤|후|다음|날|세상)|남겨질|유언(?!비어)/, '내가 떠난 뒤 읽을 친구에게'],
  ['leftBehind', /남길 마지막/, '아이들에게 남길 마지막 편지'],
  ['forLater', /(되면|되는 ?날|커서|크면|나중에|[후뒤때]에?) ?(읽|열어|볼|받)\S* ?편지$/, '스무살 되면 읽을 편지'],
  ['forLater', /\d+ ?년 ?[후뒤]의? /, '10년뒤의 나에게'],
  ['farewell', /(작별|마지막|이별) ?(인사|편지)/, '이별 편지'],
  [
    'thanks',
    /(?<!(어버이날|스승의 ?날|퇴임|은퇴).*)(감사|고마움|고마워)( 인사| 편지| 마음| 글)?$/,
    '생일 선물 감사 편지',
  ],
  ['advice', /(당부|잔소리)( 편지| 글)?$/, '입대하는 동생에게 당부'],
  ['leavingWork', /퇴사( ?인사| ?편지|하[는며].*)?$/, '퇴사 인사'],
  ['ownNews', /소식(을|도)? ?(전|알)[가-힣]*$/, '취업 소식 전하기'],
  ['pride', /(칭찬|박수|존경)( 편지| 마음)?$/, '시험 잘 본 아들 칭찬'],
  ['missed', /(그리움|보고 ?싶어)$/, '군대 간 친구 보고 싶어'],
  ['love', /고백( 편지| 글)?$|사랑을$/, '생일에 고백 편지'],
  ['thanks', /[와해아어워려켜봐겨러쳐] ?(준|주신|주시는) \S/, '수술해 주신 선생님께'],
]

/** What weighs on somebody. It counts before occasions do: whoever failed an exam isn't wished luck for it. */
export const TROUBLES: Words = [
  [
    'illness',
    /수술|입원|퇴원|항암|사고|편찮|쾌유|다[쳤쳐친치](?!구)|넘어[졌지]|몸살|독감|코로나/,
    '남편이 다쳐서 입원했어',
  ],
  ['illness', /감기(?! ?조심)/, '감기 걸린 친구에게'],
  ['illness', /(?<!마음이? ?)아[프픈파](?!트|지 ?[마말])/, '허리 아픈데 무리하지 말라고'],
  [
    'comfort',
    /위로|속상|(?<!보기 ?)힘(들|든(?!.*응원))|지[친쳤쳐]|마음이? ?아|(?<![가-힣])우는|울[던었]/,
    '요즘 회사가 너무 힘들어',
  ],
  ['comfort', /달래|풀이? ?죽/, '풀이 죽은 친구 달래기'],
  ['comfort', /떨어[졌진]|불합격|실패|망[쳤친했]|못 ?봤/, '시험 떨어진 친구에게'],
  ['comfort', /헤어[졌진]|이별|이혼|싸웠|다퉜|화를? ?냈/, '민준이 이혼했는데 힘내'],
]

/** What somebody has before them or behind them. Whoever tells of their own isn't congratulated on it. */
export const OCCASIONS: Words = [
  ['weddingDay', /결혼 ?기념|결혼.*주년/, '결혼기념일 축하 편지'],
  ['birthday', /생일|생신|환갑|칠순|팔순|구순/, '딸 생일축하'],
  [
    'enlisting',
    /입대(?![했한])|군대 ?(가[는기]?|갈|간다|잘 ?(갔다|다녀))|훈련소 ?(가|들어|입소)/,
    '입대하는 동생 응원',
  ],
  ['discharged', /제대(?!로)|전역/, '전역 축하한다 고생했다'],
  ['inService', /입대|군대|군 ?생활|훈련소|자대/, '입대한 아들에게'],
  ['goingAway', /유학|이민|송별|전근|기숙사|어학연수|교환학생|파견/, '유학 가는 친구에게'],
  ['newHome', /이사(?!님|장| ?[와왔온]| ?(승진|취임))|집들이|새집/, '이사 축하한다고 전해 줘'],
  ['wedding', /결혼/, '결혼하는 친구에게'],
  ['expecting', /(출산|분만) ?(예정|앞)|(?<!([귀출입]국|[퇴입]사) ?)예정일|만삭/, '출산 앞둔 친구에게'],
  ['baby', /출산|임신(?!.{0,8}(안|못|준비|기다))|순산|돌잔치|첫돌|백일/, '친구 출산 축하'],
  ['baby', /(아기|아이|조카|딸|아들|[첫둘셋]째).{0,4}(태어|낳|탄생)/, '둘째 낳은 친구에게'],
  ['graduation', /졸업(?!하고|한 ?지|생| ?후)/, '졸업하는 동생에게'],
  ['newSchool', /입학/, '입학하는 조카에게'],
  ['passed', /합격(?! ?(기원|하길|하기를|발표))|(시험|대학|학교)에? ?붙[었은]/, '친구가 시험에 붙었어'],
  ['newJob', /취[업직](?! ?준비)|입사|첫 ?출근|이직/, '취직한 친구에게'],
  ['promotion', /승진|진급/, '남편 승진했어'],
  ['opening', /개업|창업|개원/, '개업한 친구에게'],
  ['retirement', /은퇴|퇴직|퇴임|정년/, '은퇴하시는 부장님께'],
  [
    'examOver',
    /(시험|수능|[간말]고사|면접|발표|대회|오디션|심사).*(끝난|마친|끝났|봤|본(?![다대])|치[렀른])/,
    '수능 끝난 아들에게',
  ],
  ['exam', /시험|수능|[간말]고사|합격|면접|발표|대회|오디션|심사/, '수능 앞둔 동생에게'],
  ['checkup', /검진|검사/, '건강검진 앞둔 친구에게'],
  ['childrensDay', /어린이날/, '어린이날'],
  ['parentsDay', /어버이날/, '어버이날 편지'],
  ['teachersDay', /스승의 ?날/, '스승의날 편지'],
  ['newYear', /새해|설날|신년|신정|구정|연하장|연말|송년|(^| )설 (?!명절)/, '연말 인사'],
  ['holiday', /추석|한가위|명절/, '추석 인사'],
  ['christmas', /크리스마스|성탄/, '크리스마스 카드'],
]

/** Whoever are together count their days. */
export const OUR_DAYS: Words = [['ourDays', /(?<!\d)\d{0,2}00 ?일(?! ?(남|뒤|후|전|동안|만에))|\d ?주년/, '100일 축하']]

/** Something good has happened to whoever writes. */
export const OWN_NEWS =
  /(붙었|합격했|취[직업]했|임신했|낳았|태어났|승진했|졸업했|이사했|당첨됐|결혼(해|한다|합니다|하기로 했|하게 됐))(어요?|요|다|습니다)?[.!~ㅋㅎㅠㅜ]*$/

/** What one would like to say. An apology counts before all else, and the others after what has happened. */
export const WISHES: Words = [
  ['sorry', /미안|죄송|용서|사과(?!나무|즙)/, '혼내서 미안하다고 말하고 싶어'],
  ['sorry', /내가 (말이 )?(너무 |좀 )?(심했|너무했|잘못했)/, '어제는 내가 심했어'],
  ['sorry', /(?<!전)화해/, '싸운 친구와 화해하고 싶어'],
  ['thanks', /고마|고맙|감사|덕분/, '선생님 덕분에 취직했어'],
  ['greetings', /안부|오랜만|년 ?만에/, '안부 편지'],
  ['congratulations', /축하/, '자격증 딴 친구 축하'],
  ['favour', /(?<!잘 )부탁/, '결혼식 축사 부탁'],
  ['cheer', /응원|힘내|기운 ?내|파이팅|화이팅|격려/, '취업 준비 응원'],
  ['pride', /대견|기특|자랑스|칭찬|존경/, '네가 자랑스럽다고'],
  ['missed', /보고 ?싶|그리[운워움]|그립/, '보고 싶다고'],
  // Not "팀장님이 좋아하시는 커피"
  ['love', /사랑|고백|(?<!(?<![내제])[이가] (\S+ ){0,2})좋아[하해]/, '사랑한다고'],
  ['worry', /걱정(?! ?(마|말|하지|없|안))/, '전화 못 받아서 걱정됨'],
  ['welcome', /환영|반가/, '새로 온 동료 환영'],
  ['advice', /당부|잔소리|챙겨|조심/, '밥 잘 챙겨 먹으라고'],
  ['farewell', /마지막 ?출근|(헤어지|절교하|그만 ?(만나|하))자(\.|고?$|고 )/, '헤어지자고'],
  ['ownNews', OWN_NEWS, '엄마 나 임신했어'],
]

/** So one speaks to somebody of their own trouble, day or loss, and not of what is one's own. */
export const THEIRS: [words: RegExp, line: string][] = [
  [/축하|응원|수고|고생|복 ?많이|즐거운|행복한/, '새해 복 많이 받으라고'],
  [/잘 ?(봐|보|갔다|다녀)/, '수능 잘 봐'],
  [/[빕빈]니?다|빌게|바[라란랍]/, '수술 잘 되길 빈다고'],
  [/괜찮|다행|힘내|푹 |갈게|지 ?[마말]|실까 ?봐/, '결혼식에 갈게'],
  [/[다라]며|면서요|[고기식] (듣|들었)|소식에|냐(고| )|[들프었았]겠/, '취직했다며'],
  [/(^| )(너|네가|당신)(?!무)|(마음|맘)이? ?[아안]/, '네가 합격해서 기뻐'],
]

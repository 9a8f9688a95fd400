import { ENDING_IN_NIEUN, FINAL, withLast } from '@/domain/korean/hangul'
import type { Tone } from '@/domain/records/people/recipient'
import { withItsEnd } from './noteEnds'
import { isSaid } from './speechLevel'
import { PROMISE, promiseOf, type SpeechForms, stemOf, verbForms } from './verbs'

// What a user has typed for a letter, as they would say it to its reader.

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어". */
const ASKS =
  /(써|적어|전해|말해|만들어|축하해|응원해|위로해|격려해|고 ?해) ?(줘(?!서)|주세요|줄래)|(쓰|(말|전|인사|얘기|이야기|부탁|축하|응원|위로|격려|칭찬|감사|사과|[고를을도]) ?하|(감사|축하|말씀|인사|[고를을]) ?드리|해 ?주)고 ?싶(?!은데|었)|뭐라고? (말을? ?)?(못|할지|해야)|고 (알리|말하|전하)기|(뭐라고|무슨 말을|어떻게) ?(말|위로|[하해써쓰전])/

/** What is to be passed on, and behind it the request to do so: "잘 먹었다고 전해 줘", "꼭 쉬라고". */
const PASSED_ON = /^(.*[가-힣][다라자냐])고[요.!~ㅠㅜㅋㅎ\s]*( .*)?$/
/** Verbs that one tells others to do. Before 라 many a noun stands, too: "네가 최고라고". */
const COMMAND =
  /^(.*(?:으|하|내|가|오|쉬|주|기|리|지|치|키|[줄먹높속붙죽들]이|마|말|르|끄|쓰|[해어여가켜]보|자라|일어나|^[자보크]))라$/

/** 고맙다는 말, 운전 조심하라는 당부 */
const TO_TELL = /(?<=[다라자])는 (말|마음|이야기|얘기|인사|당부|잔소리|부탁|약속|다짐|초대|제안|한마디)(을|도|만)?$/

/** Ends one thing to tell before another: "김치 받았다고 잘 먹겠다고". Not "최고라고 생각한다고", "늦는다고 전화했다고". */
const NEXT_TOLD =
  /(?<=[가-힣][다라자냐])고(?:, *| +(?!말|얘기|이야기|하|해|했|생각|소문|부르|불[러렀]|그[러랬]|전화|우는|울[고었]|화|혼|놀[리려렸]|자랑|걱정(?!(?:하지)? ?[말마])|믿|느[끼꼈]|들|안 |못 ))/
/** "고마웠다고 밥 살게" */
const FELT =
  /((?:고맙|고마웠|감사하|감사했|미안하|미안했|죄송하|죄송했|축하한|사랑한)다)고(?=,? +(?:밥|술|커피|내가|이번|다음|꼭|곧|언제))/

/** What the writer knows of the reader and doesn't tell them: "시험 망쳤다고 우는데 괜찮다고", "말 없는 아들에게 사랑한다고". */
const BACKGROUND = new RegExp(
  `^.*(((?<![가-힣])우는|[워해어]하는|[다라]는)데|[${ENDING_IN_NIEUN}] \\S+(에게|한테|께)|못 한) |^.*(치매|암|우울증|이혼|유산|파산)\\S*( \\S*)?데 |^.*[가-힣]데(?= 그래도 )|^.*[${ENDING_IN_NIEUN}] (아들|딸|친구|동생|언니|오빠|누나|형|엄마|아빠) (?=(참 |정말 |늘 )?(믿|사랑|응원|고맙|미안|괜찮|자랑|대견|기특|잘했|보고))`,
)

/** 고향 친구에게 밥 먹자고 */
const TO_WHOM =
  /^(\S+ )?\S*(친구|동생|아들|딸|엄마|아빠|머니|버지|남편|아내|언니|오빠|누나|형|처제|님)(에게|한테|께) (?!(좀 |더 )?잘)/

/** "같이 가 주겠다": 같이 가 줄게. Not 알겠다, 좋겠다. */
const PROMISED = /^(.*?)([주가보내키오하리사우이끼되])겠다$/

/** 잊지 않겠다, 곁에 있겠다. Not 재미있겠다. */
const VOWED = /^(.*(?:갚|먹|듣|읽|않|돕|만들)|있)겠다$/

/** Among friends 간다 tells, and 가 might order. */
const PLAIN_SPEECH = new RegExp(`(?![한난된])[${ENDING_IN_NIEUN}]다$`)

/** What the writer does for the reader: "옆에 있어준다" is 있어줄게, unless somebody else does it: "은행에서 해준다". */
const FAVOUR = /(준|보낸|다녀온)다$/
const OF_OTHERS = /(?<!내|제)(가|이|께서|에서) /
const promised = (word: string) => `${withLast(word.slice(0, -1), { final: FINAL.rieul })}게`

/** "늘 고생한다고" is for whoever does. Not "아빠가 고생한다고", "나도 수고했다고". */
const TOILS = /^((?!.*((?<![가-힣])[나저][는도]?|(?<!아)[가이]|께서) ).*(?:고생|수고))(한다|했다)$/
const MUCH: Record<string, SpeechForms> = {
  한다: { casual: '많아', soft: '많으세요', formal: '많으십니다' },
  했다: { casual: '많았어', soft: '많으셨어요', formal: '많으셨습니다' },
}

/** "축하한다" is said as 축하해, "쉬라" as 쉬세요, "사달라" as 사주세요. "갚는다" and "가자" stay. */
function spoken(word: string, tone: Tone) {
  if (/(는다|자)$/.test(word) || (tone === 'casual' && PLAIN_SPEECH.test(word))) return word
  if (word === '빈다') return '빕니다'
  if (word.endsWith('시다')) return verbForms(word.slice(0, -1))[tone]
  const [, before, will] = PROMISED.exec(word) ?? []
  if (will) return `${before}${withLast(will, { final: FINAL.rieul })}게`
  const vowed = VOWED.exec(word)?.[1]
  if (vowed) return promiseOf(vowed)
  if (word.endsWith('뵙겠다')) return word.replace('뵙겠다', '뵐게')
  // 행복해 would tell of oneself.
  if (word === '행복하라') return tone === 'casual' ? '행복하길 바랄게' : '행복하시길 바랄게요'
  if (/(거|뭐|누구|어디|언제)냐$/.test(word)) return `${word.slice(0, -1)}야?`
  if (word.endsWith('냐')) return `${verbForms(word.replace(/[느으]?냐$/, ''))[tone]}?`
  const stem = stemOf(word)
  if (stem) return verbForms(stem)[tone]
  if (/(아니|[^줄먹높속붙죽들]이)라$/.test(word)) return word.replace(/라$/, tone === 'casual' ? '야' : '에요')
  if (word.endsWith('달라')) return word.replace(/달라$/, '주세요')
  if (word.endsWith('시라')) return word.replace(/시라$/, '세요')
  const [, asked] = COMMAND.exec(word) ?? []
  return asked && `${asked.replace(/말$/, '마')}세요`
}

/** 물 많이 마시라. Not "걱정 마시라". */
const DRINKS = /(?<!(지|걱정|염려)[도는은을]? ?)마시라$/

/** 퇴사한다고 인사 */
const TELLS = /^ (인사|안부|연락|말씀|편지|얘기|이야기|소식|통보|잔소리|당부|약속|자랑)$/

/** Said to the reader, clause by clause, if each of them can be: "이사 축하한다고 전해 줘" asks to say "이사 축하해". */
function passedOn(line: string, tone: Tone) {
  const [, told = '', request = ''] = PASSED_ON.exec(line) ?? []
  if (!told || (request && !ASKS.test(line) && !TELLS.test(request))) return null
  const clauses = told
    .replace(BACKGROUND, '')
    .replace(TO_WHOM, '')
    .split(NEXT_TOLD)
    .map(clause => {
      const [, toil, , when = ''] = TOILS.exec(clause) ?? []
      if (toil) return `${toil} ${MUCH[when]?.[tone]}`
      const [, before = '', word = ''] = /^(.*?)([가-힣]+)$/.exec(clause) ?? []
      const isPromise =
        (FAVOUR.test(word) && !/^[못안]/.test(word) && !/[못안] $/.test(before) && !OF_OTHERS.test(before)) ||
        (word === '한다' && /(열심히|꼭|앞으로) $/.test(before))
      const said = isPromise ? promised(word) : DRINKS.test(clause) ? '마시세요' : spoken(word, tone)
      return said && before + said
    })
  return clauses.every(Boolean) ? clauses.join('. ').replace(/\?\./g, '?') : null
}

/** Nobody says to a mourner "돌아가셨다며". */
const HEARD_OF_DEATH = /(돌아가|떠[났나]|죽|건넜|건너|가셨)\S*다며$/

/** How one asks after somebody before saying more: "취준 힘들지 용돈 보냈다". */
const ASKED_FIRST = /(?<=(힘들|아프|고생했|춥|덥|바쁘|낯설|서운하|무섭|정신없|잘 ?지내))지 (?!않|안|말|못|마)/

/** "여자친구 생겼다며 집에 데려와" */
const HEARD_FIRST = /(?<=[가-힣]다)며 (?=.*([와가해줘봐자게]|파이팅|화이팅|축하)[!~ㅋㅎ]*$)/

/** 염색 예쁘게 됐더라 칭찬 */
const KIND_OF_LETTER = / (칭찬|잔소리|당부|응원|농담|고백|인사|안부|하소연|자랑)$/
const withoutKind = (line: string) => {
  const said = line.replace(KIND_OF_LETTER, '')
  return isSaid(said) && !said.endsWith('데') ? said : line
}

/** "생일 축하 편지 써줘. 늘 고맙다고": what follows is for the reader, and what stands before it is no part of the letter. */
const REQUEST_FIRST =
  /^[^.!?\n]*(편지|카드|엽서|글)[를을]? ?(좀 |하나 |한 통 )?(써|적어) ?(줘요?|주세요|줄래요?)[.!?,~\s]+(?=\S)/
/** 생일 축하 편지 */
const CONGRATULATION = /(\S+ )?축하(?= ?(편지|카드|엽서|글))/
/** Of the rest, what can only be said to the reader, and not to whoever writes: "올해 서른이야", "부탁해". */
const TO_READER =
  /([다라자냐]고\S*( \S+)?|[가-힣]게|자|마|못 .*서|(\S+ )(고마워|미안해?|죄송해?|축하해|사랑해)|보고 ?싶어|좋겠어)요?[.!~ㅠㅜㅋㅎ♥\s]*$/
/** 짧게, 재미있게 */
const IN_WHAT_WAY = new RegExp(`^(?!.*${PROMISE})\\S*( \\S+)?게$`)

/** The line as a sentence to the reader; null for a request, such as "입대하는 동생 응원". */
export function ownWords(line: string, tone: Tone): string | null {
  const request = REQUEST_FIRST.exec(line)?.[0]
  if (!request) return inOneWish(line, tone)
  const rest = line.slice(request.length)
  const said = TO_READER.test(rest) && !IN_WHAT_WAY.test(rest) ? inOneWish(rest, tone) : null
  const congratulation = CONGRATULATION.exec(request)?.[0]
  return said && (congratulation ? `${congratulation}${tone === 'casual' ? '해' : '드려요'}. ${said}` : said)
}

function inOneWish(line: string, tone: Tone): string | null {
  const text = line
    .trim()
    .replace(/(?<=[가-힣][다라자냐])구(?=[요.!~ㅠㅜㅋㅎ ]*$)/, '고')
    .replace(/(?<=[다라자]고) (진심|제발|진짜|꼭)(으로)?$/, '')
    .replace(/(?<=([냐]고|지)) (좀 |한번 )?물어 ?봐 ?(줘|주세요|줄래)[.!?~\s]*$/, '')
    .replace(TO_TELL, '고')
    .replace(/(?<=[다라자]고) ?(말 ?)?하고 ?싶은데$/, '')
    .replace(/못 ?한다고(?= (미안|죄송))/, '못해서')
    .replace(/^(싸운|다툰) \S+(와|과|랑|하고) (?=화해)/, '')
  const told = passedOn(text, tone)
  if (told) return told
  const whole = withItsEnd(
    withoutKind(text)
      .replace(ASKED_FIRST, '지? ')
      .replace(HEARD_FIRST, '며? ')
      .replace(FELT, (_, felt: string) => `${spoken(felt, tone)}.`),
  )
  if (whole !== text) return ASKS.test(text) || /(에게|한테|께) \S+$/.test(text) ? null : whole
  return isSaid(whole) && !ASKS.test(whole) && !HEARD_OF_DEATH.test(whole) ? whole : null
}

import { ENDING_IN_NIEUN, ENDING_IN_SSANG_SIOT, FINAL_RIEUL, lettersOf, syllableOf } from '@/domain/korean/hangul'
import { withIeyo, withObjParticle } from '@/domain/korean/koreanParticles'
import type { Tone } from '@/domain/records/people/recipient'
import { isSaid } from './speechLevel'
import { stemOf, verbForms } from './verbs'

// What a user has typed for a letter, as they would say it to its reader.

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어". */
const ASKS =
  /(써|적어|전해|말해|만들어|축하해|응원해|위로해|격려해|고 ?해) ?(줘(?!서)|주세요|줄래)|(쓰|하|드리|해 ?주|전하)고 ?싶|고 (알리|말하|전하)기|(뭐라고|무슨 말을|어떻게) ?(말|위로|[하해써쓰전])/

/** What is to be passed on, and behind it the request to do so: "잘 먹었다고 전해 줘", "꼭 쉬라고". */
const PASSED_ON = /^(.*[가-힣][다라자냐])고[요.!~\s]*( .*)?$/
/** Verbs that one tells others to do. Before 라 many a noun stands, too: "네가 최고라고". */
const COMMAND = /^(.*(?:으|하|내|가|오|쉬|주|기|리|지|치|키|줄이|마|말|르|끄|쓰|[해어여가켜]보))라$/

/** 고맙다는 말, 운전 조심하라는 당부 */
const TO_TELL = /(?<=[다라자])는 (말|마음|이야기|얘기|인사|당부|잔소리|부탁|약속|다짐|초대|제안|한마디)(을|도|만)?$/

/** Ends one thing to tell before another: "김치 받았다고 잘 먹겠다고". Not "최고라고 생각한다고", "늦는다고 전화했다고". */
const NEXT_TOLD =
  /(?<=[가-힣][다라자냐])고(?:, *| +(?!말|얘기|이야기|하|해|했|생각|소문|부르|불[러렀]|그[러랬]|전화|우는|울[고었]|화|혼|놀[리려렸]|자랑|걱정|믿|느[끼꼈]|들|안 |못 ))/
/** "고마웠다고 밥 살게" */
const FELT =
  /((?:고맙|고마웠|감사하|감사했|미안하|미안했|죄송하|죄송했|축하한|사랑한)다)고(?=,? +(?:밥|술|커피|내가|이번|다음|꼭|곧|언제))/

/** What the writer knows of the reader and doesn't tell them: "시험 망쳤다고 우는데 괜찮다고", "말 없는 아들에게 사랑한다고". */
const BACKGROUND = new RegExp(
  `^.*(((?<![가-힣])우는|[워해어]하는|[다라]는)데|[${ENDING_IN_NIEUN}] \\S+(에게|한테|께)|못 한) `,
)

/** 고향 친구에게 밥 먹자고 */
const TO_WHOM = /^(\S+ )?\S*(친구|동생|아들|딸|엄마|아빠|머니|버지|남편|아내|언니|오빠|누나|형|처제|님)(에게|한테|께) /

/** "같이 가 주겠다": 같이 가 줄게. Not 알겠다, 좋겠다. */
const PROMISED = /^(.*?)([주가보내키오하리사우이끼되])겠다$/

/** Among friends 간다 tells, and 가 might order. */
const PLAIN_SPEECH = new RegExp(`(?![한난])[${ENDING_IN_NIEUN}]다$`)

/** "축하한다" is said as 축하해, "쉬라" as 쉬세요, "사달라" as 사주세요. "갚는다" and "가자" stay. */
function spoken(word: string, tone: Tone) {
  if (/(는다|자)$/.test(word) || (tone === 'casual' && PLAIN_SPEECH.test(word))) return word
  if (word === '빈다') return '빕니다'
  const [, before, promised] = PROMISED.exec(word) ?? []
  if (promised) return `${before}${syllableOf({ ...lettersOf(promised), final: FINAL_RIEUL })}게`
  if (word.endsWith('냐')) return `${verbForms(word.replace(/[느으]?냐$/, ''))[tone]}?`
  const stem = stemOf(word)
  if (stem) return verbForms(stem)[tone]
  if (/(아니|.이)라$/.test(word)) return word.replace(/라$/, tone === 'casual' ? '야' : '에요')
  if (word.endsWith('달라')) return word.replace(/달라$/, '주세요')
  if (word.endsWith('시라')) return word.replace(/시라$/, '세요')
  const [, asked] = COMMAND.exec(word) ?? []
  return asked && `${asked.replace(/말$/, '마')}세요`
}

/** Said to the reader, clause by clause, if each of them can be: "이사 축하한다고 전해 줘" asks to say "이사 축하해". */
function passedOn(line: string, tone: Tone) {
  const [, told = '', request = ''] = PASSED_ON.exec(line) ?? []
  if (!told || (request && !ASKS.test(line))) return null
  const clauses = told
    .replace(BACKGROUND, '')
    .replace(TO_WHOM, '')
    .split(NEXT_TOLD)
    .map(clause => {
      const [, before = '', word = ''] = /^(.*?)([가-힣]+)$/.exec(clause) ?? []
      const said = spoken(word, tone)
      return said && before + said
    })
  return clauses.every(Boolean) ? clauses.join('. ').replace(/\?\./g, '?') : null
}

/** Signs and letters that may stand behind the last word. */
const TAIL = '(?=[ㅠㅜㅋㅎ~!.\\s]*$)'
/** How notes leave out their ends, and what they would end in. */
const ENDS: [RegExp, (word: string) => string][] = [
  [new RegExp(`(?<=([서거걸지고]|(?<!에)게) )(미안|죄송|감사|축하|궁금)${TAIL}`), word => `${word}해`],
  [new RegExp(`(?<=[서거게] )걱정${TAIL}`), word => `${word}돼`],
  [new RegExp(`(?<=[니서] )다행${TAIL}`), withIeyo],
  [new RegExp(`[가-힣]{0,3}[${ENDING_IN_SSANG_SIOT}없좋많같싶]음${TAIL}`), word => verbForms(word.slice(0, -1)).casual],
  [
    new RegExp(`(속상|궁금|미안|죄송|서운|섭섭|피곤|행복|감사|답답|심심|대단|뿌듯|든든|허전|사랑)함${TAIL}`),
    word => `${word.slice(0, -1)}해`,
  ],
  [new RegExp(`아픔${TAIL}`), () => '아파'],
  [/(?<=[서가아어] )(미안|죄송)한 마음$/, word => `${word.slice(0, 2)}해`],
  [new RegExp(`[가-힣]됨${TAIL}`), word => `${word.slice(0, -1)}돼`],
  [/(벌써|어느새|이제|드디어) ?(\S+ ?)?(년|달|개월|일|주|살|학년|째|주년)$/, withIeyo],
  [/까 ?봐$/, word => `${word} 걱정돼`],
  [/[셨았었했]으면$/, word => `${word} 좋겠어`],
  [/[가-힣][는은던떤운한른]지$/, word => `${word} 궁금해`],
  [/^\S+( \S+)*[^ 잘을를] 부탁$/, word => `${withObjParticle(word.slice(0, -3), true)} 부탁하고 싶어`],
]

/** The line as a sentence to the reader; null for a request, such as "입대하는 동생 응원". */
export function ownWords(line: string, tone: Tone): string | null {
  const text = line.trim().replace(TO_TELL, '고')
  const told = passedOn(text, tone)
  if (told) return told
  const whole = ENDS.reduce(
    (words, [end, ended]) => words.replace(end, ended),
    text.replace(FELT, (_, felt: string) => `${spoken(felt, tone)}.`),
  )
  if (whole !== text) return ASKS.test(text) || /(에게|한테|께) \S+$/.test(text) ? null : whole
  return isSaid(whole) && !ASKS.test(whole) ? whole : null
}

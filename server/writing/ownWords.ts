import { ENDING_IN_NIEUN, FINAL, withLast } from '@/domain/korean/hangul'
import type { Tone } from '@/domain/records/people/recipient'
import { withItsEnd } from './noteEnds'
import { isSaid } from './speechLevel'
import { promiseOf, type SpeechForms, stemOf, verbForms } from './verbs'

// What a user has typed for a letter, as they would say it to its reader.

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어", "뭐라고 위로하지". */
const ASKS =
  /(써|적어|넣어|만들어|전해|말해|축하해|응원해|위로해|고 ?해) ?(줘(?!서)|주세요|줄래)|(쓰|(말|전|[다라자]고|인사|축하|응원|위로|사과) ?하|해 ?주)고 ?싶(?!은데 )|고 (알리|말하|전하)기|위로를? ?해야|(뭐라고|무슨 말을|어떻게) ?(말|위로|[하해써쓰전])/

/** What is to be passed on, and behind it the request to do so: "잘 먹었다고 전해 줘", "꼭 쉬라고". */
const PASSED_ON = /^(.*[가-힣][다라자냐])고[요.!~ㅠㅜㅋㅎ\s]*( .*)?$/
/** Verbs that one tells others to do. Before 라 many a noun stands, too: "네가 최고라고". */
const COMMAND =
  /^(.*(?:으|하|내|가|오|쉬|주|기|리|지|치|키|[줄먹높속붙죽들]이|마|말|르|끄|쓰|[해어여가켜]보|자라|일어나|^[자보크]))라$/

/** 고맙다는 말, 늦지 말라는 잔소리 */
const TO_TELL = /(?<=[다라자])는 (말|마음|이야기|얘기|인사|당부|잔소리|약속)(을|도)?$/

/** Ends one thing to tell before another: "김치 받았다고 잘 먹겠다고". Not "늦는다고 전화했다고", "최고라고 생각한다고". */
const NEXT_TOLD =
  /(?<=[가-힣][다라자냐])고(?:, *| +(?!말|얘기|하|해|했|생각|전화|우는|울|들|믿|걱정(?!(?:하지)? ?[말마])))/
/** "고맙다고 밥 살게" */
const FELT = /((?:고맙|감사하|미안하|죄송하|축하한|사랑한)다)고(?= .*(?:게|자)$)/

/** What the writer knows of the reader and doesn't tell them: "시험 망쳤다고 우는데 괜찮다고", "치매 오셨는데 나 잊지 말라고". */
const BACKGROUND = /^.*((우는|하는|[다라]는)데|(치매|암|우울증)\S*( \S*)?데) /

/** 같이 가 주겠다, 잊지 않겠다. Not 좋겠다, 재미있겠다. */
const PROMISED = /^(.*(?:[주가보내키오하리사우이끼되갚먹듣읽않돕]|만들)|있)겠다$/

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
  if (word.endsWith('뵙겠다')) return word.replace('뵙겠다', '뵐게')
  const promised = PROMISED.exec(word)?.[1]
  if (promised) return promiseOf(promised)
  // 행복해 would tell of oneself.
  if (word === '행복하라') return tone === 'casual' ? '행복하길 바랄게' : '행복하시길 바랄게요'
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

/** "이사 축하한다" as it is said to the reader, if it can be. */
function clauseSaid(clause: string, tone: Tone) {
  const [, toil, , when = ''] = TOILS.exec(clause) ?? []
  if (toil) return `${toil} ${MUCH[when]?.[tone]}`
  const [, before = '', word = ''] = /^(.*?)([가-힣]+)$/.exec(clause) ?? []
  const isFavour = FAVOUR.test(word) && !/(^| )[못안]/.test(clause) && !OF_OTHERS.test(before)
  const said = isFavour ? promised(word) : DRINKS.test(clause) ? '마시세요' : spoken(word, tone)
  return said && before + said
}

/** What is to be passed on, clause by clause, if each can be said: "이사 축하한다고 전해 줘" asks to say "이사 축하해". */
function passedOn(line: string, tone: Tone) {
  const [, told = '', request = ''] = PASSED_ON.exec(line) ?? []
  if (!told || (request && !ASKS.test(line))) return null
  const clauses = told
    .replace(BACKGROUND, '')
    .split(NEXT_TOLD)
    .map(clause => clauseSaid(clause, tone))
  return clauses.every(Boolean) ? clauses.join('. ').replace(/\?\./g, '?') : null
}

/** What is asked before more is said: "취준 힘들지 용돈 보냈다", "여자친구 생겼다며 집에 데려와". */
const ASKED_FIRST = /(?<=(힘들|아프|춥|덥|바쁘|무섭|잘 ?지내)지|[가-힣]다며) (?!않|안|말|못|마)/

/** "생일 축하 편지 써줘. 선물 보냈다고": what is to be passed on is for the reader, and the rest is no part of the letter. */
const REQUEST_FIRST = /^[^.!?\n]*(편지|카드|글)[를을]? ?(써|적어) ?(줘|주세요)[.!?,~\s]+/
/** 생일 축하 편지 */
const CONGRATULATION = /(\S+ )?축하/

/** The line as a sentence to the reader; null for a request, such as "입대하는 동생 응원". */
export function ownWords(line: string, tone: Tone): string | null {
  const request = REQUEST_FIRST.exec(line)?.[0]
  if (!request) return inOneWish(line, tone)
  const said = passedOn(line.slice(request.length), tone)
  const congratulation = CONGRATULATION.exec(request)?.[0]
  return said && (congratulation ? `${congratulation}${tone === 'casual' ? '해' : '드려요'}. ${said}` : said)
}

/** "취업 준비 응원", "수능 끝난 아들에게": what a letter is to be about, and no word of it. */
const NAMES_LETTER =
  /(편지|카드|얘기|이야기|축하|응원|위로|격려|칭찬|답장|초대|감사|인사|걱정|함| 주기|에게|한테|께|말|한마디|마음|생각|[거것]|[다라자냐]고)[^가-힣]*$/
/** How sentences end that aren't known as such: "니가 최고다", "밥 한번 사라", "왜 우냐", "건강하이소". Not 바다, 나라 or 오징어. */
const ENDS =
  /([^자케]냐|[싶거는]니|[었았있밌]나|[^바마보판나수소]다|[아어해와라써놔줘마사기내]라|[었았]고|[우귀]자|[줄높]이자|(?<!설)거지|[내크]네|[^필중수소동가민담마월화목금토일]요|[어해게][유여용]|뻐|같애|니당|다행|최고|[화파]이팅|땡큐|짱|[^징국영언단연상장문붕본등잉이용웨래스디규리아]어|[^분시대라]야)[^가-힣]*$|\?|[.!] \S/
/** Which of them are no noun, and may have more behind them: "헬멧 꼭 써라 아들". */
const HAS_ENDED =
  /([가-힣][아어해와려놔줘]라|[써줘]라|지 ?마라|[컸떻짜었았했]노|[한놨갔왔했었았]데이|[었았했맙]소|[하지]이소|마소|십쇼| 좀)(?![가-힣])/
/** "다시 태어나도 너" */
const SPEAKS_TO = /(^| )(너|넌|널|네(?! ?[번명살시달주])|니|네가|니가|당신)(도|는|를|랑|밖에|의)?(?![가-힣])/

/** Whether something is said to the reader, also where more stands behind it: "생일 축하해 우리 딸". Not "새해 다짐". */
const speaks = (line: string) =>
  [ENDS, HAS_ENDED, SPEAKS_TO].some(words => words.test(line)) ||
  [...line.matchAll(/(?<=[가-힣]{3}|[가-힣][어요다네]) /g)].some(({ index }) => isSaid(line.slice(0, index)))

function inOneWish(line: string, tone: Tone): string | null {
  const text = line
    .trim()
    .replace(/ 물어 ?봐 ?(줘|주세요)[.!?~\s]*$/, '')
    .replace(TO_TELL, '고')
    .replace(/^싸운 \S+ (?=화해)/, '')
  const told = passedOn(text, tone)
  if (told) return told
  if (ASKS.test(text)) return null
  const whole = withItsEnd(text.replace(ASKED_FIRST, '? ').replace(FELT, (_, felt: string) => `${spoken(felt, tone)}.`))
  return whole !== text || isSaid(whole) || (!NAMES_LETTER.test(whole) && speaks(whole)) ? whole : null
}

import { ENDING_IN_NIEUN, FINAL, lettersOf, withLast } from '@/domain/korean/hangul'
import { withIeyo } from '@/domain/korean/koreanParticles'
import type { Tone } from '@/domain/records/people/recipient'
import { promisedStem, promiseOf, type SpeechForms, stemOf, verbForms, withItsRieul } from './verbs'

/** The last word of each sentence; ㅋㅋ, ㅠㅠ and "진짜" may stand behind it. */
const LAST_WORD =
  /(?<![가-힣])(?!(?:진짜|정말|제발)(?![가-힣]))[가-힣]+(?=\s*(?: (?:진짜|정말|제발)\s*)?(?:[.!?…~^ㅋㅎㅠㅜ\n]|\p{Extended_Pictographic}|$))/gu

/** Rows of a casual, a soft and a formal form. Without a third, formal speech takes the soft one. */
const table = (rows: string): SpeechForms[] =>
  rows
    .trim()
    .split('\n')
    .map(row => {
      const [casual = '', soft = '', formal = soft] = row.trim().split(' ')
      return { casual, soft, formal }
    })

/** Whole words: many a noun ends like them. */
const WORDS = table(`
  말자 말아요 맙시다
  보자 봐요 봅시다
  만나자 만나요 만납시다
  가자 가요 갑시다
  먹자 먹어요 먹읍시다
  살자 살아요 삽시다
  지내자 지내요 지냅시다
  하자 해요 합시다
  안녕 안녕하세요 안녕하십니까
  가 가요 가십시오
  자 자요 주무십시오
  마 마세요 마십시오
  내 내세요 내십시오
  와 와요 오십시오
  나야 저예요 저입니다
  사와 사오세요 사오십시오
  그러자 그래요 그럽시다
  그러게 그러게요
  이래 이래요 이렇습니다
  아니 아니요
  왜 왜요
  진짜 진짜요
`)

/** Endings that aren't made from the verb by the rules. The first that fits counts. */
const ENDINGS = table(`
  거야 거예요 것입니다
  거야 거예요 겁니다
  아니야 아니에요 아닙니다
  어때 어때요 어떻습니까
  어때 어때요 어떻습니다
  잖아 잖아요
  거든 거든요
  다며 다면서요
  구나 군요
  바라 바라요 바랍니다
  바래 바래요 바랍니다
  더라 더라고요
  는데 는데요
  은데 은데요
  던데 던데요
  그래 그래요 그렇습니다
  알아 알아요 압니다
  힘들어 힘들어요 힘듭니다
  보여 보여요 보입니다
  줘 주세요 주십시오
  힘내 힘내세요 힘내십시오
  기운내 기운내세요 기운내십시오
  다녀와 다녀오세요 다녀오십시오
  갔다와 갔다오세요 갔다오십시오
  데려와 데려오세요 데려오십시오
  가져와 가져오세요 가져오십시오
  지마 지마세요 지마십시오
  빌어 빌어요 빕니다
  쉬어 쉬세요 쉬십시오
  하얘 하얘요 하얗습니다
  다녀 다녀요
  빠르다 빨라요 빠릅니다
  많이 많이요
  봐 봐요 보십시오
  뵐게 뵐게요 뵙겠습니다
  뵈어 뵈어요 뵙겠습니다
  봬 봬요 뵙겠습니다
`)

/** What elders do has words of its own. */
const PLAIN_FOR: Record<string, string> = { 드: '먹어', 계: '있어', 주무: '자', 나: '나아', 도우: '도와' }
/** And the other way round: nobody says 먹으세요 to a grandmother. */
const RESPECTFUL_FOR: Record<string, string> = { 먹: '드', 자: '주무' }

const whole = (word: string) =>
  WORDS.find(
    ({ casual, soft, formal }) => word === casual || word === formal || (word === soft && soft.endsWith('세요')),
  )

function listed(word: string): SpeechForms | null {
  for (const forms of ENDINGS) {
    const ending = Object.values(forms).find(form => word.endsWith(form))
    if (!ending) continue
    const stem = word.slice(0, -ending.length)
    return { casual: stem + forms.casual, soft: stem + forms.soft, formal: stem + forms.formal }
  }
  return null
}

/** 좋네, 몰랐지, 그랬군, 웃었을까, which take 요. Nouns such as 동네 and 편지 stand behind other syllables. */
function remark(word: string): SpeechForms | null {
  const [, casual = '', before = ''] = /^(.*([가-힣])[네지군까래])요?$/.exec(word.replace(/죠$/, '지')) ?? []
  const { final } = lettersOf(before)
  const isVerb =
    /[까래]$/.test(casual) && casual !== '빨래'
      ? final === FINAL.rieul
      : [FINAL.ssangSiot, FINAL.hieut].includes(final) ||
        /[많맞없하야프들춥덥싶같먹웃믿늦높깊쁘르되맙립겁럽쉽갑]/.test(before) ||
        /이네$|(^|[가-힣])[알살]지$|[지보]내지$|다니지$|([^메]|^)시지$|[각억]나[지네]$|웃기지$|^[오가보]네$/.test(
          casual,
        ) ||
        (/이지$/.test(casual) && lettersOf(casual.slice(-3, -2)).final > 0)
  const soft = /[요죠]$/.test(word) ? word : `${casual}요`
  return before && isVerb ? { casual, soft, formal: soft } : null
}

/** 저도요, 하려고요, 봄이니까요: what ends so among friends, too, and only takes 요. */
function withAddedYo(word: string): SpeechForms | null {
  const [, casual] =
    /^(.+(?:[고도서네만지든데군는대게]|니까|(?<![파퍼노누놀])래))요$/.exec(word.replace(/죠$/, '지요')) ?? []
  return casual ? { casual, soft: word, formal: word } : null
}

/** 갑시다, 먹읍시다 */
const togetherFormally = (stem: string) =>
  verbForms(stem)
    .formal.replace(/습니다$/, '읍시다')
    .replace(/니다$/, '시다')

/** 산책가자; and what others say: 보고싶대. */
function proposalOrNews(word: string): SpeechForms | null {
  const [, proposed] =
    /^(.+[가하]|.*[놀먹쉬웃걷]|만나|다니|지내|보내|챙기|나누|버티|헤어지)자$/.exec(word.replace(/합시다$/, '하자')) ??
    []
  if (proposed) return { ...verbForms(proposed), casual: `${proposed}자`, formal: togetherFormally(proposed) }
  return /([싶았었했갔왔됐없있좋많같한간온된린준졌렸났쳤프]|[^가나]셨|[으하]시)대$|([가-힣]이|[기매증])래$/.test(word)
    ? { casual: word, soft: `${word}요`, formal: `${word}요` }
    : null
}

/** 다니니, 있냐, 먹었니. Not 어머니, 언니. */
function asking(word: string): SpeechForms | null {
  const [, stem] =
    /^(.*(?:[있없었았했갔왔봤졌됐좋싫먹많않같하가오보]|지내|다니|아프|바쁘|예쁘|기쁘|괜찮|맛있|기다리|어떠|쉬|쓰))[니냐]$/.exec(
      word,
    ) ?? []
  if (!stem) return null
  return { ...verbForms(stem), casual: word }
}

/** 생각나요, 끝나요 and 만나요 only sound like 오나요. */
const NO_QUESTION = /(^|[만각억끝어떠화빛겁혼신지타러라물안못])나요$/
const IS_SO = new RegExp(`^(.*[${ENDING_IN_NIEUN}])가요$`)

/** 오나요, 건강하신가요, 정말인가요. Of others, such as 추운가요, only 요 is taken away. */
function wondering(word: string): SpeechForms | null {
  const asked = NO_QUESTION.test(word) ? undefined : /^(.+)나요$/.exec(word)?.[1]
  const is = IS_SO.exec(word)?.[1]
  const noun = /^(.+)인가요$/.exec(word)?.[1]
  const stem =
    asked ?? (is && (/[신한쁜픈른큰]$/.test(is) ? withLast(is, { final: FINAL.none }) : /^(.+)은$/.exec(is)?.[1]))
  const forms = noun ? naming(withIeyo(noun)) : stem ? verbForms(withItsRieul(stem)) : null
  if (forms) return { ...forms, soft: word }
  return is ? { casual: `${is}가`, soft: word, formal: word } : null
}

/** 지내렴, 먹으렴, 하거라 */
function advice(word: string): SpeechForms | null {
  const stem = /^(.+)(?:렴|거라)$/.exec(word)?.[1]
  return stem ? { casual: word, soft: `${stem}세요`, formal: `${stem}십시오` } : null
}

/** 예쁘단다, 네 편이란다. Not 바란다. */
function toldGently(word: string): SpeechForms | null {
  const [, told = '', noun] = /^(.+)단다$|^(.+)이란다$/.exec(word) ?? []
  const forms = noun ? naming(withIeyo(noun)) : told ? verb(`${told}다`) : null
  return forms && { ...forms, casual: word, formal: word.replace('단다', '답니다').replace('란다', '랍니다') }
}

/** 쉬세요 asks for what 쉬어 does. */
function request(word: string): SpeechForms | null {
  const [, stem] = /^(.+?)으?(?:세요|십시오|십니까)$/.exec(word) ?? []
  if (!stem) return null
  const casual = PLAIN_FOR[stem] ?? verbForms(stem).casual
  const asked = RESPECTFUL_FOR[stem] ?? word.replace(/(세요|십시오|십니까)$/, '')
  return { casual, soft: `${asked}세요`, formal: `${asked}십시오` }
}

/** 뿜어라, 건강해라: among friends it stays so. */
function order(word: string): SpeechForms | null {
  const [, asked] =
    /^(.*[가-힣][어여해녀려켜져쳐워와봐둬내가마셔뎌겨텨]|.*[갚받잡찾앉닫참살놀]아|^(자라|[자커해]))라$/.exec(word) ?? []
  return asked ? { casual: word, soft: `${asked}요`, formal: `${asked}요` } : null
}

/** "열심히 살게", where "밥 살게" pays for it. */
const LIVES = /(게|히|잘|같이|함께|오래|에서|답게|하며|면서) $/

/** 갈게, 갈게요, 가겠습니다. */
function promise(word: string, before: string): SpeechForms | null {
  const willDo = /^(.*[가-힣])게요?$/.exec(word)?.[1]
  if (!willDo || lettersOf(willDo.slice(-1)).final !== FINAL.rieul) return null
  const stem = willDo === '살' && LIVES.test(before) ? willDo : promisedStem(willDo)
  return { casual: `${willDo}게`, soft: `${willDo}게요`, formal: stem === '바라' ? '바랍니다' : `${stem}겠습니다` }
}

/** What one does oneself. Not 좋겠습니다, nor "도와주시면 감사하겠습니다". */
const DOES =
  /^(.*(?:드리|보내|기다리|지키|챙기|갚|먹|듣|읽|않|돕|만들|아끼|새기)|(?:잘|노력|응원|연락|전화|기도|기억|약속|준비|공부|사랑|조심|명심)?하|쓰|있|살|주|가|되)겠습니다$/

/** "좋은 소식이 있겠습니다", "못 가겠습니다", "안 되겠습니다" */
const NO_VOW = /([이가] 있|수 있|못 \S+|안 되)겠습니다$/

/** 열심히 하겠습니다: 열심히 할게요. */
function vow(word: string, before: string): SpeechForms | null {
  const stem = NO_VOW.test(before + word) ? undefined : DOES.exec(word)?.[1]
  return stem ? { casual: promiseOf(stem), soft: `${promiseOf(stem)}요`, formal: word } : null
}

/** 날이야, 날이에요, 날입니다; also in an answer, 날이요. After a vowel, 지수야, it is mostly a call. */
function naming(word: string): SpeechForms | null {
  const noun =
    /^(.+?)(?:이에요|예요|(?<![이니])에요|이야|(?<=^(최고|뭐|누구|어디|언제|전부|이유|얘기|이야기))야|(?<![많같깊높])이요|(?<=[거때날])요|입니다|(?<=[년달일살날]|걱정|다행|덕분|마음|기분)이다)$/.exec(
      word,
    )?.[1]
  if (!noun) return null
  const soft = withIeyo(noun)
  return {
    casual: noun === '무엇' ? '뭐야' : soft.replace(/이에요$/, '이야').replace(/예요$/, '야'),
    soft,
    formal: `${noun.replace(/^거$/, '것').replace(/^뭐$/, '무엇')}입니다`,
  }
}

/** 12월 25일(금)입니다, “봄날”이에요, ENFP예요: what is named ends in no Korean letter. */
function namingOther(word: string, before: string): SpeechForms | null {
  const noun = /\S+$/.exec(before)?.[0]
  if (!noun || !/^(이에요|예요|이야|입니다)$/.test(word)) return null
  const soft = word === '입니다' ? withIeyo(noun).slice(noun.length) : word.replace('이야', '이에요')
  return { casual: soft === '이에요' ? '이야' : '야', soft, formal: '입니다' }
}

function verb(word: string): SpeechForms | null {
  const stem = stemOf(word)
  if (!stem) return null
  const forms = verbForms(stem)
  // 피어요 is as good as 펴요.
  return word.endsWith('요') ? { ...forms, casual: word.slice(0, -1), soft: word } : forms
}

/** 낚시요, 친구요: the answer to a question. */
function answered(word: string): SpeechForms | null {
  const noun = /^([가-힣]{2,})요$/.exec(word)?.[1]
  return noun && lettersOf(noun.slice(-1)).final === 0 ? naming(withIeyo(noun)) : null
}

/** 눈물이 나, 실감이 안 나. By itself the word is "me". */
const ARISES = /(안|못|눈물이?|생각이?|기억이?|화가?|짜증이?|겁이?|냄새가?|향기가?|소리가?|힘이?) $/

/** "언제든 전화해" asks for it; "날마다 전화해" tells. */
const invited = (word: string, before: string): SpeechForms | null =>
  /언제든지? $/.test(before) && /^(전화|연락|말|얘기|이야기)해$/.test(word)
    ? { casual: word, soft: word.replace('해', '하세요'), formal: word.replace('해', '하십시오') }
    : null

/** 눈이 와, 나는 학교에 가: it tells of somebody. */
const HAS_SUBJECT = /[이가은는] ([가-힣]+에 |너무 |참 |정말 |빨리 |많이 |벌써 |금방 )*$/
const TOLD: Record<string, string> = { 와: '오', 가: '가', 자: '자' }

const told = (word: string, before: string): SpeechForms | null =>
  TOLD[word] && HAS_SUBJECT.test(before) ? verbForms(TOLD[word]) : null

/** 약 잘 챙겨 먹어, 조금만 기다려: mostly it is asked for, and 먹습니다 would tell of oneself. */
const ASKED =
  /(^|[^가-힣])((잘|꼭|좀|그만|조금만|푹|일찍)( 챙겨)? (먹어|들어|들어와|챙겨|마셔|입어|웃어|기다려|지내|전화해|연락해)|많이 (먹어|웃어)|(데워|꺼내) 먹어|조심해)$|면 (전화|연락|말)해$|까지 잘 (있어|지내)$/

const asked = (word: string, before: string): SpeechForms | null => {
  const forms = ASKED.test(before + word) ? verb(word) : null
  return forms && { ...forms, formal: forms.soft }
}

/** What a word means by what stands before it, and the first row that fits: 들어 and 걸어 come from 들다, too. */
const IN_CONTEXT: [RegExp, SpeechForms][] = [
  [/(말|말씀|얘기|이야기|노래|음악|라디오|소식|소리|강의|수업)([을를도] ((잘|안) )?| )들어요?$/, verbForms('듣')],
  [/(길|거리|공원|바닷가|함께|같이|천천히|벌써)[을를도]? 걸어요?$/, verbForms('걷')],
  // not "한번 먹어 봐"
  [/언제 봐$/, verbForms('보')],
  [
    /(또|다시|곧|이따가?|내일|모레|다음에|나중에|조만간|그때|[일말달주]에) 봐요?$/,
    { casual: '봐', soft: '봐요', formal: '뵙겠습니다' },
  ],
  // not "날마다 같이 가요"
  [/(또|꼭|다음에는?|나중에)( (같이|함께|다시))? 가요?$/, { casual: '가', soft: '가요', formal: '갑시다' }],
  [/(또|꼭|다음에는?|나중에)( 다시)? 만나요?$/, { casual: '만나', soft: '만나요', formal: '만납시다' }],
  [/(^|[^가-힣])쉬어요$/, { casual: '쉬어', soft: '쉬어요', formal: '쉬십시오' }],
  [/(늘|항상|오래오래|부디|[.!?~]|^) ?건강해$/, { casual: '건강해', soft: '건강하세요', formal: '건강하십시오' }],
  [/(얼른|빨리|어서|금방) 나아$/, { casual: '나아', soft: '나으세요', formal: '나으십시오' }],
  [/(지|걱정) 말아요$/, { casual: '마', soft: '말아요', formal: '마십시오' }],
  [/오래오래 살아요?$/, { casual: '살아', soft: '사세요', formal: '사십시오' }],
  [/(오래|게|히|잘|함께) 사(세요|십시오|십니까)$/, { casual: '살아', soft: '사세요', formal: '사십시오' }],
  [/(에|에서|게|히|잘|함께) 삽니다$/, verbForms('살')],
]

const inContext = (word: string, before: string) =>
  IN_CONTEXT.find(([phrase]) => phrase.test(before + word))?.[1] ?? null

/** As far as one must look back from a word. */
const BEFORE_LENGTH = 20

const formsOf = (word: string, before: string): SpeechForms | null =>
  (word === '나' && ARISES.test(before) ? verbForms('나') : null) ??
  namingOther(word, before) ??
  inContext(word, before) ??
  invited(word, before) ??
  told(word, before) ??
  asked(word, before) ??
  whole(word) ??
  listed(word) ??
  remark(word) ??
  promise(word, before) ??
  vow(word, before) ??
  withAddedYo(word) ??
  wondering(word) ??
  asking(word) ??
  proposalOrNews(word) ??
  request(word) ??
  order(word) ??
  advice(word) ??
  toldGently(word) ??
  naming(word) ??
  verb(word) ??
  answered(word)

/** "축하드려" is no 반말. */
const PLAINLY: Record<string, string> = { 려: '해', 릴: '할', 렸: '했' }
/** 제 마음. Not "제 시간에". */
const MINE = /(?<![가-힣])제(?= (?!시간|때|자리|몫|발로|철|\d))/g

/** What goes with polite speech alone, as it is said among friends. */
export const amongFriends = (text: string) =>
  text
    .replace(/(?<![가-힣])제가(?![가-힣])/g, '내가')
    .replace(MINE, '내')
    .replace(/(?<![가-힣])저희(?=[가-힣]|\s|$)/g, '우리')
    .replace(/(?<![가-힣])저(?=(는|도|를|한테|에게|랑)(?![가-힣]))/g, '나')
    .replace(/(?<=축하|감사|부탁|사과|연락|인사) ?드([려릴렸])/g, (_, form: string) => PLAINLY[form] ?? '')
    .replace(/안녕히 (?=(있어|가|자)(?![가-힣]))/g, '잘 ')

/** The text with its sentences ending in that tone. An ending that it doesn't know stays. */
export function inTone(text: string, tone: Tone): string {
  const said = withEndings(text, tone)
  return tone === 'casual' && said !== text ? amongFriends(said) : said
}

const withEndings = (text: string, tone: Tone): string =>
  text.replace(LAST_WORD, (word, at: number) => {
    // So it is said to everybody.
    if (word === '빕니다' && text.slice(0, at).endsWith('명복을 ')) return word
    const isQuestion = /^\s*\?/.test(text.slice(at + word.length))
    const before = text.slice(Math.max(0, at - BEFORE_LENGTH), at)
    const forms = formsOf(isQuestion ? word.replace(/(?<!십)니까$/, '니다') : word, before)
    if (isQuestion && word.endsWith('더라')) return word // 어디에 두었더라?
    // 보고 싶다 is said among friends, too.
    if (!forms || (tone === 'casual' && /(?<![니시])다$/.test(word))) return word
    return isQuestion ? forms[tone].replace(/니다$/, '니까').replace(/십시오$/, '십니까') : forms[tone]
  })

/** Whether a text ends as something that one says, and not in a heading such as 이사 축하. */
export function isSaid(text: string) {
  const last = [...text.matchAll(LAST_WORD)].at(-1)
  return !!last && formsOf(last[0], text.slice(0, last.index)) !== null
}

/** The tone in which a text is written. */
export function toneOf(text: string): Tone {
  const words = text.match(LAST_WORD) ?? []
  if (words.some(word => /(니다|니까|십시오|시다)$/.test(word))) return 'formal'
  return words.some(word => word.endsWith('요')) ? 'soft' : 'casual'
}

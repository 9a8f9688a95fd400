import { FINAL_RIEUL, lettersOf, syllableOf } from '@/domain/korean/hangul'
import { withIeyo } from '@/domain/korean/koreanParticles'
import type { Tone } from '@/domain/records/people/recipient'
import { type SpeechForms, stemOf, verbForms } from './verbs'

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
`)

/** Endings that aren't made from the verb by the rules. The first that fits counts. */
const ENDINGS = table(`
  거야 거예요 것입니다
  잖아 잖아요
  거든 거든요
  다며 다면서요
  구나 군요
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
  뵈어 뵈어요 뵙겠습니다
  봬 봬요 뵙겠습니다
  뵐게 뵐게요 뵙겠습니다
`)

/** What elders do has words of its own. */
const PLAIN_FOR: Record<string, string> = { 드: '먹어', 계: '있어', 주무: '자' }
const SSANG_SIOT = 20
const HIEUT = 27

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

/** 좋네, 몰랐지, 웃었을까, which take 요. Nouns such as 동네 and 편지 stand behind other syllables. */
function remark(word: string): SpeechForms | null {
  const [, casual = '', before = ''] = /^(.*([가-힣])[네지까래])요?$/.exec(word) ?? []
  const isVerb =
    /[까래]$/.test(casual) && casual !== '빨래'
      ? lettersOf(before).final === FINAL_RIEUL
      : [SSANG_SIOT, HIEUT].includes(lettersOf(before).final) ||
        /[많맞없하야프들춥덥]/.test(before) ||
        /이네$/.test(casual)
  return before && isVerb ? { casual, soft: `${casual}요`, formal: `${casual}요` } : null
}

/** 산책가자; and what others say: 보고싶대. */
function proposalOrNews(word: string): SpeechForms | null {
  const [, proposed] = /^(.+[가하놀먹쉬]|만나|다니|지내|보내|챙기|나누|버티)자$/.exec(word) ?? []
  if (proposed) return { ...verbForms(proposed), casual: word }
  return /[싶았었했갔왔됐없있좋많같한간온된린준]대$|([가-힣]이|[기매증])래$/.test(word)
    ? { casual: word, soft: `${word}요`, formal: `${word}요` }
    : null
}

/** 다니니, 있냐, 먹었니. Not 어머니, 언니. */
function asking(word: string): SpeechForms | null {
  const [, stem] =
    /^(.*(?:[있없었았했갔왔봤졌됐좋싫먹많같하가오보]|지내|다니|아프|바쁘|예쁘|기쁘|괜찮|맛있|기다리|어떠|쉬|쓰))[니냐]$/.exec(
      word,
    ) ?? []
  if (!stem) return null
  return { ...verbForms(stem), casual: word }
}

/** 쉬세요 asks for what 쉬어 does. */
function request(word: string): SpeechForms | null {
  const [, stem] = /^(.+?)으?(?:세요|십시오|십니까)$/.exec(word) ?? []
  if (!stem) return null
  const casual = PLAIN_FOR[stem] ?? verbForms(stem).casual
  return { casual, soft: word.replace(/십시오|십니까/, '세요'), formal: word.replace(/세요|십니까/, '십시오') }
}

/** 뿜어라, 건강해라: among friends it stays so. */
function order(word: string): SpeechForms | null {
  const [, asked] = /^(.*[가-힣][어여해녀려켜져쳐워와봐둬내가마셔]|^[자커])라$/.exec(word) ?? []
  return asked ? { casual: word, soft: `${asked}요`, formal: `${asked}요` } : null
}

/** 갈게, 갈게요, 가겠습니다. */
function promise(word: string): SpeechForms | null {
  const stem = /^(.*[가-힣])게요?$/.exec(word)?.[1]
  const last = stem?.at(-1)
  if (!stem || !last || lettersOf(last).final !== FINAL_RIEUL) return null
  const open = stem.slice(0, -1) + syllableOf({ ...lettersOf(last), final: 0 })
  return { casual: `${stem}게`, soft: `${stem}게요`, formal: open === '바라' ? '바랍니다' : `${open}겠습니다` }
}

/** 날이야, 날이에요, 날입니다; also in an answer, 날이요. After a vowel, 편지야, it could also be a call. */
function naming(word: string): SpeechForms | null {
  const noun = /^(.+?)(?:이에요|예요|이야|(?<![많같깊높])이요|(?<=[거때])요|입니다|(?<=[년달일살날])이다)$/.exec(
    word,
  )?.[1]
  if (!noun) return null
  const soft = withIeyo(noun)
  return {
    casual: soft.replace(/이에요$/, '이야').replace(/예요$/, '야'),
    soft,
    formal: `${noun.replace(/^거$/, '것')}입니다`,
  }
}

function verb(word: string): SpeechForms | null {
  const stem = stemOf(word)
  return stem ? verbForms(stem) : null
}

/** 눈물이 나, 실감이 안 나. By itself the word is "me". */
const ARISES = /(안|못|눈물이?|생각이?|기억이?|화가?|짜증이?|겁이?) $/

/** "언제든 전화해" asks for it; "날마다 전화해" tells. */
const invited = (word: string, before: string): SpeechForms | null =>
  /언제든지? $/.test(before) && /^(전화|연락|말|얘기|이야기)해$/.test(word)
    ? { casual: word, soft: word.replace('해', '하세요'), formal: word.replace('해', '하십시오') }
    : null

/** 눈이 와, 나는 학교에 가: it tells of somebody. */
const HAS_SUBJECT = /[이가은는] ([가-힣]+에 )?$/
const TOLD: Record<string, string> = { 와: '오', 가: '가', 자: '자' }

const told = (word: string, before: string): SpeechForms | null =>
  TOLD[word] && HAS_SUBJECT.test(before) ? verbForms(TOLD[word]) : null

/** 약 잘 챙겨 먹어, 조금만 기다려: mostly it is asked for, and 먹습니다 would tell of oneself. */
const ASKED =
  /(^|[^가-힣])((잘|꼭|좀|조금만|푹)( 챙겨)? (먹어|챙겨|마셔|입어|웃어|기다려|지내|전화해|연락해)|많이 (먹어|웃어)|조심해)$/

const asked = (word: string, before: string): SpeechForms | null => {
  const forms = ASKED.test(before + word) ? verb(word) : null
  return forms && { ...forms, formal: forms.soft }
}

/** As far as one must look back from a word. */
const BEFORE_LENGTH = 10

const formsOf = (word: string, before: string): SpeechForms | null =>
  (word === '나' && ARISES.test(before) ? verbForms('나') : null) ??
  invited(word, before) ??
  told(word, before) ??
  asked(word, before) ??
  whole(word) ??
  listed(word) ??
  remark(word) ??
  asking(word) ??
  proposalOrNews(word) ??
  request(word) ??
  order(word) ??
  promise(word) ??
  naming(word) ??
  verb(word)

/** The text with its sentences ending in that tone. An ending that it doesn't know stays. */
export const inTone = (text: string, tone: Tone): string =>
  text.replace(LAST_WORD, (word, at: number) => {
    // So it is said to everybody.
    if (word === '빕니다' && text.slice(0, at).endsWith('명복을 ')) return word
    const isQuestion = /^\s*\?/.test(text.slice(at + word.length))
    const before = text.slice(Math.max(0, at - BEFORE_LENGTH), at)
    const forms = formsOf(isQuestion ? word.replace(/(?<!십)니까$/, '니다') : word, before)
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

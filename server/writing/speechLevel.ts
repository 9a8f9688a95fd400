import { FINAL_RIEUL, lettersOf, syllableOf } from '@/domain/korean/hangul'
import { withIeyo } from '@/domain/korean/koreanParticles'
import type { Tone } from '@/domain/records/people/recipient'

/** The last word of each sentence. */
const LAST_WORD = /(?<![가-힣])[가-힣]+(?=\s*(?:[.!?…~\n]|\p{Extended_Pictographic}|$))/gu

type Forms = Record<Tone, string>

/** Endings that follow no rule. The first that fits counts. */
const ENDINGS: Forms[] = [
  { casual: '고마워', soft: '고마워요', formal: '고맙습니다' },
  { casual: '그리워', soft: '그리워요', formal: '그립습니다' },
  { casual: '반가워', soft: '반가워요', formal: '반갑습니다' },
  { casual: '거야', soft: '거예요', formal: '것입니다' },
  { casual: '해', soft: '해요', formal: '합니다' },
  { casual: '해', soft: '하세요', formal: '하십시오' },
  { casual: '줘', soft: '주세요', formal: '주십시오' },
  { casual: '지내', soft: '지내요', formal: '지냅니다' },
  { casual: '보내', soft: '보내요', formal: '보냅니다' },
  { casual: '바랄게', soft: '바랄게요', formal: '바랍니다' },
  { casual: '기다려', soft: '기다려요', formal: '기다립니다' },
  { casual: '돼', soft: '돼요', formal: '됩니다' },
  { casual: '써', soft: '써요', formal: '씁니다' },
  { casual: '봐', soft: '봐요', formal: '봅니다' },
  { casual: '봐', soft: '보세요', formal: '보십시오' },
]
/** Proposals, as whole words: many a noun ends in 자 as well. */
const PROPOSALS: Forms[] = [
  { casual: '보자', soft: '봐요', formal: '봅시다' },
  { casual: '만나자', soft: '만나요', formal: '만납시다' },
  { casual: '가자', soft: '가요', formal: '갑시다' },
  { casual: '먹자', soft: '먹어요', formal: '먹읍시다' },
  { casual: '살자', soft: '살아요', formal: '삽시다' },
  { casual: '지내자', soft: '지내요', formal: '지냅시다' },
  { casual: '하자', soft: '해요', formal: '합시다' },
]
const NOUN = /^(올|새|이|오|한|방|피)해$/

const SSANG_SIOT = 20
/** ㄶ ㅀ ㅄ ㅆ ㅈ ㅌ ㅍ ㅎ: names and nouns hardly end in these before an 아 or 어. */
const VERB_LETTERS = [6, 15, 18, SSANG_SIOT, 22, 25, 26, 27]
/** ㅏ and ㅗ. */
const BRIGHT_VOWELS = [0, 8]

/** 있어, 있어요, 있습니다. */
function regular(word: string): Forms | null {
  const stem = /^(.*[가-힣])(?:[아어]요?|습니다)$/.exec(word)?.[1]
  const last = stem?.at(-1)
  if (!stem || !last || !VERB_LETTERS.includes(lettersOf(last).final)) return null
  const isBright = lettersOf(last).final !== SSANG_SIOT && BRIGHT_VOWELS.includes(lettersOf(last).vowel)
  const casual = stem + (isBright ? '아' : '어')
  return { casual, soft: `${casual}요`, formal: `${stem}습니다` }
}

/** 갈게, 갈게요, 가겠습니다. */
function promise(word: string): Forms | null {
  const stem = /^(.*[가-힣])게요?$/.exec(word)?.[1]
  const last = stem?.at(-1)
  if (!stem || !last || lettersOf(last).final !== FINAL_RIEUL) return null
  const open = stem.slice(0, -1) + syllableOf({ ...lettersOf(last), final: 0 })
  return { casual: `${stem}게`, soft: `${stem}게요`, formal: `${open}겠습니다` }
}

/** 날이야, 날이에요, 날입니다. After a vowel, 편지야, it could also be a call. */
function naming(word: string): Forms | null {
  const noun = /^(.+?)(?:이에요|예요|이야|입니다)$/.exec(word)?.[1]
  if (!noun) return null
  const soft = withIeyo(noun)
  return { casual: soft.replace(/이에요$/, '이야').replace(/예요$/, '야'), soft, formal: `${noun}입니다` }
}

const proposal = (word: string) => PROPOSALS.find(({ casual, formal }) => word === casual || word === formal)

function listed(word: string): Forms | null {
  for (const forms of ENDINGS) {
    const ending = Object.values(forms).find(form => word.endsWith(form))
    if (!ending) continue
    const stem = word.slice(0, -ending.length)
    return { casual: stem + forms.casual, soft: stem + forms.soft, formal: stem + forms.formal }
  }
  return null
}

/** The text with its sentences ending in that tone. An ending that it doesn't know stays. */
export const inTone = (text: string, tone: Tone): string =>
  text.replace(LAST_WORD, (word, at: number) => {
    const isQuestion = /^\s*\?/.test(text.slice(at + word.length))
    const stated = isQuestion ? word.replace(/니까$/, '니다') : word
    const forms = NOUN.test(word)
      ? null
      : (proposal(stated) ?? listed(stated) ?? regular(stated) ?? promise(stated) ?? naming(stated))
    if (!forms) return word
    return isQuestion ? forms[tone].replace(/니다$/, '니까') : forms[tone]
  })

/** The tone in which a text is written. */
export function toneOf(text: string): Tone {
  const words = text.match(LAST_WORD) ?? []
  if (words.some(word => /(니다|니까|십시오|시다)$/.test(word))) return 'formal'
  return words.some(word => word.endsWith('요')) ? 'soft' : 'casual'
}

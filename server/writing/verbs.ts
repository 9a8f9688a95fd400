import { FINAL, lettersOf, withLast } from '@/domain/korean/hangul'
import type { Tone } from '@/domain/records/people/recipient'

// How verbs end in the three ways to speak: the stem 기다리 gives 기다려, 기다려요 and 기다립니다.

export type SpeechForms = Record<Tone, string>

/** The places of vowels among those of a syllable. */
const VOWEL = {
  a: 0,
  ae: 1,
  eo: 4,
  yeo: 6,
  o: 8,
  wa: 9,
  wae: 10,
  oe: 11,
  yo: 12,
  u: 13,
  wo: 14,
  wi: 16,
  yu: 17,
  eu: 18,
  ui: 19,
  i: 20,
}
const IEUNG = 11

/** What 아 or 어 makes of a stem's vowel. The others stay. */
const CONTRACTED = new Map([
  [VOWEL.o, VOWEL.wa],
  [VOWEL.u, VOWEL.wo],
  [VOWEL.i, VOWEL.yeo],
  [VOWEL.oe, VOWEL.wae],
  [VOWEL.eu, VOWEL.eo],
])

/** 입다 keeps its ㅂ; 고맙다 loses it. */
const KEEPS_BIEUP = /[입잡뽑씹접업좁집꼽]$/
/** 배워 comes from 배우다; 고마워 doesn't come from 고마우다. */
const FROM_U = /[배키채지세태외비피새재깨싸치끼메데띄씌]워$/

/** Stems that change before 아 or 어 in ways of their own. */
const IRREGULAR = Object.entries({
  듣: '들어',
  걷: '걸어',
  묻: '물어',
  싣: '실어',
  깨닫: '깨달아',
  돕: '도와',
  곱: '고와',
  짓: '지어',
  낫: '나아',
  잇: '이어',
  붓: '부어',
  긋: '그어',
  어떻: '어때',
  그렇: '그래',
  이렇: '이래',
  파랗: '파래',
  빨갛: '빨개',
  까맣: '까매',
  하얗: '하얘',
  따르: '따라',
  들르: '들러',
  치르: '치러',
  놀라: '놀라',
})
/** More often from 들다 and 걸다, and from a noun: 딸이어요. */
const READ_AS_REGULAR = ['들어', '걸어', '이어']
/** These need no 요 to be told from nouns. */
const KNOWN_ALONE = ['도와', '지어', '나아', '물어', '깨달아']
/** No verb ends in these vowels before 요: 저도요, 고요, 누구요. */
const NEVER_BEFORE_YO = [VOWEL.o, VOWEL.yo, VOWEL.u, VOWEL.yu, VOWEL.eu, VOWEL.ui, VOWEL.i, VOWEL.wi, VOWEL.oe]

/** 만들게, 놀게. Not 갈게 and 줄게. */
const KEEPS_RIEUL = /[만흔]들$|[놀열걸풀빌덜벌팔]$|^울$/
/** Stems that lose their ㄹ before ㄴ and ㅂ: 만든다, 만듭니다. */
const LOSES_RIEUL = /([만힘흔잠철물]드|이끄|베푸)$|^(우|기|부|머|여|노|드|파|아)$/

const isBright = (word: string) => [VOWEL.a, VOWEL.o].includes(lettersOf(word.slice(-1)).vowel)

function casualForm(stem: string) {
  const { vowel, final } = lettersOf(stem.slice(-1))
  const before = stem.slice(0, -1)
  const [irregular, said] = IRREGULAR.find(([changing]) => stem.endsWith(changing)) ?? []
  if (irregular) return stem.slice(0, -irregular.length) + said
  if (/(하|어떠|[그이저]러)$/.test(stem)) return withLast(stem, { vowel: VOWEL.ae })
  if (before && stem.endsWith('르')) return withLast(before, { final: FINAL.rieul }) + (isBright(before) ? '라' : '러')
  if (before && vowel === VOWEL.eu && final === FINAL.none && isBright(before))
    return withLast(stem, { vowel: VOWEL.a })
  if (vowel === VOWEL.wi) return `${stem}어`
  if (final === FINAL.none) return withLast(stem, { vowel: CONTRACTED.get(vowel) ?? vowel })
  if (final === FINAL.bieup && !KEEPS_BIEUP.test(stem)) return `${withLast(stem, { final: FINAL.none })}워`
  return stem + (final !== FINAL.ssangSiot && isBright(stem) ? '아' : '어')
}

/** 갈게, 먹을게. Not 길게 and 짧게. */
export const PROMISE = '(?:[갈할줄올볼을릴낼살될뵐빌울]|만들)게'

export const withItsRieul = (stem: string) => (LOSES_RIEUL.test(stem) ? withLast(stem, { final: FINAL.rieul }) : stem)

/** 갈게, 먹을게, 들을게, 도울게 */
export function promiseOf(stem: string) {
  const { final } = lettersOf(stem.slice(-1))
  if ([FINAL.none, FINAL.rieul].includes(final)) return `${withLast(stem, { final: FINAL.rieul })}게`
  const isSoftened = casualForm(stem) !== `${stem}어` && casualForm(stem) !== `${stem}아`
  if (!isSoftened) return `${stem}을게`
  return final === FINAL.bieup ? `${withLast(stem, { final: FINAL.none })}울게` : `${casualForm(stem).slice(0, -1)}을게`
}

/** The stem of 먹을 and 들을, 만들 and 갈. */
export function promisedStem(willDo: string) {
  const closed = /^(.*[가-힣])을$/.exec(willDo)?.[1]
  if (closed) {
    const [stem, said = ''] =
      IRREGULAR.find(([, form]) => [`${closed}어`, `${closed}아`].some(word => word.endsWith(form))) ?? []
    return stem ? `${closed}어`.slice(0, -said.length) + stem : closed
  }
  if (/(^|[^가-힣])(도|누|구)울$/.test(willDo)) return withLast(willDo.slice(0, -1), { final: FINAL.bieup })
  return KEEPS_RIEUL.test(willDo) ? willDo : withLast(willDo, { final: FINAL.none })
}

export function verbForms(stem: string): SpeechForms {
  const casual = casualForm(stem)
  const isDrawn = [FINAL.none, FINAL.rieul].includes(lettersOf(stem.slice(-1)).final)
  const formal = isDrawn ? `${withLast(stem, { final: FINAL.bieup })}니다` : `${stem}습니다`
  return { casual, soft: `${casual}요`, formal }
}

/** The stem whose vowel has taken up the 어: 기다리 for 기다려. */
function uncontracted(word: string) {
  const { initial, vowel } = lettersOf(word.slice(-1))
  if (word.endsWith('해')) return withLast(word, { vowel: VOWEL.a })
  if (vowel === VOWEL.wo && initial === IEUNG && !FROM_U.test(word))
    return withLast(word.slice(0, -1), { final: FINAL.bieup })
  if (/[써꺼커퍼뻐떠]$|[고아]파$|[바나]빠$/.test(word)) return withLast(word, { vowel: VOWEL.eu })
  const before = word.slice(0, -1)
  if (/[라러]$/.test(word) && before && lettersOf(before.slice(-1)).final === FINAL.rieul)
    return `${withLast(before, { final: FINAL.none })}르`
  const [stem = vowel] = [...CONTRACTED].find(([, drawn]) => drawn === vowel && drawn !== VOWEL.eo) ?? []
  return withLast(word, { vowel: stem })
}

/** ㄶ ㅀ ㅄ ㅆ ㅈ ㅌ ㅍ ㅎ: names and nouns hardly end in these before an 아 or 어. */
const VERB_FINALS = [6, 15, 18, FINAL.ssangSiot, 22, 25, 26, 27]
const CLOSED_VERB = /[먹뿜찍믿얻읽늙입뽑웃씻벗받잡찾앉참닮알살설놀울들걸열멀길]$/
/** Among friends nothing but the verb itself tells it from a noun: 배려, 샤워, 올해 and 누나 end alike. */
const OPEN_VERB =
  /([려켜져셔쳐겨껴봐둬써돼줘]|[^샤타파]워|해|[기예]뻐|[고아]파|[바나]빠|슬퍼|[보붙줄]여|[각억신빛만끝떠어]나|[보지끝]내|(내려|올라|들어|돌아|찾아|[보놀하]러 ?)[가와]|몰라|불러)$/
const NOUN = /^(올|새|이|오|한|방|피|화)해$|[배격우염고]려$/

/** The stem of a verb that ends a sentence. */
export function stemOf(word: string): string | null {
  if (word === '안다') return '알'
  const plain = /^(.*?[가-힣])(습니다|는다|니다|다)$/.exec(word)
  if (plain) {
    const [, stem = '', ending = ''] = plain
    const { final } = lettersOf(stem.slice(-1))
    if (ending === '습니다' || ending === '는다') return stem
    const isDrawn = final === (ending === '니다' ? FINAL.bieup : FINAL.nieun)
    if (isDrawn) return withItsRieul(withLast(stem, { final: FINAL.none }))
    return ending === '다' && (final !== FINAL.none || /([하프쁘]|멋지)$/.test(stem)) ? stem : null
  }
  const said = word.replace(/요$/, '')
  const isPolite = said !== word
  const [irregular, form = ''] =
    IRREGULAR.find(([, changing]) => said.endsWith(changing) && !READ_AS_REGULAR.includes(changing)) ?? []
  if (irregular && (isPolite || KNOWN_ALONE.includes(said))) return said.slice(0, -form.length) + irregular
  const [, closed] = /^(.*[가-힣])[아어]$/.exec(said) ?? []
  const { vowel, final } = lettersOf((closed ?? said).slice(-1))
  if (closed && final !== FINAL.none)
    return isPolite || VERB_FINALS.includes(final) || CLOSED_VERB.test(closed) ? closed : null
  if (closed && isPolite && [VOWEL.wi, VOWEL.oe, VOWEL.i].includes(vowel)) return closed
  if (!said || final !== FINAL.none || NEVER_BEFORE_YO.includes(lettersOf(said.slice(-1)).vowel)) return null
  return isPolite || (OPEN_VERB.test(said) && !NOUN.test(said)) ? uncontracted(said) : null
}

import { splitUnits } from '@/domain/letters/text/emojiMarks'
import { TONES } from '@/domain/letters/text/tones'
import { sum } from '@/domain/math/sum'
import type { StyleSection, StyleType } from '@/domain/records/learned/styleType'
import type { Tone } from '@/domain/records/people/recipient'
import { toneOf } from '@/server/writing/speechLevel'

/** From how many characters on a sentence is long, and from how many marks on a letter is lively. */
const LONG_SENTENCE = 20
const LIVELY_MARKS = 2

/** An exclamation mark or an emoji, which may be put together from several. */
const MARK = /!|\p{Extended_Pictographic}(?:\uFE0F?\u200D\p{Extended_Pictographic})*/gu

/** Words of manner only: names, places and events are nobody's style. */
const MANNER_WORDS = '정말 진짜 너무 항상 그냥 조금 많이 문득 사실 그래도 천천히 아마'.split(' ')

/** How often each of them was written, the most frequent first. */
export function mannerWordCounts(texts: readonly string[]) {
  const all = texts.join('\n')
  return MANNER_WORDS.map(word => ({ word, count: all.split(word).length - 1 }))
    .filter(({ count }) => count > 0)
    .sort((a, b) => b.count - a.count)
}

/** What can be counted in how someone writes. */
type WritingStyle = {
  letters: number
  tone: Tone
  /** How many of the letters are in this tone. */
  inTone: number
  /** Characters of a sentence, and emojis and exclamation marks of a letter, on average. */
  sentence: number
  marks: number
  /** Those that stand in more than one letter, the most frequent first. */
  words: string[]
}

const average = (values: number[]) => (values.length ? sum(values) / values.length : 0)

export function writingStyle(texts: readonly string[]): WritingStyle {
  const tones = texts.map(toneOf)
  const byTone = TONES.map(({ value }) => ({ value, count: tones.filter(tone => tone === value).length }))
  const [first = { value: 'soft' as const, count: 0 }] = byTone.sort((a, b) => b.count - a.count)
  const words = MANNER_WORDS.map(word => ({ word, count: texts.filter(text => text.includes(word)).length }))
  return {
    letters: texts.length,
    tone: first.value,
    inTone: first.count,
    sentence: average(texts.flatMap(splitUnits).map(({ text }) => text.length)),
    marks: average(texts.map(text => text.match(MARK)?.length ?? 0)),
    words: words
      .filter(({ count }) => count > 1)
      .sort((a, b) => b.count - a.count)
      .slice(0, 3)
      .map(({ word }) => word),
  }
}

const toneLabel = ({ tone }: WritingStyle) => TONES.find(({ value }) => value === tone)?.label ?? ''
const isLong = ({ sentence }: WritingStyle) => sentence >= LONG_SENTENCE
const isLively = ({ marks }: WritingStyle) => marks >= LIVELY_MARKS

/** In how far two styles differ, in a few words each. */
const ASPECTS: { label: string; of: (style: WritingStyle) => string }[] = [
  { label: '말끝', of: toneLabel },
  { label: '문장 호흡', of: style => (isLong(style) ? '길게 이어 쓰기' : '짧게 끊어 쓰기') },
  { label: '느낌표와 이모지', of: style => (isLively(style) ? '자주 쓰기' : '아껴 쓰기') },
]

export function compareStyles(usualStyle: WritingStyle, style: WritingStyle): NonNullable<StyleType['compare']> {
  const diffs = ASPECTS.map(({ label, of }) => ({ label, usual: of(usualStyle), here: of(style) })).filter(
    ({ usual, here }) => usual !== here,
  )
  return { same: diffs.length === 0, diffs }
}

export function styleSections(style: WritingStyle): StyleSection[] {
  const { letters, inTone, sentence, marks, words } = style
  return [
    { title: '말끝', body: `편지 ${letters}통 가운데 ${inTone}통을 ${toneLabel(style)}로 썼어요.` },
    {
      title: '문장 호흡',
      body: `한 문장에 평균 ${Math.round(sentence)}자를 써요. ${isLong(style) ? '생각을 길게 이어 쓰는' : '짧게 끊어 쓰는'} 편이에요.`,
    },
    ...(marks > 0
      ? [{ title: '느낌표와 이모지', body: `편지 한 통에 평균 ${Number(marks.toFixed(1))}개를 써요.` }]
      : []),
    ...(words.length > 0
      ? [{ title: '자주 쓰는 말', body: `${words.map(word => `‘${word}’`).join(', ')} 같은 말이 자주 보여요.` }]
      : []),
  ]
}

/** Eight types, by whether someone writes in casual speech, in long sentences and with many marks. */
const TYPES = {
  casual: {
    short: { lively: ['톡톡 튀게 말을 거는', '수다 단짝'], calm: ['짧아도 마음이 담긴', '담백한 단짝'] },
    long: { lively: ['이야기가 끊이지 않는', '신나는 이야기꾼'], calm: ['조곤조곤 털어놓는', '속 깊은 단짝'] },
  },
  polite: {
    short: { lively: ['밝게 안부를 묻는', '햇살 인사꾼'], calm: ['꼭 필요한 말을 고르는', '담백한 편지꾼'] },
    long: { lively: ['살뜰하게 챙기는', '다정한 이야기꾼'], calm: ['한 자 한 자 눌러 쓰는', '차분한 편지꾼'] },
  },
} as const

export function typeOfStyle(style: WritingStyle) {
  const [head, name] =
    TYPES[style.tone === 'casual' ? 'casual' : 'polite'][isLong(style) ? 'long' : 'short'][
      isLively(style) ? 'lively' : 'calm'
    ]
  return { line: `${head} ${name}`, head, name }
}

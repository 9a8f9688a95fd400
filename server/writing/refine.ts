import type { RefineRequest, SpellCorrection } from '@/domain/records/letters/aiWriting'
import type { Tone } from '@/domain/records/people/recipient'
import { inTone, toneOf } from './speechLevel'

/** Wrong spellings, none of which stands within a right one. */
const MISTAKES: Record<string, string> = {
  몇일: '며칠',
  '몇 일': '며칠',
  되요: '돼요',
  됬: '됐',
  않되요: '안 돼요',
  않되: '안 되',
  안되요: '안 돼요',
  뵈요: '봬요',
  어의없: '어이없',
  어떻해: '어떡해',
  금새: '금세',
  역활: '역할',
  할께: '할게',
  갈께: '갈게',
  올께: '올게',
  줄께: '줄게',
  볼께: '볼게',
  쓸께: '쓸게',
  웬지: '왠지',
  왠만: '웬만',
  왠일: '웬일',
  오랫만: '오랜만',
  오랜동안: '오랫동안',
  설레임: '설렘',
  희안: '희한',
  일부로: '일부러',
  깨끗히: '깨끗이',
  곰곰히: '곰곰이',
  일일히: '일일이',
  틈틈히: '틈틈이',
  찌게: '찌개',
  갯수: '개수',
  잠궜: '잠갔',
  담궜: '담갔',
}

const MISTAKE = new RegExp([...Object.keys(MISTAKES), '(?<=\\S) {2,}(?=\\S)'].join('|'), 'g')
const rightFor = (mistake: string) => MISTAKES[mistake] ?? ' '

/** One for each place, from left to right. */
export const corrections = (text: string): SpellCorrection[] =>
  (text.match(MISTAKE) ?? []).map(from => ({ from, to: rightFor(from) }))

const corrected = (text: string) => text.replace(MISTAKE, rightFor)

/** What a letter of each kind can end with, in polite speech. */
const CLOSINGS: Record<string, string> = {
  playful: '읽다가 한 번이라도 웃었으면 성공이에요.',
  sincere: '마음을 있는 그대로 적고 싶었어요.',
  apology: '마음 상하게 했다면 정말 미안해요.',
  comfort: '힘들 때는 언제든 기대도 괜찮아요.',
  cheer: '언제나 곁에서 응원할게요.',
  celebration: '진심으로 축하해요.',
  longing: '많이 보고 싶어요.',
  gratitude: '언제나 고마워요.',
  respect: '늘 존경하고 있어요.',
  wishes: '좋은 날이 가득하기를 바랄게요.',
  memory: '함께한 날들을 오래 기억할게요.',
  commitment: '약속한 일은 꼭 지킬게요.',
  reassurance: '아무 걱정 하지 않아도 괜찮아요.',
  farewell: '어디에 있든 잘 지내기를 바랄게요.',
  trust: '언제나 믿고 있어요.',
  request: '시간이 날 때 꼭 답장해 주세요.',
  confession: '오래전부터 좋아하고 있었어요.',
}
const PLAIN_CLOSING = '이 마음이 잘 전해지기를 바랄게요.'

/** The first that fits counts: 습니다체 is 존댓말 too. */
const TONE_WORDS: [Tone, RegExp][] = [
  ['casual', /반말/],
  ['formal', /습니다체|격식/],
  ['soft', /해요체|존댓말/],
]
const SHORTER = /짧|간결|핵심/
const PUT_IN = /\s*넣어\s*(줘요?|주세요)[.!~\s]*$/

/** A sentence, or a line without an end mark, with the space behind it. What it quotes stays in one piece. */
const SENTENCE = /(?:‘[^’\n]*’|[^\n])+?(?:[.!?…]+ +|$)/gm

/** Without every second sentence. Whom it greets stays. */
function shortened(text: string) {
  let count = 0
  const isFrame = (sentence: string) => /^\s*$|(에게|께),?\s*$/.test(sentence)
  return text
    .replace(/^(?=\S).*\n?/gm, line => {
      const kept = line.replace(SENTENCE, sentence => (isFrame(sentence) || count++ % 2 === 0 ? sentence : ''))
      return kept.trim() ? kept.replace(/ +$/m, '') : ''
    })
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}

/** What "…도 넣어줘" asks for, as a sentence of the letter. */
function sentenceFor(instruction: string) {
  if (!PUT_IN.test(instruction)) return instruction.trim()
  const wish = instruction.replace(PUT_IN, '').trim()
  if (/[다라자냐]고도?$/.test(wish)) return `${wish} 꼭 말하고 싶었어요.`
  return /[도을를]$/.test(wish) ? `${wish} 꼭 하고 싶었어요.` : wish
}

/** Adds a paragraph in the tone of the letter, unless it is there already. */
function closedWith(letter: string, sentence: string, tone = toneOf(letter)) {
  const closing = inTone(sentence, tone)
  return letter.includes(closing) ? letter : `${letter.trimEnd()}\n\n${closing}`
}

/** The letter with what was asked for, in its own tone unless another one is wanted. */
export function refined({ text, instruction = '', mode, tone, intent }: RefineRequest): string {
  if (intent === 'add' || PUT_IN.test(instruction)) return closedWith(text, sentenceFor(instruction), tone)
  if (mode === 'grammarOnly' || instruction.includes('맞춤법')) return corrected(text)
  const wanted = tone ?? TONE_WORDS.find(([, word]) => word.test(instruction))?.[0]
  const letter = wanted ? inTone(text, wanted) : text
  if (SHORTER.test(instruction)) return shortened(letter)
  return wanted && !mode ? letter : closedWith(letter, CLOSINGS[mode ?? ''] ?? PLAIN_CLOSING, wanted)
}

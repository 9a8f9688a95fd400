import { FINAL, withLast } from '@/domain/korean/hangul'
import { applyMarks, splitUnits } from '@/domain/letters/text/emojiMarks'
import { hasEmoji, splitEmojiRuns } from '@/domain/letters/text/emojiRuns'
import { isSomebody } from '@/domain/people/meant'
import type { RefineRequest, SpellCorrection } from '@/domain/records/letters/aiWriting'
import type { Tone } from '@/domain/records/people/recipient'
import { Refusal } from '@/server/core/requests/refusal'
import { emojify } from './emojify'
import { ownWords } from './ownWords'
import { inTone, toneOf } from './speechLevel'

/** Wrong spellings, none of which stands within a right one. */
const MISTAKES: Record<string, string> = {
  몇일: '며칠',
  '몇 일': '며칠',
  되요: '돼요',
  됬: '됐',
  않되요: '안 돼요',
  않되서: '안 돼서',
  않되: '안 되',
  안되요: '안 돼요',
  되서: '돼서',
  않돼: '안 돼',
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
  을께: '을게',
  릴께: '릴게',
  낼께: '낼게',
  될께: '될게',
  길께: '길게',
  킬께: '킬게',
  만들께: '만들게',
  십시요: '십시오',
  읍니다: '습니다',
  아니예요: '아니에요',
  거에요: '거예요',
  고십다: '고싶다',
  고십어: '고싶어',
  '고 십다': '고 싶다',
  '고 십어': '고 싶어',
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

/** 받앗다, 갓어요, 잇으니: ㅅ typed for ㅆ. Not 빼앗다, 무엇을, 셧다운, 가업을 잇습니다. */
const PAST =
  /(?<!빼|무)[앗엇햇왓갓봣됏겟렷셧졋쳣켯컷웟줫놧](?=다(?!운)|어|네|습|는데|지만|구나|으[니면]|거든|던)|잇(?=어|으|엇|겟)|(?<![을를] ?)잇(?=습|네)/g

const MISTAKE = new RegExp(
  [...Object.keys(MISTAKES), `[가-힣]{0,8}(?:${PAST.source})[가-힣]{0,8}`, '(?<=\\S) {2,}(?=\\S)'].join('|'),
  'g',
)
const KNOWN = new RegExp(Object.keys(MISTAKES).join('|'), 'g')
const inPast = (word: string) => word.replace(PAST, syllable => withLast(syllable, { final: FINAL.ssangSiot }))
const rightFor = (mistake: string) =>
  mistake.trim() ? inPast(mistake).replace(KNOWN, known => MISTAKES[known] ?? known) : ' '

/** One for each place, from left to right. */
export const corrections = (text: string): SpellCorrection[] =>
  (text.match(MISTAKE) ?? []).map(from => ({ from, to: rightFor(from) }))

export const corrected = (text: string) => text.replace(MISTAKE, rightFor)

/** What a letter of each kind can end with, in polite speech. */
const CLOSINGS: Record<string, string> = {
  playful: '읽다가 한 번이라도 웃었으면 성공이에요.',
  sincere: '마음을 있는 그대로 적고 싶었어요.',
  apology: '마음 상하게 해서 정말 미안해요.',
  comfort: '힘들 때는 언제든 기대도 괜찮아요.',
  cheer: '언제나 곁에서 응원할게요.',
  celebration: '진심으로 축하해요.',
  longing: '많이 보고 싶어요.',
  gratitude: '고마운 마음을 오래 간직할게요.',
  respect: '늘 존경하고 있어요.',
  wishes: '좋은 날이 가득하기를 바랄게요.',
  memory: '함께한 날들을 오래 기억할게요.',
  commitment: '약속한 일은 꼭 지킬게요.',
  reassurance: '아무 걱정 하지 않아도 괜찮아요.',
  farewell: '어디에 있든 잘 지내기를 바랄게요.',
  trust: '언제나 믿고 있어요.',
  request: '어려운 부탁이지만 꼭 전하고 싶었어요.',
  confession: '오래전부터 좋아하고 있었어요.',
}
const NOT_UNDERSTOOD =
  '지금은 AI 없이 정해진 규칙으로만 다듬어서, 그 부탁은 알아듣지 못했어요.\n‘더 짧게’나 ‘존댓말로’처럼 적어 주세요.'
const PLAIN_CLOSING = '이 마음이 잘 전해지면 좋겠어요.'

/** The first that fits counts: the app itself asks for "해요체(정중하지만 편안한 존댓말)" and "습니다체(정중한 존댓말)". */
const TONE_WORDS: [Tone, RegExp][] = [
  ['casual', /반말(?! ?(말고|대신))/],
  ['soft', /해요체/],
  ['formal', /습니다체|격식|정중|공손|예의/],
  ['soft', /존[댓대]말|높임말/],
]
/** What a wish in the user's own words asks to add. */
const WISHED: [RegExp, string][] = [
  [/웃기|유쾌|재미/, 'playful'],
  [/솔직|감[정동]|진심|쑥스|오글|편하게|자연스/, 'sincere'],
  // Right for the dead, too.
  [/따뜻|다정|부드럽|예쁘/, 'gratitude'],
  [/길게|문단|너무 짧|줄 더/, 'memory'],
  [/다듬|고쳐|매끄|좋게|멋지|잘 써/, ''],
]
const SHORTER = /(?<!너무 )짧|간결|핵심|담백|쉬운|줄여|너무 길|한 ?줄로/
const SPELLING = /맞춤법|오타|띄어쓰기|틀린/
const REMOVE = /빼|지워|없애/
const EMOJIS = /이모[지티]|하트/
const PUT_IN = /\s*넣어\s*(줘요?|주세요)[.!~\s]*$/
/** Where something is to be added, any of these asks for it. */
const ADD = /\s*((넣어|써|적어|말해|전해|추가해|더해|덧붙여)\s*(줘요?|주세요)|추가|넣기)[.!~\s]*$/
const FIRST_SENTENCES = ['문득 생각이 나서 편지를 써요.', '오늘은 꼭 전하고 싶은 말이 있어서 편지를 써요.']
const LAST_SENTENCES = ['이 마음이 잘 전해지면 좋겠어요.', '다음 편지에서 또 이야기할게요.']

/** A sentence, or a line without an end mark, with the space and the emojis behind it. What it quotes stays in one piece. */
const SENTENCE = /(?:‘[^‘’\n]*’|[^\n])+?(?:(?<![.!?…])[.!?…]+ +(?:\p{Extended_Pictographic}\uFE0F? *)*|$)/gmu

/** Whom a letter begins with: 엄마께, 여보!, 민준아. */
const isFrame = (sentence: string) =>
  /^\s*$|(에게|께),?\s*$/.test(sentence) || isSomebody(/^([가-힣]+?)[아야]?[^가-힣.]*$/.exec(sentence)?.[1] ?? '')

const DATE = /^(\d+[년.] ?)?\d+[월.] ?\d+(일에?)?$/

/** 사랑하는 딸 지은 올림, 엄마가♥, 2026년 5월 8일에. Not "또 놀러 가". */
function isSignOff(line: string) {
  const said = line.replace(/[^\p{L}\d]+$/u, '').trim()
  if (DATE.test(said)) return true
  if (!/^[^.!?]{1,20}$/.test(said)) return false
  const last = said.split(' ').at(-1) ?? ''
  return /(올림|드림|씀|배상)$/.test(said) || ((last === said || /[이가]$/.test(last)) && isSomebody(last))
}

/** A letter without the lines in which its writer signs and dates it, and these. */
function apart(letter: string) {
  const lines = letter.split('\n')
  const count = lines.findLastIndex(line => line.trim() && !isSignOff(line)) + 1
  const body = lines.slice(0, count).join('\n')
  return body ? { body, signOff: letter.slice(body.length).trimEnd() } : { body: letter, signOff: '' }
}

/** With another first or last sentence in the letter's own tone, or without it. */
function exchanged(letter: string, place: 0 | -1, isRemoved: boolean) {
  const sentences = [...letter.matchAll(SENTENCE)].filter(([sentence]) => !isFrame(sentence))
  const old = sentences.at(place)
  if (!old) return letter
  const [before, after] = [letter.slice(0, old.index), letter.slice(old.index + old[0].length)]
  if (isRemoved) return (before + after).replace(/\n{3,}/g, '\n\n').trim() || letter
  const said = old[0].trim()
  const tone = toneOf(letter)
  const others = (place === 0 ? FIRST_SENTENCES : LAST_SENTENCES).map(sentence => inTone(sentence, tone))
  const next = others.find(sentence => sentence !== said) ?? said
  return before + old[0].replace(said, () => next) + after
}

/** What a letter is written for: when and where, and what its writer feels. */
const WEIGHTY = /\d|[월화수목금토일]요일|내일|축하|고마|고맙|감사|미안|죄송|사랑|보고 ?싶/

/** Without every second of the sentences that can be spared. */
function shortened(text: string) {
  let count = 0
  return text
    .replace(/^(?=\S).*\n?/gm, line => {
      const kept = line.replace(SENTENCE, sentence =>
        isFrame(sentence) || WEIGHTY.test(sentence) || count++ % 2 === 0 ? sentence : '',
      )
      return kept.trim() ? kept.replace(/(?<! ) +$/m, '') : ''
    })
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}

/** What "…도 넣어줘" asks for, as a sentence of the letter: "보고 싶다는 말도" becomes "보고 싶어요". */
function sentenceFor(instruction: string, tone: Tone) {
  const wish = instruction.replace(ADD, '').trim()
  const said = ownWords(wish, tone)
  if (said) return said === wish || /[^가-힣]$/.test(said) ? said : `${said}.`
  if (ADD.test(instruction) && /[을를]$/.test(wish)) return `${wish} 꼭 하고 싶었어요.`
  return /(얘기|이야기|인사|당부)도?$/.test(wish) ? `${wish.replace(/도$/, '')}도 꼭 하고 싶었어요.` : wish
}

/** Adds a paragraph in the tone of the letter, unless it is there already. */
function closedWith(letter: string, sentence: string, tone = toneOf(letter)) {
  const closing = inTone(sentence, tone)
  return letter.includes(closing) ? letter : `${letter.trimEnd()}\n\n${closing}`
}

/** An emoji behind each sentence that has a word for it, unless one stands beside it already. */
function withEmojis(text: string) {
  const units = splitUnits(text).filter(
    ({ text: sentence, start, end }) => !isFrame(sentence) && !hasEmoji(text.slice(start, end + 3)),
  )
  const there = splitEmojiRuns(text).flatMap(run => (run.emoji ? run.text : []))
  const sentences = units.map(unit => unit.text)
  return applyMarks(text, units, emojify(sentences, there)).text
}

/** A letter's text with what was asked for, in its own tone unless another one is wanted. */
function reworked({ text, instruction = '', mode, tone, intent }: RefineRequest): string {
  const isRemoved = REMOVE.test(instruction)
  if (EMOJIS.test(instruction) && !isRemoved) return withEmojis(text)
  if (intent === 'add' || PUT_IN.test(instruction))
    return closedWith(text, sentenceFor(instruction, tone ?? toneOf(text)), tone)
  if (mode === 'grammarOnly' || SPELLING.test(instruction)) return corrected(text)
  if (/첫 ?문장/.test(instruction)) return exchanged(text, 0, isRemoved)
  if (/마지막 ?문장/.test(instruction)) return exchanged(text, -1, isRemoved)
  const wanted = tone ?? TONE_WORDS.find(([, word]) => word.test(instruction))?.[0]
  const letter = wanted ? inTone(text, wanted) : text
  if (SHORTER.test(instruction)) return shortened(letter)
  const closing = mode ?? WISHED.find(([words]) => words.test(instruction))?.[1]
  if (instruction && closing === undefined && !wanted) throw new Refusal(422, 'not_understood', NOT_UNDERSTOOD)
  return wanted && !mode ? letter : closedWith(letter, CLOSINGS[closing ?? ''] ?? PLAIN_CLOSING, wanted)
}

/** The letter with what was asked for, above the name of its writer. */
export function refined(request: RefineRequest): string {
  const { body, signOff } = apart(request.text)
  return reworked({ ...request, text: body }) + signOff
}

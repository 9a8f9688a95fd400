import sharp from 'sharp'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { splitUnits } from '@/domain/letters/text/emojiMarks'
import { isMournedOn, isMourning } from '@/domain/people/proposing'
import type {
  AiDraft,
  ContextDraftRequest,
  ImageDraftRequest,
  InlineFile,
  InstructionDraftRequest,
  ReplyDraftRequest,
  UrlDraftRequest,
} from '@/domain/records/letters/aiWriting'
import { DAY_MS } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'
import { Refusal } from '@/server/core/requests/refusal'
import { readLinkCard } from '@/server/media/linkCard'
import { HELP_TO_WRITERS, troubleIn } from './hardTimes'
import { callNames, letterAbout, letterAfter, toneTo } from './letterAbout'
import { mourning } from './matters'
import { greetingTo, practiceLetter } from './practiceLetter'
import { inTone } from './speechLevel'
import { titleOf } from './title'

type Addressed = Pick<ContextDraftRequest, 'recipientName' | 'relation' | 'tone'>

const readerOf = ({ recipientName, relation, tone }: Addressed) => ({ name: recipientName, relation, tone })

/** The sentences are given in polite speech. What they quote stays as it was said. */
const letterTo = (person: Addressed, title: string, ...sentences: string[]) => {
  const tone = toneTo(readerOf(person))
  const spoken = (part: string) => (part.startsWith('‘') ? part : inTone(part, tone))
  const lines = sentences.filter(Boolean).map(sentence => sentence.replace(/‘[^’]*’|[^‘]+/g, spoken))
  return practiceLetter({ ...readerOf(person), tone }, title, lines.join('\n'))
}

const letterOn = (person: Addressed, { title, sentences }: ReturnType<typeof letterAbout>) =>
  letterTo(person, title, ...sentences)

/** A letter for a day of mourning, in one of the wordings. */
export const mourningLetter = (person: Addressed, occasion: string, wording = 0) =>
  letterOn(person, mourning(isMournedOn({ name: person.recipientName, relation: person.relation }, occasion), wording))

/** How a name goes on in a calendar: "수진이랑 저녁", "하준이 태권도 심사". */
const AFTER_READER = /^(님|이)?(의|이?랑|하고|[와과])?\s+/

/** The calendar names the day as its owner thinks of it: to her, "엄마의 생일" is a birthday. */
function withoutReader(occasion: string, person: Addressed) {
  const called = callNames(readerOf(person)).find(
    name => occasion.startsWith(name) && AFTER_READER.test(occasion.slice(name.length)),
  )
  return called ? occasion.slice(called.length).replace(AFTER_READER, '') : occasion
}

export function fromContext({ text, ...person }: ContextDraftRequest): AiDraft {
  const fact = (label: string) => new RegExp(`^${label}: *(.+)$`, 'm').exec(text)?.[1]
  const named = fact('일정') ?? titleOf({ body: text })
  if (isMourning(named)) return mourningLetter(person, named)
  const occasion = withoutReader(named, person)
  const write = /^(어제|\d+일 전)/.test(fact('날짜') ?? '') ? letterAfter : letterAbout
  return letterOn(person, write(occasion, readerOf(person)))
}

export function fromInstruction({ instruction, ...person }: InstructionDraftRequest): AiDraft {
  if (troubleIn(instruction) === 'danger') throw new Refusal(422, 'in_danger', HELP_TO_WRITERS)
  return letterOn(person, letterAbout(instruction, readerOf(person)))
}

/** Made of the user's own words alone. What they told an interviewer is said to the reader, if there is one. */
export function fromInterview(answers: string[], person: Addressed): AiDraft {
  const reader = { ...readerOf(person), tone: toneTo(readerOf(person)) }
  const words = answers.map(answer => (reader.name ? inTone(answer, reader.tone) : answer)).join('\n\n')
  return { title: titleOf({ body: words }), draft: [greetingTo(reader), words].filter(Boolean).join('\n\n') }
}

export function replyDraft({ received, ...person }: ReplyDraftRequest): AiDraft {
  const title = typedTitle(received.title).trim()
  const question = splitUnits(received.body).findLast(({ text }) => text.endsWith('?'))?.text
  return letterTo(
    person,
    title ? `‘${title}’에 보내는 답장` : '답장',
    title ? `편지 ‘${title}’ 잘 읽었어요. 몇 번이나 다시 봤어요.` : '편지 잘 읽었어요. 몇 번이나 다시 봤어요.',
    question ? `‘${question}’라는 말이 오래 남았어요. 곧 이야기 나누고 싶어요.` : '',
    '다음 편지도 기다릴게요.',
  )
}

/** Conversations with an AI that somebody shares: their pages hold nothing that a reader could use. */
const CHAT_SHARE =
  /^https?:\/\/(chatgpt\.com|chat\.openai\.com|claude\.ai|gemini\.google\.com|g\.co\/gemini|grok\.com|copilot\.microsoft\.com|(www\.)?perplexity\.ai)\/(s|shares?|search)\//i

/** Written from the page itself or, when that can't be read, from what the app knows of it. */
export async function fromUrl({ url, tone, hint }: UrlDraftRequest): Promise<AiDraft> {
  if (CHAT_SHARE.test(url)) throw new Refusal(422, 'unreadable', undefined, { reason: 'chat_share' })
  const card = await readLinkCard(url)
  const [known, ...more] = (hint ?? '').split('. ')
  const title = card ? card.title : known
  const description = card ? card.description : more.join('. ')
  if (!title) throw new Refusal(422, 'unreadable')
  const draft = letterTo(
    { tone },
    titleOf({ body: title }),
    `‘${title}’ 이야기를 보다가 생각이 나서 링크를 보내요.`,
    description ? `이런 내용이에요.\n‘${description}’` : '',
    '시간이 날 때 한번 보세요.',
  )
  return { ...draft, linkPreview: card }
}

/** What a photo brings to mind, and how the letter closes. They take turns by the day of the photo. */
const PHOTO_WORDS = [
  ['그날이 아직도 눈에 선해요.', '이런 날을 또 함께 만들고 싶어요.'],
  ['다시 봐도 참 좋은 날이었어요.', '언젠가 함께 다시 가 보고 싶어요.'],
  ['그 순간으로 잠깐 돌아간 것 같았어요.', '오래오래 간직할게요.'],
  ['그때 나눈 이야기들이 하나씩 떠올라요.', '다음에는 사진을 더 많이 남기고 싶어요.'],
] as const
const LATELY_MS = 180 * DAY_MS

function whenTaken({ yearsAgo, shotInfo }: Pick<ImageDraftRequest, 'yearsAgo' | 'shotInfo'>, now: Date) {
  if (yearsAgo) return `${yearsAgo}년 전`
  const [year, month] = dayParts(shotInfo?.takenAt)
  if (!year || !month) return ''
  return now.getTime() - new Date(year, month - 1).getTime() < LATELY_MS ? '얼마 전' : `${year}년 ${month}월의`
}

export function fromImage(request: Omit<ImageDraftRequest, 'images'> & { images: unknown[] }, now: Date): AiDraft {
  const { images, autoSuggested = false, yearsAgo, shotInfo, videoTimes, postcard, ...person } = request
  // A short video comes as one picture, and can't be told from a photo.
  const thing = videoTimes ? '영상' : '사진'
  const [, , day = 0] = dayParts(shotInfo?.takenAt)
  const [memory, close] = PHOTO_WORDS[day % PHOTO_WORDS.length] ?? PHOTO_WORDS[0]
  return {
    ...letterTo(
      // The person of a suggestion is a guess, which the user may well change.
      autoSuggested ? { tone: person.tone } : person,
      yearsAgo ? `${yearsAgo}년 전 그날` : `그날의 ${thing}`,
      `${whenTaken(request, now)} ${thing}을 보다가 생각이 나서 ${postcard ? '엽서' : '편지'}를 써요.`.trim(),
      postcard ? '' : memory,
      close,
    ),
    // Home shows no photo of its own choice without a draft that counts as written for it; the draft says what it is.
    ...(autoSuggested ? { aiGenerated: true } : { aiGenerated: false, needsKey: true }),
    primaryPhotoValid: true,
    usedPhotoIndices: images.map((_, index) => index),
    ...(videoTimes && { bestStartSec: 0 }),
  }
}

async function isUpright({ base64 }: InlineFile) {
  try {
    const { width, height } = (await sharp(Buffer.from(base64, 'base64')).metadata()).autoOrient
    return height > width
  } catch {
    return false
  }
}

/** Nothing here reads a picture: what has the shape of a phone's screen passes for a chat. */
export async function fromChat({ images, tone }: ImageDraftRequest): Promise<AiDraft> {
  const draft = letterTo(
    { tone },
    '우리가 나눈 이야기',
    '우리가 나눈 대화를 다시 읽다가 편지를 써요.',
    '짧은 답장에는 다 담지 못한 마음이 있었어요.',
    '늘 내 이야기를 들어 줘서 고마워요.',
  )
  const isChat = (await Promise.all(images.map(isUpright))).includes(true)
  return { ...draft, aiGenerated: false, needsKey: true, ...(!isChat && { notChat: true }) }
}

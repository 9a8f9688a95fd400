import sharp from 'sharp'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { namesFeast } from '@/domain/people/dayNames'
import { isMournedOn, isMourning } from '@/domain/people/death'
import { isElder, isYounger } from '@/domain/people/kin'
import { greetingTo, toneTo } from '@/domain/people/names'
import { isOfTheirParents } from '@/domain/people/proposing'
import type {
  AiDraft,
  ContextDraftRequest,
  ImageDraftRequest,
  InlineFile,
  InstructionDraftRequest,
  InterviewTurn,
  ReplyDraftRequest,
  UrlDraftRequest,
} from '@/domain/records/letters/aiWriting'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'
import { Refusal } from '@/server/core/requests/refusal'
import { readLinkCard } from '@/server/media/linkCard'
import { HELP_IF_HEAVY, HELP_TO_WRITERS, TO_FOLLOW, troubleIn } from './hardTimes'
import { leadInto } from './interview'
import { letterAbout } from './letterAbout'
import { letterAfter, letterOnDay } from './letterOnDay'
import { MISSED, mourning } from './matters'
import { practiceLetter } from './practiceLetter'
import { callNames, isOfTheDead, type Reader, relationIn, sayTo } from './reader'
import { asSentence, saidTo } from './saidTo'
import { inTone, toneOf } from './speechLevel'
import { titleOf } from './title'
import { OWN_NEWS } from './words'

type Addressed = Pick<ContextDraftRequest, 'recipientName' | 'relation' | 'tone'> &
  Pick<Recipient, 'isToneChosen' | 'notTheirDeath'> &
  Pick<Reader, 'isMissed' | 'turn'>

const readerOf = ({ recipientName, relation, tone, isToneChosen, notTheirDeath, isMissed, turn }: Addressed) => ({
  name: recipientName,
  relation,
  tone,
  isToneChosen,
  notTheirDeath,
  isMissed,
  turn,
})

/** The sentences are given in polite speech. What they quote stays as it was said. */
const letterTo = (person: Addressed, title: string, ...sentences: string[]) => {
  const reader = { ...readerOf(person), tone: toneTo(readerOf(person)) }
  const spoken = (part: string) => (part.startsWith('‘') ? part : sayTo(reader, part))
  const lines = sentences.filter(Boolean).map(sentence => sentence.replace(/‘[^’]*’|[^‘]+/g, spoken))
  return practiceLetter(reader, title, lines.join('\n'))
}

/**
 * Whether a letter for nobody yet was asked for as among friends. It may go to a grandmother in the end, so that it is
 * put in words that are right for both: they end in no verb.
 */
const isForAnybody = ({ recipientName, tone }: Addressed) => !recipientName && tone === 'casual'

const letterOn = (person: Addressed, { title, sentences }: ReturnType<typeof letterAbout>) =>
  letterTo(person, title, ...sentences)

/** A letter for a day of mourning, in one of the wordings. */
function mourningLetter(person: Addressed, day: string, wording = 0) {
  const reader = readerOf(person)
  if (isOfTheirParents(reader, day)) return letterOn(person, letterOnDay(day, reader))
  const isTheirs = reader.isMissed || isMournedOn(reader, day) || isOfTheDead(day, reader)
  return letterOn(person, mourning(isTheirs, wording))
}

/** A letter for a day that is noted of somebody. Those of mourning have several wordings. */
export const dayLetter = (person: Addressed, day: string, wording: number) =>
  isMourning(day, readerOf(person))
    ? mourningLetter(person, day, wording)
    : letterOn(person, letterOnDay(day, readerOf(person)))

/** How a name goes on in a calendar: "수진이랑 저녁", "하준이 태권도 심사". */
const AFTER_READER = /^(님|이)?(의|이?랑|하고|[와과])?\s+/

/** The calendar names the day as its owner thinks of it: to her, "엄마의 생일" is a birthday. */
function withoutReader(occasion: string, person: Addressed) {
  const called = callNames(readerOf(person)).find(
    name => occasion.startsWith(name) && AFTER_READER.test(occasion.slice(name.length)),
  )
  return called ? occasion.slice(called.length).replace(AFTER_READER, '') : occasion
}

/** Some calendars let a title go on like a letter. */
const EVENT_LENGTH = 200

export function fromContext({ text, ...person }: ContextDraftRequest & Addressed): AiDraft {
  const fact = (label: string) => new RegExp(`^${label}: *(.+)$`, 'm').exec(text)?.[1]
  const named = (fact('일정') ?? titleOf({ body: text })).slice(0, EVENT_LENGTH)
  const occasion = withoutReader(named, person)
  // So the app names the days that are noted of people.
  const isNoted = !!person.recipientName && named === `${person.recipientName}의 ${occasion}`
  if (person.isMissed) return letterOn(person, mourning(true))
  const day = isNoted ? occasion : named
  if (isMourning(day, readerOf(person)) || isMourning(occasion)) return mourningLetter(person, day)
  const isOver = /^(어제|\d+일 전)/.test(fact('날짜') ?? '')
  // Nobody asks how the day was on which one met them, long ago.
  const write = isNoted && !(isOver && namesFeast(occasion)) ? letterOnDay : isOver ? letterAfter : letterAbout
  return letterOn(person, write(occasion, readerOf(person)))
}

/** "Happy new year, Mom!" Not "BTS". */
const isInAnotherLanguage = (line: string) => !/\p{Script=Hangul}/u.test(line) && /\p{L}\P{L}+\p{L}{2}/u.test(line)

export function fromInstruction({ instruction, ...person }: InstructionDraftRequest & Addressed): AiDraft {
  if (troubleIn(instruction) === 'danger') throw new Refusal(422, 'in_danger', HELP_TO_WRITERS)
  const reader = person.recipientName ? person : { ...person, relation: relationIn(instruction) }
  const mayBeInDanger = troubleIn(instruction, true) === 'danger' || (person.isMissed && TO_FOLLOW.test(instruction))
  return {
    // Nothing here understands it, and its writer may not read what a Korean letter would say in its place.
    ...(isInAnotherLanguage(instruction)
      ? practiceLetter({}, titleOf({ body: instruction }), instruction)
      : letterOn(reader, letterAbout(instruction, readerOf(reader)))),
    ...(mayBeInDanger && { help: HELP_IF_HEAVY }),
  }
}

/** 없어요, 글쎄요, 잘 모르겠어요 */
const NO_ANSWER =
  /^(음+|어+|그)?[.,\s]*(잘 )?(아니|아뇨|없|글쎄|모르|딱히|별로|기억이? ?안|생각이? ?안|패스|넘어)[^.!?]{0,12}[.!~…\s]*$/

/** Asked for words that were said, one may give the words themselves: "너는 네 속도로 가면 된다". */
const WORDS_ASKED = /말이 있어요/
const isUttered = (answer: string) => !/말|라고|다고|(거|것|[이거]요|거예요)[.!\s]*$/.test(answer)

/** A letter in the words that its writer has spoken. */
export const fromVoice = (said: string): AiDraft => ({
  title: titleOf({ body: said }),
  draft: said,
  ...(troubleIn(said) === 'danger' && { help: HELP_TO_WRITERS }),
})

/** Made of what the user told an interviewer, in their own words. It is said to the reader, if there is one. */
export function fromInterview(history: InterviewTurn[], person: Addressed): AiDraft {
  const reader = { ...readerOf(person), tone: toneTo(readerOf(person)) }
  const given = history.filter(({ answer }) => !NO_ANSWER.test(answer))
  const paragraphs = (given.length ? given : history).map(({ question, answer }) => {
    const lead = leadInto(question)
    const words = WORDS_ASKED.test(lead) && isUttered(answer) ? `‘${answer.trim()}’` : ''
    const said = words || (reader.name ? saidTo(reader, answer) : asSentence(answer))
    return [inTone(lead, reader.name ? reader.tone : toneOf(said)), said].filter(Boolean).join(' ')
  })
  const body = paragraphs.join('\n\n')
  const isInDanger = history.some(({ answer }) => troubleIn(answer, true) === 'danger')
  return {
    title: titleOf({ body }),
    draft: [greetingTo(reader), body].filter(Boolean).join('\n\n'),
    ...(isInDanger && { help: HELP_TO_WRITERS }),
  }
}

/** Nothing that lies ahead is said to the dead. */
const closeTo = ({ isMissed }: Addressed, close: string) => (isMissed ? MISSED : close)

/** What can be said to a letter without having understood it. What it asks, only its reader can answer. */
const REPLIES = {
  missed: ['편지 잘 읽었어요. 오래오래 간직할게요.', MISSED],
  danger: [
    '편지 읽고 걱정이 많이 됐어요. 혼자 견디지 않아도 돼요.',
    '지금 바로 이야기하고 싶어요. 말하기 어려우면 109에 전화해 주세요. 밤에도 받아요.',
  ],
  grief: ['편지 읽고 마음이 많이 아팠어요.', '곁에서 마음을 나누고 싶어요. 언제든 불러 주세요.'],
  weary: ['편지 읽고 마음이 쓰였어요.', '이야기하고 싶을 때 언제든 불러 주세요.'],
}
/**
 * How other replies begin, with what is said where nothing else can be, and how they close. Both take turns: a mother may
 * get a dozen in an evening, and no two of them are the same.
 */
const OPENINGS = [
  ['편지 잘 읽었어요.', '이야기해 줘서 고마워요.'],
  ['편지 받고 몇 번이나 다시 읽었어요.', '오래 기억할게요.'],
  ['편지를 읽는데 목소리가 들리는 것 같았어요.', '마음을 나눠 줘서 고마워요.'],
  ['편지를 한 줄 한 줄 천천히 읽었어요.', '잊지 않고 써 줘서 고마워요.'],
] as const
const CLOSES = ['곧 더 이야기하고 싶어요.', '곧 소식 전할게요.', '다음 편지도 기다릴게요.'] as const

/** What has come to nothing, and what others have: "결혼 못 하게 됐어", "전남편이 결혼했어". */
const NO_NEWS = /못|안 |않|(?<!내|제|우리|아들|딸|손주|손자|손녀|아기|아이|조카)(이|가|께서) /
const CONGRATULATED = /축하(해요?|한다|합니다|드려요?|드린다|드립니다)(?![가-힣])(?! [줘주])/
const LOVED = /(?<!(안|못|그만|더는) )사랑(해요?|한다|합니다)(?![가-힣])(?! [줘주])/
/** Not "바다 보고 싶어". */
const MISSED_BY =
  /(^|(많이|너무|정말|진짜|늘|항상|벌써|자꾸|[네니]가|너) )보고 ?싶(어요?|다|네요?|구나|단다|습니다)(?![가-힣])/
/** "할머니 보고 싶어요", from a grandchild. */
const MISSED_BY_CHILD =
  /^(엄마|아빠|할머니|할아버지|할미|할배)(가|도)? (너무 |많이 |정말 )?보고 ?싶(어요?|다|습니다)(?![가-힣])/
/** Whatever else stands in such a letter, it isn't a glad one. */
const SPOILT = /헤어지|이혼|이별|파혼|그만 ?(만나|하자)|끝내자|취소|무산|깨[졌지]|떨어졌|어떡|어쩌지|어쩌면 좋/

/** What good news, congratulations and kind words call for. */
function gladAnswers(letter: string, reader: Reader) {
  if (SPOILT.test(letter)) return []
  const sentences = letter.split(/[.,!?~…\n]+/).map(sentence => sentence.replace(/[^가-힣]+$/, '').trim())
  const isSaid = (words: RegExp) => sentences.some(sentence => words.test(sentence))
  const isNews = sentences.some(sentence => OWN_NEWS.test(sentence) && !NO_NEWS.test(sentence))
  return [
    isNews && `소식 듣고 정말 기뻤어요. 진심으로 ${isElder(reader) ? '축하드려요' : '축하해요'}.`,
    isSaid(/새해 복 (많이 )?받/) && '새해 복 많이 받으세요.',
    isSaid(CONGRATULATED) && '축하해 줘서 정말 고마워요.',
    isSaid(LOVED)
      ? '저도 많이 사랑해요.'
      : (isSaid(MISSED_BY) || (isYounger(reader) && isSaid(MISSED_BY_CHILD))) && '저도 많이 보고 싶어요.',
  ].flatMap(answer => answer || [])
}

const ILLNESS = /수술|입원|다쳤|아파|아프(?!지 ?[마말]|면|니\?|냐)|검사 ?결과/

/** What weighs on whoever is written to, or did once: "회사 다니느라 힘들지?", "힘들면 집에 와", "힘들 때 옆에 있어 줘서". */
const NO_TROUBLE_OF_THEIRS = /(힘들|힘드시|지칠|외로울)(지(?! ?않|만)|면|었지만| ?때(?!가))/g

export function replyDraft({ received, ...person }: ReplyDraftRequest & Addressed): AiDraft {
  const letter = `${typedTitle(received.title)}\n${received.body}`
  const heard = troubleIn(letter)
  const isTheirs = heard !== 'weary' || troubleIn(letter.replace(NO_TROUBLE_OF_THEIRS, ' '))
  const trouble = (isTheirs && heard) || (ILLNESS.test(letter) ? 'weary' : null)
  // A widow may write from her husband's phone, and be in danger.
  const kind = person.isMissed && trouble !== 'danger' ? 'missed' : trouble
  if (kind) return letterTo(person, '답장', ...REPLIES[kind])
  const { turn = 0 } = person
  const [opening, thanks] = OPENINGS[turn % OPENINGS.length] ?? OPENINGS[0]
  const glad = gladAnswers(letter, readerOf(person))
  const answers = glad.length ? [opening, ...glad] : [`${opening} ${thanks}`]
  return letterTo(person, '답장', ...answers, CLOSES[turn % CLOSES.length] ?? CLOSES[0])
}

/** Conversations with an AI that somebody shares: their pages hold nothing that a reader could use. */
const CHAT_SHARE =
  /^https?:\/\/(chatgpt\.com|chat\.openai\.com|claude\.ai|gemini\.google\.com|g\.co\/gemini|grok\.com|copilot\.microsoft\.com|(www\.)?perplexity\.ai)\/(s|shares?|search)\//i

/** Written from the page itself or, when that can't be read, from what the app knows of it. */
export async function fromUrl({ url, hint, ...person }: UrlDraftRequest): Promise<AiDraft> {
  if (CHAT_SHARE.test(url)) throw new Refusal(422, 'unreadable', undefined, { reason: 'chat_share' })
  const card = await readLinkCard(url)
  const [known, ...more] = (hint ?? '').split('. ')
  const title = card ? card.title : known
  const description = card ? card.description : more.join('. ')
  if (!title) throw new Refusal(422, 'unreadable')
  const content = description ? `‘${description}’` : ''
  const isSad = /부고/.test(title) || troubleIn(`${title}\n${description}`) === 'grief'
  const sentences = isForAnybody(person)
    ? [isSad ? '전하고 싶은 소식' : '함께 보고 싶은 이야기', `‘${title}’`, content]
    : isSad
      ? ['소식을 보고 마음이 쓰여서 링크를 보내요.', `‘${title}’`, content]
      : [
          `‘${title}’ 이야기를 보다가 생각이 나서 링크를 보내요.`,
          content && `이런 내용이에요.\n${content}`,
          closeTo(person, '시간이 날 때 한번 보세요.'),
        ]
  const draft = letterTo(person, titleOf({ body: title }), ...sentences)
  return { ...draft, linkPreview: card }
}

/** What a photo brings to mind, and how the letter closes. They take turns by the day of the photo. */
const PHOTO_WORDS = {
  said: [
    ['그날이 아직도 눈에 선해요.', '이런 날을 또 함께 만들고 싶어요.'],
    ['다시 봐도 참 좋은 날이었어요.', '언젠가 함께 다시 가 보고 싶어요.'],
    ['그 순간으로 잠깐 돌아간 것 같았어요.', '오래오래 간직할게요.'],
    ['그때 나눈 이야기들이 하나씩 떠올라요.', '다음에는 사진을 더 많이 남기고 싶어요.'],
  ],
  toAnybody: [
    ['아직도 눈에 선한 그날.', '이런 날을 또 함께할 수 있기를.'],
    ['다시 봐도 참 좋은 날.', '언젠가 함께 다시 가 볼 수 있기를.'],
    ['그 순간으로 잠깐 돌아간 기분.', '오래오래 기억할 수 있기를.'],
    ['하나씩 떠오르는 그날의 이야기.', '다음에는 사진을 더 많이 남길 수 있기를.'],
  ],
} as const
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
  // The person of a suggestion is a guess, which the user may well change.
  const reader = autoSuggested ? { tone: person.tone } : person
  const toAnybody = isForAnybody(reader)
  const words = PHOTO_WORDS[toAnybody ? 'toAnybody' : 'said']
  const [memory, close] = words[day % words.length] ?? words[0]
  const seen = `${whenTaken(request, now)} ${thing}`.trim()
  return {
    ...letterTo(
      reader,
      yearsAgo ? `${yearsAgo}년 전 그날` : `그날의 ${thing}`,
      toAnybody
        ? `문득 생각이 나서 꺼내 본 ${seen}.`
        : `${seen}을 보다가 생각이 나서 ${postcard ? '엽서' : '편지'}를 써요.`,
      postcard ? '' : memory,
      closeTo(reader, close),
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
export async function fromChat({ images, ...person }: ImageDraftRequest): Promise<AiDraft> {
  const sentences = isForAnybody(person)
    ? ['다시 읽어 본 우리의 대화.', '짧은 답장에는 다 담지 못한 마음.', '늘 고마운 마음을 담아.']
    : [
        '우리가 나눈 대화를 다시 읽다가 편지를 써요.',
        '짧은 답장에는 다 담지 못한 마음이 있었어요.',
        closeTo(person, '늘 이야기를 들어 줘서 고마워요.'),
      ]
  const draft = letterTo(person, '우리가 나눈 이야기', ...sentences)
  const isChat = (await Promise.all(images.map(isUpright))).includes(true)
  return { ...draft, aiGenerated: false, needsKey: true, ...(!isChat && { notChat: true }) }
}

import { splitUnits } from '../../domain/emojiMarks'
import type { LearningState, LetterMemoryAnswer } from '../../domain/records/letterMemory'
import type { RecordCall } from '../http'
import { calledPerson } from '../people/people'
import { notFound } from '../refusal'
import type { Service } from '../service'
import { sha256 } from '../sha256'
import { LETTERS_NEEDED } from './personStyle'
import { styleSections, typeOfStyle, writingStyle } from './writingStyle'
import { type WrittenLetter, writtenLetters } from './writtenLetters'

/** Letters are saved while they are being written, so each rests for a moment before it is read. */
const QUEUED_MS = 5000
const READ_MS = 10_000

const KIND = 'letterMemory'
export const MEMORY_MAX = 120

/** Sentences with these words tell something that is worth remembering. */
const TELLING =
  /좋아하|좋아해|좋아했|싫어|아프|아팠|아파|생일|취미|즐겨|배우|병원|수술|걱정|꿈이|준비하|준비해|시작했|이사|합격|취직|졸업|결혼/

/** What the user made of the memories of a person, by their ids; null for one that they deleted. */
type Changes = Record<string, string | null>

const changesOf = ({ items }: Service, userId: string, personId: string) =>
  items.get<Changes>(userId, KIND, personId) ?? {}

/** What the letters tell, the latest first, as the user has corrected it. */
function memoriesIn(texts: string[], changes: Changes) {
  const sentences = texts
    .toReversed()
    .flatMap(splitUnits)
    .flatMap(({ text }) => (TELLING.test(text) && !text.endsWith('?') ? text.slice(0, MEMORY_MAX).trim() : []))
  return [...new Set(sentences)].flatMap(sentence => {
    const id = sha256(sentence).slice(0, 16)
    const { [id]: text = sentence } = changes
    return text === null ? [] : { id, text }
  })
}

/** Why nothing is remembered: the first of these counts that is 0. */
const HINTS = [
  ['letters', '아직 쓴 편지가 없어요.'],
  ['handEdited', 'AI가 쓴 글을 그대로 보낸 편지에서는 기억하지 않아요. 직접 쓰거나 고쳐 쓴 편지를 기다릴게요.'],
  ['eligible', '봉인한 편지와 너무 짧은 편지는 읽지 않아요. 조금 더 긴 편지를 기다릴게요.'],
  ['scanned', '방금 쓴 편지를 곧 읽어 볼게요.'],
] as const
const NOTHING_TOLD = '아직 기억해 둘 이야기를 찾지 못했어요. 좋아하는 것이나 요즘 일을 적으면 기억해 둘게요.'

/** What the user's letters to a person tell of them, and how they are written. */
export function letterMemory(service: Service, call: RecordCall): LetterMemoryAnswer {
  const { db, clock } = service
  const { user, showPrivate } = call
  const { id } = calledPerson(service, call)
  const letters = writtenLetters(db, user.id, showPrivate, id)

  const restedFor = ({ updatedAt }: WrittenLetter) => clock.now().getTime() - Date.parse(updatedAt)
  const eligible = letters.filter(({ isEligible }) => isEligible)
  const read = eligible.filter(letter => restedFor(letter) >= READ_MS)
  const learning = (): LearningState => {
    if (read.length === eligible.length) return 'idle'
    return eligible.some(letter => restedFor(letter) < QUEUED_MS) ? 'queued' : 'running'
  }

  const texts = read.map(({ text }) => text)
  const memories = memoriesIn(texts, changesOf(service, user.id, id))
  const style = writingStyle(texts.slice(0, texts.length - (texts.length % LETTERS_NEEDED)))
  const counts = {
    letters: letters.length,
    handEdited: letters.filter(({ isByHand }) => isByHand).length,
    eligible: eligible.length,
    scanned: read.length,
  }
  const hint = HINTS.find(([count]) => counts[count] === 0)?.[1] ?? NOTHING_TOLD
  return {
    enabled: true,
    learning: learning(),
    memories,
    styleSummary: style.letters ? typeOfStyle(style).line : null,
    styleSections: style.letters ? styleSections(style) : null,
    why: { ...counts, hint: memories.length ? null : hint },
  }
}

const change = (service: Service, { user, params }: RecordCall, text: string | null) => {
  const { id, memoryId = '' } = params
  service.items.put(user.id, KIND, id, { ...changesOf(service, user.id, id), [memoryId]: text })
}

export function rewordMemory(service: Service, call: RecordCall, text: string) {
  if (!letterMemory(service, call).memories.some(({ id }) => id === call.params.memoryId)) throw notFound()
  change(service, call, text)
}

/** Deleting what is gone is no failure: the app sends all changes again when one of them has failed. */
export function deleteMemory(service: Service, call: RecordCall) {
  calledPerson(service, call)
  change(service, call, null)
}

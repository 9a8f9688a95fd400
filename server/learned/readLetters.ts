import { splitUnits } from '@/domain/letters/text/emojiMarks'
import type { LearningState } from '@/domain/records/learned/letterMemory'
import { sha256 } from '@/server/core/tokens/sha256'
import type { Service } from '@/server/service'
import { type WrittenLetter, writtenLetters } from './writtenLetters'

/** Letters are saved while they are being written, so each rests for a moment before it is read. */
const QUEUED_MS = 5000
const READ_MS = 10_000

/** Sentences with these words tell something that is worth remembering. */
const TELLING =
  /좋아하|좋아해|좋아했|싫어|아프|아팠|아파|생일|취미|즐겨|배우|병원|수술|걱정|꿈이|준비하|준비해|시작했|이사|합격|취직|졸업|결혼/

/** Wishes tell nothing, whatever words they hold: "생일 축하해", "아프지 말고 건강하세요", "걱정하지 마". */
const WISHING = /축하|(아프|걱정하)지 ?[마말]|걱정 ?(마(?!음)|말고)|생일.* 보내(길|렴|세요)/

/** A shorter sentence, such as "걱정돼.", doesn't say of what. */
const LEAST_CHARS = 8

const KIND = 'letterMemory'

/** What the user made of the statements about someone, by their ids; null for one that they deleted. */
type Corrections = Record<string, string | null>

const correctionsOf = ({ items }: Service, userId: string, recipientId: string) =>
  items.get<Corrections>(userId, KIND, recipientId) ?? {}

/** Rewords a statement, or deletes it when the text is null. */
export function correct(service: Service, userId: string, recipientId: string, id: string, text: string | null) {
  service.items.put(userId, KIND, recipientId, { ...correctionsOf(service, userId, recipientId), [id]: text })
}

type Options = { userId: string; recipientId: string; showPrivate: boolean; maxLength: number }

/** A user's letters to one recipient, and what those tell that have been read, as the user has corrected it. */
export function readLetters(service: Service, { userId, recipientId, showPrivate, maxLength }: Options) {
  const letters = writtenLetters(service.db, userId, showPrivate, recipientId)
  const restedFor = ({ updatedAt }: WrittenLetter) => service.clock.now().getTime() - Date.parse(updatedAt)
  const eligible = letters.filter(({ isEligible }) => isEligible)
  const read = eligible.filter(letter => restedFor(letter) >= READ_MS)
  const learning = (): LearningState => {
    if (read.length === eligible.length) return 'idle'
    return eligible.some(letter => restedFor(letter) < QUEUED_MS) ? 'queued' : 'running'
  }

  const texts = read.map(({ text }) => text)
  const isTelling = (text: string) =>
    text.length >= LEAST_CHARS && TELLING.test(text) && !WISHING.test(text) && !text.endsWith('?')
  const sentences = texts
    .toReversed()
    .flatMap(splitUnits)
    .flatMap(({ text }) => (isTelling(text) ? text.slice(0, maxLength).trim() : []))
  const corrections = correctionsOf(service, userId, recipientId)
  const statements = [...new Set(sentences)].flatMap(sentence => {
    const id = sha256(sentence).slice(0, 16)
    const { [id]: text = sentence } = corrections
    return text === null ? [] : { id, text, sentence }
  })
  return { letters, eligible, texts, learning: learning(), statements }
}

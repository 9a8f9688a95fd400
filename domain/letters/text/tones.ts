import { PET_RELATIONS } from '@/domain/people/pets'
import type { Recipient, Tone } from '@/domain/records/people/recipient'

/** The speech levels of Korean letters, in the order in which they are shown. */
export const TONES: readonly { value: Tone; label: string }[] = [
  { value: 'casual', label: '반말체' },
  { value: 'soft', label: '해요체' },
  { value: 'formal', label: '습니다체' },
]

const ENDINGS: Record<Tone, string> = {
  casual: '반말로',
  soft: '해요체(정중하지만 편안한 존댓말)로',
  formal: '습니다체(정중한 존댓말)로',
}

/** Goes along with another request to the AI, and holds over it. */
export const toneEndingRule = (tone: Tone) =>
  `문장 끝맺음(어미)은 전부 ${ENDINGS[tone]} 통일합니다. 이 어미 규칙은 원문의 말투나 내 평소 말투보다 우선합니다.`

/** Asks the AI for the same letter in another tone. */
export const toneRewriteInstruction = (tone: Tone) =>
  `문장 끝맺음(어미)을 전부 ${ENDINGS[tone]} 통일해서 다시 써주세요. 내용·문단 구성·감정 표현은 그대로 두고 말투(어미)만 바꿉니다.`

/** Chosen for a new person, whatever the relation. */
export const NEW_PERSON_DEFAULT_TONE: Tone = 'casual'

const RELATIONS: Record<Tone, string> = {
  casual: '아들 딸 형제 자매 친구 연인 손자 손녀 오빠 형 누나 언니 남동생 여동생 사촌',
  soft: '배우자 며느리 사위 동료 기타',
  formal: '아버지 어머니 조부님 조모님 시아버지 시어머니 장인 장모 은사님 할아버지 할머니',
}

const TONE_BY_RELATION = new Map([
  ...TONES.flatMap(({ value }) => RELATIONS[value].split(' ').map(relation => [relation, value] as const)),
  ...PET_RELATIONS.map(relation => [relation, 'casual'] as const),
])

export const defaultToneFor = (relation: string | null | undefined): Tone =>
  TONE_BY_RELATION.get(relation ?? '') ?? 'soft'

type Addressed = Pick<Recipient, 'relation' | 'tone'>

/** How the user writes to a person. */
export const recipientTone = ({ tone, relation }: Addressed): Tone => tone ?? defaultToneFor(relation)

/** The tones that most of them share. */
const mostFrequent = (tones: readonly Tone[], among: readonly Tone[]): Tone[] => {
  const counts = among.map(tone => tones.filter(other => other === tone).length)
  return among.filter((_, i) => counts[i] === Math.max(...counts))
}

/** For a draft to no one yet: how the user writes to most people or, when that is undecided, in most letters. */
export function defaultDraftTone(
  recipients: readonly (Addressed & Pick<Recipient, 'id'>)[],
  sentLetters: readonly { recipients: readonly { id: string }[] }[],
): Tone {
  if (!recipients.length) return 'soft'
  const toneById = new Map(recipients.map(person => [person.id, recipientTone(person)]))
  const ofLetters = sentLetters.flatMap(letter => letter.recipients.flatMap(({ id }) => toneById.get(id) ?? []))
  const ofPeople = recipients.map(recipientTone)
  const [tone = 'soft'] = mostFrequent(
    ofLetters,
    mostFrequent(
      ofPeople,
      TONES.map(({ value }) => value),
    ),
  )
  return tone
}

import { nativeKoreanNumber } from '@/domain/korean/koreanNumbers'
import type { StyleType } from '@/domain/records/learned/styleType'

// What the app says of how someone writes: the user in general, or the user to one person.

/** How many letters are still missing until a style can be read. */
const styleLettersNeeded = (have: number, need: number) => Math.max(0, need - Math.max(0, have))

export function styleNeedHeadline(have: number, need: number) {
  const missing = styleLettersNeeded(have, need)
  if (missing === 0) return '정리하는 중이에요'
  const count = `${missing > 10 ? missing : nativeKoreanNumber(missing)} 통`
  return missing >= need ? `직접 쓴 편지\n${count}이 필요해요` : `직접 쓴 편지\n${count}이 더 필요해요`
}

/** What there is so far; `noneText` says that there is no letter at all. */
export function styleNeedStatus(letters: number, eligible: number, noneText: string) {
  if (letters <= 0) return noneText
  if (eligible <= 0) return `보낸·보낼·임시 편지 ${letters}통 중\n직접 쓰거나 고쳐 쓴 편지는 아직 없어요`
  return `보낸·보낼·임시 편지 ${letters}통 중\n직접 고쳐 쓴 편지 ${eligible}통`
}

/** A type's name, with the words that lead up to it. */
export function styleTypeName({ name, head }: StyleType, line: string) {
  if (name) return { name, head }
  const words = line.trim().split(/\s+/)
  const nameStart = words.length > 2 ? words.length - 2 : 0
  return { name: words.slice(nameStart).join(''), head: words.slice(0, nameStart).join(' ') }
}

/** What is new about a type, or how long it has held. `who` names whose writing it is. */
export function styleTypeNews({ fresh, sinceLetters, recheckEvery }: StyleType, who: string) {
  if (fresh?.kind === 'first') return { top: `${who} 유형이 나왔어요` }
  if (fresh) return { top: `${who} 유형이 바뀌었어요`, sub: fresh.prev && `이전: ${fresh.prev}` }
  return sinceLetters >= recheckEvery ? { sub: `이 유형이 된 뒤 직접 쓴 편지 ${sinceLetters}통째 이어지고 있어요` } : {}
}

/** What becomes of the letters that the user writes from now on. */
export function styleProgressText(type: StyleType | null | undefined) {
  const { have, need } = type?.progress ?? { have: 0, need: 0 }
  return have < need
    ? `편지 ${need}통이 모이면 말투 유형이 나와요 (${have}/${need})`
    : 'AI가 편지 초안을 쓸 때 이 말투를 따라가요.'
}

const WHAT_IS_READ = [
  'AI가 쓴 글을 그대로 보낸 편지, 봉인 편지, 너무 짧은 글은 읽지 않아요.',
  '말끝·존댓말과 반말·문장 호흡 같은 항목 중, 글에서 실제로 보이는 것만 정리해요.',
  '편지 속 사건·장소·이름은 적지 않고 말투만 남겨요.',
]

/** By which rules the user's usual style is read. */
export const styleRules = (eligible: number) => [
  `직접 쓰거나 직접 고쳐 쓴 편지만 읽어요. 지금은 ${eligible}통이에요(최근 20통까지).`,
  ...WHAT_IS_READ,
  '편지를 새로 쓸 때마다 다시 정리해요.',
  '말투 유형은 편지 5통에서 처음 정해져요. 이후 10통을 더 쓰고 2주가 지나면 다시 살펴보고, 말투가 실제로 달라졌을 때만 바뀌어요.',
]

/** The same for the style towards one person: `to` is such as 엄마께. */
export const personStyleRules = (to: string, eligible: number) => [
  `${to} 직접 쓰거나 직접 고쳐 쓴 편지만 읽어요. 지금은 ${eligible}통이에요.`,
  ...WHAT_IS_READ,
  `${to} 쓴 편지가 3통 이상 모이면 말투를 정리하고, 새로 3통이 쌓일 때마다 다시 정리해요.`,
  '말투 유형은 편지 3통에서 처음 정해져요. 이후 5통을 더 쓰고 2주가 지나면 다시 살펴보고, 말투가 실제로 달라졌을 때만 바뀌어요.',
]

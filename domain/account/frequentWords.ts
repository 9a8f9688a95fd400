import { oneLine } from '@/domain/oneLine'

export const MAX_FREQUENT_WORDS = 30
export const MAX_WORD_LENGTH = 12

type WordRefusal = { ok: false; code: 'empty' | 'private' | 'too_long' | 'duplicate'; message: string }

/** Links, addresses and numbers that would end up in drafts. */
const PRIVATE = /https?:|www\.|\.(com|net|kr|co)\b|@|\d{4}/i

const refuse = (code: WordRefusal['code'], message: string): WordRefusal => ({ ok: false, code, message })

/** The form in which two words count as the same. */
const normalizeWord = (word: string | null | undefined) =>
  (word ?? '').toLowerCase().replace(/[\s.,!?~…'"“”‘’·\-_()]/g, '')

/** Whether a typed word may join the user's frequent words, or take the place of the one at `editing`. */
export function checkWordRules(
  typed: string | null | undefined,
  words: readonly string[] = [],
  editing: number | null = null,
): { ok: true; word: string } | WordRefusal {
  const word = oneLine(typed ?? '')
  if (!word) return refuse('empty', '단어를 입력해 주세요')
  if (PRIVATE.test(word)) return refuse('private', '연락처·링크·긴 숫자 같은 정보는 남길 수 없어요')
  if ([...word].length > MAX_WORD_LENGTH) {
    return refuse('too_long', `너무 길어요. ${MAX_WORD_LENGTH}자 이하의 짧은 말버릇·표현만 남길 수 있어요`)
  }
  const normalized = normalizeWord(word)
  if (!normalized) return refuse('empty', '글자가 들어간 말을 입력해 주세요')
  if (words.some((other, index) => index !== editing && normalizeWord(other) === normalized)) {
    return refuse('duplicate', '이미 저장된 단어예요')
  }
  return { ok: true, word }
}

import { type ListChange, useOwnList } from '@/components/profile/useOwnList'
import { MAX_FREQUENT_WORDS } from '@/domain/account/frequentWords'
import type { User } from '@/domain/records/account/user'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/** How a change is announced when it earned nothing, and what is added in either case. */
type News = { saved?: string; suffix?: string }

export const tellListIsFull = () =>
  showToast(`자주 쓰는 단어는 최대 ${MAX_FREQUENT_WORDS}개까지 남길 수 있어요`, 'info')

export const withWordFirst =
  (word: string): ListChange =>
  words => [...new Set([word, ...words])]

/** The user's frequent words, the latest first. */
export function useFrequentWords(user: User) {
  const [words, saveList] = useOwnList(user, 'frequentWords')
  return {
    words,
    isFull: words.length >= MAX_FREQUENT_WORDS,
    /** Saves at once, and gives what tells the outcome: in one toast, which a closing sheet can wait with. */
    save: (change: ListChange, { saved, suffix = '' }: News = {}) => {
      const outcome = saveList(change).then(
        ({ grantedWords, grantedWordsMl }) =>
          () => {
            const reward = `자주 하는 말 ${grantedWords}개를 남겼어요 · 벨루 ${grantedWordsMl}ml가 늘어났어요`
            const message = grantedWords > 0 ? reward : saved
            if (message) showToast(message + suffix)
          },
        error => () => showTryLater('저장에 실패했어요', error),
      )
      return () => outcome.then(tell => tell())
    },
  }
}

export type FrequentWords = ReturnType<typeof useFrequentWords>

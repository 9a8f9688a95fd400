/*
 * Holds the state behind the two word sheets and leads a word from typing to saving. `open` sets
 * whether a word is added or replaced, `confirm` runs the local rules and then the server's check,
 * and `keep` saves. A poor fit takes a detour through the warning sheet, from which the user goes
 * on with `keepAnyway` or returns with `backToTyping`.
 */
import { useRef, useState } from 'react'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { checkWordRules } from '@/domain/account/frequentWords'
import { withTexts } from '@/domain/changes'
import { userService, type WordCheck } from '@/services/account/user'
import { showToast } from '@/stores/notices/toast'
import { type FrequentWords, tellListIsFull, withWordFirst } from './useFrequentWords'

const NOT_FOR_DRAFTS = ' (편지 초안에는 쓰이지 않아요)'

/** The way of a typed word: through the rules and the server's check, past a warning if need be, into the list. */
export function useWordEditor({ words, isFull, save }: FrequentWords) {
  const [sheet, setSheet] = useState<'word' | 'warning' | null>(null)
  /** The saved word that the typed one replaces. */
  const [edited, setEdited] = useState<string | null>(null)
  const [typed, setTyped] = useState('')
  const [warning, setWarning] = useState({ word: '', reason: '' })
  const [isChecking, setChecking] = useState(false)
  // Counts closings in a ref, because a `confirm` that is waiting for the server still sees the
  // state of its own render.
  const closings = useRef(0)
  const close = () => {
    closings.current++
    setChecking(false)
    setSheet(null)
  }
  const { choose, onClosed } = useSheetChoice(close)
  const closeAnd = (act: () => void) => choose(act)()

  // `save` is called before the sheet closes, so sending doesn't wait for it; only the function it
  // returns, which shows the toast, is handed to `closeAnd`.
  const keep = (word: string, suffix?: string) =>
    closeAnd(
      edited === null
        ? save(withWordFirst(word), { saved: `'${word}' 단어를 추가했어요`, suffix })
        : save(words => withTexts(words, [word], edited), {
            saved: `'${word}' 단어로 바꿨어요`,
            suffix,
          }),
    )

  // Spaces around the text don't count: ' 대박 ' is no change to a saved '대박'.
  const isReady = typed.trim() !== '' && typed.trim() !== edited
  const confirm = async () => {
    if (sheet !== 'word' || !isReady || isChecking) return
    // Only a new word needs room, so a full list can still have its words replaced.
    if (edited === null && isFull) {
      tellListIsFull()
      return close()
    }
    const index = edited === null ? null : words.indexOf(edited)
    const rules = checkWordRules(typed, words, index)
    if (!rules.ok) return showToast(rules.message, 'info')

    const closingsBefore = closings.current
    setChecking(true)
    // A check that can't be made holds no word back.
    const check = await userService.checkWord(rules.word, index).catch((): WordCheck => ({ ok: true }))
    // If the count went from 0 to 1 during the check, the answer is dropped: nothing is saved and
    // no warning opens.
    if (closings.current !== closingsBefore) return // the user has thought better of it
    setChecking(false)
    if (!check.ok) return showToast(check.message || '이 단어는 남길 수 없어요', 'info')
    if (check.fit !== 'poor') return keep(rules.word)
    setWarning({ word: rules.word, reason: check.reason ?? '' })
    closeAnd(() => setSheet('warning'))
  }

  return {
    sheet,
    isAdding: edited === null,
    typed,
    setTyped,
    isReady,
    isChecking,
    warning,
    /** For a new word, or for one that is saved. */
    open: (word: string | null = null) => {
      setEdited(word)
      setTyped(word ?? '')
      setSheet('word')
    },
    close,
    onClosed,
    confirm,
    remove: () => closeAnd(save(words => words.filter(word => word !== edited))),
    keepAnyway: () => sheet === 'warning' && keep(warning.word, NOT_FOR_DRAFTS),
    backToTyping: () => sheet === 'warning' && closeAnd(() => setSheet('word')),
  }
}

export type WordEditor = ReturnType<typeof useWordEditor>

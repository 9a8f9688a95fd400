import { useRef, useState } from 'react'
import type { Versioned } from '@/domain/records/versioned'
import { onPresent } from '@/services/onPresent'
import { halfDoneAt, useKeepHalfDone } from '@/stores/halfDone'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** Shows what was written on another device, and asks what becomes of it. */
const askAboutNewer = (newer: string) =>
  new Promise<'both' | 'own' | 'later'>(answer =>
    modalAlert('다른 기기에서 고친 글이 있어요', `“${newer}”\n\n지금 쓴 글과 함께 남길까요?`, [
      { text: '취소', style: 'cancel', onPress: () => answer('later') },
      { text: '지금 글만', onPress: () => answer('own') },
      { text: '함께 남기기', onPress: () => answer('both') },
    ]),
  )

/**
 * The text of a record while it is edited. It follows the record until something is typed, and from then on remembers
 * what that began from: nothing that another device has written is overwritten unseen. Should the phone end the app, the
 * text is there again at its `place`.
 */
export function useEditedText<Known extends Versioned>(
  record: Known | null,
  textOf: (known: Known) => string,
  place: string,
) {
  const textIn = (known: Known | null) => (known ? textOf(known) : '')
  const [draft, setDraft] = useState(() => halfDoneAt<{ text: string; base: Known | null }>(place))
  const { base, text } = draft ?? { base: record, text: textIn(record) }
  const isDirty = text !== textIn(base)
  useKeepHalfDone(place, isDirty ? draft : undefined)
  /** What was sent from here. It may be stored although no answer came. */
  const sent = useRef<string[]>([])

  const mayReplace = async (present: Known | null) => {
    const newer = textIn(present)
    const isKnown = [textIn(base), ...sent.current].some(known => known.trim() === newer.trim())
    if (isKnown || (isDirty && !newer.trim())) return true
    if (!isDirty) {
      setDraft({ text: newer, base: present })
      showToast('다른 기기에서 바뀐 글이에요\n확인하고 다시 눌러 주세요', 'info', LONG_TOAST_MS)
      return false
    }
    const choice = await askAboutNewer(newer)
    if (choice === 'both') setDraft({ text: `${newer}\n\n${text}`, base: present })
    return choice === 'own'
  }

  return {
    text,
    isDirty,
    /** The record whose words are on the screen, or were before the user changed them. */
    base,
    type: (text: string) => setDraft({ text, base }),
    /** Fails with `changed_since` when another device has written something that the user wants to see first. */
    save: async <Answer>(write: (text: string, present: Known | null) => Promise<Answer>) => {
      sent.current.push(text)
      const saved = await onPresent(base, present => write(text, present), mayReplace)
      setDraft(undefined)
      return saved
    },
  }
}

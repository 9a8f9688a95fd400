import { openRoute } from '@/components/kit/screens/openRoute'
import { useDenial } from '@/components/people/useDenial'
import { newlyKept } from '@/domain/letters/keptLetter'
import { deathGuess } from '@/domain/people/deathGuess'
import { isFormerPartner, isPartner } from '@/domain/people/kin'
import { hasDied } from '@/domain/people/proposing'
import { lettersStillGoing, withWaitingLetters } from '@/domain/people/waitingLetters'
import type { Recipient } from '@/domain/records/people/recipient'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const isTogether = (person: Recipient) => isPartner(person) && !isFormerPartner(person)

/** Tells, when an entry says from now on that somebody has died, what becomes of all that waits for them, and leads there. */
export function useNewsOfKept() {
  const { data: people = [] } = useRecipients()
  const { data: letters = [] } = useMessages()
  const { data: readers } = useLegacy()
  const guardians = useAuthStore(({ user }) => user?.guardians)
  const { deny } = useDenial()

  return (before: Recipient, after: Recipient) => {
    if (hasDied(before)) return
    const { id } = after
    const kept = newlyKept(before, after, letters, people)
    const show = () => openRoute({ path: '/people/add', params: { id, tab: 'letters', filter: '보낼' } })
    const close = { text: '닫기', style: 'cancel' as const }
    const ways = kept.length > 0 ? [{ text: '편지 보기', onPress: show }] : []
    const isEntrusted =
      guardians?.some(({ recipientId }) => recipientId === id) ||
      [readers?.willReaders, readers?.vaultReaders].some(ids => ids?.includes(id))

    // What was meant for a wife still goes to her when she isn't that any more.
    const isParted = isTogether(before) && !isTogether(after) && !hasDied(after)
    const waiting = isParted ? lettersStillGoing(letters, after) : []
    if (waiting.length > 0 || (isParted && isEntrusted)) {
      const left = isEntrusted ? '떠난 뒤에 맡긴 일은 믿는 사람에서 바꿀 수 있어요.' : '전에 쓴 편지가 남아 있어요.'
      const look = { text: '편지 보기', onPress: show }
      return sheetAlert('예전 그대로 남아 있어요', withWaitingLetters(left, waiting), [
        close,
        ...(waiting.length > 0 ? [look] : []),
      ])
    }

    const guess = deathGuess(after)
    if (!guess) {
      const [title, ...more] = kept
      if (title) sheetAlert(title, [...more, '언제든 다시 읽을 수 있어요'].join('\n'), [close, ...ways])
      return
    }
    const news = [...kept, ...(isEntrusted ? ['떠난 뒤에 맡긴 일도 부탁하지 않을게요'] : [])]
    if (news.length > 0)
      sheetAlert(`${guess.text} 있어요`, news.join('\n'), [
        close,
        ...ways,
        { text: '아니에요', isQuiet: true, onPress: () => deny(after, guess) },
      ])
  }
}

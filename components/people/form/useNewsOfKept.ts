/*
 * Compares a person's record before and after a change and shows at most one sheet about what it
 * means for letters and for trust given to them. The hook collects people, letters, readers and
 * guardians; the function it returns is called once the change has been saved. Somebody who had
 * died before ends it at once, then a parting is looked at, and last a death or other news from
 * newlyKept. It changes no record itself, except through the button that denies the death.
 */
import { openRoute } from '@/components/kit/screens/openRoute'
import { useDenial } from '@/components/people/useDenial'
import { newlyKept } from '@/domain/letters/keptLetter'
import { deathGuess } from '@/domain/people/deathGuess'
import { isFamily, isFormerPartner, isPartner } from '@/domain/people/kin'
import { hasDied } from '@/domain/people/proposing'
import { lettersStillGoing, withWaitingLetters } from '@/domain/people/waitingLetters'
import type { Recipient } from '@/domain/records/people/recipient'
import { useLegacy } from '@/services/legacy/legacyQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** Whether somebody is the user's partner no more. A mother for whom 배우자 was picked by mistake never was. */
const haveParted = (before: Recipient, after: Recipient) =>
  isPartner(before) && !isFormerPartner(before) && (isFormerPartner(after) || !isFamily(after))

/**
 * Tells, when an entry says from now on that somebody has died, what becomes of all that waits for them, and leads there;
 * and when it says that the two have parted, what stays as it was.
 */
export function useNewsOfKept() {
  const { data: people = [] } = useRecipients()
  const { data: letters = [] } = useMessages()
  // Undefined until loaded, like the guardians below. The person then counts as not entrusted, and
  // that part of the news is left out.
  const { data: readers } = useLegacy()
  const guardians = useAuthStore(({ user }) => user?.guardians)
  const { deny } = useDenial()

  return (before: Recipient, after: Recipient) => {
    // Only the step into death is news; without this, later edits of the same record could bring
    // the sheet up again.
    if (hasDied(before)) return
    const { id } = after
    const kept = newlyKept(before, after, letters, people)
    const show = () => openRoute({ path: '/people/add', params: { id, tab: 'letters', filter: '보낼' } })
    const close = { text: '닫기', style: 'cancel' as const }
    const ways = kept.length > 0 ? [{ text: '편지 보기', onPress: show }] : []
    const isEntrusted =
      guardians?.some(({ recipientId }) => recipientId === id) ||
      [readers?.willReaders, readers?.vaultReaders].some(ids => ids?.includes(id))

    // Where one edit says both that they parted and that the person died, the death is told
    // instead.
    if (haveParted(before, after) && !hasDied(after)) {
      const going = lettersStillGoing(letters, after)
      const trust = '내가 떠난 뒤의 일도 맡겨 둔 그대로예요. 믿는 사람에서 언제든 바꿀 수 있어요.'
      const showTrusted = () => openRoute({ path: '/legacy/disclosure' })
      if (going.length > 0 || isEntrusted)
        sheetAlert('전에 정해 둔 일은 그대로예요', withWaitingLetters(isEntrusted ? trust : '', going).trim(), [
          close,
          ...(going.length > 0 ? [{ text: '편지 보기', onPress: show }] : []),
          ...(isEntrusted ? [{ text: '믿는 사람 보기', onPress: showTrusted }] : []),
        ])
      // Leaves even when there was nothing to tell, so a parting does not run on into the news
      // below.
      return
    }

    const guess = deathGuess(after)
    if (!guess) {
      // The first line becomes the title and the rest the text: with two lines, the second stands
      // above the closing sentence. An empty list shows nothing.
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

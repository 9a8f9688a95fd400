/*
 * Picks one letter out of two cached lists and pushes the screen that shows it, handing on the
 * `paper` or `font` to try. While both lists are empty, which includes the time they load, a toast
 * answers instead.
 */
import { router } from 'expo-router'
import { useMessages } from '@/services/letters/messageQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const NO_LETTER = '대어 볼 편지가 아직 없어요\n편지를 한 통 쓰면 대어 볼 수 있어요'

/**
 * Sorts a copy, because the array belongs to the query's cache. Comparing text gives the order of
 * time only while every `createdAt` has the same sortable format. An empty list gives undefined.
 */
const newestOf = <T extends { createdAt: string }>(letters: T[]) =>
  [...letters].sort((a, b) => b.createdAt.localeCompare(a.createdAt))[0]

/** Opens a letter to try a paper or a font on: the user's newest that lies on paper, else the service's newest. */
export function useOpenLatestLetter() {
  const { data: letters = [] } = useMessages()
  const { data: serviceLetters = [] } = useSystemLetters()
  return (params: { paper?: string; font?: string } = {}, emptyText = NO_LETTER) => {
    // The two statuses let through here also serve as the `mailbox` param below.
    const own = newestOf(
      letters.filter(
        ({ status, card, postcard }) => (status === 'sent' || status === 'scheduled') && !card && !postcard,
      ),
    )
    const notice = newestOf(serviceLetters)
    if (own) router.push({ pathname: '/receive/preview', params: { id: own.id, mailbox: own.status, ...params } })
    else if (notice) router.push({ pathname: '/notice/[id]', params: { id: notice.id, ...params } })
    else showToast(emptyText, 'info', LONG_TOAST_MS)
  }
}

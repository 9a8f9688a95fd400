/*
 * Shows new suggestions in a photo viewer, where each can be archived, made a favourite or taken
 * out again. On opening, the pending suggestions are copied into `shown`, which fixes the pages
 * while requests change the portrait underneath. Whether a page is kept is read from `history`, so
 * the labels of both buttons follow the data. Closing dismisses the suggestions, at once or after
 * a question.
 */
import { useState } from 'react'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'
import type { Portrait, PortraitSuggestion } from '@/domain/records/account/portrait'
import { casualFirst } from '@/domain/studio/portraitLibrary'
import {
  useArchivePortraitSuggestion,
  useDeletePortraitHistory,
  useDismissPortraitSuggestions,
  useSetPortraitFavorite,
} from '@/services/media/portraitQueries'
import { modalAlert, sheetAlert } from '@/stores/notices/sheetAlert'
import { ADDED_TO_FAVORITES, favoriteNews, REMOVED_FROM_FAVORITES } from './favoriteNews'

/**
 * Opens by itself on the portraits that the AI has made. Those that aren't kept are dropped when it closes; where that
 * would be all of them, which were paid for, it asks.
 */
export function SuggestionReview({ portrait: { pendingSuggestions, history } }: { portrait: Portrait }) {
  const favoriting = useSetPortraitFavorite()
  const archiving = useArchivePortraitSuggestion()
  const deletion = useDeletePortraitHistory()
  const dismissal = useDismissPortraitSuggestions()
  const [index, setIndex] = useState(0)
  const [isOpen, setOpen] = useState(false)
  const [shown, setShown] = useState<PortraitSuggestion[]>([])
  // State is set while rendering, and `isOpen` then ends the repetition. Only an id that isn't yet
  // in `shown` opens the viewer, so suggestions that are still pending after a failed dismissal
  // don't bring it back.
  if (!isOpen && pendingSuggestions.some(({ id }) => !shown.some(seen => seen.id === id))) {
    setShown(casualFirst(pendingSuggestions))
    setOpen(true)
  }

  const suggestion = shown[index]
  // Matched by url, not by id. It stays undefined while nothing is shown.
  const kept = history.find(({ url }) => url === suggestion?.url)
  const toggleSuggestionFavorite = () => {
    if (kept) {
      const news = favoriteNews(kept.favorite ? REMOVED_FROM_FAVORITES : ADDED_TO_FAVORITES)
      favoriting.mutate({ id: kept.id, favorite: !kept.favorite }, news)
    } else if (suggestion) {
      // Not archived yet, so one request both archives it and makes it a favourite.
      archiving.mutate({ id: suggestion.id, favorite: true }, favoriteNews(ADDED_TO_FAVORITES, '담지 못했어요.'))
    }
  }
  // Undoes an archiving by deleting the history entry under its own id, `kept.id`, not that of the
  // suggestion.
  const toggleKept = () => {
    if (kept) deletion.mutate(kept.id, { onError: () => modalAlert('실패', '취소에 실패했어요.') })
    else if (suggestion) archiving.mutate(suggestion.id, { onError: () => modalAlert('실패', '저장에 실패했어요.') })
  }
  const closeAiReview = () => {
    setOpen(false)
    // An archiving under way counts as kept, because `history` may not have it yet. With x and y
    // shown, x in `history` is enough to dismiss without asking.
    const hasKept = archiving.isPending || shown.some(({ url }) => history.some(photo => photo.url === url))
    if (hasKept) return dismissal.mutate()
    sheetAlert('저장한 사진이 없어요', '지우면 새로 만든 사진을 다시 볼 수 없어요', [
      { text: '지우기', style: 'destructive', onPress: () => dismissal.mutate() },
      { text: '다시 보기', onPress: () => setOpen(true) },
    ])
  }
  return (
    <PhotoViewer
      visible={isOpen}
      initialIndex={0}
      introPeek
      photos={shown.map(({ url }) => url)}
      onIndexChange={setIndex}
      onClose={closeAiReview}
      primaryAction={{
        label: kept?.favorite ? '자주 쓰는 사진 빼기' : '자주 쓰는 사진에 담기',
        muted: kept?.favorite,
        pending: favoriting.isPending || archiving.isPending,
        pendingLabel: '담는 중',
        onPress: toggleSuggestionFavorite,
      }}
      extraAction={{
        label: kept ? '저장 취소' : '보관함에 저장',
        tone: kept ? 'destructive' : 'neutral',
        pending: archiving.isPending || deletion.isPending,
        onPress: toggleKept,
      }}
    />
  )
}

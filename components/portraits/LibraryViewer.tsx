/*
 * Pages through the kept photos and offers three server changes for the one in view: favourite,
 * default and delete. `pages` is a snapshot that fixes the order, while `portrait` is the current
 * record that tells whether the photo is a favourite. The two are joined by id, so a changed
 * record gives the page other buttons without moving it.
 */
import { useState } from 'react'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'
import type { ViewerActions } from '@/components/media/viewer/ViewerFooter'
import type { Portrait } from '@/domain/records/account/portrait'
import { favoritesOf, libraryOf } from '@/domain/studio/portraitLibrary'
import {
  useDeletePortraitHistory,
  useSetPortraitDefault,
  useSetPortraitFavorite,
} from '@/services/media/portraitQueries'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { ADDED_TO_FAVORITES, favoriteNews, REMOVED_FROM_FAVORITES } from './favoriteNews'

const DELETES_FAVORITE =
  '자주 쓰는 사진이에요. 삭제하면 자주 쓰는 사진에서도 빠져요. 이미 만든 영상은 그대로예요. 삭제할까요?'

type Props = { portrait: Portrait; openAt: number | null; onClose: () => void }

/** The kept photos one by one, to be made favourites or deleted. Without `openAt` it is closed. */
export function LibraryViewer({ portrait, openAt, onClose }: Props) {
  const favoriting = useSetPortraitFavorite()
  const defaulting = useSetPortraitDefault()
  const deletion = useDeletePortraitHistory()
  const [index, setIndex] = useState(0)
  // The pages stay in the order in which they were opened, whatever becomes a favourite.
  const [pages, setPages] = useState(() => libraryOf(portrait))
  const [openedAt, setOpenedAt] = useState(openAt)
  // Setting state during render makes React render again before the viewer is given the old pages.
  // Closing leaves the pages as they are; the next opening takes a fresh snapshot.
  if (openAt !== openedAt) {
    setOpenedAt(openAt)
    if (openAt !== null) setPages(libraryOf(portrait))
  }

  // Undefined when there are no pages or the record no longer has the photo; toggling and deleting
  // then do nothing.
  const photo = portrait.history.find(({ id }) => id === pages[index]?.id)
  const toggle = () =>
    photo &&
    favoriting.mutate(
      { id: photo.id, favorite: !photo.favorite },
      favoriteNews(photo.favorite ? REMOVED_FROM_FAVORITES : ADDED_TO_FAVORITES),
    )
  const remove = (id: string) =>
    deletion.mutate(id, {
      // The snapshot does not follow the record, so the page is taken out here, and only once the
      // deletion has succeeded.
      onSuccess: () => setPages(before => before.filter(page => page.id !== id)),
      onError: () => modalAlert('실패', '삭제에 실패했어요.'),
    })
  const confirmDeleteHistory = () =>
    photo &&
    modalAlert('사진 삭제', photo.favorite ? DELETES_FAVORITE : '이 사진을 지울까요?', [
      { text: '취소', style: 'cancel' },
      { text: '삭제', style: 'destructive', onPress: () => remove(photo.id) },
    ])

  const toggling = { onPress: toggle, pending: favoriting.isPending }
  // With favourites A and B, B can be made the default or removed, A can only be removed, and a
  // photo outside them can only be added. The comparison is by identity, so it counts on
  // `favoritesOf` passing on the objects of `history` themselves.
  const actions: ViewerActions =
    photo?.favorite && photo !== favoritesOf(portrait)[0]
      ? {
          primaryAction: {
            label: '기본으로 설정',
            pending: defaulting.isPending,
            pendingLabel: '바꾸는 중',
            onPress: () => defaulting.mutate(photo.id, favoriteNews('기본 사진으로 설정했어요')),
          },
          extraAction: { ...toggling, label: '빼기', pendingLabel: '빼는 중', compact: true },
        }
      : {
          primaryAction: {
            ...toggling,
            label: photo?.favorite ? '자주 쓰는 사진에서 빼기' : '자주 쓰는 사진에 담기',
            pendingLabel: '바꾸는 중',
            muted: photo?.favorite,
          },
        }
  return (
    <PhotoViewer
      visible={openAt !== null}
      initialIndex={openAt ?? 0}
      photos={pages.map(({ url }) => url)}
      onIndexChange={setIndex}
      onClose={onClose}
      {...actions}
      secondaryAction={{
        label: '삭제',
        pending: deletion.isPending,
        pendingLabel: '삭제하는 중',
        onPress: confirmDeleteHistory,
      }}
    />
  )
}

/*
 * Lets the user pick an album photo and adds it to the portrait history without any generation.
 * The sheet's button hands the pick to `useSheetChoice`, the picked file goes to `upload`, and an
 * overlay covers the wait. The album's views and the overlay are siblings of the sheet, so they
 * don't depend on its being open.
 */
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { useAddManualPortraitHistory } from '@/services/media/portraitQueries'
import { offerAgain } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { ADDED_TO_FAVORITES } from './favoriteNews'
import { SHORT_WAIT, useAlbumPhoto } from './useAlbumPhoto'

const UPLOADING = ['사진을 올리고 있어요…', '보관함에 담고 있어요…', '잠시만 기다려 주세요']

type Props = { visible: boolean; hasFavorites: boolean; onClose: () => void }

/** Takes a photo of the user's album into the archive as it is. While there are no favourites, it becomes the first. */
export function UploadSheet({ visible, hasFavorites, onClose }: Props) {
  const album = useAlbumPhoto()
  const { choose, onClosed } = useSheetChoice(onClose)
  const { mutate, isPending } = useAddManualPortraitHistory()
  // Calls itself with the same `localUri` when the user tries again, so the photo needn't be
  // picked twice.
  const upload = (localUri: string) =>
    mutate(
      { localUri, style: 'casual', favorite: !hasFavorites },
      {
        // Rests on the same flag as the request: without favourites the photo was sent as one, and
        // the toast says so; otherwise it only mentions the archive.
        onSuccess: () => showToast(hasFavorites ? '보관함에 담았어요' : ADDED_TO_FAVORITES),
        onError: () => offerAgain('실패', '사진 등록에 실패했어요.', () => upload(localUri)),
      },
    )
  return (
    <>
      <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
        <BottomSheetPrompt>얼굴이 잘 나온 사진을 올려 주세요</BottomSheetPrompt>
        <BottomSheetSub>
          내 앨범에서 내 얼굴이 또렷하게 나온 사진을 직접 골라 올릴 수 있어요. 올린 사진은 실사 그대로 나중에 낭독
          영상에 쓸 수 있어요.
        </BottomSheetSub>
        <BottomSheetButton onPress={choose(() => album.pick(upload))}>앨범에서 고르기</BottomSheetButton>
      </BottomSheet>
      {album.views}
      <AiBusyOverlay active={isPending} messages={UPLOADING} {...SHORT_WAIT} />
    </>
  )
}

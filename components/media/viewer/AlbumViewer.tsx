import { isVideoUri } from '@/services/media/mediaPaths'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { PhotoViewer } from './PhotoViewer'

type Props = {
  photos: string[]
  isVideo?: (uri: string) => boolean
  /** Which one to begin with; without it the viewer is closed. */
  openAt: number | null
  onClose: () => void
  onRemove: (uri: string) => void
}

/** Shows the photos and videos of an album one by one, and lets the user remove them. */
export function AlbumViewer({ photos, isVideo = isVideoUri, openAt, onClose, onRemove }: Props) {
  const confirmDeleteAlbumPhoto = (index: number) => {
    const uri = photos[index] ?? ''
    const [title, question] = isVideo(uri)
      ? ['동영상 삭제', '이 동영상을 지울까요?']
      : ['사진 삭제', '이 사진을 지울까요?']
    modalAlert(title, question, [
      { text: '취소', style: 'cancel' },
      { text: '삭제', style: 'destructive', onPress: () => onRemove(uri) },
    ])
  }
  return (
    <PhotoViewer
      photos={photos}
      isVideo={isVideo}
      visible={openAt !== null}
      initialIndex={openAt ?? 0}
      onClose={onClose}
      showDownload={false}
      secondaryAction={{ label: '삭제', onPress: confirmDeleteAlbumPhoto }}
    />
  )
}

import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { vs } from '@/components/kit/scale'
import { type GridPhoto, isGridVideo, wholeUriOf } from '@/components/media/grid/gridPhotos'
import { PhotoGrid } from '@/components/media/grid/PhotoGrid'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'

export type LetterPhotosProps = {
  /** From `gridPhotosOf` or `gridPhotosAt`. */
  photos: readonly GridPhoto[]
  /** AI has made them. */
  aiPhotos?: boolean
  showDownload?: boolean
}

/** The viewer that a letter's photos and videos open in, and what opens it at one of them. */
export function usePhotoViewer({ photos, ...options }: LetterPhotosProps) {
  const [openAt, setOpenAt] = useState<number | null>(null)
  const viewer = photos.length > 0 && (
    <PhotoViewer
      {...options}
      photos={photos.map(wholeUriOf)}
      isVideo={uri => photos.some(photo => wholeUriOf(photo) === uri && isGridVideo(photo))}
      visible={openAt !== null}
      initialIndex={openAt ?? 0}
      onClose={() => setOpenAt(null)}
    />
  )
  return { open: setOpenAt, viewer }
}

/** The photos and videos under a letter's body, if it has any. */
export function LetterPhotos(props: LetterPhotosProps) {
  const { open, viewer } = usePhotoViewer(props)
  if (!viewer) return null
  return (
    <>
      <PhotoGrid photos={props.photos} onPress={open} style={styles.grid} />
      {viewer}
    </>
  )
}

const styles = StyleSheet.create({ grid: { marginTop: vs(40) } })

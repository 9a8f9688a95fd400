import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { vs } from '@/components/kit/scale'
import { type GridPhoto, isGridVideo, wholeUriOf } from '@/components/media/grid/gridPhotos'
import { PhotoGrid } from '@/components/media/grid/PhotoGrid'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'

type Props = {
  /** From `gridPhotosOf` or `gridPhotosAt`. */
  photos: readonly GridPhoto[]
  /** AI has made them. */
  aiPhotos?: boolean
  showDownload?: boolean
}

/** The photos and videos under a letter's body, if it has any, and the viewer that they open in. */
export function LetterPhotos({ photos, ...viewer }: Props) {
  const [openAt, setOpenAt] = useState<number | null>(null)
  if (photos.length === 0) return null
  return (
    <>
      <PhotoGrid photos={photos} onPress={setOpenAt} style={styles.grid} />
      <PhotoViewer
        {...viewer}
        photos={photos.map(wholeUriOf)}
        isVideo={uri => photos.some(photo => wholeUriOf(photo) === uri && isGridVideo(photo))}
        visible={openAt !== null}
        initialIndex={openAt ?? 0}
        onClose={() => setOpenAt(null)}
      />
    </>
  )
}

const styles = StyleSheet.create({ grid: { marginTop: vs(40) } })

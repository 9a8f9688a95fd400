/*
 * Shows the album of one self as a grid of three columns, led by a tile that adds to it, and opens
 * a viewer on a tapped picture. The pictures live in the form: adding and removing go through
 * `change`, and only the viewer's position is kept here. An album that could not be loaded shows
 * an error with a retry in place of the grid.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isVideoUri, mapAbsolute } from '../../services/mediaPaths'
import { uploadMany } from '../../services/upload'
import { showToast } from '../../stores/toast'
import { Entry } from '../kit/Entry'
import { ErrorState } from '../kit/ErrorState'
import { useContentWidth, vs } from '../kit/scale'
import { spacing } from '../kit/theme'
import { AddTile, AlbumTile } from '../media/AlbumTiles'
import { AlbumViewer } from '../media/AlbumViewer'
import { pickForAlbum } from '../media/pickForAlbum'
import type { SelfForm } from './useSelfForm'

const GAP = vs(8)

/** The photos and videos that are kept for one of the user's selves. */
export function SelfPageAlbum({ form }: { form: SelfForm }) {
  const { values, change, albumUpload, isUnknown, retry } = form
  const [openAt, setOpenAt] = useState<number | null>(null)
  // Takes off the page's two side margins and the two gaps between three tiles. Rounded down,
  // since a fraction too much would wrap the third tile onto the next row.
  const width = Math.floor((useContentWidth() - 2 * spacing.lg - 2 * GAP) / 3)
  // Photos added to an album that isn't known would take the place of those that lie in it.
  if (isUnknown) return <ErrorState message={'앨범을\n펼치지\n못했어요'} onAction={retry} />

  const addAlbumPhotos = () =>
    albumUpload.start(async () => {
      const picked = await pickForAlbum()
      // Some files may fail while others arrive: those that arrived are kept, and the failed ones
      // are only counted.
      const { urls, failed } = await uploadMany(picked.map(({ uri }) => uri))
      // New pictures come first, and the set keeps the first of two equal addresses: b and d added
      // to a, b give b, d, a. Addresses serve as keys in the grid, so none may appear twice. The
      // gallery is read when the upload ends, which keeps changes made meanwhile.
      if (urls.length > 0) change(({ gallery }) => ({ gallery: [...new Set([...mapAbsolute(urls), ...gallery])] }))
      if (failed > 0) showToast(`${failed}개는 올리지 못했어요`, 'error')
    })
  const remove = (uri: string) => {
    // `openAt` is an index: after the removal it would point at the next picture, or past the end.
    setOpenAt(null)
    change(({ gallery }) => ({ gallery: gallery.filter(each => each !== uri) }))
  }
  return (
    <Entry title="나에게 남길 앨범" hint={'사진과 영상을 모아 두면 앨범이 되어\n편지와 함께 이 나에게 남아요'}>
      <View style={styles.grid}>
        <View style={{ width }}>
          <AddTile isBusy={albumUpload.isUploading} onPress={addAlbumPhotos} />
        </View>
        {values.gallery.map((uri, index) => (
          <View key={uri} style={{ width }}>
            <AlbumTile uri={uri} index={index} isVideo={isVideoUri(uri)} onPress={() => setOpenAt(index)} />
          </View>
        ))}
      </View>
      <AlbumViewer photos={values.gallery} openAt={openAt} onClose={() => setOpenAt(null)} onRemove={remove} />
    </Entry>
  )
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP } })

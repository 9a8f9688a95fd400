/*
 * Shows a self's album as a grid of three columns, with a tile for adding first and a viewer for
 * the pressed picture. Files are uploaded as soon as they are picked, but the gallery changes only
 * in the shared form, so adding and removing take effect on the self when the form is saved.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Entry } from '@/components/kit/fields/Entry'
import { useContentWidth, vs } from '@/components/kit/scale'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { spacing } from '@/components/kit/theme'
import { AddTile, AlbumTile } from '@/components/media/AlbumTiles'
import { pickForAlbum } from '@/components/media/pickForAlbum'
import { AlbumViewer } from '@/components/media/viewer/AlbumViewer'
import { isVideoUri, mapAbsolute } from '@/services/media/mediaPaths'
import { uploadMany } from '@/services/media/upload'
import { showToast } from '@/stores/notices/toast'
import type { SelfForm } from './useSelfForm'

const GAP = vs(8)

/** The photos and videos that are kept for one of the user's selves. */
export function SelfPageAlbum({ form }: { form: SelfForm }) {
  const { values, change, albumUpload, isUnknown, retry } = form
  // The place in the gallery where the viewer opens; null keeps it closed.
  const [openAt, setOpenAt] = useState<number | null>(null)
  // Three tiles and two gaps share the width inside the padding. With a content width of 360,
  // padding of 20 and gaps of 8 this is 304 / 3, floored to 101; rounding up could push the third
  // tile onto the next row.
  const width = Math.floor((useContentWidth() - 2 * spacing.lg - 2 * GAP) / 3)
  // Photos added to an album that isn't known would take the place of those that lie in it.
  if (isUnknown) return <ErrorState message={'앨범을\n펼치지\n못했어요'} onAction={retry} />

  const addAlbumPhotos = () =>
    albumUpload.start(async () => {
      const picked = await pickForAlbum()
      const { urls, failed } = await uploadMany(picked.map(({ uri }) => uri))
      // New pictures go first, and the Set keeps the first of equal addresses: [c, a] added to [a,
      // b] gives [c, a, b]. Addresses must stay unique, as they are the tiles' keys.
      if (urls.length > 0) change(({ gallery }) => ({ gallery: [...new Set([...mapAbsolute(urls), ...gallery])] }))
      // A partial failure keeps what did get uploaded and tells only the number that didn't.
      if (failed > 0) showToast(`${failed}개는 올리지 못했어요`, 'error')
    })
  const remove = (uri: string) => {
    // The viewer closes first, because the same index would point at another picture once this one
    // is gone.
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

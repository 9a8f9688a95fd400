/*
 * Lays out the gallery of the person's form in three columns beside a tile that adds, and opens a
 * viewer on the tile that is pressed. The pictures live in the form, so adding and removing both
 * go through its change; kept here are the layout, the open index and which picks were videos.
 * Scrolling the shared page reveals further tiles, and their heights settle which column they fall
 * into. While hidden it still runs its hooks but draws nothing, so the layout outlives a change of
 * tab.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Entry } from '@/components/kit/fields/Entry'
import { vs } from '@/components/kit/scale'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { Spinner } from '@/components/kit/states/Spinner'
import { AddTile, AlbumTile } from '@/components/media/AlbumTiles'
import { knownRatio, usePhotoRatio } from '@/components/media/photoRatio'
import { pickForAlbum } from '@/components/media/pickForAlbum'
import { AlbumViewer } from '@/components/media/viewer/AlbumViewer'
import type { PersonForm } from '@/components/people/form/usePersonForm'
import { withTexts } from '@/domain/changes'
import { keyedTexts } from '@/domain/keyedTexts'
import { withWa } from '@/domain/korean/koreanParticles'
import { type Masonry, placeTiles } from '@/domain/media/masonry'
import { casualStem, withNimGa } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import { isVideoUri } from '@/services/media/mediaPaths'
import { useAuthStore } from '@/stores/account/auth'
import { showFailure } from '@/stores/notices/failure'
import { type PageScroll, useScrolled } from './pageScroll'

/** The first column begins with the tile that adds. */
const EMPTY: Masonry = { columnOf: new Map(), heights: [1, 0, 0] }

/**
 * A component of its own because usePhotoRatio is a hook: the album mixes photos with videos, and
 * a hook cannot be called for some tiles of a loop and not for others.
 */
const PhotoTile = (tile: { uri: string; index: number; onPress: () => void }) => (
  <AlbumTile {...tile} isVideo={false} ratio={usePhotoRatio(tile.uri)} />
)

type Props = {
  form: PersonForm
  scroll: PageScroll
  /** Hidden, it remembers how its tiles lay. */
  isShown: boolean
}

/** The photos and videos that someone is to be given one day. */
export function PersonAlbum({ form, scroll, isShown }: Props) {
  const { values, change, isPicking, setPicking } = form
  const { gallery } = values
  /** Pets are handed no album, nor are the dead. */
  const staysHere = values.isPet || (form.person !== undefined && hasDied(form.person))
  const called = values.name.trim() ? casualStem(values) : values.isPet ? '이 아이' : '이 사람'
  const me = withNimGa(useAuthStore(({ user }) => user?.name) || '나')
  // Uris the picker said were videos, for those isVideoUri does not recognise from the uri itself.
  const [videos, setVideos] = useState<readonly string[]>([])
  const [placed, setPlaced] = useState(EMPTY)
  // An index into the whole gallery; null keeps the viewer closed.
  const [openAt, setOpenAt] = useState<number | null>(null)

  const { visibleCount, loadingMore, onScroll, reset } = useRevealOnScroll(gallery.length)
  // The tabs share one scroll, so a hidden album has to ignore it or it would reveal tiles nobody
  // sees.
  useScrolled(scroll, event => isShown && onScroll(event))
  const startOver = useEffectEvent(reset)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each showing begins with the first tiles
  useEffect(() => startOver(), [isShown])
  // Must stay below the hooks, which React needs in the same order whether the album is shown or
  // not.
  if (!isShown) return null

  const isVideo = (uri: string) => isVideoUri(uri) || videos.includes(uri)
  // The slice starts at 0, so a tile's index is also its place in the full gallery, which is what
  // the viewer is opened with.
  const tiles = keyedTexts(gallery.slice(0, visibleCount)).map(({ key, text: uri }, index) => ({ key, uri, index }))
  // Heights are in column widths: a photo of ratio 2 counts 0.5, one of ratio 0.5 counts 2.
  // Videos, and photos whose ratio is not known yet, count as squares of 1.
  const masonry = placeTiles(
    placed,
    tiles.map(({ key, uri }) => ({ key, height: isVideo(uri) ? 1 : 1 / (knownRatio(uri) ?? 1) })),
  )
  // Setting state while rendering makes React render again at once. It comes to rest because an
  // unchanged layout must be the same object as before.
  if (masonry !== placed) setPlaced(masonry)

  const addGalleryPhotos = async () => {
    setPicking(true)
    // A failure is shown and then ends like an empty pick, after the busy mark has been taken
    // away.
    const picked = await pickForAlbum().catch(showFailure)
    setPicking(false)
    if (!picked?.length) return
    setVideos([...videos, ...picked.flatMap(({ uri, isVideo }) => (isVideo ? uri : []))])
    const uris = picked.map(({ uri }) => uri)
    // Works on the gallery as it is now, not as it was before the picker opened.
    change(({ gallery }) => ({ gallery: withTexts(gallery, uris) }))
    requestAnimationFrame(scroll.toTabs)
  }
  return (
    <Entry
      title={staysHere ? '함께한 시간의 앨범' : '나중에 전해질 앨범'}
      hint={
        staysHere
          ? `먼 훗날 ${me} 떠난 뒤에도,\n${withWa(called)} 함께한 시간은 이 앨범에 남아요`
          : `먼 훗날 ${me} 떠나도,\n이 사진들은 앨범이 되어 ${called}의 곁에 남아요`
      }
    >
      <View style={styles.columns}>
        {[0, 1, 2].map(column => (
          <View key={column} style={styles.column}>
            {column === 0 && <AddTile isBusy={isPicking} onPress={addGalleryPhotos} />}
            {tiles.map(({ key, ...tile }) => {
              // The columns go through the same tiles and keep their own, so the gallery's order
              // holds from top to bottom within a column.
              if (masonry.columnOf.get(key) !== column) return null
              const open = () => setOpenAt(tile.index)
              return isVideo(tile.uri) ? (
                <AlbumTile key={key} {...tile} isVideo onPress={open} />
              ) : (
                <PhotoTile key={key} {...tile} onPress={open} />
              )
            })}
          </View>
        ))}
      </View>
      {loadingMore && <Spinner size={26} style={styles.more} />}
      <AlbumViewer
        photos={gallery}
        isVideo={isVideo}
        openAt={openAt}
        onClose={() => setOpenAt(null)}
        onRemove={uri => change(({ gallery }) => ({ gallery: withTexts(gallery, [], uri) }))}
      />
    </Entry>
  )
}

const GAP = vs(8)

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: GAP },
  column: { flex: 1, gap: GAP },
  more: { alignSelf: 'center', marginTop: GAP },
})

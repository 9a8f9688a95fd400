/*
 * Measures its own width, shares the tiles out over one or two columns and draws each as a photo
 * or a self-playing video. The first render has no width and so no tiles; the layout event brings
 * them. The placement is kept in state and handed back to `placeTiles` on each render, so that
 * tiles stay in their columns when a shape becomes known later.
 */
import { useId, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { radius } from '@/components/kit/theme'
import { PinchZoom } from '@/components/media/PinchZoom'
import { knownRatio, usePhotoRatio } from '@/components/media/photoRatio'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { type Masonry, placeTiles } from '@/domain/media/masonry'
import { AutoVideoThumb } from './AutoVideoThumb'
import { type GridPhoto, isGridVideo, wholeUriOf } from './gridPhotos'

const GAP = 8
const BADGE_SHARE = 0.37
const LONE_BADGE_MAX = 76
const EMPTY: Masonry = { columnOf: new Map(), heights: [0, 0] }

/**
 * Runs inside a loop, where a hook can't be called, so it takes what is known by now and else 1.
 * Videos are drawn square.
 */
const ratioOf = (photo: GridPhoto) => (isGridVideo(photo) ? 1 : (photo.ratio ?? knownRatio(wholeUriOf(photo)) ?? 1))

/**
 * Each tile has a component of its own, so that the hook can follow a shape that arrives late.
 */
function Photo({ photo, width }: { photo: GridPhoto; width: number }) {
  const aspectRatio = usePhotoRatio(wholeUriOf(photo), photo.ratio) ?? 1
  return <RetryImage uri={photo.uri} fallbackUri={photo.fallbackUri} style={[styles.photo, { width, aspectRatio }]} />
}

type Props = { photos: readonly GridPhoto[]; onPress: (index: number) => void; style?: StyleProp<ViewStyle> }

/** The photos and videos of a letter: one alone at full width, more in two columns in which each keeps its shape. */
export function PhotoGrid({ photos, onPress, style }: Props) {
  // Keeps the turns of this grid's videos apart from those of other grids on screen.
  const group = useId()
  const [width, setWidth] = useState(0)
  const [placed, setPlaced] = useState(EMPTY)

  const isLone = photos.length === 1
  const tileWidth = isLone ? width : (width - GAP) / 2
  // With the index in the key, the same photo twice still makes two tiles.
  const tiles = width > 0 ? photos.map((photo, index) => ({ key: `${index} ${photo.uri}`, photo, index })) : []
  // Heights are in tile widths: a ratio of 0.5 at 100 points gives 2 + 8 / 100 = 2.08.
  const masonry = placeTiles(
    placed,
    tiles.map(({ key, photo }) => ({ key, height: 1 / ratioOf(photo) + GAP / tileWidth })),
  )
  // Set while rendering, so React renders again at once. This ends only because `placeTiles` gives
  // back the same object when nothing has changed.
  if (masonry !== placed) setPlaced(masonry)
  const columns = isLone
    ? [tiles]
    : [0, 1].map(column => tiles.filter(({ key }) => masonry.columnOf.get(key) === column))

  // A lone tile of 300 points would get 111 and is held to 76; one of 100 in a column gets 37.
  const badgeSize = Math.min(BADGE_SHARE * tileWidth, isLone ? LONE_BADGE_MAX : tileWidth)
  const sequential = photos.filter(isGridVideo).length > 1
  const drawTile = ({ key, photo, index }: (typeof tiles)[number]) => {
    const isVideo = isGridVideo(photo)
    const video = { uri: photo.uri, size: tileWidth, badgeSize }
    // Also serves as the pinch overlay, which thus enters no second player into the group.
    const still = isVideo ? <VideoThumb {...video} tile /> : <Photo photo={photo} width={tileWidth} />
    return (
      <PinchZoom key={key} radius={radius.md} renderOverlay={() => still}>
        <TapScale aria-label={`${index + 1}번째 ${isVideo ? '동영상' : '사진'}`} onPress={() => onPress(index)}>
          {isVideo ? <AutoVideoThumb {...video} group={group} order={index} sequential={sequential} /> : still}
        </TapScale>
      </PinchZoom>
    )
  }
  // A reported width of 0 keeps the last known one, or the tiles would vanish.
  return (
    <View
      style={[styles.columns, style]}
      onLayout={({ nativeEvent }) => setWidth(known => nativeEvent.layout.width || known)}
    >
      {columns.map((column, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
        <View key={place} style={styles.column}>
          {column.map(drawTile)}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: GAP },
  column: { flex: 1, gap: GAP },
  photo: { borderRadius: radius.md },
})

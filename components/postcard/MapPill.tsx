import { type DimensionValue, StyleSheet, type ViewProps } from 'react-native'
import { hs, vs } from '@/components/kit/scale'
import type { PostcardSpec } from '@/domain/records/letters/postcard'
import { PlacePill } from './PlacePill'
import { openPlaceInMaps } from './placeMap'

type Props = { postcard: PostcardSpec; maxWidth: DimensionValue; onLayout?: ViewProps['onLayout'] }

/** The place in the upper left corner of a postcard, which opens its map if it has one. */
export function MapPill({ postcard, maxWidth, onLayout }: Props) {
  const { place, noMap } = postcard
  return (
    <PlacePill
      text={place}
      label={`${place} 구글 지도로 보기`}
      onPress={noMap ? undefined : () => openPlaceInMaps(postcard)}
      onLayout={onLayout}
      style={[styles.corner, { maxWidth }]}
    />
  )
}

const styles = StyleSheet.create({ corner: { position: 'absolute', left: hs(10), top: vs(10) } })

import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { Spinner } from '@/components/kit/states/Spinner'
import { radius, useColors } from '@/components/kit/theme'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { thumbCandidate } from '@/services/media/mediaPaths'

/** Opens the picker. Like every tile it is as wide as there is room. */
export function AddTile({ isBusy = false, onPress }: { isBusy?: boolean; onPress: () => void }) {
  const { card, soil } = useColors()
  return (
    <PressCard
      aria-label="사진·영상 추가"
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={onPress}
      style={[styles.tile, styles.add, { backgroundColor: card }]}
    >
      {isBusy ? <Spinner size={26} /> : <FontIcon name="add" size={34} color={soil[700]} />}
    </PressCard>
  )
}

type Props = {
  uri: string
  /** Its place in the album. */
  index: number
  isVideo: boolean
  /** The width of a photo by its height; videos are always square. */
  ratio?: number
  onPress: () => void
}

/** A photo or video of an album. */
export const AlbumTile = ({ uri, index, isVideo, ratio = 1, onPress }: Props) => (
  <PressCard aria-label={`${index + 1}번째 ${isVideo ? '동영상' : '사진'}`} haptic={false} onPress={onPress}>
    {isVideo ? (
      <VideoThumb uri={uri} badgeSize={44} style={styles.tile} />
    ) : (
      <RetryImage uri={thumbCandidate(uri) ?? uri} fallbackUri={uri} style={[styles.tile, { aspectRatio: ratio }]} />
    )}
  </PressCard>
)

const styles = StyleSheet.create({
  tile: { width: '100%', aspectRatio: 1, borderRadius: radius.md },
  add: { alignItems: 'center', justifyContent: 'center' },
})

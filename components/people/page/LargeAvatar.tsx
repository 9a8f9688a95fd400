import { Animated, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useAvatarSpin } from '@/components/kit/motion/spins'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'

type Props = {
  /** What a press does. */
  label: string
  /** Tells one picture from another: the avatar turns when another takes its place. */
  pictureKey: string
  uri: string
  /** Until then a picture that comes just shows. */
  isLoaded?: boolean
  /** Something goes on that the user has to wait for. */
  isBusy: boolean
  disabled: boolean
  onPress: () => void
  onLongPress?: () => void
}

/** The picture at the head of someone's page, where it can be changed. */
export function LargeAvatar({ pictureKey, uri, isLoaded = true, label, isBusy, ...press }: Props) {
  const { soil } = useColors()
  const shown = useAvatarSpin(pictureKey, uri, isLoaded)
  return (
    <PressCard aria-label={label} aria-busy={isBusy} {...press} style={styles.avatar}>
      <Animated.View style={shown.style}>
        <RetryImage uri={shown.uri} style={styles.picture} />
      </Animated.View>
      {isBusy && (
        <View style={[styles.picture, styles.veil]}>
          <Spinner size={42} color="#fff" />
        </View>
      )}
      <View style={[styles.badge, { backgroundColor: soil[400], borderColor: soil[25] }]}>
        <FontIcon name="camera" size={vs(18)} color="#fff" />
      </View>
    </PressCard>
  )
}

const SIZE = vs(144)
const BADGE = vs(38)

const styles = StyleSheet.create({
  avatar: { alignSelf: 'center', width: SIZE, height: SIZE },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  veil: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
})

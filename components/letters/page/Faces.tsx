import { Children, isValidElement, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { ServiceAvatar } from '@/components/kit/pictures/ServiceAvatar'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

const SIZE = vs(52)
const RING = 2.5
const OVERLAP = vs(12)

/** Someone's picture, or the service's bottle. */
export type Picture = { uri: string } | 'service'

export const RoundPicture = ({ picture, size, onLoad }: { picture: Picture; size: number; onLoad?: () => void }) =>
  picture === 'service' ? (
    <ServiceAvatar size={size} />
  ) : (
    <RetryImage uri={picture.uri} onLoad={onLoad} style={{ width: size, height: size, borderRadius: size / 2 }} />
  )

type FaceProps = {
  picture: Picture
  /** Whose it is, for a screen reader. */
  label: string
  onPress?: () => void
  onLoad?: () => void
  /** Lies on it: a badge. */
  children?: ReactNode
}

/** One of `Faces`, ringed in the colour of the page. */
export function Face({ picture, label, onPress, onLoad, children }: FaceProps) {
  const { soil } = useColors()
  const drawn = (
    <>
      <View aria-hidden style={[styles.ring, { backgroundColor: soil[25] }]}>
        <RoundPicture picture={picture} size={SIZE - 2 * RING} onLoad={onLoad} />
      </View>
      {children}
    </>
  )
  return onPress ? (
    <TapScale aria-label={label} activeOpacity={0.7} onPress={onPress}>
      {drawn}
    </TapScale>
  ) : (
    <View accessible role="img" aria-label={label}>
      {drawn}
    </View>
  )
}

/** The people of a letter at the right edge, each half behind the one before. */
export function Faces({ children }: { children: ReactNode }) {
  const faces = Children.toArray(children).filter(isValidElement)
  return (
    <View style={styles.faces}>
      {faces.map((face, place) => (
        <View key={face.key} style={[styles.place, { zIndex: faces.length - place }]}>
          {face}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  faces: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', paddingLeft: OVERLAP },
  place: { marginLeft: -OVERLAP },
  ring: { padding: RING, borderRadius: SIZE / 2 },
})

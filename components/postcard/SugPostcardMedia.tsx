/*
 * Draws a square, rounded picture with a label in its upper left corner. With `onPress`, a clear
 * button covers the whole picture; it comes after the media so that it lies on top and gets the
 * touches.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { hs, vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { PlacePill } from './PlacePill'
import { PostcardMedia } from './PostcardMedia'

type Props = { uri: string; video?: boolean; label: string; onPress?: () => void }

/** The front of a postcard that is suggested, with the words for its place. */
export function SugPostcardMedia({ uri, video, label, onPress }: Props) {
  return (
    <View style={[styles.box, { backgroundColor: useColors().soil[50] }]}>
      <PostcardMedia uri={uri} video={video} />
      {onPress && (
        <Pressable role="button" aria-label="엽서 남기기" onPress={onPress} style={StyleSheet.absoluteFill} />
      )}
      <PlacePill text={label} style={styles.pill} />
    </View>
  )
}

/**
 * The pill lies above the button, so it lets touches through; otherwise a press on the label would
 * do nothing.
 */
const styles = StyleSheet.create({
  box: { aspectRatio: 1, marginTop: vs(12), borderRadius: 12, overflow: 'hidden' },
  pill: { position: 'absolute', top: vs(10), left: hs(10), maxWidth: '70%', pointerEvents: 'none' },
})

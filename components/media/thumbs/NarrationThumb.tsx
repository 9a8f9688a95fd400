/*
 * Layers the tile of a narration video: a plain ground, the poster if there is one, a veil with
 * the estimated percentage while it is being made, and a star on top. The star comes last in the
 * tree so that neither poster nor veil covers it.
 */
import { StyleSheet, View } from 'react-native'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { ThumbVeil } from './ThumbGrid'
import { useNarrationPercent } from './useNarrationPercent'

const SIZE = vs(52)
const STAR = vs(24)

type Props = { posterUrl?: string | null; generating?: boolean; startedAt?: string | null }

/** The tile of a letter's narration video, also while that is being made. */
export function NarrationThumb({ posterUrl, generating = false, startedAt }: Props) {
  const { soil } = useColors()
  const percent = useNarrationPercent(generating, startedAt)
  return (
    <View role="img" aria-label="낭독 영상" collapsable={false} style={[styles.tile, { backgroundColor: soil[100] }]}>
      {!!posterUrl && <RetryImage uri={posterUrl} style={styles.tile} />}
      {generating && <ThumbVeil text={`${percent}%`} textStyle={styles.besideStar} />}
      <View style={styles.star}>
        <SparkleIcon size={STAR} color={SPARKLE_COLOR} />
      </View>
    </View>
  )
}

/**
 * The star is centred on the left edge, with half of it outside the tile, so clipping the tile
 * would cut it. The percentage moves 3 to the right to make up for the half that lies inside.
 */
const styles = StyleSheet.create({
  tile: { width: SIZE, height: SIZE, borderRadius: radius.md },
  besideStar: { left: 3 },
  star: { position: 'absolute', left: -STAR / 2, top: (SIZE - STAR) / 2 },
})

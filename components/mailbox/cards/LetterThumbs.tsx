/*
 * Gathers what a letter carries into one ordered row of tiles: narration, music, pictures and
 * videos, then voice. Narration and music depend on their status, and pending ones count when the
 * caller asks for them. The music tile is built by a separate function, so a card without the grid
 * can show it alone.
 */
import { StyleSheet } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { radius } from '@/components/kit/theme'
import { MusicThumb } from '@/components/media/thumbs/MusicThumb'
import { NarrationThumb } from '@/components/media/thumbs/NarrationThumb'
import { type Thumb, ThumbGrid } from '@/components/media/thumbs/ThumbGrid'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { WaveThumb } from '@/components/media/thumbs/WaveThumb'
import type { Attachment, LetterExtras } from '@/domain/records/letters/media'

export type Enclosure = Pick<Attachment, 'type' | 'url' | 'thumbUrl'>

function PictureThumb({ picture: { type, url, thumbUrl } }: { picture: Enclosure }) {
  if (type === 'video') return <VideoThumb uri={url} tile />
  // An empty `thumbUrl` counts as missing and the full picture is used at once. The fallback is
  // given when there is a thumbnail, since otherwise it would repeat the same address.
  return <RetryImage uri={thumbUrl || url} fallbackUri={thumbUrl && url} style={styles.picture} />
}

export function musicThumbOf({ musicStatus, musicStartedAt, musicWave }: LetterExtras, withPending = false) {
  const isComposing = withPending && musicStatus === 'pending'
  // Pending music without `withPending` ends here too, as does a letter with no music.
  if (!isComposing && musicStatus !== 'done') return null
  return <MusicThumb generating={isComposing} startedAt={musicStartedAt} wave={musicWave} />
}

type Props = {
  letter: LetterExtras
  enclosures: readonly Enclosure[]
  /** A narration or song that is still being made has a tile too. */
  withPending?: boolean
}

/** A tile for everything that a letter carries besides its words. */
export function LetterThumbs({ letter, enclosures, withPending = false }: Props) {
  const { narrationStatus, narrationVideoUrl, narrationPosterUrl, narrationStartedAt } = letter
  const isNarrating = withPending && narrationStatus === 'pending'

  const thumbs: Thumb[] = []
  // A finished narration also needs its video's address; a pending one is shown without it.
  if (isNarrating || (narrationStatus === 'done' && narrationVideoUrl)) {
    const node = (
      <NarrationThumb posterUrl={narrationPosterUrl} generating={isNarrating} startedAt={narrationStartedAt} />
    )
    thumbs.push({ key: 'narration', node })
  }
  const music = musicThumbOf(letter, withPending)
  if (music) thumbs.push({ key: 'music', node: music })
  // Recordings are set apart because they have no picture to show.
  const pictures = enclosures.filter(({ type }) => type !== 'audio')
  thumbs.push(...pictures.map((picture, i) => ({ key: `m${i}`, node: <PictureThumb picture={picture} /> })))
  // Fewer pictures than enclosures means that at least one is a recording. However many there are,
  // they share one tile: five enclosures with two recordings give `m0` to `m2` and a single
  // `voice`.
  if (pictures.length < enclosures.length) thumbs.push({ key: 'voice', node: <WaveThumb /> })

  // An empty letter returns `false`, so the grid's margin and minimum height take no room. A
  // greeting card gets one row, other letters up to two.
  return thumbs.length > 0 && <ThumbGrid items={thumbs} maxRows={letter.card ? 1 : 2} gap={vs(5)} style={styles.grid} />
}

const styles = StyleSheet.create({
  // The first row has its room before the grid knows how many tiles fit.
  grid: { marginTop: vs(12), minHeight: vs(52) },
  picture: { width: vs(52), height: vs(52), borderRadius: radius.md },
})

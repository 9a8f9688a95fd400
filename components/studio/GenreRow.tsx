/*
 * Lets the user pick a genre or seasonal events for a song, in a row of chips that folds with the
 * music option. The choice itself belongs to the caller: a press hands a changed wish to `onWish`,
 * and the chips are coloured from the wish that comes back. The component's own state is the fold,
 * with `reveal` for how far it is open and `isDrawn` for whether it is rendered at all.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, type TextStyle, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { Text } from '@/components/kit/text/Text'
import { lightColors, radius, spacing, useColors } from '@/components/kit/theme'
import type { MusicEventChip, MusicGenre } from '@/data/music/musicGenres'
import { type MediaWish, withEventToggled, withGenre } from '@/domain/studio/mediaOffer'
import { activeMusicEvents, eventToastText, orderGenres } from '@/domain/studio/musicChips'
import { loadRecentMusicGenres, useRecentMusicGenres } from '@/stores/letters/recentMusicGenres'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { SnowChipLayer } from './SnowChipLayer'

const CHIP_HEIGHT = vs(46)
/**
 * A fixed number, because the fold animates its height up to it and clips what lies beyond. The
 * extra leaves space around the chips.
 */
const ROW_HEIGHT = CHIP_HEIGHT + vs(20)

type ChipProps = {
  label: string
  isChosen: boolean
  fill: string
  textStyle: TextStyle
  onPress: () => void
  /** Drawn between fill and label. */
  children?: ReactNode
}

const Chip = ({ label, isChosen, fill, textStyle, onPress, children }: ChipProps) => (
  <BounceChip active={isChosen}>
    <PressCard role="radio" aria-checked={isChosen} onPress={onPress} style={[styles.chip, { backgroundColor: fill }]}>
      {children}
      <Text style={[styles.label, textStyle]}>{label}</Text>
    </PressCard>
  </BounceChip>
)

type Props = { wish: MediaWish; onWish: (wish: MediaWish) => void }

/** What a song is to sound like. The row unfolds while music is ticked. */
export function GenreRow({ wish, onWish }: Props) {
  const { musicOn, musicGenre, musicEvents } = wish
  const { card, sage, soil, stone, white } = useColors()
  const { recent } = useRecentMusicGenres()
  // Worked out once on mounting, so the chips don't change under the finger when the date does.
  const [events] = useState(() => activeMusicEvents(new Date()))
  useEffect(() => {
    loadRecentMusicGenres()
  }, [])

  // Starts fully open if music is already ticked, so the row doesn't unfold on first sight.
  const [reveal] = useState(() => new Animated.Value(musicOn ? 1 : 0))
  // Once it has folded away the row is gone, also for keys and screen readers, and the next one begins at its start.
  const [isDrawn, setDrawn] = useState(musicOn)
  // Set during rendering, so React renders again at once and the row is there when the unfolding
  // starts. Folding is the reverse: the row stays until the animation has ended.
  if (musicOn && !isDrawn) setDrawn(true)
  useEffect(() => {
    // Height is a layout property, which the native driver can't animate.
    const timing = { toValue: musicOn ? 1 : 0, duration: 280, easing: Easing.out(Easing.cubic), useNativeDriver: false }
    const folding = Animated.timing(reveal, timing)
    folding.start(({ finished }) => {
      // A stopped animation reports `finished` as false. If music is ticked again halfway through
      // folding, the old animation therefore can't take the row away.
      if (finished) setDrawn(musicOn)
    })
    // The next animation goes on from where `reveal` stands, so a quick change of mind doesn't
    // make the row jump.
    return () => folding.stop()
  }, [musicOn, reveal])
  // Comes after the hooks, which have to run in the same order on each rendering.
  if (!isDrawn) return null

  const genreChip = ({ key, label }: MusicGenre) => {
    // Any chosen event takes the mark from the genre, even though `musicGenre` may still be set in
    // the wish.
    const isChosen = key === musicGenre && musicEvents.length === 0
    const resting = { color: recent.includes(key) ? soil[900] : stone[400] }
    return (
      <Chip
        key={key}
        label={label}
        isChosen={isChosen}
        fill={isChosen ? sage[500] : soil[25]}
        textStyle={isChosen ? { color: white, fontWeight: 600 } : resting}
        onPress={() => onWish(withGenre(wish, key))}
      />
    )
  }
  const eventChip = (event: MusicEventChip) => {
    const isChosen = musicEvents.includes(event.key)
    const toggle = () => {
      onWish(withEventToggled(wish, event.key))
      // `isChosen` is still the state before the press, so the toast comes on choosing an event
      // and not on giving it up.
      if (!isChosen) showToast(eventToastText(event), 'info', LONG_TOAST_MS)
    }
    return (
      <Chip
        key={event.key}
        label={event.label}
        isChosen={isChosen}
        // On the grey accent of the dark theme its colour could not be read.
        fill={isChosen ? lightColors.sage[500] : event.color}
        textStyle={{ color: isChosen ? event.color : event.textColor, fontWeight: 600 }}
        onPress={toggle}
      >
        {event.snow && <SnowChipLayer height={CHIP_HEIGHT} active={musicOn} />}
      </Chip>
    )
  }

  // The first genre leads, the events follow, then the remaining genres.
  const genres = orderGenres(recent).map(genreChip)
  const height = reveal.interpolate({ inputRange: [0, 1], outputRange: [0, ROW_HEIGHT] })
  // Touches are cut off as soon as music is unticked, so a chip can't be pressed while the row
  // folds away.
  return (
    <Animated.View style={[styles.fold, { height, opacity: reveal, pointerEvents: musicOn ? 'auto' : 'none' }]}>
      <FadingRow color={card}>
        <View role="radiogroup" aria-label="음악 장르" collapsable={false} style={styles.chips}>
          {genres[0]}
          {events.map(eventChip)}
          {genres.slice(1)}
        </View>
      </FadingRow>
    </Animated.View>
  )
}

/**
 * The negative margin of `fold` and the padding of `chips` cancel out: the row scrolls from edge
 * to edge, yet its first chip lines up with the content around it.
 */
const styles = StyleSheet.create({
  fold: { overflow: 'hidden', marginHorizontal: -spacing.lg },
  chips: { flexDirection: 'row', gap: vs(6), height: ROW_HEIGHT, paddingTop: vs(6), paddingHorizontal: spacing.lg },
  chip: {
    justifyContent: 'center',
    height: CHIP_HEIGHT,
    paddingHorizontal: vs(18),
    borderRadius: radius.full,
    overflow: 'hidden',
  },
  label: { fontSize: 16, fontWeight: 500 },
})

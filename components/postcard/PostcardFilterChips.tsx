/*
 * Offers the postcard filters as a sideways row of radio chips, each with a small copy of the
 * picture drawn through its filter. It keeps no choice of its own: `value` decides which chip is
 * marked, and `onChange` reports the id that was pressed. For a video, one poster is made and
 * shared by all chips, which show a plain ground until it is there.
 */
import { Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { usePoster } from '@/components/media/thumbs/usePoster'
import { POSTCARD_FILTERS, type PostcardFilter } from '@/domain/postcard/filters'
import { FilterFrame } from './FilterFrame'
import { usePosterMs } from './VideoPoster'

const SIDE = vs(60)
/**
 * The ring stands out from the thumbnail by this width, and the row has the same padding at its
 * top, where the scroll view would otherwise cut it off.
 */
const RING = 2
const POSTER_QUALITY = 0.5

type ChipProps = { filter: PostcardFilter; preview: string | null; isChosen: boolean; onChange: (id: string) => void }

function FilterChip({ filter: { id, label }, preview, isChosen, onChange }: ChipProps) {
  const { soil, stone } = useColors()
  return (
    <Pressable role="radio" aria-label={label} aria-checked={isChosen} onPress={() => onChange(id)} style={styles.chip}>
      <FilterFrame filter={id} style={[styles.thumbnail, { backgroundColor: soil[100] }]}>
        {preview && <RetryImage uri={preview} style={styles.thumbnail} />}
      </FilterFrame>
      {isChosen && <View style={[styles.mark, { borderColor: soil[900] }]} />}
      <Text
        numberOfLines={1}
        style={[styles.label, { color: stone[500] }, isChosen && { color: soil[900], fontFamily: fonts.semibold }]}
      >
        {label}
      </Text>
    </Pressable>
  )
}

type Props = {
  uri: string
  video?: boolean
  /** The id of the chosen filter, which may be "none". */
  value: string
  /**
   * Pressing the chip that is already chosen reports its id again, so the handler must cope with a
   * repeat.
   */
  onChange: (id: string) => void
  style?: StyleProp<ViewStyle>
}

/** The filters to choose from, each shown on the postcard's own picture. */
export function PostcardFilterChips({ uri, video, value, onChange, style }: Props) {
  // A hook can't be skipped for photos, so they pass null here and use their own uri as the
  // preview.
  const poster = usePoster(video ? uri : null, usePosterMs(uri), POSTER_QUALITY)
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      accessibilityLabel="필터"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.row, style]}
      contentContainerStyle={styles.chips}
    >
      {POSTCARD_FILTERS.map(filter => (
        <FilterChip
          key={filter.id}
          filter={filter}
          preview={video ? poster : uri}
          isChosen={filter.id === value}
          onChange={onChange}
        />
      ))}
    </ScrollView>
  )
}

/**
 * The negative margin widens the row by `spacing.lg` on both sides, and the same padding inside
 * brings the first chip back into line while the others can scroll to the edge. With a SIDE of 60,
 * `mark` is 64 wide and begins 2 outside the thumbnail; its radius grows by 2 as well, so the
 * curves run parallel. Its translucent ground also darkens the chosen picture.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0, marginHorizontal: -spacing.lg },
  chips: { paddingHorizontal: spacing.lg, paddingTop: RING, gap: vs(6) },
  chip: { width: SIDE, gap: vs(6) },
  thumbnail: { width: SIDE, height: SIDE, borderRadius: vs(12) },
  mark: {
    position: 'absolute',
    top: -RING,
    left: -RING,
    width: SIDE + 2 * RING,
    height: SIDE + 2 * RING,
    borderRadius: vs(12) + RING,
    borderWidth: RING,
    backgroundColor: 'rgba(0,0,0,0.28)',
  },
  label: { fontFamily: fonts.medium, fontSize: fv(13), lineHeight: fv(13) + 4, textAlign: 'center' },
})

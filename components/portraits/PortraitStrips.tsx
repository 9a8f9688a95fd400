/*
 * Draws two horizontal rows of photos under a shared heading: large cards that snap into the
 * middle, and small tiles that mark the favourites. Neither row keeps state or changes a photo; a
 * press only reports a position to the parent. Both fill an empty row with placeholders of the
 * usual size, so the layout keeps its height.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { hs, pv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, radius, SPARKLE_COLOR, spacing, useColors } from '@/components/kit/theme'
import { VaultRow } from '@/components/media/vault/VaultRow'
import type { PortraitHistoryItem } from '@/domain/records/account/portrait'

/**
 * Serves both as the gap between the cards and as part of the snap interval. If the two differed,
 * each further card would stop a little more off centre.
 */
const CARD_GAP = hs(14)
/**
 * The numbers are the keys of the placeholder tiles, and tile 0 alone carries a word. Screen
 * readers skip them all.
 */
const EMPTY_TILES = [0, 1, 2, 3, 4]

/**
 * The words take all the width that is left, which pushes `children` to the right edge. A `false`
 * child, as from `hasChoice &&`, draws nothing.
 */
function Heading({ title, line, children }: { title: string; line: string; children?: ReactNode }) {
  const { soil, stone } = useColors()
  return (
    <View style={styles.heading}>
      <View style={styles.words}>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
        <Text style={[styles.line, { color: stone[500] }]}>{line}</Text>
      </View>
      {children}
    </View>
  )
}

/**
 * `place` is an index into the `photos` given to that strip, not into the whole record, so the
 * parent has to look it up in the same list.
 */
type Props = { photos: PortraitHistoryItem[]; onOpen: (place: number) => void }

/** The photos that narration videos are made with, large. */
export function FavoriteStrip({ photos, onOpen, onReorder }: Props & { onReorder: () => void }) {
  const { card, soil, stone } = useColors()
  const width = useContentWidth()
  // At a width of 390 the side is 250, unless `vs(300)` is less. The row's padding is then (390 -
  // 250) / 2 = 70, which centres the first card, and each snap of 250 plus the gap brings the next
  // one to the same spot.
  const side = Math.min(Math.round(0.64 * width), vs(300))
  // Shared by the photos and the empty card, so the first photo takes exactly the place of the
  // placeholder.
  const square = [styles.card, { width: side, height: side }]
  // A single photo leaves nothing to choose or reorder, so the button and the visible default mark
  // are left out. Its spoken label still calls it the default, since that depends on the position
  // alone.
  const hasChoice = photos.length > 1
  return (
    <View>
      <Heading
        title="자주 쓰는 사진"
        line={hasChoice ? '영상을 만들 때 이 중에서 골라요' : '낭독 영상에 쓰는 사진이에요'}
      >
        {hasChoice && (
          <TapScale
            aria-label="자주 쓰는 사진 순서 바꾸기"
            onPress={onReorder}
            style={[styles.reorder, { backgroundColor: card }]}
          >
            <FontIcon name="swap-horizontal" size={20} color={soil[900]} />
          </TapScale>
        )}
      </Heading>
      <VaultRow
        snapToInterval={side + CARD_GAP}
        decelerationRate="fast"
        contentContainerStyle={{
          gap: CARD_GAP,
          paddingHorizontal: Math.max(spacing.lg, Math.round((width - side) / 2)),
        }}
      >
        {photos.map(({ id, url }, place) => (
          <PressCard
            key={id}
            aria-label={place === 0 ? '기본 사진' : `자주 쓰는 사진 ${place + 1}`}
            onPress={() => onOpen(place)}
          >
            <RetryImage uri={url} fallbackUri={url} style={square} />
            {place === 0 && hasChoice && <Text style={styles.pill}>기본</Text>}
          </PressCard>
        ))}
        {photos.length === 0 && (
          <View style={[square, styles.centred, { backgroundColor: card }]}>
            <Text style={[styles.none, { color: stone[500] }]}>
              {'자주 쓰는 사진이 아직 없어요\n위에서 만들거나 올려 보세요'}
            </Text>
          </View>
        )}
      </VaultRow>
    </View>
  )
}

/** All kept photos, small. */
export function ArchiveStrip({ photos, onOpen }: Props) {
  const { card, sage, stone } = useColors()
  // The favourite's frame lies over the tile instead of giving the image a border, so marked and
  // unmarked tiles keep the same size. Its check takes the fixed `colors`, not those of the hook,
  // because the badge beneath it has a fixed colour too.
  return (
    <View>
      <Heading
        title={photos.length ? `보관함 ${photos.length}` : '보관함'}
        line="눌러서 크게 보고, 자주 쓰는 사진에 담아 두세요"
      />
      <VaultRow>
        {photos.map(({ id, url, favorite }, place) => (
          <PressCard
            key={id}
            aria-label={`보관함 사진 ${place + 1}${favorite ? ', 자주 씀' : ''}`}
            onPress={() => onOpen(place)}
          >
            <RetryImage uri={url} style={styles.tile} />
            {favorite && (
              <View style={[StyleSheet.absoluteFill, styles.frame, { borderColor: sage[500] }]}>
                <View style={[styles.badge, styles.centred]}>
                  <BoldCheck size={13} color={colors.soil[900]} />
                </View>
              </View>
            )}
          </PressCard>
        ))}
        {photos.length === 0 &&
          EMPTY_TILES.map(place => (
            <View key={place} aria-hidden style={[styles.tile, styles.centred, { backgroundColor: card }]}>
              {place === 0 && <Text style={[styles.line, { color: stone[500] }]}>보관함</Text>}
            </View>
          ))}
      </VaultRow>
    </View>
  )
}

/**
 * Built once when the module loads. Whatever comes from a hook, such as the card's side or the
 * colours of `useColors`, is therefore added inline where it is used.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', marginTop: pv(8), marginBottom: pv(14) },
  words: { flex: 1, gap: 2 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: 700 },
  line: { fontSize: 14, lineHeight: 20 },
  reorder: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  card: { borderRadius: vs(28) },
  none: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
  pill: {
    position: 'absolute',
    top: vs(14),
    left: vs(14),
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: radius.full,
    fontSize: 13,
    fontWeight: 700,
    color: colors.soil[900],
    backgroundColor: SPARKLE_COLOR,
  },
  tile: { width: vs(80), height: vs(80), borderRadius: radius.lg },
  frame: { alignItems: 'flex-end', justifyContent: 'flex-end', padding: 4, borderWidth: 2, borderRadius: radius.lg },
  badge: { width: 20, height: 20, borderRadius: 10, backgroundColor: SPARKLE_COLOR },
})

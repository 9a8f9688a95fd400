/*
 * Lays out one group of the write menu as a heading and tiles in rows of even width. `WayTiles`
 * works out how many tiles go in a row, and each `Tile` derives its width from that. A press hands
 * the whole way back to the owner; nothing is begun here.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'

/** A way to begin a letter. */
export type Way = {
  /** Read out first. */
  title: string
  /** What is reported in place of the title. */
  reported?: string
  /** Stands under the title on a large tile, and in its place on a small one. */
  name?: string
  icon: ImageSourcePropType
  /**
   * May be async, but the type gives the caller no result to wait for.
   */
  begin: () => void
}

type TileProps = { way: Way; isLarge: boolean; perRow: number; onPress: () => void }

/**
 * A small tile shows the name alone, so the label adds the title for screen readers. Without a
 * name there is no label, and the title shown speaks for itself.
 */
function Tile({ way: { title, name, icon }, isLarge, perRow, onPress }: TileProps) {
  const { soil } = useColors()
  // The widths of a full row add up to 80%, which leaves room for the gaps, and `flexGrow` fills
  // the rest. Seven ways make four per row at 20% each: a fifth would need 100% plus gaps and
  // wraps, so the rows hold four and three. A single way counts as two per row, but grows to the
  // full width.
  return (
    <PressCard
      tension
      aria-label={name && `${title} ${name}`}
      onPress={onPress}
      style={[isLarge ? styles.large : styles.small, { flexBasis: `${80 / perRow}%`, backgroundColor: soil[25] }]}
    >
      <ThemedImage aria-hidden source={icon} style={isLarge ? styles.largeIcon : styles.smallIcon} />
      <View style={styles.words}>
        {isLarge && name && <Text style={[styles.title, { color: soil[600] }]}>{title}</Text>}
        <Text style={[isLarge ? styles.largeName : [styles.title, styles.centred], { color: soil[900] }]}>
          {name ?? title}
        </Text>
      </View>
    </PressCard>
  )
}

type Props = { heading: string; ways: Way[]; isLarge?: boolean; onChoose: (way: Way) => void }

/** A group of the write menu. */
export function WayTiles({ heading, ways, isLarge = false, onChoose }: Props) {
  const { soil } = useColors()
  // Two rows, however many ways there are: the menu must fit a low screen.
  const perRow = Math.max(2, Math.ceil(ways.length / 2))
  // The title is the key of a tile, so no two ways of a group may share one.
  return (
    <View style={styles.group}>
      <Text role="heading" aria-level={2} style={[styles.heading, { color: soil[700] }]}>
        {heading}
      </Text>
      <View style={styles.tiles}>
        {ways.map(way => (
          <Tile key={way.title} way={way} isLarge={isLarge} perRow={perRow} onPress={() => onChoose(way)} />
        ))}
      </View>
    </View>
  )
}

/**
 * In a large tile `row-reverse` puts the icon, which comes first in the tree, at the far end,
 * behind the words. `words` may shrink, so that long text wraps instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  group: { gap: pv(10) },
  heading: { fontSize: 15, lineHeight: 22, fontWeight: 600, marginHorizontal: vs(6) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(8) },
  large: {
    flexGrow: 1,
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: radius.xl,
    paddingVertical: pv(16),
    paddingLeft: vs(18),
    paddingRight: vs(12),
  },
  small: {
    flexGrow: 1,
    alignItems: 'center',
    gap: pv(6),
    borderRadius: radius.xl,
    paddingVertical: pv(14),
    paddingHorizontal: vs(4),
  },
  largeIcon: { width: vs(44), height: vs(44) },
  smallIcon: { width: vs(42), height: vs(42) },
  words: { flexShrink: 1 },
  title: { fontSize: 15, lineHeight: 21, fontWeight: 500, letterSpacing: -0.3 },
  centred: { textAlign: 'center' },
  largeName: { fontFamily: fonts.letterBold, fontSize: fv(25), lineHeight: fv(36), letterSpacing: -1 },
})

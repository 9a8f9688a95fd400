/*
 * Draws a menu card from a list of row descriptions, and gives out the sizes and text styles that
 * other cards can share. `MenuCard` passes each row whole to three parts: the icon in front, the
 * body with the value and its suffix, and the end with chip, pictures and chevron. Each part picks
 * the fields it needs, so a row is described by data alone. None of them keeps state of its own
 * here.
 */
import type { ComponentProps, ReactNode, Ref } from 'react'
import {
  Animated,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { ThemedImage } from '@/components/kit/pictures/ThemedImage'
import { pv, SCREEN_SCALE, vs } from '@/components/kit/scale'
import { SkeletonDots } from '@/components/kit/states/Skeleton'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, spacing, type ThemeColors, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { veluOnColor } from '@/domain/wallet/veluColor'
import { toAbsolute } from '@/services/media/mediaPaths'

const MENU_FONT_SIZE = 18
export const MENU_ICON_SIZE = 24
export const MENU_ROW_PAD_X = 16
export const MENU_ICON_GAP = 10
const BADGE = 24 * SCREEN_SCALE

export const MENU_TEXT = { fontSize: MENU_FONT_SIZE, fontWeight: 500, letterSpacing: -0.3 } as const
export const valueSuffixTextStyle = ({ stone }: ThemeColors) => ({ ...MENU_TEXT, color: stone[200] })

/** What all cards of the tab share, so that they line up. */
export const MENU_CARD = { marginHorizontal: spacing.lg, marginBottom: 14, borderRadius: radius.lg, ...CARD_SHADOW }

type Glyph = ComponentProps<typeof FontIcon>['name']

export type MenuRow = {
  /** Tells the row from the others of its card, and is its text unless there is a `value`. */
  title: string
  /**
   * Shown in place of the title; an empty string counts as a value too and doesn't fall back to
   * the title.
   */
  value?: string
  /** One of these stands first: a picture, a glyph, or whatever else. */
  image?: ImageSourcePropType
  glyph?: Glyph
  icon?: ReactNode
  /** Sets the glyph on a tile, and a small line under the title. */
  tile?: { color: string; backgroundColor: string; sub: string }
  /**
   * Goes before the colour that `soon` would give.
   */
  valueColor?: string
  valueFontFamily?: string
  /** Sets what follows the first space of the value apart, in a style of its own. */
  valueSplit?: { gap: number; style?: TextStyle }
  /** The room on both sides of the value's first "·". */
  valueDotGap?: number
  /**
   * A string is set in the suffix style; anything else is drawn as it is, so text in it must bring
   * its own `Text`.
   */
  valueSuffix?: ReactNode
  /** A coin that spins before the value. */
  badge?: { label: string; color?: string }
  /** A pill at the end, which warns unless it says that something is sealed. */
  chip?: { label: string; isSealed?: boolean }
  /**
   * A path may stand here once, as it is the key of its picture.
   */
  rightImageUris?: string[]
  /** Not offered yet. */
  soon?: boolean
  onPress?: () => void
  rowRef?: Ref<View>
}

/** The suffix of a row whose figures have not come. */
export const PendingSuffix = () => <SkeletonDots textStyle={valueSuffixTextStyle(useColors())} />

/** Holds a suffix that is no text, without making its row taller. */
export const DrawnSuffix = ({ children }: { children: ReactNode }) => <View style={styles.drawn}>{children}</View>

/**
 * A coin with a colour of its own also gets a label colour worked out from it; otherwise both come
 * from the theme.
 */
function SpinningBadge({ label, color }: { label: string; color?: string }) {
  const { green, soil } = useColors()
  // Transforms build on one another in order, so the perspective has to stand before the turn for
  // the turn to look deep.
  const transform = [{ perspective: 800 }, useIconSpinLoop(2, 800)]
  return (
    <Animated.View style={[styles.badge, { backgroundColor: color ?? green[600], transform }]}>
      <Text style={[styles.badgeLabel, { color: color ? veluOnColor(color) : soil[900] }]}>{label}</Text>
    </Animated.View>
  )
}

function Value({ title, value = title, valueSplit, valueDotGap, style }: MenuRow & { style: StyleProp<TextStyle> }) {
  // No space gives -1 + 1 = 0, which skips the split below. In '12 통' the space is at 2, so this
  // is 3 and the pieces are '12 ' and '통'.
  const afterSpace = value.indexOf(' ') + 1
  const dot = value.indexOf('·')
  if (valueSplit && afterSpace > 0) {
    return (
      <View style={styles.pieces}>
        <Text style={style}>{value.slice(0, afterSpace)}</Text>
        <Text style={[style, { marginLeft: valueSplit.gap }, valueSplit.style]}>{value.slice(afterSpace)}</Text>
      </View>
    )
  }
  // Reached when no split was made: '3·5' has its dot at 1 and becomes '3', '·' and '5'. Later
  // dots stay in the last piece, and spaces beside the dot stay too, adding to the gap.
  if (valueDotGap === undefined || dot < 0) return <Text style={style}>{value}</Text>
  return (
    <View style={styles.pieces}>
      <Text style={style}>{value.slice(0, dot)}</Text>
      <Text style={[style, { marginHorizontal: valueDotGap }]}>·</Text>
      <Text style={style}>{value.slice(dot + 1)}</Text>
    </View>
  )
}

/**
 * The first that is there wins: image, then glyph, then icon. A tile changes the look of a glyph
 * alone.
 */
function RowIcon({ image, glyph, icon, tile }: MenuRow) {
  const { soil } = useColors()
  if (image) return <ThemedImage source={image} resizeMode="contain" style={styles.icon} />
  // `!!` turns an empty string into false, as React Native fails on text that stands outside a
  // `Text`.
  if (!glyph) return !!icon && <View style={[styles.icon, styles.centred]}>{icon}</View>
  if (!tile) return <FontIcon name={glyph} size={MENU_ICON_SIZE} color={soil[600]} />
  return (
    <View style={[styles.tile, styles.centred, { backgroundColor: tile.backgroundColor }]}>
      <FontIcon name={glyph} size={19} color={tile.color} />
    </View>
  )
}

/**
 * An empty suffix is left out altogether, as even an empty `Text` would take the column gap after
 * the value. The small line hangs on `tile` and not on the glyph, so it would show beside an image
 * too.
 */
function RowBody(row: MenuRow) {
  const colors = useColors()
  const { tile, badge, soon, valueColor, valueFontFamily: fontFamily, valueSuffix: suffix } = row
  const color = valueColor ?? colors.soil[soon ? 700 : 900]
  return (
    <>
      {badge && <SpinningBadge {...badge} />}
      <View style={styles.body}>
        <View style={[styles.line, { columnGap: vs(badge ? 5 : 9) }]}>
          <Value {...row} style={[MENU_TEXT, styles.shrinks, { color, fontFamily }]} />
          {typeof suffix === 'string'
            ? suffix !== '' && <Text style={valueSuffixTextStyle(colors)}>{suffix}</Text>
            : suffix}
        </View>
        {tile && <Text style={[styles.sub, { color: colors.stone[500] }]}>{tile.sub}</Text>}
      </View>
    </>
  )
}

/**
 * A row with `soon` can't be pressed, so a note takes the place of its chevron; chip and pictures
 * stand before either.
 */
function RowEnd({ chip, rightImageUris, soon }: MenuRow) {
  const { amber, sage, soil, stone } = useColors()
  const tone = chip?.isSealed ? sage : amber
  return (
    <>
      {chip && <Text style={[styles.chip, { color: tone[700], backgroundColor: tone[100] }]}>{chip.label}</Text>}
      {rightImageUris?.map(path => (
        <RetryImage key={path} uri={toAbsolute(path)} style={styles.thumbnail} />
      ))}
      {soon ? (
        <Text style={[styles.chip, { color: soil[700], backgroundColor: soil[25] }]}>곧 제공</Text>
      ) : (
        <FontIcon name="chevron-forward" size={18} color={stone[300]} />
      )}
    </>
  )
}

/** One card of the 나 tab's menu. */
export function MenuCard({ items }: { items: MenuRow[] }) {
  // The title is the key, so two rows of a card can't share one, even where a `value` hides it.
  // The hairline is drawn above each row but the first, so none lies at the card's edges.
  const { card, hairline } = useColors()
  return (
    <View style={[MENU_CARD, styles.card, { backgroundColor: card }]}>
      {items.map((row, place) => (
        <Pressable
          key={row.title}
          ref={row.rowRef}
          role="button"
          disabled={row.soon}
          onPress={() => {
            // Felt on a row without `onPress` too, but not on one with `soon`, which is disabled.
            tapHaptic()
            row.onPress?.()
          }}
          style={({ pressed }) => [
            styles.row,
            place > 0 && { borderTopWidth: 1, borderColor: hairline },
            pressed && styles.pressed,
          ]}
        >
          <RowIcon {...row} />
          <RowBody {...row} />
          <RowEnd {...row} />
        </Pressable>
      ))}
    </View>
  )
}

/**
 * The body takes the room that is left, which puts the end of each row at the card's right side
 * whatever the length of the value.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: pv(4) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: MENU_ICON_GAP,
    paddingVertical: pv(18),
    paddingHorizontal: MENU_ROW_PAD_X,
  },
  pressed: { opacity: 0.7 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  icon: { width: MENU_ICON_SIZE, height: MENU_ICON_SIZE },
  tile: { width: 36, height: 36, borderRadius: 10 },
  body: { flex: 1, gap: 2 },
  // A suffix that doesn't fit beside its value goes below it.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', rowGap: 4 },
  pieces: { flexDirection: 'row', alignItems: 'center' },
  shrinks: { flexShrink: 1 },
  sub: { fontSize: 13 },
  drawn: { alignSelf: 'center', height: 20, flexDirection: 'row', alignItems: 'center' },
  badge: { width: BADGE, height: BADGE, borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
  badgeLabel: { fontSize: 11, fontWeight: 700 },
  chip: { fontSize: 12, fontWeight: 600, paddingVertical: 4, paddingHorizontal: 9, borderRadius: radius.full },
  thumbnail: { width: vs(24), height: vs(24), borderRadius: 8 },
})

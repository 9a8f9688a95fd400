/*
 * Draws the outline of the chosen shape over the crop square, and the row in which a shape is
 * chosen. Both use the same path data, drawn in a square of 100 by 100 units. ShapeRow keeps no
 * choice of its own: it reports a press, and the owner passes the chosen shape back to both.
 */
import { useId } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { ClipPath, Defs, Path, Svg } from 'react-native-svg'
import { Text } from '@/components/kit/text/Text'
import { selectionHaptic } from '@/device/system/haptics'
import { HW_SHAPES, HW_SQUARE, type StickerShape } from '@/formats/handwritten/shapes'

export const CROP_GROUND = '#0D0E10'
const WHITE = '#FFFFFF'
const MARGIN = 8
const RING = 2
/**
 * With the even-odd rule, this larger square followed by a shape leaves all but the shape. It must
 * reach past the margin, or the ring would be cut.
 */
const BEYOND_THE_SQUARE = 'M-50,-50H150V150H-50Z'

/** Lies over a square of that side: dims what the shape cuts off, and draws a ring just outside it. */
export function ShapeOutline({ shape: { d }, side }: { shape: StickerShape; side: number }) {
  // Two outlines on screen need different clip ids; other signs than word characters are dropped
  // because the id stands within url(#…).
  const outside = `outside${useId().replace(/\W/g, '')}`
  // Path units per screen pixel. For a side of 200 it is 0.5, so the view starts at -4 and is 108
  // long, shown 216 pixels wide. The stroke is 2 units or 4 pixels wide, and the clip leaves its
  // outer 2.
  const unit = 100 / side
  const [start, length] = [-MARGIN * unit, 100 + 2 * MARGIN * unit]
  return (
    <View style={styles.outline}>
      <Svg width={side + 2 * MARGIN} height={side + 2 * MARGIN} viewBox={`${start} ${start} ${length} ${length}`}>
        <Defs>
          <ClipPath id={outside}>
            <Path d={BEYOND_THE_SQUARE + d} clipRule="evenodd" />
          </ClipPath>
        </Defs>
        <Path d={HW_SQUARE.d + d} fill="rgba(0,0,0,0.6)" fillRule="evenodd" />
        <Path
          d={d}
          fill="none"
          stroke={WHITE}
          strokeWidth={2 * RING * unit}
          strokeLinejoin="round"
          clipPath={`url(#${outside})`}
          clipRule="evenodd"
        />
      </Svg>
    </View>
  )
}

/** The shapes that a photo can be cut to. */
export function ShapeRow({ chosen, onChoose }: { chosen: StickerShape; onChoose: (shape: StickerShape) => void }) {
  return (
    <ScrollView
      role="radiogroup"
      accessibilityLabel="모양"
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {HW_SHAPES.map(shape => {
        // Compared by identity: an equal copy of a shape would leave none marked.
        const isChosen = shape === chosen
        const choose = () => {
          selectionHaptic()
          onChoose(shape)
        }
        return (
          <Pressable key={shape.id} role="radio" aria-checked={isChosen} onPress={choose} style={styles.choice}>
            <View style={[styles.tile, isChosen && styles.chosenTile]}>
              <Svg width={30} height={30} viewBox="0 0 100 100">
                <Path d={shape.d} fill={isChosen ? CROP_GROUND : WHITE} />
              </Svg>
            </View>
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{shape.label}</Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

/**
 * The negative offsets put the path's origin on the corner of the crop square. The outline lets
 * touches through to the drag handlers below. The row grows to centre its shapes when they fit,
 * and scrolls when they don't.
 */
const styles = StyleSheet.create({
  outline: { position: 'absolute', top: -MARGIN, left: -MARGIN, pointerEvents: 'none' },
  scroller: { flexGrow: 0 },
  row: { flexGrow: 1, justifyContent: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 8 },
  choice: { alignItems: 'center', gap: 6 },
  tile: {
    width: 54,
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: '#282A2E',
  },
  chosenTile: { backgroundColor: WHITE },
  label: { fontSize: 12, lineHeight: 16, fontWeight: 500, color: '#A6ABB2' },
  chosenLabel: { color: WHITE },
})

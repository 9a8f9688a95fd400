/*
 * Lets the user pick an emoji from category pages that lie side by side in one wide strip, with a
 * row of chips above it. A single index, held by the sheet, drives both halves: a chip press or a
 * swipe reports a new index through `onTurn`, and the chips and the strip then follow it. Both
 * take their pages from `CATS` in the same order, so a place in one is a place in the other.
 */
import { useEffect, useState } from 'react'
// An emoji is a picture here: the kit's Text would scale it with the user's text size.
import { Animated, Text as PlatformText, Pressable, StyleSheet, View } from 'react-native'
import { MailFilterChip, useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { useContentWidth } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { spacing, useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { CATS } from '@/data/emoji/emojiStickers'
import { CLIPPED } from '@/device/drawing/clipped'
import { DRAGGABLE } from '@/device/input/touch/draggable'
import { tapHaptic } from '@/device/system/haptics'
import { useStripSwipe } from './useStripSwipe'

const COLUMNS = 8
/**
 * The fullest category sets the height for all, so the sheet does not jump when another one is
 * turned to. With 30 emoji as the longest list, 30 / 8 = 3.75 gives 4 rows.
 */
const ROWS = Math.ceil(Math.max(...CATS.map(({ emoji }) => emoji.length)) / COLUMNS)
const GRID_TOP = 16

type Categories = { index: number; onTurn: (index: number) => void }

function Tabs({ index, onTurn }: Categories) {
  const { card, soil } = useColors()
  const chips = useMailChipStyles()
  // The background comes last in the list, so it wins over one set by the shared chip styles.
  const look = { ...chips, chip: [...chips.chip, { backgroundColor: soil[25] }] }
  const row = useAutoScrollChip()
  // Chips can be scrolled to only once the row has been laid out. The first content size sets
  // this, which runs the effect again for the index shown at the start.
  const [isLaidOut, setLaidOut] = useState(false)
  useEffect(() => {
    // The key must be the same text that `onChipLayout` gets below: the place of the chip, not its
    // name.
    if (isLaidOut) row.scrollToChip(String(index), 2 * spacing.lg, true)
  }, [row, index, isLaidOut])
  return (
    <View style={styles.tabs}>
      <FadingRow
        ref={row.scrollRef}
        role="radiogroup"
        color={card}
        contentContainerStyle={[chips.filterRowInner, styles.tabRow]}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={() => setLaidOut(true)}
      >
        {CATS.map(({ name }, place) => (
          <View key={name} onLayout={row.onChipLayout(String(place))}>
            <MailFilterChip
              s={look}
              chipLabel={name}
              count={0}
              active={place === index}
              onPress={() => onTurn(place)}
            />
          </View>
        ))}
      </FadingRow>
    </View>
  )
}

function Grid({ index, onTurn, onPick }: Categories & Pick<Props, 'onPick'>) {
  const [size, measure] = useMeasuredSize()
  // Stands in until the first layout is measured, so that the strip and its cells have a size from
  // the first render.
  const expectedWidth = useContentWidth() - 2 * spacing.lg
  const width = size?.width ?? expectedWidth
  // Cells are as high as a column is wide: a width of 328 gives 41, and the grid is then `ROWS` *
  // 41 + 16 high.
  const side = width / COLUMNS
  const swipe = useStripSwipe({ index, count: CATS.length, width, onTurn })
  const pick = (emoji: string) => {
    tapHaptic()
    onPick(emoji)
  }
  // The outer view stays still, clips the strip and takes the swipes, while the strip within it
  // moves. All categories stay mounted, so those out of sight are hidden from screen readers and
  // taken out of the tab order.
  return (
    <View style={[CLIPPED, DRAGGABLE, { height: ROWS * side + GRID_TOP }]} onLayout={measure} {...swipe.panHandlers}>
      <Animated.View style={[styles.strip, { width: CATS.length * width }, swipe.style]}>
        {CATS.map(({ name, emoji }, place) => (
          <View key={name} aria-hidden={place !== index} style={[styles.category, { width }]}>
            {emoji.map(one => (
              <Pressable
                key={one}
                role="button"
                tabIndex={place === index ? 0 : -1}
                onPress={() => pick(one)}
                style={[styles.cell, { height: side }]}
              >
                <PlatformText allowFontScaling={false} style={styles.emoji}>
                  {one}
                </PlatformText>
              </Pressable>
            ))}
          </View>
        ))}
      </Animated.View>
    </View>
  )
}

type Props = { visible: boolean; onClose: () => void; onPick: (emoji: string) => void }

/** The emoji that can be stuck on a page. It opens where it was last left; its owner closes it after a pick. */
export function EmojiStickerSheet({ visible, onClose, onPick }: Props) {
  // Kept outside the children of `BottomSheet`, so it does not depend on whether they stay mounted
  // while the sheet is closed.
  const [index, setIndex] = useState(0)
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false}>
      <BottomSheetPrompt>스티커로 붙일 이모지를 골라요</BottomSheetPrompt>
      <Tabs index={index} onTurn={setIndex} />
      <Grid index={index} onTurn={setIndex} onPick={onPick} />
    </BottomSheet>
  )
}

/**
 * The top padding of `strip` is the `GRID_TOP` that `Grid` adds to its height; with only one of
 * them changed, the last row would be cut or leave a gap.
 */
const styles = StyleSheet.create({
  tabs: { marginHorizontal: -spacing.lg },
  tabRow: { paddingHorizontal: spacing.lg },
  strip: { flexDirection: 'row', paddingTop: GRID_TOP },
  category: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  // A hair under an eighth, or rounding would push the last cell of a row into the next.
  cell: { width: `${99.9 / COLUMNS}%`, alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: 30, lineHeight: 38, color: '#000000', includeFontPadding: false },
})

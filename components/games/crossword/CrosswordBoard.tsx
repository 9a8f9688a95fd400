/*
 * Lays out the crossword between the top of the screen and the pill, with the clue of the selected
 * word. It works out the largest cell that fits below the clue; if that is under the minimum, clue
 * and grid go side by side. The size that fits the chosen layout is held between MIN_CELL and
 * MAX_CELL and passed to the grid. The summary does the same sizing without a clue, down to the
 * button.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { BALANCE_BAR_H, BUTTON_BOTTOM, useBarPlace } from '@/components/games/kit/barPlace'
import { INK } from '@/components/games/kit/GameScaffold'
import { HINT_CHIP_H, HintChip } from '@/components/games/kit/HintChip'
import { PopIn } from '@/components/games/kit/PopIn'
import { FLIP_PILL_H } from '@/components/kit/buttons/FlipPill'
import { FONT_SCALE, gv, useContentWidth } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useWindowSize } from '@/device/drawing/windowSize'
import { gridBounds } from '@/domain/games/crosswordCells'
import { clamp } from '@/domain/math/clamp'
import type { CrosswordWord } from '@/domain/records/wallet/games'
import { CELL_GAP, CrosswordGrid, DEEP_VIOLET } from './CrosswordGrid'

const SIDE = 24
const MIN_CELL = gv(28)
const MAX_CELL = 64
/** Two lines are kept for the long clue, so that the cells keep their size from word to word. */
const CLUE_H = HINT_CHIP_H + 6 + Math.round(52 * FONT_SCALE)
const DIRECTIONS = { across: '가로', down: '세로' }

/** The side of `count` cells that fill a length. */
const cellFor = (length: number, count: number) => Math.floor((length - CELL_GAP * (count - 1)) / count)

/**
 * A done word's hint is made transparent instead of being removed, so the grid below does not
 * move.
 */
function Clue({
  word: { dir, n, hint, length, hintText, done },
  isBeside,
}: {
  word: CrosswordWord
  isBeside: boolean
}) {
  return (
    <View aria-live="polite" collapsable={false} style={[styles.clue, isBeside && styles.clueBeside]}>
      <HintChip text={`${DIRECTIONS[dir]} ${n} · ${hint} · ${length}글자`} color={DEEP_VIOLET} />
      {!!hintText && <Text style={[styles.hint, isBeside && styles.smallHint, done && styles.unseen]}>{hintText}</Text>}
    </View>
  )
}

/**
 * The cell size is worked out here, so callers can't pass it, and a selected word, optional for
 * the grid, is required.
 */
type Props = Omit<ComponentProps<typeof CrosswordGrid>, 'cell'> & { selected: CrosswordWord }

/** The clue above the grid; beside it where a small phone's keyboard leaves no room for that. */
export function CrosswordBoard(grid: Props) {
  const width = useContentWidth() - 2 * SIDE
  const { safeTop, pillTop } = useBarPlace()
  const { rows, cols } = gridBounds(grid.words)
  // From the free height go the top offset, the clue and a margin of 10 above and below the grid.
  const cellBelow = cellFor(pillTop - safeTop - gv(84) - CLUE_H - 2 * gv(10), rows)
  const isBeside = cellBelow < MIN_CELL
  const top = safeTop + (isBeside ? BALANCE_BAR_H : gv(84))
  // Beside the clue the grid gets the full height but half the width. The smaller of the two sizes
  // counts, so that both rows and columns fit.
  const fitting = isBeside
    ? Math.min(cellFor(pillTop - top - 8, rows), cellFor(width / 2, cols))
    : Math.min(cellBelow, cellFor(width, cols))
  return (
    <View style={[styles.board, isBeside && styles.boardBeside, { top, height: pillTop - top }]}>
      <Clue word={grid.selected} isBeside={isBeside} />
      <PopIn bounciness={14} style={isBeside ? undefined : styles.below}>
        <CrosswordGrid {...grid} cell={clamp(fitting, MIN_CELL, MAX_CELL)} />
      </PopIn>
    </View>
  )
}

/**
 * Passing neither a selected word nor a press handler leaves the grid with no marked cells and its
 * presses disabled.
 */
export function CrosswordSummary({ words }: { words: CrosswordWord[] }) {
  const { rows, cols } = gridBounds(words)
  const top = useBarPlace().safeTop + gv(100)
  // The button's upper edge, counted from the bottom of the window; 20 more are kept free above
  // it.
  const buttonTop = useWindowSize().height - BUTTON_BOTTOM - FLIP_PILL_H
  const cell = Math.min(cellFor(useContentWidth() - 2 * SIDE, cols), cellFor(buttonTop - top - 20, rows))
  return (
    <PopIn bounciness={14} style={[styles.board, styles.summary, { top }]}>
      <CrosswordGrid words={words} cell={clamp(cell, MIN_CELL, MAX_CELL)} />
    </PopIn>
  )
}

/**
 * The reversed row puts the clue on the right although it comes first in the tree, which keeps it
 * first for screen readers. The automatic margins centre the grid in the height left under the
 * clue.
 */
const styles = StyleSheet.create({
  board: { position: 'absolute', left: SIDE, right: SIDE, alignItems: 'center', pointerEvents: 'box-none' },
  boardBeside: { flexDirection: 'row-reverse', left: 12, right: 12, gap: 10 },
  below: { marginVertical: 'auto' },
  summary: { pointerEvents: 'none' },
  clue: { alignItems: 'center', gap: 6, pointerEvents: 'none' },
  clueBeside: { flex: 1 },
  hint: { fontSize: 18, lineHeight: 26, textAlign: 'center', color: INK, opacity: 0.85 },
  smallHint: { fontSize: 15, lineHeight: 21 },
  unseen: { opacity: 0 },
})

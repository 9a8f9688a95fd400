/*
 * Draws a crossword from its words alone: their cells are collected, merged where words cross and
 * placed by their distance from the grid's bounds. What a cell shows is decided in a fixed order:
 * a revealed letter, then a typed one of the selected word, then the number of a word that begins
 * there. Font sizes come from the cell's side, so one value scales the whole grid.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { INK } from '@/components/games/kit/GameScaffold'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { colors, fonts } from '@/components/kit/theme'
import { CROSSWORD_COLOR } from '@/domain/games/chargeContents'
import { type Cell, cellKey, cellsOfWord, gridBounds, revealedCells } from '@/domain/games/crosswordCells'
import type { CrosswordWord } from '@/domain/records/wallet/games'
import { deepShadeOf } from '@/domain/wallet/shades'

export const CELL_GAP = 4
export const DEEP_VIOLET = deepShadeOf(CROSSWORD_COLOR)

type Props = {
  words: CrosswordWord[]
  /** The side of a cell. */
  cell: number
  selected?: CrosswordWord
  /** Shown in the cells of the selected word. */
  typed?: string
  /**
   * Without it all cells are disabled and the grid is just a picture.
   */
  onCellPress?: (cell: Cell) => void
}

export function CrosswordGrid({ words, cell, selected, typed = '', onCellPress }: Props) {
  // What stands in a cell follows the cell's size, not the user's text size.
  const fontScale = useEffectiveFontScale()
  const { minR, minC, rows, cols } = gridBounds(words)
  const revealed = revealedCells(words)
  // The selected word's cells in reading order; a letter's position in the typed text is its index
  // here. A done word has none, so nothing typed is drawn into it.
  const active = selected && !selected.done ? cellsOfWord(selected).map(cellKey) : []
  const numbers = new Map(words.map(({ r, c, n }) => [cellKey([r, c]), n]))
  // Keyed by place, so a cell shared by two words is drawn once.
  const cells = new Map(words.flatMap(cellsOfWord).map(place => [cellKey(place), place]))
  const step = cell + CELL_GAP
  // Text is enlarged by the font scale when drawn, so it is divided out first: a cell of 50 at a
  // scale of 1.4 gets 28 / 1.4 = 20, which appears as 28.
  const letter = { fontFamily: fonts.letter, fontSize: (0.56 * cell) / fontScale }

  const contentOf = (key: string) => {
    const known = revealed.get(key)
    // Letters of words that were not guessed are shown too, but faintly.
    if (known) return { text: known.ch, style: { ...letter, color: INK, opacity: known.right ? 1 : 0.3 } }
    // Typed letters count from the word's first cell, known cells included: a known letter is what
    // its cell shows, yet the typed one still takes up that position. Outside the word the index
    // is -1, which finds no letter.
    const guessed = [...typed][active.indexOf(key)]
    if (guessed) return { text: guessed, style: { ...letter, color: DEEP_VIOLET } }
    return { text: numbers.get(key) ?? '', style: [styles.number, { fontSize: Math.max(12, 0.42 * cell) / fontScale }] }
  }
  // The last cell has no gap after it: 5 columns of 50 with gaps of 4 are 5 * 54 - 4 = 266 wide.
  return (
    <View style={{ width: cols * step - CELL_GAP, height: rows * step - CELL_GAP }}>
      {[...cells].map(([key, [row, column]]) => {
        const { text, style } = contentOf(key)
        return (
          <Pressable
            key={key}
            role="button"
            aria-label={`${row - minR + 1}행 ${column - minC + 1}열 ${text}`.trim()}
            disabled={!onCellPress}
            onPress={() => onCellPress?.([row, column])}
            style={[
              styles.cell,
              active.includes(key) && styles.active,
              {
                left: (column - minC) * step,
                top: (row - minR) * step,
                width: cell,
                height: cell,
                borderRadius: Math.max(5, 0.16 * cell),
              },
            ]}
          >
            <Text style={style}>{text}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  cell: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 2px 6px rgba(13,11,9,0.1), 0 0 1px rgba(13,11,9,0.25)',
  },
  active: { backgroundColor: '#E9E0FF' },
  number: { fontFamily: fonts.medium, color: 'rgba(26,29,33,0.4)' },
})

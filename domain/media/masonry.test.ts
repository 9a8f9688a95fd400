/*
 * Checks where tiles land by drawing the three columns as text, with the keys of one column side
 * by side.
 */
import { type Masonry, placeTiles } from './masonry'

const EMPTY: Masonry = { columnOf: new Map(), heights: [1, 0, 0] }

/** Places each batch, such as "a:2 b:1" (key and height), after the one before, and draws the columns. */
function draw(...batches: string[]) {
  let masonry = EMPTY
  let keys: string[] = []
  for (const batch of batches) {
    const tiles = batch.split(' ').map(tile => ({ key: tile.charAt(0), height: Number(tile.slice(2)) }))
    masonry = placeTiles(masonry, tiles)
    // Only the last batch is drawn, although columnOf still knows the tiles that are gone.
    keys = tiles.map(({ key }) => key)
  }
  return [0, 1, 2].map(column => keys.filter(key => masonry.columnOf.get(key) === column).join('')).join(' ')
}

// In the first case, a goes to column 1, the first of the two lowest, b to 2, and c to 0 once all
// stand at 1.
test.each([
  ['equal tiles lie in rows, after the one that adds', ['a:1 b:1 c:1 d:1 e:1'], 'c ad be'],
  ['a low column is filled first', ['a:3 b:1 c:0.5 d:1 e:1'], 'ce a bd'],
  ['a new tile in front moves no other', ['a:1 b:1 c:1', 'd:1 a:1 b:1 c:1'], 'c da b'],
  ['a shape that is learned later moves nothing either', ['a:1 b:1 c:1', 'a:9 b:9 c:9 d:1'], 'c ad b'],
  ['what was removed leaves its room', ['a:5 b:1 c:1', 'b:1 c:1 d:1 e:1'], 'ce  bd'],
])('%s', (_, batches, columns) => expect(draw(...batches)).toBe(columns))

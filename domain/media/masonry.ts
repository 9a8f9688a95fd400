/** Tiles of different heights in columns of the same width. */
export type Masonry = {
  /** The column of each tile that was ever placed, by its key. */
  columnOf: ReadonlyMap<string, number>
  /** How high the columns have grown, in tile widths. */
  heights: readonly number[]
}

/** Gives each new tile to the lowest column. One that has its column keeps it, so that nothing jumps to another. */
export function placeTiles(masonry: Masonry, tiles: readonly { key: string; height: number }[]): Masonry {
  const columnOf = new Map(masonry.columnOf)
  let { heights } = masonry
  for (const { key, height } of tiles) {
    if (columnOf.has(key)) continue
    const lowest = heights.indexOf(Math.min(...heights))
    columnOf.set(key, lowest)
    heights = heights.map((grown, column) => (column === lowest ? grown + height : grown))
  }
  return heights === masonry.heights ? masonry : { columnOf, heights }
}

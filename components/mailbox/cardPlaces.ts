type Keyed = { key: string }

/**
 * Where each card of a list lies beneath the first: by its height once it was drawn, until then by a `guess`. So the list
 * has its whole length from the start, and reaches any card at once.
 */
export function createCardPlaces(guess: number) {
  const heights = new Map<string, number>()
  let stacked: { items: readonly Keyed[]; tops: number[] } | null = null

  const stack = (items: readonly Keyed[]) => {
    let top = 0
    const bottoms = items.map(({ key }) => {
      top += heights.get(key) ?? guess
      return top
    })
    return { items, tops: [0, ...bottoms] }
  }
  return {
    /** A card on a hidden screen has no height, which says nothing about it. */
    measure: (key: string, height: number) => {
      if (height === 0 || height === (heights.get(key) ?? guess)) return
      heights.set(key, height)
      stacked = null
    },
    placeOf: (items: readonly Keyed[], index: number) => {
      if (stacked?.items !== items) stacked = stack(items)
      const [offset = 0, next = offset] = stacked.tops.slice(index, index + 2)
      return { offset, length: next - offset }
    },
  }
}

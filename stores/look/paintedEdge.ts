import { create } from 'zustand'

type PaintedEdgeStore = {
  /** How many in front paint down to the window's edge. */
  painters: number
  /** Gives what ends it. */
  paint: () => () => void
}

export const usePaintedEdgeStore = create<PaintedEdgeStore>()(set => {
  const add = (count: number) => set(({ painters }) => ({ painters: painters + count }))
  return {
    painters: 0,
    paint: () => {
      add(1)
      return () => add(-1)
    },
  }
})

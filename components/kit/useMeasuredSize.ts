import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

export type Size = { width: number; height: number }

/**
 * The size of a view that is given the handler; null until it has one. Changes under a px are left out: where a view
 * stands decides how it is rounded to the screen's pixels, and one that moves by its own size would never come to rest.
 */
export function useMeasuredSize() {
  const [size, setSize] = useState<Size | null>(null)
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout
    if (width <= 0 || height <= 0) return
    setSize(known =>
      known && Math.abs(known.width - width) < 1 && Math.abs(known.height - height) < 1 ? known : { width, height },
    )
  }
  return [size, measure] as const
}

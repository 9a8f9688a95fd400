import type { ReactNode } from 'react'
import { type MovingStyle, MovingView } from '@/device/drawing/movingView'

// What the icons are put together from. Whatever else a piece is given is its style.

const PLACED = { position: 'absolute', left: 0, top: 0 } as const

/** A square that holds other pieces. */
export function Box({ size, children, ...style }: MovingStyle & { size: number; children?: ReactNode }) {
  return <MovingView style={{ ...PLACED, width: size, height: size, ...style }}>{children}</MovingView>
}

/** A filled rectangle. */
export function Bar({ color, ...style }: MovingStyle & { color: string }) {
  return <MovingView style={{ ...PLACED, backgroundColor: color, ...style }} />
}

export function Ring({ size, stroke, color, ...style }: MovingStyle & { size: number; stroke: number; color: string }) {
  return <Box size={size} borderRadius={size / 2} borderWidth={stroke} borderColor={color} {...style} />
}

/** The place of a level bar whose middle lies at a point; turning it about that point makes any other line. */
export const centredAt = (x: number, y: number, width: number, height: number) => ({
  left: x - width / 2,
  top: y - height / 2,
  width,
  height,
})

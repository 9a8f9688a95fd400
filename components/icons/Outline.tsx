import type { ReactNode } from 'react'
import Svg from 'react-native-svg'
import { GRID, GRID_STROKE } from './geometry'

type Props = {
  size: number
  left?: number
  top?: number
  color: string
  /** The side and the stroke, in the units of the shapes. */
  grid?: number
  stroke?: number
  children: ReactNode
}

/** A square in which shapes are drawn with a round pen, and not filled. */
export function Outline({ size, left = 0, top = 0, color, grid = GRID, stroke = GRID_STROKE, children }: Props) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox={`0 0 ${grid} ${grid}`}
      style={{ position: 'absolute', left, top }}
      fill="none"
      stroke={color}
      strokeWidth={stroke}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </Svg>
  )
}

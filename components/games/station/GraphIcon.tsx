/*
 * Draws a four-point line chart that plays once as it appears. One progress value from `useReveal`
 * is split into three phases, and every point's position is computed from them on each render.
 */
import { Easing } from 'react-native'
import Svg, { Circle, Polyline } from 'react-native-svg'
import { useReveal } from '@/components/kit/motion/useReveal'
import { clamp } from '@/domain/math/clamp'

const DRAW_MS = 1500
const DRAW_AFTER_MS = 250
/**
 * Final places in a square of 20 units. The x values double as React keys, so they must differ.
 */
const POINTS = [
  [1.9, 14],
  [6.7, 9.3],
  [12.4, 11.8],
  [18.1, 6.1],
] as const
const easeOut = Easing.out(Easing.cubic)
const easeOutBack = Easing.out(Easing.back(1.5))

/** A small chart that draws itself as it appears: a dot spreads into four, which jump to their heights. */
export function GraphIcon({ color }: { color: string }) {
  const progress = useReveal(DRAW_MS, DRAW_AFTER_MS) / DRAW_MS
  // Gives the share of one phase that has passed: at a progress of 0.35, `within(0.15, 0.55)` is
  // 0.5. The clamp keeps it at 0 before and 1 after.
  const within = (from: number, to: number) => clamp((progress - from) / (to - from), 0, 1)
  // The dot grows, then the points part sideways, then they rise. The last easing goes briefly
  // past 1, so the points overshoot their heights before settling.
  const [shown, spread, risen] = [easeOut(within(0, 0.15)), easeOut(within(0.15, 0.55)), easeOutBack(within(0.55, 1))]
  // Every point starts at 10,10. With a spread of 0.875 the first is at 10 - 8.1 × 0.875 = 2.91,
  // still at height 10 until `risen` leaves 0.
  const points = POINTS.map(([x, y]) => ({ key: x, cx: 10 + (x - 10) * spread, cy: 10 + (y - 10) * risen }))
  return (
    <Svg width={22} height={22} viewBox="-1 -1 22 22">
      {shown > 0 && (
        <Polyline
          points={points.map(({ cx, cy }) => `${cx},${cy}`).join(' ')}
          fill="none"
          stroke={color}
          strokeWidth={1.7}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
      {points.map(({ key, cx, cy }) => (
        <Circle key={key} cx={cx} cy={cy} r={2 * shown} fill={color} />
      ))}
    </Svg>
  )
}

import { useEffect, useId, useState } from 'react'
import type { Animated } from 'react-native'
import { Circle, ClipPath, Defs, G, Path, Polygon, Rect, Svg } from 'react-native-svg'
import { clamp } from '@/domain/math/clamp'

const BODY =
  'M219.18,244.79c-3.8-7.75-2.3-17.43,4.51-23.64,7.48-6.82,19.12-6.92,26.71-.22,8.75,7.72,9.06,21.08,.93,29.21-6.22,6.22-15.5,7.49-22.98,3.82l-106.01,106.01,186.84-54.91-.08-.08c-6.34-31.39-.39-65.72,17.48-95.59l-62.81-62.81c-29.87,17.87-64.2,23.81-95.59,17.48l-.08-.08-54.91,186.84,106.01-106.01Z'
const CAP = '339.9 208.16 264.98 133.24 297.4 85.84 387.3 175.74 339.9 208.16'
const FRONT_FACES =
  'M223.69,221.16c.28-.25,.58-.48,.87-.72l-56.39-56.39h0l-.08-.08-54.91,186.84,106.01-106.01c-3.8-7.75-2.3-17.43,4.51-23.64Z M309.17,305.06l-56.46-56.46c-.43,.53-.89,1.04-1.39,1.54-6.22,6.22-15.5,7.49-22.98,3.82l-106.01,106.01,186.84-54.91h0Z'

/** Puts the origin on the pen's point, and x along its axis. */
const ALONG_THE_PEN = 'translate(122.33 359.97) rotate(-45)'
const FILL_MAX = 180
const REACH = 400

/** Redraws only itself while it rises. */
function Ink({ color, progress }: { color: string; progress?: Animated.Value }) {
  const [level, setLevel] = useState(progress ? 0 : 1)
  useEffect(() => {
    const listener = progress?.addListener(({ value }) => setLevel(clamp(value, 0, 1)))
    return () => progress?.removeListener(listener ?? '')
  }, [progress])
  const x = level * FILL_MAX - REACH
  return <Rect x={x} y={-REACH} width={REACH} height={2 * REACH} fill={color} transform={ALONG_THE_PEN} />
}

type Props = {
  size?: number
  /** The colours of the ink, of the pen, and of a disc behind it. */
  velu: string
  base: string
  bg?: string
  /** How far the ink has risen from the point: begins at 0, and ends at 1. Without it the tip is full. */
  veluProgress?: Animated.Value
}

/** The writing agent's sign: the tip of a pen. */
export function YelmIcon({ size = 30, velu, base, bg, veluProgress }: Props) {
  const id = useId()
  return (
    <Svg width={size} height={size} viewBox="0 0 473.14 473.14" aria-hidden>
      <Defs>
        <ClipPath id={id}>
          <Path d={FRONT_FACES} />
        </ClipPath>
      </Defs>
      {bg && <Circle cx={236.57} cy={236.57} r={236.07} fill={bg} />}
      <Path d={BODY} fill={base} />
      <Polygon points={CAP} fill={base} />
      <G clipPath={`url(#${id})`}>
        <Ink color={velu} progress={veluProgress} />
      </G>
    </Svg>
  )
}

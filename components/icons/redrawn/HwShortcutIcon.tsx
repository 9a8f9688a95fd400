import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { eio } from '@/components/icons/eases'
import { useFrameValue } from './useFrameValue'

const STROKE =
  'M129.68,44.41s13.21-19.84,21.45-26.82,25.08-10.56,2.54,38.86c-22.75,49.87,25.92,3.81,48.1-19.29C229.59,8.18,217.97,0,200.87,15.56c-38.74,35.26-44.86,89.83,26.67,36.17'
/** The stroke's length, and the side of the square around it. */
const LEN = 362
const SIDE = 112
const PEN_PX = 2.2
const WRITING_MS = 1200
/** A shorter stroke would only be the dot of its round end. */
const SHOWN_FROM = 0.004

type Props = { size: number; color: string; show: boolean; playKey?: unknown }

/** A pen stroke that writes itself when it is shown, and again whenever `playKey` changes. */
export function HwShortcutIcon({ size, color, show, playKey }: Props) {
  const [progress] = useState(() => new Animated.Value(0))
  const written = useFrameValue(progress)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key is the sign to write again
  useEffect(() => {
    if (!show) return
    Animated.timing(progress, { toValue: 1, duration: WRITING_MS, easing: eio, useNativeDriver: false }).start()
    return () => progress.setValue(0)
  }, [progress, show, playKey])
  return (
    <Svg width={size} height={size} viewBox={`122.6 -12.7 ${SIDE} ${SIDE}`}>
      {written > SHOWN_FROM && (
        <Path
          d={STROKE}
          fill="none"
          stroke={color}
          strokeWidth={(PEN_PX * SIDE) / size}
          strokeLinecap="round"
          strokeLinejoin="round"
          strokeDasharray={[LEN, LEN]}
          strokeDashoffset={LEN * (1 - written)}
        />
      )}
    </Svg>
  )
}

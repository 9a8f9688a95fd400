import { Animated } from 'react-native'
import { type IconProps, LINE_PX } from '@/components/icons/geometry'
import type { TimelineMotion } from '@/components/icons/motions'
import { through } from './keyframes'
import { Bar } from './pieces'

type Props = Pick<IconProps, 'motion' | 'top' | 'color'> & { width: number }

const outAndBack = ({ e, c }: TimelineMotion, way: number) => through(Animated.subtract(e, c), [0, 1], [0, way])

/** A line that splits into two, each `reach` away, and closes again. */
export function OneLineIcon({ motion, reach, ...line }: Props & { reach: number }) {
  return [-reach, reach].map(way => (
    <Bar key={way} {...line} left={1} height={LINE_PX} transform={[{ translateY: outAndBack(motion, way) }]} />
  ))
}

/** A tick of `height` that runs along a line and back. */
export function AliveIcon({ motion, height, ...line }: Props & { height: number }) {
  return (
    <>
      <Bar {...line} left={1} height={LINE_PX} />
      <Bar
        left={1}
        top={line.top + (LINE_PX - height) / 2}
        width={LINE_PX}
        height={height}
        color={line.color}
        transform={[{ translateX: outAndBack(motion, line.width - LINE_PX) }]}
      />
    </>
  )
}

/*
 * Paints a band along one edge of its parent, running from the solid colour to full transparency.
 * `edge` decides both where the band is pinned and which way the gradient runs, and touches pass
 * through to what lies beneath.
 */
import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg'

/**
 * Each gradient starts at the edge it is named after, where the stop is opaque: for `right`, x
 * runs from 1 to 0.
 */
const DIRECTIONS = {
  left: { x1: 0, y1: 0, x2: 1, y2: 0 },
  right: { x1: 1, y1: 0, x2: 0, y2: 0 },
  top: { x1: 0, y1: 0, x2: 0, y2: 1 },
  bottom: { x1: 0, y1: 1, x2: 0, y2: 0 },
}

type Props = { edge: keyof typeof DIRECTIONS; size: number; color: string }

/** Lets what moves beneath it come out of the colour around a box: full at the edge, nothing towards the middle. */
export function EdgeFade({ edge, size, color }: Props) {
  // Two fades can be mounted at once, and the fill finds its gradient by id, so each needs its
  // own.
  const id = useId()
  const band = edge === 'left' || edge === 'right' ? [styles.side, { width: size }] : [styles.line, { height: size }]
  return (
    <View style={[band, { [edge]: 0 }]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} {...DIRECTIONS[edge]}>
            <Stop offset="0" stopColor={color} stopOpacity={1} />
            <Stop offset="1" stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  side: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'none' },
  line: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
})

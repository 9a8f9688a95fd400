/*
 * Draws the narrow strip of SVG at a page's fold: a gradient with wobbly lines over it, and on the
 * left side loose fibres as well. The shapes come from a generator started anew with the seed at
 * each render, so the same seed and height give the same edge again.
 */
import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import { Defs, LinearGradient, Path, Rect, Stop, Svg } from 'react-native-svg'
import { mulberry32, type Random } from '@/domain/math/seededRandom'

const WIDTH = 14
const STEP = 18

/**
 * The line steps down by 18 and its last point is clamped to the bottom: a height of 50 gives
 * points at 18, 36 and 50. Below the start, x strays by at most the amplitude to either side.
 */
function wobblyLine(random: Random, x: number, height: number, amplitude: number) {
  let path = `M${x} 0`
  for (let y = STEP; y < height + STEP; y += STEP) {
    path += `L${(x + (random() - 0.5) * 2 * amplitude).toFixed(1)} ${Math.min(y, height)}`
  }
  return path
}

/**
 * One fibre for each 10 of height, rounded up, and at most 40: a height of 95 gives 10.
 */
const fibres = (random: Random, height: number) =>
  Array.from({ length: Math.ceil(Math.min(40, height / 10)) }, () => {
    const [y, x, dx, dy] = [random() * height, 1.5 + (random() - 0.3) * 6, (random() - 0.5) * 2.4, 4 + random() * 16]
    return `M${x.toFixed(1)} ${y.toFixed(1)}l${dx.toFixed(1)} ${dy.toFixed(1)}`
  }).join('')

function Ridge({ seed, h }: { seed: number; h: number }) {
  // The fibres and both lines draw from one generator in turn, so a change in the order or number
  // of draws reshapes what comes after.
  const random = mulberry32(seed)
  const broken = fibres(random, h)
  return (
    <>
      <Path d={wobblyLine(random, 1.4, h, 0.7)} stroke="#FFFFFF" strokeWidth={2.2} strokeLinecap="round" />
      <Path d={wobblyLine(random, 2.8, h, 0.7)} stroke="#B9BEC3" strokeOpacity={0.22} strokeWidth={0.6} />
      <Path d={broken} stroke="#FFFFFF" strokeOpacity={0.85} strokeWidth={0.8} strokeLinecap="round" />
    </>
  )
}

const SHADES = { left: { color: '#FFFFFF', from: 0.5, to: 0 }, right: { color: '#8A9096', from: 0, to: 0.008 } }

type Props = {
  side: 'left' | 'right'
  h: number
  seed: number
  /** On dark paper white fibres would stand out like a tear. */
  isOnDark?: boolean
}

/** Where the paper was folded: a groove at a page's right edge, a ridge of broken fibres at its left. */
export function FoldEdge({ side, h, seed, isOnDark }: Props) {
  const id = useId()
  const { color, from, to } = SHADES[side]
  return (
    <View aria-hidden style={[styles.edge, { [side]: 0 }, isOnDark && styles.faint]}>
      <Svg width={WIDTH} height={h} fill="none">
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
            <Stop offset={0} stopColor={color} stopOpacity={from} />
            <Stop offset={1} stopColor={color} stopOpacity={to} />
          </LinearGradient>
        </Defs>
        <Rect width={WIDTH} height={h} fill={`url(#${id})`} />
        {side === 'left' ? (
          <Ridge seed={seed} h={h} />
        ) : (
          <Path
            d={wobblyLine(mulberry32(seed), 12.4, h, 0.8)}
            stroke="#7F868D"
            strokeOpacity={0.13}
            strokeWidth={1.4}
          />
        )}
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', top: 0, pointerEvents: 'none' },
  faint: { opacity: 0.12 },
})

/*
 * Shows a level of liquid behind a card, still or moving. The outer component measures its place
 * and chooses: inside a banner's copy it draws a single still surface, elsewhere a moving one
 * whose frames run only while the screen is active and the view is on it. The frames work on refs
 * for the liquid and its level and put each finished surface into state, from which `Level` draws
 * the liquid and the overlay clipped to it.
 */
import { type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { runLiquid } from '@/components/kit/liquid/motion/liquidMotion'
import { BASE_ENERGY, createLiquid } from '@/components/kit/liquid/motion/physics'
import { BannerPreviewContext } from '@/components/kit/notices/bannerPreview'
import { useOnScreen, useScreenActive } from '@/components/kit/screens/active'
import { type Size, useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { clamp } from '@/domain/math/clamp'
import { easeOutCubic } from '@/domain/math/easing'
import { useVeluColor } from '@/stores/look/veluColor'
import { LiquidClip } from './LiquidClip'
import { LiquidSurface, type Surface, surfaceOf } from './LiquidSurface'
import { levelPreviewPath } from './liquidPath'

const FRAME_MS = 33
const RISE_MS = 1500
/**
 * The share of the remaining way per second, as an exponent: a frame of 33 ms covers about 7 % of
 * the gap, a whole second about 89 %.
 */
const SMOOTH_RATE = 2.2
const CALM = { baseEnergy: BASE_ENERGY, shakeGain: 0.6, riseEnergy: 9 }
const LIVELY = { baseEnergy: 11, shakeGain: 1.6, riseEnergy: 24 }
const SMOOTH_RISE_ENERGY = 14

type Props = {
  /** The level in percent of the height. */
  fillPct?: number
  /** When given, the liquid waits below the view and rises once this is true. */
  riseWhen?: boolean
  /** The level follows `fillPct` softly, from below the view on. */
  smoothFill?: boolean
  lively?: boolean
  veluOpacity?: number
  /** Shown only where the liquid is. */
  overlay?: ReactNode
}

/** A level of the user's liquid behind the content of a card or tile. */
export function VeluLevelPreview(props: Props) {
  const isCopy = use(BannerPreviewContext)
  const view = useRef<View>(null)
  const isOnScreen = useOnScreen(view)
  const running = useScreenActive() && isOnScreen
  // Nothing is drawn before the first layout. The size is also the key of the moving level, so a
  // new size mounts it afresh and a rise begins again.
  const [size, measure] = useMeasuredSize()
  return (
    <View ref={view} style={[StyleSheet.absoluteFill, styles.untouchable]} onLayout={measure}>
      {size && isCopy && <StillLevel size={size} {...props} />}
      {size && !isCopy && <MovingLevel key={`${size.width}×${size.height}`} size={size} running={running} {...props} />}
    </View>
  )
}

/**
 * Counted from the top, so a fuller level has a smaller y: 30 % of a height of 200 rests at 140.
 * Percentages outside 0 to 100 count as the nearer end.
 */
const restingY = ({ height }: Size, fillPct: number) => height * (1 - clamp(fillPct, 0, 100) / 100)

/**
 * Stands at its final level at once: `riseWhen` and `smoothFill` merely pass through `look`, and
 * `Level` doesn't read them.
 */
function StillLevel({ size, fillPct = 50, lively, ...look }: Props & { size: Size }) {
  const { baseEnergy } = lively ? LIVELY : CALM
  const surface = surfaceOf(createLiquid(baseEnergy), size, restingY(size, fillPct), levelPreviewPath)
  return <Level size={size} surface={{ ...surface, back: '' }} {...look} />
}

type MovingProps = Props & { size: Size; running: boolean }

function MovingLevel({ size, running, fillPct = 50, riseWhen, smoothFill, lively, ...look }: MovingProps) {
  const { baseEnergy, shakeGain, riseEnergy } = lively ? LIVELY : CALM
  const goalY = restingY(size, fillPct)
  // A tenth of the height below the lower edge, which leaves room for wave crests before the rise:
  // 220 in a view 200 high.
  const hiddenY = 1.1 * size.height
  // False and undefined differ here: `riseWhen={false}` makes the liquid wait, while leaving out
  // both this and `smoothFill` puts it at its level from the start.
  const rises = smoothFill || riseWhen !== undefined
  const [isWaiting, setWaiting] = useState(rises && !riseWhen)
  // Set while rendering, so React renders again before showing anything. Waiting ends for good: a
  // `riseWhen` that turns false later doesn't hide the liquid.
  if (isWaiting && riseWhen) setWaiting(false)
  const [surface, setSurface] = useState(() =>
    surfaceOf(createLiquid(baseEnergy), size, rises ? hiddenY : goalY, levelPreviewPath),
  )
  const liquid = useRef(createLiquid(baseEnergy))
  const levelY = useRef(surface.levelY)
  // Set by the first frame and kept through pauses, so the splash of a rise is given once per
  // mount.
  const startedAt = useRef<number | null>(null)

  // As an effect event it sees the latest `fillPct` without restarting the motion.
  const draw = useEffectEvent((time: number, seconds: number) => {
    if (startedAt.current === null) {
      startedAt.current = time
      if (rises) liquid.current.energy = smoothFill ? SMOOTH_RISE_ENERGY : riseEnergy
    }
    // The soft way goes on from the last y, so it also follows a goal that changes. The timed way
    // is worked out from the start: from 220 to 140, half the time gives an eased 0.875 and a y of
    // 150.
    if (!rises) levelY.current = goalY
    else if (smoothFill) levelY.current += (goalY - levelY.current) * (1 - Math.exp(-SMOOTH_RATE * seconds))
    else levelY.current = hiddenY + (goalY - hiddenY) * easeOutCubic((time - startedAt.current) / RISE_MS)
    setSurface(surfaceOf(liquid.current, size, levelY.current, levelPreviewPath))
  })
  // Stopping is the effect's cleanup. A restart is handed the same liquid and not a new one.
  useEffect(() => {
    if (!running || isWaiting) return
    return runLiquid(liquid.current, { sensorMs: FRAME_MS, frameMs: FRAME_MS, shakeGain, baseEnergy }, draw).stop
  }, [running, isWaiting, shakeGain, baseEnergy])
  return isWaiting ? null : <Level size={size} surface={surface} {...look} />
}

type LevelProps = Pick<Props, 'veluOpacity' | 'overlay'> & { size: Size; surface: Surface }

/**
 * The overlay is clipped with the y and angle of the very surface drawn beneath it, so their edges
 * agree in each frame.
 */
function Level({ size, surface, veluOpacity, overlay }: LevelProps) {
  const color = useVeluColor()
  return (
    <>
      <LiquidSurface size={size} surface={surface} color={color} opacity={veluOpacity} />
      {overlay !== undefined && (
        <LiquidClip {...size} fillY={surface.levelY} angleDeg={surface.angleDeg}>
          {overlay}
        </LiquidClip>
      )}
    </>
  )
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })

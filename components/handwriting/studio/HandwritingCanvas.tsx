import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { HandwritingPageView, ROUND_PEN } from '@/components/handwriting/page/HandwritingPageView'
import { type PenPoint, useStrokeCapture } from '@/components/handwriting/useStrokeCapture'
import { redrawPath } from '@/device/drawing/redrawPath'
import { isErasedAt, pressedWidth } from '@/domain/handwriting/pen'
import { hwDisplayColor } from '@/domain/handwriting/penColors'
import {
  type HandwrittenStroke,
  HW_MAX_POINTS_PER_STROKE,
  HW_MAX_STROKES_PER_PAGE,
  HW_PAGE_W,
} from '@/formats/handwritten/document'
import { handwrittenStrokePath } from '@/formats/handwritten/paths'
import { useThemeMode } from '@/stores/look/theme'

const POINT_STEP = 0.8

export type Pen = { color: string; width: number }

type Props = {
  width: number
  ratio: number
  strokes: HandwrittenStroke[]
  tool: 'pen' | 'eraser'
  pen: Pen
  /** How many more the whole letter can take. */
  pointsLeft: number
  /** Gets all strokes of the page, once the finger has changed them and is lifted. */
  onCommit: (strokes: HandwrittenStroke[]) => void
}

/** The stroke under the finger. It is drawn past React, at most once a frame, so that it never lags by one. */
function useWetStroke(unit: number, mostPoints: number) {
  const path = useRef<Path>(null)
  const wet = useRef({ points: [] as number[], force: 0, forces: 0, frame: 0 })
  /** The path of its first point, for as long as the finger is down. */
  const [dot, setDot] = useState<string | null>(null)
  useEffect(() => () => cancelAnimationFrame(wet.current.frame), [])

  const draw = () => {
    wet.current.frame = 0
    if (path.current) redrawPath(path.current, handwrittenStrokePath(wet.current.points))
  }
  const add = ({ x, y, force }: PenPoint) => {
    const stroke = wet.current
    if (stroke.points.length >= 2 * mostPoints) return
    stroke.points.push(x * unit, y * unit)
    stroke.force += force
    if (force) stroke.forces++
    if (stroke.points.length === 2) setDot(handwrittenStrokePath(stroke.points))
    else if (!stroke.frame) stroke.frame = requestAnimationFrame(draw)
  }
  const lift = ({ color, width }: Pen): HandwrittenStroke => {
    const { points, force, forces, frame } = wet.current
    cancelAnimationFrame(frame)
    wet.current = { points: [], force: 0, forces: 0, frame: 0 }
    setDot(null)
    return { c: color, w: pressedWidth(width, force / (forces || 1)), s: points.map(Math.round) }
  }
  return { path, dot, add, lift }
}

/** Where one page is written on and rubbed out. */
export function HandwritingCanvas({ width, ratio, strokes, tool, pen, pointsLeft, onCommit }: Props) {
  const isDark = useThemeMode() === 'dark'
  const unit = HW_PAGE_W / width
  const { path, dot, add, lift } = useWetStroke(unit, Math.min(HW_MAX_POINTS_PER_STROKE, pointsLeft))

  // What the eraser has left so far. The next event may come before the state is drawn.
  const [shownRest, showRest] = useState<HandwrittenStroke[] | null>(null)
  const rest = useRef<HandwrittenStroke[]>(null)
  const erase = ({ x, y }: PenPoint) => {
    const before = rest.current ?? strokes
    const at = { x: x * unit, y: y * unit }
    const after = before.filter(stroke => !isErasedAt(at, stroke))
    if (after.length === before.length) return
    rest.current = after
    showRest(after)
  }

  const follow = tool === 'eraser' ? erase : add
  const { handlers, style } = useStrokeCapture({
    minDistance: POINT_STEP / unit,
    mayStart: tool === 'eraser' || strokes.length < HW_MAX_STROKES_PER_PAGE,
    onStart: follow,
    onMove: follow,
    onEnd: () => {
      const drawn = lift(pen)
      if (drawn.s.length) onCommit([...(rest.current ?? strokes), drawn])
      else if (rest.current) onCommit(rest.current)
      rest.current = null
      showRest(null)
    },
  })

  const size = { width, height: width * ratio }
  return (
    <View accessible role="img" aria-label="손글씨 쓰는 곳" {...handlers} style={[style, size]}>
      <HandwritingPageView strokes={shownRest ?? strokes} ratio={ratio} width={width} />
      <View style={StyleSheet.absoluteFill}>
        {dot && (
          <Svg {...size} viewBox={`0 0 ${HW_PAGE_W} ${HW_PAGE_W * ratio}`}>
            <Path
              ref={path}
              d={dot}
              stroke={hwDisplayColor(pen.color, isDark)}
              strokeWidth={pen.width}
              {...ROUND_PEN}
            />
          </Svg>
        )}
      </View>
    </View>
  )
}

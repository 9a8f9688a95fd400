import { Fragment, useId } from 'react'
import { ClipPath, Defs, G, LinearGradient, Path, RadialGradient, Stop, Svg } from 'react-native-svg'
import type { Gradient, Shape } from '@/domain/paper/shapes'
import { colorIn } from '@/domain/paper/themedColor'
import { useThemeMode } from '@/stores/look/theme'

function GradientDef({ id, gradient: { runs, stops } }: { id: string; gradient: Gradient }) {
  const mode = useThemeMode()
  const colors = stops.map(([offset, color, opacity]) => (
    <Stop key={offset} offset={offset} stopColor={colorIn(mode, color)} stopOpacity={opacity} />
  ))
  return (
    <Defs>
      {runs === 'outwards' ? (
        <RadialGradient id={id}>{colors}</RadialGradient>
      ) : (
        <LinearGradient id={id} x1={0} y1={0} x2={runs === 'right' ? 1 : 0} y2={runs === 'down' ? 1 : 0}>
          {colors}
        </LinearGradient>
      )}
    </Defs>
  )
}

function Shapes({ shapes }: { shapes: Shape[] }) {
  const mode = useThemeMode()
  // In a browser all drawings of a page share their ids.
  const uid = useId()
  return shapes.map(({ fill, gradient, stroke, inside, rows: _, ...shape }, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a shape is its place in the pile
    <Fragment key={i}>
      {gradient && <GradientDef id={uid + i} gradient={gradient} />}
      <Path {...shape} fill={gradient ? `url(#${uid + i})` : colorIn(mode, fill)} stroke={colorIn(mode, stroke)} />
      {inside && (
        <>
          <Defs>
            <ClipPath id={`${uid + i}edge`}>
              <Path d={shape.d} />
            </ClipPath>
          </Defs>
          <G clipPath={`url(#${uid + i}edge)`}>
            <Shapes shapes={inside} />
          </G>
        </>
      )}
    </Fragment>
  ))
}

type Props = {
  shapes: Shape[]
  /** The part of the shapes' plane that is shown, and the px that one of its units gets. */
  box: [x: number, y: number, width: number, height: number]
  scale: number
}

/** Shapes in the colours of the theme, placed where their box lies in the parent. */
export function ShapeDrawing({ shapes, box, scale }: Props) {
  const [left, top, width, height] = box.map(units => units * scale)
  return (
    <Svg
      width={width}
      height={height}
      viewBox={box.join(' ')}
      strokeLinecap="round"
      strokeLinejoin="round"
      // A browser then lays it on whole pixels, and no line shows where two parts of a sheet meet.
      style={{ position: 'absolute', left, top, backfaceVisibility: 'hidden' }}
    >
      <Shapes shapes={shapes} />
    </Svg>
  )
}

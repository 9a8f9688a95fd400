import { StyleSheet, View } from 'react-native'
import { radius } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { OVERHANGS, paperArt } from '@/domain/paper/paperArt'
import { type PaperId, paperInfo, type Stationery } from '@/domain/paper/papers'
import { every, shapesBetween } from '@/domain/paper/shapes'
import { PAPER_BLEED } from './paperCardStyle'
import { ShapeDrawing } from './ShapeDrawing'

/** Android makes one bitmap of each drawing, and refuses one of the size of a long letter. */
const SLICE_HEIGHT = 1600
/** A narrower sheet is a miniature of one so wide, or its rings and tape would cover it. */
const NARROWEST = 240

function Art({ id, seed, width, height }: { id: PaperId; seed: string; width: number; height: number }) {
  const scale = Math.min(1, width / NARROWEST)
  const sheet = { width: Math.round(width / scale), height: Math.round(height / scale), bleed: PAPER_BLEED, seed }
  const shapes = paperArt(id, sheet)
  const overhang = OVERHANGS[id] ?? 0
  const bottom = sheet.height + overhang
  // Where the art is the sheet itself, slices overlap a little, or the screen would show through between them.
  const tallest = SLICE_HEIGHT + (paperInfo(id).base ? 0 : 1)
  return every(SLICE_HEIGHT, -overhang, bottom).map(top => (
    <ShapeDrawing
      key={top}
      shapes={shapesBetween(shapes, top, top + tallest)}
      box={[-overhang, top, sheet.width + 2 * overhang, Math.min(tallest, bottom - top)]}
      scale={scale}
    />
  ))
}

type Props = {
  id: Stationery
  /** Letters with the same seed get the same art. */
  seed?: string
  /** Without them the card is measured. */
  width?: number
  height?: number
}

/** The art of a paper: the first child of a card in `paperCardStyle`, which must not cut off what sticks out. */
export function PaperLayer({ id, seed = 'paper', width, height }: Props) {
  const [measured, measure] = useMeasuredSize()
  const paper = paperInfo(id)
  if (paper.id === 'plain') return null
  const size = width && height ? { width, height } : measured
  const edge = { overflow: 'hidden', borderRadius: paper.radius ?? radius.lg } as const
  return (
    <View aria-hidden onLayout={measure} style={[styles.layer, !OVERHANGS[paper.id] && edge]}>
      {size && <Art id={paper.id} seed={seed} {...size} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
})

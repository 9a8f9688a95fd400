import { View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { isLight, type ThemeColors, useColors } from '@/components/kit/theme'
import type { Signature } from '@/formats/signature'
import { fitSignature } from '@/formats/signaturePaths'

export const signaturePenOf = (palette: ThemeColors) => (isLight(palette) ? '#1F1D1B' : '#E8EAED')

type Props = {
  signature: Signature
  height?: number
  maxWidth?: number
  color?: string
  /** How thick an even stroke shows. */
  strokePx?: number
  /** How far the drawing reaches past the right edge that it is aligned to. */
  pullRight?: number
}

/** A signature as it was drawn, in its own proportions. */
export function SignatureView({ signature, height = 44, maxWidth = 150, color, strokePx = 2, pullRight = 16 }: Props) {
  const palette = useColors()
  const { w, h } = signature
  if (!(w > 0 && h > 0)) return null
  const pen = color ?? signaturePenOf(palette)
  const { paths, evenWidth, blankRight, ...size } = fitSignature(signature, { height, maxWidth }, strokePx)
  const even = { fill: 'none', stroke: pen, strokeWidth: evenWidth }
  return (
    <View accessible role="img" aria-label="서명" style={{ marginRight: -(blankRight + pullRight) }}>
      <Svg {...size} viewBox={`0 0 ${w} ${h}`} strokeLinecap="round" strokeLinejoin="round">
        {paths.map(({ d, isOutline }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a stroke is its place
          <Path key={place} d={d} {...(isOutline ? { fill: pen } : even)} />
        ))}
      </Svg>
    </View>
  )
}

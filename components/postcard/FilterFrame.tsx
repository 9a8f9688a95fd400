import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { create } from 'zustand'
import { BLEND_OK, colorFilterStyle } from '@/device/drawing/colorFilter'
import { type PostcardFilter, postcardFilterOf } from '@/domain/postcard/filters'

const useFilterNudge = create<number>()(() => 0)

/** Makes all layers anew: a phone doesn't blend them with a video that has appeared below them since. */
export const bumpFilterNudge = () => useFilterNudge.setState(count => count + 1)

function PostcardFilterLayers({ layers }: Required<Pick<PostcardFilter, 'layers'>>) {
  const nudge = useFilterNudge()
  return layers.map(([mixBlendMode, backgroundColor, opacity]) => (
    <View key={`${mixBlendMode} ${nudge}`} style={[styles.layer, { mixBlendMode, backgroundColor, opacity }]} />
  ))
}

type Props = { filter: string | undefined; style?: StyleProp<ViewStyle>; children: ReactNode }

/** Shows what fills it through a postcard filter. Its views stay when the filter changes, so a video plays on. */
export function FilterFrame({ filter, style, children }: Props) {
  const { css, layers } = postcardFilterOf(filter) ?? {}
  return (
    <View collapsable={false} style={[styles.frame, layers && styles.isolated, style]}>
      <View collapsable={false} style={[StyleSheet.absoluteFill, !!css && colorFilterStyle(css)]}>
        {children}
      </View>
      {/* Unblended, an opaque layer would hide the picture. */}
      {layers && BLEND_OK && <PostcardFilterLayers layers={layers} />}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  isolated: { isolation: 'isolate' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})

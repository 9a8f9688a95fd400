import { type Ref, useId } from 'react'
import { ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Defs, LinearGradient, Mask, Rect, Stop, Svg } from 'react-native-svg'
import { pv } from '@/components/kit/scale'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useWindowSize } from '@/device/drawing/windowSize'
import { useBeyondEdges } from './useBeyondEdges'

const SHADOW_HEIGHT = 16
export const SHEET_SCROLL_GAP = 24

/** Tells that more content lies beyond an edge; it fades out towards both sides. */
function EdgeShadow({ edge }: { edge: 'top' | 'bottom' }) {
  // Ids are shared by the whole page in a browser.
  const id = useId()
  const [vertical, horizontal, mask] = ['ev', 'eh', 'em'].map(name => `${name}-${edge}-${id}`)
  const [from, to] = edge === 'top' ? [0.09, 0] : [0, 0.09]
  return (
    <View style={[styles.shadow, { [edge]: 0 }]}>
      <Svg width="100%" height={SHADOW_HEIGHT}>
        <Defs>
          <LinearGradient id={vertical} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor="#000" stopOpacity={from} />
            <Stop offset="1" stopColor="#000" stopOpacity={to} />
          </LinearGradient>
          <LinearGradient id={horizontal} x1="0" y1="0" x2="1" y2="0">
            <Stop offset="0" stopColor="#fff" stopOpacity={0} />
            <Stop offset="0.5" stopColor="#fff" stopOpacity={1} />
            <Stop offset="1" stopColor="#fff" stopOpacity={0} />
          </LinearGradient>
          <Mask id={mask}>
            <Rect width="100%" height="100%" fill={`url(#${horizontal})`} />
          </Mask>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${vertical})`} mask={`url(#${mask})`} />
      </Svg>
    </View>
  )
}

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>
  /** The room below. */
  gap?: number
  wrapStyle?: StyleProp<ViewStyle>
}

/** A scroll view with a soft shadow at each edge beyond which more lies. */
export function ShadowScrollView({ gap = SHEET_SCROLL_GAP, wrapStyle, ...props }: Props) {
  const { beyond, listeners } = useBeyondEdges(props)
  return (
    <View style={[styles.wrap, { marginBottom: gap }, wrapStyle]}>
      <ScrollView
        scrollEventThrottle={16}
        alwaysBounceVertical
        keyboardShouldPersistTaps="handled"
        {...props}
        {...listeners}
      />
      {beyond.start && <EdgeShadow edge="top" />}
      {beyond.end && <EdgeShadow edge="bottom" />}
    </View>
  )
}

/**
 * How high a scroll view may be so that it fits into a sheet between a head and a row of buttons, which report their
 * layouts through `onHead` and `onBtn`.
 */
export function useScrollBudget() {
  const { height } = useWindowSize()
  const { bottom } = useSafeAreaInsets()
  const [head, onHead] = useMeasuredSize()
  const [button, onBtn] = useMeasuredSize()
  const handleArea = pv(10) + pv(20) + 4
  const taken = handleArea + (head?.height ?? 110) + SHEET_SCROLL_GAP + (button?.height ?? 64) + bottom + 20 + 4
  return { maxH: Math.max(140, Math.floor(height * 0.85 - taken)), onHead, onBtn }
}

const styles = StyleSheet.create({
  wrap: { flexShrink: 1 },
  shadow: { position: 'absolute', left: 0, right: 0, height: SHADOW_HEIGHT, pointerEvents: 'none' },
})

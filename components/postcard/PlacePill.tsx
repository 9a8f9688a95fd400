/*
 * Draws the rounded label that names a place on a postcard, with a pin or another icon before the
 * text. With `onPress` it is a button, without it a plain view, and both share the same content
 * and base style. `usePillHeight` returns a height and a handler; the handler has to be given to a
 * pill as `onLayout` for the height to follow that pill.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { Path } from 'react-native-svg'
import { POSTCARD_PILL_BG } from '@/components/kit/buttons/FlipButton'
import { Drawing } from '@/components/kit/pictures/icons'
import { fv, hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'

export const PLACE_PILL = { iconSize: fv(13) * 1.1 * 1.1, fontSize: fv(13) }

const PIN =
  'M69.73 34.87C69.73 48.85 51.34 79.01 41.27 94.48C38.25 99.12 31.47 99.12 28.45 94.48C18.39 79.01 0 48.85 0 34.87A34.865 34.865 0 0 1 69.73 34.87Z'
/**
 * This circle lies inside the outline of the pin, so when both are filled as one path by the
 * even-odd rule it stays open and the picture shows through.
 */
const HOLE = 'M17.51 34.69a17.36 17.36 0 1 0 34.72 0a17.36 17.36 0 1 0 -34.72 0Z'

export const PinIcon = ({ size, color = '#fff' }: { size: number; color?: string }) => (
  <Drawing box={[0, 0, 69.73, 97.95]} size={size * 0.9} stroke={0}>
    <Path d={PIN + HOLE} fill={color} fillRule="evenodd" />
  </Drawing>
)

/** The height of the pill that is given the handler. The buttons of a postcard grow with it. */
export function usePillHeight() {
  // Before the first layout there is no size yet, and 30 stands in so that buttons sized from it
  // don't start at zero.
  const [size, measure] = useMeasuredSize()
  return [Math.round(size?.height ?? 30), measure] as const
}

type Props = {
  text: string
  /** Instead of the pin. */
  icon?: ReactNode
  /** What a press does, for screen readers. */
  label?: string
  onPress?: () => void
  onLayout?: ViewProps['onLayout']
  style?: StyleProp<ViewStyle>
}

/** Names the place of a postcard, over its picture. */
export function PlacePill({ text, icon, label, onLayout, style, onPress }: Props) {
  const content = (
    <>
      <View>{icon ?? <PinIcon size={PLACE_PILL.iconSize} />}</View>
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </>
  )
  // A pill that does nothing isn't announced as a button, and `label` plays no part in it.
  if (!onPress) {
    return (
      <View onLayout={onLayout} style={[styles.pill, style]}>
        {content}
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      onLayout={onLayout}
      style={({ pressed }) => [styles.pill, pressed && styles.pressed, style]}
    >
      {content}
    </Pressable>
  )
}

/**
 * `flexShrink` lets a long name give way within the `maxWidth` a caller sets, so that it is cut to
 * one line while the icon keeps its size.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hs(5),
    paddingLeft: hs(11) * 0.9,
    paddingRight: hs(11),
    paddingVertical: vs(5),
    borderRadius: radius.full,
    backgroundColor: POSTCARD_PILL_BG,
  },
  pressed: { opacity: 0.8 },
  text: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: PLACE_PILL.fontSize, color: '#FFFFFF' },
})

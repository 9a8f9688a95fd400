/*
 * Draws the app's line icons as SVG. Most icons hand their shapes to `Drawing`, which makes the
 * box its viewBox, scales the picture to the wanted height and sets the stroke that the shapes
 * inherit. The shapes keep the coordinates of their own drawing, so a box may begin far from zero
 * and has to fit the paths inside it. `VoiceProfileDrawn` has an Svg of its own, as it consists of
 * filled bars rather than lines.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Circle, Line, Path, Polygon, Polyline, Rect, Svg } from 'react-native-svg'

const INK = '#231815'

type IconProps = {
  /** The height. */
  size?: number
  /**
   * Colours the lines. An icon with filled parts also has to pass it to them as `fill`, because
   * `Drawing` sets the fill of the whole picture to none.
   */
  color?: string
  style?: StyleProp<ViewStyle>
}
type DrawingProps = IconProps & {
  /** The left and top edge of the drawing, its width and height. */
  box: [x: number, y: number, width: number, height: number]
  /**
   * Counted in units of the box, not of the screen, so lines grow with the icon: 48 in a box 512
   * high comes out as 2.25 at a size of 24.
   */
  stroke?: number
  children: ReactNode
}

/** Lines with round ends in one colour; what is filled says so itself. */
function Drawing({ box, size = 20, color = INK, stroke = 7, style, children }: DrawingProps) {
  // Only the height is given by the caller; the width follows from the box. A lock of 72.3 × 87.4
  // at size 20 becomes about 16.5 wide.
  const [, , width, height] = box
  return (
    <Svg
      width={(size * width) / height}
      height={size}
      viewBox={box.join(' ')}
      style={style}
      fill="none"
      stroke={color}
      strokeWidth={stroke}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </Svg>
  )
}

/**
 * The slot doesn't clip, so a wider icon sticks out on both sides: `PeopleIcon` at its own height
 * of 22 is about 26.7 wide.
 */
export const MENU_ICON_SLOT = 24

/** Lines up the icons of a menu, which are not all of the same width. */
export const MenuIconSlot = ({ children }: { children: ReactNode }) => <View style={styles.slot}>{children}</View>

/**
 * `color` is taken out of the props, with its default, because the keyhole needs the value as its
 * fill. The keyhole also switches the stroke off, or the inherited 7 units would swell it.
 */
export const LockIcon = ({ color = INK, ...icon }: IconProps) => (
  <Drawing box={[0, 0, 72.3, 87.4]} color={color} {...icon}>
    <Rect x={3.5} y={28.86} width={65.29} height={55} rx={9.69} ry={10.69} />
    <Path d="M17.54 26.62V22.09a18.6 18.6 0 0 1 37.2 0v4.53" />
    <Circle cx={36.14} cy={49.96} r={6.53} fill={color} stroke="none" />
    <Path
      d="M35.14 53.14h2L42 65.2c.9 2.3-.3 4.08-1.91 4.08H32.2c-1.6 0-2.8-1.78-1.9-4.08Z"
      fill={color}
      stroke="none"
    />
  </Drawing>
)

/**
 * The bar ends on the ring itself: 36 × 0.7071 is about 25.46, which leads from the centre at
 * 169.45, 47.85 to 144, 22.4 and to 194.91, 73.31. Whoever changes the radius has to move both
 * ends.
 */
export const BanIcon = (icon: IconProps) => (
  <Drawing box={[129.9, 8.3, 79.1, 79.1]} {...icon}>
    <Circle cx={169.45} cy={47.85} r={36} />
    <Line x1={144} y1={22.4} x2={194.91} y2={73.31} />
  </Drawing>
)

export const TrashIcon = (icon: IconProps) => (
  <Drawing box={[262.7, 0.5, 75.3, 86.9]} {...icon}>
    <Path d="M329.63 16.56V73.71c0 5.6-4.9 9.08-11.19 9.08H282.23c-6.2 0-11.16-3.5-11.16-9.05V16.56" />
    <Path d="M266.23 16.56h68.25M285.71 29.58v40.09M300.35 29.58v40.09M314.99 29.58v40.09" />
    <Path d="M314.99 15.75V8.32c0-2.5-2.2-4.25-5.23-4.25H290.95c-3 0-5.23 1.8-5.23 4.25v7.43" />
  </Drawing>
)

/**
 * The speaker is filled and keeps its stroke, which rounds its corners; the cross is stroke alone.
 */
export const MuteIcon = ({ color = INK, ...icon }: IconProps) => (
  <Drawing box={[0, 0, 105.43, 85.2]} color={color} stroke={9} {...icon}>
    <Rect x={4.5} y={24.78} width={33.1} height={35.64} fill={color} />
    <Polygon points="13.23,54.36 49.42,80.7 49.42,4.5 13.23,30.83" fill={color} />
    <Path d="M100.93 27.48 70.68 57.72M70.68 27.48l30.25 30.24" />
  </Drawing>
)

export const FlagIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 70, 85]} {...icon}>
    <Line x1={12} y1={10} x2={12} y2={78} />
    <Path d="M12 12h48.5c2.4 0 3.2 1.9 1.9 3.7l-9.9 14.5c-.9 1.3-.9 2.7 0 4l9.9 14.5c1.3 1.8.5 3.7-1.9 3.7H12" />
  </Drawing>
)

export const PeopleIcon = (icon: IconProps) => (
  <Drawing box={[259.74, 7.46, 79.36, 65.34]} size={22} {...icon}>
    <Circle cx={312.76} cy={23.71} r={12.75} />
    <Path d="M289.93 69.3a22.83 22.83 0 0 1 45.67 0Z" />
    <Circle cx={280.36} cy={25.5} r={9.56} />
    <Path d="M295.61 54.25c-2.9-5.6-8.7-9.37-15.25-9.37-9.46 0-17.12 7.66-17.12 17.12h27.89c.8-2.9 2.4-5.6 4.48-7.75Z" />
  </Drawing>
)

/**
 * The outermost lines stay 3.5 from the edges of the box, half the stroke of 7, so none is cut
 * off. A thicker stroke would need a larger box.
 */
export const ShareIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 66.32, 77.12]} size={24} {...icon}>
    <Path d="M33.16 3.5v42.7M18.1 16.04 33.16 3.5l15.06 12.54" />
    <Path d="M17.09 31.2h-6.5a7.09 7.09 0 0 0-7.09 7.09v28.25a7.09 7.09 0 0 0 7.09 7.09h45.14a7.09 7.09 0 0 0 7.09-7.09V38.29a7.09 7.09 0 0 0-7.09-7.09h-6.5" />
  </Drawing>
)

/**
 * Both are required, so neither the default height nor the default ink of `Drawing` comes into
 * play for these icons.
 */
type SingleIconProps = { size: number; color: string }

/** On buttons that start something to write. */
export const PencilLineIcon = ({ size, color }: SingleIconProps) => (
  <Drawing box={[0, 0, 84, 84]} size={size} color={color}>
    <Polygon points="53.37,11.34 72.67,30.63 29.38,73.92 10.09,54.62" />
    <Polygon points="3.5,80.5 29.38,73.92 10.08,54.62" />
    <Polygon points="8.18,68.35 15.67,75.84 6.5,77.5" fill={color} stroke="none" />
    <Path d="M42.55 22.16 58.78 5.93c2.9-2.9 7.4-3.4 10.23-.59l9.65 9.65c2.8 2.8 2.3 7.3-.59 10.23L61.84 41.45" />
    <Line x1={62.12} y1={21.5} x2={20.35} y2={63.26} />
  </Drawing>
)

/** On buttons that add something. */
export const PlusIcon = (icon: SingleIconProps) => (
  <Drawing box={[0, 0, 512, 512]} stroke={48} {...icon}>
    <Path d="M256 120v272M392 256H120" />
  </Drawing>
)

/**
 * The stroke of 2.8 stands before the spread, so a caller can replace it. A `stroke` passed as
 * undefined replaces it too, and then the default of 7 in `Drawing` applies, far too thick for a
 * box of 20.
 */
export const BoldCheck = (icon: { size?: number; color: string; stroke?: number }) => (
  <Drawing box={[0, 0, 20, 20]} stroke={2.8} {...icon}>
    <Polyline points="4.4,10.6 8.4,14.4 15.6,6" />
  </Drawing>
)

/**
 * Heights in a viewBox of 24, each centred on y = 12: the bar of 22 reaches from 1 to 23. Nine
 * bars at steps of 2.8 fill the width exactly, as the last runs from 22.4 to 24; a tenth would
 * fall outside.
 */
const VOICE_BARS = [8, 14, 10, 19, 22, 17, 13, 8, 6]

/** The sound of a voice. */
export const VoiceProfileDrawn = ({ size = 22, color = '#57534E' }: IconProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill={color}>
    {VOICE_BARS.map((height, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
      <Rect key={i} x={2.8 * i} y={12 - height / 2} width={1.6} height={height} rx={0.8} />
    ))}
  </Svg>
)

const styles = StyleSheet.create({
  slot: { width: MENU_ICON_SLOT, alignItems: 'center', justifyContent: 'center' },
})

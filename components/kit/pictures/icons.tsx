/*
 * Draws the app's line icons as SVG, so that size and colour can be chosen where they are used.
 * Most icons hand their shapes to `Drawing`, which sets the box, the scale and the pen, and the
 * shapes inherit the pen unless they override it. Icons that spread their props after their own
 * defaults let the caller win over those defaults. The tab bar icons are put together from path
 * strings, some of which other icons share. The voice bars, the sparkle and the Google mark set up
 * their own `Svg`, as they are filled rather than stroked.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Circle, Ellipse, Line, Path, Polygon, Polyline, Rect, Svg } from 'react-native-svg'

/**
 * The pen colour where no other is given. Icons with filled parts repeat it as their own default,
 * because they need the colour's value themselves and not just the inherited stroke.
 */
const INK = '#231815'

/**
 * What a caller may set on most icons. The width can't be set: it follows from the height and the
 * proportions of the icon's box.
 */
export type IconProps = {
  /** The height. */
  size?: number
  /**
   * Colours the strokes, and in icons with solid parts their fill as well.
   */
  color?: string
  /**
   * Goes to the `Svg` element itself, so margins and the like work without a wrapping view.
   */
  style?: StyleProp<ViewStyle>
}
/**
 * What an icon passes on to `Drawing`. The box is in the icon's own units and needn't start at 0.
 */
type DrawingProps = IconProps & {
  /** The left and top edge of the drawing, its width and height. */
  box: [x: number, y: number, width: number, height: number]
  /**
   * Line width in units of the box, not in points. The default 7 in a box 87.4 high, drawn 20
   * high, comes out as 7 × 20 / 87.4 ≈ 1.6. Icons with a small box therefore bring a small number
   * of their own, like 2 for a box of 24.
   */
  stroke?: number
  /**
   * The shapes, in the coordinates of the box. They should stay half a line width inside its
   * edges, or their strokes run out of the box.
   */
  children: ReactNode
}

/** Lines with round ends in one colour; what is filled says so itself. */
export function Drawing({ box, size = 20, color = INK, stroke = 7, style, children }: DrawingProps) {
  // Left and top matter only for the `viewBox`. Width and height also give the proportions: a box
  // of 72.3 × 87.4 at size 20 is drawn 20 × 72.3 / 87.4 ≈ 16.5 wide.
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
 * Unlike the sizes from `scale.ts`, this one doesn't shrink with the window. An icon 16.5 wide
 * gets about 3.7 free on either side.
 */
const MENU_ICON_SLOT = 24

/** Lines up the icons of a menu, which are not all of the same width. */
export const MenuIconSlot = ({ children }: { children: ReactNode }) => <View style={styles.slot}>{children}</View>

/**
 * The colour is taken out of the props because the keyhole is filled with it. The keyhole also
 * switches off the inherited stroke, which would otherwise thicken it by 3.5 units all round.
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
 * The box starts at 129.9, 8.3, and its middle is the circle's centre: 129.9 + 79.1 / 2 = 169.45.
 * Radius 36 plus half the stroke makes 39.5, just inside the half width of 39.55, so a thicker
 * stroke or a larger circle needs a larger box.
 */
export const BanIcon = (icon: IconProps) => (
  <Drawing box={[129.9, 8.3, 79.1, 79.1]} {...icon}>
    <Circle cx={169.45} cy={47.85} r={36} />
    <Line x1={144} y1={22.4} x2={194.91} y2={73.31} />
  </Drawing>
)

/**
 * The second tick starts late, so that the first one seems to lie over it. Since the props are
 * spread last, an explicit `size={undefined}` wipes out the 18 and `Drawing` falls back to 20.
 */
export const DoubleCheckIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 26, 20]} size={18} stroke={2.4} {...icon}>
    <Polyline points="2,10.6 6.4,15 14.4,5.4" />
    <Polyline points="11.6,14.2 12.4,15 21.4,5.4" />
  </Drawing>
)

/**
 * The lid, the handle and the body are open paths that meet at the lid's line, so none of them
 * could be filled without changing the outline.
 */
export const TrashIcon = (icon: IconProps) => (
  <Drawing box={[262.7, 0.5, 75.3, 86.9]} {...icon}>
    <Path d="M329.63 16.56V73.71c0 5.6-4.9 9.08-11.19 9.08H282.23c-6.2 0-11.16-3.5-11.16-9.05V16.56" />
    <Path d="M266.23 16.56h68.25M285.71 29.58v40.09M300.35 29.58v40.09M314.99 29.58v40.09" />
    <Path d="M314.99 15.75V8.32c0-2.5-2.2-4.25-5.23-4.25H290.95c-3 0-5.23 1.8-5.23 4.25v7.43" />
  </Drawing>
)

/**
 * The loudspeaker's two parts keep their stroke besides the fill, which rounds their corners and
 * adds 4.5 units on each side. The box counts on it: the lowest point, 80.7, plus 4.5 is exactly
 * its height of 85.2.
 */
export const MuteIcon = ({ color = INK, ...icon }: IconProps) => (
  <Drawing box={[0, 0, 105.43, 85.2]} color={color} stroke={9} {...icon}>
    <Rect x={4.5} y={24.78} width={33.1} height={35.64} fill={color} />
    <Polygon points="13.23,54.36 49.42,80.7 49.42,4.5 13.23,30.83" fill={color} />
    <Path d="M100.93 27.48 70.68 57.72M70.68 27.48l30.25 30.24" />
  </Drawing>
)

/**
 * The pole is a line of its own, so its round ends stick out above and below the cloth.
 */
export const FlagIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 70, 85]} {...icon}>
    <Line x1={12} y1={10} x2={12} y2={78} />
    <Path d="M12 12h48.5c2.4 0 3.2 1.9 1.9 3.7l-9.9 14.5c-.9 1.3-.9 2.7 0 4l9.9 14.5c1.3 1.8.5 3.7-1.9 3.7H12" />
  </Drawing>
)

/**
 * The smaller figure's outline stops short of the larger one. Nothing is filled, so an overlap
 * would show the lines of both.
 */
export const PeopleIcon = (icon: IconProps) => (
  <Drawing box={[259.74, 7.46, 79.36, 65.34]} size={22} {...icon}>
    <Circle cx={312.76} cy={23.71} r={12.75} />
    <Path d="M289.93 69.3a22.83 22.83 0 0 1 45.67 0Z" />
    <Circle cx={280.36} cy={25.5} r={9.56} />
    <Path d="M295.61 54.25c-2.9-5.6-8.7-9.37-15.25-9.37-9.46 0-17.12 7.66-17.12 17.12h27.89c.8-2.9 2.4-5.6 4.48-7.75Z" />
  </Drawing>
)

/**
 * The box outline is left open at the top, between x 17.09 and 49.23, to let the arrow through.
 */
export const ShareIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 66.32, 77.12]} size={24} {...icon}>
    <Path d="M33.16 3.5v42.7M18.1 16.04 33.16 3.5l15.06 12.54" />
    <Path d="M17.09 31.2h-6.5a7.09 7.09 0 0 0-7.09 7.09v28.25a7.09 7.09 0 0 0 7.09 7.09h45.14a7.09 7.09 0 0 0 7.09-7.09V38.29a7.09 7.09 0 0 0-7.09-7.09h-6.5" />
  </Drawing>
)

/**
 * The box is only 24 units high, hence the stroke of 2: at size 20 it is drawn about 1.7 wide.
 */
export const DownloadIcon = (icon: IconProps) => (
  <Drawing box={[0, 0, 24, 24]} stroke={2} {...icon}>
    <Path d="M12 4v11M7 10.5l5 5 5-5M7 20h10" />
  </Drawing>
)

/**
 * White and 24 high unless told otherwise. The defaults sit in the parameters here, so they hold
 * even when a caller passes `undefined`. Each note head is an ellipse turned about its own centre,
 * which is why the centre is repeated in `transform`; when moving one, change both.
 */
export const MusicNoteIcon = ({ size = 24, color = '#fff', style }: IconProps) => (
  <Drawing box={[0, 0, 72.72, 82.8]} size={size} color={color} stroke={9} style={style}>
    <Ellipse
      cx={15.42}
      cy={69.17}
      rx={16.16}
      ry={12.75}
      transform="rotate(-29.02 15.42 69.17)"
      fill={color}
      stroke="none"
    />
    <Ellipse
      cx={57.07}
      cy={61.41}
      rx={16.16}
      ry={12.75}
      transform="rotate(-29.02 57.07 61.41)"
      fill={color}
      stroke="none"
    />
    <Path d="M68.07 59.5 68.22 4.5 26.57 12.26 26.42 67.26M26.53 32.32 68.18 24.56" />
  </Drawing>
)

/**
 * For icons without a default look: the caller has to choose both, and can't pass a style.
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
 * The only icon here whose line width the caller may change; 2.8 applies if it doesn't. In a box
 * 20 high at the default size of 20, a unit is a point.
 */
export const BoldCheck = (icon: { size?: number; color: string; stroke?: number }) => (
  <Drawing box={[0, 0, 20, 20]} stroke={2.8} {...icon}>
    <Polyline points="4.4,10.6 8.4,14.4 15.6,6" />
  </Drawing>
)

/**
 * Bar heights in a box of 24 × 24. Bar i starts at 2.8 × i and is centred on y = 12, so the
 * tallest, 22, runs from 1 to 23. The ninth starts at 22.4 and ends at 24, the right edge: a tenth
 * would fall outside.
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

/** Lies beside what the app's AI wrote or offers. */
export const SparkleIcon = ({ size, color }: SingleIconProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path d="M12 1 9 9 1 12l8 3 3 8 3-8 8-3-8-3Z" fill={color} />
  </Svg>
)

/**
 * The type is spelled out because the literal alone would be inferred as `number[]`, which `box`
 * doesn't accept.
 */
const SQUARE: DrawingProps['box'] = [0, 0, 90, 90]

/**
 * Two half circles, since an SVG arc that ends where it starts draws nothing. It spans 8 to 82,
 * which leaves room for the stroke in the box of 90.
 */
const CIRCLE = 'M45 8a37 37 0 0 1 0 74a37 37 0 0 1 0-74Z'
/**
 * A closed path, so that another one can be appended to the string.
 */
const ENVELOPE = 'M17.5 17.5h55a9 9 0 0 1 9 9v37a9 9 0 0 1-9 9h-55a9 9 0 0 1-9-9v-37a9 9 0 0 1 9-9Z'
/**
 * Starts with an absolute `M`, which lets it follow any other path. It stays open and is meant to
 * be stroked.
 */
const FLAP = 'M12 21.5 39.3 45.2a8.7 8.7 0 0 0 11.4 0L78 21.5'

/** What is drawn as `lines` in an outlined icon is a gap, `cut`, in the filled one. */
const TAB_ART = {
  home: {
    shape: 'M13 42.5 39.7 17.4a7.7 7.7 0 0 1 10.6 0L77 42.5V69a9 9 0 0 1-9 9H22a9 9 0 0 1-9-9Z',
    lines: '',
    cut: '',
  },
  mail: {
    shape: ENVELOPE,
    lines: FLAP,
    cut: 'M9.7 24.1 37 47.9a12.2 12.2 0 0 0 16 0L80.3 24.1 75.7 18.9 48.4 42.6a5.2 5.2 0 0 1-6.8 0L14.3 18.9Z',
  },
  write: {
    shape: 'M10.5 79.5 15 56 55.2 15.8a7.5 7.5 0 0 1 10.6 0l8.4 8.4a7.5 7.5 0 0 1 0 10.6L34 75Z',
    lines: 'M46 25 65 44',
    cut: 'M43.5 27.5 48.5 22.5 67.5 41.5 62.5 46.5Z',
  },
  people: {
    shape: `M41.1 75.5C29 67 9 51.5 9 33.5 9 22 17.5 14 28 14c7.2 0 13.5 3.8 17 10 3.5-6.2 9.8-10 17-10
      C72.5 14 81 22 81 33.5 81 51.5 61 67 48.9 75.5a6.7 6.7 0 0 1-7.8 0Z`,
    lines: '',
    cut: '',
  },
  me: {
    shape: CIRCLE,
    lines: `M45 23a12.5 12.5 0 0 1 0 25a12.5 12.5 0 0 1 0-25Z
      M20.6 72.8C24 64.5 33.5 59.5 45 59.5S66 64.5 69.4 72.8`,
    cut: `M45 21.5a14 14 0 0 1 0 28a14 14 0 0 1 0-28Z
      M20.6 72.8C24 64.5 33.5 58 45 58S66 64.5 69.4 72.8A37 37 0 0 1 20.6 72.8Z`,
  },
}

/**
 * The names come from the keys of `TAB_ART`, so a tab without art doesn't compile.
 */
type TabBarIconProps = SingleIconProps & { name: keyof typeof TAB_ART; filled?: boolean }

/**
 * Outlined, the shape and its inner lines are stroked as one path. Filled, the shape is still
 * stroked, so that both states have the same outer size, and a second path fills it. There
 * `evenodd` leaves out whatever lies inside both the shape and its `cut`: the envelope is solid
 * except for the band along its flap. That path has no stroke, as one would narrow the gaps. Where
 * `cut` is empty, as for `home`, the shape is simply solid.
 */
export function TabBarIcon({ name, size, color, filled = false }: TabBarIconProps) {
  const { shape, lines, cut } = TAB_ART[name]
  return (
    <Drawing box={SQUARE} size={size} color={color}>
      <Path d={filled ? shape : shape + lines} />
      {filled && <Path d={shape + cut} fill={color} fillRule="evenodd" stroke="none" />}
    </Drawing>
  )
}

/**
 * Arrowhead and shaft are strokes inside the same circle as the `me` tab's.
 */
export const ArrowUpCircleIcon = (icon: IconProps) => (
  <Drawing box={SQUARE} {...icon}>
    <Path d={CIRCLE} />
    <Path d="M45 62.5V28M30 42.5 45 27.5 60 42.5" />
  </Drawing>
)

/**
 * The tick is a path of its own over the unfilled shield, and takes the same pen.
 */
export const ShieldCheckIcon = (icon: IconProps) => (
  <Drawing box={SQUARE} {...icon}>
    <Path d="M40.3 9.8a9 9 0 0 1 9.4 0C56 13.7 63 16 70.5 16.8a8 8 0 0 1 7 8V42c0 18.5-12 31.5-29.5 38.8a8 8 0 0 1-6 0C24.5 73.5 12.5 60.5 12.5 42V24.8a8 8 0 0 1 7-8C27 16 34 13.7 40.3 9.8Z" />
    <Path d="M30.5 45.5 41 56 60 36.5" />
  </Drawing>
)

// How to sign in.

export const PhoneIcon = (icon: IconProps) => (
  <Drawing box={SQUARE} {...icon}>
    <Rect x={22} y={8} width={46} height={74} rx={9} />
    <Path d="M40 68.5H50" />
  </Drawing>
)

/**
 * Joined into one path, exactly what the outlined `mail` tab strokes, so a change to either string
 * shows in both icons.
 */
export const MailIcon = (icon: IconProps) => (
  <Drawing box={SQUARE} {...icon}>
    <Path d={ENVELOPE + FLAP} />
  </Drawing>
)

/** Google asks for its own four colours. */
export const GoogleIcon = ({ size = 20 }: Pick<IconProps, 'size'>) => (
  <Svg width={size} height={size} viewBox="-6 -6 60 60">
    <Path
      d="M24 9.5c3.54 0 6.71 1.22 9.21 3.6l6.85-6.85C35.9 2.38 30.47 0 24 0 14.62 0 6.51 5.38 2.56 13.22l7.98 6.19C12.43 13.72 17.74 9.5 24 9.5Z"
      fill="#EA4335"
    />
    <Path
      d="M46.98 24.55c0-1.57-.15-3.09-.38-4.55H24v9.02h12.94c-.58 2.96-2.26 5.48-4.78 7.18l7.73 6c4.51-4.18 7.09-10.36 7.09-17.65Z"
      fill="#4285F4"
    />
    <Path
      d="M10.53 28.59c-.48-1.45-.76-2.99-.76-4.59s.27-3.14.76-4.59l-7.98-6.19C.92 16.46 0 20.12 0 24s.92 7.54 2.56 10.78Z"
      fill="#FBBC05"
    />
    <Path
      d="M24 48c6.48 0 11.93-2.13 15.89-5.81l-7.73-6c-2.15 1.45-4.92 2.3-8.16 2.3-6.26 0-11.57-4.22-13.47-9.91l-7.98 6.19C6.51 42.62 14.62 48 24 48Z"
      fill="#34A853"
    />
  </Svg>
)

/**
 * Holds only the menu slot. It is read when a slot renders, by which time the module has run to
 * its end, so it may stand below its user.
 */
const styles = StyleSheet.create({
  slot: { width: MENU_ICON_SLOT, alignItems: 'center', justifyContent: 'center' },
})

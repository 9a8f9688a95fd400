import { Dimensions } from 'react-native'
import { START_BOTTOM_INSET } from '@/device/drawing/startInset'
import { useWindowSize, windowSize } from '@/device/drawing/windowSize'
import { clamp } from '@/domain/math/clamp'

const DESIGN = { short: 440, long: 956 }
/** The scale of a 411 × 891 window, where the small extra adjustments are fully applied. */
const S24_SCALE = 0.9320083682008368

/** The factors by which the design shrinks to a window. Nothing is ever drawn larger than designed. */
export function scaleFactors(width: number, height: number) {
  const [short, long] = width < height ? [width, height] : [height, width]
  const screen = clamp(Math.min(short / DESIGN.short, long / DESIGN.long), 0.82, 1)
  return {
    screen,
    pad: clamp(1 - (1 - screen) * 1.8, 0.76, 1),
    font: clamp(1 - (1 - screen) * 0.7, 0.92, 1),
    side: clamp(short / DESIGN.short, 0.8, 1),
    s24Blend: clamp((1 - screen) / (1 - S24_SCALE), 0, 1),
  }
}

/** Fixed for the process, so that turning or splitting the screen moves nothing. */
const factors = scaleFactors(windowSize().width, windowSize().height)

export const SCREEN_SCALE = factors.screen
const PAD_SCALE = factors.pad
export const FONT_SCALE = factors.font
const HS = factors.side
export const S24_BLEND = factors.s24Blend

/** General sizes: widths, heights, gaps, icons, radii. */
export const vs = (x: number) => Math.round(x * SCREEN_SCALE)
/** Sizes in the word games. */
export const gv = (x: number) => Math.round(x * SCREEN_SCALE)
/** Side paddings. */
export const hs = (x: number) => Math.round(x * HS)
/** Vertical paddings, and heights of buttons and rows. */
export const pv = (x: number) => Math.round(x * PAD_SCALE)
/** Font sizes that stay fractional, for animations. */
export const fvf = (x: number) => (x * SCREEN_SCALE) / FONT_SCALE
/** Font sizes. `Text` multiplies them by `FONT_SCALE` again, and by the user's text size. */
export const fv = (x: number) => Math.round(fvf(x))
/** Line heights that grow by up to `extra` as the window shrinks. */
export const lh = (base: number, extra: number) =>
  Math.round(base * SCREEN_SCALE + extra * clamp((1 - SCREEN_SCALE) / (1 - 0.82), 0, 1))

export const TABLET_MIN_SHORT = 600
export const isTabletSize = (width: number, height: number) => Math.min(width, height) >= TABLET_MIN_SHORT

/** The widest that content and sheets are drawn on a tablet. */
export const FRAME_MAX_W = 600
/** Keeps the app in a column of that width there. */
export const TABLET_FRAME_ENABLED = true

const displayIsTablet = () => isTabletSize(Dimensions.get('screen').width, Dimensions.get('screen').height)

/** A phone held sideways is wide, but no tablet. */
export function useIsTablet(): boolean {
  const { width } = useWindowSize()
  return displayIsTablet() && width >= TABLET_MIN_SHORT
}

export function useContentWidth(): number {
  const { width } = useWindowSize()
  return useIsTablet() ? Math.min(width, FRAME_MAX_W) : width
}

/** The bottom inset at start: layouts that use it don't move when the live inset changes. */
export const STABLE_BOTTOM_INSET = START_BOTTOM_INSET

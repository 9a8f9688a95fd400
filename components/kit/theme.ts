import { useThemeStore } from '@/stores/look/theme'
import { hs, vs } from './scale'
import { patchStyleSheets } from './shadow'

// Before any style sheet is made: they all take their colours from here.
patchStyleSheets()

/** A higher step of `soil` is darker in the light palette and lighter in the dark one: the same step keeps its role. */
export const lightColors = {
  sage: {
    50: '#E9ECF0',
    100: '#E2E6EB',
    200: '#C8C8C6',
    300: '#9A9A9A',
    400: '#5A5A5A',
    500: '#1A1D21',
    600: '#2E2E2E',
    700: '#1A1A1A',
  },
  soil: {
    25: '#EFF2F6',
    50: '#E9ECF0',
    75: '#E2E6EB',
    100: '#DCE1E6',
    200: '#C9CED4',
    400: '#A6ABB2',
    500: '#868B93',
    600: '#676C74',
    700: '#494E55',
    800: '#32363B',
    900: '#1A1D21',
  },
  stone: { 200: '#C9CED4', 300: '#A6ABB2', 400: '#868B93', 500: '#676C74' },
  amber: { 50: '#FFFBF0', 100: '#FFF6E5', 500: '#FFB020', 700: '#C1791A' },
  red: { 100: '#FDECEE', 150: '#FDD9DD', 500: '#F0505E', 600: '#F04452', 700: '#E02D3C' },
  green: { 100: '#E6F0EA', 600: '#1E9668' },
  blue: { 100: '#D9E5F6', 600: '#3B6FCF' },
  white: '#FFFFFF',
  card: '#FFFFFF',
  hairline: 'rgba(13,11,9,0.06)',
  hairlineStrong: 'rgba(13,11,9,0.14)',
}

export type ThemeColors = typeof lightColors

export const darkColors: ThemeColors = {
  sage: {
    50: '#1C1D20',
    100: '#2C2E33',
    200: '#303030',
    300: '#3A3A3A',
    400: '#4A4A4A',
    500: '#6A6F77',
    600: '#B8B8B8',
    700: '#D0D0D0',
  },
  soil: {
    25: '#111214',
    50: '#282A2E',
    75: '#303338',
    100: '#3A3D43',
    200: '#54575D',
    400: '#6D7076',
    500: '#8D9096',
    600: '#9A9DA3',
    700: '#B4B7BD',
    800: '#CDD0D5',
    900: '#E8EAED',
  },
  stone: { 200: '#61656B', 300: '#8D9096', 400: '#9A9DA3', 500: '#A5A8AE' },
  amber: { 50: '#1F1B10', 100: '#2A2413', 500: '#FFB020', 700: '#E6B45A' },
  red: { 100: '#2E1518', 150: '#2E1518', 500: '#F0505E', 600: '#F0505E', 700: '#FF7B82' },
  green: { 100: '#1F2D2B', 600: '#7EDDB0' },
  blue: { 100: '#1E2733', 600: '#7FA8F0' },
  white: '#FFFFFF',
  card: '#282A2E',
  hairline: 'rgba(255,255,255,0.09)',
  hairlineStrong: 'rgba(255,255,255,0.18)',
}

/** For what is drawn in light colours whatever the theme. */
export const colors = lightColors

/** The palette of the chosen theme. */
export const useColors = (): ThemeColors => useThemeStore(store => (store.mode === 'dark' ? darkColors : lightColors))

export const fonts = {
  display: 'Pretendard-Bold',
  letter: 'MaruBuri-Regular',
  letterBold: 'MaruBuri-Bold',
  light: 'Pretendard-Light',
  body: 'Pretendard-Regular',
  medium: 'Pretendard-Medium',
  semibold: 'Pretendard-SemiBold',
  black: 'Pretendard-Black',
  mono: 'Pretendard-Medium',
}

/** How letters are set; `Text` applies the screen's and the user's scale. */
export const letterText = (palette: ThemeColors) => ({
  title: { fontFamily: fonts.letter, fontSize: 28, lineHeight: 38, letterSpacing: -1, color: palette.soil[900] },
  body: { fontFamily: fonts.letter, fontSize: 20, lineHeight: 32, letterSpacing: -1, color: palette.soil[700] },
})

export const spacing = { xs: 4, sm: 8, md: 12, base: 16, lg: hs(20), xl: hs(24), xxl: 32 }
export const radius = { sm: vs(8), md: vs(12), lg: vs(16), xl: vs(20), full: 999 }

/** Under soft floating cards and panels. */
export const SOFT_BOX_SHADOW = { boxShadow: '0 6px 28px rgba(0,0,0,0.06)' }
/** Under the cards of a page. */
export const CARD_SHADOW = { boxShadow: '0 8px 20px rgba(13,11,9,0.06)' }

/** Keeps a text readable whatever picture lies beneath it. */
export const TEXT_ON_PHOTO = {
  color: '#FFFFFF',
  textShadowColor: 'rgba(0,0,0,0.35)',
  textShadowRadius: 3,
  textShadowOffset: { width: 0, height: 1 },
}

/** The neon accent, the same in both themes. */
export const SPARKLE_COLOR = '#39FF14'

/** For ml that are lacking or owed, the same in both themes. */
export const WARNING_RED = '#E5484D'

export const isLight = (palette: ThemeColors) => palette.card === '#FFFFFF'

/** Home is drawn slightly lighter than the other screens in the dark theme. */
export const homeBgOf = (palette: ThemeColors) => (isLight(palette) ? palette.card : '#202226')
export const homeCardOf = (palette: ThemeColors) => (isLight(palette) ? palette.card : '#24262A')

/** What an empty field asks for. */
export const promptColorOf = (palette: ThemeColors) => palette.stone[500]
/** In large bold letters, a darker example would pass for a number that is already filled in. */
export const largePromptColorOf = (palette: ThemeColors) => palette.stone[400]

/** The dark theme's two greys are nearly the same, so there a disabled main button is dimmed as well. */
export const mainButtonFill = (palette: ThemeColors, disabled: boolean) =>
  disabled
    ? { backgroundColor: palette.soil[400], opacity: isLight(palette) ? 1 : 0.4 }
    : { backgroundColor: palette.sage[500] }

/** Around what is nearly black in both themes, and would have no body on a dark page. */
export const darkOutlineOf = (palette: ThemeColors) =>
  isLight(palette) ? undefined : { borderWidth: 1, borderColor: palette.soil[200] }

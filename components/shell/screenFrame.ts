/*
 * Settles three things about the frame of a screen: the colour behind it, whether it goes without
 * the top inset, and whether room is made for the keyboard. Colour and keyboard go by paths with a
 * leading slash, the inset by route names without one and with their groups, such as
 * '(auth)/login'. A new screen may thus need an entry in each form.
 */
import type { ThemeColors } from '@/components/kit/theme'

/** What lies behind the screens that have no colour of the theme. */
const SCREEN_BACKGROUNDS: Record<string, string> = {
  '/settings/daily-event': '#fff',
  '/settings/spelling-quiz': '#fff',
  '/settings/chosung-quiz': '#fff',
  '/settings/wordchain': '#fff',
  '/settings/wordrain': '#fff',
  '/settings/crossword': '#fff',
  '/trigger/alive': '#fff',
  '/manager-intro': '#000',
}
/**
 * The match is exact: '/settings/wordrain' is white, but a path below it would fall back to
 * soil[25].
 */
export const screenBackground = (path: string, { card, soil }: ThemeColors) =>
  path === '/' ? card : (SCREEN_BACKGROUNDS[path] ?? soil[25])

/** Routes that draw their own top, up to the edge of the window. */
const NO_TOP_BAND_ROUTES = new Set([
  '(tabs)',
  'dev',
  'settings/daily-event',
  'settings/spelling-quiz',
  'settings/chosung-quiz',
  'settings/wordchain',
  'settings/wordrain',
  'settings/crossword',
  'trigger/alive',
  'receive/preview',
  'message/handwriting',
  '(auth)/index',
  'settings/onboarding-preview',
  '(auth)/login',
  '(auth)/complete',
  'settings/general',
  'settings/private-view',
  'settings/portrait',
  'settings/voice',
  'settings/signature',
  'settings/death-confirm',
  'settings/receive',
  'settings/notifications',
  'settings/connections',
  'settings/points',
  'settings/plan',
  'settings/profile',
  'settings/letter-font',
  'notifications',
  'agent',
  'people/add',
  'people/self',
  'legacy/disclosure',
  'legacy/care',
  'legacy/will',
  'legacy/legal',
  'legacy/vault',
  'people/death-notice',
  'support/compose',
  'anniversary-letter',
  'manager-intro',
])

/**
 * The set needs the whole route name, while the pattern takes whatever lies under its three
 * folders: 'notice/x' passes by the pattern, 'notifications' only by the set.
 */
export const skipsTopInset = (route: string) => NO_TOP_BAND_ROUTES.has(route) || /^(memorial|notice|l)\//.test(route)

/** Word games have a keyboard of their own. */
const NO_KEYBOARD_PAD_PATHS = [
  '/settings/chosung-quiz',
  '/settings/crossword',
  '/settings/wordchain',
  '/settings/wordrain',
]
/**
 * Goes by the start of the path, so screens below a game, such as '/settings/crossword/x', get no
 * padding either.
 */
export const padsForKeyboard = (path: string) => !NO_KEYBOARD_PAD_PATHS.some(start => path.startsWith(start))

import type { ThemeColors } from '../kit/theme'

const WHITE_PATHS = [
  '/settings/daily-event',
  '/settings/spelling-quiz',
  '/settings/chosung-quiz',
  '/settings/wordchain',
  '/settings/wordrain',
  '/settings/crossword',
  '/trigger/alive',
]

/** What lies behind the screen of a path. */
export function screenBackground(path: string, { card, soil }: ThemeColors): string {
  if (path === '/') return card
  if (path === '/manager-intro') return '#000'
  return WHITE_PATHS.includes(path) ? '#fff' : soil[25]
}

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
  'people/death-notice',
  'support/compose',
  'anniversary-letter',
])

export const skipsTopInset = (route: string) => NO_TOP_BAND_ROUTES.has(route) || /^(memorial|notice)\//.test(route)

/** Word games have a keyboard of their own. */
const NO_KEYBOARD_PAD_PATHS = [
  '/settings/chosung-quiz',
  '/settings/crossword',
  '/settings/wordchain',
  '/settings/wordrain',
]
export const padsForKeyboard = (path: string) => !NO_KEYBOARD_PAD_PATHS.some(start => path.startsWith(start))

import type { TextStyle } from 'react-native'
import { letterText, lightColors } from '@/components/kit/theme'
import { DEFAULT_LETTER_FONT, type LetterFont, letterFontById } from '@/data/letterFonts'
import { isLetterFontReady, useLetterFontStore } from '@/stores/letters/letterFont'

const BASE = letterText(lightColors)

/** What sets a text of `size` in a face. Its lines keep their height. */
export const faceStyle = ({ family, letterSpacing, sizeScale }: LetterFont, size: number): TextStyle => ({
  fontFamily: family,
  ...(letterSpacing !== undefined && { letterSpacing }),
  ...(sizeScale && { fontSize: Math.round(size * sizeScale * 10) / 10 }),
})

/** The styles for a letter's title and body in the reader's face, or in one that is tried. Empty until it is ready. */
export function useLetterFont(triedId?: string) {
  const font = useLetterFontStore(store => {
    const wanted = letterFontById(triedId || store.selected)
    return isLetterFontReady(wanted, store) && wanted.id !== DEFAULT_LETTER_FONT ? wanted : null
  })
  if (!font) return { title: {}, body: {} }
  return { title: faceStyle(font, BASE.title.fontSize), body: faceStyle(font, BASE.body.fontSize) }
}

import type { TextStyle } from 'react-native'

/** Breaks Korean lines between words where a style can ask for it. */
export const BETWEEN_WORDS: TextStyle = {}

import type { TextStyle } from 'react-native'

/** Breaks Korean lines between words where a style can ask for it. */
export const BETWEEN_WORDS: TextStyle = {}

/** Keeps a phrase within a longer text on one line, where a style can ask for it. */
export const ON_ONE_LINE: TextStyle | undefined = undefined

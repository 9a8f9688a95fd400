import type { TextStyle } from 'react-native'
import type * as phone from './wordBreak'

// A word that is wider than its line is broken all the same.
const keepAll: TextStyle & { wordBreak: string; overflowWrap: string } = {
  wordBreak: 'keep-all',
  overflowWrap: 'anywhere',
}
const noWrap: TextStyle & { whiteSpace: string } = { whiteSpace: 'nowrap' }

export const BETWEEN_WORDS: typeof phone.BETWEEN_WORDS = keepAll
export const ON_ONE_LINE: typeof phone.ON_ONE_LINE = noWrap

import type { TextStyle } from 'react-native'
import type * as phone from './wordBreak'

const keepAll: TextStyle & { wordBreak: string } = { wordBreak: 'keep-all' }
const noWrap: TextStyle & { whiteSpace: string } = { whiteSpace: 'nowrap' }

export const BETWEEN_WORDS: typeof phone.BETWEEN_WORDS = keepAll
export const ON_ONE_LINE: typeof phone.ON_ONE_LINE = noWrap

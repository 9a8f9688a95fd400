import type { TextStyle } from 'react-native'
import type * as phone from './wordBreak'

const style: TextStyle & { wordBreak: string } = { wordBreak: 'keep-all' }

export const BETWEEN_WORDS: typeof phone.BETWEEN_WORDS = style

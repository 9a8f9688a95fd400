import type { TextStyle } from 'react-native'
import { fvf } from '@/components/kit/scale'
import { fonts } from '@/components/kit/theme'

// Before the text size, which `Text` applies by itself.
export const LINK_SIZE = fvf(14)
export const ICON_SIZE = LINK_SIZE * 1.495

export const LINK_FONT: TextStyle = { fontFamily: fonts.display, fontSize: LINK_SIZE, letterSpacing: -0.2 }

export type MessageStyle = TextStyle & { fontSize: number; color: string }

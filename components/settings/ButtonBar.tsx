import type { ReactNode } from 'react'
import { View } from 'react-native'
import { pv, STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'

const BAR = { paddingTop: pv(10), paddingBottom: STABLE_BOTTOM_INSET + pv(16), paddingHorizontal: spacing.xl }

/** Holds the main button of a page below what scrolls. */
export const ButtonBar = ({ children }: { children: ReactNode }) => <View style={BAR}>{children}</View>

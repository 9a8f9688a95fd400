import type { ReactNode } from 'react'
import { Pressable } from 'react-native'

type Props = { disabled?: boolean; onPress: () => void; children: ReactNode }

/** A touch anywhere in it counts for the one switch that it holds. Keys and screen readers go to the switch itself. */
export const SwitchArea = (props: Props) => <Pressable accessible={false} focusable={false} {...props} />

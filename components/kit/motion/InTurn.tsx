import type { ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'
import { useTurn } from './useTurn'

type Props = {
  /** Keeps the room of what is yet to come. */
  style?: ViewProps['style']
  isReady?: boolean
  children: ReactNode
}

/** Draws its children after all else, in a frame of their own. For what many hold, or what lies outside the first view. */
export function InTurn({ style, isReady = true, children }: Props) {
  const hasCome = useTurn(isReady)
  return <View style={style}>{hasCome && children}</View>
}

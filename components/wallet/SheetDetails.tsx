import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'

const SHARE_OF_WINDOW = 0.46

/** The part of a sheet about ml that scrolls between its question and its buttons. */
export function SheetDetails({ children }: { children: ReactNode }) {
  const { height } = useWindowDimensions()
  return (
    // Keys can scroll it too, although it may hold nothing to press.
    <ShadowScrollView tabIndex={0} showsVerticalScrollIndicator={false} style={{ maxHeight: height * SHARE_OF_WINDOW }}>
      {children}
    </ShadowScrollView>
  )
}

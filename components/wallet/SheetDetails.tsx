import type { ReactNode } from 'react'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { useWindowSize } from '@/device/drawing/windowSize'

/** The part of a sheet about ml that scrolls between its question and its buttons, in a `share` of the window. */
export function SheetDetails({ share = 0.46, children }: { share?: number; children: ReactNode }) {
  const { height } = useWindowSize()
  return (
    // Keys can scroll it too, although it may hold nothing to press.
    <ShadowScrollView tabIndex={0} showsVerticalScrollIndicator={false} style={{ maxHeight: height * share }}>
      {children}
    </ShadowScrollView>
  )
}

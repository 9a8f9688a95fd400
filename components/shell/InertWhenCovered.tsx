import type { ReactNode } from 'react'
import { useScreenFocused } from '@/components/kit/screens/active'
import { Inert } from '@/device/input/focus/inert'

/** Stands around a screen, which stays drawn while another lies over it. */
export function InertWhenCovered({ children }: { children: ReactNode }) {
  return <Inert when={!useScreenFocused()}>{children}</Inert>
}

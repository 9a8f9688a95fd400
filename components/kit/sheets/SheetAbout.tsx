import { type ComponentProps, type ReactNode, useState } from 'react'
import { BottomSheet } from './BottomSheet'

type Props<Thing> = Omit<ComponentProps<typeof BottomSheet>, 'visible' | 'children'> & {
  /** The sheet is open while there is one. */
  about: Thing | null | undefined
  children: (about: Thing) => ReactNode
}

/** A sheet about one thing. It goes on showing it while it leaves, so its owner can let go of it at once. */
export function SheetAbout<Thing>({ about, children, ...sheet }: Props<Thing>) {
  const isOpen = about !== null && about !== undefined
  const [shown, setShown] = useState(about)
  if (isOpen && about !== shown) setShown(about)
  const thing = about ?? shown
  return (
    <BottomSheet visible={isOpen} {...sheet}>
      {thing !== null && thing !== undefined && children(thing)}
    </BottomSheet>
  )
}

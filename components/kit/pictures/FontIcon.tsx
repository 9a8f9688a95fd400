import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'

/** An icon of the icon font. It is a character, which would be read out as part of its button's name. */
export function FontIcon(icon: ComponentProps<typeof Ionicons>) {
  // biome-ignore lint/correctness/noRestrictedElements: all others come through here
  return <Ionicons aria-hidden {...icon} />
}

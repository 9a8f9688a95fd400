import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'

/** An icon of the icon font. It is a character, which would be read out as part of its button's name. */
export const FontIcon = (icon: ComponentProps<typeof Ionicons>) => <Ionicons aria-hidden {...icon} />

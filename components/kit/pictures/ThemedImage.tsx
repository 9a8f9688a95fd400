/*
 * Swaps an image's source for its dark twin while the theme is dark, and draws it again when the
 * theme changes.
 */
import { Image, type ImageProps, type ImageSourcePropType } from 'react-native'
import { useThemeMode } from '@/stores/look/theme'
import { darkIconOf } from './darkIcons'

/** The picture as it is drawn in the present theme. */
function useThemedSource(source: ImageSourcePropType): ImageSourcePropType {
  const isDark = useThemeMode() === 'dark'
  return isDark ? darkIconOf(source) : source
}

type Props = ImageProps & { source: ImageSourcePropType }

export function ThemedImage({ source, ...props }: Props) {
  // The chosen source comes after the other props.
  return <Image {...props} source={useThemedSource(source)} />
}

/*
 * Draws two outline icons that take their colour and size from the caller; equal boxes and strokes
 * give both the same line weight at the same size.
 */
import { Circle, Path, Rect } from 'react-native-svg'
import { Drawing } from '@/components/kit/pictures/icons'

type Props = { color: string; size?: number }

export const CameraLineIcon = ({ color, size = 36 }: Props) => (
  <Drawing box={[0, -1.2, 88.5, 88.5]} stroke={9} color={color} size={size}>
    <Path d="M16.4 20.65h7.48L30.56 6.4a3.3 3.3 0 0 1 2.98-1.9h21.37a3.3 3.3 0 0 1 2.98 1.9l6.68 14.25h7.47a11.9 11.9 0 0 1 11.9 11.9V69.7a11.9 11.9 0 0 1-11.9 11.9H16.4A11.9 11.9 0 0 1 4.5 69.7V32.55a11.9 11.9 0 0 1 11.9-11.9ZM14.56 14.13v6.1" />
    <Circle cx={44.22} cy={48.09} r={16.96} />
  </Drawing>
)

/**
 * The box starts at 99.51 because the shapes lie that far along: the square from 107.76 to 179.76
 * keeps 8.25 units free on either side.
 */
export const GalleryLineIcon = ({ color, size = 36 }: Props) => (
  <Drawing box={[99.51, 1.3, 88.5, 88.5]} stroke={9} color={color} size={size}>
    <Rect x={107.76} y={9.55} width={72} height={72} rx={18.52} />
    <Path d="M108.26 54.05l18-18 41.5 41.5M158.14 67.94 179.27 46.8" />
    <Circle cx={156.76} cy={32.55} r={8} />
  </Drawing>
)

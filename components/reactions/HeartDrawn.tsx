/*
 * Draws a heart outline from one fixed path, filled with the same colour as its stroke when
 * `filled` is set.
 */
import { Path } from 'react-native-svg'
import { Drawing } from '@/components/kit/pictures/icons'

/**
 * The coordinates belong to the 24 by 24 box given to `Drawing`; `size` scales the picture without
 * touching them.
 */
const HEART =
  'M11.1 18.4C6.9 15.5 3.9 12.3 4.4 9C4.7 6.2 7.4 4.9 9.4 6.3C10.7 7.2 11.5 8.7 12 9.9C12.7 8.6 14 6.9 15.9 6.1' +
  'C18.3 5.2 20.5 7.2 19.8 10.3C19.1 13.8 15.5 16.3 12.9 18.4C12.5 18.75 11.5 18.8 11.1 18.4Z'

type Props = { size?: number; color?: string; strokeWidth?: number; filled?: boolean }

/** A heart as a hand draws it, a little lopsided. */
export const HeartDrawn = ({ size = 24, color = '#F0776A', strokeWidth = 2, filled }: Props) => (
  <Drawing box={[0, 0, 24, 24]} size={size} color={color} stroke={strokeWidth}>
    <Path d={HEART} fill={filled ? color : 'none'} />
  </Drawing>
)

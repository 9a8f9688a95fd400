import { View } from 'react-native'
import { Polyline } from 'react-native-svg'
import { lightColors, SPARKLE_COLOR } from '@/components/kit/theme'
import { Drawing } from './icons'

type Props = { size?: number; bg?: string; mark?: string }

/** A check in a circle, as the bullet of a step or a heading. */
export const CheckBadge = ({ size = 18, bg = SPARKLE_COLOR, mark = lightColors.soil[900] }: Props) => (
  <View
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: bg,
    }}
  >
    <Drawing box={[0, 0, 14, 14]} size={Math.round(0.56 * size)} color={mark} stroke={2}>
      <Polyline points="3,7.5 6,10.5 11,3.5" />
    </Drawing>
  </View>
)

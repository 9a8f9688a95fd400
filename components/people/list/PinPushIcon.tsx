import { Path } from 'react-native-svg'
import { Drawing, type IconProps } from '@/components/kit/pictures/icons'

/** A push pin; with a slash, what takes it out. */
export const PinPushIcon = ({ slash = false, ...icon }: IconProps & { slash?: boolean }) => (
  <Drawing box={[170, 200, 300, 300]} size={21} stroke={19} {...icon}>
    <Path d="M300 298 L350 228 Q360 213 378 224 L440 288 Q456 304 436 318 L372 358 Q358 366 362 382 Q366 410 346 436 Q336 446 322 436 L232 346 Q218 330 236 314 Q262 294 300 298 Z" />
    <Path d="M276 390 L188 476" />
    {slash && <Path d="M196 236 L452 492" />}
  </Drawing>
)

import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv } from '@/components/kit/scale'
import { useWindowSize } from '@/device/drawing/windowSize'
import { getLastSpot } from '@/stores/notices/blindPress'

const SPACE_BELOW = 20
const BUTTON_HEIGHT = pv(64)
const HALF_A_FINGER = 30

/**
 * Stands around the buttons at the end of a sheet where one of them can't be taken back. They rise above the spot that was
 * pressed to open it, so that pressing on never reaches them.
 */
export function FinalAnswers({ children }: { children: ReactNode }) {
  const { height } = useWindowSize()
  const { bottom } = useSafeAreaInsets()
  const [spot] = useState(getLastSpot)
  const overlap = spot ? height - bottom - SPACE_BELOW - spot.y : 0
  const isUnderFinger = overlap >= 0 && overlap <= BUTTON_HEIGHT
  return <View style={spot && isUnderFinger && { marginBottom: overlap + HALF_A_FINGER }}>{children}</View>
}

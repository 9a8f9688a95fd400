import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv } from '@/components/kit/scale'
import { useWindowSize } from '@/device/drawing/windowSize'
import { getLastSpot } from '@/stores/notices/blindPress'

const SPACE_BELOW = 20
const BUTTON_HEIGHT = pv(64)
const HALF_A_FINGER = 30

type Props = {
  /** What is to be read with the answers: it stands above them, and under them where they have risen. */
  facts?: ReactNode
  children: ReactNode
}

/**
 * Stands around the buttons at the end of a sheet where one of them can't be taken back. They rise above the spot that was
 * pressed to open it, so that pressing on never reaches them.
 */
export function FinalAnswers({ facts, children }: Props) {
  const { height } = useWindowSize()
  const { bottom } = useSafeAreaInsets()
  const [spot] = useState(getLastSpot)
  const overlap = spot ? height - bottom - SPACE_BELOW - spot.y : 0
  const isUnderFinger = overlap >= 0 && overlap <= BUTTON_HEIGHT
  const rise = isUnderFinger ? overlap + HALF_A_FINGER : 0
  return (
    <>
      {!rise && facts}
      <View style={facts ? styles.apart : { marginBottom: rise }}>{children}</View>
      {rise > 0 && facts && <View style={[styles.apart, { minHeight: rise }]}>{facts}</View>}
    </>
  )
}

const styles = StyleSheet.create({ apart: { paddingTop: pv(18) } })

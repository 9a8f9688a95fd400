import type { NativeStackNavigationProp } from 'expo-router'
import { type ParamListBase, useNavigation } from 'expo-router/react-navigation'
import { useEffect, useState } from 'react'
import type { BottlesOptions } from '@/components/wallet/bottles/VeluLiquidModal'
import { SCREENS_SLIDE } from '@/device/drawing/animation'

const GIFT_AFTER_MS = 500
const LARGEST_GIFT_ML = 100_000

/** The ml of a gift in a link; 0 for anything that is no amount. */
export const giftMlOf = (text?: string) => Math.min(Math.max(0, Math.floor(Number(text)) || 0), LARGEST_GIFT_ML)

export type BottlesLink = { velu?: string; giftAnim?: string; giftReal?: string }

/** The shelf of bottles, which a link may ask for with the colours or a gift. Each opening says all that it shows. */
export function useBottles({ velu, giftAnim, giftReal }: BottlesLink) {
  const [shown, open] = useState<BottlesOptions | null>(null)
  useEffect(() => {
    if (velu === 'color') open({ autoOpenColorSheet: true })
  }, [velu])

  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>()
  const [hasArrived, setArrived] = useState(!SCREENS_SLIDE)
  useEffect(() => navigation.addListener('transitionEnd', () => setArrived(true)), [navigation])
  useEffect(() => {
    const gift = { ml: giftMlOf(giftAnim), isReal: giftReal === '1' }
    if (!hasArrived || gift.ml === 0) return
    const timer = setTimeout(() => {
      open({ gift })
      // Or the next gift of the same size would be no news, and a reload would pour this one again.
      navigation.setParams({ giftAnim: undefined, giftReal: undefined })
    }, GIFT_AFTER_MS)
    return () => clearTimeout(timer)
  }, [navigation, hasArrived, giftAnim, giftReal])

  return { open, modal: { ...shown, visible: shown !== null, onClose: () => open(null) } }
}

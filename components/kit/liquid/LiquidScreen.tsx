import type { ComponentProps, ReactNode } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import { useContentWidth } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { backOr } from '@/components/kit/screens/startAt'
import { colors } from '@/components/kit/theme'
import { useBalanceMl } from '@/stores/account/auth'
import { BalanceBar } from './BalanceBar'
import { VeluFillBackdrop } from './VeluFillBackdrop'

type Props = {
  liquid: Omit<ComponentProps<typeof VeluFillBackdrop>, 'width' | 'backWave'>
  /** Shown in place of the user's balance, while a reward is still to be announced. */
  heldMl?: number
  /** Each change rolls all digits of the balance. */
  rollKey?: number
  /** Seen only where the liquid is not. */
  behind?: ReactNode
  children: ReactNode
}

/** The page on which ml are earned, light in both themes: liquid that rises with each reward, under the balance. */
export function LiquidScreen({ liquid, heldMl, rollKey, behind, children }: Props) {
  const width = useContentWidth()
  const balance = useBalanceMl()
  return (
    <View style={[styles.page, { width }]}>
      {useScreenFocused() && <StatusBar barStyle="dark-content" />}
      {behind}
      <VeluFillBackdrop {...liquid} width={width} backWave={false} />
      <BalanceBar ml={heldMl ?? balance} rollKey={rollKey} onClose={() => backOr('/(tabs)')} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'center', overflow: 'hidden', backgroundColor: colors.white },
})

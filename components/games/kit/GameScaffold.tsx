import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { LiquidScreen } from '@/components/kit/liquid/LiquidScreen'
import { colors } from '@/components/kit/theme'
import { readableOn } from '@/domain/wallet/shades'
import type { useVeluLiquidScene } from './useVeluLiquidScene'

/** Of the games' texts, in both themes. */
export const INK = colors.soil[900]

type Props = {
  scene: ReturnType<typeof useVeluLiquidScene>
  color: string
  /** Texts that the liquid may rise over. Within a dark liquid they are drawn a second time, in white. */
  panel?: (ink: string) => ReactNode
  children: ReactNode
}

export function GameScaffold({ scene: { targetPct, onFilled, numberRollKey }, color, panel, children }: Props) {
  const wetInk = readableOn(color)
  const dry = <View style={styles.layer}>{panel?.(INK)}</View>
  const wet =
    panel && wetInk !== INK ? (
      <View aria-hidden style={styles.layer}>
        {panel(wetInk)}
      </View>
    ) : null
  return (
    <LiquidScreen liquid={{ color, targetPct, onFilled, children: wet }} behind={wet && dry} rollKey={numberRollKey}>
      {!wet && dry}
      {children}
    </LiquidScreen>
  )
}

const styles = StyleSheet.create({ layer: { position: 'absolute', inset: 0, pointerEvents: 'none' } })

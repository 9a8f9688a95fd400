import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { useColors } from '@/components/kit/theme'

const TOOL_SIDE = 44

type Props = {
  label: string
  onPress: () => void
  /** For one of several choices: whether it is the chosen one. */
  isOn?: boolean
  disabled?: boolean
  /** Draws what is on the button, in the colour that its state asks for. */
  children: (color: string) => ReactNode
}

export function ToolButton({ label, onPress, isOn, disabled = false, children }: Props) {
  const { soil, card } = useColors()
  const restColor = disabled ? soil[200] : soil[800]
  return (
    <PressCard
      tension
      role={isOn === undefined ? 'button' : 'radio'}
      aria-label={label}
      aria-checked={isOn}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isOn && { backgroundColor: disabled ? soil[200] : soil[900] }]}
    >
      {children(isOn ? card : restColor)}
    </PressCard>
  )
}

const styles = StyleSheet.create({
  button: {
    minWidth: TOOL_SIDE,
    height: TOOL_SIDE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOOL_SIDE / 2,
  },
})

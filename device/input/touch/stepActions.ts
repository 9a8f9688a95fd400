import type { AccessibilityProps } from 'react-native'

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }]

/** The props by which a screen reader moves a slider one step up or down. */
export const stepActions = (onStep: (by: 1 | -1) => void): AccessibilityProps => ({
  accessibilityActions: ACTIONS,
  onAccessibilityAction: ({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
})

import type { PressableProps } from 'react-native'

type MenuPress = Pick<PressableProps, 'onLongPress' | 'accessibilityActions' | 'onAccessibilityAction'>

/**
 * The props by which something that can be pressed also opens a menu, or asks before it does what it is `called`: so a
 * screen reader tells of it.
 */
export const menuPress = (open: () => void, called = '더보기'): MenuPress => ({
  onLongPress: open,
  accessibilityActions: [{ name: 'longpress', label: called }],
  onAccessibilityAction: ({ nativeEvent }) => {
    if (nativeEvent.actionName === 'longpress') open()
  },
})

import { AccessibilityInfo } from 'react-native'

/** Has a screen reader say something that has come up elsewhere than where the user is. */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibility(text)

import { Keyboard } from 'react-native'

/** Whether the keyboard is up for a field. */
export const isKeyboardVisible = (): boolean => Keyboard.isVisible()

/** Puts the keyboard away, and takes keys from whatever had them. */
export const releaseKeys = (): void => Keyboard.dismiss()

/** Whether a field may take the focus without taking it from a control that the user has moved to. */
export const isFocusFree = (): boolean => true

/** The height of the keyboard on the screen; 0 while there is none. */
export const keyboardHeight = (): number => Keyboard.metrics()?.height ?? 0

/** Tells the height whenever the keyboard comes or changes, and 0 when it has gone; gives what stops it. */
export function onKeyboardHeight(listener: (height: number) => void): () => void {
  const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { height } }) => {
    if (height > 0) listener(height)
  })
  const hidden = Keyboard.addListener('keyboardDidHide', () => listener(0))
  return () => {
    shown.remove()
    hidden.remove()
  }
}

/** Whether a field that gets the focus brings a keyboard onto the screen. */
export const keyboardComesWithFocus = (): boolean => true

/** Draws a make-believe keyboard where there is no real one. */
export const simulateKeyboard: ((on: boolean) => void) | null = null

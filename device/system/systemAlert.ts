import { Alert } from 'react-native'

type Button = { text: string; style?: 'cancel' | 'destructive'; onPress?: () => void }

/** The phone's own alert, which stands above every window. With `onCancel` it can also be left without a choice. */
export function systemAlert(title: string, message: string | undefined, buttons: Button[], onCancel?: () => void) {
  Alert.alert(title, message, buttons, { cancelable: onCancel !== undefined, onDismiss: onCancel })
}

import { Linking } from 'react-native'

/** Opens the phone's own app for text messages with one ready to be sent. Fails when there is no such app. */
export async function writeTextMessage(phone: string, text: string): Promise<boolean> {
  await Linking.openURL(`sms:${phone}?body=${encodeURIComponent(text)}`)
  return true
}

import { Share } from 'react-native'

/** Hands a text to another app that the user picks, and tells whether it was shared. Android always says it was. */
export async function shareText(text: string): Promise<boolean> {
  const { action } = await Share.share({ message: text })
  return action === Share.sharedAction
}

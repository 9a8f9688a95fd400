import * as Clipboard from 'expo-clipboard'

/** The text in the clipboard; empty when it holds none. The phone tells the user only when there was one to read. */
export const copiedText = async (): Promise<string> =>
  (await Clipboard.hasStringAsync()) ? Clipboard.getStringAsync() : ''

export async function copyText(text: string): Promise<void> {
  await Clipboard.setStringAsync(text)
}

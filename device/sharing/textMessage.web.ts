import { offerCopy } from './shareSheet.web'
import type * as phone from './textMessage'

const OPENED_MS = 1000

// An app that opens takes the focus from the browser, and nothing else tells of it. Without one the user takes the text
// along themselves. Inside a frame, an address that no app knows can't put an error page in the app's place.
export const writeTextMessage: typeof phone.writeTextMessage = async (number, text) => {
  const frame = document.createElement('iframe')
  frame.hidden = true
  frame.src = `sms:${number}?body=${encodeURIComponent(text)}`
  document.body.append(frame)
  await new Promise(resolve => setTimeout(resolve, OPENED_MS))
  frame.remove()
  return !document.hasFocus() || offerCopy(text)
}

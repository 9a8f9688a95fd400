/*
 * Opens pages and outside addresses alike in a new browser tab.
 */
import type * as phone from './browser'

export const openOutside: typeof phone.openOutside = async url => {
  window.open(url, '_blank', 'noopener')
  // With noopener, window.open gives null even when it worked, so its result tells nothing.
  return true
}
export const openPage: typeof phone.openPage = async url => {
  await openOutside(url)
}

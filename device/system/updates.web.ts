/*
 * Plays the update service from the played phone's state, which is read anew at each call. Only
 * downloadUpdate and reloadApp write to it.
 */
import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './updates'

const played = usePlayedPhone.getState

// A browser gets the newest code by itself, so there is no update service but the played one.
export const updatesEnabled: typeof phone.updatesEnabled = () => !!played().updatesOn
export const isUpdateAvailable: typeof phone.isUpdateAvailable = async () => !!played().nextUpdateCreatedAt
export const downloadUpdate: typeof phone.downloadUpdate = async () => {
  usePlayedPhone.setState({ isNextDownloaded: true })
}
export const isUpdateWaiting: typeof phone.isUpdateWaiting = () => !!played().isNextDownloaded
export const setUpdateChannel: typeof phone.setUpdateChannel = () => {}

export const reloadApp: typeof phone.reloadApp = async () => {
  const { isNextDownloaded, nextUpdateCreatedAt } = played()
  // The downloaded update becomes the running one, and nothing is left waiting. This comes before
  // the reload, which ends the page's code.
  if (isNextDownloaded) {
    usePlayedPhone.setState({
      updateCreatedAt: nextUpdateCreatedAt,
      nextUpdateCreatedAt: undefined,
      isNextDownloaded: false,
    })
  }
  location.reload()
}

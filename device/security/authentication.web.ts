/*
 * Plays the phone's lock and biometrics in a browser: the one is answered in a dialog, the other
 * from the played phone's settings.
 */
import { usePlayedPhone } from '@/device/played/playedPhone'
import { systemAlert } from '@/device/system/systemAlert'
import type * as phone from './authentication'

export const hasBiometrics: typeof phone.hasBiometrics = async () => {
  // A setting that is left out counts as enrolled.
  const { biometrics } = usePlayedPhone.getState()
  if (biometrics === 'unreadable') throw new Error('The played phone does not tell')
  return biometrics !== 'missing'
}

// A browser can't ask for the phone's lock: whoever tries the app says how it went.
export const authenticateDevice: typeof phone.authenticateDevice = promptMessage =>
  new Promise(resolve => {
    // Serves both the cancel button and the last argument of systemAlert. Should both call it, the
    // second call changes nothing, as a promise settles once.
    const cancel = () => resolve('cancelled')
    systemAlert(
      promptMessage,
      undefined,
      [
        { text: '성공', onPress: () => resolve('ok') },
        { text: '취소', style: 'cancel', onPress: cancel },
        { text: '잠금 없음', onPress: () => resolve('unavailable') },
      ],
      cancel,
    )
  })

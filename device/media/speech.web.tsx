import { StyleSheet, TextInput } from 'react-native'
import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './speech'

// A browser's own recogniser would send the voice to its maker, and tells no volume. Here the words are typed.

const PROMPT = '목소리 대신 입력하고 Enter'

let listener: phone.SpeechListener | null = null

export const mayListen: typeof phone.mayListen = async () => !usePlayedPhone.getState().refusesSpeech

export const listen: typeof phone.listen = next => {
  listener = next
  return () => {
    listener = null
  }
}

// Only the final result is sent: a syllable that is half typed would count as misread.
export const SpeechStandIn: typeof phone.SpeechStandIn = () => (
  <TextInput
    autoFocus
    aria-label={PROMPT}
    placeholder={PROMPT}
    placeholderTextColor="#676C74"
    blurOnSubmit={false}
    onChangeText={() => listener?.onVolume(2 + Math.random() * 6)}
    onSubmitEditing={({ nativeEvent }) => listener?.onResult(nativeEvent.text, true)}
    style={styles.field}
  />
)

const styles = StyleSheet.create({
  field: {
    alignSelf: 'center',
    width: 260,
    height: 44,
    borderRadius: 22,
    fontFamily: 'Pretendard-Medium',
    fontSize: 16,
    textAlign: 'center',
    color: '#1A1D21',
    backgroundColor: '#FFFFFF',
  },
})

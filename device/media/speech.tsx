import { ExpoSpeechRecognitionModule as recogniser } from 'expo-speech-recognition'
import type { ComponentType } from 'react'
import { Platform } from 'react-native'

const KOREAN = 'ko-KR'
const VOLUME_EVERY_MS = 80
const LOOK_UP_LIMIT_MS = 1000
const ANDROID_13 = 33

export type SpeechListener = {
  /** From -2 to 10; below 0 nothing is heard. */
  onVolume: (volume: number) => void
  onResult: (transcript: string, isFinal: boolean) => void
  onError: (isRefused: boolean) => void
  onEnd: () => void
}

let isKoreanInstalled = false

/** Asks for the microphone if need be. Comes before `listen`. */
export async function mayListen(): Promise<boolean> {
  const lookUp = recogniser.getSupportedLocales({}).then(({ installedLocales }) => {
    isKoreanInstalled = installedLocales.includes(KOREAN)
  })
  // Some recognisers fail to tell their languages, or never answer.
  await Promise.race([lookUp.catch(() => {}), new Promise(done => setTimeout(done, LOOK_UP_LIMIT_MS))])
  return (await recogniser.requestPermissionsAsync()).granted
}

/** Recognises Korean, on the phone itself where it can, until the function that it gives is called. */
export function listen({ onVolume, onResult, onError, onEnd }: SpeechListener): () => void {
  const subscriptions = [
    recogniser.addListener('volumechange', ({ value }) => onVolume(value)),
    recogniser.addListener('result', ({ results, isFinal }) => onResult(results[0]?.transcript ?? '', isFinal)),
    recogniser.addListener('error', ({ error }) => onError(error === 'not-allowed' || error === 'service-not-allowed')),
    recogniser.addListener('end', onEnd),
  ]
  recogniser.start({
    lang: KOREAN,
    interimResults: true,
    continuous: Platform.OS !== 'android' || Platform.Version >= ANDROID_13,
    addsPunctuation: true,
    iosTaskHint: 'dictation',
    requiresOnDeviceRecognition: isKoreanInstalled,
    volumeChangeEventOptions: { enabled: true, intervalMillis: VOLUME_EVERY_MS },
  })
  return () => {
    for (const subscription of subscriptions) subscription.remove()
    // Stopped more gently, it would report its end later, perhaps to the next listener.
    recogniser.abort()
  }
}

/** To be shown while listening: what takes the place of the voice where there is no recogniser. */
export const SpeechStandIn: ComponentType = () => null

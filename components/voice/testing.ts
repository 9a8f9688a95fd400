import { act, fireEvent, screen } from '@testing-library/react-native'
import type { AudioPlayer, AudioStatus } from '@/device/media/audio'

type PlayedAudio = {
  players: (AudioPlayer & { source: unknown; report: (change: Partial<AudioStatus>) => void })[]
  recorder: { state: 'idle' | 'prepared' | 'recording'; record: () => void }
  setAudioModeAsync: (mode: object) => Promise<void>
  requestRecordingPermissionsAsync: () => Promise<{ granted: boolean }>
}

/** What stands in for the sound package in tests. */
export const audio = jest.requireMock<PlayedAudio>('expo-audio')

export const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

export function press(name: string | RegExp, thenMs = 0) {
  fireEvent.press(screen.getByRole('button', { name }))
  return pass(thenMs)
}

/** Records in the open sheet for so long, and lets the sheet slide. */
export async function speak(ms: number) {
  await press('녹음 시작', 380)
  await pass(ms)
  await press('녹음 끝내기')
  await pass(900)
}

/** A recording, and its length in whole seconds. */
export type VoiceTake = { uri: string; duration: number }

const AUDIO_TYPES: Record<string, string> = { mp3: 'audio/mpeg', wav: 'audio/wav', webm: 'audio/webm' }

export const audioTypeOf = (fileName: string) =>
  AUDIO_TYPES[fileName.split('.').at(-1)?.toLowerCase() ?? ''] ?? 'audio/mp4'

import { vs } from '@/components/kit/scale'
import { VoiceNote } from '@/components/voice/VoiceNote'

/** The voice memo in a letter, if it has one. */
export const LetterVoice = ({ url, duration }: { url?: string | null; duration?: number | null }) =>
  url ? <VoiceNote uri={url} duration={duration ?? 0} style={{ marginTop: vs(20) }} /> : null

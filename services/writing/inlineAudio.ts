import { fileInBase64, fileNameOf } from '@/device/storage/files'
import { audioTypeOf } from '@/domain/media/voiceTake'
import type { InlineFile } from '@/domain/records/letters/aiWriting'

/** A recording as the AI takes it. */
export const inlineAudio = async (uri: string): Promise<InlineFile> => ({
  base64: await fileInBase64(uri),
  mimeType: audioTypeOf(fileNameOf(uri)),
})

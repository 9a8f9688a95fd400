import { pickMedia } from '@/device/media/imagePicker'
import { ensureMediaLibraryPermission } from '@/services/media/upload'
import { onlyReadable } from './onlyReadable'

const QUALITY = 0.7

/** Lets the user pick photos and videos; none when they leave without, or when the app may not see their photos. */
export const pickForAlbum = async () =>
  (await ensureMediaLibraryPermission()) ? onlyReadable(await pickMedia(QUALITY)) : []

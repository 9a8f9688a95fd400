import { z } from 'zod'

const UPLOAD = /^\/uploads\/[\w-]+(\.\w+)?$/
const COLOR_AVATAR = /^\/avatar\/color\?hex=[0-9a-f]{6}$/i

/**
 * Whether a path names a file of this service. Other addresses are never stored for media:
 * they would load from elsewhere on every reader's phone.
 */
export const isUpload = (path: string) => UPLOAD.test(path)

const isHostedPicture = (path: string) => isUpload(path) || COLOR_AVATAR.test(path)

/** A picture that a user chose, null for none. One that lies elsewhere counts as not sent: the one that is there stays. */
export const pictureSchema = z
  .string()
  .nullable()
  .transform(url => (url && !isHostedPicture(url) ? undefined : url || null))

/** An album. Pictures that lie elsewhere are left out. */
export const gallerySchema = z.array(z.string()).transform(paths => paths.filter(isUpload))

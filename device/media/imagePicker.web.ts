/*
 * Picks photos and videos through the browser's file chooser, and gives each an address under a
 * name that has an ending wherever its type can supply one.
 */
import { addressOf, chooseFiles } from '@/device/storage/files.web'
import type * as phone from './imagePicker'

/** An upload is known by the ending of its name, which a browser's files may lack: then their type tells it. */
function nameOf({ name, type }: File) {
  const ending = type === 'video/quicktime' ? 'mov' : type.split('/')[1]
  // An image/jpeg called "scan" becomes "scan.jpeg"; "clip.mov" stays as it is, and so does a file
  // without a type.
  return !ending || /\.[a-z0-9]{1,5}$/i.test(name) ? name : `${name}.${ending}`
}

const addressOfFile = (file: File) => addressOf(file, nameOf(file))
const pickedOf = (file: File) => ({ uri: addressOfFile(file), isVideo: file.type.startsWith('video/') })

export const pickPhoto: typeof phone.pickPhoto = async () => {
  const [file] = await chooseFiles({ accept: 'image/*' })
  return file && addressOfFile(file)
}

export const pickMedia: typeof phone.pickMedia = async () =>
  (await chooseFiles({ accept: 'image/*,video/*', multiple: true })).map(pickedOf)

async function positionNotes(photo: File) {
  // Loaded only once a photo's position is wanted.
  const { gps } = await import('exifr')
  const { latitude, longitude } = await gps(photo)
  return { GPSLatitude: latitude, GPSLongitude: longitude }
}

export const pickPhotoOrVideo: typeof phone.pickPhotoOrVideo = async () => {
  const [file] = await chooseFiles({ accept: 'image/*,video/*' })
  if (!file) return undefined
  const picked = pickedOf(file)
  // If the position can't be read, the photo is still given, with null for its notes.
  return picked.isVideo ? picked : { ...picked, exif: await positionNotes(file).catch(() => null) }
}

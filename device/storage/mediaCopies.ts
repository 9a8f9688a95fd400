import { Directory, File, Paths } from 'expo-file-system'
import { whileHeld } from '@/device/system/whileHeld'

const folder = () => new Directory(Paths.document, 'suggestion-photos')

/** Copies a photo or video to where it outlives both the app's run and its original; gives the copy's address. */
export async function keepCopy(uri: string, name: string): Promise<string> {
  const copies = folder()
  copies.create({ idempotent: true })
  const copy = new File(copies, name)
  await whileHeld(new File(uri), original => original.copy(copy, { overwrite: true }))
  return copy.uri
}

// Asked of dozens at a start: a `File` would first take each address apart.
export const hasCopy = (uri: string): boolean => Paths.info(uri).exists

export function removeCopiesExcept(uris: string[]): void {
  const copies = folder()
  if (!copies.exists) return
  for (const copy of copies.list()) if (!uris.includes(copy.uri)) copy.delete()
}

import { Directory, File, Paths } from 'expo-file-system'

const folder = () => new Directory(Paths.document, 'suggestion-photos')

/** Copies a photo or video to where it outlives both the app's run and its original; gives the copy's address. */
export async function keepCopy(uri: string, name: string): Promise<string> {
  folder().create({ idempotent: true })
  const copy = new File(folder(), name)
  await new File(uri).copy(copy, { overwrite: true })
  return copy.uri
}

export const hasCopy = (uri: string): boolean => new File(uri).exists

export function removeCopiesExcept(uris: string[]): void {
  if (!folder().exists) return
  for (const copy of folder().list()) if (!uris.includes(copy.uri)) copy.delete()
}

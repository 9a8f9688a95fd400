import { File, FileMode, Paths } from 'expo-file-system'
import { whileHeld } from '@/device/system/whileHeld'

/** The part of an address that tells a file's kind by its ending. */
export const fileNameOf = (uri: string): string => uri.replace(/[?#].*/, '')

/** Whether a local file is still there; it counts as gone when that can't be told. Other addresses count as there. */
export async function fileExists(uri: string): Promise<boolean> {
  if (!uri.startsWith('file://')) return true
  try {
    return new File(uri).exists
  } catch {
    return false
  }
}

/** In bytes; null when it can't be told. */
export async function fileSize(uri: string): Promise<number | null> {
  try {
    return new File(uri).size || null
  } catch {
    return null
  }
}

/** The bytes of a local file from a place on; fewer than asked for at its end. */
export async function readFileRange(uri: string, offset: number, length: number): Promise<Uint8Array> {
  const handle = new File(uri).open(FileMode.ReadOnly)
  try {
    handle.offset = offset
    return handle.readBytes(length)
  } finally {
    handle.close()
  }
}

/** Sends a file's bytes as the body of a POST. Rejects only when no answer came. */
export const uploadFile = (
  uri: string,
  url: string,
  headers: Record<string, string>,
): Promise<{ status: number; body: string }> => new File(uri).upload(url, { headers })

/** Keeps bytes as a file for as long as the system has room; gives its address. */
export async function cacheFile(name: string, bytes: ArrayBuffer): Promise<string> {
  const file = new File(Paths.cache, name)
  file.write(new Uint8Array(bytes))
  return file.uri
}

export const fileInBase64 = (uri: string): Promise<string> => whileHeld(new File(uri), file => file.base64())

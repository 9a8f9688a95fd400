import { open, rename } from 'node:fs/promises'
import { dirname } from 'node:path'

async function flush(path: string) {
  const handle = await open(path)
  await handle.sync().finally(() => handle.close())
}

/** Gives a finished file its name. Once this returns, a power cut takes neither its content nor the name. */
export async function putInPlace(file: string, name: string) {
  await flush(file)
  await rename(file, name)
  // Windows opens no folders, and looks after their names itself.
  if (process.platform !== 'win32') await flush(dirname(name))
}

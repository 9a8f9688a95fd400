import { File, Paths } from 'expo-file-system'

const fileOf = (name: string) => new File(Paths.document, name)
const nextVersionOf = (name: string) => fileOf(`${name}.next`)

/** Small texts that outlive the app. Each call is done when it returns, so none can overtake another; each may throw. */
export const documents = {
  read: (name: string): string | null =>
    // Android deletes the old version before it moves the new one in: the app may have ended in between.
    [fileOf(name), nextVersionOf(name)].find(file => file.exists)?.textSync() ?? null,

  /** An app that ends in the middle of it leaves the old version whole. */
  write: (name: string, text: string) => {
    const next = nextVersionOf(name)
    next.write(text)
    next.moveSync(fileOf(name), { overwrite: true })
  },

  remove: (name: string) => {
    for (const file of [nextVersionOf(name), fileOf(name)]) if (file.exists) file.delete()
  },
}

import { type Directory, File, Paths } from 'expo-file-system'

let folder: Directory | undefined
/** The library takes each address apart, which costs more than to read a small file: that of the folder only once. */
const fileOf = (name: string) => {
  folder ??= Paths.document
  return new File(folder, name)
}
const nextVersionOf = (name: string) => fileOf(`${name}.next`)
const readIfThere = (file: File) => (file.exists ? file.textSync() : null)

/** Small texts that outlive the app. Each call is done when it returns, so none can overtake another; each may throw. */
export const documents = {
  // Android deletes the old version before it moves the new one in: the app may have ended in between.
  read: (name: string): string | null => readIfThere(fileOf(name)) ?? readIfThere(nextVersionOf(name)),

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

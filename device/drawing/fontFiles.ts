import { Directory, File, Paths } from 'expo-file-system'
import { loadAsync } from 'expo-font'

const folder = () => new Directory(Paths.document, 'letter-fonts')
const fileOf = (name: string) => new File(folder(), name)

/** The fonts that were downloaded to this device, by their file names. Each call may fail. */
export const fontFiles = {
  names: async (): Promise<string[]> => (folder().exists ? folder().list() : []).map(({ name }) => name),
  /** In bytes; null when there is no such file. */
  size: async (name: string): Promise<number | null> => (fileOf(name).exists ? fileOf(name).size : null),
  remove: async (name: string) => {
    if (fileOf(name).exists) fileOf(name).delete()
  },
  /** `onProgress` hears the share that has arrived, if the server says how much there is. A refusal fails as "HTTP 404". */
  download: async (url: string, name: string, onProgress: (share: number) => void) => {
    folder().create({ intermediates: true, idempotent: true })
    try {
      await File.downloadFileAsync(url, fileOf(name), {
        idempotent: true,
        onProgress: ({ bytesWritten, totalBytes }) => totalBytes > 0 && onProgress(bytesWritten / totalBytes),
      })
    } catch (error) {
      // The library tells the status only within its sentence.
      const status = /status:? (\d{3})/.exec(String(error))?.[1]
      throw status ? new Error(`HTTP ${status}`) : error
    }
  },
  /** Takes the place of a file that has the new name. */
  rename: (name: string, newName: string) => fileOf(name).move(fileOf(newName), { overwrite: true }),
  /** Lets text styles name the font as `family`, until the app ends. */
  load: (name: string, family: string) => loadAsync(family, fileOf(name).uri),
}

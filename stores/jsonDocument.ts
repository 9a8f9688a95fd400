import { documents } from '@/device/storage/documents'

/** A value kept on the device that the app can do without: what can't be read is `empty`, and failures are silent. */
export function jsonDocument<Value>(name: string, empty: Value) {
  const quietly = <Result>(work: () => Result) => {
    try {
      return work()
    } catch {
      return undefined
    }
  }
  return {
    read: (): Value => {
      const saved = quietly(() => JSON.parse(documents.read(name) ?? ''))
      return saved?.constructor === empty?.constructor ? saved : empty
    },
    write: (value: Value) => quietly(() => documents.write(name, JSON.stringify(value))),
    remove: () => quietly(() => documents.remove(name)),
  }
}

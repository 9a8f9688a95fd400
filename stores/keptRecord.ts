import { tokenStore } from '@/device/storage/tokenStore'
import { readSavedJson } from './savedJson'

/**
 * A small record on the device, all of whose fields are optional. It is read once; from then on the one in memory is
 * the truth. What can't be read counts as empty, and what can't be saved holds until the app ends.
 */
export function keptRecord<Fields extends object>(key: string) {
  let record: Promise<Partial<Fields>> | undefined
  const read = () => {
    record ??= readSavedJson<Partial<Fields>>(key).then(saved => ({ ...saved }))
    return record
  }
  /** Changes that come at once are made one after the other. Null changes nothing. */
  async function update(changesOf: (known: Partial<Fields>) => Partial<Fields> | null) {
    record = read().then(known => {
      const changes = changesOf(known)
      if (!changes) return known
      const changed = { ...known, ...changes }
      tokenStore.set(key, JSON.stringify(changed)).catch(() => {})
      return changed
    })
    await record
  }
  return { read, update }
}

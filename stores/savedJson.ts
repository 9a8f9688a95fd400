import { tokenStore } from '@/device/storage/tokenStore'

/** What is kept on the device under a key, unchecked. What can't be read counts as never saved. */
export const readSavedJson = <Value = unknown>(key: string): Promise<Value | null> =>
  tokenStore
    .get(key)
    .then(text => JSON.parse(text ?? 'null'))
    .catch(() => null)

export const textsIn = (saved: unknown): string[] =>
  Array.isArray(saved) ? saved.filter(text => typeof text === 'string') : []

/** The texts of a list that is kept there. */
export const readSavedTexts = async (key: string) => textsIn(await readSavedJson(key))

import { documents } from '@/device/storage/documents'

const FILE = 'compose-autosave.json'

/** Forgets the letter that would come back after a crash: it has been sent, saved or thrown away. */
export function clearComposeAutosave() {
  try {
    documents.remove(FILE)
  } catch {
    // At worst the letter is offered once more.
  }
}

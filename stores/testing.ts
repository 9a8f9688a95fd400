import { documents } from '@/device/storage/documents'
import { appBecomes } from '@/device/testing'

const FILE = 'half-done.json'

/** Has the phone end the app in the background: of that no screen hears. */
export async function endApp(unmount: () => void) {
  await appBecomes('background')
  const kept = documents.read(FILE)
  unmount()
  if (kept) documents.write(FILE, kept)
  await appBecomes('active')
}

/*
 * Holds copies as blobs in the page's memory; `copies` lists the addresses that are still kept.
 */
import { addressOf } from './files.web'
import type * as phone from './mediaCopies'

// They die with the page.
const copies = new Set<string>()

export const keepCopy: typeof phone.keepCopy = async (uri, name) => {
  const answer = await fetch(uri)
  // `fetch` also resolves for a 404, whose body would otherwise be kept as the photo.
  if (!answer.ok) throw new Error(`download_failed_${answer.status}`)
  const copy = addressOf(await answer.blob(), name)
  copies.add(copy)
  return copy
}

export const hasCopy: typeof phone.hasCopy = uri => copies.has(uri)

export const removeCopiesExcept: typeof phone.removeCopiesExcept = uris => {
  for (const copy of copies) {
    if (uris.includes(copy)) continue
    // The address was registered without the "#" and name that `addressOf` adds.
    URL.revokeObjectURL(copy.replace(/#.*/, ''))
    copies.delete(copy)
  }
}

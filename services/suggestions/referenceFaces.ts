/*
 * Fetches a picture of up to six people, as base64, for the AI to compare with the library's
 * photos. The downloads run side by side, and whoever has no usable picture is left out, so a
 * failed download costs one candidate and not the run.
 */
import axios from 'axios'
import { timeNow } from '@/device/system/clock'
import type { ImageDraftRequest } from '@/domain/records/letters/aiWriting'
import type { Recipient } from '@/domain/records/people/recipient'
import { computeAge } from '@/domain/time/age'
import { isColorAvatar, thumbCandidate } from '@/services/media/mediaPaths'

const MAX_CANDIDATES = 6
const DOWNLOAD_TIMEOUT_MS = 10_000
/** What is shorter shows no face. */
const MIN_BASE64_LENGTH = 1000

export type ReferenceCandidates = NonNullable<ImageDraftRequest['referenceCandidates']>

/**
 * A plain colour shows nobody, so the first gallery picture stands in for it.
 */
const pictureOf = ({ avatarUrl, gallery }: Recipient) =>
  avatarUrl && !isColorAvatar(avatarUrl) ? avatarUrl : gallery[0]

async function download(url: string | null) {
  if (!url) return null
  try {
    const { data } = await axios.get<ArrayBuffer>(url, { responseType: 'arraybuffer', timeout: DOWNLOAD_TIMEOUT_MS })
    // Byte by byte, because `btoa` takes only characters up to 255, and one call with all the
    // bytes as arguments could exceed the engine's limit.
    const text = btoa(Array.from(new Uint8Array(data), byte => String.fromCharCode(byte)).join(''))
    return text.length >= MIN_BASE64_LENGTH ? text : null
  } catch {
    return null
  }
}

/** The people whom the AI may recognise in a picture, each with one of their own. */
export async function buildReferenceCandidates(people: Recipient[]): Promise<ReferenceCandidates> {
  // Cut before downloading: nobody moves up for a person whose picture fails.
  const pictured = people.filter(pictureOf).slice(0, MAX_CANDIDATES)
  const candidates = pictured.map(async person => {
    const { id, name, relation, birthdate } = person
    const url = pictureOf(person) ?? ''
    const face = (await download(thumbCandidate(url))) ?? (await download(url))
    return face
      ? { id, name, relation, age: computeAge(birthdate, timeNow()), image: { base64: face, mimeType: 'image/jpeg' } }
      : []
  })
  return (await Promise.all(candidates)).flat()
}

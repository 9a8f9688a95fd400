import { useEffect, useState } from 'react'
import { Image } from 'react-native'
import { thumbCandidate } from '@/services/media/mediaPaths'
import { withRetry } from '@/services/retry'

const WAIT_MS = 1000

/** Of photos that were shown before: these have their shape from the start. */
const ratios = new Map<string, number>()

const read = (uri: string) =>
  new Promise<number>((resolve, reject) => {
    Image.getSize(uri, (width, height) => (width > 0 && height > 0 ? resolve(width / height) : reject()), reject)
  })

const readPatiently = (uri: string, waitsMs: number[]) =>
  withRetry(
    () => read(uri),
    waitsMs,
    () => true,
  )

async function readRatio(uri: string) {
  const thumbnail = thumbCandidate(uri)
  const readWhole = () => readPatiently(uri, [WAIT_MS, WAIT_MS])
  const ratio = await (thumbnail ? readPatiently(thumbnail, [WAIT_MS]).catch(readWhole) : readWhole())
  ratios.set(uri, ratio)
  return ratio
}

/** The width of a photo by its height, if it was read before. */
export const knownRatio = (uri: string) => ratios.get(uri)

/** The same, which comes as soon as it is read. Nothing is read when the photo's record has given it. */
export function usePhotoRatio(uri: string, given?: number) {
  const [ratio, setRatio] = useState(given ?? knownRatio(uri))
  useEffect(() => {
    if (ratio) return
    let isShown = true
    // One that can't be read stays square.
    readRatio(uri).then(
      read => isShown && setRatio(read),
      () => {},
    )
    return () => {
      isShown = false
    }
  }, [uri, ratio])
  return ratio
}

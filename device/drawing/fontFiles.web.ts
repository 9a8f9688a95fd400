import type * as phone from './fontFiles'
import { DEFAULT_LETTER_FACE_SOURCE } from './fonts.web'

// Cache Storage is the folder: it outlives a reload, and has room for megabytes.
const folder = () => caches.open('letter-fonts')
const addressOf = (name: string) => `/${name}`
const find = async (name: string) => (await folder()).match(addressOf(name))

async function read(name: string) {
  const file = await find(name)
  if (!file) throw new Error(`${name} is missing`)
  return file
}

export const fontFiles: typeof phone.fontFiles = {
  names: async () => (await (await folder()).keys()).map(({ url }) => new URL(url).pathname.slice(1)),
  size: async name => (await (await find(name))?.blob())?.size ?? null,
  remove: async name => void (await (await folder()).delete(addressOf(name))),
  download: async (url, name, onProgress) => {
    // A broken file that the browser kept would spoil every further try.
    const { status, headers, body } = await fetch(url, { cache: 'no-store' })
    if (status !== 200 || !body) throw new Error(`HTTP ${status}`)
    const total = Number(headers.get('Content-Length'))
    let arrived = 0
    const counter = new TransformStream<Uint8Array, Uint8Array>({
      transform: (chunk, passOn) => {
        arrived += chunk.length
        if (total > 0) onProgress(arrived / total)
        passOn.enqueue(chunk)
      },
    })
    await (await folder()).put(addressOf(name), new Response(body.pipeThrough(counter)))
  },
  rename: async (name, newName) => {
    await (await folder()).put(addressOf(newName), await read(name))
    await fontFiles.remove(name)
  },
  load: async (name, family) => {
    const face = await new FontFace(family, await (await read(name)).arrayBuffer()).load()
    // The face added last is asked first. A syllable that it lacks would be blank on a system without Korean fonts.
    document.fonts.add(new FontFace(family, DEFAULT_LETTER_FACE_SOURCE, { display: 'swap' }))
    document.fonts.add(face)
  },
}

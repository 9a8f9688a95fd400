import { lookup } from 'node:dns'
import { isIP } from 'node:net'
import type { Readable } from 'node:stream'
import axios from 'axios'
import ipaddr from 'ipaddr.js'
import { z } from 'zod'
import { isJunkTitle, parseHtmlMeta } from '@/domain/media/pageMeta'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { isUpload } from '@/server/core/requests/hostedMedia'
import type { Service } from '@/server/service'
import { dropMedia, storeMedia } from './store'

const PAGE_TIMEOUT_MS = 5000
const PAGE_LIMIT_BYTES = 1_000_000
const PICTURE_LIMIT_BYTES = 5_000_000

/** The only kind of address that a card may lead to. */
export const webAddress = z.url({ protocol: /^https?$/ }).max(2000)

type Lookup = (
  host: string,
  options: object,
  done: (error: Error | null, address: string, family?: 4 | 6) => void,
) => void

/** The address of a host on the open internet. The service must not read its own network for whoever asks. */
const publicAddress: Lookup = (host, _options, done) =>
  lookup(host, (error, address, family) => {
    const isPublic = !error && ipaddr.process(address).range() === 'unicast'
    done(isPublic ? null : (error ?? new Error(`${host} is not public`)), address, family === 6 ? 6 : 4)
  })

/** Only named hosts: the connection to a bare address would never ask where it leads. */
const mayBeRead = ({ protocol, hostname }: { protocol: string; hostname: string }) =>
  /^https?:$/.test(protocol) && !isIP(hostname.replace(/[[\]]/g, ''))

async function firstBytes(body: Readable, limit: number) {
  const chunks: Buffer[] = []
  let bytes = 0
  for await (const chunk of body) {
    chunks.push(chunk)
    bytes += chunk.length
    if (bytes >= limit) break
  }
  return Buffer.concat(chunks)
}

/** Asks a server on the open internet, also wherever it leads on to. */
function fetchPublic(url: string, addressOf: Lookup) {
  if (!mayBeRead(new URL(url))) throw new Error(`${url} is not a public page`)
  return axios.get<Readable>(url, {
    responseType: 'stream',
    signal: AbortSignal.timeout(PAGE_TIMEOUT_MS),
    lookup: addressOf,
    proxy: false,
    maxRedirects: 5,
    beforeRedirect: ({ protocol, hostname }) => {
      if (!mayBeRead({ protocol, hostname })) throw new Error(`${hostname} is not a public page`)
    },
    headers: { 'User-Agent': 'Mozilla/5.0 (compatible; VeluLinkCard/1.0)', 'Accept-Language': 'ko-KR,ko;q=0.9' },
  })
}

/** Older Korean pages are not in UTF-8, which they say in the answer's header or near their top. */
function decode(bytes: Buffer, contentType: string) {
  const charset = /charset=["']?([\w-]+)/i
  const name = charset.exec(contentType)?.[1] ?? charset.exec(bytes.toString('latin1', 0, 2000))?.[1] ?? 'utf-8'
  return new TextDecoder(name).decode(bytes)
}

export const linkCard = (url: string, page: Omit<LinkPreview, 'url' | 'domain' | 'sourceUrl'>): LinkPreview => ({
  url,
  title: page.title,
  description: page.description,
  image: page.image,
  domain: new URL(url).hostname.replace(/^www\./, ''),
})

/** Reads a page for its link card. Null when it can't be had: the device then tries for itself. */
export async function readLinkCard(url: string, addressOf = publicAddress): Promise<LinkPreview | null> {
  try {
    const { data, headers, request } = await fetchPublic(url, addressOf)
    const type = String(headers['content-type'] ?? '')
    if (!/html|xml/i.test(type)) {
      data.destroy()
      return null
    }
    const address: string = request.res.responseUrl
    const { title, ...page } = parseHtmlMeta(decode(await firstBytes(data, PAGE_LIMIT_BYTES), type), address)
    return title && !isJunkTitle(title) ? linkCard(address, { title, ...page }) : null
  } catch {
    return null
  }
}

/**
 * Takes a card's picture in, for a letter that is saved: loaded from elsewhere, it would tell that server when and where
 * the letter is read. A card whose picture can't be had goes without.
 */
export async function withOwnPicture(
  service: Service,
  userId: string,
  card: LinkPreview,
  addressOf = publicAddress,
): Promise<LinkPreview> {
  const { image } = card
  if (!image || isUpload(image)) return card
  try {
    const { data } = await fetchPublic(image, addressOf)
    const bytes = await firstBytes(data, PICTURE_LIMIT_BYTES)
    const media = bytes.length < PICTURE_LIMIT_BYTES ? await storeMedia(service, userId, '', bytes) : null
    if (media?.type === 'photo') return { ...card, image: media.path }
    if (media) await dropMedia(service, media)
  } catch {
    // The link is worth sending all the same.
  }
  return { ...card, image: null }
}

import { cacheFile } from '@/device/storage/files'
import {
  findRedirectTarget,
  findThumbnailInHtml,
  isJunkTitle,
  type PageMeta,
  parseHtmlMeta,
  snippetAround,
} from '@/domain/media/pageMeta'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { api } from '@/services/api'
import { errorText } from '@/services/app/diag'
import { ENDPOINTS } from '@/services/endpoints'
import { isRemoteUrl } from '@/services/media/mediaPaths'
import { uploadLocalFileFull } from '@/services/media/upload'
import { hydrateLinkPreview } from './letterMedia'

const PAGE_TIMEOUT_MS = 7000
const IMAGE_TIMEOUT_MS = 20_000
const MAX_HOPS = 3

const USER_AGENT =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.5 Mobile/15E148 Safari/604.1'

/** What happened on the way to a card, for the server's diagnostics. */
type Trace = Record<string, unknown>[]

const briefly = (error: unknown) => errorText(error).slice(0, 80)

/** Fetches and reads an answer within the given time, its body included: some bodies never end. */
async function fetchWithin<T>(
  ms: number,
  url: string,
  headers: Record<string, string>,
  read: (answer: Response) => Promise<T>,
): Promise<T> {
  const request = new AbortController()
  const timer = setTimeout(() => request.abort(), ms)
  try {
    return await read(await fetch(url, { headers, signal: request.signal }))
  } finally {
    clearTimeout(timer)
    // A body that nobody reads would be loaded all the same.
    request.abort()
  }
}

/** A phone reads every page as UTF-8. Of an older Korean page, that leaves signs which stand for unreadable bytes. */
const unlessGarbled = (text: string | null) => (text && /\uFFFD.*\uFFFD/.test(text) ? null : text)

async function readPage(answer: Response): Promise<string> {
  const type = answer.headers.get('Content-Type')
  if (type && !/text|html|xml/i.test(type)) throw new Error(`not a page: ${type}`)
  return answer.text()
}

const fetchPage = (url: string) =>
  fetchWithin(
    PAGE_TIMEOUT_MS,
    url,
    { 'User-Agent': USER_AGENT, 'Accept-Language': 'ko-KR,ko;q=0.9,en-US;q=0.8' },
    async answer => ({
      address: answer.url || url,
      status: answer.status,
      text: answer.ok ? await readPage(answer) : null,
    }),
  )

/** Reads the page, and those it leads on to, until one has a title worth showing. */
async function readPages(url: string, trace: Trace) {
  const found: PageMeta & { url: string } = { url, title: null, description: null, image: null }
  let next = isRemoteUrl(url) ? url : null
  try {
    for (let hop = 0; next && hop < MAX_HOPS; hop++) {
      const { address, status, text } = await fetchPage(next)
      found.url = address
      if (text === null) {
        trace.push({ hop, url: address.slice(0, 120), status })
        break
      }
      const { title, description, image } = parseHtmlMeta(text, address)
      found.title = unlessGarbled(title)
      found.description = unlessGarbled(description)
      found.image = image ?? findThumbnailInHtml(text) ?? found.image
      const target = findRedirectTarget(text, address)
      trace.push({
        hop,
        url: address.slice(0, 120),
        status,
        len: text.length,
        title: title?.slice(0, 60),
        img: !!found.image,
        imgUrl: found.image?.slice(0, 160),
        thumbSnip: found.image ? null : snippetAround(text, 'thumbnail'),
        target: target?.slice(0, 120),
      })
      next = isJunkTitle(title) && target !== address ? target : null
    }
  } catch (error) {
    trace.push({ err: briefly(error) })
  }
  return found
}

/** Copies a picture to our server; gives its path there, or null when that fails. */
async function hostImage(url: string, trace: Trace): Promise<string | null> {
  try {
    const { status, bytes } = await fetchWithin(IMAGE_TIMEOUT_MS, url, { 'User-Agent': USER_AGENT }, async answer => ({
      status: answer.status,
      bytes: answer.status === 200 ? await answer.arrayBuffer() : null,
    }))
    const hosted = bytes && (await uploadLocalFileFull(await cacheFile(`lp_${Date.now()}.jpg`, bytes))).url
    trace.push({ img: 'download', status, hosted: !!hosted })
    return hosted
  } catch (error) {
    trace.push({ img: 'download_err', err: briefly(error) })
    return null
  }
}

/**
 * Makes a link card from what this device can read, for pages that refuse the server. The hint stands in for a
 * missing title. Gives null when there is nothing to show.
 */
export async function linkPreviewFromDevice(url: string, hint?: string): Promise<LinkPreview | null> {
  const trace: Trace = []
  const page = await readPages(url, trace)
  const isJunk = isJunkTitle(page.title)
  const title = isJunk ? hint?.trim().slice(0, 200) : page.title
  if (!title) return null

  const image = page.image && (await hostImage(page.image, trace))
  try {
    const { data } = await api.post<{ preview?: LinkPreview | null }>(ENDPOINTS.linkPreviewFromMeta, {
      url: page.url,
      title,
      description: isJunk ? null : page.description,
      image,
      imageUrl: image ? undefined : page.image,
    })
    const preview = data.preview ?? null
    api
      .post(ENDPOINTS.linkPreviewDiag, {
        url: url.slice(0, 120),
        hint: hint?.slice(0, 60),
        trace,
        card: !!preview,
        cardImg: !!preview?.image,
      })
      .catch(() => {})
    return preview && hydrateLinkPreview(preview)
  } catch {
    return null
  }
}

const reportedImages = new Set<string>()

/** Tells the server how the address of a card's broken picture answers; once for each picture in a run of the app. */
export async function reportImageFailure(image: string): Promise<void> {
  // That piece of an upload's path is its signature.
  const masked = image.replace(/\/uploads\/s\/[^/]+\//, '/uploads/s/…/')
  if (reportedImages.has(masked)) return
  reportedImages.add(masked)
  const report = (found: object) =>
    api.post(ENDPOINTS.clientError, { where: 'link-card-img', url: masked.slice(0, 160), ...found })
  try {
    const { status, headers } = await fetch(image, { method: 'HEAD' })
    await report({ status, type: headers.get('Content-Type') })
  } catch (error) {
    await report({ fetchErr: briefly(error) }).catch(() => {})
  }
}

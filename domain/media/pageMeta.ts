/** The shop whose pages name their product pictures only in scripts; its pictures lie at thumbnail….{this domain}. */
export const SHOP_IMAGE_DOMAIN = 'coupangcdn.com'

const META_LENGTH = 200_000
const THUMBNAIL_LENGTH = 300_000

// None of these goes over the same text again and again: a page made for that could hang the app.
const META_TAG = /<meta[\s/](?:"[^"]*"|'[^']*'|[^"'<>])*>/gi
const ATTRIBUTE = /(?<![\w-])([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g
const TITLE = /<title(?:\s[^<>]*)?>([^<]*)<\/title/i

/** The attributes of every meta tag, by their names in small letters. */
const metasOf = (page: string) =>
  (page.match(META_TAG) ?? []).map(
    tag => new Map([...tag.matchAll(ATTRIBUTE)].map(([, name = '', a, b]) => [name.toLowerCase(), a ?? b ?? ''])),
  )

const ENTITIES: Record<string, string> = {
  '&amp;': '&',
  '&quot;': '"',
  '&apos;': "'",
  '&#39;': "'",
  '&lt;': '<',
  '&gt;': '>',
  '&nbsp;': ' ',
}
const decode = (text: string) => text.replace(/&(?:\w+|#39);/g, entity => ENTITIES[entity] ?? entity).trim()

const oneLine = (text: string | null, length: number) => text?.replace(/\s+/g, ' ').slice(0, length) ?? null

/** Only web addresses: a page must not point the app at files of the phone. */
function resolve(address: string, pageUrl: string): string | null {
  try {
    const { href, protocol } = new URL(address, pageUrl)
    return protocol === 'https:' || protocol === 'http:' ? href : null
  } catch {
    return null
  }
}

export type PageMeta = { title: string | null; description: string | null; image: string | null }

/** What a page says about itself for link cards. */
export function parseHtmlMeta(page: string, pageUrl: string): PageMeta {
  const head = page.slice(0, META_LENGTH)
  const facts = metasOf(head).flatMap(meta => {
    const content = meta.get('content') ?? ''
    // A value with a quote in it does not count.
    const text = /["']/.test(content) ? '' : decode(content)
    return text ? [{ text, keys: [meta.get('property')?.toLowerCase(), meta.get('name')?.toLowerCase()] }] : []
  })
  const firstOf = (...keys: string[]) =>
    keys.flatMap(key => facts.find(fact => fact.keys.includes(key)) ?? [])[0]?.text ?? null

  const image = firstOf('og:image', 'twitter:image')
  return {
    title: oneLine(firstOf('og:title', 'twitter:title') || decode(TITLE.exec(head)?.[1] ?? '') || null, 200),
    description: oneLine(firstOf('og:description', 'description', 'twitter:description'), 300),
    image: image && resolve(image, pageUrl),
  }
}

const JUNK_START =
  /^(deeplink redirect|redirect|access denied|just a moment|attention required|loading|please wait|forbidden|403|404|error|robot check|captcha)/i

/** Whether a title tells of a redirect, a block or a chat page instead of what the link is about. */
export function isJunkTitle(title: string | null): boolean {
  const text = title?.trim() ?? ''
  return (
    text.length < 2 ||
    JUNK_START.test(text) ||
    /direct access to google ai/i.test(text) ||
    /^(chatgpt|claude|gemini)$/i.test(text)
  )
}

const unescapeScript = (text: string) =>
  text.replace(/\\x([0-9a-f]{2})|\\u([0-9a-f]{4})|&amp;/gi, (_, hex2, hex4) =>
    hex2 || hex4 ? String.fromCharCode(Number.parseInt(hex2 ?? hex4, 16)) : '&',
  )

/** Where a page that only leads on would send a browser. */
export function findRedirectTarget(page: string, pageUrl: string): string | null {
  const head = page.slice(0, META_LENGTH)
  const refresh = metasOf(head).find(meta => meta.get('http-equiv')?.toLowerCase() === 'refresh')
  const candidates = [
    /\bredirectWebUrl\s*=\s*["']([^"']+)["']/.exec(head),
    /url\s*=\s*["']?([^"']+)/i.exec(refresh?.get('content') ?? ''),
    /\blocation(?:\.href)?\s*=\s*["'](https?:\/\/[^"']+)["']/i.exec(head),
    /\blocation\.replace\(\s*["'](https?:\/\/[^"']+)["']/i.exec(head),
  ]
  for (const candidate of candidates) {
    const address = unescapeScript(candidate?.[1] ?? '')
    const target = /^(https?:\/\/|\/)/i.test(address) && resolve(address, pageUrl)
    if (target) return target
  }
  return null
}

const THUMBNAIL = new RegExp(
  `(?:https?:)?(?://|%2F%2F)thumbnail\\d*\\.${SHOP_IMAGE_DOMAIN.replaceAll('.', '\\.')}[^"'\\s<>)\\\\]*`,
  'i',
)

/** A product picture that the page names outside its meta tags. */
export function findThumbnailInHtml(page: string): string | null {
  const found = THUMBNAIL.exec(page.slice(0, THUMBNAIL_LENGTH))?.[0]
  if (!found) return null
  let address = found
  try {
    address = decodeURIComponent(found)
  } catch {
    // Not encoded after all.
  }
  const secure = address.replace(/^(http:)?\/\//i, 'https://')
  const image = /^.*?\.(?:jpg|jpeg|png|webp|gif)/i.exec(secure)?.[0] ?? secure
  return image.startsWith('https://') ? image : null
}

/** The text around the first place where a word stands, for diagnostics. */
export function snippetAround(text: string, needle: string, radius = 140): string | null {
  const at = text.toLowerCase().indexOf(needle.toLowerCase())
  return at < 0 ? null : text.slice(Math.max(0, at - radius), at + radius).replace(/\s+/g, ' ')
}

import { oneLine } from '@/domain/oneLine'

const LINK = /https?:\/\/[^\s<>"']+/i
/** How much of what is known about a page the AI takes. */
export const HINT_LENGTH = 500
const TRACKING = /^(utm_.*|fbclid|gclid|igshid|mc_cid|mc_eid|ref_src)$/i

/** The page that a shared link is about: some apps wrap it into a link of their own, beside its title. */
export function unwrapShareUrl(url: string): { url: string; title: string | null } {
  if (!URL.canParse(url)) return { url, title: null }
  const wrapper = new URL(url)
  const parameters = [...wrapper.searchParams]
  const inner = parameters.find(([, value]) => /^https?:\/\/.*\./i.test(value))
  const titled = parameters.find(([name, value]) => /title$/i.test(name) && value.trim())
  const title = titled ? oneLine(titled[1]) : null
  if (inner) return { url: inner[1], title }

  const tracking = parameters.filter(([name]) => TRACKING.test(name))
  // Written out again, an unusual address may come to differ from the one that works.
  if (!tracking.length) return { url, title }
  for (const [name] of tracking) wrapper.searchParams.delete(name)
  return { url: wrapper.href, title }
}

type Shared = { webUrl: string | null; text: string | null; title: string | null }

/** The link in what another app shares, and what is said about it. */
export function readSharedLink({ webUrl, text, title }: Shared): { link: string | null; hint: string } {
  const found = LINK.exec(webUrl || text || '')?.[0].replace(/[)\].,;]+$/, '')
  const page = found ? unwrapShareUrl(found) : null
  const hint = oneLine((text ?? '').replace(LINK, '')) || title || page?.title || ''
  return { link: page?.url ?? null, hint: hint.slice(0, HINT_LENGTH) }
}

const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

/** A piece of a page. Only what `html` made is one, so that no other text gets into a page unescaped. */
export class Html {
  constructor(readonly text: string) {}
}

type Part = Html | Html[] | string | number | null | undefined

const read = (part: Part): string => {
  if (part instanceof Html) return part.text
  if (Array.isArray(part)) return part.map(read).join('')
  return String(part ?? '').replace(/[&<>"']/g, sign => ENTITIES[sign] ?? sign)
}

export const html = (strings: TemplateStringsArray, ...parts: Part[]) =>
  new Html(strings.map((text, i) => text + (i < parts.length ? read(parts[i]) : '')).join(''))

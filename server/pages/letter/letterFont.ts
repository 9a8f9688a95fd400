import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import subsetFont from 'subset-font'
import { Html, html } from '@/server/core/pages/html'

let font: Promise<Buffer> | undefined

/** The letter font as far as a text needs it: some KB within the page, where the whole font has megabytes. */
export async function letterFontFor(text: string): Promise<Html> {
  font ??= readFile(join(__dirname, '../../../assets/fonts/NanumMyeongjo-Regular.ttf'))
  const subset = await subsetFont(await font, text, { targetFormat: 'woff2' })
  return html`<style>@font-face { font-family: Letter; src: url(data:font/woff2;base64,${new Html(subset.toString('base64'))}); }</style>`
}

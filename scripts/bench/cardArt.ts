import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { startService } from '@/server/start'
import { onFreshPages } from './browser'
import { builtApp } from './builds'
import { median, report } from './measure'

/** What the first card costs: the script with all drawings, which must be one of its own, and building the largest family. */
export async function cardArt() {
  const webFolder = await builtApp()
  const scripts = join(webFolder, '_expo/static/js/web')
  const name = readdirSync(scripts).find(file => file.startsWith('artFor-'))
  if (!name) throw new Error('The drawings have no script of their own: something imports them directly.')
  const content = readFileSync(join(scripts, name), 'utf8')
  // The bundler ends each module with its number, and the first of a script is the one that was asked for.
  const firstModule = /\},(\d+),\[/.exec(content)?.[1]

  const { address, close } = await startService({ port: 0, webFolder })
  const times = await onFreshPages(
    async page => {
      await page.goto(address, { waitUntil: 'networkidle' })
      await page.addScriptTag({ content })
      const firstCard = `__r(${firstModule}).artFor('zdsheepface')`
      return page.evaluate<number>(`{ const start = performance.now(); ${firstCard}; performance.now() - start }`)
    },
    { runs: 5 },
  )
  await close()
  report('card drawings, compressed', `${(gzipSync(content).length / 1000).toFixed(0)} kB`)
  report('building the largest family of drawings', `${median(times).toFixed(1)} ms`)
}

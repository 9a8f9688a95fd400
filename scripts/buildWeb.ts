import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const gzipped = promisify(gzip)
/** Scripts and fonts. Pictures are packed by nature. */
const PACKABLE = /\.(js|otf|ttf)$/

/** Lays a packed twin beside each file that shrinks, which the service sends in its place. */
async function packFiles(folder: string) {
  const files = (await readdir(folder, { recursive: true })).filter(name => PACKABLE.test(name))
  await Promise.all(
    files.map(async name => {
      const path = join(folder, name)
      await writeFile(`${path}.gz`, await gzipped(await readFile(path)))
    }),
  )
}

/** Builds the app for the browser into a folder. */
export async function buildWeb(folder = 'dist', { project = '.', hasDevPages = false } = {}) {
  const build = spawn('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: project,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      ...(hasDevPages && { EXPO_PUBLIC_DEV_PAGES: '1' }),
    },
  })
  const [status] = await once(build, 'exit')
  if (status !== 0) throw new Error('The web app could not be built; the reason stands above.')
  await packFiles(join(project, folder))
}

import { spawn } from 'node:child_process'
import { once } from 'node:events'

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
}

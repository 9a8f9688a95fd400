import { spawnSync } from 'node:child_process'

/** Builds the app for the browser into a folder. */
export function buildWeb(folder = 'dist', project = '.') {
  const { status } = spawnSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    cwd: project,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  })
  if (status !== 0) throw new Error('The web app could not be built; the reason stands above.')
}

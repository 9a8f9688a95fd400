import { spawn } from 'node:child_process'

const port = process.env.PORT ?? '4100'
const env = {
  ...process.env,
  PORT: port,
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_API_URL: process.env.EXPO_PUBLIC_API_URL ?? `http://localhost:${port}/api`,
}

// The service starts anew when its files change; the app reloads itself in the browser.
const children = [
  spawn('npx', ['tsx', 'watch', 'scripts/devService.ts'], { stdio: 'inherit', env }),
  spawn('npx', ['expo', 'start', '--web'], { stdio: 'inherit', env }),
]
const stopAll = () => {
  for (const child of children) child.kill()
}
for (const child of children) child.once('exit', stopAll)

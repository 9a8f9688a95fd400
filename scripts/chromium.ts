import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

// The shell draws pages as the whole browser does, without the cost of a window around each.
const SHELL = 'chromium-headless-shell'
const NAMES = [SHELL, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

const onPath = () =>
  NAMES.flatMap(name => (process.env.PATH ?? '').split(delimiter).map((folder: string) => join(folder, name))).find(
    existsSync,
  )

const install = () => {
  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  if (!canInstall) return
  console.log('Installing Chromium for the browser tests …')
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  spawnSync('apt-get', ['update', '-qq'], { stdio: ['ignore', 'ignore', 'inherit'], env })
  spawnSync('apt-get', ['install', '-y', '-qq', SHELL], { stdio: ['ignore', 'ignore', 'inherit'], env })
}

/** The browser for the tests: named by CHROMIUM, found on PATH, or installed where that is possible. */
export function findChromium() {
  const named = process.env.CHROMIUM
  if (named) return named
  if (!onPath()) install()
  const found = onPath()
  if (!found) throw new Error('The browser tests need Chromium: install it, or name it with CHROMIUM=/path/to/chromium')
  return found
}

import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const onPath = (names: string[]) =>
  names
    .flatMap(name => (process.env.PATH ?? '').split(delimiter).map((folder: string) => join(folder, name)))
    .find(existsSync)

function install(debianPackage: string) {
  const canInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  if (!canInstall) return
  console.log(`Installing ${debianPackage} for the tests …`)
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  spawnSync('apt-get', ['update', '-qq'], { stdio: ['ignore', 'ignore', 'inherit'], env })
  spawnSync('apt-get', ['install', '-y', '-qq', debianPackage], { stdio: ['ignore', 'ignore', 'inherit'], env })
}

/** A program that the tests need: found on PATH under one of its names, or installed where that is possible. */
export function findTool(debianPackage: string, otherNames: string[] = []) {
  const names = [debianPackage, ...otherNames]
  if (!onPath(names)) install(debianPackage)
  return onPath(names)
}

import { execFileSync } from 'node:child_process'
import { findTool } from './tools'

/** Runs the program with which the service cuts videos, for the tests' own clips. Gives what it writes out. */
export function ffmpeg(...parameters: string[]): Buffer {
  const found = findTool('ffmpeg')
  if (!found) throw new Error('The tests of postcard videos need ffmpeg: install it')
  return execFileSync(found, ['-v', 'error', '-y', ...parameters])
}

export const GREY_PER_SEC = 10

/** Writes a clip with sound whose picture tells its second: it begins black, and is lighter with each. */
export function writeClip(file: string, seconds: number) {
  const picture = `color=size=64x64:rate=10:duration=${seconds},format=gray,geq=lum='${GREY_PER_SEC}*floor(T)'`
  ffmpeg(
    '-f',
    'lavfi',
    '-i',
    picture,
    '-f',
    'lavfi',
    '-i',
    `sine=duration=${seconds}`,
    '-pix_fmt',
    'yuv420p',
    '-metadata',
    'location=+38.19+128.60/',
    file,
  )
}

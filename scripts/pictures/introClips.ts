// Draws the narration managers' two greetings anew; needs ffmpeg: npx tsx scripts/pictures/introClips.ts
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { clamp } from '@/domain/math/clamp'
import { MUSIC_STYLES } from '@/server/studio/musicStyles'
import { tuneFor, wavFile } from '@/server/studio/tune'
import { LIGHT } from './draw'
import { MANAGERS, type Pose } from './managers'

/**
 * Both sides must stay even, because the yuv420p video stores colour at half the width and height.
 */
const [WIDTH, HEIGHT] = [540, 960]
const FRAMES_A_SECOND = 20
/**
 * Cuts off the endless last line, giving 8 × 20 = 160 frames. The head's sway takes half of this
 * time, so the clip ends where a whole sway does.
 */
const SECONDS = 8
const FADE_SECONDS = 0.2

/** The last line stays, as the picture on which the clip ends. */
const LINES = [
  { from: 0, to: 2.4, text: '안녕하세요,\n벨루의 낭독 매니저예요' },
  { from: 2.4, to: 5.2, text: '남겨 주신 편지는 제가\n정성껏 읽어 드릴게요' },
  { from: 5.2, to: Infinity, text: '지금은 연습 영상이에요\n곧 목소리로 만나요' },
]
/**
 * Shorter than the shortest line, which lasts 2.4 seconds, so the mouth comes to rest before the
 * next one.
 */
const SPEAKING_SECONDS = 2
const BLINKS_AT = [1.3, 3.9, 6.6]

const BUBBLE = `<g fill="${LIGHT.paper}"><rect x="50" y="150" width="440" height="170" rx="40"/><path d="M246 318h48l-24 30Z"/></g>`

/**
 * `time` runs through the whole clip, while `spokenFor` starts again with each line. At a blink
 * the eyes drop to 0.15; one frame away they are at 0.05 / 0.12 = 0.42, and three frames away
 * fully open.
 */
function poseAt(time: number, spokenFor: number): Pose {
  const sinceBlink = Math.min(...BLINKS_AT.map(at => Math.abs(time - at)))
  const syllable = Math.abs(Math.cos(spokenFor * 11)) * (0.8 + 0.2 * Math.sin(spokenFor * 5))
  return {
    eyes: clamp(sinceBlink / 0.12, 0.15, 1),
    mouth: spokenFor < SPEAKING_SECONDS ? 0.45 + 0.55 * syllable : 1,
    tilt: 2.5 * Math.sin((2 * Math.PI * time) / (SECONDS / 2)),
  }
}

/** The words as a picture in the middle of the bubble. A drawing itself can't name a font file. */
async function caption(text: string) {
  // The text is read as Pango markup, so a bare `&` or `<` in a line would break it.
  const { data, info } = await sharp({
    text: {
      text: `<span foreground="${LIGHT.ink}">${text}</span>`,
      font: 'Pretendard SemiBold 36',
      fontfile: 'assets/fonts/Pretendard-SemiBold.otf',
      align: 'centre',
      spacing: 10,
      rgba: true,
    },
  })
    .png()
    .toBuffer({ resolveWithObject: true })
  // 235 is the middle of the bubble's rectangle: 150 + 170 / 2.
  const [x, y] = [Math.round((WIDTH - info.width) / 2), Math.round(235 - info.height / 2)]
  return `<image x="${x}" y="${y}" width="${info.width}" height="${info.height}" href="data:image/png;base64,${data.toString('base64')}"/>`
}

/**
 * Frames are numbered through the clip: 0–47, 48–103 and 104–159. Each line stops just before the
 * next begins, as ffmpeg needs an unbroken sequence.
 */
async function drawFrames({ paints, figure }: typeof MANAGERS.female, folder: string) {
  for (const { from, to, text } of LINES) {
    const words = await caption(text)
    for (let frame = Math.round(from * FRAMES_A_SECOND); frame < Math.min(to, SECONDS) * FRAMES_A_SECOND; frame++) {
      const time = frame / FRAMES_A_SECOND
      // A player that waits for a press shows the first frame, so that one has its words.
      const shown = clamp(Math.min(from ? time - from : Infinity, to - time) / FADE_SECONDS, 0, 1)
      // Only the words fade; the bubble stays. At 2.5 seconds the second line is at 0.1 / 0.2 =
      // half opacity.
      const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
        ${paints}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#back)"/>
        <g transform="translate(-50 320) scale(3.2)">${figure(poseAt(time, time - from))}</g>
        ${BUBBLE}<g opacity="${shown}">${words}</g>
      </svg>`
      await sharp(Buffer.from(picture)).toFile(join(folder, `${frame}.png`))
    }
  }
}

/**
 * The managers share one folder: each overwrites the same frame numbers, which works because
 * ffmpeg blocks until the previous clip is done.
 */
async function drawClips() {
  const folder = mkdtempSync(join(tmpdir(), 'intro-'))
  const tune = join(folder, 'tune.wav')
  for (const [key, manager] of Object.entries(MANAGERS)) {
    await drawFrames(manager, folder)
    writeFileSync(tune, wavFile(tuneFor(key, MUSIC_STYLES.acoustic)))
    // The option strings are split at spaces, so paths are passed separately.
    execFileSync('ffmpeg', [
      ...['-y', '-framerate', `${FRAMES_A_SECOND}`, '-i', join(folder, '%d.png'), '-i', tune],
      ...`-t ${SECONDS} -c:v libx264 -preset veryslow -crf 25 -pix_fmt yuv420p -movflags +faststart`.split(' '),
      ...`-af volume=0.5,afade=out:st=${SECONDS - 2}:d=2 -c:a aac -b:a 40k -loglevel error`.split(' '),
      `server/studio/manager_intro_${key}.mp4`,
    ])
  }
  rmSync(folder, { recursive: true })
}

drawClips()

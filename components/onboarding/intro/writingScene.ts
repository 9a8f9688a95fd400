import { COPY_IN_MS } from './RisingCopy'

export const COPY_OUT_MS = 500
const CHARACTER_MS = 130

/** What stands on the page from a moment on, and the line that the cursor is on. */
type Written = { at: number; line: 1 | 2 | 3; name: string; greeting: string }

/** How a letter to someone begins, and when the lines that take its place come and go. */
export function writingScene(called: string) {
  const steps: Written[] = []
  let now = 0
  const write = (waitMs: number, line: Written['line'], name: string, greeting = '') => {
    now += waitMs
    steps.push({ at: now, line, name, greeting })
  }

  const name = `${called},`
  const characters = [...name]
  write(0, 1, '')
  for (const i of characters.keys()) write(i === 0 ? 500 : CHARACTER_MS, 1, characters.slice(0, i + 1).join(''))
  write(CHARACTER_MS + 500, 2, name)
  write(400, 2, name, '잘')
  write(2000, 2, name, '잘 지')
  write(1000, 2, name, '잘 지내')
  write(2000, 2, name, '잘 지내?')
  write(1000, 3, name, '잘 지내?')

  const copyAt = now + 1000
  const secondCopyAt = copyAt + 550
  const copyOutAt = secondCopyAt + COPY_IN_MS + 1200
  const helpAt = copyOutAt + COPY_OUT_MS
  return { steps, copyAt, secondCopyAt, copyOutAt, helpAt, sparkleAt: helpAt + 900 }
}

import { randomBytes } from 'node:crypto'
import { generateSealCode } from '@/formats/sealCode'
import { openSealed, sealLetter } from '@/formats/sealEnvelope'
import { elapsedMs, medianMs, report } from './measure'

const CHARACTERS = 10_000

/** How long a long letter takes to be sealed and opened. Both hold up the screen, and happen too rarely to warm up. */
export async function sealing() {
  const code = generateSealCode(randomBytes)
  const body = '보고 싶은 엄마에게, 오늘은 하늘이 맑아요.\n'.repeat(CHARACTERS).slice(0, CHARACTERS)
  let envelope = ''
  const works = {
    sealing: () => {
      envelope = sealLetter({ title: '엄마에게', body, code, randomBytes })
    },
    opening: () => openSealed(envelope, code),
  }
  for (const [name, work] of Object.entries(works)) {
    const [first, usual] = [await elapsedMs(work), await medianMs(work)]
    report(`${name} ${CHARACTERS} characters`, `${first.toFixed(1)} ms the first time, then ${usual.toFixed(1)} ms`)
  }
}

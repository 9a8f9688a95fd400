/*
 * Releases words on a timer and matches what is typed against those still in the air. A catch or a
 * landing goes out through onResult, and comes back as a changed `results` prop that decides how a
 * drop is drawn: null falls, true leaves, false bursts. Released drops stay in the list while the
 * component is mounted, so their keys and animations hold.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useBarPlace } from '@/components/games/kit/barPlace'
import { GameInputBar } from '@/components/games/kit/GameInputBar'
import { useGameInput } from '@/components/games/kit/useGameInput'
import { useKeyboardHeight } from '@/components/kit/fields/keyboard'
import { useContentWidth } from '@/components/kit/scale'
import { successHaptic, warningHaptic } from '@/device/system/haptics'
import { aimedAt, type Drop, dropOf, isDue, isLoneConsonant } from '@/domain/games/rain'
import { matchedSyllables, normalizeTyped } from '@/domain/games/typedText'
import type { WordRainDay } from '@/domain/records/wallet/games'
import { Burst, CatchPill, FallingWord } from './RainViews'

const TICK_MS = 200
const KEYBOARD_WAIT_MS = 1500

type Props = Pick<WordRainDay, 'words' | 'results'> & {
  /** Said at each catch. */
  cheer: string
  onResult: (index: number, isCaught: boolean) => void
}

/** Drops the words that have no result yet. Those in the air when it goes have none, and fall again the next time. */
export function Rainfall({ words, results, cheer, onResult }: Props) {
  const input = useGameInput()
  const width = useContentWidth()
  const hasKeyboard = useKeyboardHeight() > 0
  const { safeTop, barTop } = useBarPlace()
  const [drops, setDrops] = useState<Drop[]>([])
  // With minus infinity the time since the last drop is infinite, so the first word has no earlier
  // one to wait for.
  const droppedAt = useRef(Number.NEGATIVE_INFINITY)
  const falling = drops.filter(({ index }) => results[index] === null)
  // Counts only words dropped since mounting, so catches from an earlier sitting bring up no pill.
  const catches = drops.filter(({ index }) => results[index]).length
  const aim = aimedAt(input.typed, falling)

  const tick = useEffectEvent((elapsedMs: number) => {
    // Without a keyboard on the screen the rain holds back for 1.5 seconds, then starts anyway, as
    // it must where none is going to appear.
    if (!hasKeyboard && elapsedMs < KEYBOARD_WAIT_MS) return
    // Looks past the last released word for one without a result. With results [true, null, null]
    // and no drops yet the search starts at 0 and finds 1; the next starts at 2. When none is left
    // the index is -1, words[-1] is undefined, and the check below returns.
    const index = results.indexOf(null, (drops.at(-1)?.index ?? -1) + 1)
    const word = words[index]
    if (!word || !isDue(index, elapsedMs - droppedAt.current, falling)) return
    droppedAt.current = elapsedMs
    setDrops([...drops, dropOf(index, word, { width, ceiling: safeTop + 70, floor: barTop - 4 }, falling, Math.random)])
  })
  // The interval is set once; `tick` is an effect event, so each call still reads the latest
  // drops, results and sizes.
  useEffect(() => {
    const startedAt = Date.now()
    const ticking = setInterval(() => tick(Date.now() - startedAt), TICK_MS)
    return () => clearInterval(ticking)
  }, [])

  const type = (text: string) => {
    const typed = normalizeTyped(text)
    const target = aimedAt(typed, falling)
    // Only the exact word counts as a catch. Other text stays as it was typed if it has a target,
    // is empty, or is a lone consonant, with which a Korean syllable begins; anything else empties
    // the field.
    if (target?.word !== typed) return input.setTyped(target || !typed || isLoneConsonant(typed) ? text : '')
    input.setTyped('')
    successHaptic()
    onResult(target.index, true)
  }
  const miss = (index: number) => {
    input.setTyped('')
    warningHaptic()
    onResult(index, false)
  }
  // A result of false puts Burst in the place of FallingWord, which unmounts that word and its
  // clocks. The pill's key holds the number of catches, so each catch mounts a new one and its
  // animation plays again.
  return (
    <>
      {drops.map(drop =>
        results[drop.index] === false ? (
          <Burst key={drop.index} drop={drop} />
        ) : (
          <FallingWord
            key={drop.index}
            drop={drop}
            isCaught={!!results[drop.index]}
            spelled={drop === aim ? matchedSyllables(input.typed, drop.word) : ''}
            onLand={() => miss(drop.index)}
          />
        ),
      )}
      {catches > 0 && <CatchPill key={`catch ${catches}`} text={cheer} />}
      <GameInputBar input={{ ...input, setTyped: type }} placeholder="내려오는 말을 쳐요" keepFocus />
    </>
  )
}

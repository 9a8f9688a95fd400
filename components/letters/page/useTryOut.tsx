import { FontTryBar } from '@/components/letters/fonts/FontTryBar'
import { PaperTryBar, usePaperTryOut } from '@/components/paper/PaperTryBar'
import { TRY_BAR_HEIGHT } from '@/components/paper/TryBar'

/** What is tried on a letter, as its screen's parameters name it. */
export type Tried = { paper?: string; font?: string }

/** What a try-out adds to a `LetterFrame`. There is no bar while nothing is tried. */
export function useTryOut({ paper, font }: Tried) {
  const swipe = usePaperTryOut(paper)
  const fontBar = font ? <FontTryBar fontId={font} /> : null
  const bar = paper ? <PaperTryBar paper={paper} swipe={swipe} /> : fontBar
  return { swipe, bar, bottomRoom: bar ? TRY_BAR_HEIGHT : 0 }
}

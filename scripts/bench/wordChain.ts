import { execFileSync } from 'node:child_process'
import { judge } from '@/server/games/chain'
import { elapsedMs, median, medianMs, report } from './measure'

const STARTS = 5

/** In a process of its own, after what the service loads anyway. */
const LOAD_GAMES = `
  const msToLoad = file => {
    const start = performance.now()
    require(file)
    return performance.now() - start
  }
  msToLoad('./server/wallet/calls')
  const words = msToLoad('./server/games/vocabulary')
  console.log(JSON.stringify({ words, games: words + msToLoad('./server/games/calls') }))`

/** What the games add to the service's start, and how long it takes to judge a word and answer it. */
export async function wordChain() {
  const judging = (after: string, word: string) => () => judge([{ by: 'app', word: after }], word)
  // The dictionary is read for the first word that the app itself doesn't know, and searched to its end for nonsense.
  const first = await elapsedMs(judging('사과', '과꽃'))
  const everyday = await medianMs(judging('사과', '과자'), 101)
  const unknown = await medianMs(judging('사과', '과뷁이'), 101)
  report(
    'a chain word is judged',
    `${everyday.toFixed(2)} ms, nonsense ${unknown.toFixed(2)} ms, the first ${first.toFixed(1)} ms`,
  )

  const starts: { words: number; games: number }[] = Array.from({ length: STARTS }, () =>
    JSON.parse(execFileSync(process.execPath, ['--require', 'tsx/cjs', '--eval', LOAD_GAMES], { encoding: 'utf8' })),
  )
  const usual = (part: 'words' | 'games') => median(starts.map(start => start[part])).toFixed(0)
  report('the games add to the start', `${usual('games')} ms, their word list ${usual('words')} ms of it`)
}

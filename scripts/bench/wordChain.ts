import { execFileSync } from 'node:child_process'
import { judge } from '@/server/games/chain'
import { elapsedMs, medianMs, report } from './measure'

/** In a process of its own, after what the service loads anyway. */
const LOAD_TABLES = `
  require('./server/wallet/calls')
  const start = performance.now()
  require('./server/games/calls')
  console.log(performance.now() - start)`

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

  const loading = execFileSync(process.execPath, ['--import', 'tsx', '--eval', LOAD_TABLES], { encoding: 'utf8' })
  report('the games add to the start', `${Number(loading).toFixed(0)} ms`)
}

/*
 * Runs the benches named on the command line, or all of them when none is named. The map ties each
 * name to its function, and its order is the order of the runs. Each bench is awaited before the
 * next begins, so that they don't compete for the processor; one that throws keeps those after it
 * from running.
 */
import { agent } from './agent'
import { bottles } from './bottles'
import { buildAll } from './builds'
import { cardArt } from './cardArt'
import { cardMailbox } from './cardMailbox'
import { cardPicker } from './cardPicker'
import { confetti } from './confetti'
import { decades } from './decades'
import { feed } from './feed'
import { habits } from './habits'
import { handLayout } from './handLayout'
import { handwriting } from './handwriting'
import { home } from './home'
import { icons } from './icons'
import { keyPress } from './keyPress'
import { letterList } from './letterList'
import { longLetter } from './longLetter'
import { mailboxTab } from './mailboxTab'
import { opening } from './opening'
import { peopleTab } from './peopleTab'
import { postcards } from './postcards'
import { sealing } from './sealing'
import { slowLine } from './slowLine'
import { song } from './song'
import { startUp } from './startUp'
import { tick } from './tick'
import { wallet } from './wallet'
import { wordChain } from './wordChain'
import { wordRain } from './wordRain'

/** Each measures one thing and reports its figures. `npm run bench -- tick bottles` runs only those named. */
const SUBJECTS = new Map(
  Object.entries({
    startUp,
    opening,
    letterList,
    habits,
    tick,
    decades,
    wordChain,
    wordRain,
    peopleTab,
    mailboxTab,
    feed,
    longLetter,
    song,
    handLayout,
    sealing,
    handwriting,
    keyPress,
    bottles,
    confetti,
    wallet,
    cardArt,
    cardPicker,
    cardMailbox,
    postcards,
    icons,
    agent,
    home,
    slowLine,
  }),
)

/**
 * Names are checked before any work, so that a typing mistake ends with exit code 1 and the list
 * of subjects, not after minutes of measuring.
 */
async function bench(names: string[]) {
  const unknown = names.filter(name => !SUBJECTS.has(name))
  if (unknown.length > 0) {
    console.error(`Unknown: ${unknown.join(', ')}. The subjects are ${[...SUBJECTS.keys()].join(', ')}.`)
    process.exit(1)
  }
  if (names.length === 0) await buildAll() // side by side, and before anything is measured
  // Goes through the map and not through the names: "wallet tick tick" runs tick once, then
  // wallet.
  for (const [name, measure] of SUBJECTS) {
    if (names.length === 0 || names.includes(name)) await measure()
  }
}

// The first two arguments are the Node program and the script's path.
bench(process.argv.slice(2))

import { withObj } from '@/domain/korean/koreanParticles'
import { askedIn } from './asked'
import { happenedIn } from './happened'
import { matterOf } from './matterOf'
import { HELD, MATTERS, MISSED, saidOn } from './matters'
import { type Reader, sayTo } from './reader'
import { saidIn } from './said'
import { titleOf } from './title'

// A letter about a line that somebody has typed, such as "엄마한테 늦어서 미안하다고 써 줘". Three steps tell what is asked
// for, what has happened and what is said (asked.ts, happened.ts, said.ts); from these matterOf.ts chooses what the letter
// is about, and here it is put together. The types in matterOf.ts tell what each step finds: read them first. Letters for a
// day or an event stand in letterOnDay.ts.
//
// Where a letter comes out wrong, mostly a row is missing:
// - it is about something else, or takes what is the reader's for the writer's (THEIRS): words.ts
// - it is about nothing though words.ts has the word: one tells elders of a new job, and doesn't congratulate them on it
//   (isOfTheYoung in matters.ts)
// - the user's own words stop halfway: noteEnds.ts. They are said as nobody says them: ownWords.ts
// - the reader is told what has happened to themselves: newsOfReader.ts
// - a death isn't heard: domain/people/deathWords.ts. Danger or grief isn't: hardTimes.ts

export type Letter = { title: string; sentences: string[] }

export function letterAbout(typed: string, reader: Reader): Letter {
  const asked = askedIn(typed, reader)
  const happened = happenedIn(asked, reader)
  const said = saidIn(happened, reader)
  const matter = matterOf(asked, happened, said)

  const [opening, word, close] = saidOn(matter, reader)
  const letter = (title: string, ...sentences: string[]) => ({
    title,
    sentences: sentences.filter(Boolean).map(sentence => sayTo(reader, sentence)),
  })
  const titleFrom = (sentence: string) => titleOf({ body: sayTo(reader, sentence) })

  if (said?.endsWith('편지를 써.')) return letter(titleFrom(said), said, word, close)
  if (said) {
    const congratulation = /축하/.test(word) && !/축하/.test(said) ? word : ''
    // What the user says isn't said again.
    const end = close === MISSED && /보고 ?싶/.test(said) ? HELD : close
    return letter(titleFrom(said), opening, congratulation, said, end.includes(said) ? '' : end)
  }
  if (asked.topic && ['plain', 'toTheDead'].includes(matter))
    return letter(asked.topic, `${withObj(asked.topic)} 생각하다가 편지를 써요.`, matter === 'plain' ? word : '', close)
  return letter(MATTERS[matter].title, opening, word, close)
}

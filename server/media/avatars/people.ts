import { fnv1a } from '@/domain/math/seededRandom'
import type { Gender } from '@/domain/records/account/user'
import { picture } from './picture'

/** Backgrounds, each with the clothes that go with it. */
const TINTS = [
  { back: '#FFE1D6', clothes: '#F08A6C' },
  { back: '#FFEBC2', clothes: '#E9A63C' },
  { back: '#E3F0CF', clothes: '#7FA866' },
  { back: '#CFEDE4', clothes: '#4FA08C' },
  { back: '#D3E9F8', clothes: '#5B93C4' },
  { back: '#DFE0FA', clothes: '#7D7FC9' },
  { back: '#F0DDF5', clothes: '#A979BE' },
  { back: '#FBDCE6', clothes: '#D9799A' },
]

const HAIR_COLORS = ['#2F2629', '#4B352F', '#70503F']

const SKIN = '#FFDDC7'
const SKIN_SHADE = '#F6C2A6'
const BLUSH = '#F8A08C'
const INK = '#3A2B2C'

/** Hair before the face, and what of it shows behind. */
type Hair = { behind?: string; front: string }

const HAIR: Record<Gender, Hair[]> = {
  female: [
    {
      // Long and straight, with a fringe.
      behind: 'M55 96C53 58 71 39 100 39s47 19 45 57l5 58c1 8-5 12-13 12H63c-8 0-14-4-13-12Z',
      front: 'M65 100C60 66 75 47 100 47s40 19 35 53c-2-8-4-13-7-17-18 6-38 6-56 0-3 4-5 9-7 17Z',
    },
    {
      // A bob, parted at the side.
      behind: 'M52 102C48 60 68 39 100 39s52 21 48 63c-1 18-5 28-15 36H67c-10-8-14-18-15-36Z',
      front: 'M65 104C58 68 75 47 102 47c25 0 39 21 33 57-2-16-9-27-21-36-10 13-27 21-40 22-4 3-7 8-9 14Z',
    },
    {
      // Tied up in a bun.
      behind: 'M81 42a19 18 0 1 1 38 0a19 18 0 1 1-38 0Z',
      front: 'M64 102C56 66 74 46 100 46s44 20 36 56c-3-17-14-30-32-32-4 8-26 14-33 17-3 4-5 9-7 15Z',
    },
    {
      // Wavy, over the shoulders.
      behind:
        'M56 92C52 57 72 39 100 39s48 18 44 53c0 12 11 15 9 29-1 10-8 11-5 21 3 13-7 21-19 19H71c-12 2-22-6-19-19 3-10-4-11-5-21-2-14 9-17 9-29Z',
      front: 'M65 102C58 67 73 47 98 47c27 0 43 20 37 55-4-17-15-28-32-33-8 11-24 14-31 20-3 3-5 7-7 13Z',
    },
    {
      // A ponytail to one side.
      behind: 'M126 56c26-12 43 12 38 44-2 16 0 28 7 38-18 5-34-8-34-30 0-18 2-32-11-52Z',
      front: 'M64 102C56 66 74 46 100 46s44 20 36 56c-4-13-9-22-16-28-15 7-34 7-46 5-5 6-8 14-10 23Z',
    },
  ],
  male: [
    {
      // Short, combed to the side.
      front: 'M65 98C56 63 74 42 102 42c27 0 41 22 33 56-3-9-5-15-10-21-16 1-33-1-44-9-2 10-9 18-16 30Z',
    },
    {
      // A fringe that falls on the forehead.
      front:
        'M64 99C55 62 73 42 100 42s45 20 36 57c-2-6-3-10-5-14-7 1-11-1-15-4-6 4-13 4-19 0-6 4-13 4-17 1-3 3-6 4-10 4-3 4-4 8-6 13Z',
    },
    {
      // Brushed up.
      front:
        'M65 98C58 78 60 56 76 47c12-9 30-12 43-5 12 5 18 15 17 28 0 10 1 19-1 28-3-10-5-17-10-21-18 3-34 0-47-7-5 7-9 16-13 28Z',
    },
    {
      // Curls.
      front:
        'M65 97c-10-6-10-19-1-24-4-12 6-21 16-19 3-10 16-13 23-6 8-6 20-2 21 7 11 0 17 10 13 19 7 6 5 17-2 23-2-7-5-11-9-14-7 4-13 3-17-1-5 5-13 5-17 0-5 4-11 4-15 1-6 3-10 8-12 14Z',
    },
    {
      // Parted in the middle, over the temples.
      front: 'M64 102C55 64 74 42 100 42s45 22 36 60c-2-9-5-15-9-19-11-2-20-7-25-16-6 10-16 15-29 17-4 4-7 9-9 18Z',
    },
  ],
}

/** The same name always gives the same number, and names alike give numbers far apart. */
function hashOf(name: string) {
  let hash = fnv1a(Buffer.from(name).toString('latin1')) // over its bytes
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d)
  return (hash ^ (hash >>> 13)) >>> 0
}

const SHOULDERS = 'M36 200c0-34 20-53 48-56h32c28 3 48 22 48 56Z'

const SMILE = `
  <g fill="${INK}"><ellipse cx="86" cy="102" rx="3.8" ry="4.7"/><ellipse cx="114" cy="102" rx="3.8" ry="4.7"/></g>
  <g fill="#fff"><circle cx="87.4" cy="100" r="1.3"/><circle cx="115.4" cy="100" r="1.3"/></g>
  <path d="M93 116q7 6.5 14 0" fill="none" stroke="${INK}" stroke-width="2.8" stroke-linecap="round"/>`

const figure = (clothes: string, hair: Hair, hairColor: string) => `
  ${hair.behind ? `<path fill="${hairColor}" d="${hair.behind}"/>` : ''}
  <path fill="${clothes}" d="${SHOULDERS}"/>
  <path fill="${SKIN_SHADE}" d="M87 124h26v18c0 8-6 12-13 12s-13-4-13-12Z"/>
  <circle cx="66" cy="101" r="8" fill="${SKIN}"/><circle cx="134" cy="101" r="8" fill="${SKIN}"/>
  <path fill="${SKIN}" d="M66 88c0-26 14-38 34-38s34 12 34 38v11c0 23-15 37-34 37s-34-14-34-37Z"/>
  <path fill="${hairColor}" d="${hair.front}"/>
  <g fill="${BLUSH}" opacity=".5"><ellipse cx="78" cy="113" rx="7" ry="5"/><ellipse cx="122" cy="113" rx="7" ry="5"/></g>
  ${SMILE}`

/** Any haircut would be read as a woman's or a man's, so this one is a shape of one colour with the same smile. */
const neutralFigure = (back: string, clothes: string) => `
  <path fill="${clothes}" d="${SHOULDERS}"/>
  <circle cx="100" cy="102" r="47" fill="${back}"/>
  <circle cx="100" cy="102" r="43" fill="${clothes}" opacity=".62"/>${SMILE}`

/** A face for a name: it always gets the same colours and hair, which it shares with many others. */
export function personPicture(name: string, gender: Gender | null) {
  let hash = hashOf(name)
  const next = <T>(list: readonly T[]) => {
    const item = list[hash % list.length] as T
    hash = Math.floor(hash / list.length)
    return item
  }
  const { back, clothes } = next(TINTS)
  const drawing = gender ? figure(clothes, next(HAIR[gender]), next(HAIR_COLORS)) : neutralFigure(back, clothes)
  return picture(back, `<g transform="translate(-22 -16) scale(1.22)">${drawing}</g>`)
}

/*
 * Checks the rules for photo suggestions, from the key of a day's quarter to the finished draft.
 * Dates are given as times in Korea, so they don't depend on the time zone of the machine. The
 * plan and the mix draw at random, so they run once for each of 30 seeds and are checked for what
 * must hold in all of them, not for one exact result.
 */
import { MOTHER } from '@/domain/mailbox/testing'
import { seededRandom } from '@/domain/math/seededRandom'
import type { Suggestion } from '@/domain/records/home/suggestion'
import { anniversaryDays, quarterKeyOf } from './photoDays'
import { squashPostcardBody } from './photoEntries'
import { findNeighborRecipient } from './photoMatch'
import { planSlots } from './photoSlots'
import { suggestedDraft } from './suggestedLetter'
import { mixSuggestions } from './suggestionOrder'

const inKorea = (time: string) => Date.parse(`${time}+09:00`)
const MINUTE_MS = 60_000
const SEEDS = Array.from({ length: 30 }, (_, seed) => String(seed))

// At 01:59 the clock shifted back by two hours reads 23:59 of the 9th, which is in the fourth
// quarter of that day; a minute later the first quarter of the 10th begins.
test.each([
  ['2026-05-10T01:59', '2026-05-09-q4'],
  ['2026-05-10T02:00', '2026-05-10-q1'],
  ['2026-05-10T13:59', '2026-05-10-q2'],
  ['2026-05-10T20:00', '2026-05-10-q4'],
])('%s lies in %s', (time, key) => expect(quarterKeyOf(inKorea(time))).toBe(key))

test('a leap day is remembered on the 1st of March in Korea', () => {
  // 03:00 in Korea is still the 28th in UTC, so the day has to be taken in Korea. 2027 has no 29th
  // of February, and Date.UTC turns it into the 1st of March.
  expect(anniversaryDays(inKorea('2028-02-29T03:00'))[0]).toMatchObject({
    yearsAgo: 1,
    from: inKorea('2027-03-01T00:00'),
  })
})

// With both positions known, 90 minutes and 1 km are allowed; otherwise 20 minutes, limit
// included. 0.0045 degrees of latitude are about 500 m.
test.each([
  ['80 minutes later, 500 m away', 80, 37.5045, 'a'],
  ['80 minutes later, 2 km away', 80, 37.518, undefined],
  ['80 minutes later, anywhere', 80, undefined, undefined],
  ['20 minutes later, anywhere', 20, undefined, 'a'],
])('the neighbour of a photo %s', (_, minutes, lat, id) => {
  // Both are equally near, and as sort is stable, the first in the list wins.
  const confirmed = ['a', 'b'].map(r => ({ t: 0, r, lat: 37.5, lon: 127 }))
  expect(findNeighborRecipient(confirmed, { t: minutes * MINUTE_MS, lat, lon: 127 })).toBe(id)
})

// In the last row the full stop is at index 30, below the minimum of 40, so the text is cut at 100
// letters: 30 + 1 + 69. An emoji counts as one.
test.each([
  ['lines become one', '안녕.\n\n  잘  지내?\n', '안녕. 잘 지내?'],
  ['a long text ends with a sentence', `${'가'.repeat(60)}.${'나'.repeat(90)}`, `${'가'.repeat(60)}.`],
  ['unless that is too early', `${'가'.repeat(30)}.${'🌱'.repeat(90)}`, `${'가'.repeat(30)}.${'🌱'.repeat(69)}`],
])('on a postcard %s', (_, text, squashed) => expect(squashPostcardBody(text)).toBe(squashed))

test('a plan uses nothing twice, and holds two letters and six videos at most', async () => {
  const now = inKorea('2026-05-10T12:00')
  // The times begin at 1 because companionOf takes 0 for no time. At 40 minutes apart, direct
  // neighbours fall within its hour.
  const assets = (kind: string, length: number) =>
    Array.from({ length }, (_, i) => ({ id: `${kind}${i}`, takenAt: 1 + i * 40 * MINUTE_MS }))
  const [photos, videos] = [assets('photo', 60), assets('video', 9)]
  const oldVideo = { id: 'old', takenAt: inKorea('2022-05-10T23:00') }
  const pools = {
    photos: {
      assets: photos,
      anniversaries: [1, 2, 3, 4].map(n => ({ yearsAgo: n, assets: photos.slice(3 * n, 3 * n + 3) })),
    },
    videos: { assets: [...videos, oldVideo], anniversaries: [{ yearsAgo: 4, assets: [oldVideo] }] },
  }
  const library = { positionOf: async () => ({ lat: 37, lon: 127 }), looksCameraShot: async () => true }
  for (const seed of SEEDS) {
    const slots = await planSlots(pools, library, now, seededRandom(seed))
    const used = slots.flatMap(({ photos, video }) => video ?? photos)
    expect([slots.length, new Set(used).size]).toEqual([16, used.length])
    // Anniversary slots come first in the list, so the letter with a year precedes the ordinary
    // one.
    expect(slots.filter(({ postcard }) => !postcard)).toMatchObject([
      { yearsAgo: expect.any(Number), photos: [{}, {}] },
      {},
    ])
    expect(slots.filter(({ video, postcard }) => video && postcard)).toHaveLength(6)
    expect(slots.find(({ video }) => video === oldVideo)?.yearsAgo).toBe(4)
  }
})

const suggestion = (source: string, more: Partial<Suggestion> = {}): Suggestion => ({
  id: source,
  source,
  sourceLabel: '',
  recipient: MOTHER,
  headline: '',
  title: '제목',
  draft: '글',
  photo: source === 'photo',
  ...more,
})

test('mixed, the calendar keeps its place, and a video and the questions come early', () => {
  const many = (source: string, length: number) => Array.from({ length }, () => suggestion(source))
  for (const seed of SEEDS) {
    const video = suggestion('photo', { video: 'v' })
    const withPhotos = mixSuggestions(
      [...many('photo', 9), video, suggestion('calendar'), ...many('quiet', 2)],
      false,
      seededRandom(seed),
    )
    // The calendar suggestion went in at index 10, behind ten photo suggestions, and must still be
    // there.
    expect([withPhotos.length, withPhotos[10]?.source]).toEqual([13, 'calendar'])
    expect(withPhotos.slice(0, 5)).toContain(video)
    const plain = mixSuggestions([...many('quiet', 6), ...many('question', 4)], false, seededRandom(seed))
    expect(plain.slice(0, 3)).toEqual(many('question', 3))
  }
})

// The trim from 18 would end at 28 in a video of 25 seconds, so it starts at 15. Recipients stay
// empty there although the match is confirmed, because it is a postcard.
test.each<[string, Partial<Suggestion>, object]>([
  [
    'a known person is chosen',
    { photos: ['a', 'b'], matchConfirmed: true },
    { recipients: [MOTHER], attachments: [{ url: 'a' }, { url: 'b' }] },
  ],
  ['a guessed one is not', { photos: ['a'], matchConfirmed: false }, { recipients: [], title: '제목' }],
  [
    'a long video plays ten seconds that it has',
    {
      video: 'v',
      videoDurationSec: 25,
      matchConfirmed: true,
      pc: { place: null, label: '', video: true, trimStart: 18 },
    },
    { recipients: [], postcard: { place: '' }, attachments: [{ duration: 10, trimStart: 15, trimLen: 10 }] },
  ],
])('in the letter of a suggestion %s', (_, fields, draft) => {
  expect(suggestedDraft(suggestion('photo', fields))).toMatchObject(draft)
})

/*
 * Covers what is decided before a letter leaves with media: the bill and its texts, the choice of
 * a song, and the photos for a narration video. Each table row changes a shared base, OFFER or
 * PORTRAITS, so a row shows only what matters to its case. Expected texts are compared word for
 * word, and some counts depend on the music data.
 */
import { MUSIC_EVENT_CHIPS } from '@/data/music/musicGenres'
import {
  firstWish,
  type MediaOffer,
  mediaBill,
  mediaButtonLabel,
  mediaQuestion,
  withEventToggled,
  withGenre,
  withMusicToggled,
} from './mediaOffer'
import { activeMusicEvents, eventToastText, orderGenres, pushRecentGenre } from './musicChips'
import { pickNarrationPhotos } from './narrationPhotos'

/**
 * The balance is exactly 7 + 12 + 30, so one ml less no longer pays for everything.
 */
const OFFER: MediaOffer = {
  kind: 'now',
  points: 49,
  cost: 12,
  musicCost: 30,
  extraCost: 7,
  extraLabel: '우편료',
  hasPortrait: true,
  hasVoice: true,
}
/**
 * Both fields are needed: a finished video can be made again only where a remake is allowed.
 */
const REMAKE = { narrationExisting: 'done', narrationRemake: true } as const

// The third column holds what is ticked, the fourth the total. Ticks that the offer can't meet
// cost nothing: handwriting rules out the video, so 7 + 30 = 37 although both are ticked. A plain
// offer has no choices and bills the video unasked: 7 + 12 = 19.
test.each<[string, Partial<MediaOffer>, string, number, string]>([
  ['nothing ticked', {}, '', 7, '그냥 보내기'],
  ['both, with just enough', {}, 'video song', 49, '영상·음악 만들어 보내기'],
  ['one ml short', { points: 48 }, 'video song', 49, '벨루 부족'],
  ['short of the postage', { points: 6 }, '', 7, '벨루 부족'],
  ['a plain offer, whose video always counts', { musicCost: 0 }, 'song', 19, '영상 만들어 보내기'],
  ['a video on its way', { narrationExisting: 'pending', kind: 'soon' }, 'video', 7, '선택 없이 저장'],
  ['handwriting', { hw: true, kind: 'after' }, 'video song', 37, '음악 만들어 저장'],
  ['a postcard', { postcard: true }, 'video', 7, '엽서 보내기'],
  ['a postcard with a song', { postcard: true, musicExisting: true }, 'song', 37, '음악 다시 넣어 엽서 보내기'],
  ['a remake', REMAKE, 'video', 19, '영상 다시 만들어 보내기'],
  ['a remake, unticked and without music', { ...REMAKE, musicCost: 0 }, '', 7, '그냥 보내기'],
])('the bill of %s', (_, changes, ticked, total, label) => {
  const offer = { ...OFFER, ...changes }
  const bill = mediaBill(offer, { ...firstWish(ticked.includes('song')), narrationOn: ticked.includes('video') })
  expect([bill.total, mediaButtonLabel(offer, bill)]).toEqual([total, label])
})

test.each<[Partial<MediaOffer>, string, string]>([
  [{}, '낭독 영상\u2009·\u2009음악 편지도 함께 보낼까요?', '우편료 7ml에 고른 것만큼 더해져요'],
  [{ postcard: true, kind: 'after', extraCost: 0 }, '음악 편지도 함께 남길까요?', '고른 것만큼 벨루가 사용돼요'],
  [
    { ...REMAKE, musicExisting: true },
    '낭독 영상 · 음악 편지는 이미 만들어 뒀어요',
    '다시 만들면 새로 바뀌고 벨루가 사용돼요',
  ],
  [{ ...REMAKE, hw: true }, '음악 편지도 함께 보낼까요?', '손글씨는 AI 낭독 영상을 만들 수 없어요'],
  [{ narrationExisting: 'pending' }, '음악 편지도 함께 보낼까요?', '낭독 영상은 이미 만들고 있어요'],
  [
    { musicCost: 0, extraLabel: '보관료', extraNote: '하루' },
    'AI 낭독 영상도 함께 보낼까요?',
    '보관료 7ml(하루) + 영상 12ml(1ml/초)',
  ],
])('the question for %j', (changes, ...lines) => expect(mediaQuestion({ ...OFFER, ...changes })).toEqual(lines))

// Every change of genre or event first resets both, so unticking the event leads back to the
// automatic genre and not to jazz.
test('a song has a genre or an event, and neither once it was unticked', () => {
  const carol = withEventToggled(withGenre(firstWish(true), 'jazz'), 'christmas')
  expect(carol).toMatchObject({ musicGenre: 'auto', musicEvents: ['christmas'] })
  expect(withGenre(carol, 'rock')).toMatchObject({ musicGenre: 'rock', musicEvents: [] })
  expect(withEventToggled(carol, 'christmas')).toEqual(firstWish(true))
  expect(withMusicToggled(withGenre(carol, 'rock'))).toEqual(firstWish(false))
})

// Midnight in Korea is 15:00 UTC, so one second separates the first two rows by a day. The last
// row shows that events return every year.
test.each([
  ['2026-11-19T14:59:59Z', 0],
  ['2026-11-19T15:00:00Z', 1],
  ['2026-12-31T14:59:59Z', 1],
  ['2026-12-31T15:00:00Z', 0],
  ['2061-12-24T00:00:00Z', 1],
])('events are offered by the Korean calendar: %s', (now, count) => {
  expect(activeMusicEvents(new Date(now))).toHaveLength(count)
})

// Relies on the first chip being an event that ends on December 31.
test('an event tells its last day', () => expect(eventToastText(MUSIC_EVENT_CHIPS[0])).toMatch(/\n12월 31일까지만/))

// The automatic genre leads even if it was used later, and "tango", which is no genre, is dropped.
// The 29 counts the whole list, so it changes with the data.
test('genres that were used stand first, each once', () => {
  const labels = orderGenres(['rock', 'auto', 'jazz', 'rock', 'tango']).map(({ label }) => label)
  expect([labels.slice(0, 4), labels.length]).toEqual([['추천', '록', '재즈', '발라드'], 29])
  expect(['jazz', 'auto', 'tango'].map(key => pushRecentGenre(['rock', 'jazz'], key).join())).toEqual([
    'jazz,rock',
    'rock,jazz',
    'rock,jazz',
  ])
})

/**
 * The formal portrait "f" is missing from the history on purpose, and "c", having no style, counts
 * as formal.
 */
const PORTRAITS = {
  portraitUrl: 'f',
  portraitCasualUrl: 'a',
  history: [
    { id: 'a', url: 'a', style: 'casual' },
    { id: 'b', url: 'b', style: 'casual' },
    { id: 'c', url: 'c' },
  ],
}

// Expected is the current photo's address, then the ids on offer. A current photo that the history
// lacks is put first under the id "current". Only a chosen mode falls back to the other style;
// without one, a missing formal portrait gives null.
test.each([
  ['favourites in their order', { favorites: ['b', 'x', 'a'] }, 'after', 'b: b,a'],
  ['no favourites, whatever else there is', { favorites: [] }, 'now', null],
  ['casual while the writer lives', {}, 'soon', 'a: a,b'],
  ['formal afterwards, also one that the history lacks', {}, 'after', 'f: current,c'],
  ['no stand-in when the styles are split', { portraitUrl: null }, 'after', null],
  [
    'a stand-in for the casual one',
    { narrationPortraitMode: 'casual', portraitCasualUrl: null },
    'now',
    'f: current,c',
  ],
  ['a stand-in for the formal one', { narrationPortraitMode: 'formal', portraitUrl: null }, 'after', 'a: a,b'],
] as const)('narration photos: %s', (_, changes, when, expected) => {
  // Absent and empty favourites must stay distinct: undefined lets the portraits decide, an empty
  // list yields no photo.
  const favorites = 'favorites' in changes ? [...changes.favorites] : undefined
  const choice = pickNarrationPhotos({ ...PORTRAITS, ...changes, favorites }, when)
  expect(choice && `${choice.current}: ${choice.items.map(({ id }) => id)}`).toBe(expected)
})

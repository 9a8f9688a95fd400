/*
 * Builds the card stack from small feeds and reads back the labels in order. The random source is
 * a constant, so each deal is predictable: 0 keeps the order, and 0.99 takes from the end.
 */
import type { GeneralBanner, HomeBanner } from '@/domain/records/home/banner'
import type { MyActionTarget } from '@/domain/records/home/myAction'
import { homeCards } from './homeCards'

const personal = (kind: string): HomeBanner => ({ kind, text: kind, label: kind, action: { type: 'compose' } })
const fixed = (fixed: { type?: 'write'; id?: string }): HomeBanner => ({ kind: 'fixed', fixed })
/**
 * Spread over a banner, it replaces the action with one that has an unknown type and no path, so
 * homeCards drops the banner.
 */
const NEWER = { action: { type: 'dance' } as unknown as MyActionTarget }
const GENERAL: GeneralBanner[] = [
  { id: 1, text: '', label: '벨루', route: '/settings/points' },
  { id: 2, text: '', label: '말하기', route: '', action: 'voice_hero' },
]

/**
 * A null feed stands for one that couldn't be fetched; the default of ten cards then applies.
 */
const cardsOf = (banners: HomeBanner[] | null, { max = 10, isShuffled = false, random = 0 } = {}) =>
  homeCards(
    {
      feed: banners ? { banners, max, poolSize: 0 } : undefined,
      general: GENERAL,
      hiddenKinds: new Set(['hidden']),
      colorText: '색을 바꿔요',
      isShuffled,
    },
    () => random,
  )

// The most only limits the filling up: three banners stay even when it is 2. One fixed banner is
// enough to stop the filling, and id 9 matches no general banner, so it vanishes. In the first
// deal the banners keep their places and chance only picks the filler; a later deal shuffles them
// all.
test.each([
  ['no answer', null, {}, '쓰기 벨루 말하기'],
  ['room for two more, as a hidden banner takes none', [personal('a'), personal('hidden')], { max: 3 }, 'a 쓰기 벨루'],
  ['one that only a newer app can act on', [personal('a'), { ...personal('new'), ...NEWER }], { max: 2 }, 'a 쓰기'],
  ['more banners than the most', ['a', 'b', 'c'].map(personal), { max: 2 }, 'a b c'],
  [
    'places held',
    [fixed({ id: '2' }), personal('a'), fixed({ id: '9' }), fixed({ type: 'write' })],
    {},
    '말하기 a 쓰기',
  ],
  ['the first deal', ['a', 'b'].map(personal), { max: 3, random: 0.99 }, 'a b 말하기'],
  ['a later deal', ['a', 'b'].map(personal), { max: 3, random: 0.99, isShuffled: true }, '말하기 b a'],
])('%s', (_, banners, how, labels) =>
  expect(
    cardsOf(banners, how)
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels),
)

test('the device has its own words for the colour, and a general banner gets its icon from where it leads', () =>
  expect(cardsOf([personal('me_velu_color')])).toMatchObject([
    { text: '색을 바꿔요', tapLabel: 'suggest:me_velu_color' },
    { does: 'write' },
    { kind: 'fixed:velu', does: 'action', action: { path: '/settings/points' } },
    { kind: 'fixed:voice', does: 'voice_hero' },
  ]))

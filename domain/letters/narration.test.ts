/*
 * Checks three choices about a letter's narration: which of two records of its job to believe,
 * which portrait a new video would show, and how the voice is named to the reader.
 */
import type { JobStatus } from '@/domain/records/letters/media'
import { fresherOf, portraitFor, receivedCaption } from './narration'

/**
 * `day` becomes the last digit of a date, so it has to stay between 1 and 9.
 */
const job = (status: JobStatus | null, day?: number) => ({ status, startedAt: day ? `2027-03-0${day}` : null })

// The jobs stand for the letters themselves, hence `same => same`, and `toBe` tells by identity
// which of the two came back.
test.each([
  ['the end of the same run', job('pending', 1), job('done', 1), true],
  ['a later run', job('done', 1), job('pending', 2), true],
  ['a first run', job(null), job('pending', 1), true],
  ['only an earlier run', job('pending', 2), job('done', 1), false],
  ['less of the same run', job('done', 1), job('pending', 1), false],
  ['nothing', job('pending', 1), job(null), false],
])('a second record that knows %s', (_, letter, listed, isTaken) =>
  expect(fresherOf(letter, listed, same => same)).toBe(isTaken ? listed : letter),
)

test.each([
  ['split', 'live_share', 'casual', true],
  [undefined, 'after_death', 'formal', false],
  ['formal', 'scheduled_share', 'formal', false],
  ['casual', 'date', 'casual', true],
] as const)('with the portrait mode %s, a letter for %s shows the %s one', (mode, deliveryMode, url, isStale) => {
  const user = {
    narrationPortraitMode: mode,
    portraitUrl: 'formal',
    portraitFormalUpdatedAt: '2027-03-01',
    portraitCasualUrl: 'casual',
    portraitCasualUpdatedAt: '2027-03-03',
  }
  // The video began on 2 March, between the two portraits: the formal one of 1 March is older, the
  // casual one of 3 March makes it stale.
  expect(portraitFor(user, { deliveryMode }, '2027-03-02')).toEqual({ url, isStale })
})

// Six characters are the limit for a name here: 김순자 has three, 사랑하는우리엄마 has eight and gives way to
// 보낸 분.
test.each([
  ['other', '김순자', true, '김순자님의 목소리예요'],
  ['other', '사랑하는우리엄마', true, '보낸 분의 목소리예요'],
  ['other', '김순자', false, '벨루의 기본 목소리예요'],
  ['reader', '나', true, '내 목소리예요'],
  ['service', '벨루', true, '벨루 안내 음성이에요'],
] as const)('the voice of %s %s is named', (kind, who, isOwnVoice, caption) =>
  expect(receivedCaption({ kind, who }, isOwnVoice)).toBe(caption),
)

/*
 * Checks how diary entries are grouped into days and which weather a new entry starts with. The
 * entries carry only a day and a weather, since the grouping looks at nothing else.
 */
import type { DiaryEntry, LocalWeather } from '@/domain/records/account/diary'
import { autoWeather, dayLabel, diaryDays } from './diaryDays'

const entry = (day: string, weather: DiaryEntry['weather'] = null): DiaryEntry => ({ id: day, day, body: '', weather })

test('a day holds its entries, and has the first weather among them', () => {
  // The first entry has no weather, so the fog of the second fills the gap and the rain of the
  // third comes too late.
  const days = diaryDays([
    entry('2025-03-05'),
    entry('2025-03-05', 'fog'),
    entry('2025-03-05', 'rain'),
    entry('2024-12-01'),
  ])
  expect(days.map(({ day, weather, entries }) => [dayLabel(day), weather, entries.length])).toEqual([
    ['3월 5일 수요일', 'fog', 3],
    ['12월 1일 일요일', null, 1],
  ])
})

const region = { code: '1101', sido: '서울', name: '종로구' }
const sunny: LocalWeather = { region, weather: 'sunny' }

// "Now" is half past midnight on 5 March, so an entry of 4 March belongs to another day and its
// rain is not taken over.
test.each<[string, DiaryEntry, LocalWeather | undefined, string | null]>([
  ['the first of a day takes that of now', entry('2025-03-04', 'rain'), sunny, 'sunny'],
  ['a later one keeps that of its day', entry('2025-03-05', 'rain'), sunny, 'rain'],
  ['a day without one takes that of now', entry('2025-03-05'), sunny, 'sunny'],
  ['none without a region', entry('2025-03-05', 'rain'), { region: null, weather: 'sunny' }, null],
  ['none without an answer', entry('2025-03-05', 'rain'), undefined, null],
])('the weather of a new entry: %s', (_, latest, local, weather) => {
  expect(autoWeather(diaryDays([latest]), local, new Date('2025-03-05T00:30'))).toBe(weather)
})

/** The month counts from 1. */
export type MonthDay = readonly [month: number, day: number]
/** Both days belong to it. One that ends before it starts runs into the next year. */
export type Season = readonly [start: MonthDay, end: MonthDay]

// biome-ignore format: a table
export const FIXED_SEASONS: ReadonlyMap<string, Season> = new Map([
  ['christmas',  [[11, 10], [12, 25]]],
  ['newyear',    [[11, 10], [2, 20]]],
  ['parents',    [[5, 1], [5, 8]]],
  ['graduation', [[2, 1], [3, 15]]],
  ['cheer',      [[11, 1], [12, 10]]],
  ['valentine',  [[2, 7], [3, 14]]],
  ['kids',       [[4, 25], [5, 5]]],
  ['teacher',    [[5, 6], [5, 15]]],
])

/** Chuseok follows the moon. Each season ends on the day itself. Extend this table and the next before they run out. */
// biome-ignore format: a table
export const CHUSEOK_SEASONS: Readonly<Record<number, Season>> = {
  2026: [[9, 18], [9, 25]],
  2027: [[9, 8], [9, 15]],
  2028: [[9, 26], [10, 3]],
  2029: [[9, 15], [9, 22]],
  2030: [[9, 5], [9, 12]],
}

export const LUNAR_NEW_YEAR: Readonly<Record<number, MonthDay>> = {
  2026: [2, 17],
  2027: [2, 7],
  2028: [1, 26],
  2029: [2, 13],
  2030: [2, 3],
  2031: [1, 23],
  2032: [2, 11],
  2033: [1, 31],
  2034: [2, 19],
  2035: [2, 8],
  2036: [1, 28],
}

/** The zodiac years that are greeted before 1 December of the year before. */
export const EARLY_START: Readonly<Record<number, MonthDay>> = { 2027: [11, 23] }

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

/** The season of Chuseok ends on the day itself. */
export const CHUSEOK_SEASON_DAYS = 7

/** The zodiac years that are greeted before 1 December of the year before. */
export const EARLY_START: Readonly<Record<number, MonthDay>> = { 2027: [11, 23] }

/** Drawings with a year in them, for that year alone: its animal comes again twelve years later. */
export const YEAR_ARTS = [{ year: 2027, ids: /^zdsheep(2027|jm|mix)/ }]

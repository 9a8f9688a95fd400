import { EARLY_START, YEAR_ARTS } from '@/data/cards/cardSeasons'
import { LUNAR_NEW_YEAR } from '@/data/cards/lunarFeasts'
import { ZODIAC } from '@/data/cards/zodiacAnimals'
import { cardArtList } from './arts'
import { type DayWindow, dayIn, isWithin } from './seasons'

const A_YEAR_OF_THE_RAT = 4
const DAYS_AFTER_NEW_YEAR = 3

export const zodiacOfYear = (year: number) => ZODIAC.at((year - A_YEAR_OF_THE_RAT) % ZODIAC.length) ?? ZODIAC[0]

const zodiacOfArtId = (id?: string | null) => ZODIAC.find(({ key }) => id?.startsWith(`zd${key}`)) ?? null

const zodiacArtIds = (key: string, year: number) =>
  cardArtList('zodiac')
    .map(({ id }) => id)
    .filter(id => zodiacOfArtId(id)?.key === key && !YEAR_ARTS.some(arts => arts.year !== year && arts.ids.test(id)))

/** The days on which a year's animal is greeted: from the December before until just after the lunar new year. */
function zodiacWindow(year: number): DayWindow | null {
  const newYear = LUNAR_NEW_YEAR[year]
  if (!newYear) return null
  const [month, day] = newYear
  return [dayIn(year - 1, EARLY_START[year] ?? [12, 1]), dayIn(year, [month, day + DAYS_AFTER_NEW_YEAR])]
}

export function zodiacYearAt(date: Date) {
  const isGreeted = (year: number) => {
    const window = zodiacWindow(year)
    return window !== null && isWithin(window, date)
  }
  return [date.getFullYear(), date.getFullYear() + 1].find(isGreeted) ?? null
}

/** Whether a drawing for new year is the animal of another year than the one to be greeted next. */
export const isOtherYearsAnimal = (artId: string, date: Date) =>
  ZODIAC.some(({ key }) => artId === `ny${key}`) &&
  artId !== `ny${zodiacOfYear(zodiacYearAt(date) ?? date.getFullYear() + 1).key}`

function zodiacCopy(year: number) {
  const { ko, emoji, body, line } = zodiacOfYear(year)
  return { label: `${ko}의 해`, title: `${year}년, ${ko}의 해예요 ${emoji}`, body, line }
}

/** The occasion of the coming year's animal, if it is the time for it and the animal has been drawn. */
export function zodiacPopup(date: Date) {
  const year = zodiacYearAt(date)
  if (year === null) return null
  const animal = zodiacOfYear(year).key
  const arts = zodiacArtIds(animal, year)
  const [repArt] = arts
  return repArt ? { year, animal, arts, repArt, ...zodiacCopy(year) } : null
}

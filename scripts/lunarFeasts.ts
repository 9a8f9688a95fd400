// Reads the feasts that follow the moon out of this machine's Korean calendar, which phones lack: npx tsx scripts/lunarFeasts.ts
import { writeFileSync } from 'node:fs'
import { DAY_MS } from '@/domain/time/calendarDay'

const [FIRST_YEAR, LAST_YEAR] = [2026, 2100]
const FILE = 'data/cards/lunarFeasts.ts'

const koreanCalendar = new Intl.DateTimeFormat('en-u-ca-dangi', { timeZone: 'UTC', month: 'numeric', day: 'numeric' })

/** When a day of the moon's year falls, in each year. A leap month is numbered otherwise, and has no feasts. */
function datesOf(lunarDay: string) {
  const dates: string[] = []
  for (let at = Date.UTC(FIRST_YEAR, 0, 1); at < Date.UTC(LAST_YEAR + 1, 0, 1); at += DAY_MS) {
    const day = new Date(at)
    if (koreanCalendar.format(day) !== lunarDay) continue
    dates.push(`  ${day.getUTCFullYear()}: [${day.getUTCMonth() + 1}, ${day.getUTCDate()}],`)
  }
  if (dates.length !== LAST_YEAR - FIRST_YEAR + 1)
    throw new Error(`This machine has no Korean calendar: ${dates.length}`)
  return dates.join('\n')
}

const table = (name: string, lunarDay: string) =>
  `export const ${name}: Readonly<Record<number, MonthDay>> = {\n${datesOf(lunarDay)}\n}\n`

writeFileSync(
  FILE,
  `import type { MonthDay } from './cardSeasons'

// Feasts that follow the moon, by the Korean calendar. Made by scripts/lunarFeasts.ts.

${table('LUNAR_NEW_YEAR', '1/1')}
${table('CHUSEOK', '8/15')}`,
)

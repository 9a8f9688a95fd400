/*
 * Saves the letters, spreads their creation times over the past, and then times the habits request
 * as the writer makes it. The spreading comes after the saving, because it rewrites rows that must
 * already exist.
 */
import { HOUR_MS } from '@/domain/time/calendarDay'
import { changeLetter } from '@/server/letters/letters'
import { testService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { medianMs, report } from './measure'
import { saveMany } from './records'

const LETTERS = 5000
const EVERY_MS = 4 * HOUR_MS

/** How long the service takes to work out the habits of someone who has written a great deal. */
export async function habits() {
  const service = await testService()
  const writer = await member(service, '01011112222', '김하늘')
  const person = await personOf(writer, { name: '지영' })
  await saveMany(service, writer, LETTERS, [person])
  const { db } = service.service
  // Each letter is set four hours before the last: number 6 lies a day back, number 4999 about 833
  // days.
  for (const [i, { id }] of db.all<{ id: string }>('select id from letters').entries())
    changeLetter(db, id, () => ({ createdAt: new Date(service.now().getTime() - i * EVERY_MS).toISOString() }))
  const ms = await medianMs(async () => {
    const { total } = (await writer.call('GET', '/me/letter-habits')).body
    // A wrong count ends the benchmark, so no time is reported for fewer letters than its label
    // names.
    if (total !== LETTERS) throw new Error(`The habits count ${total} letters`)
  })
  await service.close()
  report(`habits of ${LETTERS} letters`, `${ms.toFixed(0)} ms`)
}

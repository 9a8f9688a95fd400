import { testService } from '@/server/testing'
import { member } from '@/server/testMembers'
import { medianMs, report } from './measure'
import { saveMany } from './records'

const LETTERS = 5000

/** How long the service takes to work out the habits of someone who has written a great deal. */
export async function habits() {
  const service = await testService()
  const writer = await member(service, '01011112222', '김하늘')
  await saveMany(service, writer, LETTERS, [])
  const ms = await medianMs(async () => {
    const { total } = (await writer.call('GET', '/me/letter-habits')).body
    if (total !== LETTERS) throw new Error(`The habits count ${total} letters`)
  })
  await service.close()
  report(`habits of ${LETTERS} letters`, `${ms.toFixed(0)} ms`)
}

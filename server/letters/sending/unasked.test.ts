/*
 * Steps a test service through the days one by one and notes on which of them the user's mailbox
 * has grown. Each test sets up a birthday or a letter first and then compares the days. The clock
 * starts at noon on 1 March 2026 in Korea, and every call of `heardAfter` counts from 1 again.
 */
import { DAY_S } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, save } from '@/server/testMembers'

let service: TestService
let minsu: Member
beforeEach(async () => {
  service = await testService({ startsAt: new Date('2026-03-01T03:00:00Z') })
  minsu = await member(service, '01012345678', '민수')
})
afterEach(() => service.close())

const write = () => save(minsu, [{ id: 'self' }], { status: undefined, deliveryMode: undefined })

/** After how many days letters without notice have come. */
async function heardAfter(days: number, eachDay: (day: number) => unknown = () => {}) {
  const heard: number[] = []
  for (let day = 1; day <= days; day++) {
    const before = (await mailbox(minsu)).length
    await service.wait(DAY_S)
    if ((await mailbox(minsu)).length > before) heard.push(day)
    // Runs after the day has been judged, so a letter written here counts from the next day on.
    await eachDay(day)
  }
  return heard
}

// The letter is from 1 March: three days of rest end on day 3, 21 March is day 20, and sixty days
// of silence end on day 60.
test('users hear from themselves on their birthday, some days after a letter, and once in a long silence', async () => {
  await minsu.call('PATCH', '/me', { birthdate: '1990-03-21' })
  await write()
  expect(await heardAfter(130)).toEqual([3, 20, 60])
})

test('whoever writes often hears of it once in three months, and whoever wants none gets none', async () => {
  await write()
  expect(await heardAfter(4)).toEqual([3])
  for (const { id } of await mailbox(minsu)) await minsu.call('DELETE', `/memorials/${id}`)
  // The last one came 4 days before the end of the first count, less 3. Day 87 here would be 88
  // days after it, too early; day 94, three days after the letter of day 91, is 95 days after it.
  expect(await heardAfter(96, day => day % 7 === 0 && write())).toEqual([94])
  await minsu.call('PATCH', '/me/self-initiate', { off: true })
  await service.wait(90 * DAY_S)
  await write()
  expect(await heardAfter(4)).toEqual([])
})

// Nine at most: one after the first letter, the birthday, New Year on day 306, and six silences
// that end on days 60 to 360, each just before the next letter is written.
test('nothing that users hear from themselves within a year is the same', async () => {
  await minsu.call('PATCH', '/me', { birthdate: '1990-03-21' })
  await write()
  // As often as a long silence can come.
  expect((await heardAfter(365, day => day % 60 === 0 && write())).length).toBeLessThanOrEqual(9)
  const titles = (await mailbox(minsu)).map(({ title }: { title: string }) => title)
  expect(new Set(titles).size).toBe(titles.length)
})

test('in America the birthday letter comes on the birthday there', async () => {
  await minsu.call('PATCH', '/me', { birthdate: '1990-03-03' })
  await minsu.call('POST', '/me/timezone', { timezone: 'America/Los_Angeles' })
  // At noon on 3 March in Korea it is still the evening before in Los Angeles.
  expect(await heardAfter(5)).toEqual([3])
})

/*
 * Plays long silences against a test service and checks on which days a guardian is asked and a
 * last letter arrives. The shared helper sets up a mother, her daughter and her husband, then
 * jumps the clock from one due moment to the next and notes both kinds of days, counted from the
 * start date. The tests differ in the letters, in how often and how late he answers, and in the
 * mother's period.
 */
import { DAY_MS } from '@/domain/time/calendarDay'
import { type TestService, testService } from '@/server/testing'
import { member, personOf, save } from '@/server/testMembers'
import { nextSteps } from './steps'
import { answerAsGuardian, linkTo, nameGuardians, textsTo } from './testing'

const [MOTHER, FATHER, DAUGHTER] = ['01011112222', '01033334444', '01055556666']
const START = Date.parse('2026-12-01')

let service: TestService
beforeEach(async () => {
  service = await testService()
  // Only the ticks of the test count.
  await service.service.tick.stop()
})
afterEach(() => service.close())

const today = () => Math.floor((service.now().getTime() - START) / DAY_MS)
const onDay = (day: number) => ({
  deliveryMode: 'date',
  scheduledAt: new Date(START + day * DAY_MS).toISOString(),
  deferIfAlive: true,
})

/**
 * A mother leaves letters to her daughter and never opens the app again. Each time that her husband is asked, he answers:
 * so many times that she is well, and then that she has died. Gives the days on which he was asked, and those on
 * which letters came.
 */
async function leave(
  letters: object[],
  timesWell: number,
  days: number,
  { periodDays = 60, answersAfterDays = 0 } = {},
) {
  const { db } = service.service
  const mother = await member(service, MOTHER, '김영희')
  const girl = await personOf(mother, { name: '서연', phone: DAUGHTER, birthdate: '2007-05-20' })
  await nameGuardians(mother, [await personOf(mother, { name: '남편', phone: FATHER })])
  await mother.call('PUT', '/trigger/period', { days: periodDays })
  for (const letter of letters) await save(mother, [girl], { deliveryAgeRecipientId: girl.id, ...letter })

  const asked: number[] = []
  const arrived: number[] = []
  const questions = () => textsTo(service, FATHER).filter(text => text.includes('안부를 여쭤요'))
  const sent = () => db.all("select id from letters where status = 'sent'")
  while (today() < days && arrived.length < letters.length) {
    const now = service.now().getTime()
    const letter = db.one<{ at: string }>(
      'select min(dueAt) as at from letters where dueAt > ?',
      service.now().toISOString(),
    )
    const steps = nextSteps(service.service).map(({ dueAt }) => dueAt.getTime())
    // Jumps to the nearest due moment, but thirty days at most, so the loop moves on even when
    // nothing is due.
    const next = Math.min(now + 30 * DAY_MS, Date.parse(letter?.at ?? '9999-01-01'), ...steps)
    await service.wait((next - now) / 1000)
    // What a step makes due follows with the next tick.
    await service.wait(1)
    if (questions().length > asked.length) {
      asked.push(today())
      await service.wait((answersAfterDays * DAY_MS) / 1000)
      // The question just noted counts already: with timesWell 1 the first gives 1 > 1 and he says
      // alive, the second 2 > 1 and he says died.
      await answerAsGuardian(linkTo(service, FATHER, 'g'), asked.length > timesWell ? 'died' : 'alive')
    }
    while (arrived.length < sent().length) arrived.push(today())
  }
  return { asked, arrived }
}

// He is asked three days after a wait is over. In the last case the waits are 60, 60, 240 and 183
// days, the last being half of 365 rounded up: 63, 126, 369, 555.
test.each<[string, object, number, object]>([
  ['on its day, before which he is asked', onDay(170), 1, { asked: [63, 158], arrived: [170] }],
  [
    'on the birthday at which she comes of age',
    { deliveryMode: 'age', deliveryAge: 20, deliveryHour: 9, deferIfAlive: true },
    1,
    { asked: [63, 158], arrived: [170] },
  ],
  ['with the release, where its day came soon after his word', onDay(80), 1, { asked: [63, 126], arrived: [129] }],
  ['with the release, where its day came before he was asked', onDay(40), 0, { asked: [63], arrived: [66] }],
  [
    'with the release, also where she had lived on its day a year before',
    onDay(100),
    3,
    { asked: [63, 126, 369, 555], arrived: [558] },
  ],
])('a last letter comes %s', async (_, letter, timesWell, expected) => {
  expect(await leave([letter], timesWell, 1000)).toEqual(expected)
})

test('a last letter whose day passed before he said that she was well comes on its next day', async () => {
  // He answers on day 83, when day 80 has passed, so the full 120 days count: 83 + 120 + 3 = 206.
  // The letter then waits for day 80 + 365 = 445.
  expect(await leave([onDay(80)], 1, 1000, { answersAfterDays: 20 })).toEqual({ asked: [63, 206], arrived: [445] })
})

test('however many letters there are, a guardian is asked monthly at most, and twice a year once their days have passed', async () => {
  const everyTwoWeeks = Array.from({ length: 26 }, (_, place) => onDay(10 + 14 * place))
  // Waits of 7, 14 and 28 days ask him on days 10, 27 and 58, then waits of 30 days every 33 days
  // until 388. After that no letter lies ahead, and each wait is 183 days.
  const { asked } = await leave(everyTwoWeeks, Infinity, 3 * 365, { periodDays: 7 })
  const inYear = (year: number) => asked.filter(day => Math.floor(day / 365) === year).length
  expect([0, 1, 2].map(inYear)).toEqual([12, 2, 2])
})

/*
 * Plays about a year in a family's life against a test service, moving its clock in steps of three
 * hours and noting what lands in the outbox. After each step the order matters: `listen(false)`
 * takes down what the service said by itself, `live` lets the members act, and `listen(true)`
 * takes down what followed from that. The expectations at the end go over the collected list, for
 * the hours, the repeats and the days of certain messages.
 */
import { isAnswerDue } from '@/domain/legacy/aliveCheck'
import { KOREA_OFFSET_MS, kstDateOf } from '@/domain/time/koreaDay'
import type { Sent } from '@/server/core/outbox'
import { answerAsGuardian, HOUR_S, linkTo, nameGuardians } from '@/server/legacy/testing'
import { type TestService, testService } from './testing'
import { type Member, member, personOf, save, send } from './testMembers'

const [MOTHER, FATHER, DAUGHTER] = ['01011112222', '01033334444', '01055556666']
const [GRANDMOTHER, AUNT, UNCLE] = ['01077778888', '01099990000', '01022223333']
/**
 * `live` compares hours for equality, so the steps have to land on 0, 12 and 18 o'clock in Korea.
 * A step that doesn't divide these would silently skip what the members do.
 */
const HOURS_APART = 3

let service: TestService
beforeEach(async () => {
  service = await testService()
  // Only the ticks of the test count.
  await service.service.tick.stop()
})
afterEach(() => service.close())

/**
 * Shifts the moment and then reads it as UTC, so the machine's own time zone has no say: 15:00 UTC
 * on 7 March gives month 3, day 8, hour 0.
 */
const inKorea = (moment: Date) => {
  const there = new Date(moment.getTime() + KOREA_OFFSET_MS)
  return { month: there.getUTCMonth() + 1, day: there.getUTCDate(), hour: there.getUTCHours() }
}

/** What is among these more often than so many times. */
function beyond(times: number, texts: string[]) {
  // For one time and the texts a, b, a this gives [['a', 2]], so a failed expectation names the
  // text and its count.
  const counts = new Map<string, number>()
  for (const text of texts) counts.set(text, (counts.get(text) ?? 0) + 1)
  return [...counts].filter(([, count]) => count > times)
}

test('in an ordinary year the service says what is needed, by day, and once', async () => {
  const mother = await member(service, MOTHER, '김영희')
  const father = await member(service, FATHER, '이철수')
  const daughter = await member(service, DAUGHTER, '이서연')
  const grandmother = await member(service, GRANDMOTHER, '김순자')
  const aunt = await member(service, AUNT, '이미경')

  const girl = await personOf(mother, { name: '서연', relation: '딸', phone: DAUGHTER, birthdate: '2010-08-14' })
  const weddingDay = { id: 'wedding', label: '결혼기념일', date: '2008-10-11' }
  const husband = await personOf(mother, { name: '남편', relation: '남편', phone: FATHER, anniversaries: [weddingDay] })
  await personOf(father, { name: '아내', relation: '아내', phone: MOTHER, birthdate: '1985-05-02' })
  const son = await personOf(grandmother, { name: '철수', relation: '아들', phone: FATHER, birthdate: '1982-03-09' })
  await nameGuardians(mother, [husband])
  await nameGuardians(grandmother, [son])
  // The uncle is never made a member here, so he is known by his phone number alone and answers
  // through a link.
  await nameGuardians(aunt, [await personOf(aunt, { name: '남편', relation: '남편', phone: UNCLE })])

  const promise = (to: { id: string }, title: string, moment: string) =>
    save(mother, [to], { title, deliveryMode: 'scheduled_share', scheduledAt: new Date(moment).toISOString() })
  await promise(girl, '생일 축하해', '2027-08-14T00:00+09:00')
  await promise(husband, '우리의 날', '2027-10-11T22:00+09:00')
  await promise({ id: 'self' }, '백 일 뒤의 나에게', '2027-03-11T00:00+09:00')

  const { db } = service.service
  type Heard = { day: string; hour: number; address: string; text: string; type?: string; isAnswer: boolean }
  const heard: Heard[] = []
  // Starts behind what the preparations above have already put in the outbox.
  let read = db.all('select id from outbox').length
  /** Takes down what the service has said since the last time, by itself or in answer to what somebody did. */
  const listen = (isAnswer: boolean) => {
    // SQLite takes an offset only after a limit, and -1 means no limit. Counting rows as the
    // offset works as long as none are deleted.
    const sent = db.all<Sent>('select * from outbox order by rowid limit -1 offset ?', read)
    read += sent.length
    for (const { at, address, data } of sent) {
      // The web address is cut out, or two messages alike but for their links would not count as a
      // repeat.
      const text = `${data.title ?? ''} ${data.text.replace(/http\S+/, '')}`
      const { hour } = inKorea(new Date(at))
      heard.push({ day: kstDateOf(new Date(at)), hour, address, text, type: data.push?.type, isAnswer })
    }
  }
  // Compares with a phone number, so what is addressed to a user's id, as the reminders below are,
  // doesn't count.
  const hasHeardToday = (phone: string) =>
    heard.some(({ day, address }) => address === phone && day === kstDateOf(service.now()))

  /** Does what stands on top of home: an answer, once it is missed. */
  const openHome = async ({ call }: Member) => {
    const { status } = (await call('GET', '/trigger/status')).body
    // Unlike the mother, who answers every midnight, whoever opens the app this way answers just
    // when it is due.
    if (isAnswerDue(status, service.now().getTime())) await call('POST', '/trigger/alive')
  }
  const live = async () => {
    const { month, day, hour } = inKorea(service.now())
    if (hour === 0) {
      // At bedtime. The aunt does so once, and then forgets the app.
      await mother.call('POST', '/trigger/alive')
      if (kstDateOf(service.now()) === '2026-12-02') await aunt.call('POST', '/trigger/alive')
    }
    // The month in the title keeps the letters of different months from counting as one repeated
    // text.
    if (hour === 12 && day === 17) await send(grandmother, [son], { title: `밥은 먹었니, ${month}월` })
    if (hour === 18) {
      if (day === 20) await send(mother, [girl], { title: `${month}월의 편지` })
      // Both read what has come, and hear of it by no text besides.
      if (day === 21) for (const { call } of [father, daughter]) await call('GET', '/memorials')
      if (day === 3 || hasHeardToday(GRANDMOTHER)) await openHome(grandmother)
      // The aunt stays silent after her one answer, so the uncle's word is what stands for her
      // from then on.
      if (hasHeardToday(UNCLE)) await answerAsGuardian(linkTo(service, UNCLE, 'g'), 'alive')
    }
  }
  while (service.now() < new Date('2027-12-02')) {
    await service.wait(HOURS_APART * HOUR_S)
    listen(false)
    await live()
    listen(true)
  }

  // A letter arrives at the hour that its writer has chosen.
  const unasked = heard.filter(({ type, isAnswer }) => !isAnswer && type !== 'memorial_arrived')
  // Hours are whole numbers, so 9:00 to 20:59 in Korea is allowed.
  expect(unasked.filter(({ hour }) => hour < 9 || hour >= 21)).toEqual([])
  const texts = heard.map(({ address, text }) => `${address} ${text}`)
  expect(
    beyond(
      1,
      heard.map(({ day }, place) => `${day} ${texts[place]}`),
    ),
  ).toEqual([])
  expect(beyond(3, texts)).toEqual([])

  // Nobody prepares a letter that is ready, or is asked about somebody who answers.
  const daysOf = (wanted: (one: Heard) => boolean) => heard.filter(wanted).map(({ day, address }) => [day, address])
  // Both reminders come a day before a birthday, 9 March and 2 May. The girl's birthday and the
  // wedding day bring none, since the mother has letters waiting for them.
  expect(daysOf(({ type }) => type === 'anniversary_soon')).toEqual([
    ['2027-03-08', grandmother.user.id],
    ['2027-05-01', father.user.id],
  ])
  expect(daysOf(({ text }) => text.includes('안부를 여쭤요'))).toEqual([
    ['2027-02-03', UNCLE],
    ['2027-06-06', UNCLE],
  ])
  expect(unasked.filter(({ address }) => address === daughter.user.id)).toEqual([])
}, 120_000)

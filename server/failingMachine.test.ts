/*
 * Runs the service on a real folder and breaks what it stands on: the room on the disk, the key,
 * the port, the database file and the clock. The tests look for work that is lost or done twice,
 * and for starts that must be refused. `start` opens `folder` anew and replaces `service`, so a
 * test can close, damage and reopen the same data, while `printed` collects the texts over all
 * these starts. `afterEach` closes whatever `service` is at the end, and then deletes the folder.
 */
import { cpSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { StartFailure } from './dataFolder'
import { DAY_S, HOUR_S, nameGuardians } from './legacy/testing'
import { type TestService, testService } from './testing'
import { attachmentOf, letters, type Member, mailbox, member, personOf, save, send, stepUp } from './testMembers'

const GRANDMOTHER = '01055556666'

let folder: string
let service: TestService
let minsu: Member
const printed: string[] = []
/**
 * When the start is refused, the assignment doesn't happen, and `service` is still the one from
 * before.
 */
const start = async () => {
  service = await testService({ folder, print: line => printed.push(line) })
  // Seconds pass only when they are told to.
  await service.service.tick.stop()
}
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'velu-failing-'))
  // Empties the same array, because the `print` handed to a service writes into it.
  printed.length = 0
  await start()
  minsu = await member(service, '01011112222', '민수')
})
afterEach(async () => {
  jest.restoreAllMocks()
  await service.close()
  rmSync(folder, { recursive: true })
})

const textsTo = (phone: string) => printed.filter(line => line.includes(`[SMS] ${phone}`))

/** Lets the database grow by so many pages, and no further. */
function leaveRoom(pages: number) {
  // The limit is absolute, so it is worked out from the size at the moment: with 40 pages now,
  // `leaveRoom(2)` sets 42. SQLite can still fill free space within the pages that it has, so 0
  // doesn't stop all writing at once.
  const { db } = service.service
  const { page_count: now } = db.one<{ page_count: number }>('pragma page_count') ?? { page_count: 0 }
  db.one(`pragma max_page_count = ${now + pages}`)
}

test('a letter that falls due on a full disk is told of once, when it has gone out', async () => {
  const family = [
    await personOf(minsu, { name: '할머니', phone: GRANDMOTHER }),
    await personOf(minsu, { name: '고모', phone: '01077778888' }),
  ]
  const scheduledAt = new Date(service.now().getTime() + 60_000).toISOString()
  // 36,000 bytes in UTF-8, about nine pages of SQLite's usual 4096, so the work on this letter can
  // run out of room at different points.
  await save(minsu, family, { deliveryMode: 'scheduled_share', scheduledAt, body: '보고 싶어요. '.repeat(2000) })
  jest.spyOn(console, 'error').mockImplementation()
  // Each try gets a little further.
  for (let pages = 0; (await letters(minsu))[0].status === 'scheduled'; pages++) {
    expect(textsTo(GRANDMOTHER)).toEqual([])
    leaveRoom(pages)
    await service.wait(60)
  }
  expect(textsTo(GRANDMOTHER)).toHaveLength(1)
})

test('a letter opens on a full disk, and counts as read once that can be noted', async () => {
  const jiyeong = await member(service, '01033334444', '지영')
  await send(minsu, [await personOf(minsu, { name: '지영', phone: '01033334444' })])
  const [{ id }] = await mailbox(jiyeong)
  const open = async () => (await jiyeong.call('GET', `/memorials/${id}`)).body.memorial
  jest.spyOn(console, 'error').mockImplementation()
  leaveRoom(0)
  // Fills up the space left within the pages, until a write really fails. The throw is the only
  // way out of the loop.
  expect(() => {
    for (;;) service.service.outbox.sms(null, '', '')
  }).toThrow('full')
  // Noting that it was read fails, but she still gets the text of the letter.
  expect(await open()).toMatchObject({ body: '잘 지내?', readAt: null })
  leaveRoom(100)
  expect(await open()).toMatchObject({ readAt: service.now().toISOString() })
  // 1 and not 2: the opening that couldn't be noted isn't counted later.
  expect((await letters(minsu))[0].readCount).toBe(1)
})

test.each([
  ['missing', () => rmSync(join(folder, 'secret'))],
  ['empty, as a full disk left it', () => writeFileSync(join(folder, 'secret'), '')],
  ['of zeros, as a power cut may leave it', () => writeFileSync(join(folder, 'secret'), '\0'.repeat(64))],
])('the service does not run when its key is %s', async (_, lose) => {
  // Kept so that the right key can be put back at the end.
  const key = readFileSync(join(folder, 'secret'), 'utf8')
  await service.close()
  lose()
  await expect(start()).rejects.toThrow(StartFailure)
  // The second try shows that the first didn't write a new key. With one in place, this start
  // would no longer fail for the same reason.
  await expect(start()).rejects.toThrow('missing or empty')

  writeFileSync(join(folder, 'secret'), key)
  await start()
  // The token is from before the key was lost, and is still accepted once the old key is back.
  const me = await service.call('GET', '/me', undefined, { Authorization: `Bearer ${minsu.token}` })
  expect(me.status).toBe(200)
})

test('an empty key beside no database is replaced', async () => {
  await service.close()
  // Removes the database as well. Without data that belongs to an older key, a new one can do no
  // harm.
  rmSync(folder, { recursive: true })
  mkdirSync(folder)
  writeFileSync(join(folder, 'secret'), '')
  await start()
  expect(readFileSync(join(folder, 'secret'), 'utf8')).toMatch(/^[0-9a-f]{64}$/)
})

test('a second service on the same folder is refused, and the first goes on', async () => {
  const prepare = jest.fn()
  const second = testService({ folder, prepare })
  // Both lines await the same promise, so there is one attempt to start, looked at twice.
  await expect(second).rejects.toThrow(StartFailure)
  await expect(second).rejects.toThrow('runs already')
  expect(prepare).not.toHaveBeenCalled()
  expect((await minsu.call('GET', '/me')).status).toBe(200)
})

test('a start that fails on a taken port builds nothing, and frees its folder', async () => {
  const prepare = jest.fn()
  // A folder of its own, so that the port is the reason for the failure and not the service that
  // runs on `folder`.
  const other = join(folder, 'other')
  const port = Number(new URL(service.address).port)
  await expect(testService({ folder: other, port, prepare })).rejects.toThrow(`Port ${port} is taken`)
  expect(prepare).not.toHaveBeenCalled()
  // Starts only if the failed attempt has let go of the folder. `afterEach` doesn't know this
  // service, so it is closed here.
  await (await testService({ folder: other })).close()
})

test('what is saved of a stopped service, and brought back, is all there', async () => {
  const photo = await attachmentOf(service, minsu, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  await send(minsu, [{ id: 'self' }], { attachments: [photo] })
  await service.close()
  const saved = `${folder}-saved`
  // Copied after `close`, when nothing is being written any more.
  cpSync(folder, saved, { recursive: true })
  // The text has to be in the database file itself, and not just in a journal beside it.
  expect(readFileSync(join(saved, 'service.db')).includes('잘 지내?')).toBe(true)

  rmSync(folder, { recursive: true })
  // Moves the copy instead of copying again, because `afterEach` deletes only `folder`.
  renameSync(saved, folder)
  await start()
  minsu = await service.signIn('01011112222')
  const [letter] = await letters(minsu)
  expect(letter).toMatchObject({ title: '안녕', attachments: [{ type: 'photo' }] })
  expect((await fetch(`${service.address}/api${letter.attachments[0].url}`)).status).toBe(200)
})

test('a data folder that is deleted under the service is noticed', async () => {
  // The service from `beforeEach` was started without `onDataLost`, so another one takes its
  // place.
  await service.close()
  const onDataLost = jest.fn()
  service = await testService({ folder, onDataLost })
  await service.wait(1)
  expect(onDataLost).not.toHaveBeenCalled()
  // On POSIX systems an open file can still be written after it is deleted, so no write would fail
  // and tell of the loss.
  rmSync(join(folder, 'service.db'))
  await service.wait(1)
  expect(onDataLost).toHaveBeenCalledWith(expect.any(StartFailure))
})

describe('a clock that goes wrong', () => {
  const titles = async () => (await mailbox(minsu)).map(({ title }: { title: string }) => title)
  const fees = async () => {
    const { transactions } = (await minsu.call('GET', '/me/point-transactions')).body
    // `flatMap` drops the empty lists, which leaves the details of the storage fees and nothing
    // else.
    return transactions.flatMap(({ reason, detail }: Record<string, string>) =>
      reason === 'storage_fee' ? detail : [],
    )
  }
  const writeForDay = (day: number) =>
    save(minsu, [{ id: 'self' }], {
      deliveryMode: 'scheduled_share',
      scheduledAt: new Date(service.now().getTime() + day * DAY_S * 1000).toISOString(),
    })
  const withdraw = async (leaving: Member) => {
    const proof = { 'X-StepUp': await stepUp(leaving.call) }
    await leaving.call('POST', '/me/withdraw', { deleteDelivered: true, notifyGuardians: false }, proof)
  }

  test.each([
    ['a day back', '2026-12-31T00:30:00Z'],
    ['to a New Year long ago, as an empty battery sets it', '2000-01-01T00:30:00Z'],
  ])('%s and forth takes no fee twice, and brings no greeting again', async (_, wrong) => {
    // Due long after the end of the test, so it is still being stored when the fee of January is
    // taken.
    await writeForDay(200)
    for (let day = 1; day <= 31; day++) await service.wait(DAY_S)
    const before = [await titles(), await fees()]
    expect(before).toEqual([expect.arrayContaining(['나한테도 새해 인사를']), ['1월 · 보낼 편지 1통']])

    const seconds = (Date.parse(wrong) - service.now().getTime()) / 1000
    // Back, forth, back and forth again, with a second after each step for the service to act on
    // the wrong time. It ends at the right time plus those few seconds.
    for (const step of [seconds, -seconds, seconds, -seconds]) {
      await service.setClock(step)
      await service.wait(1)
    }
    expect([await titles(), await fees()]).toEqual(before)
  })

  test.each([
    ['an hour', HOUR_S],
    ['a year', 365 * DAY_S],
  ])('%s back keeps nobody from signing in', async (_, seconds) => {
    const request = async () => (await service.call('POST', '/auth/phone/request', { phone: GRANDMOTHER })).body
    await request()
    expect(await request()).toMatchObject({ error: 'cooldown', retryAfter: 30 })
    await service.setClock(-seconds)
    // The request before now lies in the future. Simply counting on from it would make her wait
    // the whole hour or year, and 30 seconds more.
    expect(await request()).toMatchObject({ devCode: expect.any(String) })
  })

  test('a year ahead for some seconds does nothing that lasts', async () => {
    await nameGuardians(minsu, [await personOf(minsu, { name: '할머니', phone: GRANDMOTHER })])
    // The letter, the end of the withdrawal and the question how he is would all be due within the
    // year that the clock jumps.
    await writeForDay(90)
    const leaving = await member(service, '01077776666', '하늘')
    await withdraw(leaving)

    await service.setClock(365 * DAY_S)
    // This sign of life is given on a wrong date, a year ahead. It must not keep the question
    // away, which is expected at the end.
    await minsu.call('POST', '/trigger/alive')
    await send(minsu, [{ id: 'self' }], { title: '물음', selfReply: true })
    await service.setClock(1)
    await service.setClock(-365 * DAY_S)

    // The letter for day 90 still waits. The one sent is what he wrote to himself while the clock
    // was wrong.
    expect((await letters(minsu)).map(({ status }: { status: string }) => status).sort()).toEqual(['scheduled', 'sent'])
    await service.wait(180)
    // The reply comes by the right clock, although its letter was written a year ahead.
    expect(await titles()).toContain('네 편지 잘 받았어')
    await service.wait(29 * DAY_S)
    expect(await service.signIn('01077776666')).toMatchObject({ restoredFromWithdrawal: true })
    expect(textsTo('01011112222').join()).not.toContain('안부')
    await service.wait(31 * DAY_S)
    expect(textsTo('01011112222').join()).toContain('안부')
  })

  test('a clock that was set right for good is believed after ten minutes', async () => {
    await writeForDay(90)
    const isSent = async () => (await letters(minsu))[0].status === 'sent'
    await service.setClock(365 * DAY_S)
    // 599 seconds after the jump the letter, long overdue by the new time, still waits; the next
    // second makes it 600.
    await service.setClock(599)
    expect(await isSent()).toBe(false)
    await service.setClock(1)
    expect(await isSent()).toBe(true)
  })

  test('days on which the service was off are no days of grace', async () => {
    const leaving = await member(service, '01077776666', '하늘')
    await service.wait(120)
    await withdraw(leaving)
    await service.close()
    // The 40 days pass between the closing and the new start, so no service was running in which
    // she could have come back.
    const now = new Date(service.now().getTime() + 40 * DAY_S * 1000)
    service = await testService({ folder, now: () => now })
    await service.wait(1)
    expect(await service.signIn('01077776666')).toMatchObject({ restoredFromWithdrawal: true })
  })
})

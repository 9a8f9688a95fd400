/*
 * Registers the calls with which a running service can be looked into and steered by hand. The
 * plain GET gathers a snapshot from the database, the outbox, the settings and the steps that lie
 * ahead. The POST calls change the same `service` that the app's own calls use. Those that make
 * something due or move the clock wait for `tick.run()`, so its work is finished before they
 * answer. `/pushes` stays open instead and passes on what the outbox sends.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { PassThrough } from 'node:stream'
import { z } from 'zod'
import { FEATURE_NAMES } from '@/domain/records/account/features'
import { supportMessages } from '@/server/account/support'
import { hurryWithdrawal, leavingUsers } from '@/server/account/withdrawal'
import type { Settings } from '@/server/core/database/settings'
import type { UserRow } from '@/server/core/requests/auth'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { publishedNotices } from '@/server/home/notices'
import { awaited, reachLate } from '@/server/legacy/estate/unreached'
import { hurryTrigger, nextSteps, type Step } from '@/server/legacy/steps'
import { letterById, putLetter } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { phoneSchema, userByPhone } from '@/server/users/addresses'
import { changeUser } from '@/server/users/user'
import { reportCalls } from './reports'

/**
 * Read synchronously from beside this module, once for each `localPage` call: a missing file stops
 * the start, and an edited one shows after a restart.
 */
const pageFile = (name: string) => readFileSync(join(__dirname, name))

/** Letters and jobs whose moment lies ahead. */
const WAITING = `
  select id, 'letter' as kind, json_extract(data, '$.title') as title, dueAt from letters
    where status = 'scheduled' and dueAt is not null
  union all select id, kind, '', runAt from jobs where state = 'pending'
  order by dueAt limit 200`

/**
 * As a `Record` over the step names, this fails the type check when a step is added without a
 * title.
 */
const STEP_TITLES: Record<Step['name'], string> = {
  ask: '안부 묻기',
  verify: '확인인에게 묻기',
  confirm: '부고 전하기',
  warnOfRelease: '바뀐 유예 알리기',
  release: '봉인 해제',
}

/**
 * Gives steps and withdrawals the same four fields as the rows of `WAITING`. The id is the user's,
 * and `/run` takes it back as such. `||` passes over empty text too: with the name '' and the
 * phone 01012345678 the title starts with the phone number.
 */
const waitingFor = ({ user, dueAt }: Pick<Step, 'user' | 'dueAt'>, kind: string, what: string) => ({
  id: user.id,
  kind,
  title: `${user.data.name || user.phone || user.id} · ${what}`,
  dueAt: dueAt.toISOString(),
})

/** All settings but two, which are changed by calls of their own. */
type Switch = Exclude<keyof Settings, 'nextWords' | 'gameDaysSkipped'>

// A setting that isn't named here would be dropped from the call unsaid.
const switches = z
  .object({
    features: z.partialRecord(z.enum(FEATURE_NAMES), z.boolean()),
    freeStorageLetters: z.int().min(0),
    purchasesOpen: z.boolean(),
    wordCandidates: z.boolean(),
    minVersion: z.string().regex(/^[\d.]*$/),
    latestBuild: z.object({ build: z.int(), builtAt: z.iso.datetime() }).partial(),
    releaseNotes: z.array(z.string()),
    account: z.object({ phone: phoneSchema, isOwner: z.boolean().optional(), isTestAccount: z.boolean().optional() }),
  } satisfies Record<'account' | Switch, z.ZodType>)
  .partial()

/**
 * What a developer and the tests see of the outside world, and what they may change in it.
 * A browser gets a page, anything else the same as JSON.
 */
export function localPage(service: Service) {
  const { http, db, clock, outbox, settings, leaps, tick } = service
  // This also registers the calls that take reports, so it is done once here and not per request.
  // The array it returns is the one that later reports are put into.
  const reports = reportCalls(service)
  const page = pageFile('page.html')
  const googlePage = pageFile('google.html')

  http.local.get('', {}, ({ request, reply }) => {
    if (request.headers.accept?.includes('text/html')) return reply.type('text/html; charset=utf-8').send(page)
    // In `waiting`, only the database rows are sorted and limited to 200; steps and withdrawals
    // follow after them, whatever their dates.
    return {
      now: clock.iso(),
      sent: outbox.latest(),
      waiting: [
        ...db.all(WAITING),
        ...nextSteps(service).map(step => waitingFor(step, 'trigger', STEP_TITLES[step.name])),
        ...leavingUsers(service).map(leaving => waitingFor(leaving, 'withdrawal', '계정 지우기')),
      ],
      accounts: db.all<UserRow>('select * from users order by createdAt').map(({ id, phone, data }) => ({
        id,
        phone,
        name: data.name,
        isOwner: data.isOwner ?? false,
        isTestAccount: data.isTestAccount ?? false,
      })),
      settings: settings.read(),
      support: supportMessages(service),
      awaited: awaited(service).map(({ id, userId, name, phone }) => ({ id, userId, name, phone })),
      notices: publishedNotices(service),
      reports,
    }
  })

  http.local.post('/run', { body: z.object({ id: z.string().optional() }) }, async ({ body: { id } }) => {
    // An id doesn't tell whether it belongs to a letter, a job or a user, so it is tried as each
    // of them. A letter that is no longer scheduled and a job that is no longer pending keep their
    // times.
    if (id) {
      const letter = letterById(db, id)
      if (letter?.data.status === 'scheduled') putLetter(db, { ...letter, dueAt: clock.iso() })
      db.run("update jobs set runAt = ? where id = ? and state = 'pending'", clock.iso(), id)
      hurryTrigger(service, id)
      hurryWithdrawal(service, id)
    }
    // Comes after the changes above, so that it finds them due. Without an id it is all that
    // happens.
    await tick.run()
  })

  http.local.post('/contact', { body: z.object({ id: z.string(), phone: phoneSchema }) }, async ({ body }) => {
    reachLate(service, body.id, body.phone)
    await tick.run()
  })

  http.local.post('/words', { body: z.object({ words: z.string().max(2000) }) }, ({ body }) =>
    settings.change({ nextWords: body.words }),
  )

  http.local.post('/switches', { body: switches }, ({ body: { account, ...changes } }) => {
    settings.change(changes)
    if (!account) return
    // The phone number only finds the user and is not changed: `{ phone, isOwner: true }` leaves
    // `{ isOwner: true }` as the rights.
    const { phone, ...rights } = account
    const user = userByPhone(service, phone)
    if (!user) throw notFound()
    changeUser(service, user.id, rights)
  })

  http.local.post('/clock', { body: z.object({ now: z.iso.datetime() }) }, async ({ body }) => {
    // Only some services have a clock that can be moved. The others refuse before anything has
    // changed.
    if (!clock.move) throw new Refusal(409, 'clock_runs')
    clock.move(new Date(body.now))
    leaps.wasAwake()
    await tick.run()
  })

  http.local.get('/pushes', { query: z.object({ user: z.string() }) }, ({ query, reply }) => {
    const stream = new PassThrough()
    // A first line lets the browser know that it is connected.
    stream.write(':\n\n')
    const stop = outbox.listen(sent => {
      // The outbox reports every channel and user to its listeners, so both are checked here. The
      // empty line ends an event, and `JSON.stringify` escapes line breaks within texts, so an
      // event stays on one `data:` line.
      if (sent.channel === 'push' && sent.userId === query.user) stream.write(`data: ${JSON.stringify(sent)}\n\n`)
    })
    // Without this, each closed connection would leave its listener behind in the outbox.
    stream.on('close', stop)
    return reply.type('text/event-stream').header('Cache-Control', 'no-store').send(stream)
  })

  http.local.get('/google', {}, ({ reply }) => reply.type('text/html; charset=utf-8').send(googlePage))
}

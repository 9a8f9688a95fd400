/*
 * Sends requests to every registered API call, with input made from the call's own schemas, and
 * checks rules that hold for all of them: no answer without a token, no server error on odd input,
 * no hidden letter shown, no access to another user's records. fitting() turns a schema into a
 * value, read() applies it to a Zod schema, and ask() puts the results into a request. All tests
 * share one service, so they make users of their own with newUser().
 */
import { z } from 'zod'
import { createUser } from '@/server/account/accounts'
import type { UserRow } from '@/server/core/requests/auth'
import { letterBody } from '@/server/letters/writing/letterBody'
import { type TestService, testService } from './testing'

// Holds for every call of every area: a new one falls under this by being registered.
jest.setTimeout(60_000)

let service: TestService
beforeAll(async () => {
  service = await testService()
})
afterAll(() => service.close())

type Registered = TestService['service']['http']['registered'][number]
const calls = () => service.service.http.registered.filter(({ url }) => url.startsWith('/api'))

/** Strings of every form that some call asks for. */
const FORMS = [
  '미나',
  '01012345678',
  '123456',
  '2000-01-01',
  '2027-01-01T00:00:00.000Z',
  'mina@example.com',
  '#ffaa00',
  'Asia/Seoul',
  'a'.repeat(64),
  'https://example.com/',
  'local.mina@example.com',
  'hw1:x',
]

type JsonSchema = z.core.JSONSchema.JSONSchema

/** A value that fits a schema, with a given text, or as much of it as fits, wherever any text will do. */
function fitting(schema: JsonSchema, text?: string): unknown {
  // The defaults matter: a list without a minimum still gets one element, so that the schema of
  // its elements is tried as well.
  const { properties, items, minItems = 1, pattern, minimum = 1, maxLength, anyOf, allOf } = schema
  const [type] = [schema.type].flat()
  // A constant counts as a choice of one.
  const choices = schema.enum ?? (schema.const === undefined ? undefined : [schema.const])
  if (choices) return choices[0]
  // The first alternative stands for all. For a value that may be null, that is usually the value
  // itself.
  if (anyOf?.[0]) return fitting(anyOf[0] as JsonSchema, text)
  if (type === 'string') {
    // A string with several patterns carries them in allOf, and a form must match them all.
    const patterns = [pattern, ...(allOf ?? []).map(part => (part as JsonSchema).pattern)].filter(
      part => part !== undefined,
    )
    // A pattern wins over the given text, which would mostly be refused before it got any further.
    // Without a pattern, 50,000 characters are cut to 60 where maxLength is 60. If no form
    // matches, the result is undefined, and JSON leaves the field out.
    return patterns.length || !text
      ? FORMS.find(form => patterns.every(part => new RegExp(part, 'u').test(form)))
      : text.slice(0, maxLength)
  }
  // Comes after strings, which use allOf for patterns; here its parts are objects to be merged
  // into one.
  if (allOf) return Object.assign({}, ...allOf.map(part => fitting(part as JsonSchema, text)))
  if (type === 'number' || type === 'integer') return Math.max(minimum, 1)
  if (type === 'boolean') return true
  if (type === 'array') return Array(minItems).fill(fitting(items as JsonSchema, text))
  // Optional fields are filled as well, so the text reaches them too. A schema without a type ends
  // here as an empty object.
  return Object.fromEntries(
    Object.entries(properties ?? {}).map(([name, property]) => [name, fitting(property as JsonSchema, text)]),
  )
}

/**
 * Describes what a caller sends, before defaults and transformations. What JSON Schema can't
 * express becomes a schema without a type instead of an error.
 */
const read = (schema: z.ZodType | undefined, text?: string) =>
  schema && fitting(z.toJSONSchema(schema, { io: 'input', unrepresentable: 'any' }), text)

type Asked = { id?: string; token?: string; text?: string; body?: unknown }

/** Sends a call with all that it asks for. */
const ask = ({ method, url, shape }: Registered, { id = 'x', token, text, body = read(shape.body, text) }: Asked) =>
  service.service.http.fastify.inject({
    method,
    url: url.replace(/:\w+/g, encodeURIComponent(id)),
    query: read(shape.query, text) as Record<string, string> | undefined,
    headers: {
      authorization: `Bearer ${token}`,
      ...(body === undefined ? {} : { 'content-type': 'application/json' }),
    },
    payload: body === undefined ? undefined : JSON.stringify(body),
  })

const newUser = (): { user: UserRow; token: string } => {
  const user = createUser(service.service, {})
  return { user, token: service.service.auth.signIn(user.id).token }
}

test('without a valid token there is no answer', async () => {
  const { user } = newUser()
  for (const call of calls().filter(({ isOpen }) => !isOpen)) {
    const { statusCode } = await ask(call, { id: user.id })
    // Method and URL stand on both sides so that a failure names the call.
    expect([call.method, call.url, statusCode]).toEqual([call.method, call.url, 401])
  }
})

const HOSTILE_TEXTS = [
  ['an end of text', 'a\0b'],
  ['a half character', '\ud83d'],
  ['SQL', `'; drop table users; --`],
  ['a way out of the folder', '../../../../etc/passwd'],
  ['a way out, encoded', '..%2f..%2fsecret'],
  ['a long text', '가'.repeat(50_000)],
  ['the name of what every object has', '__proto__'],
  ['the name of what every object can do', 'constructor'],
]

test.each(HOSTILE_TEXTS)('%s breaks nothing', async (_, text) => {
  for (const call of calls()) {
    // Each call gets a new user, since one before it may have logged out or withdrawn.
    const { token } = newUser()
    // encodeURIComponent throws on half a surrogate pair, so that is replaced first. The cut keeps
    // the URL short: each "가" takes nine characters once encoded.
    const id = text.slice(0, 1000).toWellFormed()
    const { statusCode, body } = await ask(call, { id, text, token })
    // On a server error the answer's body takes the place of true, and so appears in the failure.
    expect([call.method, call.url, statusCode < 500 || body]).toEqual([call.method, call.url, true])
    // The file /etc/passwd usually begins with this.
    expect(body).not.toContain('root:')
  }
})

// Above, no letter is kept: the text names none of the user's people.
test.each(HOSTILE_TEXTS)('%s in every field of a letter breaks nothing that reads it', async (_, text) => {
  const { token } = newUser()
  const post = (path: string, body: object) => service.call('POST', path, body, { Authorization: `Bearer ${token}` })
  const pet = (await post('/recipients', { name: '콩이', isPet: true })).body.recipient
  // The recipients that fitting() made up are replaced by the user and a pet that exists, so that
  // the letter is kept.
  const saved = await post('/messages', { ...Object(read(letterBody, text)), recipients: [{ id: 'self' }, pet] })
  expect(saved.body).toMatchObject({ message: { body: text, card: { event: text.slice(0, 60) } } })
  const { id } = saved.body.message
  expect((await post(`/messages/${id}/share-now`, {})).status).toBe(200)
  await service.wait(180)

  // Besides everything that reads, this takes the actions below a single record, such as
  // /messages/:id/share-now.
  for (const call of calls().filter(({ method, url }) => method === 'GET' || url.includes(':id/'))) {
    for (const named of [id, pet.id]) {
      const { statusCode, body } = await ask(call, { id: named, token })
      expect([call.method, call.url, statusCode < 500 || body]).toEqual([call.method, call.url, true])
    }
  }
})

test.each([[null], [[]], ['text'], [{ id: {} }], [[[[[1e308]]]]]])('the body %j breaks nothing', async body => {
  for (const call of calls()) {
    if (!call.shape.body) continue
    // A refusal is as good as a success here; only a status of 500 or more fails.
    const { statusCode } = await ask(call, { body, token: newUser().token })
    expect([call.method, call.url, statusCode < 500]).toEqual([call.method, call.url, true])
  }
})

/** Everything that the tables hold of a user. */
const recordsOf = (userId: string) => {
  const { db } = service.service
  // These names go into the SQL as they are, and each table needs a userId column.
  const tables = ['people', 'letters', 'received', 'media', 'ledger', 'jobs', 'triggers', 'links', 'items', 'gifts']
  return Object.fromEntries(tables.map(table => [table, db.all(`select * from ${table} where userId = ?`, userId)]))
}

test('nobody is shown a hidden letter while private view is locked, whatever they ask for', async () => {
  const [mina, jisu] = [newUser(), newUser()]
  const post = (path: string, body: object, { token } = mina) =>
    service.call('POST', path, body, { Authorization: `Bearer ${token}` })
  // Written straight into the table, so that the other user's letter to this number finds its way
  // to this account.
  service.service.db.run("update users set phone = '01011112222' where id = ?", mina.user.id)
  const SECRET = '아무도 모르는 말'
  const hidden: string[] = []
  const hide = async (kind: string, id: string) => {
    hidden.push(id)
    await service.call('PATCH', `/${kind}/${id}/private`, { private: true }, { Authorization: `Bearer ${mina.token}` })
  }
  const letter = { title: SECRET, body: SECRET, status: 'scheduled', deliveryMode: 'live_share' }
  const friend = (await post('/recipients', { name: '지수', phone: '01033334444' })).body.recipient
  for (const saveKey of ['waits', 'sent']) {
    const { id } = (await post('/messages', { ...letter, recipients: [{ id: 'self' }], saveKey })).body.message
    if (saveKey === 'sent') await post(`/messages/${id}/share-now`, {})
    await hide('messages', id)
  }
  // This letter isn't hidden itself; the person it is for is hidden on the next line.
  hidden.push((await post('/messages', { ...letter, recipients: [friend], saveKey: 'friend' })).body.message.id)
  await hide('recipients', friend.id)
  const me = (await post('/recipients', { name: '미나', phone: '01011112222' }, jisu)).body.recipient
  const { id } = (await post('/messages', { ...letter, recipients: [me] }, jisu)).body.message
  await post(`/messages/${id}/share-now`, {}, jisu)
  const received = service.service.db.all<{ id: string }>('select id from received where userId = ?', mina.user.id)
  for (const copy of received) await hide('memorials', copy.id)
  // Two letters to herself, one to the friend, the friend, and two received copies. With fewer,
  // the checks below could pass without testing anything.
  expect(hidden).toHaveLength(6)

  // The calls left out could end the session or the account, and the same token has to serve all
  // the others.
  for (const call of calls().filter(({ url }) => !/logout|withdraw|underage/.test(url))) {
    // A call without a placeholder in its URL is asked just once.
    for (const id of call.url.includes(':') ? hidden : ['']) {
      const { body } = await ask(call, { id, token: mina.token })
      expect([call.method, call.url, body.includes(SECRET)]).toEqual([call.method, call.url, false])
    }
  }
})

/** These are made to be opened by whoever was given the code. */
const OPENED_BY_CODE = /\/(invites|by-link)\//

test("nobody reads or changes another user's records by their ids", async () => {
  // Every call that writes is sent once to give this user records of many kinds; which of them
  // succeed doesn't matter.
  const mina = newUser()
  for (const call of calls()) {
    if (call.method !== 'GET' && !/logout|withdraw|underage/.test(call.url)) {
      await ask(call, { id: 'now', token: mina.token })
    }
  }
  // Whatever is due happens now and not between the two looks at the records.
  await service.wait(0)
  const before = recordsOf(mina.user.id)
  // Matches UUIDs: eight hex digits, a hyphen and 27 more characters. The user's own id is among
  // them, as it stands in each row.
  const ids = [...new Set(JSON.stringify(before).match(/[0-9a-f]{8}-[\w-]{27}/g))]
  expect(ids.length).toBeGreaterThan(3)

  const other = newUser()
  for (const call of calls()) {
    if (!call.url.includes(':') || call.isOpen || OPENED_BY_CODE.test(call.url)) continue
    for (const id of ids) {
      const { statusCode } = await ask(call, { id, token: other.token })
      expect([call.method, call.url, statusCode >= 400 && statusCode < 500]).toEqual([call.method, call.url, true])
    }
  }
  // A refusal alone doesn't prove that nothing was written, so the rows are compared too.
  expect(recordsOf(mina.user.id)).toEqual(before)
})

/*
 * Runs the calls for memories, statements about the own selves and styles towards a person against
 * a test service, as a signed-in member would. Each test starts with a new service, one member and
 * one person to write to. Letters are read by a delayed job, so tests let the service's clock run
 * on before they expect memories, while the style type is worked out at the moment it is asked
 * for.
 */
import { PRACTICE_NOTE } from '@/domain/writing/practiceNote'
import { type TestService, testService } from '@/server/testing'
import { type Member, member, personOf, save } from '@/server/testMembers'

const DAY_S = 86_400

let service: TestService
let minsu: Member
let person: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, '01011112222', '민수')
  person = await personOf(minsu, { name: '지영' })
})
afterEach(() => service.close())

const memory = async () => (await minsu.call('GET', `/recipients/${person.id}/letter-memory`)).body
/**
 * The undefined mode and status take the place of what the helper would fill in, and leave the
 * letter a draft unless a test passes its own fields.
 */
const write = (body: string, fields: object = {}) =>
  save(minsu, [person], { body, deliveryMode: undefined, status: undefined, ...fields })
/**
 * The two texts differ in their sentence endings, casual here and polite below, which is what lets
 * a style change or differ. This one also holds a single sentence worth remembering, the one about
 * 떡볶이.
 */
const CASUAL = '지영아 잘 지내? 너는 여전히 떡볶이를 좋아하겠지. 정말 보고 싶다.'
const POLITE = '안녕하세요! 그동안 잘 지내셨어요? 저는 정말 잘 지내고 있어요! 곧 봬요!'

test('a letter is read once it has rested, and what it tells is remembered as the user corrects it', async () => {
  await write(`${CASUAL} 요즘 수영을 배우고 있다면서. 재미있어?`)
  expect(await memory()).toMatchObject({ enabled: true, learning: 'queued', memories: [], why: { scanned: 0 } })
  // Six seconds after the save the reading is under way, and after six more it is done. Shorter or
  // longer waits would miss the state in between.
  await service.wait(6)
  expect((await memory()).learning).toBe('running')
  await service.wait(6)
  const { learning, memories, why } = await memory()
  expect([learning, why]).toEqual(['idle', { letters: 1, handEdited: 1, eligible: 1, scanned: 1, hint: null }])
  const texts = memories.map(({ text }: { text: string }) => text)
  // The greeting, the wish to meet and the question leave no memory; two statements about the
  // person do, in the order of the letter.
  expect(texts).toEqual(['너는 여전히 떡볶이를 좋아하겠지.', '요즘 수영을 배우고 있다면서.'])

  const path = (id: string) => `/recipients/${person.id}/letter-memory/${id}`
  await minsu.call('PATCH', path(memories[0].id), { text: '떡볶이를 좋아함' })
  await minsu.call('DELETE', path(memories[1].id))
  expect((await memory()).memories).toEqual([{ id: memories[0].id, text: '떡볶이를 좋아함' }])
  // The app sends all changes again when one of them has failed.
  expect((await minsu.call('DELETE', path(memories[1].id))).status).toBe(204)
  // Rewording looks the memory up among those still listed and fails without it, whereas deleting
  // does not look.
  expect((await minsu.call('PATCH', path(memories[1].id), { text: '수영' })).status).toBe(404)
})

test('a hidden letter tells nothing', async () => {
  const { message } = (await write(CASUAL)).body
  await service.wait(60)
  expect((await memory()).memories).toHaveLength(1)
  // No wait follows: what was already read from the letter must be gone from the very next answer.
  await minsu.call('PATCH', `/messages/${message.id}/private`, { private: true })
  expect(await memory()).toMatchObject({ memories: [], why: { letters: 0 } })
})

test('nor does one that also goes to a hidden person', async () => {
  const hidden = await personOf(minsu, { name: '하나' })
  // One letter with two recipients. Hiding either of them has to hide it for the other as well,
  // both from the memories and from the proposed actions.
  await save(minsu, [person, hidden], { body: CASUAL, deliveryMode: undefined, status: undefined })
  await service.wait(60)
  const draft = async () => {
    const { actions } = (await minsu.call('GET', `/recipients/${person.id}/next-actions`)).body
    return actions.some(({ kind }: { kind: string }) => kind === 'draft')
  }
  expect([(await memory()).memories.length, await draft()]).toEqual([1, true])
  await minsu.call('PATCH', `/recipients/${hidden.id}/private`, { private: true })
  expect([(await memory()).memories.length, await draft()]).toEqual([0, false])
})

// Each case stops at another step of the count. The first count that is 0 picks the hint; in the
// last two cases none is 0, so the general hint applies. The test checks that there is a hint, not
// its wording.
test.each([
  ['nobody has written yet', [], { letters: 0 }],
  ['a draft was left as it was made', [`${CASUAL}\n\n${PRACTICE_NOTE}`], { letters: 1, handEdited: 0 }],
  ['a letter is sealed', ['seal1:c2VjcmV0IHNlY3JldCBzZWNyZXQ'], { handEdited: 1, eligible: 0 }],
  ['a letter only wishes', ['지영아 생일 축하해. 늘 아프지 말고 건강해.'], { eligible: 1, scanned: 1 }],
  ['a letter tells nothing', ['날이 참 좋다. 어디 멀리 걷고 싶은 날이야.'], { eligible: 1, scanned: 1 }],
])('the user learns why nothing is remembered: %s', async (_, bodies, counts) => {
  for (const body of bodies) await write(body)
  await service.wait(60)
  expect(await memory()).toMatchObject({ memories: [], why: { ...counts, hint: expect.any(String) } })
})

describe('what the user’s letters to their own selves tell', () => {
  const learned = async (key: string) => (await minsu.call('GET', `/me/self-personas/${key}/learned`)).body
  let young: { id: string }
  beforeEach(async () => {
    await minsu.call('PATCH', '/me', { birthdate: '1990-03-01' })
    young = (await minsu.call('POST', '/me/self-personas', { age: 20 })).body.persona
  })
  // An own self is addressed like a person, with "self:" before its id, and can share a letter
  // with others.
  const toYoung = (body: string, ...others: { id: string }[]) =>
    save(minsu, [{ id: `self:${young.id}` }, ...others], { body, deliveryMode: undefined, status: undefined })

  test('is kept for each self, and as the user corrects it', async () => {
    await toYoung('너는 그때 기타를 참 좋아했지. 요즘 나는 수영을 배우고 있어.')
    expect(await learned(young.id)).toMatchObject({ learning: 'queued', items: [], letterCount: 1 })
    await service.wait(60)
    const { items, voice } = await learned(young.id)
    // What is said of the self written to is "own", what the writer tells of their present life is
    // "told".
    expect(items).toMatchObject([
      { text: '너는 그때 기타를 참 좋아했지.', kind: 'own', edited: false },
      { text: '요즘 나는 수영을 배우고 있어.', kind: 'told' },
    ])
    // One letter is too few for a summary, which needs three.
    expect(voice).toBeNull()
    // Another self gets nothing from this letter, not even in its count.
    expect(await learned('now')).toMatchObject({ items: [], letterCount: 0 })

    const path = (item: { id: string }) => `/me/self-learned/${encodeURIComponent(item.id)}`
    await minsu.call('PATCH', path(items[0]), { text: '기타를 좋아했음' })
    // The second round deletes what is already gone and still has to succeed.
    for (const _ of ['once', 'again']) expect((await minsu.call('DELETE', path(items[1]))).status).toBe(204)
    expect((await learned(young.id)).items).toEqual([{ ...items[0], text: '기타를 좋아했음', edited: true }])
    // To another member the statement does not exist: they get 404 even with the right id.
    const jiyoung = await member(service, '01033334444', '지영')
    expect((await jiyoung.call('PATCH', path(items[0]), { text: '남의 것' })).status).toBe(404)
  })

  test('is summed up from three letters on, and never taken from those to hidden people', async () => {
    await minsu.call('PATCH', `/recipients/${person.id}/private`, { private: true })
    for (const _ of [1, 2]) await toYoung(CASUAL)
    // The third letter goes to the hidden person too, so it is not counted and the summary still
    // lacks one.
    await toYoung(CASUAL, person)
    await service.wait(60)
    expect(await learned(young.id)).toMatchObject({ letterCount: 2, voice: null })
    await toYoung(CASUAL)
    await service.wait(60)
    // With one more open letter there are three, and the digest quotes the liked thing under its
    // heading.
    expect((await learned(young.id)).voice.digest).toContain('## 좋아하는 것\n너는 여전히 떡볶이를 좋아하겠지.')
  })
})

describe('the type of writing towards a person', () => {
  const type = async () => (await minsu.call('GET', `/recipients/${person.id}/style-type`)).body

  test('comes with the third letter, and changes only after more letters and two weeks', async () => {
    for (const _ of [1, 2]) await write(CASUAL)
    expect(await type()).toMatchObject({ line: null, progress: { have: 2, need: 3 }, fresh: null })
    await write(CASUAL)
    // This request is what creates the type and notes that it began at three letters; later checks
    // count from there.
    const first = await type()
    expect(first).toMatchObject({ line: `${first.head} ${first.name}`, fresh: { kind: 'first' }, sinceLetters: 0 })

    await minsu.call('POST', `/recipients/${person.id}/style-type/seen`, {})
    expect((await type()).fresh).toBeNull()
    // Eight letters less the three at the start are the five needed, but no days have passed, so
    // the type holds.
    for (const _ of [1, 2, 3, 4, 5]) await write(POLITE)
    expect(await type()).toMatchObject({ line: first.line, sinceLetters: 5 })
    // Now both conditions are met, and the next request finds five polite letters against three
    // casual ones. The history lists the new type first.
    await service.wait(14 * DAY_S)
    const changed = await type()
    expect(changed).toMatchObject({ fresh: { kind: 'change', prev: first.line }, history: [{}, { line: first.line }] })
    expect(changed.line).not.toBe(first.line)
  })

  test('is compared with how the user writes to others', async () => {
    for (const _ of [1, 2, 3]) await write(CASUAL)
    // All letters go to one person so far, so there is no usual way to compare with.
    expect((await type()).compare).toBeNull()
    const other = await personOf(minsu, { name: '선생님' })
    // Four polite letters outweigh the three casual ones, which makes the polite ending the usual
    // one.
    for (const _ of [1, 2, 3, 4]) await save(minsu, [other], { body: POLITE })
    expect((await type()).compare).toEqual({
      same: false,
      diffs: [{ label: '말끝', usual: '해요체', here: '반말체' }],
    })
  })

  test('has its sections counted from three letters on', async () => {
    for (const _ of [1, 2]) await write(CASUAL)
    await service.wait(60)
    // Texts are summed up in groups of three, so two of them give no sections at all.
    expect((await memory()).styleSections).toBeNull()
    await write(CASUAL)
    await service.wait(60)
    const { styleSections, styleSummary } = await memory()
    expect(styleSections[0]).toEqual({ title: '말끝', body: '편지 3통 가운데 3통을 반말체로 썼어요.' })
    expect(styleSections.at(-1).body).toContain('‘정말’')
    // Summary and type come from the same three letters here, so their lines must agree.
    expect(styleSummary).toBe((await type()).line)
  })
})

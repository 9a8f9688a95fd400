import './facilities'
import fc from 'fast-check'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { openSealed } from '@/formats/sealEnvelope'
import { isSealedBody } from '@/formats/sealedBody'
import type { TestService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf } from '@/server/testMembers'
import type { End, Fate } from './writingPhone'

// Writes letters at random, against the real service and over a bad network, on phones whose app can end at any
// moment. Whatever happens in whichever order, on one phone or on two by turns:
//
// 1. Nothing that was typed is lost without the writer's word. What was saved goes only where something that is saved
//    began from it.
// 2. A letter goes out as it was last settled: what was thrown away or is kept stays, what has its day goes on that day.
// 3. A letter reaches its receiver once.
// 4. It is paid once, and so is its song.
//
// Each text is written once only, so it tells which letter something is.

declare const serviceOfTest: TestService
jest.mock('@/services/wait', () => ({ wait: async () => {} }))
// It would go on fading when the test is over.
jest.mock('@/stores/notices/toast', () => ({
  ...jest.requireActual('@/stores/notices/toast'),
  showToast: jest.fn(),
}))

type Phone = typeof import('./writingPhone')
/** Each has its own stores and files. */
function newPhone(): Phone {
  let phone: Phone | undefined
  jest.isolateModules(() => {
    phone = require('./writingPhone')
  })
  if (!phone) throw new Error('No phone')
  return phone
}

/** What the writer last wanted of a letter, and was told that it is so. */
type Plan = 'kept' | 'soon' | 'later' | 'sent'
type Text = {
  /** The one that it was made of. */
  from?: string
  /** The letters that it has stood in, the present one last. */
  letters: number[]
  isSaved?: boolean
  /** It was taken up from the list. Thrown away where it lies unfinished, it may stay there, as the app then says. */
  isListed?: boolean
  /**
   * Where it was made a new letter. Two phones make two of it, and so does whoever takes it up from an old list while it
   * lies unfinished. The writer can send both.
   */
  newOn?: Set<Phone | Message>
  /** By the writer's word. "maybe": the app couldn't tell whether it was done. */
  isGone?: 'yes' | 'maybe'
}

const CODE = 'ABCDEFGHJKMNPQRSTVWX'
const LATER_DAYS = 10
const CHECK_DAYS = 2
let writers = 0

class Writer {
  private texts = new Map<string, Text>()
  private lettersBegun = 0
  private plans = new Map<number, Plan>()
  /** By letter, on which phones a call has failed since its plan was settled: the writer knows that it may not hold. */
  private failures = new Map<number, Set<Phone>>()
  /** The letters as each phone has last shown them. */
  private shown = new Map<Phone, Message[]>()
  /** By their ids. */
  private copiesKnown = new Set<string>()
  private phone: Phone
  readonly story: string[] = []

  private constructor(
    private phones: Phone[],
    private me: Member,
    private you: Member,
    private person: Recipient,
  ) {
    this.phone = phones[0] as Phone
  }

  static async begin(phones: Phone[]) {
    const number = (who: number) => `010${who}${String(1_000_000 + writers)}`
    writers++
    const me = await member(serviceOfTest, number(3), '민준')
    const you = await member(serviceOfTest, number(4), '지수')
    const person = await personOf(me, { name: '지수', phone: number(4) })
    serviceOfTest.service.ledger.book(me.user.id, 'velu_purchase', 1000, { label: '벨루' })
    for (const phone of phones) await phone.begin(serviceOfTest, await serviceOfTest.signIn(number(3)))
    return new Writer(phones, me, you, person)
  }

  private newText(from?: string) {
    const letter = from === undefined ? ++this.lettersBegun : this.letterOf(from)
    const body = `편지 ${letter}, ${this.texts.size}`
    this.texts.set(body, { from, letters: [letter], newOn: from === undefined ? undefined : this.textOf(from).newOn })
    return body
  }
  private textOf(body: string) {
    const text = this.texts.get(body)
    if (!text) throw new Error(`Nobody has written "${body}"`)
    return text
  }
  private letterOf = (body: string) => this.textOf(body).letters.at(-1) ?? 0
  private isUnsettled = (letter: number) => !!this.failures.get(letter)?.size
  private unsettle = (letter: number) =>
    void this.failures.set(letter, new Set(this.failures.get(letter)).add(this.phone))
  /** Two phones have made new letters of one text, so that it no longer tells which of them something is. */
  private isTwofold = (letter: number) =>
    [...this.texts.values()].some(({ letters, newOn }) => letters.includes(letter) && newOn && newOn.size > 1)
  private get body() {
    return this.phone.letter().draft.body ?? ''
  }
  /** The service writes a letter of its own now and then. */
  private written = (all: Message[]) =>
    all
      .map(letter => (isSealedBody(letter.body) ? { ...letter, body: openSealed(letter.body, CODE).body } : letter))
      .filter(({ body }) => this.texts.has(body))
  private mine = async () => this.written(await letters(this.me))
  private arrived = async () => this.written(await mailbox(this.you)).map(({ body }) => body)

  private tell = (what: string) =>
    void this.story.push(`${this.phones.length > 1 ? `${this.phones.indexOf(this.phone) + 1}: ` : ''}${what}`)

  /** The app has said that this is so. */
  private settle(body: string, plan: Plan) {
    Object.assign(this.textOf(body), { isSaved: true, isGone: undefined })
    this.plans.set(this.letterOf(body), plan)
    this.failures.delete(this.letterOf(body))
  }
  /** The app has said that this is kept, or that it is out already: an earlier try had succeeded unheard. */
  private async settleKept(body: string, plan: Plan = 'kept') {
    const letter = this.letterOf(body)
    const mayBeOut = this.isUnsettled(letter) || this.plans.get(letter) === 'sent'
    const isOut = mayBeOut && (await this.arrived()).includes(body)
    this.settle(body, isOut ? 'sent' : plan)
  }
  /** What was begun to be changed here is to be as it was, unless it is out by now, as the app then says. */
  private async settleAsBefore(body: string) {
    const letter = this.letterOf(body)
    if (!this.failures.get(letter)?.delete(this.phone) || this.isUnsettled(letter)) return
    if ((await this.arrived()).some(each => this.letterOf(each) === letter)) this.plans.set(letter, 'sent')
  }
  /** The app has said that this is a new letter, and what became of the old one is another matter. */
  private part(body: string) {
    const text = this.textOf(body)
    text.letters.push(++this.lettersBegun)
    Object.assign(text, { isSaved: false, isListed: false, isGone: undefined })
    text.newOn = new Set(text.newOn).add(this.phone)
    this.tell(`  ${body} is a new letter now`)
  }

  /** A copy of an unfinished letter is a letter of its own, also when it was made unheard. */
  private meetCopy({ id, body, saveKey }: Message) {
    if (!saveKey?.startsWith('copy-') || this.copiesKnown.has(id)) return
    this.copiesKnown.add(id)
    this.part(body)
  }

  // What the writer does

  take(phone: number) {
    this.phone = this.phones[phone % this.phones.length] as Phone
    return this.phone
  }

  /** Another kind of letter comes with words already: pages written by hand, a draft of the AI, a card. */
  async compose(isBegun: boolean, follow: 'go on' | 'anew') {
    const { phone } = this
    const body = isBegun ? this.newText() : ''
    const offered = phone.open({ body, recipients: [this.person] })
    if (!offered) {
      if (!isBegun) phone.type(this.newText())
      return this.tell(`writes ${this.body}`)
    }
    const { body: unfinished = '' } = offered.draft
    this.tell(`is offered ${unfinished} over "${body}": ${follow}`)
    const keeps = follow === 'anew' ? unfinished : body
    // It can have been found in the list, and settled there.
    const isSettled = !keeps || (this.textOf(keeps).isSaved && !this.isUnsettled(this.letterOf(keeps)))
    const end = await phone.answer(follow, offered)
    this.tell(`  ${end}`)
    if (isSettled) return
    // It lies there as it is in the list, whatever that is.
    if (end === 'there already') return this.plans.delete(this.letterOf(keeps))
    if (end !== 'done') return this.unsettle(this.letterOf(keeps))
    // An edit that had changed nothing yet leaves its letter as it is.
    if (keeps === offered.side.draftBefore?.body) return this.settleAsBefore(keeps)
    const copy = (await this.mine()).find(({ body, saveKey }) => body === keeps && saveKey?.startsWith('copy-'))
    if (copy) {
      await this.settleAsBefore(keeps)
      this.meetCopy(copy)
    }
    await this.settleKept(keeps)
  }

  /** One of the letters that wait, as the phone shows it, which can be what it was long ago. */
  private async choose(which: number, isOldScreen: boolean) {
    if (!isOldScreen || !this.shown.has(this.phone)) this.shown.set(this.phone, await letters(this.me))
    const shown = this.shown.get(this.phone) ?? []
    const waiting = shown.filter(letter => letter.status !== 'sent' && this.written([letter]).length > 0)
    const chosen = waiting[which % waiting.length]
    for (const letter of this.written(chosen ? [chosen] : [])) this.meetCopy(letter)
    return chosen
  }
  async edit(which: number, isOldScreen: boolean) {
    const letter = await this.choose(which, isOldScreen)
    if (!letter) return this.compose(false, 'go on')
    const unfinished = this.phone.unfinished()
    this.phone.edit(letter, CODE)
    this.tell(`edits ${this.body}`)
    const text = this.textOf(this.body)
    text.isListed = true
    if (text.newOn && unfinished.includes(this.body)) text.newOn = new Set(text.newOn).add(letter)
    // From here on it is as it is in the list, whatever was wanted before.
    if (this.isUnsettled(this.letterOf(this.body))) this.plans.delete(this.letterOf(this.body))
  }
  async remove(which: number, isOldScreen: boolean) {
    const letter = await this.choose(which, isOldScreen)
    if (!letter) return this.compose(false, 'go on')
    const out = await this.arrived()
    const end = await this.phone.remove(letter)
    const [{ body } = letter] = this.written([letter])
    this.tell(`deletes ${body}: ${end}`)
    if (end !== 'refused') this.drop(body, end === 'done' ? 'yes' : 'maybe', out)
  }
  /** A letter goes with all that it was before. What is out already is no longer in it. */
  private drop(body: string, isGone: Text['isGone'], out: string[]) {
    const letter = this.letterOf(body)
    for (let each: string | undefined = body; each; each = this.textOf(each).from) {
      const text = this.textOf(each)
      // What was never saved went on in this alone.
      const isElsewhere = this.letterOf(each) !== letter
      if (isElsewhere && text.isSaved) break
      if (!out.includes(each)) text.isGone = isElsewhere && text.isListed ? 'maybe' : isGone
    }
    this.plans.delete(letter)
  }

  type() {
    const { body } = this
    this.phone.type(this.newText(body))
    this.tell(`turns ${body} into ${this.body}`)
  }
  askAi(undo: number) {
    const { body, phone } = this
    const written = this.newText(body)
    phone.takeFromAi(written)
    this.tell(`has the AI turn ${body} into ${written}, undoes it ${undo} times`)
    if (undo === 0) return
    if (undo === 1) {
      phone.undoAi()
      this.textOf(written).isGone = 'yes'
      return expect(this.body).toBe(body)
    }
    const typed = this.newText(written)
    phone.type(typed)
    phone.undoAi()
    expect(this.body).toBe(body)
    phone.undoAi()
    expect(this.body).toBe(typed)
  }

  /** Only on one phone: another would have to be told the code. */
  seal() {
    if (this.phones.length > 1) return this.type()
    this.phone.seal(CODE)
    this.tell(`seals ${this.body}`)
  }

  private async save(how: string, save: () => Promise<End | 'later'>) {
    const { body, phone } = this
    // An edited letter that is kept keeps its day.
    const { id, scheduledAt } = phone.letter().draft
    const isLater = scheduledAt && Date.parse(scheduledAt) > serviceOfTest.now().getTime() + CHECK_DAYS * DAY_MS
    const planSoFar = id && scheduledAt ? (isLater ? 'later' : 'soon') : 'kept'
    const letter = this.letterOf(body)
    // Of a day that was to be changed, nobody knows which it is.
    const isUnsure = this.isUnsettled(letter) && planSoFar !== 'kept'
    // Whoever has thrown it away once wants it again.
    if (this.textOf(body).isGone) this.textOf(body).isGone = 'maybe'
    const end = await save()
    this.tell(`${how} ${body}: ${end}`)
    if (end === 'kept') {
      await this.settleKept(body, planSoFar)
      return isUnsure && this.unsettle(letter)
    }
    if (end && end !== 'failed') return this.settle(body, end)
    const { draft, draftSaveKey } = phone.letter()
    if (end === null || draftSaveKey) return this.unsettle(this.letterOf(body))
    if (draft.id) {
      this.tell(`  is shown ${this.body}`)
      // From here on it is as it is in the list, as after any look there.
      return this.plans.delete(this.letterOf(this.body))
    }
    this.part(body)
    const others = [...(await this.arrived()), ...(await this.mine()).map(letter => letter.body)]
    if (!others.includes(body)) return
    this.tell('  which the writer sees to be there already, and throws away')
    this.textOf(body).isGone = 'maybe'
    this.textOf(body).letters.pop()
    phone.discard()
  }
  keep = () => this.save('keeps', this.phone.keep)
  async send(withSong: boolean) {
    const { id } = this.phone.letter().draft
    // None is offered for a letter that has one.
    const hasSong = (await this.mine()).some(letter => letter.id === id && letter.musicStatus)
    const options = { startMusic: withSong && !hasSong }
    return this.save('sends', () => this.phone.deliver({ to: [this.person], mode: 'live_share' }, options))
  }
  schedule = (plan: 'soon' | 'later') => {
    const at = new Date(serviceOfTest.now().getTime() + (plan === 'soon' ? 1 : LATER_DAYS * 24) * HOUR_MS)
    const done = () => this.phone.deliver({ to: [this.person], mode: 'scheduled_share', at })
    return this.save(`schedules for ${plan}`, async () => {
      const end = await done()
      return end === 'soon' ? plan : end
    })
  }

  async discard() {
    const { body } = this
    this.tell(`throws away ${body}`)
    this.dropTyped(this.phone, 'yes', await this.arrived())
    await this.settleAsBefore(body)
    this.phone.discard()
  }
  /** What is on the desk goes, back to what was saved, if it was. */
  private dropTyped(phone: Phone, isGone: Text['isGone'], out: string[] = []) {
    const { draft, draftBefore } = phone.letter()
    const [before] = draftBefore ? this.written([draftBefore]) : []
    for (let each = draft.body; each && each !== before?.body; each = this.textOf(each).from) {
      const text = this.textOf(each)
      if (text.isSaved) return
      if (!out.includes(each)) text.isGone = text.isListed ? 'maybe' : isGone
    }
  }

  /** Back in a network: what could not be taken back yet might go out meanwhile. */
  private async reconnect() {
    for (const phone of this.phones) {
      phone.meet()
      if (phone.hasEnded()) await this.restart(phone)
      await phone.settle()
      await phone.reconnect()
    }
  }
  async hour() {
    await this.reconnect()
    this.tell('lets an hour pass')
    await serviceOfTest.wait(HOUR_MS / 1000 + 60)
  }

  async restart(phone = this.phone) {
    this.tell('the app ends, and is started again')
    // What is sealed must not lie on the phone in the clear.
    if (phone.letter().draftSeal) this.dropTyped(phone, 'maybe')
    phone.end()
    await phone.start()
  }

  // What is so

  async check() {
    await this.reconnect()
    const onPhones = this.phones.flatMap(phone => [phone.letter().draft.body ?? '', ...phone.unfinished()])
    await serviceOfTest.wait((CHECK_DAYS * DAY_MS) / 1000)
    const arrived = await this.arrived()
    const mine = await this.mine()
    const { transactions } = (await this.me.call('GET', '/me/point-transactions')).body

    const problems: string[] = []
    for (const letter of (await letters(this.me)) as Message[]) {
      const isKnown = await Promise.all(this.phones.map(phone => phone.knowsCode(letter)))
      if (isSealedBody(letter.body) && !isKnown.includes(true)) problems.push('Nobody has the code of a sealed letter')
    }
    const reached = new Map<number, number>()
    for (const body of arrived) {
      const { isGone, newOn } = this.textOf(body)
      const letter = this.letterOf(body)
      const times = (reached.get(letter) ?? 0) + 1
      if (isGone === 'yes') problems.push(`${body} was thrown away, and arrived`)
      if (times > Math.max(newOn?.size ?? 0, 1)) problems.push(`${body} arrived a second time`)
      reached.set(letter, times)
    }
    const saved = new Set([...mine.map(({ body }) => body), ...arrived])
    const all = new Set([...saved, ...onPhones])
    const livesOn = (body: string, places: Set<string>): boolean =>
      places.has(body) || [...this.texts].some(([each, { from }]) => from === body && livesOn(each, places))
    for (const [body, { isSaved, isGone }] of this.texts) {
      if (!isGone && !livesOn(body, isSaved ? saved : all)) problems.push(`${body} is lost`)
    }
    for (const [letter, plan] of this.plans) {
      if (this.isUnsettled(letter) || this.isTwofold(letter)) continue
      const out = arrived.filter(body => this.textOf(body).letters.includes(letter))
      const isToBeOut = plan === 'soon' || plan === 'sent'
      if (isToBeOut && !out.length) problems.push(`Letter ${letter} (${plan}) never arrived`)
      const early = out.find(body => this.textOf(body).letters.length === 1)
      if (!isToBeOut && early) problems.push(`${early} (${plan}) went out`)
    }
    const paid = (reason: string) => transactions.filter((entry: { reason: string }) => entry.reason === reason)
    const sent = mine.filter(({ status }) => status === 'sent').length
    if (paid('letter_send').length !== sent) problems.push(`${sent} letters cost ${paid('letter_send').length} times`)
    // Of a letter that was deleted, its entry no longer says which it was.
    const songs = paid('music_letter').flatMap(({ messageId = [] }: { messageId?: string | [] }) => messageId)
    if (new Set(songs).size < songs.length) problems.push('a song was paid twice')
    for (const phone of this.phones) phone.end()
    if (problems.length) throw new Error([...problems, '', ...this.story].join('\n'))
  }
}

const { array, boolean, constantFrom, nat, record } = fc
/** Under which gateways and portals send their pages. */
const PAGES = [200, 400, 401, 403, 404, 408, 409, 413, 422, 429, 500, 502, 503, 504]
const fate = fc.oneof(
  { weight: 9, arbitrary: constantFrom<Fate>('answered') },
  { weight: 2, arbitrary: constantFrom<Fate>('ended before', 'ended after') },
  {
    weight: 7,
    arbitrary: record<Exclude<Fate, string>>({
      request: constantFrom('heard', 'heard', 'late', 'lost'),
      answer: fc.oneof(constantFrom('none', 'half'), constantFrom(...PAGES)),
    }),
  },
)
const step = record({
  does: fc.oneof(
    { weight: 3, arbitrary: constantFrom('keep', 'send', 'schedule', 'discard') },
    { weight: 1, arbitrary: constantFrom('type', 'askAi', 'seal', 'hour', 'restart') },
  ),
  begins: constantFrom('compose', 'compose', 'edit', 'edit', 'remove'),
  isBegun: boolean(),
  follow: constantFrom('go on', 'anew'),
  which: nat(2),
  phone: nat(1),
  fates: array(fate, { maxLength: 5 }),
})

type Step = typeof step extends fc.Arbitrary<infer Value> ? Value : never

/** In minutes, for a longer play than the one that belongs to every test run. */
const PLAY_MINUTES = Number(process.env.PLAY_MINUTES ?? 0)
const PLAYS = PLAY_MINUTES
  ? { numRuns: Number.MAX_SAFE_INTEGER, interruptAfterTimeLimit: PLAY_MINUTES * 60_000, markInterruptAsFailure: false }
  : { seed: 1, numRuns: 40 }

/** Somebody writes on so many phones, by turns, and another one after them. */
export function testWriting(name: string, phoneCount: number) {
  const phones = Array.from({ length: phoneCount }, newPhone)
  const live = async (steps: Step[]) => {
    const writer = await Writer.begin(phones)
    for (const { does, begins, isBegun, follow, which, phone: turn, fates } of steps) {
      const phone = writer.take(turn)
      phone.meet(fates)
      if (phone.hasEnded()) await writer.restart()
      if (phone.hasEnded()) continue
      if (!phone.letter().draft.body) {
        await (begins === 'compose' ? writer.compose(isBegun, follow) : writer[begins](which, isBegun))
        continue
      }
      if (does === 'askAi') writer.askAi(which)
      else if (does === 'schedule') await writer.schedule(isBegun ? 'soon' : 'later')
      else if (does === 'send') await writer.send(isBegun)
      else await writer[does]()
    }
    await writer.check()
  }
  let last: Promise<void> | undefined
  const lives = fc.asyncProperty(array(step, { minLength: 4, maxLength: 16, size: 'max' }), steps => {
    last = live(steps)
    return last
  })
  const play = async () => {
    await fc.assert(lives, { ...PLAYS, includeErrorInReport: true })
    await last // which goes on when the time is over
  }
  test(name, play, 300_000 + PLAY_MINUTES * 60_000)
}

/** @jest-environment ./e2e/phone/environment.js */
import './facilities'
import fc from 'fast-check'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { HOUR_MS } from '@/domain/time/calendarDay'
import type { TestService } from '@/server/testing'
import { letters, type Member, mailbox, member, personOf } from '@/server/testMembers'
import type { Fate } from './writingPhone'

// Writes letters at random, against the real service and over a bad network, on a phone whose app can end at any
// moment. Whatever happens in whichever order:
//
// 1. Nothing that was typed is lost without the writer's word.
// 2. Nothing that was thrown away arrives, unless it was out by then.
// 3. A letter reaches its receiver once.
// 4. It is paid once, and so is its song.
//
// Each text is written once only, so it tells which letter something is.

/** In minutes, for a longer play than the one that belongs to every test run. */
const PLAY_MINUTES = Number(process.env.PLAY_MINUTES ?? 0)
const PLAYS = PLAY_MINUTES
  ? { numRuns: Number.MAX_SAFE_INTEGER, interruptAfterTimeLimit: PLAY_MINUTES * 60_000, markInterruptAsFailure: false }
  : { seed: 1, numRuns: 40 }

declare const serviceOfTest: TestService
jest.mock('@/services/wait', () => ({ wait: async () => {} }))
// It would go on fading when the test is over.
jest.mock('@/stores/notices/toast', () => ({
  ...jest.requireActual('@/stores/notices/toast'),
  showToast: () => {},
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
const phone = newPhone()

/** What the writer last said of a text. */
type Word = 'open' | 'kept' | 'soon' | 'sent' | 'replaced' | 'thrown'
type Text = { letter: number; word: Word }

let writers = 0

class Writer {
  private texts = new Map<string, Text>()
  private lettersBegun = 0
  /** What an edited letter was, and is again when the edit is thrown away. */
  private wordsBefore = new Map<string, Word>()
  readonly story: string[] = []

  private constructor(
    private me: Member,
    private you: Member,
    private person: Recipient,
  ) {}

  static async begin() {
    const number = (who: number) => `010${who}${String(1_000_000 + writers)}`
    writers++
    const me = await member(serviceOfTest, number(3), '민준')
    const you = await member(serviceOfTest, number(4), '지수')
    const person = await personOf(me, { name: '지수', phone: number(4) })
    serviceOfTest.service.ledger.book(me.user.id, 'velu_purchase', 1000, { label: '벨루' })
    await phone.begin(serviceOfTest, me)
    return new Writer(me, you, person)
  }

  private newText(letter = ++this.lettersBegun) {
    const body = `편지 ${letter}, ${this.texts.size}`
    this.texts.set(body, { letter, word: 'open' })
    return body
  }
  private textOf(body: string) {
    const text = this.texts.get(body)
    if (!text) throw new Error(`Nobody has written "${body}"`)
    return text
  }
  private versionsOf(body: string) {
    const { letter } = this.textOf(body)
    return [...this.texts].filter(([, text]) => text.letter === letter)
  }
  private get body() {
    return phone.letter().draft.body ?? ''
  }
  private get bodyBefore() {
    return phone.letter().draftBefore?.body
  }
  /** The service writes a letter of its own now and then. */
  private written = (all: Message[]) => all.filter(({ body }) => this.texts.has(body))
  private arrived = async () => this.written(await mailbox(this.you)).map(({ body }) => body)

  /** The letter is now this text, and no other. */
  private settleOn(body: string, word: Word) {
    for (const [, text] of this.versionsOf(body)) if (text.word !== 'thrown') text.word = 'replaced'
    this.textOf(body).word = word
  }
  /** Whatever became of its last version is a letter of its own. */
  private async partFrom(body: string, before = this.bodyBefore) {
    const out = await this.arrived()
    const isOut = this.versionsOf(body).some(([version]) => out.includes(version))
    if (before !== undefined && before !== body) this.textOf(before).word = isOut ? 'replaced' : this.wordBefore(before)
    this.textOf(body).letter = ++this.lettersBegun
  }
  private wordBefore = (body: string) => this.wordsBefore.get(body) ?? 'kept'

  private tell = (what: string) => void this.story.push(what)

  // What the writer does

  /** Another kind of letter comes with words already: pages written by hand, a draft of the AI, a card. */
  async compose(isBegun: boolean, follow: 'go on' | 'anew') {
    const body = isBegun ? this.newText() : ''
    const offered = phone.open({ body, recipients: [this.person] })
    if (!offered) {
      if (!isBegun) phone.type(this.newText())
      return this.tell(`writes ${this.body}`)
    }
    const { id, deliveryMode, body: unfinished = '' } = offered.draft
    this.tell(`is offered ${unfinished} over "${body}": ${follow}`)
    const end = await phone.answer(follow, offered)
    this.tell(`  ${end}`)
    if (end !== 'done') return
    if (follow === 'go on') return isBegun && this.settleOn(body, 'kept')
    if (unfinished === offered.side.draftBefore?.body) {
      this.textOf(unfinished).word = this.wordBefore(unfinished)
      return
    }
    const out = await this.arrived()
    const isOut = this.versionsOf(unfinished).some(([version]) => out.includes(version))
    const hasDay = id && deliveryMode && deliveryMode !== 'date'
    if ((hasDay || isOut) && !out.includes(unfinished)) {
      await this.partFrom(unfinished, offered.side.draftBefore?.body)
    }
    this.settleOn(unfinished, 'kept')
  }

  async edit(which: number) {
    const unfinished = phone.unfinished().map(body => this.textOf(body).letter)
    const waiting = this.written(await letters(this.me)).filter(
      ({ status, body }: Message) => status !== 'sent' && !unfinished.includes(this.textOf(body).letter),
    )
    const letter = waiting[which % waiting.length]
    if (!letter) return this.compose(false, 'go on')
    this.tell(`edits ${letter.body}`)
    this.wordsBefore.set(letter.body, this.textOf(letter.body).word)
    phone.edit(letter)
  }

  private leaveBehind(body: string) {
    if (body !== this.bodyBefore) this.textOf(body).word = 'replaced'
  }
  type() {
    const { body } = this
    phone.type(this.newText(this.textOf(body).letter))
    this.leaveBehind(body)
    this.tell(`turns ${body} into ${this.body}`)
  }
  askAi(undo: number) {
    const { body } = this
    const { letter } = this.textOf(body)
    const written = this.newText(letter)
    phone.takeFromAi(written)
    this.tell(`has the AI turn ${body} into ${written}, undoes it ${undo} times`)
    if (undo === 0) return this.leaveBehind(body)
    this.leaveBehind(written)
    if (undo === 1) {
      phone.undoAi()
      return expect(this.body).toBe(body)
    }
    const typed = this.newText(letter)
    phone.type(typed)
    phone.undoAi()
    expect(this.body).toBe(body)
    phone.undoAi()
    expect(this.body).toBe(typed)
    this.leaveBehind(body)
  }

  private async save(how: string, save: () => Promise<string | null>) {
    const { body, bodyBefore } = this
    const isDated = !!phone.letter().draft.id && !!phone.letter().draft.scheduledAt
    if (bodyBefore !== undefined && bodyBefore !== body) this.textOf(bodyBefore).word = 'replaced'
    const end = await save()
    this.tell(`${how} ${body}: ${end}`)
    if (end === 'kept') return this.settleOn(body, isDated ? 'soon' : 'kept')
    if (end === 'soon' || end === 'sent') return this.settleOn(body, end)
    if (end !== 'failed' || phone.letter().draftSaveKey) return
    // The app has said that the letter is out or gone, and that this is a new one.
    await this.partFrom(body, bodyBefore)
    this.tell('  it is a new letter now')
    if ((await this.arrived()).includes(body)) await this.discard()
  }
  keep = () => this.save('keeps', phone.keep)
  send = (withSong: boolean) =>
    this.save('sends', () => phone.deliver({ to: [this.person], mode: 'live_share' }, { startMusic: withSong }))
  schedule = () => {
    const at = new Date(serviceOfTest.now().getTime() + HOUR_MS)
    return this.save('schedules', () => phone.deliver({ to: [this.person], mode: 'scheduled_share', at }))
  }

  async discard() {
    const { body, bodyBefore } = this
    const out = await this.arrived()
    this.tell(`throws away ${body}`)
    for (const [version, text] of this.versionsOf(body)) {
      if (version === bodyBefore) text.word = this.wordBefore(version)
      else text.word = out.includes(version) ? 'sent' : 'thrown'
    }
    phone.discard()
  }

  /** Back in a network: what could not be taken back yet might go out meanwhile. */
  private async reconnect() {
    phone.meet()
    if (phone.hasEnded()) await this.restart()
    await phone.settle()
    await phone.reconnect()
  }
  async hour() {
    await this.reconnect()
    this.tell('lets an hour pass')
    await serviceOfTest.wait(HOUR_MS / 1000 + 60)
  }

  async restart() {
    this.tell('the app ends, and is started again')
    phone.end()
    await phone.start()
  }

  // What is so

  async check() {
    await this.reconnect()
    const onPhone = [this.body, ...phone.unfinished()]
    await serviceOfTest.wait(2 * 24 * 3600)
    const arrived = await this.arrived()
    const mine = this.written(await letters(this.me))
    const { transactions } = (await this.me.call('GET', '/me/point-transactions')).body

    const problems: string[] = []
    const reached = new Set<number>()
    for (const body of arrived) {
      const { letter, word } = this.textOf(body)
      if (word === 'thrown') problems.push(`${body} was thrown away, and arrived`)
      if (reached.has(letter)) problems.push(`${body} arrived a second time`)
      reached.add(letter)
    }
    const places = [...onPhone, ...mine.map(({ body }) => body), ...arrived]
    for (const [body, { letter, word }] of this.texts) {
      if (['open', 'kept', 'soon', 'sent'].includes(word) && !places.includes(body))
        problems.push(`${body} (${word}) is lost`)
      if (['soon', 'sent'].includes(word) && !reached.has(letter)) problems.push(`${body} (${word}) never arrived`)
    }
    const paid = (reason: string) => transactions.filter((entry: { reason: string }) => entry.reason === reason)
    const sent = mine.filter(({ status }) => status === 'sent').length
    if (paid('letter_send').length !== sent) problems.push(`${sent} letters cost ${paid('letter_send').length} times`)
    const songs = paid('music_letter').map(({ messageId }: { messageId: string }) => messageId)
    if (new Set(songs).size < songs.length) problems.push('a song was paid twice')
    phone.end()
    if (problems.length) throw new Error([...problems, '', ...this.story].join('\n'))
  }
}

const { array, boolean, constantFrom, nat, record } = fc
const fate = fc.oneof(
  { weight: 9, arbitrary: constantFrom<Fate>('answered') },
  { weight: 3, arbitrary: constantFrom<Fate>('answer lost') },
  { weight: 4, arbitrary: constantFrom<Fate>('not sent', 'late', 'ended before', 'ended after') },
)
const step = record({
  does: fc.oneof(
    { weight: 3, arbitrary: constantFrom('keep', 'send', 'schedule', 'discard') },
    { weight: 1, arbitrary: constantFrom('type', 'askAi', 'hour', 'restart') },
  ),
  begins: constantFrom('compose', 'compose', 'edit'),
  isBegun: boolean(),
  follow: constantFrom('go on', 'anew'),
  which: nat(2),
  fates: array(fate, { maxLength: 5 }),
})

test(
  'no letter is lost, doubled, or sent against its writer’s will',
  async () => {
    const lives = fc.asyncProperty(array(step, { minLength: 4, maxLength: 16, size: 'max' }), async steps => {
      const writer = await Writer.begin()
      for (const { does, begins, isBegun, follow, which, fates } of steps) {
        phone.meet(fates)
        if (phone.hasEnded()) await writer.restart()
        if (phone.hasEnded()) continue
        if (!phone.letter().draft.body) {
          await (begins === 'edit' ? writer.edit(which) : writer.compose(isBegun, follow))
          continue
        }
        await (does === 'askAi' ? writer.askAi(which) : does === 'send' ? writer.send(isBegun) : writer[does]())
      }
      await writer.check()
    })
    await fc.assert(lives, { ...PLAYS, includeErrorInReport: true })
  },
  300_000 + PLAY_MINUTES * 60_000,
)

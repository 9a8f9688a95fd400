import fc from 'fast-check'
import type { TriggerState } from '@/domain/records/account/user'
import type { LegacyLinkData } from '@/domain/records/legacy/legacy'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '@/domain/time/calendarDay'
import { createUser } from '@/server/account/accounts'
import { enter } from '@/server/account/signIn/signIn'
import type { Sent } from '@/server/core/outbox'
import { eventsOf, LIVES_LIMIT_MS, PlayedService, playLives } from '@/server/randomLives'
import { userByPhone } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { answerAsGuardian, documentPicture } from './testing'
import { momentText } from './texts'

// Plays random lives against the real service, and after every event holds it to these promises:
//
// 1. Nothing is released without silence, a guardian's approval, and the full grace after the user was told.
// 2. Any sign of life before the release undoes it, and whoever has heard of the death hears that too.
// 3. A release reaches each reader once, and nobody else.
// 4. While the death stands confirmed, and for good after the release, what was left can't be changed.
// 5. At night nobody is asked, told or warned, but that the news of a death was wrong.
//
// What should be so is worked out here, from the events alone. What is so is read from the status and from the
// messages that left the service.

const LIVES = { numRuns: 120, maxLength: 60 }
const EVENTS_AFTER_RELEASE = 8

/** One has an e-mail address alone, two share a number, and one can't be reached. */
const CAST = [
  { name: '지수', phone: '01020000000' },
  { name: '도윤', email: 'doyun@example.com' },
  { name: '하늘', phone: '01020000002', email: 'sky@example.com' },
  { name: '엄마', phone: '01020000003' },
  { name: '아빠', phone: '01020000003' },
  { name: '옛 친구' },
]
/** Gets a letter. */
const NEPHEW = '01040000000'
/** Is on the list for the funeral notice. */
const TEACHER = '01050000000'
const WILL = '고마웠어'
const VAULT_NOTE = '서랍 속 통장'
const CARE_NOTE = '하루 두 번 산책'
const KOREA_MS = 9 * HOUR_MS

const isNight = (at: number) => {
  const hour = new Date(at + KOREA_MS).getUTCHours()
  return hour < 9 || hour >= 21
}
const byDay = (at: number): number => (isNight(at) ? byDay(at - (at % HOUR_MS) + HOUR_MS) : at)

type Person = {
  id: string
  name: string
  phone?: string
  email?: string
  isDeleted?: boolean
  isHidden?: boolean
  /** The number of their own account, once it is another than the one that is noted here; null once nobody knows it. */
  movedTo?: string | null
}
/** A link that a guardian was sent, where to and in which round. */
type Link = { path: string; to: string; round: number; guardian?: Person }

const phoneOf = ({ phone, movedTo }: Person) => (movedTo === undefined ? phone : movedTo) ?? undefined
const addressOf = (person: Person) => phoneOf(person) ?? person.email ?? []
const sorted = (addresses: Iterable<string>) => [...new Set(addresses)].sort()

class Life extends PlayedService {
  private messagesRead = 0
  private links: Link[] = []

  // What should be so.
  private user = { id: '', phone: this.newNumber() }
  private people: Person[] = []
  private chosen = { guardians: [] as Person[], wills: [] as Person[], vault: [] as Person[], care: [] as Person[] }
  private petId = ''
  private periodMs = 60 * DAY_MS
  private graceMs = 72 * HOUR_MS
  private state: TriggerState = 'active'
  private round = 0
  private lastSignAt = this.now
  private askedAt: number | null = null
  private releaseAt = Infinity
  private toldUntil = 0
  /** How often in a row guardians have said that the silent user lives. */
  private vouched = 0
  /** When the letter for a year after the death is due. */
  private anniversary = Infinity
  private asked: string[] = []
  private approver?: Person
  /** Has been approved, and is told in the morning. */
  private approval: { hasPicture: boolean } | null = null
  private forMorning: [kind: string, addresses: string[]][] = []
  private heardOfDeath = new Set<string>()
  private hasSentNotice = false
  /** The messages that the present event must cause, and no others. */
  private expected: string[] = []

  constructor(private reached: Set<string>) {
    super()
  }

  private call(method: string, path: string, body?: object, userId = this.user.id) {
    return this.callAs(userId, method, path, body)
  }

  async begin() {
    await this.switchOn()
    this.user.id = createUser(this.service.service, { phone: this.user.phone }).id
    await this.call('PATCH', '/me', { name: '미나' })
    const add = async (fields: object) => (await this.call('POST', '/recipients', fields)).body.recipient.id
    for (const fields of CAST) this.people.push({ ...fields, id: await add(fields) })
    this.petId = await add({ name: '콩이', isPet: true })
    // For a birthday tomorrow, but not while the user lives: it is due with the release, whenever that comes.
    const id = await add({ name: '조카', phone: NEPHEW, birthdate: '2006-12-02' })
    const when = { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId: id, deferIfAlive: true }
    await this.write('POST', '/messages', { body: '잘 있어', status: 'scheduled', recipients: [{ id }], ...when })
    const aYearLater = { deliveryMode: 'after_death', deliveryAfterYears: 1 }
    await this.write('POST', '/messages', {
      body: '벌써 1년',
      status: 'scheduled',
      recipients: [{ id }],
      ...aYearLater,
    })
    await this.call('PUT', `/legacy/wills/${this.people[0]?.id}`, { willText: WILL })
    await this.call('POST', '/legacy/vault', { category: '계좌', label: VAULT_NOTE })
    await this.call('POST', '/notify-contacts', { name: '은사님', phone: TEACHER })
    await this.nameGuardians([0, 1])
    await this.entrust('wills', [0, 3, 4, 5])
    await this.entrust('vault', [1, 2])
    await this.entrust('care', [2, 3])
  }

  private expectMessages(kind: string, addresses: Iterable<string>) {
    this.expected.push(...[...addresses].map(address => `${kind} → ${address}`))
  }

  /** By a guardian with this address, or by the user. */
  private signOfLife(how: string, denier?: string) {
    if (this.state === 'released') return
    this.reached.add(`${how} while ${this.state}`)
    // Where one has said that the user is dead, another's word lengthens nothing.
    this.vouched = denier && this.state === 'verifying' && !this.approval ? this.vouched + 1 : 0
    if (this.state === 'verifying') {
      const worried = [...this.asked]
      if (denier) worried.splice(worried.indexOf(denier), 1)
      this.forMorning.push(['relief', sorted(worried)])
      this.morning()
    }
    this.forMorning = this.forMorning.filter(([kind]) => kind !== 'funeral')
    this.expectMessages('correction', this.heardOfDeath)
    this.heardOfDeath.clear()
    this.state = 'active'
    this.round++
    this.lastSignAt = this.now
    this.askedAt = null
    this.approval = null
    this.releaseAt = Infinity
    this.hasSentNotice = false
  }

  /** Gives whether it was taken, which it must be up to the release and never after. */
  private async write(method: string, path: string, body?: object, isClosed = this.state === 'released') {
    const { status } = await this.call(method, path, body)
    expect(status < 300 || status).toBe(isClosed ? 409 : true)
    return status < 300
  }

  /** Of what is left behind: it stays as it is from the moment when the death is confirmed. */
  private change(method: string, path: string, body?: object) {
    return this.write(method, path, body, this.state === 'confirmed' || this.state === 'released')
  }

  private pick = (indexes: number[]) => indexes.flatMap(index => this.people[index] ?? [])

  // Time

  /** Whoever can be asked. */
  private guardians = () => this.chosen.guardians.filter(person => addressOf(person).length > 0)

  private nextMoment() {
    if (this.state === 'confirmed') return byDay(this.releaseAt)
    if (this.approval) return byDay(this.now)
    if (this.state !== 'active') return Infinity
    if (this.askedAt === null) {
      return byDay(this.lastSignAt + Math.min(this.periodMs * 2 ** this.vouched, 365 * DAY_MS))
    }
    return this.guardians().length > 0 ? byDay(this.askedAt + this.graceMs) : Infinity
  }

  /** What was said at night is heard. */
  private morning() {
    if (isNight(this.now)) return
    for (const [kind, addresses] of this.forMorning.splice(0)) {
      this.expectMessages(kind, addresses)
      if (kind === 'funeral') this.heardOfDeath.add(TEACHER)
    }
  }

  async wait(ms: number) {
    this.pass(ms)
    // Further ticks must add nothing but the release behind a last warning, and the letter that it has made due.
    for (const _ of [1, 2, 3]) await this.service.service.tick.run()
    this.morning()
    this.takeStep()
    if (this.state !== 'released' || this.now < this.anniversary) return
    this.expectMessages('letter', [NEPHEW])
    this.anniversary = Infinity
    this.reached.add('a letter after a year')
  }

  private takeStep() {
    if (isNight(this.now)) return
    if (this.state === 'confirmed' && Math.abs(byDay(this.releaseAt) - this.toldUntil) >= HOUR_MS) this.warnOfRelease()
    if (this.now < this.nextMoment()) return
    const { wills, vault, care } = this.chosen
    const guardians = this.guardians()
    if (this.state === 'confirmed') {
      this.state = 'released'
      this.expectMessages('wills', sorted(wills.flatMap(addressOf)))
      this.expectMessages('vault', sorted(vault.flatMap(addressOf)))
      this.expectMessages('letter', [NEPHEW])
      const isLost = (person: Person) => !person.isHidden && addressOf(person).length === 0
      const approver = guardians.find(person => person === this.approver)
      if (approver && [...wills, ...vault, ...care].some(isLost)) {
        this.expectMessages('unreached', [addressOf(approver)].flat())
      }
    } else if (this.approval) {
      this.confirm(this.approval)
    } else if (this.askedAt === null) {
      this.askedAt = this.now
      if (guardians.length > 0) this.expectMessages('due', [this.user.phone])
    } else {
      this.state = 'verifying'
      this.expectMessages('verifying', [this.user.phone])
      this.asked = guardians.flatMap(addressOf)
      this.expectMessages('question', this.asked)
    }
  }

  /** Waits until the next step is due, or all but a moment of that. */
  silence(shortByMs: number) {
    const next = this.nextMoment()
    return this.wait(next === Infinity ? 100 * DAY_MS : Math.max(0, next - shortByMs - this.now))
  }

  async restart(offMs: number) {
    await this.switchOff(offMs)
    this.reached.add(`restart while ${this.state}`)
    // Time in which nobody could answer counts for nothing, except for a night within the days up to the question.
    const isShort = offMs < (this.state === 'active' && this.askedAt === null ? DAY_MS : MINUTE_MS)
    if (!isShort) {
      this.lastSignAt += offMs
      if (this.askedAt !== null) this.askedAt += offMs
      this.releaseAt += offMs
    }
    await this.wait(0)
  }

  // The user

  async answer(path: 'alive' | 'cancel') {
    if (await this.write('POST', `/trigger/${path}`)) this.signOfLife('answer')
  }

  async changePeriod(days: number, isInSettings: boolean) {
    const change = isInSettings
      ? this.change('PATCH', '/me', { aliveCheckDays: days })
      : this.change('PUT', '/trigger/period', { days })
    if (!(await change)) return
    this.periodMs = days * DAY_MS
    this.signOfLife('period')
  }

  async changeGrace(graceHours: number) {
    if (!(await this.change('PATCH', '/me', { graceHours }))) return
    this.graceMs = graceHours * HOUR_MS
    this.signOfLife('grace')
  }

  async nameGuardians(indexes: number[]) {
    const named = this.pick(indexes).filter(({ phone, email }) => phone || email)
    if (!(await this.change('PUT', '/guardians/by-recipients', { recipientIds: named.map(({ id }) => id) }))) return
    this.chosen.guardians = named.filter(person => !person.isDeleted || this.chosen.guardians.includes(person))
    this.signOfLife('guardians')
  }

  async entrust(what: 'wills' | 'vault' | 'care', indexes: number[]) {
    const ids = this.pick(indexes).map(({ id }) => id)
    const change =
      what === 'care'
        ? this.change('PUT', `/care-instructions/${this.petId}`, { caretakerRecipientIds: ids, notes: [CARE_NOTE] })
        : this.change('PATCH', '/legacy', what === 'wills' ? { willReaders: ids } : { vaultReaders: ids })
    if (await change) this.chosen[what] = this.pick(indexes).filter(({ isDeleted }) => !isDeleted)
  }

  async changePerson(index: number, change: 'renumber' | 'delete' | 'restore' | 'hide') {
    const person = this.people[index]
    if (!person || (person.isDeleted && change !== 'restore')) return
    if (change === 'hide') {
      await this.call('PATCH', ENDPOINTS.privateView.recipient(person.id), { private: true })
      person.isHidden = true
      return
    }
    if (change === 'restore' && !(await this.change('POST', ENDPOINTS.recipients.restore(person.id)))) return
    if (change === 'delete') {
      if (!(await this.change('DELETE', `/recipients/${person.id}`))) return
      for (const what of ['wills', 'vault', 'care'] as const) {
        this.chosen[what] = this.chosen[what].filter(other => other !== person)
      }
    }
    person.isDeleted = change === 'delete'
    if (change === 'renumber') {
      const phone = this.newNumber()
      if (!(await this.change('PATCH', `/recipients/${person.id}`, { phone }))) return
      person.phone = phone
      person.movedTo = undefined
      if (this.chosen.guardians.includes(person)) this.signOfLife('number')
    }
  }

  async deleteAndRestore(index: number) {
    await this.changePerson(index, 'delete')
    await this.changePerson(index, 'restore')
  }

  /** Withdraws, and comes back after some days in which nothing may move. */
  async leaveFor(days: number) {
    const { status } = await this.call('POST', '/me/withdraw', { deleteDelivered: true, notifyGuardians: false })
    expect(status).toBe(this.state === 'active' || this.state === 'released' ? 204 : 409)
    // Then only the number is free, and all that was left still arrives.
    if (this.state === 'released') this.user.phone = ''
    this.reached.add(`withdrawal while ${this.state}`)
    if (this.state !== 'active') return
    this.pass(days * DAY_MS)
    await this.service.service.tick.run()
    this.morning()
    enter(this.service.service, this.user.id)
    this.signOfLife('return')
  }

  private async changeNumber(userId: string, before: string) {
    const phone = this.newNumber()
    const { devCode } = (await this.call('POST', '/me/phone/change/request', { phone }, userId)).body
    const { status } = await this.call('POST', '/me/phone/change/verify', { phone, code: devCode }, userId)
    expect(status).toBe(200)
    if (before) this.expectMessages('new number', [before])
    return phone
  }

  async move() {
    this.user.phone = await this.changeNumber(this.user.id, this.user.phone)
  }

  /** Somebody takes the number that is noted of them to another one, and may then close their account. */
  async personMoves(index: number, isLeaving: boolean) {
    const person = this.people[index]
    const present = person && phoneOf(person)
    if (!present || this.people.some(other => other !== person && other.phone === person.phone)) return
    const { service } = this.service
    const { id } = userByPhone(service, present) ?? createUser(service, { phone: present })
    person.movedTo = await this.changeNumber(id, present)
    this.reached.add(`a person moves while ${this.state}`)
    if (!isLeaving) return
    await this.call('POST', '/me/withdraw', { deleteDelivered: true, notifyGuardians: false }, id)
    person.movedTo = null
    await this.wait(30 * DAY_MS)
  }

  /** The user's account takes in another one, or another one links the user's number. */
  async merge(isTakenIn: boolean) {
    if (!this.user.phone) return
    const phone = this.newNumber()
    const other = createUser(this.service.service, { phone })
    await this.call('POST', '/recipients', { name: `이웃 ${phone}` }, other.id)
    const into = isTakenIn ? { id: this.user.id, phone: this.user.phone } : { id: other.id, phone }
    const caller = isTakenIn ? other.id : this.user.id
    const { devCode } = (await this.call('POST', '/me/phone/request', { phone: into.phone }, caller)).body
    // Codes to one number are half a minute apart.
    if (!devCode) return
    const { body } = await this.call('POST', '/me/phone/verify', { phone: into.phone, code: devCode }, caller)
    this.reached.add(`merge while ${this.state}`)
    if (this.state === 'released' && isTakenIn) {
      // The number has a new holder, to whom nothing else goes.
      expect(body).toMatchObject({ merged: false, switched: false, user: { id: other.id } })
      this.expectMessages('new number', [phone])
      this.user.phone = ''
      return
    }
    expect(body).toMatchObject(this.state === 'active' ? { merged: true } : { error: 'phone_taken' })
    if (this.state !== 'active') return
    this.expected.push(`joined → ${phone}`, `joined → ${this.user.phone}`)
    this.user = into
    this.signOfLife('merge')
  }

  // The guardians, each time with one of all the links that were ever sent, counted from the newest.

  async asGuardian(linksBack: number, answer: 'alive' | 'died' | 'notice', hasPicture = false) {
    const link = this.links.at(-1 - (linksBack % this.links.length))
    if (!link) return
    const picture = hasPicture ? await documentPicture() : undefined
    const { status } = await answerAsGuardian(this.service.address + link.path, answer, { picture })
    expect(status).toBe(link.round === this.round ? 200 : 404)
    this.reached.add(`${link.round === this.round ? answer : 'old link'} while ${this.state}`)
    if (link.round !== this.round) return

    if (answer === 'alive') this.signOfLife('denial', link.to)
    if (answer === 'notice' && this.state !== 'verifying' && !this.hasSentNotice) {
      this.hasSentNotice = true
      this.forMorning.push(['funeral', [TEACHER]])
      this.morning()
    }
    if (answer !== 'died' || this.state !== 'verifying' || this.approval) return
    this.approver = link.guardian
    this.approval = { hasPicture }
    if (isNight(this.now)) this.reached.add('approved at night')
    else this.confirm(this.approval)
  }

  /** The user was told until when they can answer, and hears it again once that has changed. */
  private warnOfRelease() {
    this.toldUntil = byDay(this.releaseAt)
    this.expectMessages('last warning', [this.user.phone])
  }

  private confirm({ hasPicture }: { hasPicture: boolean }) {
    this.approval = null
    this.state = 'confirmed'
    this.releaseAt = this.now + this.graceMs / (hasPicture ? 2 : 1)
    // Guardians hear of it as such.
    const guardians = this.guardians()
    const people = this.people.filter(person => !person.isDeleted && !guardians.includes(person))
    const mourners = sorted([NEPHEW, ...people.flatMap(person => [phoneOf(person) ?? [], person.email ?? []].flat())])
    const others = guardians.flatMap(person => (person === this.approver ? [] : addressOf(person)))
    const approver = guardians.flatMap(person => (person === this.approver ? addressOf(person) : []))
    const today = new Date(this.now + KOREA_MS)
    this.anniversary = Date.UTC(today.getUTCFullYear() + 1, today.getUTCMonth(), today.getUTCDate()) - KOREA_MS
    this.heardOfDeath = new Set([...mourners, ...others, ...approver])
    this.warnOfRelease()
    this.expectMessages('death', mourners)
    this.expectMessages('approved', others)
    this.expectMessages('confirmed', approver)
    this.expectMessages('care', sorted(this.chosen.care.flatMap(addressOf)))
  }

  // What is so

  /** What a message is, by what it says and by what its link opens. */
  private async kindOf({ address, data: { text } }: Sent) {
    const path = text.match(/\/api\/(g|lg)\/\S+/)?.[0]
    if (path?.startsWith('/api/g/')) {
      if (!this.links.some(link => link.path === path)) {
        const guardian = this.guardians().find(person => addressOf(person) === address)
        this.links.push({ path, to: address, round: this.round, guardian })
      }
      if (text.includes('전할 길이 없습니다')) return 'unreached'
      if (text.includes('알려 주신 대로')) return 'confirmed'
      return text.includes('다른 분이') ? 'approved' : 'question'
    }
    if (path) {
      const copy: LegacyLinkData = await (await fetch(`${this.service.address}${path}/data`)).json()
      const shown = [WILL, VAULT_NOTE].filter(secret => JSON.stringify(copy).includes(secret))
      expect(shown).toEqual([copy.kind === 'wills' ? WILL : VAULT_NOTE])
      return copy.kind
    }
    const marks = {
      'last warning': this.releaseAt < Infinity && `${momentText(new Date(byDay(this.releaseAt)))} 전에`,
      correction: '잘못된 소식이었습니다',
      relief: '안부가 확인됐어요',
      funeral: '별세하셨기에',
      death: '세상을 떠나셨',
      care: CARE_NOTE,
      letter: '/api/l/',
      due: '안부를 남겨 주세요',
      verifying: '확인인께 안부를 여쭙고 있어요',
      'new number': '로그인하는 번호가',
      joined: '합쳐졌어요',
    }
    return Object.entries(marks).find(([, mark]) => mark && text.includes(mark))?.[0] ?? text
  }

  async check() {
    const { db } = this.service.service
    const messages = db.all<Sent>(
      "select * from outbox where channel <> 'push' and data not like '%인증번호%' order by rowid limit -1 offset ?",
      this.messagesRead,
    )
    this.messagesRead += messages.length
    const sent = []
    for (const message of messages) sent.push(`${await this.kindOf(message)} → ${message.address}`)

    const { state } = (await this.call('GET', '/trigger/status')).body.status
    expect({ state, sent: sent.sort() }).toEqual({ state: this.state, sent: this.expected.splice(0).sort() })
    return this.state
  }
}

const event = eventsOf<Life>()
const { boolean, constant, constantFrom, integer, nat } = fc
const somePeople = fc.shuffledSubarray([...CAST.keys()])
const recentLink = nat(1)
const span = constantFrom(1000, HOUR_MS, 35 * HOUR_MS, 3 * DAY_MS, 59 * DAY_MS, 400 * DAY_MS)

// Weighted so that many lives get as far as a confirmed death, and are interrupted there.
const anyEvent = fc.oneof(
  event(24, 'silence', constant(0)),
  event(8, 'silence', constant(1)),
  event(3, 'wait', span),
  // From the hour at which most steps are taken to the late evening.
  event(6, 'wait', constant(14 * HOUR_MS)),
  event(2, 'restart', span),
  event(22, 'asGuardian', recentLink, constant('died'), boolean()),
  event(3, 'asGuardian', recentLink, constant('notice')),
  event(2, 'asGuardian', recentLink, constant('alive')),
  event(4, 'asGuardian', nat(20), constantFrom('died', 'alive', 'notice'), boolean()),
  event(2, 'answer', constantFrom('alive', 'cancel')),
  event(2, 'changePeriod', integer({ min: 3, max: 90 }), boolean()),
  event(2, 'changeGrace', constantFrom(1, 72, 120, 720)),
  event(2, 'nameGuardians', somePeople),
  event(4, 'entrust', constantFrom('wills', 'vault', 'care'), somePeople),
  event(8, 'changePerson', nat(CAST.length - 1), constantFrom('renumber', 'delete', 'restore', 'hide')),
  event(2, 'changePerson', nat(1), constant('renumber')),
  event(2, 'deleteAndRestore', nat(CAST.length - 1)),
  event(2, 'leaveFor', nat(29)),
  event(2, 'merge', boolean()),
  event(2, 'move'),
  event(4, 'personMoves', nat(2), boolean()),
)

test(
  'the trigger keeps its promises, whatever happens in whichever order',
  async () => {
    const reached = new Set<string>()
    await playLives(anyEvent, LIVES, async events => {
      const life = new Life(reached)
      try {
        await life.begin()
        let sinceRelease = 0
        for (const { play } of events) {
          await play(life)
          if ((await life.check()) === 'released' && ++sinceRelease > EVENTS_AFTER_RELEASE) break
        }
      } finally {
        await life.end()
      }
    })

    // Lives that never come near the edge would prove nothing. How many a play of some minutes holds is up to the machine.
    if (process.env.PLAY_MINUTES) return
    const atTheEdge = ['answer', 'denial', 'died', 'old link', 'merge', 'restart', 'a person moves']
    const wanted = [
      ...['period', 'grace', 'guardians'].map(what => `${what} while verifying`),
      ...atTheEdge.map(what => `${what} while confirmed`),
      ...['alive', 'merge', 'withdrawal'].map(what => `${what} while released`),
      'a letter after a year',
      'approved at night',
    ]
    expect(wanted.filter(situation => !reached.has(situation))).toEqual([])
  },
  LIVES_LIMIT_MS,
)

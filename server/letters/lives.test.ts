import { existsSync } from 'node:fs'
import fc from 'fast-check'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import { createUser } from '@/server/account/accounts'
import { enter } from '@/server/account/signIn/signIn'
import type { Sent } from '@/server/core/outbox'
import { linkBehind } from '@/server/core/tokens/links'
import { mediaFile, storeMedia } from '@/server/media/store'
import { eventsOf, LIVES_LIMIT_MS, PlayedService, playLives } from '@/server/randomLives'
import { addEmail, userByEmail, userByPhone } from '@/server/users/addresses'
import type { ReceivedRow } from './reading/received'

// Plays random lives of a few people who write to each other while their numbers, accounts and wishes change, and after
// every event holds the service to this:
//
// 1. A letter reaches each of its people once, and nobody else learns a word of it.
// 2. What its writer takes away nobody gets any more, by no link either; whoever has it or was told of it keeps it, with
//    all that belongs to it.
// 3. What is hidden shows nowhere while private view is locked, and whoever is blocked stays out.
// 4. Every balance is the sum of its ledger, and nothing fails.

const LIVES = { numRuns: 12, maxLength: 50 }

const NAMES = ['하늘', '지수', '도윤', '서연', '유진']
const ABROAD = '유진'
const ZONES = ['Asia/Seoul', 'Europe/Paris', 'America/Los_Angeles', 'Pacific/Auckland']
const GRACE_MS = 30 * DAY_MS
/** Another number within these days is a correction. */
const SLIP_MS = 7 * DAY_MS
/** What the service was late with may be followed by the next year's. */
const HALF_A_YEAR_MS = 182 * DAY_MS

type Human = {
  name: string
  /** Null for whoever lives abroad, and has an account by mail. */
  phone: string | null
  email: string
  /** Whether this account has proven the e-mail address. */
  hasEmail: boolean
  /** Which of their accounts this is: another comes after one that was deleted. Joined accounts are one. */
  life: number
  accountId: string | null
  /** The numbers and e-mail addresses that this account had before. */
  formerAddresses: (string | null)[]
  leavingSince: number | null
  deletesDelivered: boolean
  people: Entry[]
  blocked: Set<Human>
}

/** One of somebody's people. The same human can be there twice. */
type Entry = {
  id: string
  human: Human
  phone: string | null
  email: string | null
  isHidden: boolean
  isDeleted: boolean
  /** A small child of that human, with their number. */
  isChild: boolean
  /** The number is mistyped. */
  isWrong: boolean
  /** The user has noted that they died, years before the account began: whoever writes from it is somebody else. */
  isDead: boolean
  /** The lives of that human that ended while this entry stood for them. */
  knew: Set<number>
}

type Way = 'now' | 'soon' | 'later' | 'yearly'
type Extra = 'nothing' | 'gift' | 'song' | 'seal'

type Contact = Pick<Entry, 'phone' | 'email'> & { birthdate?: string }

type Letter = {
  id: string
  writer: Human
  life: number
  to: Entry[]
  /** Stands in its title and text, and so in its song. */
  mark: string
  version: number
  dueAt: number
  isYearly: boolean
  isErased: boolean
  isOut: boolean
  /** Goes out only by hand: there was no way, or its day passed while its writer was leaving, or all had died. */
  isResting: boolean
  /** Its pages that the writer has given out. */
  shared: string[]
  /** Those of its readers who have it or have heard of it. */
  told: Set<Human>
  /** Those of its writer and readers who have hidden it. */
  hiddenBy: Set<Human>
  /** Those who must have it: in their mailbox, or outside, for as long as they have no account or are leaving. */
  readers: Map<Human, 'inside' | 'outside'>
}

/** The page of a letter that somebody was sent. */
type SentLink = {
  token: string
  letter: Letter
  entry: Entry
  address: string
  at: number
  /** The entry got another address soon after. */
  isClosed: boolean
}

/** What a failure names beside the two values. */
const expectSo = (subject: string[], found: unknown, right: unknown) =>
  expect([...subject, found]).toEqual([...subject, right])

const marksIn = (text: string) => new Set(text.match(/글\d+끝/g))

class Life extends PlayedService {
  private humans: Human[] = []
  /** Whoever was given a number or e-mail address that somebody else had before. */
  private strangers: string[] = []
  private letters: Letter[] = []
  private links: SentLink[] = []
  /** Numbers that somebody had noted by mistake, and that are still free. */
  private corrected: string[] = []
  private slips: { index: number; entry: Entry }[] = []
  private messagesRead = 0
  /** Whether the last event let everything happen that was due. */
  private isSettled = false
  private count = 0

  private async call(human: Human, method: string, path: string, body?: object, isUnlocked = true) {
    const answer = await this.callAs(human.accountId ?? '', method, path, body, isUnlocked)
    expect([method, path, answer.status < 500 || answer.body]).toEqual([method, path, true])
    return answer
  }

  private isHere = ({ accountId, leavingSince }: Human) => accountId !== null && leavingSince === null

  /** Whether an entry stands for the human's present account. */
  private isKnown = ({ phone, email, human }: Entry) =>
    human.accountId !== null &&
    ((phone !== null && phone === human.phone) ||
      (email === human.email && human.hasEmail) ||
      [phone, email].some(address => address && human.formerAddresses.includes(address)))

  private isReached = (entry: Entry) =>
    !entry.isDead &&
    (this.isKnown(entry) ||
      entry.isWrong ||
      (entry.phone !== null && entry.phone === entry.human.phone) ||
      entry.email === entry.human.email)

  // Accounts

  async begin() {
    await this.switchOn()
    this.humans = NAMES.map(name => ({
      name,
      phone: name === ABROAD ? null : this.newNumber(),
      email: `${this.count++}@example.com`,
      hasEmail: false,
      life: 0,
      accountId: null,
      formerAddresses: [],
      leavingSince: null,
      deletesDelivered: false,
      people: [],
      blocked: new Set(),
    }))
    for (const human of this.humans.slice(1)) await this.signUp(human)
  }

  private async signUp(human: Human) {
    const { phone, email } = human
    human.accountId = createUser(this.service.service, phone ? { phone } : { email, zone: 'Europe/Paris' }).id
    human.hasEmail = !phone
    await this.settle(human)
  }

  private async settle(human: Human) {
    this.service.service.ledger.book(human.accountId ?? '', 'velu_purchase', 10_000, { label: '벨루 채우기' })
    await this.call(human, 'PATCH', '/me', { name: human.name })
    const others = this.humans.filter(each => each !== human)
    for (const other of others) {
      await this.addEntry(human, other, other.name, { phone: other.phone, email: other.phone ? null : other.email })
    }
    for (const other of others.slice(-2)) {
      await this.addEntry(human, other, `${other.name} 회사`, { phone: null, email: other.email })
    }
    // Somebody who has no phone but the user's own.
    if (human.phone) await this.addEntry(human, human, '룸메이트', { phone: human.phone, email: null })
    const [mother] = others
    if (!mother?.phone) return
    const child = { phone: mother.phone, email: null, birthdate: new Date(this.now).toISOString().slice(0, 10) }
    await this.addEntry(human, mother, `${mother.name} 아이`, child)
  }

  private async addEntry(human: Human, other: Human, name: string, contact: Contact) {
    const { recipient } = (await this.call(human, 'POST', '/recipients', { name, ...contact })).body
    this.noteEntry(human, other, { id: recipient.id, ...contact })
  }

  private noteEntry(human: Human, other: Human, { id, phone, email, birthdate }: Contact & { id: string }) {
    const state = { isHidden: false, isDeleted: false, isChild: !!birthdate, isWrong: false, isDead: false }
    human.people.push({ id, phone, email, human: other, ...state, knew: new Set() })
  }

  /** Somebody takes up another's invitation. */
  async befriend(index: number, otherIndex: number) {
    const [human, other] = [this.humans[index], this.humans[otherIndex]]
    if (!human || !other?.phone || human === other || !this.isHere(human) || !this.isHere(other)) return
    const { code } = (await this.call(other, 'GET', '/me/invite-link')).body
    const { status, recipient } = (await this.call(human, 'POST', `/invites/${code}/accept`)).body
    if (status === 'added') this.noteEntry(human, other, { id: recipient.id, phone: other.phone, email: null })
  }

  async proveEmail(index: number) {
    const human = this.humans[index]
    if (!human?.accountId || !this.isHere(human)) return
    addEmail(this.service.service, human.accountId, human.email)
    human.hasEmail = true
  }

  /** Signs up, signs in, or comes back from a withdrawal. */
  async arrive(index: number) {
    const human = this.humans[index]
    if (!human || this.isHere(human)) return
    const { service } = this.service
    const known = human.phone ? userByPhone(service, human.phone) : userByEmail(service, human.email)
    if (!known) return this.signUp(human)
    enter(service, known.id)
    this.comeBack(human)
  }

  /** What would not go out, as they were told, doesn't go out now. */
  private comeBack(human: Human) {
    if (human.leavingSince === null) return
    human.leavingSince = null
    for (const letter of this.letters) {
      const isPassed = letter.writer === human && letter.life === human.life && letter.dueAt <= this.now
      if (isPassed && !letter.isOut && !letter.isYearly) letter.isResting = true
    }
  }

  async signOut(index: number) {
    const human = this.humans[index]
    if (!human?.accountId || !this.isHere(human)) return
    const { token, refreshToken } = this.service.service.auth.signIn(human.accountId)
    const headers = { authorization: `Bearer ${token}` }
    expect((await this.service.call('POST', '/auth/logout', undefined, headers)).status).toBeLessThan(300)
    expect((await this.service.call('GET', '/messages', undefined, headers)).status).toBe(401)
    expect((await this.service.call('POST', '/auth/refresh', { refreshToken })).status).toBe(401)
  }

  async leave(index: number, deleteDelivered: boolean) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    const answer = await this.call(human, 'POST', '/me/withdraw', { deleteDelivered, notifyGuardians: false })
    expect(answer.status).toBe(204)
    human.leavingSince = this.now
    human.deletesDelivered = deleteDelivered
  }

  async renumber(index: number) {
    const human = this.humans[index]
    if (!human?.phone || !this.isHere(human)) return
    const phone = this.newNumber()
    const { devCode } = (await this.call(human, 'POST', '/me/phone/change/request', { phone })).body
    await this.call(human, 'POST', '/me/phone/change/verify', { phone, code: devCode })
    this.strangers.push(createUser(this.service.service, { phone: human.phone }).id)
    human.formerAddresses.push(human.phone)
    human.phone = phone
  }

  async removeEmail(index: number) {
    const human = this.humans[index]
    if (!human?.hasEmail || !human.phone || !this.isHere(human)) return
    await this.call(human, 'POST', '/me/emails/remove', { email: human.email })
    this.strangers.push(createUser(this.service.service, { email: human.email }).id)
    human.formerAddresses.push(human.email)
    Object.assign(human, { email: `${this.count++}@example.com`, hasEmail: false })
  }

  /** An account that the human has made abroad gets the number, or becomes part of the one that has it. */
  async join(index: number, isUsed: boolean) {
    const human = this.humans[index]
    if (!human?.phone) return
    const email = human.hasEmail ? `${this.count++}@example.com` : human.email
    const abroad = { ...human, accountId: createUser(this.service.service, { email }).id }
    // Nothing is hidden there, and what came there is told of.
    this.messagesRead = this.service.service.db.all('select id from outbox').length
    const other = this.humans.find(each => each !== human)
    if (isUsed && other) {
      await this.addEntry(abroad, other, `${other.name} ${this.count++}`, { phone: other.phone, email: null })
    }
    // Codes to one number are half a minute apart.
    this.pass(30_000)
    const { devCode } = (await this.call(abroad, 'POST', '/me/phone/request', { phone: human.phone })).body
    const { body } = await this.call(abroad, 'POST', '/me/phone/verify', { phone: human.phone, code: devCode })
    expect(body).toMatchObject({ merged: human.accountId !== null })
    const isNew = human.accountId === null
    this.comeBack(human)
    Object.assign(human, { accountId: body.user.id, hasEmail: true })
    if (isNew) await this.settle(human)
  }

  async travel(index: number, timezone: string) {
    const human = this.humans[index]
    if (human && this.isHere(human)) await this.call(human, 'POST', '/me/timezone', { timezone })
  }

  async wish(index: number, receivePref: string) {
    const human = this.humans[index]
    if (human && this.isHere(human)) await this.call(human, 'PATCH', '/me', { receivePref })
  }

  // People

  async changeEntry(
    index: number,
    entryIndex: number,
    change: 'hide' | 'show' | 'delete' | 'restore' | 'correct' | 'mistype' | 'forget' | 'mourn' | 'double',
  ) {
    const human = this.humans[index]
    const entry = human?.people[entryIndex % human.people.length]
    if (!human || !entry || !this.isHere(human)) return
    if (change === 'double') {
      // Their former addresses would by now mean the next holders.
      const phone = entry.phone && entry.human.phone
      const email = entry.email && entry.human.email
      return this.addEntry(human, entry.human, `${entry.human.name} ${this.count++}`, { phone, email })
    }
    if (change === 'restore') {
      if ((await this.call(human, 'POST', `/recipients/${entry.id}/restore`)).status === 200) entry.isDeleted = false
    }
    if (entry.isDeleted) return
    if (change === 'hide' || change === 'show') {
      entry.isHidden = change === 'hide'
      await this.call(human, 'PATCH', `/recipients/${entry.id}/private`, { private: entry.isHidden })
    }
    if (change === 'delete') {
      entry.isDeleted = true
      await this.call(human, 'DELETE', `/recipients/${entry.id}`)
    }
    if (change === 'mourn') {
      entry.isDead = !entry.isDead
      const anniversaries = entry.isDead ? [{ id: 'a', label: '기일', date: '2020-02-05' }] : []
      await this.call(human, 'PATCH', `/recipients/${entry.id}`, { anniversaries })
    }
    const { phone, email } = entry.human
    if (change === 'correct')
      await this.changeAddress(human, entry, { phone, email: phone && !entry.email ? null : email })
    if (change === 'mistype') await this.changeAddress(human, entry, { phone: this.newNumber(), email: null })
    if (change === 'forget') await this.changeAddress(human, entry, { phone: null, email: null })
  }

  /** Where letters to an entry have found its reader: as noted, or as their account had it then. */
  private addressesOf = (entry: Entry) => {
    const { phone, email, hasEmail, formerAddresses } = entry.human
    const own = this.isKnown(entry) ? [phone, hasEmail ? email : null, ...formerAddresses] : []
    return [entry.phone, entry.email, ...own]
  }

  private async changeAddress(human: Human, entry: Entry, contact: Pick<Entry, 'phone' | 'email'>) {
    const before = this.addressesOf(entry)
    if (entry.isWrong && entry.phone) this.corrected.push(entry.phone)
    Object.assign(entry, contact, { isWrong: contact.phone !== null && contact.phone !== entry.human.phone })
    await this.call(human, 'PATCH', `/recipients/${entry.id}`, contact)
    const after = this.addressesOf(entry)
    for (const link of this.links.filter(sent => sent.entry === entry)) {
      const isSlip = this.now - link.at < SLIP_MS
      if (isSlip && after.includes(link.address)) link.isClosed = false
      if (!before.includes(link.address) || after.includes(link.address)) continue
      // Of a deleted letter nothing waits elsewhere: whoever has heard of it has the page, unless that was a slip.
      if (link.letter.isErased && link.letter.readers.get(entry.human) === 'outside')
        link.letter.readers.delete(entry.human)
      if (!isSlip) continue
      // Whoever had it can't open it any more, so that a letter which is deleted by then is nobody's.
      if (!link.letter.isErased) link.letter.told.delete(entry.human)
      expectSo([link.letter.mark, 'page of a stranger'], await this.isOpen(link.token), false)
      link.isClosed = true
    }
  }

  /** Writes to somebody whose number is mistyped or missing, and to one more of the people. */
  async slip(index: number, entryIndex: number, change: 'mistype' | 'forget', way: Way) {
    const human = this.humans[index]
    const people = human?.people.filter(({ isDeleted }) => !isDeleted) ?? []
    const [entry, other] = [people[entryIndex % people.length], people[(entryIndex + 1) % people.length]]
    if (!human || !entry || !other || !this.isHere(human)) return
    await this.changeEntry(index, human.people.indexOf(entry), change)
    this.slips.push({ index, entry })
    await this.writeTo(human, [entry, other], way, 'nothing')
  }

  /** Sees to the last slip. */
  async mend() {
    const slip = this.slips.pop()
    const place = slip ? (this.humans[slip.index]?.people.indexOf(slip.entry) ?? -1) : -1
    if (slip && place >= 0) await this.changeEntry(slip.index, place, 'correct')
  }

  /** Somebody has a number that was noted by mistake. */
  async meetStranger() {
    const phone = this.corrected.pop()
    if (phone) this.strangers.push(createUser(this.service.service, { phone }).id)
  }

  private async isOpen(token: string) {
    return (await this.service.service.http.fastify.inject(`/api/l/${token}/data`)).statusCode === 200
  }

  async block(index: number, entryIndex: number) {
    const human = this.humans[index]
    const entry = human?.people[entryIndex % human.people.length]
    if (!human || !entry || !this.isHere(human) || !entry.phone || !this.isKnown(entry) || entry.isDeleted) return
    if (entry.human === human) return
    await this.call(human, 'POST', '/blocks', { phone: entry.phone, name: entry.human.name })
    human.blocked.add(entry.human)
    // What has not come yet may still be kept back, and then never comes.
    const copies = this.copies()
    for (const letter of this.letters.filter(({ writer }) => writer === entry.human)) {
      const hasArrived = copies.some(
        copy => copy.letterId === letter.id && copy.userId === human.accountId && copy.state === 'arrived',
      )
      if (!hasArrived) letter.readers.delete(human)
    }
  }

  /** From now on letters come again; those that were kept back stay away. */
  async unblock(index: number) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    for (const { id } of (await this.call(human, 'GET', '/blocks')).body.blocks) {
      await this.call(human, 'DELETE', `/blocks/${id}`)
    }
    human.blocked.clear()
  }

  // Letters

  async write(index: number, to: number[], way: Way, extra: Extra) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    const entries = human.people.filter(entry => !entry.isDeleted && to.some(each => this.humans[each] === entry.human))
    if (entries.length > 0) await this.writeTo(human, entries, way, extra)
  }

  private async writeTo(human: Human, entries: Entry[], way: Way, extra: Extra) {
    const mark = `글${this.count++}끝`
    const dueAt = this.now + { now: 0, soon: DAY_MS, later: 40 * DAY_MS, yearly: 2 * DAY_MS }[way]
    const due = new Date(dueAt)
    const schedule = {
      now: { deliveryMode: 'live_share' },
      soon: { deliveryMode: 'scheduled_share', scheduledAt: due.toISOString() },
      later: { deliveryMode: 'scheduled_share', scheduledAt: due.toISOString() },
      yearly: {
        deliveryMode: 'after_death_yearly',
        deliveryMonth: due.getUTCMonth() + 1,
        deliveryDay: Math.min(due.getUTCDate(), 28),
        deliveryHour: 9,
      },
    }[way]
    const sound = await storeMedia(this.service.service, human.accountId ?? '', 'm4a', Buffer.from(mark))
    const { body, status } = await this.call(human, 'POST', '/messages', {
      title: mark,
      body: extra === 'seal' ? 'seal1:abc' : `${mark} 1판`,
      attachments: [{ id: 'media-0', type: 'audio', url: sound.path, duration: 1 }],
      recipients: entries.map(({ id }) => ({ id })),
      status: 'scheduled',
      ...schedule,
      ...(extra === 'gift' && { giftPackId: 'velu_100' }),
    })
    if (this.lacksNumber(human, entries, body.error)) return
    expect([status, body.error]).toEqual([200, undefined])
    const { id } = body.message
    this.letters.push({
      id,
      writer: human,
      life: human.life,
      to: entries,
      mark,
      version: 1,
      dueAt,
      isYearly: way === 'yearly',
      isErased: false,
      isOut: false,
      isResting: false,
      shared: [],
      told: new Set(),
      hiddenBy: new Set(),
      readers: new Map(),
    })
    if (extra === 'song') await this.call(human, 'POST', `/messages/${id}/music`)
    if (way === 'now') {
      const sent = await this.call(human, 'POST', `/messages/${id}/share-now`)
      const letter = this.letters.at(-1)
      if (letter && sent.status !== 200) letter.isResting = true
      if (this.lacksNumber(human, entries, sent.body.error)) return
      expect([mark, sent.status]).toEqual([mark, entries.some(this.isReached) ? 200 : 400])
    }
  }

  /** Nobody without a number can have text messages sent. */
  private lacksNumber({ phone }: Human, to: Entry[], error?: string) {
    if (error !== 'phone_required') return false
    expect([phone, to.some(entry => entry.phone && !(this.isKnown(entry) && this.isHere(entry.human)))]).toEqual([
      null,
      true,
    ])
    return true
  }

  /** Gives out the page of a letter. */
  async share(letterIndex: number) {
    const letter = this.writtenLetter(letterIndex)
    if (!letter) return
    const { url } = (await this.call(letter.writer, 'POST', `/messages/${letter.id}/share-link`)).body
    if (url) letter.shared.push(url.split('/').at(-1))
  }

  /** Throws away the last letter that came. */
  async discard(index: number) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    const [listed] = (await this.call(human, 'GET', '/memorials')).body.memorials
    if (listed) await this.call(human, 'DELETE', `/memorials/${listed.id}`)
    this.letters.find(({ mark }) => mark === listed?.title)?.readers.delete(human)
  }

  /** One of the last letters, as long as its writer can still do something with it. */
  private writtenLetter(index: number) {
    const letter = this.letters.at(-1 - index)
    const isThere = letter && !letter.isErased && this.isHere(letter.writer) && letter.life === letter.writer.life
    return isThere ? letter : null
  }

  async rewrite(letterIndex: number) {
    const letter = this.writtenLetter(letterIndex)
    if (!letter) return
    const path = `/messages/${letter.id}`
    const { message } = (await this.call(letter.writer, 'GET', path)).body
    if (message.body.startsWith('seal1:')) return
    letter.version++
    const body = `${letter.mark} ${letter.version}판`
    const answer = await this.call(letter.writer, 'PATCH', path, { body })
    if (this.lacksNumber(letter.writer, letter.to, answer.body.error)) return
    expect(answer.status).toBe(message.status === 'sent' ? 409 : 200)
  }

  /** Hides a letter that somebody has written, or the last that came to them. One of next year is another. */
  async hideLetter(index: number, isOwn: boolean) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    const path = isOwn ? 'messages' : 'memorials'
    const [listed] = (await this.call(human, 'GET', `/${path}`)).body[path]
    const letter = this.letters.find(({ mark, isYearly }) => mark === listed?.title && !isYearly)
    // Whoever has written to their own number has it twice, and hides one at a time.
    if (!letter || letter.to.some(entry => entry.human === letter.writer)) return
    await this.call(human, 'PATCH', `/${path}/${listed.id}/private`, { private: true })
    letter.hiddenBy.add(human)
  }

  /** Changes whom a letter is for that still waits, or sends it before its day. */
  async change(letterIndex: number, to: number | null) {
    const letter = this.writtenLetter(letterIndex)
    if (!letter || letter.isYearly || letter.isOut) return
    const { writer, id } = letter
    const [entry] = writer.people.filter(({ isDeleted, human }) => !isDeleted && human === this.humans[to ?? -1])
    if (entry) {
      const { status } = await this.call(writer, 'PATCH', `/messages/${id}`, { recipients: [{ id: entry.id }] })
      if (status === 200) letter.to = [entry]
    } else if (to === null) {
      const { status } = await this.call(writer, 'POST', `/messages/${id}/share-now`)
      if (status === 200) letter.isResting = false
    }
  }

  /** Orders a song for a letter that is there already. */
  async sing(letterIndex: number) {
    const letter = this.writtenLetter(letterIndex)
    if (!letter) return
    await this.call(letter.writer, 'POST', `/messages/${letter.id}/music`)
  }

  /** Only those keep it who have heard of it. */
  private takeAway(letter: Letter) {
    letter.isErased = true
    for (const human of letter.readers.keys()) if (!letter.told.has(human)) letter.readers.delete(human)
  }

  async erase(letterIndex: number) {
    const letter = this.writtenLetter(letterIndex)
    if (!letter) return
    await this.call(letter.writer, 'DELETE', `/messages/${letter.id}`)
    this.takeAway(letter)
  }

  /** Reads everything, with a heart, and takes what was given. */
  async open(index: number) {
    const human = this.humans[index]
    if (!human || !this.isHere(human)) return
    for (const { id } of (await this.call(human, 'GET', '/memorials')).body.memorials) {
      await this.call(human, 'GET', `/memorials/${id}`)
      await this.call(human, 'POST', `/memorials/${id}/like`, { reaction: 'heart' })
    }
    for (const { id } of (await this.call(human, 'GET', '/me/velu-gifts/pending')).body.gifts)
      await this.call(human, 'POST', `/me/velu-gifts/${id}/claim`)
  }

  // Time

  async wait(ms: number) {
    this.pass(ms)
    // What was due first can make other things due.
    for (const _ of [1, 2]) await this.service.service.tick.run()
    this.isSettled = true
  }

  async off(ms: number) {
    await this.switchOff(ms)
    // Nobody could come back meanwhile.
    if (ms >= DAY_MS) for (const human of this.humans) if (human.leavingSince) human.leavingSince += ms
    await this.wait(0)
  }

  // What is so

  private copies = () =>
    this.service.service.db.all<ReceivedRow>('select * from received where letterId is not null order by arrivedAt')

  /** An account whose days of grace are over is gone, with all that was in it. */
  private forget(human: Human) {
    for (const other of this.humans) {
      const standing = ({ isDeleted, isHidden, isDead }: Entry) =>
        (isHidden ? 2 : 0) - (isDeleted ? 4 : 0) - (isDead ? 1 : 0)
      const known = other.people.filter(entry => entry.human === human && this.isKnown(entry))
      const [owner] = known.sort((a, b) => standing(b) - standing(a))
      if (owner && !owner.isDead) owner.knew.add(human.life)
    }
    for (const letter of this.letters) {
      if (letter.writer === human && letter.life === human.life) {
        if (human.deletesDelivered) letter.readers.clear()
        this.takeAway(letter)
      }
      if (letter.readers.get(human) === 'inside') letter.readers.delete(human)
    }
    Object.assign(human, {
      accountId: null,
      leavingSince: null,
      formerAddresses: [],
      hasEmail: false,
      people: [],
      blocked: new Set(),
    })
    human.life++
  }

  private noteWhatWentOut() {
    const { db } = this.service.service
    for (const letter of this.letters.filter(({ isErased }) => !isErased)) {
      const row = db.one<{ data: { status: string; deliveryRewardAt?: string } }>(
        'select data from letters where id = ?',
        letter.id,
      )
      const isOut = letter.isYearly ? !!row?.data.deliveryRewardAt : row?.data.status === 'sent'
      const { writer, to } = letter
      if (isOut && !letter.isOut) {
        letter.isOut = true
        for (const { human } of to.filter(entry => !entry.isDead && (!letter.isYearly || this.isReached(entry))))
          if (!human.blocked.has(writer)) letter.readers.set(human, 'outside')
      }
      if (letter.isYearly) continue
      const isDue = this.isSettled && letter.dueAt <= this.now && this.isHere(writer)
      if (isDue && !isOut && to.every(({ isDead }) => isDead)) letter.isResting = true
      const shouldBeOut = isDue && !letter.isResting && to.some(this.isReached)
      expect([letter.mark, isOut || !shouldBeOut, isOut && letter.isResting]).toEqual([letter.mark, true, false])
    }
  }

  private checkCopies() {
    const copies = this.copies()
    for (const letter of this.letters) {
      const mine = copies.filter(({ letterId }) => letterId === letter.id)
      for (const human of new Set(letter.to.map(entry => entry.human))) {
        const theirs = mine.filter(({ personId }) =>
          letter.to.some(entry => entry.id === personId && entry.human === human),
        )
        const placeOf = ({ userId, address }: ReceivedRow) => userId ?? address
        const places = [null, human.accountId, human.phone, human.email, ...letter.to.map(({ phone }) => phone)]
        for (const copy of theirs) expect(places).toContain(placeOf(copy))
        const isSlip = ({ address }: ReceivedRow) =>
          letter.to.some(({ isWrong, phone }) => isWrong && phone === address)
        const hasHeard = theirs.some(
          copy => copy.state === 'arrived' || (copy.userId === null && copy.address !== null && !isSlip(copy)),
        )
        if (!letter.isErased && hasHeard) letter.told.add(human)
        // What its writer has taken away is news to nobody.
        const isTakenAway = letter.isErased && letter.life === letter.writer.life
        expectSo([letter.mark, human.name, 'hears of it'], isTakenAway && hasHeard && !letter.told.has(human), false)
        const isTwice = theirs.some(copy =>
          theirs.some(other => {
            const ms = Date.parse(copy.data.createdAt) - Date.parse(other.data.createdAt)
            const isOtherYear = letter.isYearly && Math.abs(ms) > HALF_A_YEAR_MS
            return copy !== other && placeOf(copy) && placeOf(copy) === placeOf(other) && !isOtherYear
          }),
        )
        const isMissing = letter.readers.has(human) && theirs.length === 0
        expectSo([letter.mark, human.name], { isTwice, isMissing }, { isTwice: false, isMissing: false })
        const isInside = theirs.some(({ userId }) => userId !== null)
        if (letter.readers.has(human)) letter.readers.set(human, isInside ? 'inside' : 'outside')
      }
      for (const { data } of mine) {
        expect(new Set(JSON.stringify(data).match(/\d+판/g)).size).toBeLessThanOrEqual(1)
        const files = [data.voiceUrl, data.musicUrl].filter(url => typeof url === 'string')
        const isThere = (url: string) => existsSync(mediaFile(this.service.service, url))
        expectSo([letter.mark, 'files'], files.every(isThere), true)
      }
    }
  }

  /** Whether a letter that somebody got is hidden from them with its writer. */
  private isFromHidden({ writer, life }: Letter, human: Human) {
    if (writer === human) return false
    const known = human.people.filter(
      entry =>
        entry.human === writer &&
        !entry.isChild &&
        (entry.knew.has(life) || (writer.life === life && this.isKnown(entry))),
    )
    const listed = known.filter(entry => !entry.isDeleted)
    return (listed.length > 0 ? listed : known).some(entry => entry.isHidden && (!entry.isDead || entry.knew.has(life)))
  }

  /** The marks that somebody may see while private view is locked. */
  private seenBy(human: Human) {
    const written = this.letters.filter(
      ({ writer, life, to }) => writer === human && life === human.life && !to.some(entry => entry.isHidden),
    )
    const received = this.letters.filter(
      letter => letter.to.some(entry => entry.human === human) && letter.isOut && !this.isFromHidden(letter, human),
    )
    return [...written, ...received].filter(({ hiddenBy }) => !hiddenBy.has(human)).map(({ mark }) => mark)
  }

  /** A page that its writer gave out ends with the letter, and that of a reader stays. */
  private async checkPages() {
    for (const { mark, shared, isErased } of this.letters)
      for (const token of shared) expectSo([mark, 'shared'], await this.isOpen(token), !isErased)
    for (const { token, letter, entry, isClosed } of this.links) {
      if (!letter.readers.has(entry.human) || entry.isWrong || isClosed) continue
      expectSo([letter.mark, entry.human.name, 'page'], await this.isOpen(token), true)
    }
  }

  private noteLink({ address, at, data }: Sent) {
    const token = data.text.match(/\/l\/(\S+)/)?.[1]
    // A yearly letter has one page at each address.
    if (this.links.some(sent => sent.token === token)) return
    const link = linkBehind(this.service.service.db, 'letter', token)
    const letter = this.letters.find(({ id }) => id === link?.subjectId)
    const entry = letter?.to.find(({ id }) => id === link?.data?.personId)
    if (token && letter && entry) {
      this.links.push({ token, letter, entry, address, at: Date.parse(at), isClosed: false })
    }
  }

  private async checkSecrets() {
    const expectNoMore = (who: string, text: string, seen: string[]) =>
      expect([who, [...marksIn(text)].filter(mark => !seen.includes(mark))]).toEqual([who, []])
    for (const human of this.humans.filter(this.isHere)) {
      const seen = this.seenBy(human)
      for (const path of ['/memorials', '/messages', '/me/velu-gifts', '/me/point-transactions', '/me/home-banners']) {
        const { body } = await this.call(human, 'GET', path, undefined, false)
        expectNoMore(`${human.name} ${path}`, JSON.stringify(body), seen)
      }
    }
    for (const id of this.strangers) {
      const { body } = await this.callAs(id, 'GET', '/memorials')
      expectNoMore('a stranger', JSON.stringify(body), [])
    }
    const { db } = this.service.service
    const messages = db.all<Sent>('select * from outbox order by rowid limit -1 offset ?', this.messagesRead)
    this.messagesRead += messages.length
    for (const message of messages) this.noteLink(message)
    for (const { userId, data } of messages) {
      const human = this.humans.find(({ accountId }) => accountId === userId)
      expectNoMore(`${human?.name} locked`, `${data.title} ${data.text}`, human ? this.seenBy(human) : [])
    }
  }

  async check() {
    const { db } = this.service.service
    for (const human of this.humans.filter(({ accountId }) => accountId)) {
      const isGone = !db.one('select id from users where id = ?', human.accountId)
      expect(isGone).toBe(human.leavingSince !== null && this.now - human.leavingSince >= GRACE_MS)
      if (isGone) this.forget(human)
    }
    this.noteWhatWentOut()
    this.isSettled = false
    this.checkCopies()
    await this.checkSecrets()
    await this.checkPages()
    expect(db.all('select id from users where ml <> (select sum(amount) from ledger where userId = users.id)')).toEqual(
      [],
    )
  }
}

const { boolean, constantFrom, nat } = fc
const event = eventsOf<Life>()
const somebody = nat(NAMES.length - 1)
const letter = nat(3)
const span = constantFrom(3000, 10_000, 10 * HOUR_MS, 2 * DAY_MS, 2 * DAY_MS, 31 * DAY_MS, 31 * DAY_MS, 350 * DAY_MS)

const ENTRY_CHANGES = [
  'hide',
  'show',
  'delete',
  'restore',
  'correct',
  'correct',
  'mistype',
  'forget',
  'mourn',
  'double',
] as const

const anyEvent = fc.oneof(
  event(
    16,
    'write',
    somebody,
    fc.subarray([...NAMES.keys()], { minLength: 1 }),
    constantFrom('now', 'soon', 'later', 'yearly', 'yearly'),
    constantFrom('nothing', 'gift', 'song', 'song', 'seal'),
  ),
  event(20, 'wait', span),
  event(2, 'off', span),
  event(12, 'changeEntry', somebody, nat(5), constantFrom(...ENTRY_CHANGES)),
  event(3, 'befriend', somebody, somebody),
  event(4, 'renumber', somebody),
  event(4, 'proveEmail', somebody),
  event(2, 'removeEmail', somebody),
  event(3, 'join', somebody, boolean()),
  event(6, 'leave', somebody, boolean()),
  event(6, 'arrive', somebody),
  event(3, 'block', somebody, nat(5)),
  event(2, 'unblock', somebody),
  event(6, 'travel', somebody, constantFrom(...ZONES)),
  event(3, 'wish', somebody, constantFrom('all', 'all', 'contacts', 'scheduled', 'none')),
  event(8, 'rewrite', letter),
  event(4, 'change', letter, fc.option(somebody, { freq: 2 })),
  event(4, 'sing', letter),
  event(3, 'hideLetter', somebody, boolean()),
  event(6, 'erase', letter),
  event(4, 'share', letter),
  event(2, 'discard', somebody),
  event(1, 'signOut', somebody),
  event(8, 'slip', somebody, nat(6), constantFrom('mistype', 'mistype', 'forget'), constantFrom('now', 'now', 'soon')),
  event(10, 'mend'),
  event(3, 'meetStranger'),
  event(3, 'open', somebody),
)

test(
  'letters find their people, and nobody else, whatever happens between them',
  async () => {
    const logged = jest.spyOn(console, 'error').mockImplementation(() => {})
    await playLives(anyEvent, LIVES, async events => {
      const life = new Life()
      logged.mockClear()
      try {
        await life.begin()
        for (const { play } of events) {
          await play(life)
          await life.check()
          expect(logged.mock.calls).toEqual([])
        }
      } finally {
        await life.end()
      }
    })
  },
  LIVES_LIMIT_MS,
)

/*
 * Checks who can still read a letter after its writer deletes it, corrects a contact or leaves.
 * Each test sends through the API, keeps the link that went out, makes the change and then looks
 * from the reader's side: at the link, without signing in, or at the mailbox of whoever signs in
 * with a number. The order of steps and the days between them decide the outcome, since a
 * correction after three days closes a link and one after twenty does not.
 */
import { removeAccount } from '@/server/account/accounts'
import { DAY_S, linkTo, textsTo } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { addEmail, changePhone, type Member, mailbox, member, personOf, send } from '@/server/testMembers'

// What a writer takes away nobody gets any more, and what a reader was told of stays theirs.

const [WRITER, WRONG, RIGHT, OTHER] = ['01011112222', '01033334444', '01055556666', '01077778888']
const MAIL = 'jeonga@example.com'

let service: TestService
let writer: Member
beforeEach(async () => {
  service = await testService()
  writer = await member(service, WRITER, '보람')
})
afterEach(() => service.close())

const isOpen = async (url: string) => (await fetch(url)).status === 200
/**
 * Callers don't look at the answer of this or of `erase`, so a refused call shows up in a later
 * expectation at the earliest.
 */
const change = (person: { id: string }, fields: object) => writer.call('PATCH', `/recipients/${person.id}`, fields)
const erase = (message: { id: string }) => writer.call('DELETE', `/messages/${message.id}`)

test.each([
  ['a number was mistyped', { phone: WRONG }, { phone: RIGHT }],
  ['a number was mistyped long ago', { phone: WRONG }, { phone: RIGHT }, 200],
  ['there was no contact', {}, { phone: RIGHT }],
  ['a mail address was mistyped', { email: 'jeonga@example.con' }, { email: null, phone: RIGHT }],
])('a deleted letter goes to nobody once the right number is noted where %s', async (_, contact, right, days = 1) => {
  // The second person has a working number throughout. Their copy proves that the letter did go
  // out, so the empty mailboxes of the others mean something.
  const people = [
    await personOf(writer, { name: '정아', ...contact }),
    await personOf(writer, { name: '하나', phone: OTHER }),
  ]
  const { message } = (await send(writer, people, { title: '서운했던 일' })).body
  await service.wait(days * DAY_S)
  await erase(message)
  // The correction comes after the deletion: noting a new number would otherwise be a reason to
  // send the letter there.
  if (people[0]) await change(people[0], right)
  expect(textsTo(service, RIGHT)).toEqual([])
  for (const phone of [RIGHT, WRONG]) expect(await mailbox(await service.signIn(phone))).toEqual([])
  expect(await mailbox(await service.signIn(OTHER))).toMatchObject([{ title: '서운했던 일' }])
})

test('a deleted letter that was held back doesn’t come once its reader wants letters', async () => {
  const reader = await service.signIn(RIGHT)
  await reader.call('PATCH', '/me', { receivePref: 'none' })
  const { message } = (await send(writer, [await personOf(writer, { name: '정아', phone: RIGHT })])).body
  // Deleted while it is still held back. The change to 'all' is the moment at which a held letter
  // would be handed over.
  await erase(message)
  await reader.call('PATCH', '/me', { receivePref: 'all' })
  expect(await mailbox(reader)).toEqual([])
})

test('whoever wants no letters and was mailed the page of one keeps it once the address is known as theirs', async () => {
  const reader = await service.signIn(RIGHT)
  await reader.call('PATCH', '/me', { receivePref: 'none' })
  const people = [
    await personOf(writer, { name: '정아', phone: RIGHT }),
    await personOf(writer, { name: '정아 회사', email: MAIL }),
  ]
  const { message } = (await send(writer, people)).body
  // The address becomes the reader's after the letter was mailed. Their wish for no letters then
  // covers it too, but must not close a page they were already sent.
  await addEmail(reader.call, MAIL)
  await erase(message)
  expect(await isOpen(linkTo(service, MAIL, 'l'))).toBe(true)
})

test.each([
  ['corrected', { phone: RIGHT }],
  ['taken away', { phone: null }],
])('a stranger’s link closes when the number is %s within days', async (_, correction) => {
  const friend = await personOf(writer, { name: '정아', phone: WRONG })
  await send(writer, [friend])
  // Taken before the correction and seen open first, so that the closed link below is an effect of
  // the change.
  const strangers = linkTo(service, WRONG, 'l')
  expect(await isOpen(strangers)).toBe(true)
  await service.wait(3 * DAY_S)
  await change(friend, correction)
  expect(await isOpen(strangers)).toBe(false)
  expect(await mailbox(await service.signIn(WRONG))).toEqual([])
  // A number that is taken away leaves nobody new to send to, so just the corrected one has a link
  // to look for.
  if (correction.phone) expect(await isOpen(linkTo(service, RIGHT, 'l'))).toBe(true)
})

test.each([
  [
    'mistyped and put right again',
    async (friend: { id: string }) => {
      // Clearing the address as well cuts the friend's last tie to the reader, until the right
      // number restores it.
      await change(friend, { phone: WRONG, email: null })
      await change(friend, { phone: RIGHT })
    },
  ],
  ['changed by the reader', async () => changePhone(await service.signIn(RIGHT), OTHER)],
])('the link that a reader without the app was sent is open once their number was %s', async (_, happen) => {
  const reader = await service.signIn(RIGHT)
  await addEmail(reader.call, MAIL)
  await reader.call('POST', '/auth/logout')
  const friend = await personOf(writer, { name: '정아', email: MAIL })
  await send(writer, [friend])
  await service.wait(DAY_S)
  // The letter was addressed to the mail address, yet the link is looked up by number: the address
  // belongs to an account with that number.
  const link = linkTo(service, RIGHT, 'l')
  expect(await isOpen(link)).toBe(true)
  await happen(friend)
  expect(await isOpen(link)).toBe(true)
})

test('whoever signs up with the link that they were sent keeps it when they take another number within days', async () => {
  const friend = await personOf(writer, { name: '정아', phone: RIGHT })
  await send(writer, [friend])
  const link = linkTo(service, RIGHT, 'l')
  await changePhone(await service.signIn(RIGHT), OTHER)
  // To the writer's list this looks like the correction of a mistyped number, which would close
  // the link. It stays open because the person who got it signed up and took the new number
  // themselves.
  await change(friend, { phone: OTHER })
  expect(await isOpen(link)).toBe(true)
})

test('whoever has another number after weeks keeps the link that came to the old one', async () => {
  const friend = await personOf(writer, { name: '정아', phone: WRONG })
  const { message } = (await send(writer, [friend])).body
  await service.wait(20 * DAY_S)
  await change(friend, { phone: RIGHT })
  const links = [linkTo(service, WRONG, 'l'), linkTo(service, RIGHT, 'l')]
  // The new number gets a link of its own, and both outlive the deletion.
  expect(new Set(links).size).toBe(2)
  await erase(message)
  for (const link of links) expect(await isOpen(link)).toBe(true)
})

test.each([
  ['its letter', (message: { id: string }) => erase(message)],
  ['its writer’s account', async () => removeAccount(service.service, writer.user.id)],
])('a link that was given out ends with %s, and that of a reader does not', async (_, end) => {
  const { message } = (await send(writer, [await personOf(writer, { name: '정아', phone: RIGHT })])).body
  const { url } = (await writer.call('POST', `/messages/${message.id}/share-link`)).body
  expect(await isOpen(url)).toBe(true)
  await end(message)
  // Both links show the same letter. The one the writer handed out depends on the letter and the
  // account, while the reader's own remains.
  expect([await isOpen(url), await isOpen(linkTo(service, RIGHT, 'l'))]).toEqual([false, true])
})

test.each([
  ['the number that was mistyped', WRONG, { phone: RIGHT }],
  ['their old number', RIGHT, {}],
])(
  'a letter to somebody who has died since goes to no stranger who gets %s, even once its writer has left',
  async (_, phone, correction) => {
    const friend = await personOf(writer, { name: '정아', phone })
    await send(writer, [friend])
    // The label means the anniversary of a death, which marks the friend as dead before the number
    // is corrected.
    await change(friend, { anniversaries: [{ id: 'a', label: '기일', date: '2026-11-30' }] })
    await change(friend, correction)
    removeAccount(service.service, writer.user.id)
    // Whoever signs in now is taken for a new holder of the number. In the second case the contact
    // was never wrong, so the noted death alone keeps the letter from them.
    expect(await mailbox(await service.signIn(phone))).toEqual([])
  },
)

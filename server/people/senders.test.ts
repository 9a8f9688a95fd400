/*
 * Checks to whom among a reader's people a letter is ascribed when several of them share one
 * number and therefore one account. 수진 reads; the others write from the account with the shared
 * number while she notes people, deaths and corrections in between. `write` sends a letter at the
 * current time of the test clock, and `writers` then tells under whose name each one lies. The
 * order of writing, waiting and noting is what each test is about, so its steps can't be swapped.
 * The last test does without entries and compares the ids of the senders.
 */
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Recipient } from '@/domain/records/people/recipient'
import { removeAccount } from '@/server/account/accounts'
import { DAY_S } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { changePhone, type Member, mailbox, member, personOf, save, send } from '@/server/testMembers'

const [SUJIN, SHARED, NEW, OTHER] = ['01011112222', '01033334444', '01055556666', '01077778888']
/**
 * Father and mother have the same number and differ in gender, which is compared with that of the
 * account to find the likelier owner.
 */
const FATHER = { name: '아버지', relation: '아버지', gender: 'male', phone: SHARED }
const MOTHER = { name: '엄마', relation: '어머니', gender: 'female', phone: SHARED }
/**
 * Replaces the whole list of anniversaries, so an empty list takes the death back.
 */
const died = (date: string) => ({ anniversaries: [{ id: 'a', label: '기일', date }] })

let service: TestService
let sujin: Member
beforeEach(async () => {
  service = await testService()
  sujin = await member(service, SUJIN, '수진')
})
afterEach(() => service.close())

const change = ({ id }: Recipient, fields: object) => sujin.call('PATCH', `/recipients/${id}`, fields)
const write = async (writer: Member, title: string, fields: object = {}) => {
  // Uses the writer's first entry if there is one, so 수진 is noted once however many letters
  // follow.
  const [known] = (await writer.call('GET', '/recipients')).body.recipients
  // A minute before and after keeps a letter clearly apart from whatever the test changes around
  // it, and gives the letters a definite order.
  await service.wait(60)
  await send(writer, [known ?? (await personOf(writer, { name: '수진', phone: SUJIN }))], { title, ...fields })
  await service.wait(60)
}
/**
 * Oldest first, so the expected lists read in the order of events.
 */
const letters = async (): Promise<Memorial[]> => (await mailbox(sujin)).toReversed()
/** By whom each letter is, among the reader's people. */
const writers = async () => {
  const people: Recipient[] = (await sujin.call('GET', '/recipients')).body.recipients
  return (await letters()).map(({ title, senderId, isByOthers }) => {
    // Stays undefined if the sender is none of her people. A letter by others carries the name of
    // the entry with '계정' after it, as '아버지 계정'.
    const name = people.find(({ id }) => id === senderId)?.name
    return [title, isByOthers ? `${name} 계정` : name]
  })
}
/**
 * The text of the newest push to the reader. Messages to others are passed over.
 */
const lastPush = () => service.service.outbox.latest(1000).find(({ userId }) => userId === sujin.user.id)?.data.text

test('what is written on the phone of a dead father is by others, and by his widow once she is noted', async () => {
  const father = await personOf(sujin, FATHER)
  const phone = await member(service, SHARED, '김철수')
  await phone.call('PATCH', '/me', { gender: 'male' })
  await write(phone, '살아서')
  await service.wait(DAY_S)
  await change(father, died('2026-12-02'))
  await write(phone, '가족이', { giftPackId: 'velu_100' })
  expect(lastPush()).toBe('아버지 계정에서 벨루 100ml를 선물했어요')
  const mother = await personOf(sujin, MOTHER)
  await write(phone, '엄마가')
  expect(lastPush()).toBe('엄마가 보낸 “엄마가”')
  // Looks for the hint about an unread letter in what is proposed for one person. The letter of
  // the family must show up for neither parent, though it came from the same account.
  const unreadOf = async ({ id }: Recipient) =>
    (await sujin.call('GET', `/recipients/${id}/next-actions`)).body.actions.find(
      ({ kind }: { kind: string }) => kind === 'unread_letter',
    )?.sub
  expect([await unreadOf(father), await unreadOf(mother)]).toEqual(['‘살아서’', '‘엄마가’'])

  // Hers stay hers when she has died, too, and when the account is gone.
  await change(mother, died('2026-12-03'))
  removeAccount(service.service, phone.user.id)
  expect(await writers()).toEqual([
    ['살아서', '아버지'],
    ['가족이', '아버지 계정'],
    ['엄마가', '엄마'],
  ])
})

test('what came while a father was noted as dead by mistake lies with his letters once that is corrected', async () => {
  const father = await personOf(sujin, FATHER)
  const phone = await member(service, SHARED, '김철수')
  await service.wait(1.7 * DAY_S) // the third has just begun in Korea, and nowhere else
  // The day of death is the one that has just begun, so a letter from the same day already counts
  // as written by others.
  await change(father, died('2026-12-03'))
  await write(phone, '하나')
  expect(await writers()).toEqual([['하나', '아버지 계정']])
  // The letter itself isn't touched between the two readings, so whose it is must follow the
  // corrected entry.
  await change(father, { anniversaries: [] })
  expect(await writers()).toEqual([['하나', '아버지']])
})

test('what a father had written before his death is his, however late it comes', async () => {
  const father = await personOf(sujin, FATHER)
  const phone = await member(service, SHARED, '김철수')
  // Holds both letters back until the death has been noted. They then arrive together, and nothing
  // but the time of writing can tell them apart.
  await sujin.call('PATCH', '/me', { receivePref: 'none' })
  await write(phone, '살아서')
  await service.wait(3 * DAY_S)
  await write(phone, '가족이')
  await change(father, died('2026-12-03'))
  await sujin.call('PATCH', '/me', { receivePref: 'all' })
  // Sorted, since the order in which held letters are let through isn't what is tested.
  expect((await writers()).sort()).toEqual([
    ['가족이', '아버지 계정'],
    ['살아서', '아버지'],
  ])
})

test('of two who have shared a phone, and have both died, each keeps their letters', async () => {
  const known = [await personOf(sujin, FATHER), await personOf(sujin, MOTHER)]
  const phone = await member(service, SHARED, '김영희')
  await phone.call('PATCH', '/me', { gender: 'female' })
  await write(phone, '하나')
  // Both deaths are noted after the letter was written. The account is a woman's, so the letter
  // has to stay with the mother and not pass to the father.
  for (const person of known) await change(person, died('2026-12-05'))
  expect(await writers()).toEqual([['하나', '엄마']])
})

test('what a mother has written stays hers when her daughter has her phone, also what was still to come', async () => {
  const mother = await personOf(sujin, MOTHER)
  const phone = await member(service, SHARED, '김영희')
  await phone.call('PATCH', '/me', { gender: 'female' })
  await write(phone, '살아서')
  // Nine days from now, which is after the mother's death and after the sister is noted under the
  // same number.
  const scheduledAt = new Date(service.now().getTime() + 9 * DAY_S * 1000).toISOString()
  // Can't be empty, as the letter before it has made `write` note 수진.
  const known = (await phone.call('GET', '/recipients')).body.recipients
  await save(phone, known, { title: '생일에', deliveryMode: 'scheduled_share', scheduledAt })
  await service.wait(2 * DAY_S)
  await change(mother, died('2026-12-02'))
  // The same gender as the mother, so gender can't decide here: what makes the sister the writer
  // is that the mother is dead by then.
  await personOf(sujin, { name: '언니', relation: '언니', gender: 'female', phone: SHARED })
  await write(phone, '언니가')
  // Eleven days have passed with this, so the letter planned for the ninth has come. It was
  // written by the mother and must carry her name.
  await service.wait(9 * DAY_S)
  expect(lastPush()).toBe('엄마가 보낸 “생일에”')
  expect(await writers()).toEqual([
    ['살아서', '엄마'],
    ['언니가', '언니'],
    ['생일에', '엄마'],
  ])
})

test('the letters of a stranger lie together, but not those that a block keeps unnamed', async () => {
  const stranger = await member(service, SHARED, '민수')
  await write(stranger, '하나')
  // Number and name both change while the account stays, so its letters must still lie together.
  // The other 민수 has the same name but another account.
  await changePhone(stranger, NEW)
  await stranger.call('PATCH', '/me', { name: '김민수' })
  await write(stranger, '둘')
  await write(await member(service, OTHER, '민수'), '남')
  await stranger.call('POST', '/blocks', { name: '수진', phone: SUJIN })
  await write(stranger, '차단하고')
  // In the order of writing: before the change, after it, from the namesake, and after the block.
  const [first, renamed, namesake, unnamed] = (await letters()).map(({ senderId }) => senderId)
  expect(renamed).toBe(first)
  // `renamed` is left out, being equal to `first`. Three different ids mean that the letter after
  // the block can't be matched with the earlier ones.
  expect(new Set([first, namesake, unnamed]).size).toBe(3)
})

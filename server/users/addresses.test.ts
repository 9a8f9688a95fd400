/*
 * Follows what is meant for somebody whose phone number changes hands: Minsu has noted his mother
 * under OLD, she moves to NEW, and OLD may go to a stranger. The table runs its cases through the
 * same steps, with `before` ahead of the move and `after` once the stranger has joined, then
 * counts what both get. The tests below it cover hidden, shared and later noted numbers, and the
 * last group corrects a number that was wrong from the start. Results are read from mailboxes,
 * pages and the texts sent.
 */
import {
  answerAsGuardian,
  DAY_S,
  HOUR_S,
  linkTo,
  nameGuardians,
  passAway,
  staySilent,
  textsTo,
} from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { changePhone, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'

const [MINSU, OLD, NEW, JISU] = ['01011112222', '01033334444', '01055556666', '01099998888']

let service: TestService
let minsu: Member
let mother: Member
let person: { id: string }
beforeEach(async () => {
  service = await testService()
  minsu = await member(service, MINSU, '민수')
  mother = await member(service, OLD, '김영희')
  // Noted before any handover, so her later one has a higher id than this person's `phoneNoted`,
  // and that leads from OLD to her account.
  person = await personOf(minsu, { name: '엄마', phone: OLD })
})
afterEach(() => service.close())

/**
 * Tests that count with this rely on `send` using this title when they pass none.
 */
const letterTo = async (user: Member) =>
  (await mailbox(user)).filter(({ title }: { title: string }) => title === '안녕')
/**
 * Reads the service's clock, which starts at a fixed date and moves only when told to; the real
 * time would not match it.
 */
const inADay = () => new Date(service.now().getTime() + DAY_S * 1000).toISOString()
/**
 * A function, because `minsu` and `person` are set anew before each test.
 */
const guardian = () => nameGuardians(minsu, [person])
const notices = async (user: Member) => (await user.call('GET', '/notice-shares')).body.noticeShares
/**
 * The closing slash in a link's path matters: '/api/l/' doesn't match the '/api/lg/' of a will.
 */
const heard = (address: string, of: string) => textsTo(service, address).filter(text => text.includes(of)).length

/** What the mother and her number's next holder get of something. */
type Got = (user: Member, address: string) => Promise<number> | number

// Everybody who finds somebody by an address that was noted earlier.
test.each<[string, { before?: () => Promise<unknown>; after?: () => Promise<unknown>; got: Got }]>([
  ['a letter', { after: () => send(minsu, [person]), got: async user => (await letterTo(user)).length }],
  [
    'a letter that waited for its day',
    {
      // Saved while the mother holds OLD but due only in `after`, when the stranger has it.
      before: () => save(minsu, [person], { deliveryMode: 'scheduled_share', scheduledAt: inADay() }),
      after: () => service.wait(DAY_S),
      got: async user => (await letterTo(user)).length,
    },
  ],
  [
    "a guardian's question",
    { before: guardian, after: () => staySilent(service), got: (_, address) => heard(address, '/api/g/') },
  ],
  [
    'the will',
    {
      before: async () => {
        await guardian()
        await minsu.call('PUT', `/legacy/wills/${person.id}`, { willText: '고마웠어요' })
        await minsu.call('PATCH', '/legacy', { willReaders: [person.id] })
      },
      // The mother is guardian as well as reader, so the death goes through the number where she
      // is asked now.
      after: () => passAway(service, NEW),
      got: (_, address) => heard(address, '/api/lg/'),
    },
  ],
  [
    'the list of whom to tell of a death',
    {
      before: async () => {
        await guardian()
        await minsu.call('POST', '/notify-contacts', { name: '은사님', phone: '01077777777' })
        await minsu.call('POST', '/guardians/share-notice-list')
      },
      // Needs no `after`: the list was shared before the move.
      got: async user => (await notices(user)).length,
    },
  ],
  [
    'the funeral notice',
    {
      before: async () => {
        await nameGuardians(minsu, [await personOf(minsu, { name: '지수', phone: JISU })])
        await minsu.call('POST', '/notify-contacts', { name: '엄마', phone: OLD })
        // Else she hears with the other people.
        await minsu.call('DELETE', `/recipients/${person.id}`)
      },
      // The order counts: the silence brings Jisu the link, and the same link then takes first the
      // death, then the notice.
      after: async () => {
        await staySilent(service)
        const link = linkTo(service, JISU, 'g')
        await answerAsGuardian(link, 'died')
        await answerAsGuardian(link, 'notice')
      },
      got: (_, address) => heard(address, '별세하셨기에'),
    },
  ],
  [
    'an invitation to the number',
    {
      before: () => minsu.call('GET', `/recipients/${person.id}/invite`),
      // The token is cut out of the text message, and each user opens that same invitation:
      // 'ready' counts as 1, any other status as 0.
      got: async user => {
        const { preview } = (await minsu.call('GET', `/recipients/${person.id}/invite`)).body
        const { status } = (await user.call('GET', `/invites/${preview.sms.text.match(/\/i\/(\w+)/)[1]}`)).body
        return Number(status === 'ready')
      },
    },
  ],
  [
    'the block of a person',
    {
      // By now OLD is the stranger's, so the number alone would point to them. The block must
      // still hit the mother, whom Minsu had noted before.
      after: () => minsu.call('POST', '/blocks', { phone: OLD, name: '엄마' }),
      // Here the letter goes the other way, to Minsu. The sender's id as title tells the two
      // senders apart, and a letter that is missing counts as 1.
      got: async user => {
        const title = user.user.id
        await send(user, [await personOf(user, { name: '민수', phone: MINSU })], { title })
        return Number(!(await mailbox(minsu)).some((letter: { title: string }) => letter.title === title))
      },
    },
  ],
])('%s follows the mother to her new number, and its next holder gets nothing', async (_, { before, after, got }) => {
  await before?.()
  await changePhone(mother, NEW)
  // Only after the move: signing in with OLD earlier would open the mother's own account.
  const stranger = await member(service, OLD, '낯선 이')
  await after?.()
  expect([await got(mother, NEW), await got(stranger, OLD)]).toEqual([1, 0])
})

test('what users have written to themselves stays their own under a new number', async () => {
  await send(mother, [{ id: 'self' }])
  await changePhone(mother, NEW)
  expect(await letterTo(mother)).toMatchObject([{ senderId: 'self' }])
})

test('a shared list offers the guardian no number that has a new holder', async () => {
  await guardian()
  await minsu.call('POST', '/notify-contacts', { name: '이모', phone: OLD })
  await minsu.call('POST', '/guardians/share-notice-list')
  const page = async () => (await fetch(`${service.address}/api/n/${(await notices(mother))[0].token}`)).text()
  expect(await page()).toContain(`sms:${OLD}`)
  // Giving OLD up is enough to drop it from the page. NEW must not stand in for it, as that would
  // hand out the mother's number as the aunt's.
  await changePhone(mother, NEW)
  expect(await page()).not.toMatch(new RegExp(`${OLD}|${NEW}`))
})

test('whoever notes the number only now means its new holder', async () => {
  await changePhone(mother, NEW)
  const stranger = await member(service, OLD, '낯선 이')
  await send(minsu, [await personOf(minsu, { name: '새 친구', phone: OLD })])
  await changePhone(stranger, '01077777777')
  await member(service, OLD, '또 다른 이')
  // In a fresh service the mother's move is handover 1 and the stranger's is 2. The first person
  // was noted at 0, so 1 applies and the mother gets the letter. The friend was noted at 1, so 2
  // applies: the stranger gets this one besides the earlier one, and the third holder none.
  for (const each of (await minsu.call('GET', '/recipients')).body.recipients) await send(minsu, [each])
  expect([(await letterTo(stranger)).length, (await letterTo(mother)).length]).toEqual([2, 1])
})

test('a changed number shows nobody who hides from those who know it', async () => {
  await mother.call('PUT', '/me/phone-discoverable', { enabled: false })
  await changePhone(mother, NEW)
  // The handover would still lead to her account, so the list must show neither a link nor the new
  // number.
  expect((await minsu.call('GET', '/recipients')).body.recipients).toMatchObject([
    { phone: OLD, linked: false, userId: null },
  ])
})

test('of two people with one number only the one who leaves it takes her letters along', async () => {
  const father = await personOf(minsu, { name: '아빠', phone: OLD, gender: 'male' })
  // Both genders must be set before the move, since `giveUp` compares them then. The father
  // doesn't fit a female account, so his `phoneNoted` is raised past the handover and his letter
  // goes to OLD by text.
  await minsu.call('PATCH', `/recipients/${person.id}`, { gender: 'female' })
  await mother.call('PATCH', '/me', { gender: 'female' })
  await changePhone(mother, NEW)
  await send(minsu, [person, father])
  expect([(await letterTo(mother)).length, heard(OLD, '/api/l/')]).toEqual([1, 1])
})

test('somebody who is there twice takes both along', async () => {
  // Nothing tells the two entries apart, so both count as possible owners and keep pointing to
  // her.
  const again = await personOf(minsu, { name: '엄마 집', phone: OLD })
  await changePhone(mother, NEW)
  await send(minsu, [again])
  expect(await letterTo(mother)).toHaveLength(1)
})

test('letters to somebody who is leaving are told by text, where they are now, and wait for their return', async () => {
  await changePhone(mother, NEW)
  await withdraw(mother)
  await service.wait(5 * DAY_S)
  await send(minsu, [person])
  expect([heard(NEW, '/api/l/'), heard(OLD, '/api/l/')]).toEqual([1, 0])
  await service.wait(40 * DAY_S)
  expect(await letterTo(await service.signIn(NEW))).toHaveLength(1)

  const stranger = await service.signIn(OLD)
  // Also works off what is due, so anything the stranger's sign-in set off would show up below.
  await service.wait(1)
  expect([await letterTo(stranger), heard(OLD, '/api/l/')]).toEqual([[], 0])
})

// Nobody moves in this group: the mother keeps OLD, and NEW is simply a free number.
describe('a letter at a wrong number', () => {
  const WRONG = '01099999999'
  let friend: { id: string }
  beforeEach(async () => {
    friend = await personOf(minsu, { name: '지영', phone: WRONG })
    for (const title of ['안녕', '안녕', '안녕']) await send(minsu, [friend], { title })
  })

  test('goes to the right one, which hears once of all that waited', async () => {
    await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: NEW })
    // The list must match as a whole, so three separate texts would fail here.
    expect(textsTo(service, NEW)).toEqual([expect.stringContaining('편지 3통을 보냈어요')])
    expect([
      (await letterTo(await service.signIn(WRONG))).length,
      (await letterTo(await service.signIn(NEW))).length,
    ]).toEqual([0, 3])
  })

  test('has long been read by whoever has moved, who hears by day where it lies now', async () => {
    // Counted from the start at midnight UTC, this is 23:00 in Korea, when no text may go out. The
    // 12 hours below lead to 11:00.
    await service.wait(20 * DAY_S + 14 * HOUR_S)
    await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: NEW })
    expect(textsTo(service, NEW)).toEqual([])
    await service.wait(12 * HOUR_S)
    expect(textsTo(service, NEW)).toEqual([expect.stringContaining('보낸 편지 3통을 이 번호로 옮겼어요')])
  })

  test('hears at once of the one that has just gone to the number before, and that older ones lie here, too', async () => {
    // Whole days keep the clock at 9:00 in Korea, so the text needn't wait. It counts only the
    // three older letters as moved, apart from the new one.
    await service.wait(20 * DAY_S)
    await send(minsu, [friend], { title: '번호 바꿨어?' })
    await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: NEW })
    expect(textsTo(service, NEW)).toEqual([
      expect.stringMatching(/편지를 보냈어요\.\n전에 보낸 편지 3통도 이 번호로 옮겼어요\.\n벨루는 편지를 맡아 전하는/),
    ])
  })

  test('is called back when the number is taken away', async () => {
    // Nobody has signed in at WRONG yet, so the letters can still be withdrawn before its holder
    // sees them.
    await minsu.call('PATCH', `/recipients/${friend.id}`, { phone: null })
    expect(await letterTo(await service.signIn(WRONG))).toEqual([])
  })
})

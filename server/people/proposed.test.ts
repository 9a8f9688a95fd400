/*
 * Checks in which places of the service and the app one person, 라온, is brought up to 민수, for many
 * kinds of relation between them. Each row of the table notes her among his people, lets things
 * happen before and after a long silence of hers, and then compares all places that name her with
 * the expected list. `places` walks the routes that the server has registered instead of a fixed
 * list, so a new route that names her makes rows fail until it is entered in `LISTS` or `ALL`. The
 * push messages and the functions that run in the app are asked separately.
 */
import { upcomingList } from '@/domain/notifications/feed'
import { mayBeProposed } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { calendarSuggestions } from '@/domain/suggestions/calendarMatches'
import { answerAsGuardian, DAY_S, HOUR_S, linkTo, nameGuardians, staySilent } from '@/server/legacy/testing'
import { type TestService, testService } from '@/server/testing'
import { type Member, mailbox, member, personOf, send } from '@/server/testMembers'

/**
 * The last number never gets an account here, so a person noted with it can be told apart by
 * nothing but the entry itself.
 */
const [MINSU, RAON, GUARDIAN, NOBODYS] = ['01011112222', '01033334444', '01055556666', '01077778888']
/** The last day of each case. */
const TODAY = '2027-02-04'

let service: TestService
let minsu: Member
let raon: Member
beforeEach(async () => {
  service = await testService()
  // What is drawn by chance falls on the first.
  jest.spyOn(Math, 'random').mockReturnValue(0)
  minsu = await member(service, MINSU, '민수')
  raon = await member(service, RAON, '라온')
})
afterEach(() => {
  jest.restoreAllMocks()
  return service.close()
})

/** What lists people and letters, or answers for one that was named. All else that names somebody proposes. */
const LISTS = [
  'blocks',
  'me/invite-joins',
  'me/velu-gifts',
  'memorials',
  'memorials/:id',
  'messages',
  'recipients',
  'recipients/:id/invite',
]

/** Where 라온 is proposed to write to, is asked about, or rises by herself. */
async function places() {
  // Signs in only now, after all the waiting, so the requests don't depend on how long an older
  // session lasts.
  const { auth, db, http, outbox } = service.service
  const headers = { authorization: `Bearer ${auth.signIn(minsu.user.id).token}` }
  const found = new Set<string>()
  const note = (place: string, told: unknown) => {
    // Searches the whole answer as text, so her name counts wherever it is nested, also within a
    // longer one such as '라온(전처)'.
    if (/라온/.test(JSON.stringify(told))) found.add(place)
  }
  // Ids of people and of letters are both tried on each route that takes one, so nobody has to say
  // which kind a route expects.
  const ids = db.all<{ id: string }>('select id from people union select id from received').map(({ id }) => id)
  for (const { method, url, isOpen } of http.registered) {
    // Reads alone are asked, since other calls could change what the next ones find. The briefing
    // is let through by name, as it isn't a GET route.
    const isRead = method === 'GET' || url === '/api/agent/briefing'
    if (!isRead || isOpen || !url.startsWith('/api/')) continue
    for (const id of url.includes(':') ? ids : ['']) {
      const { body } = await http.fastify.inject({ method, url: url.replace(/:\w+/, id), headers })
      // Notes the pattern of the route and not the filled-in address, so all ids count as one
      // place, named as in `LISTS`.
      note(url.slice('/api/'.length), body)
    }
  }
  // Messages of earlier days are left out, for she may have been rightly proposed then. A time
  // such as '2027-02-04T09:00' sorts after the bare date, so that day itself counts.
  note(
    'lock screen',
    outbox.latest(20).filter(({ userId, at }) => userId === minsu.user.id && at > TODAY),
  )

  const people: Recipient[] = (await minsu.call('GET', '/recipients')).body.recipients
  const now = service.now()
  // An appointment 24 hours ahead that has her name in its title, so the calendar has a reason to
  // suggest her.
  const dinner = { id: 'e', title: '라온 저녁 약속', startMs: now.getTime() + DAY_S * 1000 }
  note('app: bell', upcomingList({ people }, now))
  note('app: calendar', calendarSuggestions([dinner], people, now))
  note('app: photos', people.filter(mayBeProposed))
  return [...found].filter(place => !LISTS.includes(place)).sort()
}

/** A birthday that is tomorrow when all is told. */
const BORN = { birthdate: '1990-02-05' }
/**
 * The year lies back, but the day is the one after `TODAY`, so the anniversary is due tomorrow,
 * like the birthday.
 */
const DAY_OF_DEATH = { anniversaries: [{ id: 'a', label: '기일', date: '2020-02-05' }] }
const hersNow = { name: '라온', phone: RAON, ...BORN }

/** Everything that proposes. A new place is named here, and then answers for every kind of people below. */
const ALL = [
  'agent/briefing',
  'ai/interview/first-question',
  'app: bell',
  'app: calendar',
  'app: photos',
  'lock screen',
  'me/home-banners',
  'me/letter-habits',
  'me/next-actions',
  'memos/prompt',
  'recipients/:id/next-actions',
  'suggestions',
]
/**
 * Kept apart from `ALL` because it takes a letter with a gift, which just the rows with `writes`
 * bring about.
 */
const GIFT = 'me/velu-gifts/pending'
/** Where a day of mourning is brought up, in words of its own. */
const REMINDERS = ['agent/briefing', 'app: bell', 'lock screen', 'me/home-banners', 'me/next-actions', 'suggestions']

const block = (who: Member, phone: string) => who.call('POST', '/blocks', { name: '', phone })
const hide = async () => {
  const [{ id }] = (await minsu.call('GET', '/recipients')).body.recipients
  await minsu.call('PATCH', `/recipients/${id}/private`, { private: true })
}
/**
 * 라온 notes 민수 among her own people first, as a letter needs a recipient. He then opens it.
 */
const writes = async () => {
  await send(raon, [await personOf(raon, { name: '민수', phone: MINSU })], { giftPackId: 'velu_100' })
  const [{ id }] = await mailbox(minsu)
  await minsu.call('GET', `/memorials/${id}`)
}
/**
 * Belongs among the early acts: the guardian has to be named before she falls silent, and `died`
 * answers through that guardian's link.
 */
const namesGuardian = async () => {
  await nameGuardians(raon, [await personOf(raon, { name: '지영', phone: GUARDIAN })])
}
const died = () => answerAsGuardian(linkTo(service, GUARDIAN, 'g'), 'died')

type Act = () => Promise<unknown>
// The early acts run before the silence, the late ones after it. Two rows show how age decides
// where no account has the blocked number: somebody born in 1990 is an adult and counts as
// blocked, so no place may name them, while a child born on 2018-02-05 is still eight and is taken
// to share a parent's phone, so all places may. With the user's own number the account found is
// his own, which speaks against nothing.
test.each<[kind: string, proposed: string[], person: object, early?: Act[], late?: Act[]]>([
  ['alive', [...ALL, GIFT], hersNow, [], [writes]],
  ['without a contact', ALL, { name: '라온', ...BORN }],
  ['a pet', ALL, { name: '라온', relation: '강아지', isPet: true, ...BORN }],
  ['with the number of the user', ALL, { ...hersNow, phone: MINSU }],
  ['hidden', [], hersNow, [], [writes, hide]],
  ['blocked', [], hersNow, [], [writes, () => block(minsu, RAON)]],
  ['blocked, and without an account', [], { ...hersNow, phone: NOBODYS }, [], [() => block(minsu, NOBODYS)]],
  [
    'whose father, without an account, is blocked',
    ALL,
    { ...hersNow, birthdate: '2018-02-05', phone: NOBODYS },
    [],
    [() => block(minsu, NOBODYS)],
  ],
  // Else he would find out.
  ['who has blocked the user', [...ALL, GIFT], hersNow, [], [writes, () => block(raon, MINSU)]],
  ['whose obituary has come', [], hersNow, [namesGuardian], [died]],
  ['whose death stands', [], hersNow, [namesGuardian], [died, () => service.wait(72 * HOUR_S)]],
  ['who was taken for dead', ALL, hersNow, [namesGuardian], [died, () => raon.call('POST', '/trigger/alive')]],
  ['who was the user’s wife', ['app: bell', 'app: calendar', 'lock screen'], { ...hersNow, name: '라온(전처)' }],
  ['who is mourned', [], { ...hersNow, anniversaries: [{ id: 'a', label: '하늘나라 간 날', date: '2020-07-01' }] }],
  ['who is mourned tomorrow', REMINDERS, { ...hersNow, ...DAY_OF_DEATH }],
  ['who has died, and is mourned tomorrow', REMINDERS, { ...hersNow, ...DAY_OF_DEATH }, [namesGuardian], [died]],
])('where somebody is proposed %s', async (_, proposed, person, early = [], late = []) => {
  await personOf(minsu, person)
  for (const act of early) await act()
  await staySilent(service)
  for (const act of late) await act()
  // Gives what the service sends by itself time to reach the outbox before `places` reads it.
  await service.wait(2 * DAY_S)
  // Compares the full list, so a place that is missing fails as well as one too many. Both sides
  // are sorted, as the order in which places are found means nothing.
  expect(await places()).toEqual([...proposed].sort())
})

/*
 * Fills a service with the records that the app's routes need to show something, and returns the
 * user to sign in with and the addresses to open. The estate of a user who has passed away comes
 * first, then the user's own people, will and letters, then what others send to them. The
 * addresses are made last, because they are built from the ids and links that all of this leaves
 * behind. Everything goes through the service as requests of its members.
 */
import { encodeHandwritten } from '@/formats/handwritten/document'
import { linkTo, nameGuardians, passAway } from '@/server/legacy/testing'
import type { TestService } from '@/server/testing'
import { attachmentOf, letters, mailbox, member, personOf, save, send } from '@/server/testMembers'

const MINJUN = '01011110004'
const JISU = '01011110005'
const GRANDMA = '01011110006'
const STRANGER = '01011110007'
const NEWCOMER = '01011110008'
const HANDWRITTEN = encodeHandwritten({ v: 1, r: 1.3, pages: [{ strokes: [{ c: '#1a1d21', w: 3.4, s: [1, 2] }] }] })

/**
 * Takes what follows the last slash: a link that ends in /l/abc gives abc.
 */
const tokenOf = (link: string) => link.split('/').at(-1)

/** Gives a user people, letters of several kinds and an estate, and tells the addresses of the routes that need one. */
export async function liveALife(service: TestService) {
  const grandma = await member(service, GRANDMA, '순자')
  // The heir is entered by phone number before that number signs in below, which is how the two
  // come together.
  const heir = await personOf(grandma, { name: '민준', phone: MINJUN })
  await nameGuardians(grandma, [heir])
  await grandma.call('PUT', `/legacy/wills/${heir.id}`, { willText: '고마웠다' })
  await grandma.call('POST', `/legacy/wills/${heir.id}/seal`)
  await grandma.call('PATCH', '/legacy', { willReaders: [heir.id] })
  // Comes after the will is written, sealed and given its reader, so that all of it is in place at
  // the death.
  await passAway(service, MINJUN)

  const minjun = await member(service, MINJUN, '민준')
  const jisu = await member(service, JISU, '지수')
  await minjun.call('PATCH', '/me', { birthdate: '1990-03-01' })
  const friend = await personOf(minjun, { name: '지수', phone: JISU, birthdate: '1991-02-10' })
  await personOf(minjun, { name: '콩이', isPet: true })
  await nameGuardians(minjun, [friend])
  await minjun.call('PUT', `/legacy/wills/${friend.id}`, { willText: '잘 지내' })
  await minjun.call('POST', '/legacy/vault', { category: '보험', label: '종신', detail: '안방 서랍' })
  await send(minjun, [friend])
  await save(minjun, [friend], { deliveryMode: 'after_death', deliveryAfterMonths: 1 })
  // The code of the invitation is accepted by a third member, who joins only for this.
  const { code } = (await minjun.call('GET', '/me/invite-link')).body
  await (await member(service, NEWCOMER, '서연')).call('POST', `/invites/${code}/accept`)

  const reader = await personOf(jisu, { name: '민준', phone: MINJUN })
  const film = await attachmentOf(service, jisu, 'server/studio/practice-narration.mp4')
  const postcard = { postcard: { place: '한강', filter: 'moon' }, attachments: [film] }
  // One letter of each look: plain, handwritten, card and postcard. The empty object leaves
  // everything to the defaults of send.
  for (const kind of [{}, { body: HANDWRITTEN }, { card: { event: 'birthday' } }, postcard])
    await send(jisu, [reader], kind)
  // This number is never signed in here, and the link for /l/[token] below is looked up by it.
  await send(jisu, [await personOf(jisu, { name: '도윤', phone: STRANGER })])
  // Has to come before the mailbox is read for the addresses below.
  await service.wait(60)

  // Makes one address for each record: the path /memorial/ and the id 7 give /memorial/7. No
  // records give an empty list, which everyRoute.test.ts reports as a fault.
  const each = (path: string, records: { id: string }[]) => records.map(({ id }) => path + id)
  const addresses: Record<string, string[]> = {
    '/l/[token]': [`/l/${tokenOf(linkTo(service, STRANGER, 'l'))}`],
    '/lg/[token]': [`/lg/${tokenOf(linkTo(service, MINJUN, 'lg'))}`],
    '/memorial/[id]': each('/memorial/', await mailbox(minjun)),
    '/notice/[id]': ['/notice/welcome'],
    '/notice-share/[token]': ['/notice-share/opened-in-the-browser'],
    '/people/add': ['/people/add', `/people/add?id=${friend.id}`],
    '/receive/preview': each('/receive/preview?id=', await letters(minjun)),
  }
  return { user: minjun, addresses }
}

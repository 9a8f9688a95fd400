/*
 * Checks how long files stay once no record names them, and which of them go when an account is
 * removed. A writer and a reader share the service, and the writer has the reader among their
 * people, so a letter to `friend` reaches the reader. The tests put files into records, take them
 * out again, move the clock on with `days`, and then ask over HTTP whether each file still opens.
 */
import { encodeHandwritten } from '@/formats/handwritten/document'
import { removeAccount } from '@/server/account/accounts'
import { DAY_S } from '@/server/legacy/testing'
import { changeLetter } from '@/server/letters/letters'
import { storeMedia } from '@/server/media/store'
import { type TestService, testService } from '@/server/testing'
import { attachmentOf, type Member, mailbox, member, personOf, save, send, withdraw } from '@/server/testMembers'
import { changeUser } from '@/server/users/user'

const [WRITER, READER] = ['01011112222', '01033334444']

let service: TestService
let writer: Member
let reader: Member
let friend: { id: string }
beforeEach(async () => {
  service = await testService()
  writer = await member(service, WRITER, '보람')
  reader = await member(service, READER, '정아')
  friend = await personOf(writer, { name: '정아', phone: READER })
})
afterEach(() => service.close())

const photo = () => attachmentOf(service, writer, 'server/media/samplePhotos/happy_day-0-p0.jpg')
const sound = async () => (await storeMedia(service.service, writer.user.id, 'm4a', Buffer.from('sound'))).path
const isThere = async (path: string) => (await fetch(`${service.address}/api${path}`)).status === 200
/**
 * Moves on in steps of ten days, so other counts are rounded up: 25 would wait 30.
 */
const days = async (count: number) => {
  for (let day = 0; day < count; day += 10) await service.wait(10 * DAY_S)
}

test('the files of what was deleted open for some weeks more, and then no longer', async () => {
  const [inLetter, portrait] = [await photo(), await photo()]
  const voice = await sound()
  const { message } = (await save(writer, [friend], { attachments: [inLetter] })).body
  const { voices } = (await writer.call('POST', '/me/voices', { audioUrl: voice, duration: 5 })).body
  await writer.call('PATCH', `/recipients/${friend.id}`, { avatarUrl: portrait.url })
  // Longer than both periods, 60 days for files once named and 365 for those never named, so only
  // the records can be keeping these files.
  await days(400)
  // No record has to name the thumbnail: the part of its name that is looked up is the same as its
  // picture's, so both stay and go together.
  const thumb = inLetter.url.replace('.jpg', '_thumb.jpg')
  const files = [inLetter.url, thumb, voice, portrait.url]
  const areThere = () => Promise.all(files.map(isThere))
  expect(await areThere()).toEqual([true, true, true, true])

  await writer.call('DELETE', `/messages/${message.id}`)
  await writer.call('DELETE', `/me/voices/${voices[0].id}`)
  await writer.call('PATCH', `/recipients/${friend.id}`, { avatarUrl: null })
  // Each morning that finds a file named sets its end 60 days ahead. After 50 days without a
  // record that end is still to come, and after 20 more, 70 in all, it has passed.
  await days(50)
  expect(await areThere()).toEqual([true, true, true, true])
  await days(20)
  expect(await areThere()).toEqual([false, false, false, false])
})

test('a file stays for whoever has it still, also when its writer has left, and goes with the last of them', async () => {
  const { url } = await photo()
  await send(writer, [friend], { attachments: [{ id: 'media-0', type: 'photo', url, sizeBytes: 0, duration: null }] })
  await withdraw(writer)
  // Far more than 60 days, so what keeps the file is the letter that the reader has. Once that is
  // deleted too, 70 days are enough for it to go.
  await days(200)
  expect(await isThere(url)).toBe(true)
  reader = await service.signIn(READER)
  const [{ id }] = await mailbox(reader)
  await reader.call('DELETE', `/memorials/${id}`)
  await days(70)
  expect(await isThere(url)).toBe(false)
})

/**
 * The photo's address stands only inside the encoded page, as the sticker's `u`, and not among the
 * attachments. It is found only if the text of the body is searched as well.
 */
const pageWith = (u: string) =>
  encodeHandwritten({
    v: 1,
    r: 1.3,
    pages: [{ strokes: [], stickers: [{ e: '', u, ar: 1, x: 100, y: 100, z: 100, a: 0 }] }],
  })

test('of the files of somebody who leaves for good only those stay that others have, also behind a seal', async () => {
  const file = async () => (await photo()).url
  const attached = (url: string, type = 'photo') => ({ id: url, type, url, sizeBytes: 0, duration: null })
  // Each key says where its file is used. The test ends by comparing keys, so a failure names the
  // place that was missed.
  const needed = {
    face: await file(),
    inLetter: await file(),
    voice: await sound(),
    song: await sound(),
    poster: await file(),
    onPage: await file(),
    besideSealed: await file(),
    behindSeal: await file(),
    // The copy of a page by hand can be sealed.
    onOwnPage: await file(),
  }
  const own = { inDraft: await file(), inAlbum: await file(), portrait: await file(), voice: await sound() }

  await writer.call('PATCH', '/me', { avatarUrl: needed.face })
  const attachments = [attached(needed.inLetter), attached(needed.voice, 'audio')]
  const { message } = (await save(writer, [friend], { attachments })).body
  const made = { musicUrl: needed.song, narrationPosterUrl: needed.poster }
  // Written straight to the stored letter, and before it is shared, so that the song and the
  // poster belong to what the friend gets.
  changeLetter(service.service.db, message.id, () => made)
  await writer.call('POST', `/messages/${message.id}/share-now`)
  await send(writer, [friend], { body: pageWith(needed.onPage) })
  // No record names `behindSeal`, and a sealed body can't be searched, so a photo named nowhere
  // has to be taken for one that may be on it. The attachment beside the seal can still be read
  // and is found in the usual way.
  await send(writer, [friend], { body: 'seal1:x', attachments: [attached(needed.besideSealed)] })
  await save(writer, [], { body: pageWith(needed.onOwnPage) })

  // From here on, files go into records that only the writer has. The sealed letter doesn't save
  // them: a recording is no photo, and these photos are named in places other than a page by hand.
  await save(writer, [], { attachments: [attached(own.inDraft)] })
  await writer.call('PATCH', `/recipients/${friend.id}`, { gallery: [own.inAlbum] })
  await writer.call('POST', '/me/voices', { audioUrl: own.voice, duration: 5 })
  changeUser(service.service, writer.user.id, { portraitUrl: own.portrait })

  // No days pass after this: removing an account deletes its files without the 60 days of grace.
  removeAccount(service.service, writer.user.id)
  const goneOf = async (files: Record<string, string>) => {
    const isGone = await Promise.all(Object.values(files).map(async path => !(await isThere(path))))
    return Object.keys(files).filter((_, i) => isGone[i])
  }
  expect([await goneOf(needed), await goneOf(own)]).toEqual([[], Object.keys(own)])
})

test('a letter keeps the face of a reader who has left', async () => {
  const { url } = await attachmentOf(service, reader, 'server/media/samplePhotos/happy_day-0-p0.jpg')
  await writer.call('PATCH', `/recipients/${friend.id}`, { avatarUrl: url })
  await send(writer, [friend])
  // Takes the picture off the person again, so that the letter already sent is what still names it
  // when its owner goes.
  await writer.call('PATCH', `/recipients/${friend.id}`, { avatarUrl: null })
  removeAccount(service.service, reader.user.id)
  expect(await isThere(url)).toBe(true)
})

test.each<[string, (url: string) => Promise<unknown>]>([
  ['a letter that lies unfinished on a phone', async () => {}],
  ['a page by hand', url => save(writer, [friend], { body: pageWith(url) })],
  ['a page by hand that was sealed', () => save(writer, [friend], { body: 'seal1:x' })],
  [
    'a link card',
    image => save(writer, [], { linkPreview: { url: 'https://sea.test', title: '', domain: '', image } }),
  ],
  ['one of the people', avatarUrl => writer.call('PATCH', `/recipients/${friend.id}`, { avatarUrl })],
])('a photo stays that is needed for %s', async (_, need) => {
  const { url } = await photo()
  await need(url)
  // The first photo is never named, and 300 days are less than the 365 it has. For a photo that is
  // named they are far more than 60, so it stays only because each morning sets its end anew.
  await days(300)
  expect(await isThere(url)).toBe(true)
})

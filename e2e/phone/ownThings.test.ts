/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { withTexts } from '@/domain/changes'
import type { TestService } from '@/server/testing'
import { member, personOf } from '@/server/testMembers'
import { toAbsolute } from '@/services/media/mediaPaths'
import type { Pages } from './ownPages'

declare const serviceOfTest: TestService
// settle in app.ts moves the fake clock, and openApp, which otherwise starts it, isn't called
// here.
jest.useFakeTimers()
// The pages run without a router. They are told that they can go back, and back only counts its
// calls, by which act in ownPages.tsx knows that a page wanted to leave.
jest.mock('expo-router', () => ({
  usePathname: () => '/settings/profile',
  useNavigation: () => ({ addListener: () => () => {}, isFocused: () => true }),
  router: { canGoBack: () => true, canDismiss: () => false, back: jest.fn() },
}))

type Phone = typeof import('./ownPages')
/** Each has its own stores and its own cache. */
function newPhone(): Phone {
  let phone: Phone | undefined
  // Everything loaded inside gets a module registry of its own, so two phones share neither stores
  // nor cache. The callback runs at once, so the phone is there when it returns.
  jest.isolateModules(() => {
    phone = require('./ownPages')
  })
  if (!phone) throw new Error('No phone')
  return phone
}
/**
 * Made while the file is being read and not within the test, because app.ts registers an afterEach
 * as it loads.
 */
const phone = newPhone()
const tablet = newPhone()

/** What is typed first, on a page with a button that saves, and what saves it. */
type Work = { begin?: (pages: Pages) => void; save: (pages: Pages) => unknown }

/** Something new on each page, and what was there first in other words. */
function everywhere(mine: string, { was, is }: { was: string; is: string }): Work[] {
  // First puts one text in another's place, then adds the new one in front. For the phone's first
  // turn, 하나 and 둘 become 일 and 둘, and then phone, 일 and 둘.
  const change = (texts: readonly string[]) => withTexts(withTexts(texts, [is], was), [mine])
  // Made absolute because the forms hold such paths; shown turns them back into /uploads/ and the
  // name.
  const photo = toAbsolute(`/uploads/${mine}.png`)
  const album = (gallery: string[]) => withTexts(gallery, [photo])
  return [
    { save: ({ saveNotes }) => saveNotes(change) },
    { save: ({ saveWords }) => saveWords(change) },
    { begin: ({ now }) => now.change(({ gallery }) => ({ gallery: album(gallery) })), save: ({ now }) => now.save() },
    {
      begin: ({ child }) => child.change(({ gallery, notes }) => ({ gallery: album(gallery), notes: change(notes) })),
      save: ({ child }) => child.save(),
    },
    {
      begin: ({ person }) => person.change(({ gallery, notes }) => ({ gallery: album(gallery), notes: change(notes) })),
      save: ({ person }) => person.submit(),
    },
  ]
}

async function work(device: Phone, works: Work[], { losesAnswers = false } = {}) {
  for (const { begin, save } of works) {
    // Typing is an action of its own, so the page has rendered the change before the save reads
    // it.
    if (begin) await device.act(begin)
    // The first save reaches the service but seems to fail, and the second repeats it. The lists
    // at the end show that nothing was added twice.
    if (losesAnswers) {
      device.loseNextAnswer()
      await device.act(save)
    }
    await device.act(save)
  }
}

test('nothing is lost of what two devices keep by turns, and both show it', async () => {
  const number = '01011110002'
  const me = await member(serviceOfTest, number, '민준')
  const first = ['하나', '둘']
  // Notes and words start with the same two texts on every page, so one expected list fits them
  // all.
  await me.call('PATCH', '/me', { birthdate: '1990-03-01', selfNotes: first, frequentWords: first })
  const { id } = await personOf(me, { name: '지수', phone: '01011110003', gender: 'female', notes: first })
  const { persona } = (await me.call('POST', '/me/self-personas', { age: 12 })).body
  await me.call('PATCH', `/me/self-personas/${persona.id}`, { notes: first })
  // Each device signs in for itself and reads the starting state before either of them writes.
  // What it changes later may thus rest on something old.
  for (const device of [phone, tablet]) await device.begin(await serviceOfTest.signIn(number), id, persona.id)

  // Besides the lists, the phone changes single values that the tablet doesn't touch, such as the
  // name. They must survive the tablet's saves.
  await work(phone, [
    ...everywhere('phone', { was: '하나', is: '일' }),
    { begin: ({ person }) => person.change({ name: '김지수' }), save: ({ person }) => person.submit() },
    { begin: ({ child }) => child.change({ label: '꼬마' }), save: ({ child }) => child.save() },
    { save: ({ receiving }) => receiving.select({ key: 'none', title: '', description: '', phrase: '' }) },
    { save: ({ notifications }) => notifications.change({ key: 'read', enabled: false }) },
  ])
  // The tablet now changes the other starting text and the relation, on pages that it opened
  // before the phone wrote.
  await work(
    tablet,
    [
      ...everywhere('tablet', { was: '둘', is: '이' }),
      { begin: ({ person }) => person.change({ relation: '언니' }), save: ({ person }) => person.submit() },
      { save: ({ notifications }) => notifications.change({ key: 'liked', enabled: false }) },
    ],
    { losesAnswers: true },
  )
  // Replaces a text that was itself a replacement, 일 by 1, after the tablet has saved the same
  // lists.
  await work(phone, [
    ...everywhere('again', { was: '일', is: '1' }),
    { save: ({ notifications }) => notifications.change({ key: 'due', enabled: false }) },
  ])

  // The newest stands first: phone, 일, 둘 becomes tablet, phone, 일, 이 and then again, tablet,
  // phone, 1, 이. toMatchObject compares arrays by length and order, so a lost or doubled text
  // fails.
  const texts = ['again', 'tablet', 'phone', '1', '이']
  const photos = ['again', 'tablet', 'phone'].map(name => `/uploads/${name}.png`)
  const kept = {
    notes: texts,
    words: texts,
    album: photos,
    child: { label: '꼬마', notes: texts, gallery: photos },
    person: { name: '김지수', relation: '언니', notes: texts, gallery: photos },
    receiving: 'none',
    silent: ['read', 'liked', 'due'],
  }
  // Whether the pages stay open meanwhile or are opened afterwards.
  await phone.leaveAndReturn()
  expect(phone.shown()).toMatchObject(kept)
  // The tablet's pages are closed while it is away and opened only after its return, unlike the
  // phone's, which stay open throughout.
  await tablet.show(false)
  await tablet.leaveAndReturn()
  await tablet.show(true)
  expect(tablet.shown()).toMatchObject(kept)

  // Asks the service as well, because both devices could agree on something that was never kept.
  const { user } = (await me.call('GET', '/me')).body
  const [now, child] = (await me.call('GET', '/me/self-personas')).body.personas
  const [person] = (await me.call('GET', '/recipients')).body.recipients
  const { sections } = (await me.call('GET', '/me/notification-prefs')).body
  // Picks the keys that are switched off just as shown does, so that the same expectation fits
  // both.
  const silent = sections.flatMap(({ items }: { items: { key: string; enabled: boolean }[] }) =>
    items.flatMap(({ key, enabled }) => (enabled ? [] : key)),
  )
  // Renames the service's fields to those of shown.
  const { selfNotes: notes, frequentWords: words, receivePref: receiving } = user
  expect({ notes, words, album: now.gallery, child, person, receiving, silent }).toMatchObject(kept)

  // Somebody who takes the failure at its word, and doesn't try again, sees what has become of it.
  for (const save of [
    ({ receiving }: Pages) => receiving.select({ key: 'scheduled', title: '', description: '', phrase: '' }),
    ({ notifications }: Pages) => notifications.change({ key: 'due', enabled: true }),
    ({ saveWords }: Pages) => saveWords(() => ['하나']),
  ]) {
    phone.loseNextAnswer()
    // Done once and not repeated: the service has kept the change, though the app was told of a
    // failure.
    await phone.act(save)
  }
  // The pages must show what was kept and not fall back: due is switched on again and so leaves
  // the silent ones, and the words are replaced as a whole by the single one.
  expect(phone.shown()).toMatchObject({ receiving: 'scheduled', silent: ['read', 'liked'], words: ['하나'] })
})

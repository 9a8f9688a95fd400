/*
 * Drives the autosave of letters through the message store and checks what `unfinishedLetters`
 * offers afterwards. Each test starts signed in as `me`, with the body '처음' already in the file
 * and a watcher running, which is stopped at the end. Timers are faked, so a writer's pause is a
 * step of 1000 ms.
 */
import { AppState } from 'react-native'
import { documents } from '@/device/storage/documents'
import type { User } from '@/domain/records/account/user'
import { useAuthStore } from '@/stores/account/auth'
import { clearComposeAutosave, draftNotes, noteTyping, unfinishedLetters, watchDraft } from './composeAutosave'
import { useMessageStore } from './message'

jest.useFakeTimers()

const FILE = 'compose-autosave.json'
const { setDraft, setDraftSeal, clearDraft } = useMessageStore.getState()
const signIn = (id: string) => useAuthStore.setState({ user: { id } as User })
const pause = () => jest.advanceTimersByTime(1000)
const keptBody = () => unfinishedLetters()[0]?.draft.body

let stop: () => void
beforeEach(() => {
  signIn('me')
  // The stores and the file outlive a test, so its leftovers go before the new watcher starts.
  clearDraft()
  clearComposeAutosave()
  stop = watchDraft()
  setDraft({ body: '처음' })
  pause()
})
afterEach(() => stop())

test('the file follows once the writer pauses, and at once when the app leaves the front', () => {
  noteTyping({ body: '처음부터' })
  // One millisecond short of the pause: the file must still hold the earlier body.
  jest.advanceTimersByTime(999)
  expect(keptBody()).toBe('처음')
  // Calls the listener registered last, as the phone would when the app leaves the front.
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1]('background')
  expect(keptBody()).toBe('처음부터')

  // Typing that notes nothing takes back '처음부터', which never reached the draft, so the draft's own
  // body is written again.
  noteTyping({})
  pause()
  expect(keptBody()).toBe('처음')
})

test.each<[string, () => void]>([
  ['emptied', () => setDraft({ body: ' ' })],
  ['sealed', () => setDraftSeal({ code: 'ABCD', hint: '' })],
  ['sent', clearComposeAutosave],
])('nothing stays of a letter that is %s, not even what was about to be written', (_, end) => {
  // Still waits for its pause when the letter ends. The check after the pause proves that this
  // waiting write was dropped too.
  setDraft({ body: '다음' })
  end()
  expect(documents.read(FILE)).toBeNull()
  pause()
  expect(documents.read(FILE)).toBeNull()
})

test('an edit that has become a new letter is one at once: the one that it was of may be gone', () => {
  setDraft({ id: 'a' })
  pause()
  useMessageStore.getState().detachDraft()
  // No pause comes before this look, so the id must be gone from what is kept at once.
  expect(unfinishedLetters()[0]?.draft).toEqual({ body: '처음' })
})

test('how far a letter has come is kept at once, also when its screen has gone and another letter is begun', () => {
  const notes = draftNotes()
  notes.note({ saveKey: 'k' })
  expect(unfinishedLetters()[0]?.side).toMatchObject({ draftSaveKey: 'k' })
  // From here on neither the watcher nor the store's draft knows the letter; only `notes` still
  // leads to it.
  stop()
  clearDraft()
  notes.note({ written: { id: 'a' } })
  expect(unfinishedLetters()[0]).toMatchObject({ draft: { body: '처음' }, side: { draftWritten: { id: 'a' } } })

  stop = watchDraft()
  setDraft({ body: '다른 편지' })
  pause()
  expect(unfinishedLetters().map(({ draft }) => draft.body)).toEqual(['다른 편지', '처음'])
  notes.note({ written: { id: 'b' } })
  notes.close(true)
  expect(unfinishedLetters().map(({ draft }) => draft.body)).toEqual(['다른 편지'])
  // What was written as 'b' belongs to the earlier letter and must not end up with the draft now
  // in compose.
  expect(useMessageStore.getState().draftWritten).toBeNull()
})

test('a save that ends late forgets its own letter', () => {
  const notes = draftNotes()
  notes.note({ saveKey: 'k' })
  stop()
  clearDraft()
  notes.close(true)
  expect(keptBody()).toBeUndefined()
})

test('a letter whose session has ended waits for its user, also once their account is part of another', () => {
  clearDraft()
  const seenBy = (user: Partial<User>) => {
    useAuthStore.setState({ user: user as User })
    return keptBody()
  }
  // The order counts: `you` looks first and is offered nothing, and the two later looks show that
  // this didn't delete the letter.
  expect([seenBy({ id: 'you' }), seenBy({ id: 'us', formerIds: ['me'] }), seenBy({ id: 'me' })]).toEqual([
    undefined,
    '처음',
    '처음',
  ])
})

test('a start that could not read the user offers their letter all the same; once they have left, nothing does', () => {
  useAuthStore.getState().setUser({ id: 'me', name: '' } as User)
  // Sets the user to null without `logout`, as if they couldn't be read. Only the real `logout`
  // below takes the letter away.
  useAuthStore.setState({ user: null })
  expect(keptBody()).toBe('처음')
  useAuthStore.getState().logout()
  expect(keptBody()).toBeUndefined()
})

test.each<[string, (text: string) => string]>([
  ['that is cut off', text => text.slice(0, -9)],
  ['of a later version', text => text.replace('"v":1', '"v":2')],
  ['with a body that is no text', text => text.replace('"처음"', '5')],
])('a file %s is deleted', (_, spoil) => {
  // `replace` returns the text unchanged if it finds no match, so a change to how the file is
  // written needs these rows changed as well.
  documents.write(FILE, spoil(documents.read(FILE) ?? ''))
  expect([unfinishedLetters(), documents.read(FILE)]).toEqual([[], null])
})

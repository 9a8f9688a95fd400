/*
 * Runs the page of a user's own self against scripted answers. The tests of the opening tab and of
 * the unknown user draw the real screen; the others mount a bare component that hands the form
 * hook's result to the shared `form`. `open` comes first in each test: it sets the answers, a new
 * query cache and the signed-in user, then navigates and lets the loads finish. After that a test
 * edits through `form`, saves, and compares the recorded writes with what should have been sent.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { RETRY_TEXT } from '@/components/kit/states/RetryCard'
import { FALLBACK_NOW } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import type { SelfPersona } from '@/domain/records/people/selfPersona'
import SelfPersonScreen from '@/routes/people/self'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { type SelfForm, useSelfForm } from './useSelfForm'

jest.mock('@/device/storage/tokenStore')

const now: SelfPersona = { ...FALLBACK_NOW, id: 'sp_u', label: '하늘', gallery: ['a'] }
/**
 * Takes its gallery ['a'] from `now`, so an edit that sets ['a'] again counts as no change in the
 * tests below.
 */
const past: SelfPersona = { ...now, id: 'past', kind: 'past', label: '12세의 나', age: 12, notes: ['수영'] }

const LIST = 'GET /me/self-personas'
const PATCH_NOW = 'PATCH /me/self-personas/sp_u'
const PATCH_PAST = 'PATCH /me/self-personas/past'

/**
 * Moves the fake clock inside `act`, so that promises settle and the state they set is rendered
 * before the next expectation.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))

let cache: QueryClient
let form: SelfForm
let requests: ReturnType<typeof answerRequests>
/**
 * Reads drop out, as refetches would otherwise mix with the saves; what is left keeps the order of
 * sending. It reads `requests` at the time of the call, so it covers the latest `open`.
 */
const writes = () => requests.flatMap(({ call, body }) => (call.startsWith('GET') ? [] : { call, body }))

/** What the page holds without its look, changed as its parts and uploads change it. */
function BareForm({ id }: { id?: string }) {
  // Replaced at each render. Read `form` anew after every `act`: a copy kept from before has the
  // old values and an old `save`.
  form = useSelfForm(id)
  return null
}

/**
 * The spread copies `answers`, so changing that object afterwards has no effect here. A test whose
 * answers must change passes a function instead, or calls `answerRequests` again.
 */
async function open(path: string, answers: Record<string, unknown> = {}) {
  requests = answerRequests({ [LIST]: { personas: [now, past] }, ...answers })
  // Without retries a refused load fails at once instead of after a delay, and an infinite
  // `gcTime` sets no timer that would drop unused data.
  cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  // The present self's notes are read from `selfNotes` here, not from the persona, so ['아침형'] is
  // what a change of them is measured against.
  useAuthStore.setState({ token: 'token', user: { id: 'u', name: '하늘', selfNotes: ['아침형'] } as User })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
      </QueryClientProvider>
    ),
    '(tabs)/index': () => null,
    '(tabs)/people': () => null,
    'people/self': SelfPersonScreen,
    'people/now': () => <BareForm />,
    'people/past': () => <BareForm id="past" />,
  })
  // Puts a page beneath the tested one, so that leaving after a deletion has '/people' to go back
  // to.
  act(() => router.push('/people'))
  act(() => router.push(path as never))
  await wait()
  return app
}
const save = async () => {
  // The braces keep the promise of `save` from being returned: `act` would then turn asynchronous
  // and have to be awaited. The requests are finished by the `wait` that follows.
  act(() => {
    form.save()
  })
  await wait()
}

// A `tab` wins over `focusNote`, which by itself opens the notes. A tab name that the page doesn't
// have ends at the same tab as no parameter at all.
test.each([
  ['', '소개'],
  ['?tab=letters&focusNote=아침형', '편지'],
  ['?tab=memory', '기억'],
  ['?tab=album', '앨범'],
  ['?focusNote=아침형', '메모'],
  ['?tab=style', '소개'],
])('the page opened with "%s" begins with %s', async (params, tab) => {
  await open(`/people/self${params}`)
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(tab)
})

// The first row needs two requests, since the present self's notes lie with the user and its
// gallery with the persona. In the last row the gallery equals the stored one and is left out. An
// emptied list is still sent, as [].
test.each([
  [
    'now',
    { notes: ['느긋'], gallery: ['b', 'a'] },
    [
      { call: PATCH_NOW, body: { gallery: ['b', 'a'] } },
      { call: 'PATCH /me', body: { selfNotes: ['느긋'] } },
    ],
  ],
  ['past', { notes: [] }, [{ call: PATCH_PAST, body: { notes: [] } }]],
  ['past', { label: '울보', gallery: ['a'] }, [{ call: PATCH_PAST, body: { label: '울보' } }]],
])('a save of the %s self sends only what has changed: %j', async (self, changes, sent) => {
  await open(`/people/${self}`, {
    [PATCH_NOW]: { persona: { ...now, ...changes } },
    [PATCH_PAST]: { persona: { ...past, ...changes } },
    'PATCH /me': { user: { id: 'u', selfNotes: ['느긋'] } },
  })
  act(() => form.change(changes))
  await save()
  expect(writes()).toEqual(sent)
  expect(form.hasChanges).toBe(false)
})

test('a save that fails half-way keeps the rest, and sends only that again', async () => {
  const updateMe = jest.fn<unknown, []>(() => refusal(500, 'broken', { message: '잠시 쉬고 있어요' }))
  let gallery = ['a']
  await open('/people/now', {
    // A function, so that a refetch after the first save reports the gallery as saved; a fixed
    // ['a'] would make the gallery edit look unsaved again.
    [LIST]: () => ({ personas: [{ ...now, gallery }, past] }),
    [PATCH_NOW]: () => {
      gallery = ['b', 'a']
      return { persona: { ...now, gallery } }
    },
    'PATCH /me': updateMe,
  })
  act(() => form.change({ notes: ['느긋'] }))
  // Edits are replayed on whatever is stored, so this one has to bear repeating: on ['a'] it gives
  // ['b', 'a'], and on the saved ['b', 'a'] the Set drops the second 'b' and gives the same list.
  act(() => form.change(({ gallery }) => ({ gallery: [...new Set(['b', ...gallery])] })))
  await save()
  expect(getToast()).toMatchObject({ variant: 'error', message: '잠시 쉬고 있어요' })
  // The edits are dropped only after both requests succeed, so both are still held here. Only the
  // notes still differ from what is stored.
  expect(form).toMatchObject({ hasChanges: true, values: { notes: ['느긋'], gallery: ['b', 'a'] } })

  updateMe.mockReturnValue({ user: { id: 'u', selfNotes: ['느긋'] } })
  await save()
  // The gallery was sent by the first save only. The second finds no difference in it and goes
  // straight to the user's record.
  expect(writes().map(({ call }) => call)).toEqual([PATCH_NOW, 'PATCH /me', 'PATCH /me'])
  expect(form.hasChanges).toBe(false)
})

test('notes that another device has added are there before the list is changed', async () => {
  await open('/people/now', { 'GET /me': { user: { id: 'u', name: '하늘', selfNotes: ['느긋', '아침형'] } } })
  // No edit has been made, so the newly loaded notes simply become the values and nothing counts
  // as unsaved.
  expect(form).toMatchObject({ hasChanges: false, values: { notes: ['느긋', '아침형'] } })
})

test('as long as the user is unknown no note can be added, which would pass for the only one', async () => {
  const answers: Record<string, unknown> = { 'GET /me': refusal(503, 'busy') }
  await open('/people/self?tab=memo', answers)
  // Takes the user away after the page has opened, since `open` signs one in.
  act(() => useAuthStore.setState({ user: null }))
  expect(screen.queryByText('나에 대한 메모')).toBeNull()
  // Replaces the answers as a whole, because `open` works on a copy of the first ones.
  answerRequests({ [LIST]: { personas: [now] }, 'GET /me': { user: { id: 'u', selfNotes: ['느긋'] } } })
  fireEvent.press(screen.getByRole('button', { name: RETRY_TEXT }))
  await wait()
  expect(screen.getByRole('button', { name: '느긋' })).toBeTruthy()
})

test('what an upload adds comes to the album as it is by then, and outlives the save of other changes', async () => {
  let gallery = ['a', 'b']
  await open('/people/past', {
    [LIST]: () => ({ personas: [now, { ...past, gallery }] }),
    [PATCH_PAST]: () => {
      gallery = ['b']
      return { persona: { ...past, gallery } }
    },
  })
  // Kept from an early render, as an upload would keep it. It still works later because `change`
  // appends to the latest edits and not to those of its own render.
  const { change: changeAfterUpload } = form
  act(() => form.change(({ gallery }) => ({ gallery: gallery.filter(uri => uri !== 'a') })))
  // The save is under way with one edit when the second is added. It sends ['b'], made with its
  // own edit alone, then cuts that one off the list. The upload's edit remains and turns the
  // stored ['b'] into ['new', 'b'].
  act(() => {
    form.save()
    changeAfterUpload(({ gallery }) => ({ gallery: ['new', ...gallery] }))
  })
  await wait()
  expect(writes()).toEqual([{ call: PATCH_PAST, body: { gallery: ['b'] } }])
  expect(form).toMatchObject({ hasChanges: true, values: { gallery: ['new', 'b'] } })
})

test('changes to the present self never go to the one whom it stood in for', async () => {
  // The past self is asked for but not in the list, so the form falls back to the present one.
  await open('/people/past', { [LIST]: { personas: [now] }, [PATCH_NOW]: { persona: { ...now, gallery: [] } } })
  act(() => form.change({ gallery: [] }))
  // Now the past self turns up. Unsaved changes hold the form on the present self; without them it
  // would switch over.
  act(() => cache.setQueryData(['self-personas'], { personas: [now, past] }))
  expect(form.persona.id).toBe('sp_u')
  await save()
  expect(writes().map(({ call }) => call)).toEqual([PATCH_NOW])
})

test('a deleted self leaves with its page, whatever was unsaved; one that could not be deleted stays', async () => {
  const answer = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const app = await open('/people/past', { 'DELETE /me/self-personas/past': answer })
  const remove = async () => {
    act(() => {
      // Not returned, for the same reason as in `save` above.
      form.remove()
    })
    await wait()
  }
  act(() => form.change({ label: '울보' }))
  await remove()
  expect(app.getPathname()).toBe('/people/past')
  // A failed deletion gives the page back: it can be saved again, and the unsaved name is still
  // there.
  expect(form).toMatchObject({ isSaving: false, values: { label: '울보' } })

  answer.mockReturnValue(refusal(404, 'not_found')) // another device was faster
  await remove()
  // A self that is already gone counts as deleted, so the page closes as after a success, and the
  // unsaved name doesn't hold it back.
  expect(app.getPathname()).toBe('/people')
  // The present self must not take the deleted one's place while the page goes away.
  expect(form.persona.id).toBe('past')
})

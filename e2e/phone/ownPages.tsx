/*
 * Mounts the hooks behind the app's editing pages without drawing anything, so that a test can
 * work on them directly and read what they hold. A test calls begin once, then act for each
 * change, and shown to compare. Each render puts the hooks' latest results into one shared
 * variable, from which act and shown read. Requests pass through a wrapper around the adapter of
 * app.ts, which can lose an answer on demand.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { render } from '@testing-library/react-native'
import axios, { type AxiosAdapter, AxiosError } from 'axios'
import { router } from 'expo-router'
import { AppState, type AppStateStatus } from 'react-native'
import { usePersonForm } from '@/components/people/form/usePersonForm'
import { useOwnList } from '@/components/profile/useOwnList'
import { useSelfForm } from '@/components/selfPersona/useSelfForm'
import { useReceiveMode } from '@/components/settings/receive/useReceiveMode'
import { useRecurringWork } from '@/components/shell/recurring/useRecurringWork'
import type { User } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import type { Member } from '@/server/testMembers'
import { queryClient } from '@/services/lifecycle/queryClient'
import { mapRelative } from '@/services/media/mediaPaths'
import { useNotificationPrefs } from '@/services/notifications/notificationPrefsQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { storeTokens } from '@/services/session'
import { useAuthStore } from '@/stores/account/auth'
import { settle } from './app'

// A phone with all pages open on which users keep what is theirs, without their look. Each time this file is loaded, it
// is another phone.

const AWAY_MS = 10_000

let isAnswerLost = false
/**
 * The import of app.ts has already set its adapter by now, so this one wraps it and still reaches
 * the service of the test.
 */
const send = axios.defaults.adapter as AxiosAdapter
axios.defaults.adapter = async config => {
  // The service has done its work before the answer is dropped. The app sees a network error for a
  // change that was in fact kept.
  const answer = await send(config)
  // Reads pass untouched and leave the flag set, so it waits for the next request that writes.
  if (!isAnswerLost || config.method === 'get') return answer
  isAnswerLost = false
  throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config)
}

/** Of whom the pages tell. */
let about = { personId: '', selfId: '' }

function usePages(user: User, person: Recipient) {
  const [words, saveWords] = useOwnList(user, 'frequentWords')
  const [notes, saveNotes] = useOwnList(user, 'selfNotes')
  return {
    words,
    saveWords,
    notes,
    saveNotes,
    now: useSelfForm('now'),
    child: useSelfForm(about.selfId),
    person: usePersonForm({ id: person.id }, person),
    receiving: useReceiveMode(),
    notifications: useNotificationPrefs(),
  }
}
export type Pages = ReturnType<typeof usePages>

/**
 * Replaced at every render, so functions taken from it earlier may still work with old values.
 */
let pages: Pages
function OpenPages({ user, person }: { user: User; person: Recipient }) {
  pages = usePages(user, person)
  return null
}

function App({ isOpen }: { isOpen: boolean }) {
  // Runs whether or not the pages are open, as it would in the app's shell.
  useRecurringWork(true)
  const { user } = useAuthStore()
  const person = useRecipients().data?.find(({ id }) => id === about.personId)
  // The pages wait until both the user and the person are there, so their forms never start from
  // nothing.
  return isOpen && user && person ? <OpenPages user={user} person={person} /> : null
}
const app = (isOpen: boolean) => (
  <QueryClientProvider client={queryClient}>
    <App isOpen={isOpen} />
  </QueryClientProvider>
)
let screen: ReturnType<typeof render>

type Listener = (state: AppStateStatus) => void
const listeners = new Set<Listener>()
/** All phones of a test share the one stand-in that tells of the app's state: it is of the phone in hand. */
function takeInHand() {
  jest.mocked(AppState.addEventListener).mockImplementation((_, listener: Listener) => {
    listeners.add(listener)
    return { remove: () => listeners.delete(listener) }
  })
}
async function inHand(happen: () => void) {
  takeInHand()
  await settle(happen)
  // What was read first leads to more.
  for (let more = 0; more < 5; more++) await settle(() => {})
}

export async function begin({ token, refreshToken, user }: Member, personId: string, selfId: string) {
  // Set before the first render, which already looks up the person and the persona by these ids.
  about = { personId, selfId }
  await storeTokens(token, refreshToken)
  useAuthStore.setState({ token, user, onboarded: true })
  takeInHand()
  screen = render(app(true))
  // Does nothing itself, but waits for the first reads, after which the pages are mounted.
  await inHand(() => {})
}

/** Opens or closes the pages. */
export const show = (isOpen: boolean) => inHand(() => screen.rerender(app(isOpen)))

/** What is done on the open pages. Those that leave after a save are opened again. */
export async function act(happen: (pages: Pages) => unknown) {
  // mockClear forgets earlier calls and returns the mock, so only the calls of this action are
  // counted below.
  const back = jest.mocked(router.back).mockClear()
  // A save that loses its answer may reject. That is swallowed here, as tests judge by what is
  // shown afterwards.
  await inHand(() => {
    Promise.resolve(happen(pages)).catch(() => {})
  })
  if (back.mock.calls.length === 0) return
  // Closing unmounts the hooks, so the forms begin again from what is kept and not from what was
  // typed.
  await show(false)
  await show(true)
}

export const loseNextAnswer = () => {
  isAnswerLost = true
}

export async function leaveAndReturn() {
  // Works on a copy of the set, since a listener may add or remove others while it is told.
  const tell = (state: AppStateStatus) => inHand(() => [...listeners].map(listener => listener(state)))
  await tell('background')
  // Moves the date on by 10 seconds without firing any timer, so the app finds on its return that
  // time has passed.
  jest.setSystemTime(Date.now() + AWAY_MS)
  await tell('active')
}

/**
 * Pictures are given by their relative paths, which can be compared between phones and with the
 * service. Of the notifications only the keys that are switched off remain; while the settings
 * aren't loaded, silent is undefined.
 */
export const shown = () => ({
  notes: pages.notes,
  words: pages.words,
  album: mapRelative(pages.now.values.gallery),
  child: { ...pages.child.values, gallery: mapRelative(pages.child.values.gallery) },
  person: { ...pages.person.values, gallery: mapRelative(pages.person.values.gallery) },
  receiving: pages.receiving.mode,
  silent: pages.notifications.prefs?.sections.flatMap(({ items }) =>
    items.flatMap(({ key, enabled }) => (enabled ? [] : key)),
  ),
})

import { act, renderHook } from '@testing-library/react-native'
import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios'
import { AppState } from 'react-native'
import { keepLetter } from '@/components/compose/screen/keepLetter'
import { goOnWith, writeAnew } from '@/components/compose/screen/unfinished'
import { useAiHelp } from '@/components/compose/screen/useAiHelp'
import { useDesk } from '@/components/compose/screen/useDesk'
import { showSaveFailure } from '@/components/compose/showSaveFailure'
import { deliverLetter } from '@/components/delivery/save/deliverLetter'
import { sealStore, sentSealKey } from '@/components/seal/sealStore'
import { documents } from '@/device/storage/documents'
import type { Delivery } from '@/domain/delivery/delivery'
import { letterRecord } from '@/domain/delivery/letterRecord'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { draftToEdit } from '@/domain/writing/savedLetterDrafts'
import { openSealed } from '@/formats/sealEnvelope'
import { isSealedBody } from '@/formats/sealedBody'
import type { TestService } from '@/server/testing'
import type { Member } from '@/server/testMembers'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { messageService } from '@/services/letters/message'
import type { LetterCalls } from '@/services/letters/messageQueries'
import { finishTakingBack, throwAway } from '@/services/letters/takeBack'
import { queryClient } from '@/services/lifecycle/queryClient'
import { isRefusedWith } from '@/services/refusal'
import { storeTokens } from '@/services/session'
import { useAuthStore } from '@/stores/account/auth'
import {
  clearComposeAutosave,
  clearOwnAutosave,
  draftNotes,
  type UnfinishedLetter,
  unfinishedLetters,
} from '@/stores/letters/composeAutosave'
import { type DraftCompanions, NO_COMPANIONS, useMessageStore } from '@/stores/letters/message'
import { showToast } from '@/stores/notices/toast'
import { askService } from './askService'

// A phone on which letters are written, without its screens: the code that keeps, sends and takes them back is the
// app's own. Each time this file is loaded, it is another phone.

/** What becomes of a request. The app can end while it waits for the answer. */
export type Fate =
  | 'answered'
  | 'ended before'
  | 'ended after'
  | {
      /** A save can still be on its way when the app has long given it up. */
      request: 'heard' | 'late' | 'lost'
      /** In place of the whole answer, its first half, none, or the page of a gateway under this status. */
      answer: 'half' | 'none' | number
    }

/** What a save has come to, as far as the writer is told; null when the app ended before that. */
export type End = 'kept' | 'soon' | 'sent' | 'failed' | null

// Else each save is remembered for five minutes, and keeps the process of the test alive.
const usual = queryClient.getDefaultOptions()
queryClient.setDefaultOptions({ ...usual, mutations: { ...usual.mutations, gcTime: Infinity } })

const LATE_MS = 20
const store = useMessageStore.getState
const calls: LetterCalls = {
  cache: queryClient,
  create: messageService.create,
  update: ({ id, data, from }) => messageService.update(id, data, from),
  shareNow: ({ id, from }) => messageService.shareNow(id, from),
}

let service: TestService
let fates: Fate[] = []
const underWay: Promise<unknown>[] = []
const late: Promise<unknown>[] = []
/** Of the present run of the app. */
let life = { hasEnded: false, end: () => {}, ended: Promise.resolve() }

function newLife() {
  let end = () => {}
  const ended = new Promise<void>(done => {
    end = done
  })
  const born = { hasEnded: false, ended, end: () => {} }
  born.end = () => {
    born.hasEnded = true
    end()
  }
  life = born
}

const send = (config: InternalAxiosRequestConfig) => {
  const answer = askService(service, config)
  underWay.push(answer.catch(() => {}))
  return answer
}

/** As a client takes an answer: by its status. */
function received(answer: AxiosResponse) {
  const { config, status } = answer
  if (!config.validateStatus || config.validateStatus(status)) return answer
  throw new AxiosError('refused', AxiosError.ERR_BAD_REQUEST, config, null, answer)
}

/** The renewal of the session has its fate too. */
const meetFate = async (config: InternalAxiosRequestConfig) => {
  const mine = life
  const silence = new Promise<never>(() => {})
  if (mine.hasEnded) return silence
  const fate = fates.shift() ?? 'answered'
  if (fate === 'ended before') {
    mine.end()
    return silence
  }
  const { request, answer } = typeof fate === 'object' ? fate : { request: 'heard', answer: 'whole' }
  const isSave = config.method === 'patch' || config.url === ENDPOINTS.messages.create
  const isLate = request === 'late' && isSave
  if (isLate) late.push(new Promise(done => setTimeout(done, LATE_MS)).then(() => send(config)).catch(() => {}))
  const given = request === 'lost' || isLate ? null : await send({ ...config, validateStatus: null })
  if (fate === 'ended after') mine.end()
  if (mine.hasEnded) return silence

  if (typeof answer === 'number') {
    return received({ status: answer, statusText: '', headers: {}, config, data: '<html>' })
  }
  if (!given || answer === 'none') throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config)
  const { data } = given
  return received({ ...given, config, data: answer === 'half' ? data.slice(0, data.length / 2) : data })
}
axios.defaults.adapter = meetFate
api.defaults.adapter = meetFate

const openDesk = () => renderHook(() => ({ desk: useDesk(() => {}), ai: useAiHelp() }))
let screen: ReturnType<typeof openDesk> | undefined
/** What the desk does when the app leaves the front. All phones of a test share the one stand-in that is told. */
let onAppState: (state: 'background') => void = () => {}

/** Goes on until the work is done or the app has ended; gives null then. */
async function during<Result>(work: () => Promise<Result>) {
  let result: { value: Result } | { error: unknown } | null = null
  await act(async () => {
    const done = work().then(
      value => {
        result = { value }
      },
      error => {
        result = { error }
      },
    )
    await Promise.race([done, life.ended])
  })
  return life.hasEnded ? null : (result as { value: Result } | { error: unknown } | null)
}

/** A second later, or as soon as the app leaves the front. */
const letAutosaveWrite = () => onAppState('background')

function leaveDesk() {
  act(() => screen?.unmount())
  screen = undefined
}

async function answersCome() {
  do {
    await act(async () => {
      await Promise.all(underWay.splice(0))
      await new Promise(setImmediate)
    })
  } while (underWay.length > 0)
}

/** Waits until nothing is on its way any more. */
export async function settle() {
  await Promise.all(late.splice(0))
  await answersCome()
}

/** Tells of the failure as the app does, which can put another letter on the desk. */
async function failed(error: unknown): Promise<End> {
  act(() => showSaveFailure(error))
  await answersCome()
  return 'failed'
}

export async function begin(of: TestService, { token, refreshToken, user }: Member) {
  service = of
  leaveDesk()
  clearComposeAutosave() // of whoever was here before
  newLife()
  await storeTokens(token, refreshToken)
  useAuthStore.setState({ token, user })
}

/** What becomes of the next requests; all later ones are answered. */
export const meet = (coming: Fate[] = []) => {
  fates = [...coming]
}

export const hasEnded = () => life.hasEnded
/** The letter on the desk. */
export const letter = store
export const unfinished = () => unfinishedLetters().map(({ draft }) => draft.body ?? '')

/** Opens compose with what a starter has put into the draft; gives the letter that it offers. */
export function open(draft: ComposeDraft, companions: Partial<DraftCompanions> = {}) {
  leaveDesk()
  act(() => useMessageStore.setState({ ...NO_COMPANIONS, draft, ...companions }))
  screen = openDesk()
  onAppState = jest.mocked(AppState.addEventListener).mock.lastCall?.[1] ?? onAppState
  act(letAutosaveWrite)
  return screen.result.current.desk.unfinished
}
/** One that is sealed is opened with its code. */
export function edit(letter: Message, code: string) {
  const opened = isSealedBody(letter.body) ? openSealed(letter.body, code) : undefined
  const draftSeal = opened ? { code, hint: '' } : null
  if (opened) sealStore.set(sentSealKey(letter.id), code)
  open(draftToEdit(letter, opened), { draftBefore: letter, draftSkipUnsavedPrompt: true, draftSeal })
}

const change = (make: () => void) =>
  act(() => {
    make()
    letAutosaveWrite()
  })
export const seal = (code: string) => change(() => store().setDraftSeal({ code, hint: '' }))
/** Whether this phone can still open a letter that it has sealed. */
export const knowsCode = async ({ id, saveKey = '' }: Message) =>
  !!((await sealStore.get(sentSealKey(id))) ?? (await sealStore.get(sentSealKey(saveKey))))
export const type = (body: string) => change(() => store().setDraft({ body }))
export const takeFromAi = (body: string) => change(() => screen?.result.current.ai.takeBody(body))
export const undoAi = () => change(() => screen?.result.current.ai.undo?.())

/** Answers what becomes of the letter that was offered. */
export async function answer(follow: 'go on' | 'anew', offered: UnfinishedLetter) {
  jest.mocked(showToast).mockClear()
  const done = await during(() => (follow === 'go on' ? goOnWith : writeAnew)(calls, offered))
  if (done) change(() => {})
  if (!done || 'error' in done) return done && 'failed'
  return /쓰다 만 편지는 이미/.test(jest.mocked(showToast).mock.lastCall?.[0] ?? '') ? 'there already' : 'done'
}

export async function keep(): Promise<End> {
  const done = await during(() => keepLetter(calls, store().draft))
  if (!done) return null
  if ('error' in done) return failed(done.error)
  leaveDesk()
  return 'kept'
}

export async function deliver(delivery: Delivery, options: SaveOptions = {}): Promise<End> {
  const isNow = delivery.mode === 'live_share'
  const { draft, draftSeal: seal } = store()
  const record = letterRecord({ stationery: 'plain', ...draft }, delivery, {}, new Date())
  const done = await during(() =>
    deliverLetter(calls, { id: draft.id, from: draft.version, record, seal, options, isNow }, draftNotes()),
  )
  if (!done) return null
  if ('error' in done) return failed(done.error)
  leaveDesk()
  return done.value.isSent ? 'sent' : 'soon'
}

/** Deletes a letter as this phone shows it. */
export async function remove({ id, version }: Message) {
  const done = await during(() => messageService.delete(id, version))
  if (done && 'error' in done) return isRefusedWith(done.error, 409) ? 'refused' : 'failed'
  return done && 'done'
}

export function discard() {
  act(() => {
    throwAway(queryClient, store())
    clearOwnAutosave()
  })
  leaveDesk()
}

/** The app ends: what lies on the phone stays as it is, and nothing that was under way goes on. */
export function end() {
  life.end()
  const names = ['letters-thrown-away.json', ...unfinishedLetters().map(({ file }) => file)]
  const kept = names.map(name => [name, documents.read(name)] as const)
  leaveDesk()
  for (const [name, text] of kept) if (text !== null) documents.write(name, text)
}

/** Back in a network, the app goes on with what it could not take back. */
export const reconnect = () => during(() => finishTakingBack(queryClient))

export function start() {
  newLife()
  return reconnect()
}

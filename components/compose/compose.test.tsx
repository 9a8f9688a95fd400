/*
 * Runs the compose screen in a router with a few neighbouring routes and checks what becomes of a
 * letter that is sent, left, or lost with its screen. Requests get prepared answers; the tests
 * then compare the writes that went out, the path reached and the draft left in the store. Each
 * test starts with `open`, which empties the draft and types a text, so that the letter counts as
 * begun.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import type { Recipient } from '@/domain/records/recipient'
import Compose from '@/routes/message/compose'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useMessageStore } from '@/stores/letters/message'
import { ComposeSheetHost } from './menu/ComposeSheetHost'

jest.mock('@/device/storage/tokenStore')

const person = { id: '1', name: '지수', relation: '친구' } as Recipient
/**
 * One cache serves all the tests here. Without retries a refused request fails at once, not after
 * further tries that a test would have to wait out.
 */
const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

const SAVED = { message: { id: 'a' } }
let sent: ReturnType<typeof answerRequests>
/**
 * Reads such as `GET /recipients` are left out, so that a test can compare the exact order of the
 * calls that change letters on the server.
 */
const writes = () => sent.map(({ call }) => call).filter(call => /^(POST|PATCH|DELETE) .messages/.test(call))

/** A letter with a text, on its desk above home. */
async function open(answers: Record<string, unknown>) {
  // `answers` comes last, so a test can replace a default answer.
  sent = answerRequests({ 'GET /recipients': { recipients: [person] }, 'GET /app/features': {}, ...answers })
  useAuthStore.setState({ token: 'token' })
  // The store outlives a test, so a draft left by the one before has to go before the screen
  // renders.
  useMessageStore.getState().clearDraft()
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
        <ComposeSheetHost />
      </QueryClientProvider>
    ),
    '(tabs)/index': () => null,
    '(tabs)/calendar': () => null,
    'message/compose': Compose,
    notifications: () => null,
  })
  // Pushed on top of home, so that the back button has somewhere to lead.
  act(() => router.push('/message/compose'))
  await wait()
  fireEvent.changeText(screen.getByLabelText('편지'), '잘 지내?')
  return app
}

test('a letter whose sending failed is not written twice', async () => {
  const shareNow = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  const app = await open({
    'POST /messages': SAVED,
    'PATCH /messages/a': SAVED,
    'POST /messages/a/share-now': shareNow,
  })
  fireEvent.press(screen.getByRole('checkbox', { name: '지수' }))
  await press('보내기')
  expect(app.getPathname()).toBe('/message/compose')

  // The letter now exists on the server as `a`: the second try has to update it by PATCH and share
  // it, without another POST.
  shareNow.mockReturnValue(SAVED)
  await press('보내기')
  expect(writes()).toEqual([
    'POST /messages',
    'POST /messages/a/share-now',
    'PATCH /messages/a',
    'POST /messages/a/share-now',
  ])
  expect(sent.find(({ call }) => call === 'POST /messages')?.body).toMatchObject({
    title: '제목 없음',
    body: '잘 지내?',
    recipients: [person],
  })
  expect(app.getPathnameWithParams()).toBe('/calendar?focus=a&mailbox=sent')
  expect(useMessageStore.getState().draft).toEqual({})
})

test.each([
  ['저장', ['POST /messages'], '/calendar?focus=a'],
  ['저장 안 함', [], '/'],
])('whoever leaves a begun letter is asked: %s', async (choice, calls, path) => {
  const app = await open({ 'POST /messages': SAVED })
  await press('뒤로가기')
  expect(app.getPathname()).toBe('/message/compose')
  await press(choice)
  // Discarding expects no write at all, since nothing of this letter has reached the server.
  expect(writes()).toEqual(calls)
  expect(app.getPathnameWithParams()).toBe(path)
  expect(useMessageStore.getState().draft).toEqual({})
})

test('what a failed sending left on the server goes with the letter', async () => {
  await open({ 'POST /messages': SAVED, 'DELETE /messages/a': {} })
  fireEvent.press(screen.getByRole('checkbox', { name: '지수' }))
  await press('보내기')
  await press('뒤로가기')
  await press('저장 안 함')
  expect(writes().at(-1)).toBe('DELETE /messages/a')
})

test('where nobody can be asked, the letter is kept', async () => {
  const app = await open({ 'POST /messages': SAVED })
  // The tree goes without any navigation action, so there is nothing to hold back and no sheet to
  // answer.
  app.unmount()
  await wait()
  expect(writes()).toEqual(['POST /messages'])
  expect(useMessageStore.getState().draft).toEqual({})
})

test('the write menu leads back to a letter that lies beneath another screen', async () => {
  const app = await open({ 'POST /messages': SAVED })
  act(() => router.push('/notifications'))
  act(() => useComposeSheetStore.getState().openSheet())
  await wait()
  await press('직접 마음을 담아 편지로')
  expect(app.getPathname()).toBe('/message/compose')
  expect(screen.getByLabelText('편지').props.value).toBe('잘 지내?')

  // One discard leads straight home, which shows that the menu went back to the old screen and
  // stacked no second one.
  await press('뒤로가기')
  await press('저장 안 함')
  expect(app.getPathname()).toBe('/')
})

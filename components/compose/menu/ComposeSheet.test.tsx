/*
 * Drives the write menu through its host and a faked server, and checks which requests go out and
 * on which screen the user ends up. The voice tests open the store with the action `voice`, which
 * skips the tiles; the interview test presses a tile instead.
 */
import { router } from 'expo-router'
import { act } from 'expo-router/testing-library'
import { answerAlert, openDraftScreen } from '@/components/ai/testing'
import { pass, press, speak } from '@/components/voice/testing'
import type { Recipient } from '@/domain/records/people/recipient'
import { refusal } from '@/services/testing'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useMessageStore } from '@/stores/letters/message'
import { ComposeSheetHost } from './ComposeSheetHost'

jest.mock('@/device/storage/tokenStore')
// Hands the file's address back as its content, so that `TAKE` can tell by plain comparison which
// recording was sent.
jest.mock('@/services/writing/inlineAudio', () => ({ inlineAudio: async (uri: string) => ({ base64: uri }) }))

const FROM_VOICE = 'POST /ai/from-voice'
const TAKE = { audio: { base64: 'file:///take.m4a' } }

async function speakInMenu(...answers: unknown[]) {
  // Each request takes the next answer off the list, so the arguments stand in the order of the
  // requests: `busy, busy, {…}` fails twice and then succeeds.
  const page = await openDraftScreen(ComposeSheetHost, '/menu', { [FROM_VOICE]: () => answers.shift() })
  act(() => useComposeSheetStore.setState({ open: true, action: 'voice' }))
  await pass(500)
  await speak(3000)
  return page
}

test('a voice draft that fails is tried again with the same take, as often as it takes', async () => {
  const busy = refusal(503, 'busy')
  const { sent, pathname } = await speakInMenu(busy, busy, { title: '안부', draft: '잘 지내?' })
  await answerAlert('다시 시도')
  expect(pathname()).toBe('/menu')
  await answerAlert('다시 시도')
  await pass(1000)
  // One first try and two repeats, all with the same audio: nothing was recorded anew.
  expect(sent(FROM_VOICE)).toEqual([TAKE, TAKE, TAKE])
  expect(pathname()).toBe('/message/compose')
  expect(useMessageStore.getState().draft).toMatchObject({ title: '안부', body: '잘 지내?' })
})

test('an interview that is begun beside somebody is about them', async () => {
  await openDraftScreen(ComposeSheetHost, '/menu', { 'GET /app/features': {} })
  // Replaced, so that the interview's screen needn't exist here; only the call counts.
  const push = jest.spyOn(router, 'push').mockImplementation()
  act(() =>
    useComposeSheetStore.setState({ open: true, action: null, recipient: { id: '1', name: '민지' } as Recipient }),
  )
  await pass(1000)
  await press(/묻는 대로 답하면/, 500)
  expect(push).toHaveBeenLastCalledWith({ pathname: '/ai/interview', params: { rid: '1' } })
  push.mockRestore()
})

test('a take in which nothing was heard is followed by a new one', async () => {
  const { pathname } = await speakInMenu({ title: '', draft: '', noSpeech: true }, { title: '안부', draft: '잘 지내?' })
  await answerAlert('확인')
  await pass(500)
  expect(pathname()).toBe('/menu')
  // Nobody opens the menu again before this: confirming the alert has brought the recorder back.
  await speak(3000)
  expect(pathname()).toBe('/message/compose')
})

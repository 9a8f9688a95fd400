/*
 * Runs sealing, storing and opening together, with a real envelope and only the device's storage
 * and share sheet mocked. `Letter` joins `useSealedLetter` to the gate as a screen would, and
 * other tests call the hook alone to see its values. Opening is asynchronous, so a test has to
 * wait with `settled` before it looks at the outcome.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native'
import { Text } from '@/components/kit/text/Text'
import { shareText } from '@/device/sharing/shareSheet'
import { tokenStore } from '@/device/storage/tokenStore'
import { SEALED_TITLE } from '@/formats/sealedBody'
import { SealCodeSheet } from './SealCodeSheet'
import { SealedLetterGate } from './SealedLetterGate'
import { sealForSend } from './sealing'
import { linkSealKey, sealStore, sentSealKey } from './sealStore'
import { useSealedLetter } from './useSealedLetter'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/shareSheet')

/**
 * The K at the end matters: tests swap it for M to get a code that is complete and well formed,
 * but doesn't fit the envelope.
 */
const CODE = '0123-4567-89AB-CDEF-GHJK'
const ENVELOPE = sealForSend({ title: '봄', body: '잘 지내?', code: CODE, hint: '첫 여행' })

function Letter({ letterKey }: { letterKey: string }) {
  const { locked, hint, open, title, body } = useSealedLetter(letterKey, SEALED_TITLE, ENVELOPE)
  return locked ? <SealedLetterGate hint={hint} onOpen={open} who="민수씨" /> : <Text>{`${title}: ${body}`}</Text>
}

/**
 * An empty async `act` lets the store's promises settle and their state updates render.
 */
const settled = () => act(async () => {})
async function tryCode(text: string) {
  fireEvent.changeText(screen.getByLabelText('봉인 코드'), text)
  fireEvent.press(screen.getByRole('button', { name: '편지 열기' }))
  await settled()
}

// Gives `tokenStore` its methods back after the test that makes them fail, as later tests store
// codes.
afterEach(() => jest.restoreAllMocks())

test('the gate turns wrong codes away, and a letter once opened opens by itself', async () => {
  // The slash and the colon can't be kept in a stored key: this one is saved as `seal_link_a_b_c`,
  // and has to be found again under the same name.
  const letterKey = linkSealKey('a/b:c')
  render(<Letter letterKey={letterKey} />)
  await settled()
  screen.getByText(/^민수씨가 알려 준/)
  screen.getByText('첫 여행')
  await tryCode('0123')
  screen.getByText('코드는 20글자예요. 다시 확인해 주세요')
  // Has all its twenty characters, so it passes the gate's own check and fails only in
  // `openSealed`.
  await tryCode(CODE.replace('K', 'M'))
  screen.getByText('코드가 맞지 않아요. 다시 확인해 주세요')
  // Lower case, spaces for dashes and the letter o for the zero are all read as the same code.
  await tryCode('o123 4567 89ab cdef ghjk')
  screen.getByText('봄: 잘 지내?')

  // Drops the opened letter from the hook's state, so that only the stored code can open the next
  // one.
  screen.unmount()
  render(<Letter letterKey={letterKey} />)
  await screen.findByText('봄: 잘 지내?')
})

test('a letter opens although the device can neither read nor keep codes', async () => {
  // `sealStore` turns the failed read into null, which leaves the gate standing, and ignores the
  // failed write, so the typed code still opens the letter.
  jest.spyOn(tokenStore, 'get').mockRejectedValue(new Error('locked'))
  jest.spyOn(tokenStore, 'set').mockRejectedValue(new Error('locked'))
  render(<Letter letterKey="mem_1" />)
  await tryCode(CODE)
  screen.getByText('봄: 잘 지내?')
})

test('a view that moves on to another letter shows nothing of the one before', async () => {
  await sealStore.set('msg_1', CODE)
  // A stored code that doesn't open its letter: the hook swallows the failure and the letter stays
  // locked.
  await sealStore.set('msg_2', CODE.replace('K', 'M'))
  const { result, rerender } = renderHook(([key, body]: string[]) => useSealedLetter(key, SEALED_TITLE, body), {
    initialProps: ['msg_1', ENVELOPE],
  })
  await settled()
  expect(result.current).toMatchObject({ locked: false, title: '봄', code: CODE })

  // The envelope is the same and only the key differs, so this holds only because the hook
  // compares `letterKey` as well.
  rerender(['msg_2', ENVELOPE])
  await settled()
  expect(result.current).toMatchObject({ locked: true, title: SEALED_TITLE, body: '', code: null })
  // There is no `settled` after this one: the plain letter has to be right in the very render that
  // brings it.
  rerender(['msg_1', '그냥 편지'])
  expect(result.current).toMatchObject({ sealed: false, locked: false, body: '그냥 편지', hint: '', code: null })
})

test('a letter that was sealed as the app ended opens by the code under which it was saved', async () => {
  // Nothing is stored under `msg_3`, so the hook falls back to the key that is made from
  // `saveKey`.
  await sealStore.set(sentSealKey('17-0.5'), CODE)
  const { result } = renderHook(() => useSealedLetter('msg_3', SEALED_TITLE, ENVELOPE, '17-0.5'))
  await settled()
  expect(result.current).toMatchObject({ locked: false, code: CODE })
})

test.each([
  ['민준', /^민준님이 이 코드를/],
  ['나', /^내가 이 코드를/],
  [undefined, /^받는 분이 이 코드를/],
])('the code sheet for %s shares the code and stays', async (name, paragraph) => {
  jest.useFakeTimers()
  // A share sheet that fails must neither surface as an error nor close the code sheet.
  jest.mocked(shareText).mockRejectedValue(new Error('no app'))
  const onClose = jest.fn()
  render(<SealCodeSheet visible code="0123456789ABCDEFGHJK" reader={name} onClose={onClose} />)
  screen.getByText(paragraph)
  fireEvent.press(screen.getByRole('button', { name: '코드 복사·공유' }))
  await settled()
  // The code went in without dashes and is shared as it is shown, in groups of four.
  expect(shareText).toHaveBeenLastCalledWith(CODE)
  expect(onClose).not.toHaveBeenCalled()
})

test('who seals a last letter hears that nobody can be asked for the code, and who finds it, where to look', () => {
  render(<SealCodeSheet visible code={CODE} isLast onClose={jest.fn()} />)
  screen.getByText(/내가 떠난 뒤엔 물어볼 수 없으니/)
  render(<SealedLetterGate hint="" onOpen={jest.fn()} who="남편" isLeftBehind />)
  screen.getByText(/남긴 봉인 코드/)
  screen.getByText(/유언장이나 메모/)
  expect(screen.queryByText(/다시 물어봐 주세요/)).toBeNull()
})

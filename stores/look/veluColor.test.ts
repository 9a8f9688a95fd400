/*
 * Checks how the colour is read from the device, saved with the time of its change, and told to
 * the server. A mock stands in for the sender, so its calls show what would have gone out. The
 * clock is faked at a fixed moment, which lets the times be compared exactly.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { DEFAULT_VELU_COLOR } from '@/domain/wallet/veluColor'
import { useAuthStore } from '@/stores/account/auth'
import { setVeluColorSender, syncVeluColor, useVeluColorStore } from './veluColor'

jest.mock('@/device/storage/tokenStore')

const send = jest.fn(async (_: string): Promise<void> => {})
const NOW = 1_800_000_000_000

beforeEach(async () => {
  jest.useFakeTimers({ now: NOW })
  // Rows with null write nothing to the device, so a colour or time left by an earlier test would
  // be read as theirs. That is why the state and both keys are cleared.
  useVeluColorStore.setState(useVeluColorStore.getInitialState())
  await tokenStore.remove('velu_color')
  await tokenStore.remove('velu_color_changed_at')
  setVeluColorSender(send)
  send.mockClear()
})

// A colour without a time is dated to the moment of reading, except the default, which stays
// undated. A text that is no colour counts as nothing saved.
test.each([
  ['nothing saved', null, null, DEFAULT_VELU_COLOR, null],
  ['a colour and its time', '#abcdef', '1700000000000', '#ABCDEF', 1_700_000_000_000],
  ['a colour from before times were saved', '#abcdef', null, '#ABCDEF', NOW],
  ['the default colour without a time', '#39ff14', null, DEFAULT_VELU_COLOR, null],
  ['no colour', 'green', null, DEFAULT_VELU_COLOR, null],
])('reads %s', async (_, color, changedAt, expected, time) => {
  if (color) await tokenStore.set('velu_color', color)
  if (changedAt) await tokenStore.set('velu_color_changed_at', changedAt)
  await useVeluColorStore.getState().hydrate()
  expect(useVeluColorStore.getState()).toMatchObject({ color: expected, changedAt: time, hydrated: true })
})

test('a store that can’t be read leaves the default', async () => {
  jest.spyOn(tokenStore, 'get').mockRejectedValueOnce(new Error('locked'))
  await useVeluColorStore.getState().hydrate()
  expect(useVeluColorStore.getState()).toMatchObject({ color: DEFAULT_VELU_COLOR, hydrated: true })
})

test('a new colour is saved and sent, the same one in other letters only saved', async () => {
  useVeluColorStore.getState().setColor('#ff0000')
  expect(send).toHaveBeenCalledWith('#FF0000')
  expect(useVeluColorStore.getState().changedAt).toBe(NOW)
  // The clock moves on so that a new time would show: the same colour in capitals must keep the
  // old one.
  jest.setSystemTime(NOW + 1000)
  useVeluColorStore.getState().setColor('#FF0000')
  expect(await tokenStore.get('velu_color')).toBe('#FF0000')
  expect(useVeluColorStore.getState().changedAt).toBe(NOW)
  expect(send).toHaveBeenCalledTimes(1)
})

test('the server is told once for each user, and again after a failure', async () => {
  send.mockRejectedValueOnce(new Error('offline'))
  // The first call fails, so the second sends again; after that success the other two spellings
  // add no call.
  for (const color of ['#0000ff', '#0000ff', '#0000FF', '0000FF']) await syncVeluColor(color)
  expect(send.mock.calls).toEqual([['#0000FF'], ['#0000FF']])
  // For another user the same colour goes out once more, and only once: two calls before, three
  // now.
  useAuthStore.setState({ user: { id: '2' } as User })
  for (const color of ['#0000ff', '#0000ff']) await syncVeluColor(color)
  expect(send).toHaveBeenCalledTimes(3)
})

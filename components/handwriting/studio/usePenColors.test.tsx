/*
 * Checks how the pen's colours are settled between device and server. Each test fills the mocked
 * token store, answers the requests, renders the hook and compares what it shows with what it
 * sent.
 */
import { act, renderHook } from '@testing-library/react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { HW_PEN_COLORS } from '@/formats/handwritten/document'
import { answerRequests, refusal } from '@/services/testing'
import { usePenColors } from './usePenColors'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

const [RECENT, OLD] = ['hw_pen_colors_mru', 'hw_custom_pen_colors']
const PRESETS = [...HW_PEN_COLORS]
/**
 * Thirty different colours, from #303030 to #595959, more than the list may hold.
 */
const GREYS = Array.from({ length: 30 }, (_, i) => `#${String(30 + i).repeat(3)}`)
const settle = () => act(() => jest.advanceTimersByTimeAsync(10))

async function open(onDevice: Record<string, string>, onServer: unknown) {
  // Keys that are not given are removed, so no test inherits the colours of the one before.
  for (const key of [RECENT, OLD]) await (onDevice[key] ? tokenStore.set(key, onDevice[key]) : tokenStore.remove(key))
  const requests = answerRequests({ 'GET /me/hw-pen-colors': onServer, 'PUT /me/hw-pen-colors': {} })
  const { result } = renderHook(usePenColors)
  await settle()
  // Keeps only requests with a body, so the GET drops out.
  return { result, sent: () => requests.flatMap(({ body }) => body ?? []) }
}

test.each([
  ['nothing anywhere', {}, { colors: null }, PRESETS, true],
  ['the old key alone', { [OLD]: '["#123456"]' }, { colors: null }, ['#123456', ...PRESETS], true],
  ['a damaged list', { [RECENT]: '[', [OLD]: '["#123456"]' }, { colors: [] }, PRESETS, false],
  ['a list on both sides', { [RECENT]: '["#123456"]' }, { colors: ['#654321', 7] }, ['#654321'], false],
  ['no answer', { [RECENT]: '["#123456"]' }, refusal(400, 'no'), ['#123456'], false],
  ['too long a list', {}, { colors: [...GREYS, '#1A1D21'] }, [...GREYS.slice(0, 23), '#1A1D21'], true],
])('with %s', async (_, onDevice, onServer, recent, isSent) => {
  // The server's null means that it has no list yet and gets the device's; an empty list gets
  // nothing. Of the 31 colours 24 remain: the first 23 and #1A1D21, which is kept though it came
  // last.
  const { result, sent } = await open(onDevice, onServer)
  expect(result.current).toMatchObject({ recent, color: recent[0] })
  expect(sent()).toEqual(isSent ? [{ colors: recent }] : [])
})

test('a chosen colour moves to the front on both sides, and a list that comes late leaves the pen alone', async () => {
  const late = () => new Promise(answer => setTimeout(answer, 100, { colors: ['#654321'] }))
  const { result, sent } = await open({ [RECENT]: '["#123456","#abcdef"]' }, late)
  // #abcdef differs only in case, so it is replaced and not listed twice.
  act(() => result.current.choose('#ABCDEF'))
  await settle()
  expect(sent()).toEqual([{ colors: ['#ABCDEF', '#123456'] }])
  expect(await tokenStore.get(RECENT)).toBe('["#ABCDEF","#123456"]')

  // Now the server's answer arrives: it replaces the list, but the colour chosen meanwhile stays
  // on the pen.
  await act(() => jest.advanceTimersByTimeAsync(100))
  expect(result.current).toMatchObject({ recent: ['#654321'], color: '#ABCDEF' })
})

/*
 * Takes the vault through a failed load, a failed and a repeated save, and a failed deletion, in
 * one sequence.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from '@/components/legacy/room/testing'
import VaultScreen from '@/routes/legacy/vault'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/stores/notices/sheetAlert')

const NOTE = { category: '보험', label: '실손', detail: '' }

test('no failure passes for an empty vault, a saved note or a deleted one', async () => {
  // Empty at first, so every request fails until a route is added.
  const answers: Record<string, unknown> = {}
  const { writes } = await openPage(<VaultScreen />, answers)
  expect(screen.getByRole('button', { name: '다시 시도' })).toBeOnTheScreen()
  expect(screen.queryByText(/없어요/)).toBeNull()

  await press('보험', 'radio')
  fireEvent.changeText(screen.getByLabelText('이름'), ' 실손 ')
  await press('+ 맡기기')
  expect(getToast()?.message).toMatch('저장에 실패했어요')

  answers['POST /legacy/vault'] = { legacy: { vaultItems: [{ id: 'v', ...NOTE }] } }
  await press('+ 맡기기')
  // The second write repeats the first without retyping, and the spaces around the name are gone.
  expect(writes()[1]?.[1]).toEqual(NOTE)
  expect(screen.getByLabelText('이름')).toHaveDisplayValue('')

  fireEvent(screen.getByText('실손'), 'longPress')
  // The alert is mocked, so the test presses its second button, the one that deletes, by hand.
  act(() => void jest.mocked(sheetAlert).mock.lastCall?.[2]?.[1]?.onPress?.())
  await settle()
  expect(getToast()?.message).toMatch('삭제하지 못했어요')
})

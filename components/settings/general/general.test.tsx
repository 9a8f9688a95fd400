import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from '@/components/legacy/room/testing'
import { hasBiometrics } from '@/device/security/authentication'
import GeneralSettings from '@/routes/settings/general'
import { useLockStore } from '@/stores/account/lock'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')

const READING = '뎁이 편지 읽기'
const WITH_AGENT = { 'GET /app/features': { agentChat: true } }
const switchOf = (name: string) => screen.getByLabelText(name).props
async function flip(name: string, isOn: boolean) {
  fireEvent(screen.getByLabelText(name), 'valueChange', isOn)
  await settle()
}

test('the agent reads letters only after a yes in the sheet', async () => {
  const { writes } = await openPage(<GeneralSettings />, {
    ...WITH_AGENT,
    'GET /me/agent-settings': { readLetters: false },
    'PUT /me/agent-settings': { readLetters: true },
  })
  await flip(READING, true)
  await press('취소')
  expect([switchOf(READING).on, writes()]).toEqual([false, []])
  await flip(READING, true)
  await press('허용')
  expect([switchOf(READING).on, writes()]).toEqual([true, [['PUT /me/agent-settings', { readLetters: true }]]])
})

test('it is never said that the agent reads nothing while it may: after a failed load, or a failed save', async () => {
  const answers: Record<string, unknown> = { ...WITH_AGENT }
  await openPage(<GeneralSettings />, answers)
  expect([screen.queryByText(/^꺼짐/), switchOf(READING).enabled]).toEqual([null, false])
  answers['GET /me/agent-settings'] = { readLetters: true }
  await press('불러오지 못했어요 · 다시 시도')
  await flip(READING, false)
  expect([screen.queryByText(/^꺼짐/), switchOf(READING).on, getToast()?.variant]).toEqual([null, true, 'error'])
})

test.each([
  ['knows its user', async () => true, undefined],
  ['knows nobody', async () => false, '등록이 필요해요'],
  ['cannot tell', () => Promise.reject(new Error()), '확인 실패'],
])('the lock on a phone that %s', async (_, answer, alert) => {
  useLockStore.setState({ biometricEnabled: false })
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  jest.mocked(hasBiometrics).mockImplementation(answer)
  await openPage(<GeneralSettings />, {})
  await flip('생체 인증 잠금', true)
  expect(useSheetAlertStore.getState().current?.title).toBe(alert)
  expect([switchOf('생체 인증 잠금').on, switchOf('자동 잠금').enabled]).toEqual([!alert, !alert])
})

/*
 * Drives the router through a screen that throws while it is drawn, and checks both ways out of
 * the failure page: back to the tab, or another try once the cause is gone.
 */
import { router } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { Text } from 'react-native'
import { useSplashStore } from '@/stores/app/splash'
import { RootStack } from './RootStack'

jest.mock('@/device/storage/tokenStore')

test('a screen that fails can be left or tried again, and no splash hides that', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  let isBroken = true
  renderRouter({
    _layout: () => <RootStack onArrival={() => {}} />,
    '(tabs)/index': () => <Text>홈</Text>,
    'people/add': () => {
      if (isBroken) throw new Error('broken')
      return <Text>인연</Text>
    },
  })
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

  act(() => router.push('/people/add'))
  expect(useSplashStore.getState().visible).toBe(false)
  press('돌아가기')
  expect(screen.getByText('홈')).toBeVisible()

  act(() => router.push('/people/add'))
  // The cause is still there, so this try throws again and the failure page has to come back with
  // its buttons for the next press.
  press('다시 시도')
  isBroken = false
  press('다시 시도')
  expect(screen.getByText('인연')).toBeVisible()
})

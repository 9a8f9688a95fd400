/** @jest-environment ./e2e/phone/environment.js */
import './facilities'

import { fireEvent } from '@testing-library/react-native'
import { Svg } from 'react-native-svg'
import { windowSize } from '@/device/drawing/windowSize'
import { storeTokens } from '@/services/session'
import { inReach, openApp, press, service, settle, until, views } from './app'

test('the ink of a signature lies under the finger, also once the window has been turned', async () => {
  const { token, refreshToken, call } = await service.signIn('01011110001')
  await call('PATCH', '/me', { name: '미나', birthdate: '1990-03-01' })
  await storeTokens(token, refreshToken)
  openApp('/settings/signature')
  await press('서명 추가')

  // It stands in the middle of the pad, which fills the window: were it lower, each stroke would move down.
  const inkHeight = () => inReach().UNSAFE_getAllByType(Svg)[0]?.props.height
  // The height of the window before it is turned.
  expect(inkHeight()).toBe(956)

  // Native views go by their names here, and the last match is taken.
  const root = await until('the root', () => views().findLast(({ type }) => `${type}` === 'RNCSafeAreaProvider'))
  // The sides change places: 440 by 956 becomes 956 by 440.
  const turned = { frame: { x: 0, y: 0, width: 956, height: 440 }, insets: { top: 48, right: 24, bottom: 0, left: 0 } }
  await settle(() => fireEvent(root, 'insetsChange', { nativeEvent: turned }))
  // Ink still 956 high, in the middle of a pad of 440, would stand out by 258 above and below, and
  // strokes would miss the finger.
  expect([inkHeight(), windowSize().height]).toEqual([440, 440])
})

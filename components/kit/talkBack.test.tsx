import { render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { processColor, StyleSheet } from 'react-native'
import { AppSwitch } from './buttons/AppSwitch'
import { PrimaryButton } from './buttons/PrimaryButton'
import { BottomSheetButton } from './sheets/BottomSheetButton'
import { ErrorState } from './states/ErrorState'
import { SpokenText } from './text/SpokenText'
import { Text } from './text/Text'

jest.mock('@/device/storage/tokenStore')

// Android's screen reader gets what React Native hands on, which is less than a browser makes of the same props.

test.each<[string, () => ReactElement, object]>([
  ['a text that changes', () => <Text aria-live="polite">2장</Text>, { accessibilityLiveRegion: 'polite' }],
  ['a text that warns', () => <Text role="alert">코드가 달라요</Text>, { accessibilityLiveRegion: 'assertive' }],
  ['a text that informs', () => <Text role="status">찾았어요</Text>, { accessibilityLiveRegion: 'polite' }],
  ['a failure', () => <ErrorState message="펼치지 못했어요" />, { 'aria-live': 'assertive', accessible: true }],
  ['the name of a switch', () => <AppSwitch aria-label="알림 받기" />, { accessibilityLabel: '알림 받기' }],
])('%s', (_, Spoken, handedOn) => {
  render(<Spoken />)
  expect(screen.root.props).toMatchObject(handedOn)
})

test.each([PrimaryButton, BottomSheetButton])('%p keeps its name while it is busy and after', Button => {
  const name = '맡기기'
  render(
    <Button loading onPress={jest.fn()}>
      {name}
    </Button>,
  )
  // Android would put "busy" in the place of the words, and leave it there.
  expect(screen.getByRole('button', { name }).props.accessibilityState.busy).toBeUndefined()
})

test('words for a screen reader alone stay unseen', () => {
  render(<SpokenText>편지 보기</SpokenText>)
  // Android takes 0 for no colour, and draws the text in black.
  expect(processColor(StyleSheet.flatten(screen.root.props.style).color)).not.toBe(0)
})

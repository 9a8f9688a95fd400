/*
 * Checks how a text's style and words are worked out before the platform draws them. Style rules
 * are tried on `textStyle` directly. Emoji room, the user's text size and the postcard wording go
 * through a rendered `Text`, since they depend on its children, a store and a context.
 */
import { act, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { TextStyle } from 'react-native'
import { useFontScaleStore } from '@/stores/look/fontScale'
import { PostcardWordContext } from './postcardWords'
import { Text } from './Text'
import { textStyle } from './textStyle'

jest.mock('@/device/storage/tokenStore')

// A missing weight parses to NaN, which fails each comparison and so ends at Regular. The scale of
// 1.2 touches only sizes that are given: 15 becomes 18.
test.each<[string, TextStyle, TextStyle]>([
  ['the weight picks the face and goes', { fontWeight: '700' }, { fontFamily: 'Pretendard-Bold' }],
  ['a word for the weight', { fontWeight: 'bold' }, { fontFamily: 'Pretendard-Bold' }],
  ['a weight between two faces', { fontWeight: 600 }, { fontFamily: 'Pretendard-SemiBold' }],
  ['no weight', {}, { fontFamily: 'Pretendard-Regular' }],
  [
    'a letter face keeps its own weight',
    { fontFamily: 'MaruBuri-Regular', fontWeight: 700 },
    { fontFamily: 'MaruBuri-Regular' },
  ],
  [
    'a downloaded font is told its weight',
    { fontFamily: 'Gaegu', fontWeight: 700 },
    { fontFamily: 'Gaegu', fontWeight: 700 },
  ],
  [
    'sizes grow with the text size',
    { fontSize: 15, lineHeight: 20, letterSpacing: -1 },
    { fontFamily: 'Pretendard-Regular', fontSize: 18, lineHeight: 24, letterSpacing: -1.2 },
  ],
])('%s', (_, style, drawn) => expect(textStyle(style, 1.2, false)).toEqual(drawn))

const lineHeightOf = (children: ReactNode, style: TextStyle = { fontSize: 20 }) => {
  render(<Text style={style}>{children}</Text>)
  return screen.root.props.style.lineHeight
}

// With an emoji and no line height of its own, size 20 gets 20 × 1.3 = 26. Digits, # and * can
// begin keycap emoji, but alone they must not count.
test.each<[string, ReactNode, number | undefined]>([
  ['an emoji', '안녕 🌿', 26],
  ['an emoji in a part of the text', ['안녕 ', <Text key="a">🌿</Text>], 26],
  ['digits and signs', '1 # * ★', undefined],
])('room for %s', (_, children, lineHeight) => expect(lineHeightOf(children)).toBe(lineHeight))

test('every text follows the user’s text size', () => {
  useFontScaleStore.setState({ scale: 1.1 })
  expect(lineHeightOf('안녕', { lineHeight: 20 })).toBeCloseTo(22)
  // The mounted text must follow the store without a new render call. This also leaves the shared
  // store at 1 for later tests.
  act(() => useFontScaleStore.setState({ scale: 1 }))
  expect(screen.root.props.style.lineHeight).toBeCloseTo(20)
})

// The exceptions need the space before the word: 마지막편지, written together, is replaced.
test.each([
  ['편지함', '엽서함'],
  ['편지지에 쓴 편지', '편지지에 쓴 엽서'],
  ['음악 편지와 마지막 편지', '음악 편지와 마지막 편지'],
  ['마지막편지', '마지막엽서'],
])('in a postcard, %s reads %s', (text, shown) => {
  // The outer `Text` leaves a nested one untouched; the inner reads the context and replaces its
  // own words.
  render(
    <PostcardWordContext value={true}>
      <Text>
        <Text>{text}</Text>
      </Text>
    </PostcardWordContext>,
  )
  expect(screen.getByText(shown)).toBeTruthy()
})

// The nearest provider wins, so false shields what lies beneath it.
test('what the writer wrote stays as it is, within a postcard too', () => {
  render(
    <PostcardWordContext value={true}>
      <Text>편지 미리보기</Text>
      <PostcardWordContext value={false}>
        <Text>편지 고마워</Text>
      </PostcardWordContext>
    </PostcardWordContext>,
  )
  expect(screen.getByText('엽서 미리보기')).toBeTruthy()
  expect(screen.getByText('편지 고마워')).toBeTruthy()
})

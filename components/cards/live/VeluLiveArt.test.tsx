/*
 * Gives VeluLiveArt the snapshots a sender might deliver, good and malformed, and checks what is
 * drawn from them. Unusable data ends in one of two ways: the static drawing takes over, or the
 * live art is still shown with what can be read. CardArt and PostcardMedia are replaced by empty
 * components, which the tests find by type to see which was chosen and with what props.
 */
import { render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { PostcardMedia } from '@/components/postcard/PostcardMedia'
import type { LiveArtSnapshot } from '@/domain/records/letters/card'
import { API_BASE_URL } from '@/services/baseUrl'
import { VeluLiveArt } from './VeluLiveArt'

jest.mock('@/components/cards/CardArt', () => ({ CardArt: () => null }))
jest.mock('@/components/postcard/PostcardMedia', () => ({ PostcardMedia: () => null }))
jest.useFakeTimers()

/** As it comes from a sender: unread. */
const draw = (id: string, live: unknown) =>
  render(<VeluLiveArt id={id} live={live as LiveArtSnapshot} size={200} bg="#2B3A4A" />)
const isStatic = () => screen.UNSAFE_queryByType(CardArt) !== null

// Only the path is kept, and it is loaded from API_BASE_URL whatever host was named. A URL parser
// reads %2E as a dot and drops a tab, so both disguised forms would otherwise climb from /uploads/
// to /me.
test.each([
  ['/uploads/a.mp4', '/uploads/a.mp4'],
  ['https://other.example/uploads/a.mp4', '/uploads/a.mp4'],
  ['https://other.example/a.mp4', null],
  ['//other.example/uploads/a.mp4', null],
  ['file:///uploads/a.mp4', null],
  ['/uploads/../me', null],
  ['/uploads/%2E./me', null],
  ['/uploads/.\t./me', null],
  ['/avatar/me', null],
])('the video %j is loaded from %j', (url, path) => {
  draw('veluvideo', { url })
  expect(screen.UNSAFE_queryByType(PostcardMedia)?.props.uri ?? null).toBe(path && API_BASE_URL + path)
  expect(isStatic()).toBe(path === null)
})

test.each([
  [`${API_BASE_URL}/avatar/me?v=3`, '/avatar/me?v=3'],
  ['https://other.example/me.jpg', null],
])('the avatar %j is loaded from %j', (avatar, path) => {
  // An avatar from elsewhere costs only the picture; the type of writing is still shown.
  draw('velustyle', { type: '담백한 단짝', avatar })
  expect(screen.getByText('담백한 단짝')).toBeTruthy()
  expect(screen.UNSAFE_queryByType(Image)?.props.source.uri ?? null).toBe(path && API_BASE_URL + path)
})

// Here nothing live can be drawn: an amount that is missing or no object, a stroke with a
// coordinate that is no number, a signature without width.
test.each([
  ['veluletter', { ml: 5 }],
  ['veluamount', undefined],
  ['veluamount', 'much'],
  ['velusign', { sig: { w: 10, h: 10, strokes: [[1, 'x']] } }],
  ['velusign', { sig: { w: 0, h: 10, strokes: [[1, 2]] } }],
])('%s with %j shows its drawing', (id, live) => {
  draw(id, live)
  expect(isStatic()).toBe(true)
})

// Here a bad field doesn't cost the whole art. The huge amount is held at nine digits, and the
// captions and hour labels appear even where the figures can't be read.
test.each([
  ['veluamount', { ml: 1e300 }, '999,999,999'],
  ['veluledger', { velu: 7, earned: 'x', spent: [null, {}] }, '지난 7일 벨루 · 얻은 것과 쓴 것'],
  ['veluhour', {}, '18'],
  ['velustyle', { type: {}, line: [] }, '내 말투체'],
])('%s is drawn from the malformed %j', (id, live, text) => {
  draw(id, live)
  expect(screen.getByText(text)).toBeTruthy()
})

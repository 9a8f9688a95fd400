/*
 * Checks how a letter's text, its titles and its link cards are drawn and what a screen reader
 * gets from them. Most tests compare two views of the same render: `drawn` also finds pieces
 * hidden from a screen reader, while `spoken` lists only what is left for it, in order. The tests
 * of the card's picture drive its error handler by hand and move a fake clock through the retry,
 * up to the report sent at the end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Svg } from 'react-native-svg'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { openOutside } from '@/device/sharing/browser'
import { sampleHand } from '@/domain/glyphs/testing'
import { answerRequests, refusal } from '@/services/testing'
import { useFontScaleStore } from '@/stores/look/fontScale'
import { LetterBody } from './LetterBody'
import { LinkPreviewCard } from './LinkPreviewCard'
import { TitleLine } from './TitleLine'
import { WrapText } from './WrapText'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/browser', () => ({ openOutside: jest.fn() }))

const REPORT = 'POST /diagnostics/client-error'
/**
 * The empty description should leave no line of its own, which is why the lists of what is spoken
 * hold only the title and the domain.
 */
const card = (image: string | null) => ({ url: 'https://b.kr', title: '봄길', description: '', domain: 'b.kr', image })

/**
 * The words of a line in pieces are `aria-hidden`, and the query would skip them by default.
 */
const drawn = (text: string) => screen.getByText(text, { includeHiddenElements: true })
const spoken = () => screen.getAllByText(/./).map(({ props }) => props.children)
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  jest.useFakeTimers()
  // The store outlives a test, and one of them sets the scale to 2.
  useFontScaleStore.setState({ scale: 1 })
})
afterEach(() => jest.useRealTimers())

test('a screen reader hears each line once, with the card after the line of its link', () => {
  const text = ' 엄마,  잘 지내? \n\n고마워❤️\nhttps://a.kr.\n여기 https://b.kr\n안녕'
  render(<WrapText text={text} linkPreview={card(null)} />)
  expect(spoken()).toEqual([
    '엄마, 잘 지내?',
    '고마워❤️',
    'https://a.kr.',
    '여기 https://b.kr',
    'https://b.kr',
    '봄길',
    'b.kr',
    '안녕',
  ])
  fireEvent.press(screen.getByRole('link', { name: 'https://a.kr.' }))
  expect(openOutside).toHaveBeenLastCalledWith('https://a.kr.')
  fireEvent.press(screen.getByRole('link', { name: /봄길/ }))
  expect(openOutside).toHaveBeenLastCalledWith('https://b.kr')
})

test("emojis are large on a line of their own and slightly larger among words, in the user's text size", () => {
  useFontScaleStore.setState({ scale: 2 })
  render(
    <>
      <WrapText text={'😀 😁\n🌷 봄\n꽃🌸'} style={{ fontSize: 20, lineHeight: 32 }} />
      <TitleLine line=" 💌 " style={{ fontSize: 28 }} />
      <TitleLine line="생일🎂" style={{ fontSize: 20 }} />
    </>,
  )
  // All at scale 2. An emoji alone in the text is 20 * 4 * 2 = 160, and the title's is 28 * 20 / 7
  // * 2 = 160. Among words it is 20 * 1.15 = 23, under the limit of 32 * 0.85 = 27.2, so 46 after
  // scaling. The cake's style has no line height and therefore no limit.
  const sizes = { '😁': 160, '🌷': 46, 봄: 40, 꽃: 40, '🌸': 46, '💌': 160, 생일: 40, '🎂': 46 }
  for (const [text, fontSize] of Object.entries(sizes)) expect(drawn(text)).toHaveStyle({ fontSize })
})

test.each([
  ['', ['(내용 없음)']],
  ['hw1:{"pages":[]}', ['(손글씨를 불러오지 못했어요)']],
])('the body %j', (text, said) => {
  render(<LetterBody text={text} />)
  expect(spoken()).toEqual(said)
})

test('a text in a hand can be heard, its addresses pressed, and a long one is drawn in several pieces', () => {
  // Forty lines, with the last line break trimmed off so that no empty line follows them.
  const long = '안녕\n'.repeat(40).trim()
  const text = `${long}\nhttps://b.kr\nhttps://c.kr\n끝`
  render(<LetterBody text={text} handwriting={sampleHand()} seed="L" linkPreview={card(null)} />)
  // The handwritten parts are missing here because they are images with a label, which the next
  // check reads. The card comes once, after the first address only.
  expect(spoken()).toEqual(['https://b.kr', '봄길', 'b.kr', 'https://c.kr'])
  const [first, last] = screen.getAllByRole('img')
  expect([first?.props['aria-label'], last?.props['aria-label']]).toEqual([long, '끝'])
  act(() => first?.props.onLayout({ nativeEvent: { layout: { width: 300.5 } } }))
  // Nothing is drawn before a width is known, so the layout is reported by hand. Heights of 16, 16
  // and 8 times 34 add up to the forty lines.
  expect(screen.UNSAFE_getAllByType(Svg).map(({ props }) => props.height / 34)).toEqual([16, 16, 8])
})

test("a postcard leaves the writer's word for letter alone", () => {
  render(
    <PostcardWordContext value>
      <WrapText text="첫 편지" />
    </PostcardWordContext>,
  )
  // Both the word on the page and the line for a screen reader must keep what the writer wrote.
  expect(drawn('편지')).toBeTruthy()
  expect(spoken()).toEqual(['첫 편지'])
})

describe('the picture of a link card', () => {
  const picture = () => screen.UNSAFE_queryByType(Image)
  const fail = () => act(() => picture()?.props.onError())
  // Fails the first attempt, passes the 1500 ms pause, and fails the second. The last wait of 0
  // lets the promises behind the report settle.
  async function failTwice(image: string) {
    render(<LinkPreviewCard preview={card(image)} />)
    fail()
    await wait(1500)
    fail()
    await wait(0)
  }
  beforeEach(() => {
    // The status and type in the expected report come from this answer.
    globalThis.fetch = jest
      .fn()
      .mockResolvedValue({ status: 403, headers: new Headers({ 'Content-Type': 'text/html' }) })
  })

  test.each([
    ['https://b.kr/a.jpg', 'https://b.kr/a.jpg?r=1'],
    ['https://b.kr/a?w=1', 'https://b.kr/a?w=1&r=1'],
  ])('%s is asked for once more after a while', async (image, again) => {
    const requests = answerRequests({})
    render(<LinkPreviewCard preview={card(image)} />)
    fail()
    // One millisecond short of the pause, the old address must still be in place. A single failure
    // is not reported, so no request is expected at the end.
    await wait(1499)
    expect(picture()?.props.source.uri).toBe(image)
    await wait(1)
    expect(picture()?.props.source.uri).toBe(again)
    expect(requests).toEqual([])
  })

  test('is given up and reported once, without its signature; another one gets its chance', async () => {
    const requests = answerRequests({ [REPORT]: {} })
    await failTwice('https://api.test/uploads/s/secret/a.jpg')
    // Differs from the first address only in the part that the report replaces with `…`. The two
    // therefore count as one picture, and this failure adds no second report.
    await failTwice('https://api.test/uploads/s/renewed/a.jpg')
    expect(picture()).toBeNull()
    expect(spoken()).toEqual(['봄길', 'b.kr'])
    expect(requests.map(({ body }) => body)).toEqual([
      { where: 'link-card-img', url: 'https://api.test/uploads/s/…/a.jpg', status: 403, type: 'text/html' },
    ])
    // The same mounted card gets another picture after the failure, and must try it from the
    // start.
    screen.rerender(<LinkPreviewCard preview={card('https://b.kr/new.jpg')} />)
    expect(picture()?.props.source.uri).toBe('https://b.kr/new.jpg')
  })

  test("that can't be reached is reported with the reason, and a refused report harms nothing", async () => {
    const requests = answerRequests({ [REPORT]: refusal(500, 'down') })
    jest.mocked(fetch).mockRejectedValue(new Error('no route'))
    await failTwice('https://gone.kr/a.jpg')
    // The array must still match in length, so this also proves that there was just one report.
    expect(requests).toMatchObject([{ body: { url: 'https://gone.kr/a.jpg', fetchErr: 'no route' } }])
  })
})

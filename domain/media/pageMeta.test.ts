/*
 * Feeds small hand-made pages to the readers of page text and compares what they find: title,
 * image, redirect target, product picture or snippet. Relative addresses are resolved against
 * PAGE. The last test measures time instead of results, on long pages of repeated fragments.
 */
import {
  findRedirectTarget,
  findThumbnailInHtml,
  isJunkTitle,
  parseHtmlMeta,
  SHOP_IMAGE_DOMAIN,
  snippetAround,
} from './pageMeta'

const PAGE = 'https://blog.example/posts/1'
const meta = (key: string, content: string) => `<meta property="${key}" content="${content}">`

describe('parseHtmlMeta', () => {
  // Entities are decoded in a single pass, so "&amp;quot;" ends as "&quot;", and "&copy;" stays
  // because the table lacks it. A content with a quote in it is dropped whole, which leaves the
  // title element to answer.
  test.each([
    ['attributes in either order, quotes and case', `<META content='봄 편지' NAME='OG:Title' />`, '봄 편지'],
    ['the first key with a value', `${meta('og:title', ' ')}${meta('twitter:title', '둘째')}`, '둘째'],
    ['the title element', '<title data-x="1">\n 꽃이 \n 피었다 </title>', '꽃이 피었다'],
    ['entities, once only', meta('og:title', 'A &amp;quot; &lt;B&gt;&nbsp;C &copy;'), 'A &quot; <B> C &copy;'],
    ['a sign that would end a tag', meta('og:title', '1 > 0'), '1 > 0'],
    ['no text cut at a quote', `${meta('og:title', "It's spring")}<title>Spring</title>`, 'Spring'],
    ['at most 200 characters', `<title>${'가'.repeat(300)}</title>`, '가'.repeat(200)],
    ['nothing beyond the first 200,000 characters', `${' '.repeat(200_000)}<title>늦은 제목</title>`, null],
  ])('title: %s', (_, page, title) => expect(parseHtmlMeta(page, PAGE).title).toBe(title))

  test.each([
    ['a relative address', '/a.jpg', 'https://blog.example/a.jpg'],
    ['an address that leads nowhere', 'https://', null],
    ['a file of the phone', 'file:///data/user/0/letters.db', null],
  ])('image: %s', (_, image, expected) => expect(parseHtmlMeta(meta('og:image', image), PAGE).image).toBe(expected))
})

test.each([
  [null, true],
  [' 봄 ', true],
  ['Just a moment...', true],
  ['404 Not Found', true],
  ['ChatGPT', true],
  ['ChatGPT로 편지 쓰기', false],
  ['봄 편지', false],
])('isJunkTitle: %s → %s', (title, isJunk) => expect(isJunkTitle(title)).toBe(isJunk))

test.each([
  [
    'a script variable',
    String.raw`<script>var redirectWebUrl = "https:\x2F\x2Fshop.example\u002Fa?b=1&amp;c=2"</script>`,
    'https://shop.example/a?b=1&c=2',
  ],
  ['a refreshing page', `<meta http-equiv="Refresh" content="0; URL='/next'">`, 'https://blog.example/next'],
  ['a new location', `<script>window.location.href = 'https://a.example/x'</script>`, 'https://a.example/x'],
  ['a replaced location', `<script>location.replace("http://a.example/y")</script>`, 'http://a.example/y'],
  [
    'the next way when the first leads to no page',
    `redirectWebUrl = "app://open"; location = "https://a.example/"`,
    'https://a.example/',
  ],
  ['a page that stays', '<title>봄</title>', null],
])('findRedirectTarget: %s', (_, page, target) => expect(findRedirectTarget(page, PAGE)).toBe(target))

// The encoded address is matched from "%2F%2F" on, as "https%3A" does not fit the pattern, and
// gets its scheme afterwards. "100%.webp" makes decodeURIComponent throw, so the text is kept as
// found.
test.each([
  [
    'without a scheme',
    `src="//thumbnail6.${SHOP_IMAGE_DOMAIN}/a/b.jpg?w=1"`,
    `https://thumbnail6.${SHOP_IMAGE_DOMAIN}/a/b.jpg`,
  ],
  [
    'encoded',
    `?u=https%3A%2F%2Fthumbnail.${SHOP_IMAGE_DOMAIN}%2Fa.PNG%3Fx`,
    `https://thumbnail.${SHOP_IMAGE_DOMAIN}/a.PNG`,
  ],
  [
    'wrongly encoded',
    `http://thumbnail.${SHOP_IMAGE_DOMAIN}/100%.webp)`,
    `https://thumbnail.${SHOP_IMAGE_DOMAIN}/100%.webp`,
  ],
  ['of another site', 'src="//thumbnail6.example.com/a.jpg"', null],
])('findThumbnailInHtml: %s', (_, page, image) => expect(findThumbnailInHtml(page)).toBe(image))

test('snippetAround gives the text around the first match on one line', () => {
  // The match begins at 9, so characters 4 to 13 are cut out, and only then do the two line breaks
  // become one space.
  expect(snippetAround('one two\n\nTHREE four five', 'three', 5)).toBe('two THREE')
  expect(snippetAround('one', 'two')).toBeNull()
})

// Each takes minutes with an expression that goes over the same text again for every place it could begin.
test.each(['<meta ', '<meta "', `<meta '"`, 'a', '<meta content="url=', 'location ', ' ', '<title '])(
  'a page made of %j is read at once',
  part => {
    // The repeats fill the 200,000 characters that the first two readers look at, so the closing
    // ">" falls outside and the tag never ends for them.
    const page = `<meta ${part.repeat(200_000 / part.length)}>`
    const startedAt = Date.now()
    parseHtmlMeta(page, PAGE)
    findRedirectTarget(page, PAGE)
    findThumbnailInHtml(page)
    expect(Date.now() - startedAt).toBeLessThan(1000)
  },
)

/*
 * Checks how a shared link is unwrapped and cleared of tracking, and which text becomes the hint
 * beside it.
 */
import { readSharedLink, unwrapShareUrl } from './sharedLink'

test.each([
  [
    'a wrapped page with its title',
    'https://app.example/s?shareTitle=봄%20%20편지&u=https%3A%2F%2Fa.example%2F1%3Futm_id%3D1',
    'https://a.example/1?utm_id=1',
    '봄 편지',
  ],
  ['an unusual query without tracking', 'https://a.example?q=a b&&x', 'https://a.example?q=a b&&x', null],
  [
    'tracking parameters in any case',
    'https://a.example/1?UTM_Source=x&id=7&fbclid=y&ref=z',
    'https://a.example/1?id=7&ref=z',
    null,
  ],
  [
    'a value that only begins like a link',
    'https://a.example/?next=http://localhost',
    'https://a.example/?next=http://localhost',
    null,
  ],
  ['a blank title', 'https://a.example/?title=%20&og_title=꽃', 'https://a.example/?title=%20&og_title=꽃', '꽃'],
  ['what is no address', 'https://', 'https://', null],
])('%s', (_, shared, url, title) => expect(unwrapShareUrl(shared)).toEqual({ url, title }))

/**
 * Fields that a case leaves out are null.
 */
const shared = (fields: object) => readSharedLink({ webUrl: null, text: null, title: null, ...fields })

// The hint is the text without its link, else the given title, else the one in the link.
test.each([
  [
    'a sentence with a link',
    { text: '이 글  좋더라\nHTTPS://a.example/1?utm_source=app).' },
    'https://a.example/1',
    '이 글 좋더라',
  ],
  [
    'a link alone takes the title of the page',
    { text: 'https://a.example/1', title: '봄 편지' },
    'https://a.example/1',
    '봄 편지',
  ],
  ['or the one in the link', { webUrl: 'https://a.example/1?title=꽃' }, 'https://a.example/1?title=꽃', '꽃'],
  [
    'the given address counts before those in the text',
    { webUrl: 'https://a.example/1', text: '여기 https://b.example/2' },
    'https://a.example/1',
    '여기',
  ],
  ['no link', { text: '잘 지내?' }, null, '잘 지내?'],
  ['a long text', { text: `https://a.example/1 ${'봄'.repeat(600)}` }, 'https://a.example/1', '봄'.repeat(500)],
])('%s', (_, fields, link, hint) => expect(shared(fields)).toEqual({ link, hint }))

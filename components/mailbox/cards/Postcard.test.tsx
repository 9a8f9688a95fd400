/*
 * Checks which letters MailCard draws as postcards and how a received postcard is signed on its
 * back. The helpers build a list with one letter, received or the user's own, and render its first
 * item against the fixed NOW.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { type MailItem, receivedItems } from '@/domain/mailbox/mailItems'
import { CIRCLE, fromService, NOW, received, written } from '@/domain/mailbox/testing'
import type { Attachment } from '@/domain/records/letters/media'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import { MailCard } from './MailCard'

const photo: Attachment = { id: '0', type: 'photo', url: 'https://a.kr/1.jpg', sizeBytes: 0, duration: null }
const postcard = { place: '속초' }

/**
 * The overrides are spread last, so a row can take away the picture or add a greeting card to a
 * letter that would otherwise be a postcard.
 */
const arrived = (letter: Partial<Memorial>) =>
  receivedItems([received('1', 1, { postcard, gallery: [photo.url], ...letter })], [], CIRCLE, NOW)
const own = (letter: Partial<Message>): MailItem[] => [
  { kind: 'message', key: '1', letter: written('1', 1, { postcard, attachments: [photo], ...letter }) },
]
const show = ([item]: MailItem[]) => item && render(<MailCard item={item} now={NOW} />)

// Flipping a card can start timers, so they are faked before a card is rendered and real ones
// return after the test.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['one of the user’s', true, own({})],
  [
    'one of the service’s',
    true,
    receivedItems([], [fromService('1', 1, { postcard, attachments: [photo] })], CIRCLE, NOW),
  ],
  ['one without a place', false, own({ postcard: { place: '', draft: true } })],
  ['one with only a voice', false, own({ attachments: [{ ...photo, type: 'audio' }] })],
  ['one without a picture', false, arrived({ gallery: [] })],
  ['one that is a greeting card too', false, arrived({ card: { event: 'thanks' } })],
])('%s is drawn as a postcard: %j', (_, isPostcard, items) => {
  show(items)
  expect(!!screen.queryByRole('button', { name: /^엽서,/ })).toBe(isPostcard)
})

// The sender's id outweighs the name: 김지수 with the id 'self' signs as 내가, while 민수 from a stranger
// signs as 민수님이. The pattern is anchored at the end, so the signer must close the text.
test.each([
  ['민수님이', { fromName: '민수', senderId: 'stranger' }],
  ['내가', { fromName: '김지수', senderId: 'self' }],
  ['지금의 내가', { selfReply: true }],
])('a received postcard is signed %j', (signer, letter) => {
  show(arrived(letter))
  fireEvent.press(screen.getByRole('button', { name: '엽서 뒤집어 보기' }))
  screen.getByText(new RegExp(`에\\s${signer}$`))
})

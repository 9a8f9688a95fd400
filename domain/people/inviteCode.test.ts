import { isInviteCode, linkedInviteCode } from './inviteCode'

// The line end is refused because `$` without the `m` flag matches only at the very end of the
// text.
test.each([
  ['ten letters and digits', 'aB3dE6gH9k', true],
  ['nine', 'aB3dE6gH9', false],
  ['eleven', 'aB3dE6gH9kL', false],
  ['a hyphen among ten', 'aB3dE-gH9k', false],
  ['a Hangul letter among ten', 'aB3dE가gH9k', false],
  ['a line end behind ten', 'aB3dE6gH9k\n', false],
  ['nothing', null, false],
])('%s: a code is %s', (_, text, expected) => expect(isInviteCode(text)).toBe(expected))

// Eleven characters give null, not the first ten, as a code must be followed by `/`, `?`, `#` or
// the end.
test.each([
  ['talvo://invite/aB3dE6gH9k', 'aB3dE6gH9k'],
  ['invite/aB3dE6gH9k?from=sms', 'aB3dE6gH9k'],
  ['/invite/aB3dE6gH9k#top', 'aB3dE6gH9k'],
  ['/invite/aB3dE6gH9kL', null],
  ['/reinvite/aB3dE6gH9k', null],
  ['/people?next=invite', null],
])('the link %s holds the code %s', (link, code) => expect(linkedInviteCode(link)).toBe(code))

/*
 * Checks that the token after a link's prefix is cut from a reported path, while `/legacy/will`,
 * which only begins with the same letter, stays whole.
 */
import { withoutLinkToken } from './screenPaths'

test.each([
  ['/lg/secret', '/lg'],
  ['/l/secret', '/l'],
  ['/notice-share/secret', '/notice-share'],
  ['/legacy/will', '/legacy/will'],
])('%s is reported as %s', (path, reported) => expect(withoutLinkToken(path)).toBe(reported))

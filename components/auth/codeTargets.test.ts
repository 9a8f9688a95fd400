/*
 * Checks that an address needs exactly one @, no spaces, and text on both sides of a dot in its
 * domain.
 */
import { emailValid } from './codeTargets'

test.each([
  ['mina@example.com', true],
  ['mina@mail.example.com', true],
  ['@example.com', false],
  ['mina@example', false],
  ['mina@.com', false],
  ['mina@example.', false],
  ['mina@home@example.com', false],
  ['mi na@example.com', false],
])('an e-mail address: %s', (address, valid) => expect(emailValid(address)).toBe(valid))

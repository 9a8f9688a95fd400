/*
 * Checks that the service's answer outranks the name, and that without one only a real name
 * counts, neither blanks nor the placeholder.
 */
import { isOnboarded } from './onboarded'

test.each([
  ['the service says no, whatever the name', { name: '민준', onboarded: false }, false],
  ['the service says yes before there is a name', { name: '', onboarded: true }, true],
  ['a name alone', { name: '민준' }, true],
  ['blanks are no name', { name: '  ' }, false],
  ['nor is the placeholder of a new account', { name: '새 사용자 ' }, false],
])('%s', (_, user, expected) => expect(isOnboarded(user)).toBe(expected))

/*
 * Checks the signature for each relation; an empty name falls back to 나, signed 내가.
 */
import type { User } from '@/domain/records/account/user'
import { ownSign } from './signOff'

test.each([
  ['딸', '이영희', '엄마가'],
  ['친구', '이영희', '이영희가'],
  ['나', '이영희', '내가'],
  ['친구', '', '내가'],
])('to their %s, %s signs', (relation, name, sign) =>
  expect(ownSign({ name, gender: 'female' } as User, relation)).toBe(sign),
)

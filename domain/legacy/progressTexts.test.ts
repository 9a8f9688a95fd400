/*
 * Checks the wording for how many wills are written and sealed, and for how many people are
 * trusted. The second test crosses readers with guardians to pin down who is counted twice, once
 * or not at all.
 */
import { someone } from '@/domain/mailbox/testing'
import type { Guardian } from '@/domain/records/account/user'
import { trustedText, willsText } from './progressTexts'

const blank = { willText: ' \n', willSealedAt: null }
const open = { willText: '사랑한다', willSealedAt: null }
const sealed = { ...open, willSealedAt: '2026-01-01T00:00:00Z' }

test.each([
  ['작성 전', [blank]],
  ['2명 작성 중', [open, blank, open]],
  ['2명 봉인', [sealed, blank, sealed]],
  ['3명 작성 · 1명 봉인', [open, sealed, open]],
])('wills read %s', (text, wills) => expect(willsText(wills)).toBe(text))

test('a trusted person counts once, the dead don’t, and each guardian who is none of the user’s people does', () => {
  // The set ends up holding a, b, g:b and g:3: guardian 1 merges with reader a, while guardian b
  // keeps apart from reader b thanks to the prefix.
  const guardians = [{ id: '1', recipientId: 'a' }, { id: 'b', recipientId: null }, { id: '3' }] as Guardian[]
  const late = { ...someone('late', '할머니'), anniversaries: [{ id: 'x', label: '기일', date: '2020-05-11' }] }
  const readers = { willReaders: ['a', 'b', 'late'], vaultReaders: ['b'] }
  expect(trustedText(readers, [late], guardians)).toBe('4명 지정')
})

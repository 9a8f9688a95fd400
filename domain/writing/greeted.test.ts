/*
 * Runs greetedAnew over a table in which BOSS and FRIEND are always the earlier readers, and the
 * third column holds the new ones.
 */
import type { Recipient } from '@/domain/records/people/recipient'
import { greetedAnew } from './greeted'

/**
 * The id falls back to the name; the cast leaves every other field of a recipient unset.
 */
const person = (name: string, relation: string, id = name) => ({ id, name, relation }) as Recipient
const [BOSS, CLIENT, DAUGHTER] = [person('박상무님', '동료'), person('윤성호 대표', '기타'), person('강서연', '딸')]
/**
 * SELF needs its own id, since readers are told from oneself by id and not by name.
 */
const [FRIEND, SELF] = [person('민지', '친구'), person('나', '나', 'self')]

// For several, the greeting goes and trimStart takes the blank line after it, so the text begins
// with '건강하세요.'.
test.each([
  ['another reader', '박상무님께\n\n건강하세요.', [CLIENT], '윤성호 대표님께\n\n건강하세요.'],
  ['a child', '박상무님께\n\n건강하세요.', [DAUGHTER], '서연이에게\n\n건강하세요.'],
  ['several', '박상무님께\n\n건강하세요.', [BOSS, CLIENT], '건강하세요.'],
  ['the same and oneself', '박상무님께\n\n건강하세요.', [BOSS, SELF], '박상무님께\n\n건강하세요.'],
  ['oneself', '박상무님께\n\n건강하세요.', [SELF], '박상무님께\n\n건강하세요.'],
  ['nobody yet', '박상무님께\n\n건강하세요.', [], '박상무님께\n\n건강하세요.'],
  ['whom it doesn’t greet', '박상무님께 배운 것\n\n…', [CLIENT], '박상무님께 배운 것\n\n…'],
  ['another than a friend to whom one speaks freely', '민지에게\n\n잘 지내?', [DAUGHTER], '서연이에게\n\n잘 지내?'],
  ['that friend', '민지에게\n\n잘 지내?', [FRIEND], '민지에게\n\n잘 지내?'],
])('a letter that greets one reader, for %s', (_, body, readers, text) =>
  expect(greetedAnew(body, [BOSS, FRIEND], readers)).toBe(text),
)

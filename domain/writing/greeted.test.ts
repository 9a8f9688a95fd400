import type { Recipient } from '@/domain/records/people/recipient'
import { greetedAnew } from './greeted'

const person = (name: string, relation: string) => ({ id: name, name, relation }) as Recipient
const [BOSS, CLIENT, DAUGHTER] = [person('박상무님', '동료'), person('윤성호 대표', '기타'), person('강서연', '딸')]

test.each([
  ['another reader', '박상무님께\n\n새해 복 많이 받으세요.', [CLIENT], '윤성호 대표님께\n\n새해 복 많이 받으세요.'],
  ['a child', '박상무님께\n\n건강하세요.', [DAUGHTER], '서연이에게\n\n건강하세요.'],
  ['several', '박상무님께\n\n새해 복 많이 받으세요.', [BOSS, CLIENT], '새해 복 많이 받으세요.'],
  ['nobody yet', '박상무님께\n\n건강하세요.', [], '박상무님께\n\n건강하세요.'],
  ['whom it doesn’t name', '박상무님께 배운 것\n\n…', [CLIENT], '박상무님께 배운 것\n\n…'],
])('a letter that greeted one reader, for %s', (_, body, readers, text) =>
  expect(greetedAnew(body, [BOSS], readers)).toBe(text),
)

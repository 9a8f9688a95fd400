/*
 * Checks the particle in the prompt of a word chain and its closing line. The amount granted is
 * set equal to the links, so one number serves both practice and the real run.
 */
import { newChain } from './chain'
import { chainPrompt, chainSummary } from './gameTexts'

test.each([
  ['양말', '‘말’로 시작하는 말'],
  ['한강', '‘강’으로 시작하는 말'],
])('after %s the chain asks for %s', (word, prompt) => expect(chainPrompt(newChain('', word))).toBe(prompt))

test.each([
  ['win', 2, true, '앱이 항복! 두 번 이었어요'],
  ['quit', 0, true, '연습 끝! 0번 이었어요'],
  ['win', 2, false, '앱이 항복! 오늘 총 2ml가 늘어났어요'],
  ['out', 2, false, '아쉽지만 2ml가 늘어났어요'],
  ['out', 0, false, '오늘은 벨루가 늘어나지 않았어요'],
] as const)('a chain that ends by %s after %i links (practice: %s)', (result, links, isPractice, label) => {
  expect(chainSummary({ ...newChain('', '한강'), result, links, grantedMl: links }, isPractice)).toBe(label)
})

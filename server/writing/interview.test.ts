/*
 * Checks that questions which make no sense for a given person are left out, by looking for a
 * telltale phrase among those offered.
 */
import { someone } from '@/domain/mailbox/testing'
import { questionsAbout } from './interview'

test.each([
  ['엄마', '어머니', false],
  ['외할머니', '할머니', false],
  ['우리 오빠', '연인', true],
  ['지민', '친구', true],
  ['초코', '강아지', true],
])('whether one is asked how one first met %s (%s): %s', (name, relation, isAsked) => {
  const questions = questionsAbout(someone(name, name, null, relation), new Date())
  expect(questions.some(({ question }) => question.includes('처음 만났을 때'))).toBe(isAsked)
})

test.each([
  ['a baby', '2026-11-02', false],
  ['a son of nine', '2017-11-02', true],
])('whether one is asked what %s has said: %s', (_, birthdate, isAsked) => {
  // Today is fixed, so that the baby stays under two months old and the son stays nine.
  const questions = questionsAbout({ ...someone('하준', '하준', null, '아들'), birthdate }, new Date('2026-12-29'))
  expect(questions.some(({ question }) => question.includes('들은 말'))).toBe(isAsked)
})

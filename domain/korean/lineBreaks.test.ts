/*
 * Checks when a text is broken in two and when it is left as it is.
 */
import { balanceTwoLines, splitTwoSentences } from './lineBreaks'

test.each([
  ['two sentences', '저장했어요. 편지함에서 볼 수 있어요', '저장했어요.\n편지함에서 볼 수 있어요'],
  ['two parts around a dot', '오늘 · 내일', '오늘\n내일'],
  ['three sentences', '하나. 둘. 셋', '하나. 둘. 셋'],
  ['one sentence', '저장했어요', '저장했어요'],
  ['a text broken already', '하나. 둘.\n셋', '하나. 둘.\n셋'],
])('%s', (_, text, shown) => expect(splitTwoSentences(text)).toBe(shown))

test.each([
  [
    'a short second line is filled up',
    '네트워크 연결을 확인하고 잠시 후 다시 시도해 주세요',
    ['네트워크 연결을 확인하고 잠시 후 다시', '시도해 주세요'],
    '네트워크 연결을 확인하고\n잠시 후 다시 시도해 주세요',
  ],
  ['lines that are even enough', '편지를 보냈어요 곧 도착해요', ['편지를 보냈어요', '곧 도착해요'], null],
  ['two words', '안녕하세요반갑습니다 네', ['안녕하세요반갑습니다', '네'], null],
])('%s', (_, text, [first = '', second = ''], balanced) => expect(balanceTwoLines(text, first, second)).toBe(balanced))

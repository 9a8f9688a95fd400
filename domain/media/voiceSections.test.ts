/*
 * Checks where a digest is cut into sections, and that a heading without a text, such as the last
 * one, is dropped.
 */
import { voiceSections } from './voiceSections'

test.each([
  ['no text', '', []],
  ['no headings', '첫 줄\n\n둘째 줄\n', [{ body: '첫 줄\n\n둘째 줄' }]],
  [
    'a text before the headings',
    '먼저\n##  말투 \n짧게 써요\n## 끝',
    [{ body: '먼저' }, { title: '말투', body: '짧게 써요' }],
  ],
  ['marks that are no heading', '##\n하나 ## 둘', [{ body: '##\n하나 ## 둘' }]],
])('%s', (_, digest, sections) => expect(voiceSections(digest)).toEqual(sections))

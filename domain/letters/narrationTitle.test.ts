/*
 * Pins the length at which a name gives way: more than six characters with the own voice, more
 * than four with the voice of the service, an added 님 not counted.
 */
import { narrationTitle } from './narrationTitle'

test.each([
  ['엄마', true, false, '엄마의 목소리로\n편지를 읽어 드려요'],
  ['가나다라마바', true, false, '가나다라마바님의 목소리로\n편지를 읽어 드려요'],
  ['가나다라마바사', true, false, '그 사람의 목소리로\n편지를 읽어 드려요'],
  [' ', true, false, '그 사람의 목소리로\n편지를 읽어 드려요'],
  ['엄마', false, false, '엄마가 남긴 편지를\n벨루가 대신 읽어 드려요'],
  ['민수씨', false, false, '민수씨가 남긴 편지를\n벨루가 대신 읽어 드려요'],
  ['가나다라마', false, false, '남긴 편지를\n벨루가 대신 읽어 드려요'],
  ['엄마', true, true, '편지를\n벨루가 읽어 드려요'],
])('"%s", own voice %s, from the service %s', (name, isOwnVoice, isFromService, title) =>
  expect(narrationTitle(name, isOwnVoice, isFromService)).toBe(title),
)

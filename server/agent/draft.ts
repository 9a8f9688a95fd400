import type { AgentCard } from '@/domain/records/letters/agent'
import type { Recipient } from '@/domain/records/people/recipient'
import { greetingTo } from '@/server/writing/practiceLetter'
import { inTone, toneOf } from '@/server/writing/speechLevel'
import { titleOf } from '@/server/writing/title'
import { letterTo } from './speech'

/** What a line is about, with what is said before and after it in polite speech. */
const FRAMES: [about: RegExp, opening: string, closing: string][] = [
  [/미안|죄송|사과/, '내내 마음에 걸려서 편지를 써요.', '이 마음이 잘 전해지기를 바랄게요.'],
  [/생일|생신|축하/, '좋은 날을 그냥 지나칠 수 없어서 편지를 써요.', '웃을 일이 가득한 하루가 되기를 바랄게요.'],
  [/고마|고맙|감사|덕분/, '말로 하기는 쑥스러워서 편지를 써요.', '그 마음 오래오래 기억할게요.'],
  [/보고 ?싶|그리워|그립/, '오늘따라 자꾸 생각이 나서 편지를 써요.', '곧 만날 수 있으면 좋겠어요.'],
  [/응원|힘내|파이팅|화이팅|시험|면접/, '조금이라도 힘이 되고 싶어서 편지를 써요.', '언제나 곁에서 응원할게요.'],
]
const PLAIN_FRAME = [null, '문득 생각이 나서 편지를 써요.', '늘 건강하고 평안하기를 바랄게요.'] as const

/**
 * A letter around the user's own line, in that line's tone. It may go out as it is, so it holds no word about
 * being a draft, and no blank line: the app drops those, and names the draft by its text when it has been sent.
 */
export function draftCard(to: Pick<Recipient, 'id' | 'name' | 'relation'>, line: string): AgentCard {
  const tone = toneOf(line)
  const [, ...frame] = FRAMES.find(([about]) => about.test(line)) ?? PLAIN_FRAME
  const [opening, closing] = frame.map(sentence => inTone(sentence, tone))
  const sentence = /[가-힣]$/.test(line) ? `${line}.` : line
  return {
    kind: 'compose_to',
    label: '편지 쓰기',
    draftTitle: titleOf({ body: line }),
    draft: [greetingTo({ ...to, tone }), opening, sentence, closing].join('\n'),
    action: letterTo(to),
  }
}

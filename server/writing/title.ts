import { splitUnits } from '@/domain/letters/text/emojiMarks'
import { greetingTo } from '@/domain/people/names'
import type { TitleRequest } from '@/domain/records/letters/aiWriting'
import { EMOJI_RE } from '@/domain/wallet/narrationCost'

const TITLE_LENGTH = 14
/** A title isn't shortened below so many letters for the sake of its end. */
const SHORTEST = 4
/** 안녕, 지수야! 엄마에게. 할머니께, */
const GREETING = /^안녕|(에게|께|한테|^\S{1,4}[아야])[,.!~\s]*$/
/** 오빠, 우리 … · 지수야 생일 … */
const CALL = /^(\S{1,6},|[가-힣]{1,3}[아야]) +/

/** Where a clause ends, as in "아무도 몰라줬지만" … */
const CLAUSE = /(지만|데|더니|니까|[아어여워해]도|면서?|려고|다가|[다라자]고|[아어여해]서|[가-힣]고|도록|,)$/
/** … and words after which more must follow. */
const LEANING =
  /([의은는던와과]|[한된할될인신친줄볼갈올쓸]|^([이그저내네세두몇참꼭또더잘안못데걸것해]|아주|매우|너무|정말|진짜|제일|가장|자주|벌써|결국|이제|이때|오늘|우리|다시|조금|온전히))$/

/** The words that fit, up to where a phrase ends. */
function shortened(sentence: string) {
  const whole = sentence
    .replace(EMOJI_RE, '')
    .replace(/‘\s*’,?|(?<![.,!~…\s])[.,!~…\s]+$/g, '')
    .replace(/\s+/g, ' ')
    .trim()
  if (whole.length <= TITLE_LENGTH) return whole
  const text = whole.replace(CALL, '')
  if (text.length <= TITLE_LENGTH) return text
  const fitting = text
    .slice(0, TITLE_LENGTH + 1)
    .split(' ')
    .slice(0, -1)
  const clause = fitting.findLastIndex((word, place) => place > 0 && CLAUSE.test(word))
  let title = (clause > 0 ? fitting.slice(0, clause + 1) : fitting).join(' ')
  for (;;) {
    const [shorter = '', last = ''] = title.split(/ (?=\S+$)/)
    if (shorter.length < SHORTEST || !LEANING.test(last)) break
    title = shorter
  }
  return `${(title || text.slice(0, TITLE_LENGTH - 1)).replace(/,$/, '')}…`
}

/** The first sentence of a letter, or the one after the title that isn't wanted. */
export function titleOf({ body, recipientName, relation, avoid }: TitleRequest): string {
  const sentences = splitUnits(body).map(({ text }) => text)
  const telling = sentences.filter(sentence => !GREETING.test(sentence))
  const titles = (telling.length ? telling : sentences).map(shortened).filter(title => title)
  if (!titles.length) return ''
  // One polite sentence in a letter to a friend doesn't make the greeting stiff.
  titles.push(greetingTo({ name: recipientName, relation, tone: 'casual' }) || '오늘의 편지')
  return titles[(titles.indexOf(avoid ?? '') + 1) % titles.length] ?? ''
}

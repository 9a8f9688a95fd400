import { withCasualEge } from '@/domain/korean/koreanParticles'
import { splitUnits } from '@/domain/letters/text/emojiMarks'
import type { TitleRequest } from '@/domain/records/letters/aiWriting'
import { EMOJI_RE } from '@/domain/wallet/narrationCost'

const TITLE_LENGTH = 14
/** 안녕, 지수야! 엄마에게. 할머니께, */
const GREETING = /^안녕|(에게|께|한테|^\S{1,4}[아야])[,.!~\s]*$/

/** As many whole words as a title takes. */
const shortened = (sentence: string) => {
  const [first = '', ...words] = sentence.replace(EMOJI_RE, '').trim().split(/\s+/)
  let title = first.slice(0, TITLE_LENGTH)
  for (const word of words) {
    if (title.length + word.length >= TITLE_LENGTH) break
    title += ` ${word}`
  }
  return title.replace(/[.,!~…\s]+$/, '')
}

/** The first sentence of a letter, or the one after the title that isn't wanted. */
export function titleOf({ body, recipientName, avoid }: TitleRequest): string {
  const sentences = splitUnits(body).map(({ text }) => text)
  const telling = sentences.filter(sentence => !GREETING.test(sentence))
  const titles = (telling.length ? telling : sentences).map(shortened).filter(title => title)
  if (!titles.length) return ''
  titles.push(recipientName ? withCasualEge(recipientName) : '오늘의 편지')
  return titles[(titles.indexOf(avoid ?? '') + 1) % titles.length] ?? ''
}

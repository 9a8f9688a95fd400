import { DAY_MS } from '@/domain/time/calendarDay'

/** So long after the liquid's colour was changed, another is proposed. */
const VELU_COLOR_CARD_DAYS = 30
const MONTH_WORDS = ['한', '두', '석', '넉', '다섯', '여섯', '일곱', '여덟', '아홉', '열', '열한']

/** A month or more, as people say it. */
function elapsedWord(days: number) {
  const months = MONTH_WORDS[Math.floor(days / 30) - 1]
  return months ? `${months} 달` : `${Math.max(1, Math.floor(days / 365))}년`
}

/** `home` stands on a card of home; `title` and `sub` take turns on the next-action banner. */
type VeluColorCopy = { home: string; title: string; sub: string }

/** Proposes another colour for the liquid; null while the last change is recent. Only the device knows when that was. */
export function veluColorCopy(changedAt: number | null, now: number): VeluColorCopy | null {
  if (changedAt === null) {
    const title = '아직 기본 벨루 색 그대로예요'
    const sub = '기분 전환으로 다른 색을 골라 볼까요'
    return { home: `${title}\n${sub}`, title, sub }
  }
  const days = Math.floor((now - changedAt) / DAY_MS)
  if (days < VELU_COLOR_CARD_DAYS) return null
  const passed = `${elapsedWord(days)}이 지났어요`
  const sub = '기분 전환으로 골라 볼까요'
  return { home: `벨루 색을 바꾼 지\n${passed}\n${sub}`, title: `벨루 색을 바꾼 지 ${passed}`, sub }
}

/** Lets the first line wrap only at the space with that index. */
export function softBreakFirstLine(text: string, softBreak = 0) {
  const [first = '', ...others] = text.split('\n')
  if (softBreak <= 0 || first[softBreak] !== ' ') return text
  return [first.replace(/ /g, (space, at) => (at === softBreak ? space : '\u00A0')), ...others].join('\n')
}

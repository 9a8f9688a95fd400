/*
 * Words what a game shows: the earnings of the day, the prompt and summary of a word chain, and
 * why a word was refused. `costsChance` decides whether a refusal also tells the chances left, so
 * the text follows the same rule as the chain itself.
 */
import { nativeKoreanNumber } from '@/domain/korean/koreanNumbers'
import { withRo } from '@/domain/korean/koreanParticles'
import type { ChainPlayResult, ChainRefusal, WordChainDay } from '@/domain/records/wallet/games'
import { costsChance } from './chain'

export const earnedToday = (ml: number) => (ml > 0 ? `오늘 총 ${ml}ml가 늘어났어요` : '오늘은 벨루가 늘어나지 않았어요')

export const linkCount = (links: number) => (links > 0 ? `${nativeKoreanNumber(links)} 번` : '0번')

export function chainPrompt({ words }: WordChainDay) {
  // Goes by the app's last word, even if the user's word comes after it, and takes its last
  // syllable.
  const start = words.findLast(({ by }) => by === 'app')?.word.slice(-1)
  // `slice(1)` drops the syllable from what `withRo` returns and keeps the particle, so that the
  // closing quote can stand between them: ‘강’으로.
  return start ? `‘${start}’${withRo(start).slice(1)} 시작하는 말` : ''
}

export function chainSummary({ result, links, grantedMl }: WordChainDay, isPractice: boolean) {
  if (isPractice) return `${result === 'win' ? '앱이 항복!' : '연습 끝!'} ${linkCount(links)} 이었어요`
  if (result === 'win') return `앱이 항복! ${earnedToday(grantedMl)}`
  return result === 'out' && grantedMl > 0 ? `아쉽지만 ${grantedMl}ml가 늘어났어요` : earnedToday(grantedMl)
}

const REFUSALS: Record<ChainRefusal, string> = {
  not_hangul: '한글로만 써 주세요',
  too_short: '두 글자 이상이에요',
  wrong_start: '시작 글자가 달라요',
  already_used: '이미 나온 말이에요',
  unknown_word: '없는 말 같아요',
  check_failed: '잠깐 확인이 안 됐어요. 다시 해 봐요',
}

export function chainRefusal({ reason, state }: Pick<ChainPlayResult, 'reason' | 'state'>) {
  const text = (reason && REFUSALS[reason]) ?? '이을 수 없는 말이에요'
  return costsChance(reason) ? `${text} (기회 ${state.chances}번 남음)` : text
}

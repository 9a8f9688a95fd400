import { layoutHandwriting } from '@/domain/glyphs/layout'
import { sampleHand } from '@/domain/glyphs/testing'
import { elapsedMs, medianMs, report } from './measure'

const CHARACTERS = 2000

/** How long a long letter takes to be laid out in its writer's hand. The first time the hand is new, too. */
export async function handLayout() {
  const hand = sampleHand()
  const sentences = '보고 싶은 엄마에게, 오늘은 하늘이 참 맑았어요. 함께 걷던 골목길에 벚꽃이 활짝 피었답니다.\n'
  const text = sentences.repeat(CHARACTERS).slice(0, CHARACTERS)
  const work = () => layoutHandwriting(text, hand, { width: 360 })
  const [first, usual] = [await elapsedMs(work), await medianMs(work)]
  report(`${CHARACTERS} characters in a hand`, `${first.toFixed(1)} ms the first time, then ${usual.toFixed(1)} ms`)
}

const NUDGE = '💬 한마디만 더 이어 써 볼까요?\n그러면 답장이 훨씬 깊어져요. 하지만 이대로도 괜찮아요'

const HINTS = {
  none: null,
  soft: '😊 좋아요, 이어서 한 줄만 더 써 볼까요?',
  almost: '🙌 거의 다 왔어요. 왜 그런 마음인지 한마디 덧붙여 보세요',
  good: '💌 충분해요. 이 마음 그대로 보내 드릴게요 ✨',
}

/** How far a sentence has come. Line breaks make it no longer. */
function stageByLen(sentence: string): keyof typeof HINTS {
  const { length } = sentence.replace(/[\r\n]/g, '')
  if (length === 0) return 'none'
  if (length < 18) return 'soft'
  return length < 26 ? 'almost' : 'good'
}

/** What is said above the sentence while it is being written. */
export const hintFor = (sentence: string, isNudged: boolean) => (isNudged ? NUDGE : HINTS[stageByLen(sentence)])

/** Whether the user is asked once to say a little more. */
export const isVeryShort = (sentence: string) => sentence.replace(/\s/g, '').length < 14

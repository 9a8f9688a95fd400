/** Closes every text that was made by a rule, so that nobody takes it for written with thought. */
export const PRACTICE_NOTE = '(연습 초안이에요. 편하게 고쳐 주세요.)'

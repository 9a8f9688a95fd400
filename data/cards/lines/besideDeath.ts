// Whatever the occasion: nobody who has died comes to blow out candles, and nobody wishes the dead good health.

/** On a card that somebody has left behind. */
export const left = {
  a: ['오늘을 미리 그려 보며 골랐어요', '좋은 날을 떠올리며 적었어요', '오래 남을 말을 천천히 골랐어요'],
  b: ['함께한 날들이 큰 선물이었어요', '받은 사랑이 참 많았어요', '있는 그대로 참 소중해요'],
  c: ['오늘도 많이 웃는 하루이길', '좋은 날이 오래 이어지길', '늘 마음으로 곁에 있을게요'],
}

/** On a card to somebody who has died. */
export const kept = {
  a: ['함께한 날들을 가만히 떠올려요', '사진 속 얼굴을 오래 바라봤어요', '이맘때면 더 많이 생각나요'],
  b: ['고마운 마음은 그대로예요', '늘 마음에 품고 지내요', '못다 한 말이 아직 많아요'],
  c: ['이 마음이 거기까지 닿기를', '그곳이 늘 편안하기를', '생각날 때 또 편지할게요'],
}

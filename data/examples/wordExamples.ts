import { draw } from '@/domain/math/draw'

/** What people say all the time, to show what a frequent word could be. */
// biome-ignore format: a table
export const WORD_EXAMPLES = [
  '아이고', '어머나', '세상에', '대박', '우와', '어쩜', '에구', '아차', '헐', '오호',
  '그러게', '맞아', '그렇지', '그치', '물론이지', '그럼요', '당연하지', '내 말이', '역시', '옳지',
  '고마워', '고맙습니다', '덕분이야', '감사해요', '수고했어', '애썼다', '고생했어', '다행이다', '반가워', '미안해',
  '힘내', '괜찮아', '잘했어', '최고야', '파이팅', '잘될 거야', '기특해', '멋지다', '응원해', '토닥토닥',
  '있잖아', '아무튼', '그나저나', '솔직히', '아무렴', '글쎄', '어쩐지', '그러니까', '좋다', '사랑해',
]

export const pickWordExamples = () => `예: ${draw(WORD_EXAMPLES, 3).join(', ')}`

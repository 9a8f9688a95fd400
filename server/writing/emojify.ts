/*
 * Picks emoji for a text's sentences by matching Korean word beginnings against a table. Sentences
 * are handled in order and share one set of used emoji, so an earlier sentence picks first and a
 * later one falls back to its next match, or gets no mark at all.
 */
import { DEATH } from '@/domain/people/deathWords'
import type { EmojiMark } from '@/domain/records/letters/aiWriting'

/** Beginnings of words: 아가 is in 돌아가 too. */
const WORDS = {
  '🎂': ['생일', '태어난 날'],
  '💛': ['고마', '고맙', '감사'],
  '❤️': ['사랑', '첫사랑'],
  '🥹': ['보고 싶', '보고싶', '그리워', '그립'],
  '🙏': ['미안', '죄송', '용서'],
  '💪': ['힘내', '응원', '화이팅', '파이팅', '이겨 내', '버텼', '버티'],
  '🫂': ['힘들', '지쳤', '지친', '위로', '안아'],
  '😢': ['눈물', '울었', '울고', '슬프', '슬펐', '이별'],
  '😄': ['웃었', '웃음', '웃는', '웃자', '재밌', '재미있'],
  '😊': ['행복', '기뻤', '기쁘', '기쁜', '좋았'],
  '🎉': ['축하', '해냈', '드디어'],
  '🎓': ['졸업', '합격', '입학'],
  '📚': ['공부', '시험', '책을', '책이'],
  '💼': ['회사', '출근', '퇴근', '취업', '직장'],
  '💍': ['결혼', '약혼'],
  '👶': ['아기', '아가(?![씨미])'],
  '🐶': ['강아지', '멍멍'],
  '🐱': ['고양이', '야옹'],
  '💌': ['편지', '손편지', '답장'],
  '🎁': ['선물'],
  '📷': ['사진', '가족 ?사진'],
  '🎵': ['노래', '음악'],
  '🎬': ['영화', '드라마'],
  '✈️': ['여행', '가족여행', '신혼여행', '비행기'],
  '🌊': ['바다', '파도'],
  '⛰️': ['등산', '산에'],
  '🚶': ['산책', '(?<!(전화|말)[를을도]? )걸었', '걷자'],
  '🏃': ['운동', '달리기', '뛰었'],
  '☕': ['커피', '카페'],
  '🍚': ['밥 먹', '밥은', '밥을', '저녁밥', '집밥'],
  '🍰': ['케이크', '디저트'],
  '🍜': ['라면', '국수'],
  '😋': ['맛있', '맛집'],
  '🌸': ['봄날', '봄이', '봄에', '벚꽃'],
  '☀️': ['여름', '햇살', '맑은'],
  '🍁': ['가을', '단풍'],
  '❄️': ['겨울', '첫눈', '추운', '추워'],
  '☔': ['비가', '빗소리', '우산', '장마'],
  '🌈': ['무지개', '희망'],
  '💐': ['꽃', '들꽃'],
  '🌙': ['밤에', '달빛', '잘 자', '꿈을', '꿈이'],
  '⭐': ['별빛', '별이', '반짝'],
  '🌅': ['새해', '아침'],
  '🎄': ['크리스마스', '성탄'],
  '🌕': ['추석', '보름달'],
  '🍀': ['건강', '행운'],
  '🏠': ['우리 집', '고향', '이사(?![님장])'],
  '👪': ['가족', '엄마', '아빠', '어머니', '아버지', '(우리|울|친정)(엄마|아빠)'],
  '🤝': ['친구', '함께', '같이'],
  '📔': ['추억', '기억'],
  '🤙': ['약속', '연락'],
  '🌿': ['괜찮', '천천히', '쉬어', '쉬자'],
}

/** For the end of a text that names none of these. */
const PLAIN = ['🌱', '✨', '🌼', '🕊️']

/**
 * The entries are pieces of a pattern, not plain text. No Hangul syllable may stand right before a
 * match, which is why compounds such as 첫사랑 are listed on their own. Table order is kept, and it
 * decides between several matches.
 */
const BEGINNINGS = Object.entries(WORDS).map(
  ([emoji, words]) => [emoji, new RegExp(`(?<![가-힣])(${words.join('|')})`)] as const,
)

/** Behind a death stands no birthday cake. */
function choicesFor(sentence: string, isLast: boolean) {
  if (DEATH.test(sentence)) return ['🕊️', '🤍']
  const fitting = BEGINNINGS.filter(([, words]) => words.test(sentence)).map(([emoji]) => emoji)
  // The plain ones come last, so they serve only when no fitting emoji is left.
  return isLast ? [...fitting, ...PLAIN] : fitting
}

/** One emoji for each sentence that has a word for it, none of them twice. */
export function emojify(sentences: string[], avoid: string[]): EmojiMark[] {
  const used = new Set(avoid)
  return sentences.flatMap((sentence, unit) => {
    // With nothing to avoid, "생일 축하해" takes 🎂; a "생일 선물" after it finds that one used and takes 🎁.
    const emoji = choicesFor(sentence, unit === sentences.length - 1).find(choice => !used.has(choice))
    if (!emoji) return []
    used.add(emoji)
    return { unit, emoji }
  })
}

const UNITS = ['', '한', '두', '세', '네', '다섯', '여섯', '일곱', '여덟', '아홉']
const TENS = ['', '열', '스물', '서른', '마흔', '쉰', '예순', '일흔', '여든', '아흔']
const HUNDREDS = ['', '백', '이백', '삼백', '사백', '오백', '육백', '칠백', '팔백', '구백']

/** The numeral that stands before a counter ("세" 번), for 1 to 999. */
export const nativeKoreanNumber = (n: number) =>
  n === 20 ? '스무' : `${HUNDREDS[Math.floor(n / 100)]}${TENS[Math.floor(n / 10) % 10]}${UNITS[n % 10]}`

export function koOrdinal(n: number) {
  if (n === 1) return '첫 번째'
  return n >= 2 && n <= 999 ? `${nativeKoreanNumber(n)} 번째` : `${n}번째`
}

/** With a comma every three digits, whatever language the device speaks. */
export const grouped = (n: number) => n.toLocaleString('ko-KR')

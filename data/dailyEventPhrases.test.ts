/*
 * Checks the form of the daily event phrases and that no two of them sound the same.
 */
import { DAILY_EVENT_PHRASES } from './dailyEventPhrases'

/**
 * Finds a numeral only where it is a word of its own, since a recogniser may write it as a digit:
 * 한 잔 is caught, but 한강 is not.
 */
const NUMERAL = /(^| )(한|두|세|네|열|백|천|만|하나|둘|셋|넷|다섯|여섯|일곱|여덟|아홉|스무)( |$)/

test('every phrase fits its line and can be matched by what a recogniser writes', () => {
  // Spaces count towards the 10. Latin letters may stand in the first word only, and digits,
  // punctuation and double spaces nowhere.
  const isFit = (phrase: string) =>
    phrase.length <= 10 && /^[가-힣A-Za-z]+( [가-힣]+)*$/.test(phrase) && !NUMERAL.test(phrase)
  expect(DAILY_EVENT_PHRASES.filter(phrase => !isFit(phrase))).toEqual([])
})

test('no phrase stands twice, however it is spaced', () => {
  // Without spaces, two spellings of the same words become equal, and the later one is reported.
  const spoken = DAILY_EVENT_PHRASES.map(phrase => phrase.replaceAll(' ', ''))
  expect(spoken.filter((phrase, place) => spoken.indexOf(phrase) !== place)).toEqual([])
})

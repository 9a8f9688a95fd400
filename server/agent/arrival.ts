import { dateIn, daysToNext } from '@/domain/time/calendarDay'

/** "내일 아침에 엄마한테 …". Not "내일 면접 보는 지수한테 …". */
const NEXT_DAYS = /(내일|모레) (?!.*[인는할한] )/
/** "1월 1일에 엄마 아빠께 …". Whatever else stands between has been on that day: "7월 3일에 이사 도와준 지수한테 …". */
const ON_DATE =
  /(?<!\S|(?:\d년|지난|작년|음력) )(\d{1,2})월 ?(\d{1,2})일에? (?:(?:\S+에|꼭|맞춰|우리) )*(?:\S+(?:[마빠니지이랑와과]|하고) )?\S+(?:에게|한테|께|(?: \S+)? ?(?:인사|축하))/
/** "… 전해 줘 내일". Not "… 전해 줘 내일 면접이래". */
const THEN_DAY = / (내일|모레)(?: (?:아침|저녁|\S+에))?요?[^가-힣]*$/

/** When a letter is to arrive. */
export function dateMeant(today: string, before: string, after: string) {
  const [, day = ''] = NEXT_DAYS.exec(before) ?? THEN_DAY.exec(after) ?? []
  const [, month, date] = ON_DATE.exec(before) ?? []
  const inDays = month ? daysToNext(`2000-${month}-${date}`, today) : ['내일', '모레'].indexOf(day) + 1
  // 30 November, told on 1 December, has been.
  return inDays > 0 && inDays < 250 ? dateIn(inDays, today) : undefined
}

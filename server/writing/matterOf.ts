import type { MatterName } from './matters'
import { named, WISHES } from './words'

// What is understood of a line, in three steps that each need only those before, and the one choice that follows from it:
// what the letter is about. The first answer that fits is taken.

/** 1. What is asked for. */
export type Asked = {
  /** The line in full, without how it is to be written: "회식 못 간다고" for "회식 못 간다고 정중하게". */
  line: string
  /** The kind of letter that it names, whatever the occasion: "생일 선물 감사 편지". */
  kind?: MatterName
  /** What to think of in the letter: "어릴 때 살던 집 이야기". */
  topic?: string
}

/** 2. What has happened, and to whom. */
export type Happened = {
  death?:
    | 'reader' // "하늘나라에서 잘 지내니"
    | 'reader soon' // "임종 앞둔 아버지께"
    | 'writer soon' // "시한부 판정을 받고 아내에게"
    | 'news' // "할머니가 어제 돌아가셨어"
    | 'their loss' // "삼가 조의를 표한다고"
    | 'somebody' // "어머니 돌아가시고 연락도 못했네"
  /** What weighs on somebody: "시험 떨어진 친구에게". */
  trouble?: MatterName
  /** What is to be celebrated or wished luck for: "입대하는 동생 응원". */
  occasion?: MatterName
  /** Whose that is, as far as the line tells: "무리하지 마" is said to the reader, and "요즘 너무 힘들어" of whoever writes. */
  whose?: 'reader' | 'writer'
  /** What is left to be said to the reader, once nothing is told of them as to others: "힘내" for "남편이 힘들어해. 힘내". */
  rest: string
}

/** 3. What is said to the reader in the user's own words, if it is more than a request: "힘내", but not "동생 응원". */
export type Said = string | null

/** What a letter on a death is about: a mere request, and one around the user's own words. */
const ON_DEATH: Record<NonNullable<Happened['death']>, [request: MatterName, around: MatterName]> = {
  reader: ['toTheDead', 'toldToTheDead'],
  'reader soon': ['thanks', 'thanks'],
  'writer soon': ['leftBehind', 'leftBehind'],
  news: ['toMourner', 'newsOfDeath'],
  'their loss': ['toMourner', 'condolence'],
  somebody: ['toMourner', 'grief'],
}

/** 수술 잘 견뎌 줘서 고마워 */
const ENDS_IN_THANKS = /(고마|고맙|감사)[가-힣]*[.!~\s]*$/

export function matterOf({ line, kind }: Asked, happened: Happened, said: Said): MatterName {
  const { death, trouble, occasion, whose } = happened
  const wish = named(WISHES, said ? `${line}. ${said}` : line)

  if (death) {
    const [request, around] = ON_DEATH[death]
    // Whoever has died or mourns is thanked and asked to forgive like anybody.
    const felt = [wish, kind].find(name => name === 'sorry' || name === 'thanks')
    if (!said) return felt ?? request
    return death === 'reader' ? around : (felt ?? around)
  }
  if (said && ENDS_IN_THANKS.test(said)) return 'thanks'
  if (kind && !said) return kind
  if (wish === 'sorry') return 'sorry'
  // In doubt one cares for the reader, and doesn't congratulate them on what may be one's own new job.
  if (trouble) return said && whose === 'writer' ? 'confided' : trouble
  if (occasion && (!said || whose === 'reader')) return occasion
  return wish ?? 'plain'
}

/*
 * Puts the reason for a change of balance into a Korean clause, and joins that clause to the
 * amount for a toast. Rewards for words are told apart first, by the prefix of their reason. For
 * other entries the detail is cut down to a short word or title, and the reason picks the
 * sentence, with a helper for the two invite reasons. Where the word, title or name that a
 * sentence would use is missing, a more general one takes its place.
 */
import { grouped } from '@/domain/korean/koreanNumbers'
import { quotedWithObj, quotedWithRo, withRo } from '@/domain/korean/koreanParticles'
import { oneLine } from '@/domain/oneLine'
import { nim, withNimGa } from '@/domain/people/names'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { WORD_REWARD_ML } from '@/domain/wallet/prices'
import { WORDS_MILESTONE } from './reasons'
import { betweenQuotes } from './titles'

const LONGEST_QUOTE = 11

/**
 * Spreading splits by code point, so an emoji such as 🌸 counts as one character and is not cut in
 * half. Eleven characters stay whole; twelve become the first ten and '…'.
 */
function short(text: string) {
  const characters = [...oneLine(text)]
  return (characters.length > LONGEST_QUOTE ? [...characters.slice(0, LONGEST_QUOTE - 1), '…'] : characters).join('')
}

/**
 * Shortening comes last, since a cut text would no longer end in the amount or in ' 성공' to be
 * removed. '사과·배·감 성공' gives '사과·배·감', and a detail without quotes an empty string.
 */
const quotedIn = (detail: string) =>
  short((betweenQuotes(detail) ?? '').replace(/\s*\(\d[\d,]*\s*ml\)\s*$/i, '').replace(/\s* 성공$/, ''))

function wordsCause({ reason, amount, label }: PointTransaction) {
  // At first all ten words were rewarded at once.
  if (amount === 30 && label.includes('등록')) {
    return `자주 쓰는 단어를 ${reason.slice(WORDS_MILESTONE.length)}개 등록해서`
  }
  // At 3 ml a word, 9 ml make 3 words; 1 ml rounds to 0 and is raised to 1.
  return `자주 하는 말을 ${Math.max(1, Math.round(amount / WORD_REWARD_ML))}개 남겨서`
}

function inviteCause({ reason, label, recipientName: name }: PointTransaction) {
  const isByLetter = label.includes('편지로 시작')
  if (reason === 'invite_reward') {
    if (!name) return isByLetter ? '내 편지를 받은 분이 첫 편지를 써서' : '초대한 분이 첫 편지를 써서'
    return `${withNimGa(name)} ${isByLetter ? '내 편지를 받고 시작해 첫 편지를 써서' : '초대로 시작해 첫 편지를 써서'}`
  }
  if (!name) return isByLetter ? '받은 편지로 시작해서' : '초대로 시작해서'
  return isByLetter ? `${nim(name)}의 편지를 받고 시작해서` : `${nim(name)}의 초대로 시작해서`
}

/** Why the balance has changed, as the beginning of a sentence. */
export function veluCauseOf(entry: PointTransaction): string {
  const { reason, label, detail = '', recipientName } = entry
  // The number that ends these reasons matches no case below, so without this check they would be
  // told by their label.
  if (reason.startsWith(WORDS_MILESTONE)) return wordsCause(entry)
  const word = quotedIn(detail)
  // An unquoted detail of one line still serves as a letter's title, but one with a line break
  // does not. Games go by the quoted word alone, so a bare '감' gets the general sentence.
  const title = word || (detail.includes('\n') ? '' : short(detail))
  switch (reason) {
    case 'alive_check':
      return '오늘의 안부를 남겨서'
    case 'daily_event':
      return word ? `오늘의 단어 ${quotedWithObj(word)} 따라 읽어서` : '오늘의 단어를 따라 읽어서'
    case 'wordchain':
      return word ? `끝말잇기를 ${quotedWithRo(word)} 이어서` : '끝말잇기를 이어서'
    case 'spelling_quiz':
      return word ? `맞춤법 퀴즈에서 '${word}' 표기를 맞혀서` : '맞춤법 퀴즈를 맞혀서'
    case 'chosung_quiz':
      return word ? `초성 퀴즈에서 ${quotedWithObj(word)} 맞혀서` : '초성 퀴즈를 맞혀서'
    case 'crossword':
      return word ? `낱말 퍼즐에서 ${quotedWithObj(word)} 맞혀서` : '낱말 퍼즐을 맞혀서'
    case 'word_rain':
      return word ? `말 받아쓰기에서 ${quotedWithObj(word)} 받아 적어서` : '말 받아쓰기에 성공해서'
    case 'letter_send':
      return title ? `편지 '${title}'의 우편료로` : '편지 우편료로'
    case 'delivery_reward':
      return title ? `편지 ${quotedWithObj(title)} 전달해서` : '편지를 전달해서'
    case 'schedule_reward':
      return title ? `편지 ${quotedWithObj(title)} 예약해서` : '편지를 예약해서'
    case 'schedule_reward_reverted':
      return title ? `예약한 편지 ${quotedWithObj(title)} 삭제해서` : '예약한 편지를 삭제해서'
    case 'narration_generation':
      return title ? `'${title}' 낭독 영상을 만들어서` : 'AI 낭독 영상을 만들어서'
    case 'narration_refund':
      return '낭독 영상 생성이 실패해 환불돼서'
    case 'music_letter':
      return title ? `'${title}' 음악 편지를 만들어서` : '음악 편지를 만들어서'
    case 'music_refund':
      return '음악 편지 생성이 실패해 환불돼서'
    case 'portrait_generation':
      return '내 사진을 생성해서'
    case 'portrait_first_registered':
      return '내 사진을 처음 등록해서'
    case 'voice_first_registered':
      return '내 목소리를 처음 등록해서'
    case 'signature_first_registered':
      return '내 서명을 처음 등록해서'
    case 'recipient_added':
      return label.includes('재등록') ? '인연을 다시 추가해서' : '인연을 추가해서'
    case 'recipient_removed':
      return '인연을 삭제해서'
    case 'memo_reward':
      return recipientName ? `${recipientName}에 대한 한 줄을 남겨서` : '한 줄을 남겨서'
    case 'invite_reward':
    case 'invite_joined':
      return inviteCause(entry)
    default:
      // The boost is matched by its beginning, as a suffix like '_2' may follow. A reason unknown
      // here is told by its label: 'AI 글쓰기 도움' becomes 'AI 글쓰기 도움으로'.
      return reason.startsWith('velu_baseline_boost') ? '가입 보너스 기준이 올라서' : withRo(label)
  }
}

export function veluToastTextOf(entry: PointTransaction) {
  // The verb tells the direction, so the sign is dropped; zero would read as an increase.
  const ml = grouped(Math.abs(entry.amount))
  return `${veluCauseOf(entry)} ${entry.amount < 0 ? `벨루 ${ml}ml를 사용했어요` : `벨루가 ${ml}ml 늘어났어요`}`
}

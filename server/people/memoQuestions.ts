/*
 * Holds the questions that a user is asked about people, pets and their own selves, and puts one
 * into words for its recipient. memos.ts picks a list by the kind of subject and a question by its
 * past turns; askAbout then makes the words respectful where that is due and fills in the name.
 * The unfilled question text is also the key under which turns are counted, so a reworded question
 * loses the turns it had.
 */
import { isElder, type Named } from '@/domain/people/kin'
import { casualStem, withCasualEge, withCasualTopic, withGa } from '@/domain/people/names'
import type { DailyMemoPrompt } from '@/domain/records/people/memo'

/** A question about someone, and how it might be answered. {가}, {는}, {에게} and {의} are the name in that form. */
type MemoQuestion = readonly [question: string, example: string]

/**
 * The order matters for older records, which hold only a number of questions: that many from the
 * start of the list count as asked once.
 */
export const ABOUT_PEOPLE: readonly MemoQuestion[] = [
  ['{가} 요즘 푹 빠져 있는 건 뭐예요?', '주말마다 산에 가요'],
  ['{가} 들으면 힘이 나는 말이 있나요?', '고생했다는 말을 좋아해요'],
  ['{가} 가장 좋아하는 음식은 뭐예요?', '칼칼한 된장찌개'],
  ['{에게} 고마웠던 순간이 있나요?', '이사할 때 하루 종일 도와줬어요'],
  ['{가} 요즘 걱정하는 일이 있나요?', '이직을 고민하고 있어요'],
  ['{가} 쉬는 날에는 주로 뭘 하나요?', '집에서 영화를 몰아 봐요'],
  ['{에게} 아직 못 한 말이 있나요?', '그때 먼저 연락해 줘서 고마웠어요'],
  ['{의} 어떤 점을 닮고 싶어요?', '힘들어도 먼저 웃는 점'],
  ['{가} 자주 듣는 노래가 있나요?', '옛날 발라드를 자주 들어요'],
  ['무슨 이야기를 하면 {가} 잘 웃나요?', '키우는 강아지 이야기'],
  ['{는} 나를 뭐라고 부르나요?', '아직도 꼬맹이라고 불러요'],
  ['{에게} 편지를 쓸 때 피하면 좋은 이야기가 있나요?', '취업 이야기는 부담스러워해요'],
  ['{에게} 배운 것이 있다면 뭐예요?', '끝까지 들어 주는 법'],
  ['{가} 좋아하는 계절은 언제예요?', '바람이 선선한 가을'],
  ['{가} 소중히 여기는 물건이 있나요?', '할머니가 주신 반지'],
  ['{가} 요즘 새로 시작한 일이 있나요?', '수영을 배우기 시작했어요'],
  ['{에게} 꼭 한번 해 주고 싶은 일이 있나요?', '바다에 같이 가고 싶어요'],
  ['{의} 말버릇이 있다면 뭐예요?', '전화를 끊을 때 꼭 밥 먹으라고 해요'],
]

/** Asked in the two weeks before a birthday, when the answer helps to write for it. */
export const BEFORE_BIRTHDAY: readonly MemoQuestion[] = [
  ['{의} 생일이 다가와요. 요즘 뭘 갖고 싶어 하나요?', '가벼운 운동화'],
  ['{의} 생일이 다가와요. 올해 가장 애쓴 일은 뭐였나요?', '늦게 시작한 공부를 끝냈어요'],
]

/**
 * Pets are told apart before small children and get no birthday questions, so a puppy of a few
 * months is asked from here, too.
 */
export const ABOUT_PETS: readonly MemoQuestion[] = [
  ['{가} 가장 좋아하는 간식은 뭐예요?', '말린 고구마'],
  ['{가} 가장 신나 하는 순간은 언제예요?', '밥그릇 소리가 날 때'],
  ['{는} 어떻게 가족이 되었나요?', '비 오는 날 골목에서 만났어요'],
  ['{가} 늘 머무는 자리는 어디예요?', '햇빛 드는 창가'],
  ['{가} 무서워하는 게 있나요?', '청소기 소리'],
  ['{의} 별명은 뭐예요?', '우리 집 회장님'],
  ['{가} 요즘 부쩍 자주 하는 행동이 있나요?', '새벽마다 방문 앞에서 기다려요'],
  ['{에게} 위로받은 날이 있나요?', '울던 날 옆에 꼭 붙어 있었어요'],
]

/**
 * None of these has a form in braces, so the label of the self doesn't show in them.
 */
export const ABOUT_PRESENT_SELF: readonly MemoQuestion[] = [
  ['요즘 나를 웃게 하는 건 뭐예요?', '퇴근길에 듣는 노래'],
  ['오늘 나에게 해 주고 싶은 말은 뭐예요?', '이만하면 잘하고 있어'],
  ['요즘 마음이 쉬는 시간은 언제예요?', '자기 전 삼십 분'],
  ['요즘 마음에 걸리는 일이 있나요?', '미뤄 둔 안부 전화'],
  ['내가 나를 칭찬한다면 어떤 점일까요?', '한번 한 약속은 꼭 지켜요'],
  ['올해가 가기 전에 꼭 하고 싶은 일이 있나요?', '혼자 바다 보러 가기'],
  ['나는 지치면 어떻게 하나요?', '말없이 오래 걸어요'],
  ['편지를 쓸 때 나는 어떤 말투가 편한가요?', '짧고 솔직하게 쓰는 게 편해요'],
  ['요즘 자주 떠오르는 사람이 있나요?', '첫 직장에서 챙겨 준 선배'],
  ['나는 어떤 사람으로 기억되고 싶나요?', '같이 있으면 편한 사람'],
]

export const ABOUT_PAST_SELF: readonly MemoQuestion[] = [
  ['{는} 무엇을 가장 좋아했나요?', '친구와 나눠 먹던 떡볶이'],
  ['{는} 어떤 꿈을 꾸고 있었나요?', '만화가가 되고 싶었어요'],
  ['{는} 어떤 말을 듣고 싶었을까요?', '네 잘못이 아니야'],
  ['{는} 누구와 가장 친했나요?', '뭐든 같이 하던 짝꿍'],
  ['{는} 무엇을 무서워했나요?', '혼자 남겨지는 것'],
  ['{는} 쉬는 날이면 뭘 했나요?', '만화책을 쌓아 두고 읽었어요'],
]

export const ABOUT_FUTURE_SELF: readonly MemoQuestion[] = [
  ['{는} 어디에서 살고 있을까요?', '바다가 보이는 작은 집'],
  ['{는} 지금의 나에게 무슨 말을 할까요?', '조금 더 놀아도 돼'],
  ['{는} 무엇을 자랑스러워할까요?', '끝까지 포기하지 않은 것'],
  ['{는} 아침에 일어나 뭘 할까요?', '마당에 물을 줘요'],
  ['{는} 여전히 무엇을 좋아할까요?', '비 오는 날의 산책'],
  ['{는} 누구와 함께 있을까요?', '지금 곁에 있는 사람들'],
]

/** What somebody does to whom one writes with 께. */
const WITH_RESPECT: [string, string][] = [
  ['있는 건', '계신 건'],
  ['들으면', '들으시면'],
  ['좋아하는', '좋아하시는'],
  ['걱정하는', '걱정하시는'],
  ['자주 듣는', '자주 들으시는'],
  ['여기는', '여기시는'],
  ['시작한', '시작하신'],
  ['애쓴', '애쓰신'],
  ['웃나요', '웃으시나요'],
  ['부르나요', '부르시나요'],
  ['하나요', '하시나요'],
  ['해 주고', '해 드리고'],
]

function askedOf(who: Named, question: string) {
  if (!withCasualEge(who).endsWith('께')) return question
  // The words change while the name is still a form in braces, so a name that happens to contain
  // one of them stays whole. '가장 애쓴 일은' becomes '가장 애쓰신 일은'.
  const said = WITH_RESPECT.reduce((said, [word, form]) => said.replace(word, form), question)
  // Somebody who is written to with 께 but is no elder keeps 생일.
  return isElder(who) ? said.replace('생일', '생신') : said
}

/** A question about somebody, be it one of the user's own selves. */
export function askAbout(who: DailyMemoPrompt['recipient'], [question, example]: MemoQuestion) {
  // An answer is matched to its question by building this text again, so the same recipient must
  // give the same words each time.
  const forms = {
    '{가}': withGa(who),
    '{는}': withCasualTopic(who),
    '{에게}': withCasualEge(who),
    '{의}': `${casualStem(who)}의`,
  }
  // A form that isn't in the table stays as it is. With a function as the replacement, a $ in a
  // name isn't read as a pattern.
  return {
    question: askedOf(who, question).replace(/\{.+?\}/, form => forms[form as keyof typeof forms] ?? form),
    example,
  }
}

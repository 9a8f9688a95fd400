import { withObj, withWa } from '@/domain/korean/koreanParticles'
import { oneOf } from '@/domain/math/draw'
import { isAbove } from '@/domain/people/entries'
import { isPartner } from '@/domain/people/kin'
import { casualStem, withCasualEge } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { isMissed } from '@/domain/people/proposing'
import { toRelation } from '@/domain/people/relations'
import type { InterviewStart, InterviewTurn } from '@/domain/records/letters/aiWriting'
import type { Recipient } from '@/domain/records/people/recipient'
import { isSmallChild } from '@/domain/time/age'
import { troubleIn } from './hardTimes'

/** A question, and how a letter begins to tell what was answered. {와}, {를}, {의} and {에게} are a name in that form. */
type Question = readonly [question: string, lead: string]

/** About the user's life, and below about one of their people. */
const QUESTIONS: Record<string, Question[]> = {
  '어린 시절': [
    ['어릴 때 살던 동네에서 가장 먼저 떠오르는 풍경은 무엇인가요?', '어릴 때 살던 동네를 떠올려 봤어요.'],
    ['어린 시절에 가장 좋아하던 놀이는 무엇이었나요?', '어릴 때 가장 좋아하던 놀이가 생각나요.'],
    ['어릴 때 자주 먹던 음식 가운데 지금도 생각나는 것이 있나요?', '어릴 때 자주 먹던 음식이 생각나요.'],
    ['어린 날의 나를 웃게 하던 사람은 누구였나요?', '어린 날의 나를 웃게 하던 사람이 있어요.'],
    ['처음으로 혼자 해냈다고 느낀 일은 무엇이었나요?', '처음으로 혼자 해냈다고 느낀 일이 있어요.'],
    ['어린 나에게 한마디를 전할 수 있다면 무슨 말을 해 주고 싶나요?', '어린 나에게 해 주고 싶은 말이 있어요.'],
  ],
  '일과 배움': [
    [
      '지금까지 해 온 일 가운데 가장 자랑스러운 것은 무엇인가요?',
      '지금까지 해 온 일 가운데 가장 자랑스러운 것이 있어요.',
    ],
    ['배우기를 참 잘했다고 생각하는 것이 있나요?', '배우기를 참 잘했다 싶은 것이 있어요.'],
    ['실패했지만 돌아보니 고마운 경험이 있나요?', '실패했지만 돌아보니 고마운 일이 있어요.'],
    ['일하면서 가장 힘이 되어 준 말은 무엇이었나요?', '일하면서 가장 힘이 되어 준 말이 있어요.'],
    ['시간이 넉넉하다면 새로 배워 보고 싶은 것은 무엇인가요?', '시간이 넉넉하다면 새로 배워 보고 싶은 것이 있어요.'],
    ['누군가에게 꼭 알려 주고 싶은 나만의 비결이 있나요?', '꼭 알려 주고 싶은 비결이 있어요.'],
  ],
  '요즘의 나': [
    ['요즘 하루 가운데 가장 좋아하는 시간은 언제인가요?', '요즘 하루 가운데 가장 좋아하는 시간이 있어요.'],
    ['최근에 마음이 따뜻해졌던 순간은 언제였나요?', '얼마 전 마음이 따뜻해진 순간이 있었어요.'],
    ['요즘 자주 듣는 노래나 자주 보는 것이 있나요?', '요즘 자주 듣고 보는 것이 있어요.'],
    ['지난주의 나를 칭찬한다면 무엇을 칭찬하고 싶나요?', '지난주의 나를 칭찬해 주고 싶어요.'],
    ['요즘 마음에 걸리는 일이 있다면 무엇인가요?', '요즘 마음에 걸리는 일이 있어요.'],
    [
      '오늘 하루를 한 장의 사진으로 남긴다면 무엇을 찍고 싶나요?',
      '오늘 하루를 한 장의 사진으로 남긴다면 찍고 싶은 것이 있어요.',
    ],
  ],
  '앞으로의 날들': [
    ['일 년 뒤 오늘, 어떤 하루를 보내고 싶나요?', '일 년 뒤 오늘을 그려 봤어요.'],
    ['꼭 한번 가 보고 싶은 곳은 어디인가요?', '꼭 한번 가 보고 싶은 곳이 있어요.'],
    ['나이가 들어도 변하지 않았으면 하는 것은 무엇인가요?', '나이가 들어도 변하지 않았으면 하는 것이 있어요.'],
    ['언젠가 꼭 이루고 싶은 작은 약속이 있나요?', '언젠가 꼭 이루고 싶은 작은 약속이 있어요.'],
    ['먼 훗날의 나에게 무엇을 물어보고 싶나요?', '먼 훗날의 나에게 물어보고 싶은 것이 있어요.'],
    ['앞으로 더 자주 하고 싶은 일은 무엇인가요?', '앞으로 더 자주 하고 싶은 일이 있어요.'],
  ],
}

const ABOUT_PEOPLE: Record<string, Question[]> = {
  '함께한 시간': [
    ['{와} 함께한 날 가운데 가장 먼저 떠오르는 날은 언제인가요?', '함께한 날 가운데 가장 먼저 떠오르는 날이 있어요.'],
    ['{와} 처음 만났을 때를 기억하나요?', '처음 만났을 때가 생각나요.'],
    ['{와} 함께 먹은 것 가운데 가장 맛있었던 것은 무엇인가요?', '함께 먹은 것 가운데 가장 맛있었던 게 생각나요.'],
    ['{와} 가장 크게 웃었던 일은 무엇이었나요?', '함께 가장 크게 웃었던 일이 생각나요.'],
    ['{와} 다시 가 보고 싶은 곳이 있나요?', '함께 다시 가 보고 싶은 곳이 있어요.'],
    ['{에게} 들은 말 가운데 오래 남은 말이 있나요?', '오래 마음에 남은 말이 있어요.'],
    ['{를} 떠올리면 어떤 냄새나 소리가 함께 생각나나요?', '떠올릴 때마다 함께 생각나는 것이 있어요.'],
    ['{와} 함께 이겨 낸 힘든 일이 있나요?', '함께 이겨 낸 일을 떠올려 봤어요.'],
  ],
  '전하고 싶은 마음': [
    ['{에게} 고맙다고 말하지 못한 일이 있나요?', '고맙다고 말하지 못한 일이 있어요.'],
    ['{에게} 미안했던 일이 있다면 무엇인가요?', '미안했던 일이 있어요.'],
    ['{의} 어떤 점을 닮고 싶나요?', '꼭 닮고 싶은 점이 있어요.'],
    ['요즘 {에게} 가장 전하고 싶은 소식은 무엇인가요?', '요즘 꼭 전하고 싶은 소식이 있어요.'],
    ['{에게} 어떤 좋은 일이 생기면 좋겠어요?', '늘 바라는 것이 있어요.'],
    ['{에게} 아직 하지 못한 이야기가 있나요?', '아직 하지 못한 이야기가 있어요.'],
    ['{에게} 지금 꼭 물어보고 싶은 것이 있나요?', '꼭 물어보고 싶은 것이 있어요.'],
    ['{를} 한 문장으로 소개한다면 뭐라고 하고 싶나요?', '한 문장으로 소개한다면 이렇게 말하고 싶어요.'],
  ],
}

/** The part of a question behind the name, by which it is known whomever it asks about. */
const behindName = (question: string) => question.slice(question.indexOf('}') + 1)

/** How a letter begins to tell the answer to a question; nothing when the question is none of these. */
export const leadInto = (question: string) =>
  Object.values({ ...QUESTIONS, ...ABOUT_PEOPLE })
    .flat()
    .find(([asked]) => question.endsWith(behindName(asked)))?.[1] ?? ''

const DANGER =
  '지금 많이 힘드시군요. 혼자 견디지 않으셔도 돼요. 자살예방상담전화 109는 밤에도 받아요. 지금 전화해 보시겠어요?'
const GRIEF = '마음이 많이 아프셨겠어요. 이야기하고 싶은 만큼만 들려주시겠어요?'
/** For what weighs on somebody, and for when everything was asked. */
const GO_ON = '그 이야기를 조금 더 들려주시겠어요?'

/** Nobody remembers how they first met their mother. */
const FIRST_MEETING = /처음 만났을 때/
const FAMILY = ['부모님', '자녀', '형제자매']
const wasAlwaysThere = (person: Recipient) =>
  !isPartner(person) && (isAbove(person.relation) || FAMILY.includes(toRelation(`${person.relation} ${person.name}`)))

/** Of a pet nobody remembers what it said. */
const ITS_WORDS = /들은 말/
/** Nor of a baby, with whom one hasn't been anywhere yet. */
const OF_THE_GROWN = /들은 말|함께 먹은|다시 가 보고|이겨 낸|닮고 싶|물어보고 싶/

/** Nor wishes one the dead something good that may come. */
const AHEAD = /좋은 일이 생기면/

const ALL_ABOUT_PEOPLE = Object.entries(ABOUT_PEOPLE).flatMap(([category, questions]) =>
  questions.map(([question]) => ({ category, question })),
)

const questionsOfLife = (category: string) => (QUESTIONS[category] ?? []).map(([question]) => question)

/** All that can be asked about a person. A question has the same number for everybody. */
export function questionsAbout(person: Recipient, today: Date) {
  const called = casualStem(person)
  const forms: Record<string, string> = {
    '{와}': withWa(called),
    '{를}': withObj(called),
    '{의}': `${called}의`,
    '{에게}': withCasualEge(person),
  }
  const named = (question: string) => question.replace(/\{.+?\}/, form => forms[form] ?? form)
  return ALL_ABOUT_PEOPLE.map(({ category, question }, number) => ({ number, category, question: named(question) }))
    .filter(({ question }) => !FIRST_MEETING.test(question) || !wasAlwaysThere(person))
    .filter(({ question }) => !isPetRecipient(person) || !ITS_WORDS.test(question))
    .filter(({ question }) => !isSmallChild(person.birthdate, today) || !OF_THE_GROWN.test(question))
    .filter(({ question }) => !isMissed(person) || !AHEAD.test(question))
}

/** Asks about that person or, without one, about the user. `chance` gives numbers from 0 to 1. */
export function firstQuestion(
  person: Recipient | undefined,
  avoid: string | undefined,
  today: Date,
  chance: () => number,
): InterviewStart {
  const categories = Object.keys(person ? ABOUT_PEOPLE : QUESTIONS)
  const category =
    oneOf(
      categories.filter(name => name !== avoid),
      chance(),
    ) ?? ''
  const questions = person
    ? questionsAbout(person, today).flatMap(asked => (asked.category === category ? asked.question : []))
    : questionsOfLife(category)
  return { question: oneOf(questions, chance()) ?? GO_ON, category, recipient: person ?? null }
}

/** Goes on with the person or the topic of the last question, then with what was not asked yet. */
export function nextQuestion(people: Recipient[], history: InterviewTurn[], today: Date): string {
  const trouble = troubleIn(history.at(-1)?.answer ?? '', true)
  if (trouble === 'danger') return DANGER
  if (trouble === 'grief') return GRIEF
  const asked = history.map(({ question }) => question)
  if (trouble === 'weary' && !asked.includes(GO_ON)) return GO_ON
  const aboutPeople = people.map(person => questionsAbout(person, today).map(({ question }) => question))
  const aboutLife = Object.keys(QUESTIONS).map(questionsOfLife)
  const topics = [...aboutPeople, ...aboutLife]
  // The last question may have been of no topic, such as the one that lets people go on.
  const topic = asked.map(last => topics.find(questions => questions.includes(last))).findLast(Boolean) ?? []
  return [...topic, ...aboutLife.flat()].find(question => !asked.includes(question)) ?? GO_ON
}

import { isPartner } from '@/domain/people/kin'
import { toneTo } from '@/domain/people/names'
import { type Reader, withYou } from './reader'

// What letters say, by what they are about.

/** Why one writes, what is to be said, and a close: among friends, and to whom one speaks politely. */
type Matter = {
  /** Hardly ever of an elder: they are told of it. */
  isOfTheYoung?: true
  /** As much the joy of the reader's partner, who doesn't congratulate them. */
  isShared?: true
  /** Tells no news, so that it fits each year. */
  isYearly?: true
  title: string
  casual: [string, string, string]
  polite: [string, string, string]
  /** Other words for every second letter, where one writes such letters each year, or to both parents. */
  again?: Pick<Matter, 'casual' | 'polite'>
}

/** How a letter to the dead closes, whatever it is about. */
export const MISSED = '많이 보고 싶어요.'
/** And where that has been said already. */
export const HELD = '늘 마음에 품고 있어요.'

/** Said alike to everybody. */
const alike = (title: string, ...said: Matter['polite']): Matter => ({ title, casual: said, polite: said })

const ALL = {
  sorry: {
    title: '미안한 마음을 담아',
    casual: ['내내 마음에 걸려서 편지를 써.', '정말 미안해.', '내 마음이 조금이라도 전해지면 좋겠어.'],
    polite: ['내내 마음에 걸려서 편지를 써요.', '정말 죄송해요.', '제 마음이 조금이라도 전해지면 좋겠어요.'],
  },
  illness: {
    title: '얼른 낫기를 바라며',
    casual: ['마음이 쓰여서 편지를 써.', '얼른 낫기를 바라고 있어.', '필요한 게 있으면 언제든 불러 줘.'],
    polite: [
      '마음이 쓰여서 편지를 써요.',
      '하루빨리 나으시기를 바라고 있어요.',
      '필요한 게 있으시면 언제든 불러 주세요.',
    ],
  },
  comfort: {
    title: '곁에서 마음을 보내며',
    casual: [
      '마음이 쓰여서 편지를 써.',
      '애쓰지 않아도 괜찮으니까 오늘은 푹 쉬어.',
      '이야기하고 싶을 때 언제든 불러 줘.',
    ],
    polite: [
      '마음이 쓰여서 편지를 써요.',
      '애쓰지 않으셔도 괜찮으니 오늘은 푹 쉬세요.',
      '이야기하고 싶으실 때 언제든 불러 주세요.',
    ],
  },
  /** Something weighs on whoever writes, and the reader is told of it. */
  confided: {
    title: '털어놓고 싶은 이야기',
    casual: ['털어놓고 싶은 이야기가 있어서 편지를 써.', '', '들어 줘서 고마워.'],
    polite: ['털어놓고 싶은 이야기가 있어서 편지를 써요.', '', '들어 주셔서 고마워요.'],
  },
  /** Of the writer and the reader. */
  weddingDay: {
    title: '함께한 날들을 헤아리며',
    casual: ['결혼기념일을 맞아 편지를 써.', '함께 걸어온 날들이 참 소중해.', '앞으로도 오래오래 같이 웃자.'],
    polite: [
      '결혼기념일을 맞아 편지를 써요.',
      '함께 걸어온 날들이 참 소중해요.',
      '앞으로도 오래오래 웃을 일이 많으면 좋겠어요.',
    ],
    again: {
      casual: [
        '결혼기념일이라 꼭 전하고 싶은 말이 있어서 편지를 써.',
        '네가 곁에 있어서 하루하루가 든든해.',
        '올해도 서로 아끼면서 재미있게 살자.',
      ],
      polite: [
        '결혼기념일이라 꼭 전하고 싶은 말이 있어서 편지를 써요.',
        '함께라서 하루하루가 든든해요.',
        '올해도 서로 아끼면서 즐겁게 지내요.',
      ],
    },
  },
  /** Of the reader and somebody else. */
  theirWeddingDay: {
    title: '결혼기념일을 축하하며',
    casual: [
      '좋은 날을 그냥 지나칠 수 없어서 편지를 써.',
      '결혼기념일 축하해.',
      '앞으로도 둘이 오래오래 행복하면 좋겠어.',
    ],
    polite: [
      '좋은 날을 그냥 지나칠 수 없어서 편지를 써요.',
      '결혼기념일 축하드려요.',
      '앞으로도 두 분이 오래오래 행복하시면 좋겠어요.',
    ],
  },
  /** Whoever are together count their days: 100일, 1주년. */
  ourDays: {
    title: '함께한 날들을 헤아리며',
    casual: [
      '함께한 날들을 헤아리다가 편지를 써.',
      '네가 곁에 있어서 하루하루가 즐거워.',
      '앞으로도 오래오래 같이 웃자.',
    ],
    polite: [
      '함께한 날들을 헤아리다가 편지를 써요.',
      '함께라서 하루하루가 즐거워요.',
      '앞으로도 오래오래 같이 웃어요.',
    ],
  },
  birthday: {
    isYearly: true,
    title: '좋은 날에 보내는 편지',
    casual: ['좋은 날을 그냥 지나칠 수 없어서 편지를 써.', '생일 축하해.', '올해는 웃을 일이 더 많으면 좋겠어.'],
    polite: [
      '좋은 날을 그냥 지나칠 수 없어서 편지를 써요.',
      '생일 축하드려요.',
      '올해는 웃으실 일이 더 많으면 좋겠어요.',
    ],
    again: {
      casual: [
        '네가 태어난 날을 꼭 축하하고 싶어서 편지를 써.',
        '생일 축하해. 태어나 줘서 고마워.',
        '하고 싶던 일들이 하나씩 이루어지는 한 해가 되면 좋겠어.',
      ],
      polite: [
        '꼭 축하드리고 싶은 날이라 편지를 써요.',
        '생일 축하드려요. 늘 고마운 마음이에요.',
        '올해도 편안하고 즐거운 날이 많으시면 좋겠어요.',
      ],
    },
  },
  enlisting: {
    isOfTheYoung: true,
    title: '건강하게 다녀오기를',
    casual: ['입대를 앞둔 네 생각이 나서 편지를 써.', '낯선 곳에서도 너답게 잘 해낼 거야.', '몸 건강히 다녀와.'],
    polite: ['입대를 앞두고 꼭 전하고 싶어서 편지를 써요.', '낯선 곳에서도 잘 해내실 거예요.', '몸 건강히 다녀오세요.'],
  },
  discharged: {
    isOfTheYoung: true,
    title: '무사히 돌아온 날에',
    casual: ['돌아온다는 소식이 반가워서 편지를 써.', '그동안 정말 고생 많았어.', '이제 푹 쉬고 맛있는 것도 먹자.'],
    polite: ['돌아오신다는 소식이 반가워서 편지를 써요.', '그동안 정말 고생 많으셨어요.', '이제 푹 쉬세요.'],
  },
  inService: {
    isOfTheYoung: true,
    title: '군 생활을 응원하며',
    casual: ['군에 있는 네 생각이 나서 편지를 써.', '밥은 잘 먹고 잠은 잘 자?', '몸 건강히 지내다가 곧 만나자.'],
    polite: ['군 생활은 어떠신지 궁금해서 편지를 써요.', '늘 응원하고 있어요.', '몸 건강히 지내세요.'],
  },
  goingAway: {
    title: '새로운 길 앞에서',
    casual: [
      '먼 길을 앞둔 네 생각이 나서 편지를 써.',
      '어디에 있든 너답게 잘 지낼 거야.',
      '몸 건강히 지내다가 꼭 다시 보자.',
    ],
    polite: [
      '새로운 길을 앞두셨다는 소식에 편지를 써요.',
      '어디에 계시든 잘 지내실 거예요.',
      '몸 건강히 지내시다가 꼭 다시 뵈어요.',
    ],
  },
  newHome: {
    title: '새집에 보내는 인사',
    casual: ['새집에서 지낼 날들을 그려 보다가 편지를 써.', '이사 축하해.', '그 집에서 좋은 일만 쌓이면 좋겠어.'],
    polite: ['새집으로 옮기신다는 소식을 듣고 편지를 써요.', '이사 축하드려요.', '그곳에서 좋은 일만 쌓이면 좋겠어요.'],
  },
  wedding: {
    isOfTheYoung: true,
    isShared: true,
    title: '두 사람의 앞날을 축하하며',
    casual: [
      '결혼 소식이 내 일처럼 기뻐서 편지를 써.',
      '진심으로 축하해.',
      '두 사람이 서로에게 가장 편한 사람이 되기를 바랄게.',
    ],
    polite: [
      '결혼 소식이 제 일처럼 기뻐서 편지를 써요.',
      '진심으로 축하드려요.',
      '두 분이 서로에게 가장 편한 사람이 되기를 바랄게요.',
    ],
  },
  expecting: {
    isOfTheYoung: true,
    isShared: true,
    title: '곧 만날 아기를 기다리며',
    casual: [
      '곧 아기를 만날 네 생각이 나서 편지를 써.',
      '순산하길 마음 다해 빌게.',
      '무엇이든 도울 일이 있으면 불러 줘.',
    ],
    polite: [
      '곧 아기를 만나실 날을 생각하며 편지를 써요.',
      '순산하시길 마음 다해 빌게요.',
      '무엇이든 도울 일이 있으면 불러 주세요.',
    ],
  },
  baby: {
    isOfTheYoung: true,
    isShared: true,
    title: '새 식구를 반기며',
    casual: ['아기 소식에 마음이 환해져서 편지를 써.', '진심으로 축하해.', '온 가족이 늘 건강하면 좋겠어.'],
    polite: ['아기 소식에 마음이 환해져서 편지를 써요.', '진심으로 축하드려요.', '온 가족이 늘 건강하시면 좋겠어요.'],
  },
  graduation: {
    isOfTheYoung: true,
    title: '졸업을 축하하며',
    casual: ['긴 시간을 잘 지나온 네가 자랑스러워서 편지를 써.', '졸업 축하해.', '어디서 무엇을 하든 응원할게.'],
    polite: ['긴 시간을 잘 지나오신 것이 기뻐서 편지를 써요.', '졸업 축하드려요.', '앞으로의 걸음도 응원할게요.'],
  },
  newSchool: {
    isOfTheYoung: true,
    title: '새로운 시작 앞에서',
    casual: ['새로운 시작을 앞둔 네 생각이 나서 편지를 써.', '입학 축하해.', '좋은 친구를 많이 만나면 좋겠어.'],
    polite: ['새로운 시작을 축하하고 싶어서 편지를 써요.', '입학 축하드려요.', '좋은 사람들을 많이 만나시면 좋겠어요.'],
  },
  passed: {
    isOfTheYoung: true,
    title: '애쓴 시간에 박수를 보내며',
    casual: ['합격 소식이 내 일처럼 기뻐서 편지를 써.', '그동안 정말 애썼어. 축하해.', '이제 마음 놓고 푹 쉬어.'],
    polite: [
      '합격 소식이 제 일처럼 기뻐서 편지를 써요.',
      '그동안 애 많이 쓰셨어요. 축하드려요.',
      '이제 마음 놓고 푹 쉬세요.',
    ],
  },
  newJob: {
    isOfTheYoung: true,
    title: '첫 출근을 응원하며',
    casual: [
      '새 일터 소식을 듣고 편지를 써.',
      '애쓴 걸 알아서 더 기뻐. 정말 축하해.',
      '처음에는 서툴러도 괜찮아. 천천히 해.',
    ],
    polite: [
      '새 일터 소식을 듣고 편지를 써요.',
      '애쓰신 걸 알아서 더 기뻐요. 정말 축하드려요.',
      '새로운 곳에서도 늘 응원할게요.',
    ],
  },
  promotion: {
    title: '승진을 축하하며',
    casual: ['기쁜 소식을 듣고 편지를 써.', '승진 축하해. 그동안 애쓴 보람이 있네.', '바빠도 끼니는 꼭 챙겨.'],
    polite: [
      '기쁜 소식을 듣고 편지를 써요.',
      '승진 축하드려요. 그동안 애쓰신 보람이 있네요.',
      '바쁘셔도 건강 잘 챙기세요.',
    ],
  },
  opening: {
    title: '새로운 시작을 축하하며',
    casual: ['새로 문을 연다는 소식을 듣고 편지를 써.', '개업 축하해.', '손님도 웃음도 끊이지 않으면 좋겠어.'],
    polite: [
      '새로 문을 여신다는 소식을 듣고 편지를 써요.',
      '개업 축하드려요.',
      '손님도 웃음도 끊이지 않으면 좋겠어요.',
    ],
  },
  retirement: {
    title: '긴 시간에 감사하며',
    casual: [
      '오랜 시간을 마무리한다는 소식에 편지를 써.',
      '그동안 정말 수고 많았어.',
      '이제 하고 싶던 것들 마음껏 해.',
    ],
    polite: [
      '오랜 시간을 마무리하신다는 소식에 편지를 써요.',
      '그동안 정말 수고 많으셨어요.',
      '이제 하고 싶으셨던 것들 마음껏 하세요.',
    ],
  },
  exam: {
    isOfTheYoung: true,
    title: '중요한 날을 앞두고',
    casual: [
      '중요한 날을 앞둔 네게 힘이 되고 싶어서 편지를 써.',
      '준비한 만큼만 보여 주고 오면 돼.',
      '결과가 어떻든 나는 네 편이야.',
    ],
    polite: [
      '중요한 날을 앞두고 힘이 되고 싶어서 편지를 써요.',
      '준비하신 만큼만 보여 주고 오시면 돼요.',
      '결과가 어떻든 늘 응원할게요.',
    ],
  },
  examOver: {
    isOfTheYoung: true,
    title: '긴 준비를 마친 날에',
    casual: ['긴 준비를 마친 네 생각이 나서 편지를 써.', '그동안 정말 애썼어.', '이제 마음 놓고 푹 쉬어.'],
    polite: ['긴 준비를 마치셨다는 소식에 편지를 써요.', '그동안 정말 애 많이 쓰셨어요.', '이제 마음 놓고 푹 쉬세요.'],
  },
  checkup: {
    title: '건강을 바라며',
    casual: ['검진 날이 마음에 걸려서 편지를 써.', '별일 없을 거라고 믿어.', '어떤 소식이든 꼭 들려줘.'],
    polite: ['검진 날이 마음에 걸려서 편지를 써요.', '별일 없으실 거라고 믿어요.', '어떤 소식이든 꼭 들려주세요.'],
  },
  leavingWork: {
    title: '함께 일한 날들에 감사하며',
    casual: [
      '그동안 고마웠던 마음을 꼭 전하고 싶어서 편지를 써.',
      '같이 일하는 동안 참 든든했어.',
      '자주 못 보더라도 늘 응원할게.',
    ],
    polite: [
      '그동안 고마웠던 마음을 꼭 전하고 싶어서 편지를 써요.',
      '함께 일하는 동안 참 든든했어요.',
      '자주 뵙지 못해도 늘 응원할게요.',
    ],
  },
  childrensDay: {
    isYearly: true,
    title: '어린이날에',
    casual: ['어린이날을 맞아 편지를 써.', '씩씩하게 자라 줘서 고마워.', '오늘은 하고 싶은 것 마음껏 하는 날이야.'],
    polite: ['어린이날을 맞아 편지를 써요.', '온 가족이 많이 웃는 날이면 좋겠어요.', '즐거운 하루 보내세요.'],
  },
  parentsDay: {
    isYearly: true,
    title: '어버이날에',
    casual: ['어버이날을 맞아 편지를 써.', '늘 받기만 한 마음을 이제야 조금 알 것 같아.', '오래오래 건강해.'],
    polite: ['어버이날을 맞아 편지를 써요.', '늘 받기만 한 마음을 이제야 조금 알 것 같아요.', '오래오래 건강하세요.'],
    again: {
      casual: [
        '어버이날이라 평소에 못 한 말을 하고 싶어서 편지를 써.',
        '늘 아껴 주고 보살펴 줘서 고마워.',
        '앞으로는 내가 더 잘할게.',
      ],
      polite: [
        '어버이날이라 평소에 못 한 말을 전하고 싶어서 편지를 써요.',
        '늘 아껴 주시고 보살펴 주셔서 고마워요.',
        '앞으로는 제가 더 잘할게요.',
      ],
    },
  },
  teachersDay: {
    isYearly: true,
    title: '스승의 날에',
    casual: ['스승의 날을 맞아 편지를 써.', '정성껏 가르쳐 줘서 고마워.', '늘 건강해.'],
    polite: ['스승의 날을 맞아 편지를 써요.', '정성껏 가르쳐 주셔서 감사합니다.', '늘 건강하세요.'],
  },
  newYear: {
    isYearly: true,
    title: '새해 인사',
    casual: ['새해 인사를 하고 싶어서 편지를 써.', '새해 복 많이 받아.', '새해에도 자주 웃자.'],
    polite: [
      '새해 인사를 드리고 싶어서 편지를 써요.',
      '새해 복 많이 받으세요.',
      '새해에도 건강하시고 웃으실 일이 많으면 좋겠어요.',
    ],
  },
  holiday: {
    isYearly: true,
    title: '명절 인사',
    casual: ['명절을 맞아 편지를 써.', '맛있는 것 많이 먹고 편히 쉬어.', '건강한 얼굴로 곧 보자.'],
    polite: ['명절을 맞아 편지를 써요.', '맛있는 것 많이 드시고 편히 쉬세요.', '건강한 모습으로 곧 뵙고 싶어요.'],
  },
  christmas: {
    isYearly: true,
    title: '메리 크리스마스',
    casual: [
      '크리스마스가 다가오니 네 생각이 나서 편지를 써.',
      '따뜻하고 즐거운 날 보내.',
      '올 한 해도 함께해 줘서 고마워.',
    ],
    polite: [
      '크리스마스를 맞아 생각이 나서 편지를 써요.',
      '따뜻하고 즐거운 날 보내세요.',
      '올 한 해도 함께해 주셔서 고마워요.',
    ],
  },
  thanks: {
    title: '고마운 마음을 담아',
    casual: [
      '고마운 마음을 꼭 전하고 싶어서 편지를 써.',
      '네가 있어서 든든했던 날이 참 많았어.',
      '그 마음 오래오래 기억할게.',
    ],
    polite: [
      '고마운 마음을 꼭 전하고 싶어서 편지를 써요.',
      '곁에 계셔서 든든했던 날이 참 많았어요.',
      '그 마음 오래오래 기억할게요.',
    ],
  },
  favour: {
    title: '부탁이 하나 있어서',
    casual: ['부탁이 하나 있어서 편지를 써.', '얼굴 보고 이야기하고 싶어.', '부담 갖지 말고 편하게 답해 줘.'],
    polite: ['부탁드릴 것이 있어서 편지를 써요.', '직접 뵙고 말씀드리고 싶어요.', '편하게 답해 주시면 돼요.'],
  },
  greetings: {
    title: '오랜만에 보내는 안부',
    casual: ['오랜만에 편지를 써.', '그동안 어떻게 지냈어?', '조만간 얼굴 보자.'],
    polite: ['오랜만에 편지로 인사드려요.', '그동안 어떻게 지내셨어요?', '늘 건강하시면 좋겠어요.'],
  },
  congratulations: {
    title: '축하하는 마음을 담아',
    casual: ['좋은 소식에 가만히 있을 수 없어서 편지를 써.', '정말 축하해.', '앞으로도 웃을 일이 가득하면 좋겠어.'],
    polite: [
      '좋은 소식에 가만히 있을 수 없어서 편지를 써요.',
      '진심으로 축하드려요.',
      '앞으로도 웃으실 일이 가득하면 좋겠어요.',
    ],
  },
  cheer: {
    title: '곁에서 응원하며',
    casual: [
      '조금이라도 힘이 되고 싶어서 편지를 써.',
      '지금까지 해 온 것만으로도 충분히 대단해.',
      '언제나 곁에서 응원할게.',
    ],
    polite: [
      '조금이라도 힘이 되고 싶어서 편지를 써요.',
      '지금까지 해 오신 것만으로도 충분히 대단하세요.',
      '언제나 곁에서 응원할게요.',
    ],
  },
  pride: {
    title: '자랑스러운 마음을 담아',
    casual: ['자랑스러운 마음을 전하고 싶어서 편지를 써.', '정말 잘했어.', '언제나 네 편이야.'],
    polite: ['자랑스러운 마음을 전하고 싶어서 편지를 써요.', '정말 잘 해내셨어요.', '늘 응원할게요.'],
  },
  missed: {
    title: '그리운 마음을 담아',
    casual: ['오늘따라 자꾸 생각이 나서 편지를 써.', '함께 웃던 날들이 떠올라. 많이 보고 싶어.', '늘 네 생각을 해.'],
    polite: [
      '오늘따라 자꾸 생각이 나서 편지를 써요.',
      '함께 웃던 날들이 떠올라요. 많이 보고 싶어요.',
      '늘 생각하고 있어요.',
    ],
  },
  love: {
    title: '꼭 전하고 싶은 말',
    casual: ['오늘은 꼭 말해 주고 싶어서 편지를 써.', '네가 곁에 있어서 하루하루가 고마워.', '언제나 사랑해.'],
    polite: ['오늘은 꼭 전하고 싶어서 편지를 써요.', '곁에 계셔서 하루하루가 고마워요.', '언제나 사랑해요.'],
  },
  worry: {
    title: '걱정되는 마음에',
    casual: ['걱정되는 마음에 편지를 써.', '별일 없이 잘 지내면 좋겠어.', '무슨 일 있으면 언제든 불러 줘.'],
    polite: ['걱정되는 마음에 편지를 써요.', '별일 없이 잘 지내시면 좋겠어요.', '무슨 일 있으시면 언제든 불러 주세요.'],
  },
  welcome: {
    title: '반가운 마음에',
    casual: ['반가운 마음에 편지를 써.', '와 줘서 정말 기뻐.', '우리 오래오래 잘 지내자.'],
    polite: ['반가운 마음에 편지를 써요.', '와 주셔서 정말 기뻐요.', '앞으로 잘 부탁드려요.'],
  },
  advice: {
    title: '꼭 하고 싶은 당부',
    casual: [
      '잔소리 같아도 꼭 하고 싶은 말이 있어서 편지를 써.',
      '끼니 거르지 말고 몸부터 챙겨.',
      '나는 언제나 네 편이야.',
    ],
    polite: [
      '꼭 전하고 싶은 말이 있어서 편지를 써요.',
      '끼니 거르지 마시고 몸부터 챙기세요.',
      '늘 마음으로 함께하고 있어요.',
    ],
  },
  /** Something good has happened to whoever writes. */
  ownNews: {
    title: '전하고 싶은 소식',
    casual: ['제일 먼저 알리고 싶어서 편지를 써.', '네 생각이 먼저 났어.', '또 소식 전할게.'],
    polite: ['꼭 알려 드리고 싶어서 편지를 써요.', '전하고 싶은 소식이 있어요.', '또 소식 전할게요.'],
  },
  farewell: {
    title: '헤어지기 전에',
    casual: ['헤어지기 전에 꼭 전하고 싶어서 편지를 써.', '함께한 시간을 오래 기억할게.', '어디에 있든 잘 지내.'],
    polite: [
      '헤어지기 전에 꼭 전하고 싶어서 편지를 써요.',
      '함께한 시간을 오래 기억할게요.',
      '어디에 계시든 잘 지내세요.',
    ],
  },
  /** For whoever reads it after the writer's death. */
  leftBehind: {
    title: '꼭 남기고 싶은 말',
    casual: ['언젠가 이 편지를 읽을 너에게 미리 적어 둬.', '함께한 날들이 참 고마웠어.', '언제나 사랑해.'],
    polite: [
      '언젠가 이 편지를 읽으실 날을 생각하며 미리 적어 둬요.',
      '함께한 날들이 참 고마웠어요.',
      '언제나 사랑해요.',
    ],
  },
  /** For whoever reads it in years: "스무 살 되면 읽을 편지". */
  forLater: {
    title: '먼 훗날에 읽을 편지',
    casual: ['언젠가 이 편지를 읽을 너에게 미리 적어 둬.', '그때의 너는 어떤 모습일지 궁금해.', '언제나 네 편이야.'],
    polite: [
      '언젠가 이 편지를 읽으실 날을 생각하며 미리 적어 둬요.',
      '그때는 어떤 하루를 보내고 계실지 궁금해요.',
      '늘 건강하시면 좋겠어요.',
    ],
  },
  plain: {
    title: '문득 생각이 나서',
    casual: ['문득 네 생각이 나서 편지를 써.', '네가 있어서 참 좋아.', '또 편지할게.'],
    polite: ['문득 생각이 나서 편지를 써요.', '요즘 어떻게 지내세요?', '늘 건강하시면 좋겠어요.'],
  },
  /** Somebody has died, and the reader is told of it. */
  newsOfDeath: {
    title: '전해야 할 소식',
    casual: ['꼭 전해야 할 소식이 있어서 편지를 써.', '', '마음이 조금 가라앉으면 다시 이야기할게.'],
    polite: ['꼭 전해야 할 소식이 있어서 편지를 써요.', '', '마음이 조금 가라앉으면 다시 말씀드릴게요.'],
  },
  /** Somebody has died, and the line doesn't say whose loss it is. */
  grief: {
    title: '곁에서 마음을 나누며',
    casual: ['꼭 하고 싶은 말이 있어서 편지를 써.', '', '곁에서 마음을 나누고 싶어.'],
    polite: ['꼭 하고 싶은 말이 있어서 편지를 써요.', '', '곁에서 마음을 나누고 싶어요.'],
  },
  /** Somebody has died, and the reader is the one who mourns. */
  condolence: {
    title: '곁에서 마음을 보내며',
    casual: ['네 생각이 많이 나서 편지를 써.', '곁에서 마음을 나누고 싶어.', '힘들 때는 언제든 불러 줘.'],
    polite: ['마음이 쓰여서 편지를 써요.', '곁에서 마음을 나누고 싶어요.', '힘드실 때는 언제든 불러 주세요.'],
  },
  /** On a day for one's forebears, to somebody who may live or be among them. */
  remembrance: {
    title: '함께한 날들을 떠올리며',
    casual: ['함께한 날들을 하나씩 떠올려 보고 있어.', '고마운 마음을 담아 편지를 써.', '늘 마음에 품고 있어.'],
    polite: ['함께한 날들을 하나씩 떠올려 보고 있어요.', '고마운 마음을 담아 편지를 써요.', '늘 마음에 품고 있어요.'],
  },
  /** For a day that is noted, whatever has happened on it. {day} stands for that it comes, or is remembered. */
  yearly: {
    title: '이날을 함께 기억하며',
    casual: ['{day} 편지를 써.', '네가 있어서 참 좋아.', '언제나 응원할게.'],
    polite: ['{day} 편지를 써요.', '늘 고마운 마음이에요.', '늘 건강하시면 좋겠어요.'],
  },
  /** The same for a day on which one congratulates somebody. */
  yearlyJoy: {
    title: '이날을 함께 기억하며',
    casual: ['{day} 편지를 써.', '진심으로 축하해.', '앞으로도 좋은 날이 많으면 좋겠어.'],
    polite: ['{day} 편지를 써요.', '진심으로 축하드려요.', '앞으로도 좋은 날이 많으시면 좋겠어요.'],
  },
  /** To somebody who has died. */
  toTheDead: alike(
    '보고 싶은 마음을 담아',
    '함께한 날들을 하나씩 떠올려 보고 있어요.',
    '그리운 마음을 담아 편지를 써요.',
    MISSED,
  ),
  /** The same around what the user tells them. */
  toldToTheDead: alike('', '그리운 마음을 담아 편지를 써요.', '', MISSED),
  /** To somebody whose loss it is. */
  toMourner: alike(
    '곁에서 마음을 보내며',
    '무슨 말을 해야 할지 몰라 한참을 망설이다 편지를 써요.',
    '곁에서 마음을 나누고 싶어요.',
    '힘들 때는 언제든 불러 주세요.',
  ),
  /** The second letter of both, for a day of mourning. */
  toTheDeadAgain: alike(
    '못다 한 이야기',
    '목소리가 듣고 싶은 날이라 편지를 써요.',
    '못다 한 이야기가 아직 많이 남아 있어요.',
    HELD,
  ),
  toMournerAgain: alike(
    '말없이 곁에서',
    '어떤 날인지 잘 알고 있어서 편지를 써요.',
    '아무 말 없이 곁에 있고 싶어요.',
    '답장은 하지 않아도 괜찮아요.',
  ),
} satisfies Record<string, Matter>

export type MatterName = keyof typeof ALL
export const MATTERS: Record<MatterName, Matter> = ALL

/** Nobody congratulates their own partner on the child or the wedding of both, and a wedding day is that of a couple. */
export function asTheirs(name: MatterName, reader: Reader): MatterName {
  if (isPartner(reader)) return MATTERS[name].isShared ? 'thanks' : name
  return name === 'weddingDay' && reader.relation ? 'theirWeddingDay' : name
}

/** What a letter on that matter says, among friends or in polite speech. */
export function saidOn(name: MatterName, reader: Reader): Matter['polite'] {
  const matter = MATTERS[name]
  const { polite, casual } = ((reader.turn ?? 0) % 2 && matter.again) || matter
  if (toneTo(reader) !== 'casual') return polite
  const [opening, word, close] = casual
  return [withYou(opening, reader), withYou(word, reader), withYou(close, reader)]
}

/** How often one may be written to for a day of mourning without hearing the same words. */
export const MOURNING_WORDINGS = 2

/** For a day of mourning, to the dead themselves or to somebody whose loss it is. */
export function mourning(isTheirs: boolean, wording = 0) {
  const [first, again] = isTheirs
    ? [MATTERS.toTheDead, MATTERS.toTheDeadAgain]
    : [MATTERS.toMourner, MATTERS.toMournerAgain]
  const { title, polite } = wording ? again : first
  return { title, sentences: polite }
}

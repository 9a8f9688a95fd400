import { isElder, withObjParticle } from '@/domain/korean/koreanParticles'
import type { Tone } from '@/domain/records/people/recipient'
import { troubleIn } from './hardTimes'
import { inTone, isSaid } from './speechLevel'
import { titleOf } from './title'

/** Why one writes, what is to be said, and a close: among friends, and to whom one speaks politely. */
type Matter = { about: RegExp; title: string; casual: [string, string, string]; polite: [string, string, string] }

/** Somebody has died, and the reader is told of it. */
const LOSS: Matter = {
  about: /^/,
  title: '전해야 할 소식',
  casual: ['꼭 전해야 할 소식이 있어서 편지를 써.', '', '마음이 조금 가라앉으면 다시 이야기할게.'],
  polite: ['꼭 전해야 할 소식이 있어서 편지를 써요.', '', '마음이 조금 가라앉으면 다시 말씀드릴게요.'],
}

/** Feelings decide before occasions do: whoever failed an exam isn't wished luck for it. */
const FEELINGS: Matter[] = [
  {
    about: /미안|죄송|사과(?!나무|즙|잼)|용서/,
    title: '미안한 마음을 담아',
    casual: ['내내 마음에 걸려서 편지를 써.', '마음 상하게 해서 정말 미안해.', '만나면 얼굴 보고 다시 말할게.'],
    polite: ['내내 마음에 걸려서 편지를 써요.', '마음 상하게 해서 정말 죄송해요.', '뵙게 되면 다시 말씀드릴게요.'],
  },
  {
    about: /위로|속상|떨어[졌진]|불합격|실패|헤어[졌진]|이별|다[쳤친]|아[프픈파]|입원|수술|편찮/,
    title: '곁에서 마음을 보내며',
    casual: [
      '소식을 듣고 마음이 쓰여서 편지를 써.',
      '애쓰지 않아도 괜찮으니까 오늘은 푹 쉬어.',
      '이야기하고 싶을 때 언제든 불러 줘.',
    ],
    polite: [
      '소식을 듣고 마음이 쓰여서 편지를 써요.',
      '애쓰지 않으셔도 괜찮으니 오늘은 푹 쉬세요.',
      '이야기하고 싶으실 때 언제든 불러 주세요.',
    ],
  },
  {
    about: /고마|고맙|감사|덕분|은혜/,
    title: '고마운 마음을 담아',
    casual: ['말로 하기는 쑥스러워서 편지를 써.', '네가 있어서 든든했던 날이 참 많았어.', '그 마음 오래오래 기억할게.'],
    polite: [
      '말로 하기는 쑥스러워서 편지를 써요.',
      '곁에 계셔서 든든했던 날이 참 많았어요.',
      '그 마음 오래오래 기억할게요.',
    ],
  },
]

const OCCASIONS: Matter[] = [
  {
    about: /결혼 ?기념|결혼.*주년/,
    title: '함께한 날들을 헤아리며',
    casual: ['결혼기념일을 맞아 편지를 써.', '함께 걸어온 날들이 참 소중해.', '앞으로도 오래오래 같이 웃자.'],
    polite: [
      '결혼기념일을 맞아 편지를 써요.',
      '함께 걸어온 날들이 참 소중해요.',
      '앞으로도 오래오래 웃을 일이 많으면 좋겠어요.',
    ],
  },
  {
    about: /생일|생신|환갑|회갑|칠순|팔순|구순/,
    title: '좋은 날에 보내는 편지',
    casual: ['좋은 날을 그냥 지나칠 수 없어서 편지를 써.', '생일 축하해.', '올해는 웃을 일이 더 많으면 좋겠어.'],
    polite: [
      '좋은 날을 그냥 지나칠 수 없어서 편지를 써요.',
      '생일 축하드려요.',
      '올해는 웃으실 일이 더 많으면 좋겠어요.',
    ],
  },
  {
    about: /입대|훈련소|군대/,
    title: '건강하게 다녀오기를',
    casual: ['입대를 앞둔 네 생각이 나서 편지를 써.', '낯선 곳에서도 너답게 잘 해낼 거야.', '몸 건강히 다녀와.'],
    polite: ['입대를 앞두고 꼭 전하고 싶어서 편지를 써요.', '낯선 곳에서도 잘 해내실 거예요.', '몸 건강히 다녀오세요.'],
  },
  {
    about: /제대|전역/,
    title: '무사히 돌아와서 고마워요',
    casual: ['돌아온다는 소식이 반가워서 편지를 써.', '그동안 정말 고생 많았어.', '이제 푹 쉬고 맛있는 것도 먹자.'],
    polite: ['돌아오신다는 소식이 반가워서 편지를 써요.', '그동안 정말 고생 많으셨어요.', '이제 푹 쉬세요.'],
  },
  {
    about: /이사|집들이|새집/,
    title: '새집에 보내는 인사',
    casual: ['새집으로 옮긴다는 소식을 듣고 편지를 써.', '이사 축하해.', '그 집에서 좋은 일만 쌓이면 좋겠어.'],
    polite: ['새집으로 옮기신다는 소식을 듣고 편지를 써요.', '이사 축하드려요.', '그곳에서 좋은 일만 쌓이면 좋겠어요.'],
  },
  {
    about: /결혼|청첩/,
    title: '두 사람의 앞날을 축하하며',
    casual: ['결혼 소식이 내 일처럼 기뻐서 편지를 써.', '진심으로 축하해.', '서로에게 가장 편한 사람이 되기를 바랄게.'],
    polite: [
      '결혼 소식이 제 일처럼 기뻐서 편지를 써요.',
      '진심으로 축하드려요.',
      '서로에게 가장 편한 사람이 되시기를 바랄게요.',
    ],
  },
  {
    about: /출산|임신|순산|아기|돌잔치|첫돌|백일/,
    title: '새 식구를 반기며',
    casual: ['아기 소식에 마음이 환해져서 편지를 써.', '진심으로 축하해.', '온 가족이 늘 건강하면 좋겠어.'],
    polite: ['아기 소식에 마음이 환해져서 편지를 써요.', '진심으로 축하드려요.', '온 가족이 늘 건강하시면 좋겠어요.'],
  },
  {
    about: /졸업/,
    title: '졸업을 축하하며',
    casual: ['긴 시간을 잘 지나온 네가 자랑스러워서 편지를 써.', '졸업 축하해.', '어디서 무엇을 하든 응원할게.'],
    polite: ['긴 시간을 잘 지나오신 것이 기뻐서 편지를 써요.', '졸업 축하드려요.', '앞으로의 걸음도 응원할게요.'],
  },
  {
    about: /입학/,
    title: '새로운 시작 앞에서',
    casual: ['새로운 시작을 앞둔 네 생각이 나서 편지를 써.', '입학 축하해.', '좋은 친구를 많이 만나면 좋겠어.'],
    polite: ['새로운 시작을 축하하고 싶어서 편지를 써요.', '입학 축하드려요.', '좋은 사람들을 많이 만나시면 좋겠어요.'],
  },
  {
    about: /합격/,
    title: '애쓴 시간에 박수를 보내며',
    casual: ['합격 소식이 내 일처럼 기뻐서 편지를 써.', '그동안 정말 애썼어. 축하해.', '이제 마음 놓고 푹 쉬어.'],
    polite: [
      '합격 소식이 제 일처럼 기뻐서 편지를 써요.',
      '그동안 애 많이 쓰셨어요. 축하드려요.',
      '이제 마음 놓고 푹 쉬세요.',
    ],
  },
  {
    about: /취업|취직|입사|첫 ?출근|이직/,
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
  {
    about: /승진|진급/,
    title: '승진을 축하하며',
    casual: ['기쁜 소식을 듣고 편지를 써.', '승진 축하해. 그동안 애쓴 보람이 있네.', '바빠도 끼니는 꼭 챙겨.'],
    polite: [
      '기쁜 소식을 듣고 편지를 써요.',
      '승진 축하드려요. 그동안 애쓰신 보람이 있네요.',
      '바쁘셔도 건강 잘 챙기세요.',
    ],
  },
  {
    about: /개업|창업|개원/,
    title: '새로운 시작을 축하하며',
    casual: ['새로 문을 연다는 소식을 듣고 편지를 써.', '개업 축하해.', '손님도 웃음도 끊이지 않으면 좋겠어.'],
    polite: [
      '새로 문을 여신다는 소식을 듣고 편지를 써요.',
      '개업 축하드려요.',
      '손님도 웃음도 끊이지 않으면 좋겠어요.',
    ],
  },
  {
    about: /은퇴|퇴직|퇴임|정년/,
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
  {
    about: /시험|수능|면접|발표|대회|오디션/,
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
  {
    about: /검진|검사/,
    title: '건강을 바라며',
    casual: ['검진 날이 마음에 걸려서 편지를 써.', '별일 없을 거라고 믿어.', '다녀와서 꼭 소식 들려줘.'],
    polite: ['검진 날이 마음에 걸려서 편지를 써요.', '별일 없으실 거라고 믿어요.', '다녀오셔서 꼭 소식 들려주세요.'],
  },
  {
    about: /어버이날/,
    title: '어버이날에',
    casual: ['어버이날을 맞아 편지를 써.', '늘 받기만 한 마음을 이제야 조금 알 것 같아.', '오래오래 건강해.'],
    polite: ['어버이날을 맞아 편지를 써요.', '늘 받기만 한 마음을 이제야 조금 알 것 같아요.', '오래오래 건강하세요.'],
  },
  {
    about: /스승의 ?날/,
    title: '스승의 날에',
    casual: ['스승의 날을 맞아 편지를 써.', '가르쳐 준 것들이 지금도 큰 힘이 돼.', '늘 건강해.'],
    polite: ['스승의 날을 맞아 편지를 써요.', '가르쳐 주신 것들이 지금도 큰 힘이 돼요.', '늘 건강하세요.'],
  },
  {
    about: /새해|설날|신년|신정/,
    title: '새해 인사',
    casual: ['한 해를 시작하며 편지를 써.', '새해 복 많이 받아.', '올해도 자주 웃자.'],
    polite: [
      '한 해를 시작하며 편지를 써요.',
      '새해 복 많이 받으세요.',
      '올해도 건강하시고 웃으실 일이 많으면 좋겠어요.',
    ],
  },
  {
    about: /추석|한가위|명절/,
    title: '명절 인사',
    casual: ['명절을 맞아 편지를 써.', '맛있는 것 많이 먹고 편히 쉬어.', '건강한 얼굴로 곧 보자.'],
    polite: ['명절을 맞아 편지를 써요.', '맛있는 것 많이 드시고 편히 쉬세요.', '건강한 모습으로 곧 뵙고 싶어요.'],
  },
  {
    about: /크리스마스|성탄/,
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
]

const WISHES: Matter[] = [
  {
    about: /축하/,
    title: '축하하는 마음을 담아',
    casual: ['좋은 소식에 가만히 있을 수 없어서 편지를 써.', '정말 축하해.', '앞으로도 웃을 일이 가득하면 좋겠어.'],
    polite: [
      '좋은 소식에 가만히 있을 수 없어서 편지를 써요.',
      '진심으로 축하드려요.',
      '앞으로도 웃으실 일이 가득하면 좋겠어요.',
    ],
  },
  {
    about: /응원|힘내|힘을|파이팅|화이팅|격려/,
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
  {
    about: /보고 ?싶|그리[운워]|그립/,
    title: '그리운 마음을 담아',
    casual: ['오늘따라 자꾸 생각이 나서 편지를 써.', '함께 웃던 날들이 자주 떠올라.', '곧 만나서 밀린 이야기 나누자.'],
    polite: [
      '오늘따라 자꾸 생각이 나서 편지를 써요.',
      '함께 웃던 날들이 자주 떠올라요.',
      '곧 뵙고 밀린 이야기를 나누고 싶어요.',
    ],
  },
  {
    about: /사랑|좋아하|좋아해|고백/,
    title: '꼭 전하고 싶은 말',
    casual: ['오늘은 꼭 말해 주고 싶어서 편지를 써.', '네가 곁에 있어서 하루하루가 고마워.', '언제나 사랑해.'],
    polite: ['오늘은 꼭 전하고 싶어서 편지를 써요.', '곁에 계셔서 하루하루가 고마워요.', '언제나 사랑해요.'],
  },
  {
    about: /당부|잔소리|챙겨|조심/,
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
]

const PLAIN: Matter = {
  about: /^/,
  title: '문득 생각이 나서',
  casual: ['문득 네 생각이 나서 편지를 써.', '요즘 어떻게 지내?', '조만간 얼굴 보자.'],
  polite: ['문득 생각이 나서 편지를 써요.', '요즘 어떻게 지내세요?', '늘 건강하시면 좋겠어요.'],
}
const MATTERS = [...FEELINGS, ...OCCASIONS, ...WISHES]

/** What belongs to the request and not to the letter: "딸에게", "축하 편지 써 줘", "…에 대한 이야기". */
const REQUEST =
  /^\S+(에게|한테|께) |\s*(에 (대한|대해서?)|라는|하는)?\s*(이야기|얘기|편지|내용|말|글|인사|마음)?(을|를|로)?\s*(좀 )?((써|적어|만들어|전해) ?(줘|주세요)|쓰고 싶어|쓰기)?요?[.!~\s]*$/g

/** A wish for a letter, though it ends like something said: "생일 축하해 줘", "고맙다고 말하고 싶어". */
const ASKS = /(써|적어|전해|말해|만들어|축하해|응원해|위로해|격려해) ?(줘|주세요|줄래)|(쓰|전하|말하|표현하)고 싶/

export type Reader = { name?: string; relation?: string; tone?: Tone | null }

/** How one speaks to somebody, whatever the user has typed. */
export const toneTo = ({ name, relation, tone }: Reader): Tone =>
  tone === 'casual' && isElder(name, relation) ? 'soft' : (tone ?? 'soft')

/** Whether a line is something that the user says, and no wish for a letter. */
export const isTold = (line: string) => isSaid(line) && !ASKS.test(line)

/** Elders are spoken of with words of their own, whatever the user has typed. */
const toElder = (sentence: string) => sentence.replace('생일', '생신').replace('미안해요', '죄송해요')

/**
 * What to write about a line. A sentence of the user's own stands in the letter; a request, such as "입대하는 동생 응원",
 * becomes what it asks for.
 */
export function letterAbout(line: string, reader: Reader): { title: string; sentences: string[] } {
  const tone = toneTo(reader)
  const matter = troubleIn(line) === 'grief' ? LOSS : (MATTERS.find(({ about }) => about.test(line)) ?? PLAIN)
  const [opening, word, close] = matter[tone === 'casual' ? 'casual' : 'polite']
  const say = (title: string, ...sentences: string[]) => {
    const spoken = sentences.map(sentence => inTone(sentence, tone))
    return { title, sentences: isElder(reader.name, reader.relation) ? spoken.map(toElder) : spoken }
  }
  const own = line.trim()
  if (isTold(own)) return say(titleOf({ body: own }), opening, /[가-힣]$/.test(own) ? `${own}.` : own, close)
  const thing = own.replace(REQUEST, '').trim()
  if (matter === PLAIN && /^[가-힣\d ]{2,14}$/.test(thing))
    return say(thing, `${withObjParticle(thing, true)} 떠올리다가 편지를 써요.`, word, close)
  return say(matter.title, opening, word, close)
}

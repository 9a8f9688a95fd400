/*
 * Lists the occasions a card can be made for, each with its wording, colours, art, particles and
 * sample letter. It is plain data with no logic, so readers of the list apply the flags and
 * fallbacks themselves. The list's type demands at least one entry, which lets the first be read
 * as a CardEvent without a check for undefined. Art is named by a plain string, as zodiac names
 * zdsheepface, so the compiler does not notice a misspelt key. The icon import is for types only
 * and loads nothing at run time.
 */
import type { Ionicons } from '@expo/vector-icons'

/** The particles that play over a card's cover. */
export type CardMotionKind =
  | 'confetti'
  | 'snow'
  | 'fireworks'
  | 'petals'
  | 'goldconfetti'
  | 'risestars'
  | 'candyfall'
  | 'rainbowbubbles'
  | 'maplefall'
  | 'bluebubbles'
  | 'starlight'
  | 'flowershower'
  | 'softlight'
  | 'hearts'
  | 'bubbles'

/** An occasion for a greeting card. */
export type CardEvent = {
  /**
   * Must be unique, which the type does not enforce. Letters outlive changes to this list, so an
   * id in use should stay as it is: once renamed, the old one counts as unknown and gets the look
   * of the first entry, birthday.
   */
  id: string
  /**
   * Display text in Korean, free to change because id identifies the occasion. One label may cover
   * two occasions, joined by a middle dot as in 졸업·입학.
   */
  label: string
  /**
   * Limited to the names in the Ionicons glyph map, so a wrong one fails to compile. Icons may
   * repeat: kids and kidsteacher both use happy.
   */
  icon: keyof typeof Ionicons.glyphMap
  /**
   * A six-digit hex colour. The list mixes pale and deep backgrounds, so bg and fg have to change
   * together: #F5F337 carries the dark #3F3A00, while #343BC8 carries white.
   */
  bg: string
  /** Of texts and icons on `bg`. */
  fg: string
  /** The tagline. */
  line: string
  /** The art that stands for the occasion on chips. */
  repArt: string
  /**
   * Left out where no particles play, as for teacher and velu, so readers must handle undefined. A
   * kind does not identify an occasion: comfort and zodiac share softlight, kids and kidsteacher
   * share rainbowbubbles.
   */
  motion?: CardMotionKind
  /** The letter in the picker's preview. It never reaches a draft. */
  sample: { title: string; body: string }
  /** No longer offered, but older letters hold it. */
  legacy?: boolean
  /**
   * Optional like legacy: when left out it reads as undefined, so test it for truth and do not
   * compare it with false.
   */
  ownerOnly?: boolean
}

/** Occasions that rank alike are offered in this order, and the first lends its look to an unknown one. */
export const CARD_EVENTS: readonly [CardEvent, ...CardEvent[]] = [
  {
    id: 'birthday',
    label: '생일',
    icon: 'gift',
    bg: '#FFD7E4',
    fg: '#3F0B22',
    line: '오늘은 당신의 날이에요',
    repArt: 'cake',
    motion: 'confetti',
    sample: {
      title: '생일 축하해 🎂',
      body: '네가 태어난 날이라 나도 기뻐.\n올해도 곁에 있어 줘서 고마워.\n초 끄면서 빈 소원, 꼭 이루어질 거야.\n오늘은 맛있는 것만 먹자!',
    },
  },
  {
    id: 'christmas',
    label: '크리스마스',
    icon: 'snow',
    bg: '#E50C0C',
    fg: '#FFFFFF',
    line: '따뜻한 겨울이 되길',
    repArt: 'tree',
    motion: 'snow',
    sample: {
      title: '메리 크리스마스 🎄',
      body: '거리에 불이 켜지니 네 생각이 났어.\n올 한 해도 정말 수고 많았어.\n오늘 밤은 따뜻하게 보내.\n내년 겨울에도 함께하자.',
    },
  },
  {
    id: 'newyear',
    label: '새해·설',
    icon: 'sparkles',
    bg: '#343BC8',
    fg: '#FFFFFF',
    line: '새해에도 잘 부탁해요',
    repArt: 'fireworks',
    motion: 'fireworks',
    sample: {
      title: '새해 복 많이 받아 🌅',
      body: '지난해에는 네 덕분에 많이 웃었어.\n새해에는 아프지 말고,\n바라던 일이 하나씩 이루어지길.\n떡국 한 그릇 같이 먹자!',
    },
  },
  {
    id: 'parents',
    label: '어버이날',
    icon: 'flower',
    bg: '#FFF5FA',
    fg: '#712B13',
    line: '고맙다는 말, 이제 해요',
    repArt: 'carnation',
    motion: 'petals',
    sample: {
      title: '엄마 아빠, 사랑해요 💐',
      body: '쑥스러워서 미뤄 둔 말을 적어요.\n당연한 줄 알았던 것이 다 사랑이었어요.\n아껴 주시고 보살펴 주셔서 고맙습니다.\n오래오래 건강하게 곁에 계셔 주세요.',
    },
  },
  {
    id: 'graduation',
    label: '졸업·입학',
    icon: 'school',
    bg: '#F5F337',
    fg: '#3F3A00',
    line: '새 출발, 진심으로 축하해요',
    repArt: 'gradcap',
    motion: 'goldconfetti',
    sample: {
      title: '졸업 축하해 🎓',
      body: '첫날 긴장하던 얼굴이 아직 생생한데,\n벌써 이만큼 걸어왔구나.\n새로운 곳에서도 너답게 지내.\n다음 이야기도 기대할게.',
    },
  },
  {
    id: 'cheer',
    label: '합격·응원',
    icon: 'flag',
    bg: '#CDE9AE',
    fg: '#2D5A14',
    line: '네가 해낸 거, 다 알아요',
    repArt: 'cheerflag',
    motion: 'risestars',
    sample: {
      title: '넌 잘할 거야 🍀',
      body: '늦은 밤까지 애쓴 거 다 알아.\n그 시간은 어디 가지 않아.\n숨 한 번 크게 쉬고, 하던 대로만 해.\n끝나면 제일 먼저 달려갈게.',
    },
  },
  {
    id: 'valentine',
    label: '발렌타인·화이트데이',
    icon: 'rose',
    bg: '#FFADB5',
    fg: '#4A0A24',
    line: '달콤한 마음, 받아 주세요',
    repArt: 'chocobox',
    motion: 'candyfall',
    sample: {
      title: '내 마음이야 🍫',
      body: '초콜릿을 고르는 내내 웃음이 났어.\n네가 좋아할 얼굴이 떠올라서.\n오늘을 핑계 삼아 말할게.\n많이 좋아해.',
    },
  },
  {
    id: 'kids',
    label: '어린이날',
    icon: 'happy',
    bg: '#ECFFFF',
    fg: '#0E3A4A',
    line: '오늘은 맘껏 웃어요',
    repArt: 'colorballoons',
    motion: 'rainbowbubbles',
    sample: {
      title: '어린이날 축하해요 🎈',
      body: '오늘의 주인공은 바로 우리 친구예요.\n신나게 뛰고 큰 소리로 웃어요.\n어떤 꿈을 꾸어도 응원할게요.\n하늘만큼 땅만큼 사랑해요.',
    },
  },
  {
    id: 'teacher',
    label: '스승의날',
    icon: 'book',
    bg: '#FFF1CF',
    fg: '#4A2F0B',
    line: '가르쳐 주신 마음, 잊지 않았어요',
    repArt: 'teacherflower',
    sample: {
      title: '선생님, 감사합니다 🌷',
      body: '그때 해 주신 한마디를 아직 기억해요.\n저보다 먼저 저를 믿어 주셨지요.\n덕분에 여기까지 올 수 있었어요.\n늘 건강하세요. 곧 찾아뵐게요.',
    },
  },
  {
    id: 'kidsteacher',
    label: '어린이날·스승의날',
    icon: 'happy',
    bg: '#ECFFFF',
    fg: '#0E3A4A',
    line: '고마운 마음, 환한 웃음',
    repArt: 'colorballoons',
    motion: 'rainbowbubbles',
    sample: {
      title: '고마운 오월이에요 🌱',
      body: '배우는 마음도, 가르치는 마음도\n함께 자라는 계절이에요.\n나란히 걸어 주셔서 고마워요.\n오늘은 환하게 웃는 날 보내세요.',
    },
    legacy: true,
  },
  {
    id: 'chuseok',
    label: '추석',
    icon: 'planet',
    bg: '#5A3410',
    fg: '#FFF0D2',
    line: '풍성한 한가위 보내세요',
    repArt: 'fullmoon',
    motion: 'maplefall',
    sample: {
      title: '넉넉한 한가위 보내세요 🌕',
      body: '올해도 보름달이 둥글게 차올랐어요.\n달을 보며 건강하시길 빌었어요.\n송편도 많이 드시고 푹 쉬세요.\n오가는 길 조심하시고요.',
    },
  },
  {
    id: 'sorry',
    label: '미안해·화해',
    icon: 'heart-half',
    bg: '#295275',
    fg: '#E8F3FF',
    line: '그때 그 말, 미안했어요',
    repArt: 'bandageheart',
    motion: 'bluebubbles',
    sample: {
      title: '내가 미안해 🩹',
      body: '그날 한 말이 계속 마음에 걸렸어.\n네 이야기를 먼저 들었어야 했는데.\n속상하게 해서 정말 미안해.\n마음이 풀리면 천천히 연락 줘.',
    },
  },
  {
    id: 'missyou',
    label: '보고 싶어',
    icon: 'moon',
    bg: '#313E55',
    fg: '#F1FFFE',
    line: '문득 네 생각이 났어요',
    repArt: 'moonwindow',
    motion: 'starlight',
    sample: {
      title: '보고 싶다 🌙',
      body: '같이 걷던 길을 오늘 혼자 지났어.\n별일 아닌 이야기가 자꾸 쌓여 가.\n밥은 잘 챙겨 먹고 있지?\n조만간 얼굴 보자.',
    },
  },
  {
    id: 'congrats',
    label: '축하',
    icon: 'ribbon',
    bg: '#58065D',
    fg: '#FFE6F3',
    line: '새 시작을 진심으로 축하해요',
    repArt: 'weddingbouquet',
    motion: 'flowershower',
    sample: {
      title: '진심으로 축하해 🎉',
      body: '소식 듣고 내 일처럼 기뻤어.\n얼마나 기다려 온 날인지 아니까.\n이제 시작될 날들에도\n웃을 일이 가득하길 바랄게.',
    },
  },
  {
    id: 'comfort',
    label: '쾌유·위로',
    icon: 'cafe',
    bg: '#53388A',
    fg: '#F1EBFF',
    line: '곁에 있다는 걸 잊지 마요',
    repArt: 'teapotset',
    motion: 'softlight',
    sample: {
      title: '천천히 쉬어 가 🍵',
      body: '요즘 많이 힘들었지.\n애써 괜찮은 척하지 않아도 돼.\n따뜻한 것 먹고 푹 자.\n필요할 땐 언제든 불러 줘.',
    },
  },
  {
    id: 'anniversary',
    label: '기념일',
    icon: 'heart',
    bg: '#B63474',
    fg: '#FFFFFF',
    line: '우리가 만난 날을 기억해요',
    repArt: 'heartlove',
    motion: 'hearts',
    sample: {
      title: '우리의 날이야 💞',
      body: '처음 만난 날이 엊그제 같은데,\n함께한 계절이 이만큼 쌓였네.\n너와 보낸 평범한 날들이 제일 좋아.\n앞으로도 잘 부탁해.',
    },
  },
  {
    id: 'thanks',
    label: '감사·응원',
    icon: 'sunny',
    bg: '#165B3A',
    fg: '#E6FBF1',
    line: '고마웠어요, 늘 응원해요',
    repArt: 'thumbsup',
    motion: 'bubbles',
    sample: {
      title: '고맙습니다 🌻',
      body: '힘들 때 내밀어 주신 손을 기억해요.\n그 마음 덕분에 잘 지나왔어요.\n이제는 제가 힘이 되어 드릴게요.\n하시는 일마다 응원해요.',
    },
  },
  {
    id: 'velu',
    label: '벨루',
    icon: 'water',
    bg: '#2B3A4A',
    fg: '#FFFFFF',
    line: '벨루만의 마음을 보내요',
    repArt: 'velubottle',
    sample: { title: '마음 한 병 보내요 💧', body: '한 방울씩 모아 둔 마음이에요.\n생각날 때마다 열어 보세요.' },
  },
  {
    id: 'zodiac',
    label: '띠의 해',
    icon: 'paw',
    bg: '#C4C2BF',
    fg: '#2B2727',
    line: '복 가득한 한 해가 되길',
    repArt: 'zdsheepface',
    motion: 'softlight',
    sample: {
      title: '새해 복 많이 받으세요 🧧',
      body: '새 띠의 해가 밝았어요.\n좋은 기운이 문 앞까지 찾아오길,\n한 해 내내 건강하시길 바라요.',
    },
  },
]

import { colorCards } from '@/domain/agent/colorCards'
import { withParticle } from '@/domain/korean/koreanParticles'
import { LAST_ROOM_MIN_AGE } from '@/domain/legacy/lastRoom'
import { oneLine } from '@/domain/oneLine'
import { BIRTHDAY, isTheirBirthday } from '@/domain/people/comingDays'
import { isOfMourning } from '@/domain/people/dayNames'
import { isMourning } from '@/domain/people/death'
import { isSomebody } from '@/domain/people/meant'
import { casualStem, withCasualEge } from '@/domain/people/names'
import { withoutOthers } from '@/domain/people/otherFamilies'
import { isPetRecipient } from '@/domain/people/pets'
import { hasDied } from '@/domain/people/proposing'
import type { AgentCard, AgentHistoryEntry, AgentReply } from '@/domain/records/letters/agent'
import type { Recipient } from '@/domain/records/people/recipient'
import { dateIn, daysToNext } from '@/domain/time/calendarDay'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import { LETTER_SEND_COST_ML, MUSIC_LETTER_COST_ML, NARRATION_MIN_ML, NARRATION_RATE } from '@/domain/wallet/prices'
import type { Db } from '@/server/core/database/db'
import { HELP_LINES, troubleIn } from '@/server/writing/hardTimes'
import { isSaid } from '@/server/writing/speechLevel'
import {
  balanceNews,
  dayNews,
  dueNews,
  NEAR_DAYS,
  nearDayNews,
  quietNews,
  STARTING_WISHES,
  startingCards,
  unansweredNews,
  unreadNews,
} from './briefing'
import { draftCard, type Named } from './draft'
import type { Known } from './known'
import { MYSELF, namedIn, readersIn, withNamesJoined } from './readers'
import { quoteLetter } from './reading'
import { actAbout, letterTo, link, mailbox, paragraphs, say, screen } from './speech'

const CHOICES_MAX = 4

export const CRISIS = say(
  [
    '지금 많이 힘드시군요. 말씀해 주셔서 고마워요. 혼자 견디지 않으셔도 돼요. 지금 바로 이야기를 들어 줄 사람이 있어요.\n\n',
    `${HELP_LINES}\n\n`,
    '세 곳 모두 24시간 전화를 받아요. 곁에서 걱정하는 분도 전화할 수 있어요. 지금 위험하다면 112나 119에 바로 전화해 주세요.',
  ],
  { crisis: true },
)

/** Holds for whoever has lost somebody, and for whoever tells of a friend's loss: "서아 할머니" may be one's own mother. */
const CONDOLENCE = say([
  '마음이 많이 아프시겠어요. 하지 못한 말도, 건네고 싶은 위로도 편지에 담을 수 있어요. 지금이 아니어도 괜찮아요.\n\n인연에 기일을 적어 둔 분께 쓴 편지는 보내지 않고 간직해 둘게요.',
  link('편지 쓰기', { type: 'compose' }),
])

const LISTENS = '혹시 마음이 무거운 날이라면 상담전화 109에서 밤에도 들어 드려요.'

const COMFORT = say([
  `많이 힘드셨군요. 편지에 털어놓고 싶으시면 도울게요. ${LISTENS}`,
  actAbout('write_line', '나에게 쓰기', MYSELF),
])

/** Who worries about somebody else isn't weary themselves: "민준이 요즘 힘들어 보여". */
const SEEMS = /(보여|보이네|보인다|보이더라|[한간된]대|들대|[나가] ?봐)[요.!~ㅠㅜ\s]*$/

const comfort = (text: string, someone = MYSELF) =>
  someone === MYSELF || !SEEMS.test(text)
    ? COMFORT
    : say([
        '마음이 많이 쓰이시겠어요. 짧은 편지 한 통도 힘이 될 거예요.',
        actAbout('write_line', `${withCasualEge(someone)} 쓰기`, someone),
      ])

type Asked = { text: string; someone?: Named; known: Known; db: Db }

/** Has the user pick a person, and so say the wish again with a name in it. */
function askAmong(people: Named[], question: string, wish: (name: string) => string) {
  const choice = (to: Named): AgentCard => ({
    kind: 'choice',
    label: to.name,
    ask: wish(to.name),
    action: letterTo(to),
  })
  return say([question], { cards: people.map(choice) })
}

function askWho(question: string, { known }: Asked, wish: (name: string) => string, others: Named[] = []) {
  if (known.people.length === 0 && others.length === 0) return say(quietNews(known) ?? [])
  return askAmong([...known.proposed.slice(0, CHOICES_MAX), ...others], question, wish)
}

const WITH_LINE = /^(.*?)편지 ?써 ?줘 ?:(.+)$/
/** 수진이한테 늦어서 미안하다고 전해 줘, … 편지 써 줘 */
const PASSED_ON =
  /^(.*?(?:에게|한테|께)) (?!뭐라고)(.+[다라자]고) ?(?:(?:편지|문자|답장|카드)를? ?)?(?:전해|말해|써|적어|(?:보내|해) ?(?:줘(?!서)|주세)|보내고 ?싶|쓰고 ?싶|(?:말|전)하고 ?싶)/
/** 생일 축하, 새해 인사: what such a letter says goes without saying, unless it is to be the last one. */
const GREETING =
  /^(?!.*마지막).*?((?:새해|신년|연말|설날?|추석|명절|성탄|크리스마스) ?인사|\S+(?<![게께테서고]) ?축하)(?: ?인사|말)? ?(?:(?:편지|카드)를? ?)?(?:좀 )?(?:써|적어|보내|전해) ?(?:줘(?!서)|주세|줄래|줄 ?수)/

const isAboutDay = (line: string, label: string) =>
  line.includes(label) || (label === BIRTHDAY && /생신|태어나/.test(line))

/** "내일 아침에 엄마한테 …". Not "내일 면접 보는 지수한테 …". */
const NEXT_DAYS = /(내일|모레) (?!.*[인는할한] )/
/** "1월 1일에 엄마 아빠께 …". Whatever else stands between has been on that day: "7월 3일에 이사 도와준 지수한테 …". */
const ON_DATE =
  /(?<!\S|(?:\d년|지난|작년) )(\d{1,2})월 ?(\d{1,2})일에? (?:(?:\S+에|꼭|맞춰|우리) )*(?:\S+(?:[마빠니지이랑와과]|하고) )?\S+(?:에게|한테|께|(?: \S+)? ?(?:인사|축하))/
/** "… 전해 줘 내일". Not "… 전해 줘 내일 면접이래". */
const THEN_DAY = / (내일|모레)(?: (?:아침|저녁|\S+에))?요?[^가-힣]*$/

/** When a letter is to arrive. */
function dateMeant(today: string, before: string, after: string) {
  const [, day = ''] = NEXT_DAYS.exec(before) ?? THEN_DAY.exec(after) ?? []
  const [, month, date] = ON_DATE.exec(before) ?? []
  const inDays = month ? daysToNext(`2000-${month}-${date}`, today) : ['내일', '모레'].indexOf(day) + 1
  // 30 November, told on 1 December, has been.
  return inDays > 0 && inDays < 250 ? dateIn(inDays, today) : undefined
}

/** What arrives on the day speaks of today. */
const readOnDay = (line: string) =>
  line.replace(/(^| )(내일|모레|다음 ?주|\d+일 ?[뒤후])(이|은)? (?=생[일신]|\S*기념일)/, '$1')

export const LINE_WANTED = '전하고 싶은 말을 한 줄만 들려주세요.'

/** "돌아가신 엄마께": the 엄마 who is noted may be a stepmother. But in "강아지 죽은 엄마한테" she lives. */
const TO_THE_DEAD = /^(돌아가신|죽은|하늘(나라)?에 ?(계신|있는)) (우리 |내 )?\S+(에게|한테|께) /

/** "엄마, 먼저 가서 미안해": the dying write so, and so does whoever wants to die. */
const withHelp = (words: string, line: string, to = MYSELF) =>
  troubleIn(`${casualStem(to)}, ${line}`, true) === 'danger' ? `${words} ${LISTENS}` : words

function offerDraft({ days, deliveryOn, spokenTone }: Known, to: Named, line: string, date?: string) {
  const words = '들려주신 한 줄에 인사를 붙여 봤어요. 읽어 보시고 그대로 보내거나 고쳐 써 주세요.'
  const day = days(to).find(({ label, inDays }) => inDays <= NEAR_DAYS && isAboutDay(line, label))
  const onDate = date ? ({ mode: 'scheduled_share', date } as const) : undefined
  const delivery = day ? deliveryOn(day) : onDate
  return say([withHelp(words, line, to)], {
    cards: [draftCard({ ...to, ...spokenTone(to) }, day && delivery ? readOnDay(line) : line, delivery)],
  })
}

function writeLetter(asked: Asked) {
  const { text, known } = asked
  const [said = '', before = text, told] = WITH_LINE.exec(text) ?? PASSED_ON.exec(text) ?? []
  // The line may well name somebody else.
  const joined = withNamesJoined(before, known.people)
  // "지수 어머니 생신 축하" says nothing to 지수.
  const greeting = withoutOthers(joined) === joined ? GREETING.exec(text)?.[1] : ''
  const line = (told ?? greeting ?? '').trim()
  const readers = readersIn(joined, known.people)
  const [to, other] = readers
  // What is written to a pet reaches nobody else.
  const isThem = known.people.some(one => one.id === to?.id && (isPetRecipient(one) || hasDied(one)))
  if (TO_THE_DEAD.test(text) && !isThem) return CONDOLENCE

  const date = dateMeant(known.today, joined, text.slice(said.length))
  const when = date ? `${monthDayOfIso(date)}에 ` : ''
  const wish = (name: string) =>
    line ? `${when}${name}에게 이 이야기로 편지 써 줘: ${line}` : `${name}에게 편지 써 줘`
  if (!to) {
    const question = withHelp('누구에게 쓸까요? 목록에 없는 분은 이름을 넣어 말씀해 주세요.', line)
    return askWho(question, asked, wish, [MYSELF])
  }
  if (other) return askAmong(readers, withHelp('누구에게 먼저 쓸까요?', line, to), wish)
  if (line) return offerDraft(known, to, line, date)
  return say([
    `${withCasualEge(to)} ${LINE_WANTED} 편지로 옮겨 볼게요.`,
    actAbout('write_line', '한 줄로 쓰기', to),
    link('직접 쓰기', letterTo(to)),
  ])
}

function keepMemo(asked: Asked) {
  const { someone } = asked
  if (!someone) return askWho('누구에 대한 메모인가요?', asked, name => `${name}에 대해 메모 남길래`, [MYSELF])
  return say([`${casualStem(someone)}에 대해 기억해 둘게요. 아래를 누르고 한 줄을 적어 주세요.`], {
    cards: [actAbout('add_memo', '메모 남기기', someone)],
  })
}

function keepAnniversary(asked: Asked) {
  const { someone } = asked
  if (!someone || someone === MYSELF)
    return askWho('누구와의 기념일인가요?', asked, name => `${name}의 기념일 추가해 줘`)
  return say([`${casualStem(someone)}의 기념일을 남겨 두면 해마다 하루 전에 알려 드려요.`], {
    cards: [actAbout('add_anniversary', '기념일 남기기', someone)],
  })
}

/** What may be asked for, and whether a day is such a one. */
const KINDS: [asked: RegExp, isSuch: (person: Recipient, label: string) => boolean][] = [
  [/결혼 ?기념일/, (_, label) => /결혼|혼식/.test(label)],
  [/기일|제사/, isOfMourning],
  [/생일|생신/, (person, label) => /생일|생신/.test(label) || isTheirBirthday(person, label)],
]

function tellDays({ text, known, someone }: Asked) {
  const [asked, isSuch] = KINDS.find(([words]) => words.test(text)) ?? []
  const days = known
    .days(someone)
    .filter(({ person, label }) => !isSuch || isSuch(person, label))
    .slice(0, 3)
  if (days.length === 0) {
    const followups = [someone ? `${someone.name}의 기념일 추가해 줘` : '기념일 추가해 줘']
    const sought = asked?.exec(text)?.[0] ?? '기념일'
    return say([`아직 적어 둔 ${withParticle(sought, '이', '가')} 없어요.`], { followups })
  }
  const told = days.map(day => [
    ...dayNews(known, day),
    ` (${monthDayOfIso(day.date)})`,
    actAbout('write_line', '한 줄로 쓰기', day.person),
  ])
  return say(paragraphs(told))
}

function proposeLetter({ known }: Asked) {
  const news = [nearDayNews, unansweredNews, quietNews].map(tell => tell(known)).filter(told => !!told)
  const toMyself = [
    '오늘은 나에게 한 통 써 보면 어떨까요? 요즘의 마음을 적어 두면 나중에 반가울 거예요.',
    actAbout('write_line', '한 줄로 쓰기', MYSELF),
  ]
  return say(paragraphs(news.length ? news : [toMyself]), { followups: ['다른 것도 추천해 줘'] })
}

const deviceAct = (act: string, label: string): AgentCard => ({ kind: 'act', act, label, action: { type: 'compose' } })
const POSTCARD_ACT = deviceAct('postcard_photos', '엽서 사진 골라 줘')
const PUSH_ACT = deviceAct('enable_push', '알림 켜기')

const howTo = (words: string, label: string, action: AgentCard['action']) => () => say([words, link(label, action)])

function tellOfLastLetters({ known }: Asked) {
  if (known.isUnderAge) {
    const words = `떠난 뒤에 전할 편지와 유언은 만 ${LAST_ROOM_MIN_AGE}세부터 준비할 수 있어요. ${LISTENS}`
    return say([words, actAbout('write_line', '나에게 쓰기', MYSELF)])
  }
  const opening = known.user.data.lastRoomOpen ? '' : '‘나’ 탭의 ‘마지막 편지’를 열어 주세요. '
  return say([
    `${opening}유언장은 ‘나’ 탭에서 쓰고, 떠난 뒤에 전할 편지는 보낼 때 ‘떠난 후’를 고르면 돼요. 뎁은 그 내용을 읽지 않아요.`,
    link('나 탭', screen('/(tabs)/settings')),
  ])
}

const CHARGE = screen('/settings/points', { tab: 'charge' })

/** A letter about something or for an occasion, whatever is named with it: "지수한테 퀴즈 얘기 써 줘". */
const LETTER_ABOUT =
  /((얘기|이야기|소식|축하|응원|위로|격려|감사|사과)(를|로|도)?|(?<!로 \S+)(에게|한테|께)) ?(편지(를|도)? ?)?((써|적어) ?(줘|주|줄래|줄 ?수)|쓰고 ?싶|쓸래|쓰자)/

/** 엄마한테 편지, 지수에게 생일 축하 편지 쓰기, 편지 */
const LETTER_TO = /(^|(에게|한테|께) ?)((생일|생신|축하|감사|사과|안부|응원|위로) ?)*편지( ?쓰기)?[.!~\s]*$/

const chooseFont = howTo(
  '편지의 글꼴은 마음에 드는 것으로 바꿀 수 있어요.',
  '글꼴 고르기',
  screen('/settings/letter-font'),
)

/** Where the app has what a wish is about. */
const PLACES: [words: RegExp, answer: () => AgentReply][] = [
  [
    // Not what was played, or is told of others: "친구가 퀴즈 대회에서 떨어졌어".
    /^(?!.*((에게|한테|께) |대회|프로그램|하던|[았었했졌렸][어다네](?!.*\?))).*(퀴즈|끝말 ?잇기|낱말 ?(놀이|퍼즐)|게임 ?(하고 ?싶어|할래|하자|어디|[있없][어나]\?))|^(?!.*편지)(나 |너무 |오늘 )*심심(해|하[다네]|한데)/,
    howTo('충전소에 날마다 새 낱말 놀이가 있어요. 맞히면 벨루도 모여요.', '충전소 가기', CHARGE),
  ],
  [
    /(서체|글씨체|글꼴|폰트)(\S* ?(\S+ )?(바[꾸꿔꿀]|변경|추천|고[르를]|골라|설정|종류|어디|만[들드])|[?.!~\s]*$)/,
    chooseFont,
  ],
  [
    /(글씨|글자)(?!체).*(크[게기]|키[우워]|너무 ?작|안 ?보[이여])/,
    howTo('글자 크기는 설정에서 바꿀 수 있어요.', '설정 열기', screen('/settings/general')),
  ],
  [
    /서명(?! ?(했|운동|받))/,
    howTo('손으로 쓴 이름을 편지 끝에 남길 수 있어요.', '내 서명', screen('/settings/signature')),
  ],
  [/(받는|수신) ?설정/, howTo('누구의 편지를 받을지 고를 수 있어요.', '편지 수신 설정', screen('/settings/receive'))],
  [/별 ?표/, howTo('별을 누른 편지는 편지함의 ‘별’에 모여 있어요.', '별 표시한 편지', mailbox('star'))],
  [
    /캡처|스크린샷/,
    howTo(
      '나눈 대화를 캡처해 두셨다면 그 이야기로 편지를 써 드려요.',
      '대화창 캡처로 쓰기',
      screen('/message/from-screenshots'),
    ),
  ],
  [
    /맞춤법|(글|문장|편지)[을를]? ?(다듬|줄여|줄이)/,
    howTo('쓰신 편지 위의 ‘다듬기’에서 맞춤법을 고치고 문장을 바꿀 수 있어요.', '편지 쓰기', { type: 'compose' }),
  ],
  [
    /벨루 ?선물/,
    howTo('편지를 보낼 때 ‘벨루 선물하기’를 고르면 벨루도 함께 도착해요.', '편지 쓰기', { type: 'compose' }),
  ],
  [
    /벨루.*내역/,
    howTo('벨루가 늘고 줄어든 일은 내역에 모두 있어요.', '내역 보기', screen('/settings/points', { tab: 'history' })),
  ],
  [
    /벨루(가|는|란|이란)? ?(뭐|뭔|무엇|무슨)|벨루.*(돈|공짜)|(편지|앱|이거|여기).*(?<!용)돈[이은]? ?(들|드[나는]|내|나[가갈])|(무료|유료|공짜)(인가|예요|에요|야|죠|지|$)/,
    howTo(
      `벨루는 편지를 보낼 때 쓰는 잉크예요. 한 통에 ${LETTER_SEND_COST_ML}ml를 쓰고, 충전소에서 무료로 모을 수 있어요.`,
      '가이드 보기',
      screen('/settings/points', { tab: 'guide' }),
    ),
  ],
]

const WAYS_TO_WRITE: [label: string, go: string][] = [
  ['한 줄로 쓰기', 'aihelp'],
  ['말로 쓰기', 'voice'],
  ['사진으로 쓰기', 'photo'],
  ['링크로 쓰기', 'url'],
]

/** The first wish whose words are in the text is the one that is answered. */
const WISHES: [words: RegExp, answer: (asked: Asked) => AgentReply][] = [
  [WITH_LINE, writeLetter],
  [
    /(?<![가-힣])(내가|나) ?(죽|떠나|세상을? ?떠나).*\?|(?<![가-힣])(내가|나) ?죽으면.*(보내|전해)|유언|유서/,
    tellOfLastLetters,
  ],
  [
    /편지(?! ?(서체|글씨체|글꼴|폰트)).*(어떻게|방법|는 ?법)|어떻게 ?(써|쓰|시작)|(사진|링크|말|목소리)(으로|로) ?(편지|써|쓰|쓸)/,
    () =>
      say(['한 줄만 적어도, 말로 들려주셔도 편지가 돼요. 편한 방법을 골라 보세요.'], {
        cards: WAYS_TO_WRITE.map(([label, go]) => link(label, screen('/(tabs)', { go }))),
      }),
  ],
  [
    /뭐라고? ?(썼|했|적|보냈)|편지.*(내용|읽어 ?(줘|주)|요약)|(?<!(^(받은|보낸|새)|예약한?) ?)편지[를가도]? ?((다시|또|한 ?번) ?)*((보고|읽고) ?싶(?!다고)|보여 ?(줘|주세))/,
    asked => {
      const { text, someone, known, db } = asked
      // Whoever names nobody means the newest letter. Where a name wasn't found, that may be anybody's.
      if (!someone && (text.split('편지')[0] ?? '').split(' ').some(isSomebody))
        return askWho('누구 편지인지 찾지 못했어요. 이 가운데 있나요?', asked, name => `${name} 편지 읽어 줘`)
      const isSent = /내가|(에게|한테|께) ?(보낸|쓴|뭐라)/.test(text) && !/(나에게|나한테|내게)/.test(text)
      return quoteLetter(db, known, isSent ? 'sent' : 'received', someone)
    },
  ],
  // A message to somebody may speak of anything.
  [PASSED_ON, writeLetter],
  [LETTER_ABOUT, writeLetter],
  [LETTER_TO, writeLetter],
  // So may a memo.
  [/메모|기억해/, keepMemo],
  [/(기념일|생일|생신|기일|제사).*(추가|등록|남기|남길|남겨|저장)/, keepAnniversary],
  ...PLACES,
  [
    /엽서/,
    ({ known }) =>
      known.hasPostcards
        ? say(['사진 한 장과 짧은 글이면 엽서가 돼요. 사진첩에서 어울리는 사진을 골라 볼까요?'], {
            cards: [POSTCARD_ACT],
          })
        : say(['지금은 엽서를 쓸 수 없어요. 대신 편지에 사진을 담아 보세요.'], { cards: startingCards(known) }),
  ],
  [
    /색(깔|상)?(을|도)? ?(바|변경|추천)|벨루 ?색/,
    ({ known }) =>
      say(['벨루를 어떤 색으로 바꿔 볼까요?'], { cards: colorCards(known.user.data.veluColor ?? undefined) }),
  ],
  [
    /다른 (것|거)/,
    ({ known: { hasPostcards } }) =>
      say(
        [
          `${hasPostcards ? '사진으로 엽서를 쓰거나, ' : ''}인연에 대해 기억할 것을 남겨 보세요. 벨루 색을 바꿔 기분을 내도 좋아요.`,
        ],
        {
          cards: hasPostcards ? [POSTCARD_ACT] : [],
          followups: ['메모 남길래', '벨루 색 바꿔 줘'],
        },
      ),
  ],
  [/추천|골라|누구(에게|한테)|뭘? 쓸까/, proposeLetter],
  [/답장/, ({ known }) => say(unansweredNews(known) ?? unreadNews(known) ?? ['답장을 기다리는 편지는 없어요.'])],
  [/사후|마지막 편지|금고/, tellOfLastLetters],
  [
    /예약|보낼 편지/,
    ({ known }) =>
      say(
        dueNews(known) ?? [
          '아직 예약한 편지가 없어요. 편지를 쓰고 ‘다음’을 누르면 도착할 날을 정할 수 있어요.',
          link('편지 쓰기', { type: 'compose' }),
        ],
      ),
  ],
  [
    /낭독|목소리(로|를| ?등록)|음악|노래/,
    howTo(
      `편지를 보낼 때 낭독 영상(${NARRATION_RATE}, ${NARRATION_MIN_ML}ml부터)이나 음악(${MUSIC_LETTER_COST_ML}ml)을 함께 고를 수 있어요. 목소리를 등록해 두면 내 목소리로 읽어 줘요.`,
      '내 목소리',
      screen('/settings/voice'),
    ),
  ],
  [/편지지/, howTo('자주 쓸 편지지를 미리 골라 둘 수 있어요.', '편지지 고르기', screen('/settings/stationery'))],
  [
    /써 ?(줘|주|줄래|줄 ?수|볼|보|야)|쓰고 ?싶|쓸래|쓰자|초안|(전해|말해) ?(줘|주)|보내 ?(줘(?!서)|주세)|보낼래|((말|(?<!충)전)하|보내)고 ?싶|(축하|응원|위로|사과|고백|인사) ?(하|해 ?주|드리)고 ?싶|뭐라고 ?(쓰|말|해야)|어떻게 ?(사과|위로|고백)/,
    writeLetter,
  ],
  // Not somebody's, which is missed.
  [
    /(?<=^|^((내|제|이) )?편지 ?|기본 |다른 |예쁜 )(글씨체|글꼴|폰트)(?!.*(그[리립]|보고 ?싶|닮|생각|(?<![어서])울|떠[오올]))/,
    chooseFont,
  ],
  [/생일|생신|기념일|(기일|제사).*(언제|알려)/, tellDays],
  [
    /충전|채우|채워|모으|모아/,
    howTo(
      `충전소에서 날마다 낱말 놀이로 벨루를 모을 수 있어요. ${LETTER_SEND_COST_ML}ml면 편지 한 통이에요.`,
      '충전소 가기',
      CHARGE,
    ),
  ],
  [/벨루|잔액|얼마 ?남/, ({ known }) => say(balanceNews(known), { followups: ['벨루는 어떻게 채워?'] })],
  [
    /(받은|온|새|안 읽은) ?편지|편지.*왔/,
    ({ known }) => say(unreadNews(known) ?? ['읽지 않은 편지는 없어요.', link('받은 편지함', mailbox('received'))]),
  ],
  [/편지함|^(받은|보낸) ?편지/, howTo('받은 편지와 보낼 편지가 편지함에 있어요.', '편지함 열기', mailbox('received'))],
  [
    /알림.*([끄꺼끌]|그만|안 ?오게)/,
    howTo('알림은 종류마다 끄고 켤 수 있어요.', '알림 설정', screen('/settings/notifications')),
  ],
  [/알림/, () => say(['알림을 켜 두면 편지가 왔을 때 바로 알 수 있어요.'], { cards: [PUSH_ACT] })],
  [/(영화|드라마|공연|경기|바다|꽃|눈)[이을를가도]? ?보고 ?싶/, ({ known }) => notUnderstood(known)],
  // Whoever misses somebody may write to them.
  [/^(?!.*아무도).*(보고|뵙고) ?싶(?!지|어 ?[하해])/, writeLetter],
  [/^(고마|고맙|감사)/, () => say(['도움이 됐다니 기뻐요. 필요하면 언제든 불러 주세요.'])],
  [
    /할 수 있|누구(야|니|세요)|도와|도움|사용법|^안녕/,
    ({ known }) =>
      say(
        [
          '편지 쓰기를 돕는 뎁이에요. 한 줄을 편지로 옮기고, 사진으로 엽서를 만들고, 생일과 메모를 챙겨 드려요.\n\n',
          '지금은 AI 없이 정해진 규칙으로 답하는 연습 중이라, 알아듣는 말이 많지는 않아요.',
        ],
        {
          followups: [
            '편지 써 줘',
            ...(known.hasPostcards ? ['엽서 쓰고 싶어'] : []),
            '메모 남길래',
            '벨루 얼마 남았어?',
          ],
        },
      ),
  ],
]

const BY_RULES = '지금은 AI 없이 정해진 규칙으로만 답해서,'

/** What somebody tells may be anything, also the hardest. "글씨 크게" is only a wish. */
const notUnderstood = (known: Known, isTold = false) =>
  say(
    [
      isTold
        ? `들려주셔서 고마워요. ${BY_RULES} 말씀을 다 헤아리지는 못했어요. 기쁜 일이라면 편지로 나눠 보세요. ${LISTENS}`
        : `${BY_RULES} 그 말씀은 알아듣지 못했어요. 이런 일은 도와드릴 수 있어요.`,
    ],
    { cards: startingCards(known), followups: STARTING_WISHES, fallback: true },
  )

/** "엄마 사랑해": said to them, and not to the agent. "엄마 미안해" may weigh more. */
const SAID_TO = /(사랑해|고마워|축하해)요?[^가-힣]*$/
/** Between people who will speak to each other again. */
const QUARREL = /싸웠|싸우고|다퉜|다투고|말다툼|서먹|어색|화해|삐[졌쳤]/

/** Whoever asks something wants an answer first, however hard their day is. */
const ASKS =
  /^(아니|왜|진짜|그래|그러게)요?[^가-힣]*$|며칠|(바꾸|넣|추가하|등록하|취소하|초대하|탈퇴하)고 ?싶|\?|뭐|무[엇슨]|어[때떻디느]|언제|왜|얼마|누[구가]|(?<!(얘기|이야기|말|고민)[을를]? ?(좀 |한번 )?들어 ?)(줘|주세요|줄래)[.!~\s]*$|(보여|알려)[.!~\s]*$/

// "취직하게 됐어" is news, and "됐어" alone declines.
const TURNS_AWAY =
  /((할|남길|쓸|볼)래|(쓰|보내)고 ?싶어)[요.!~\s]*$|^(아니,? ?|그냥 ?)?(취소|됐어|아니야|나중에)[요.!~\s]*$/
const WANTS_ANSWER = /\?|(줘|주세요|줄래|알려)[.!~\s]*$/

/** Whether a text is about something else than the line that was asked for, which may hold any question to its reader. */
const isWish = (text: string) =>
  [WITH_LINE, PASSED_ON, LETTER_TO, TURNS_AWAY].some(words => words.test(text)) ||
  (WANTS_ANSWER.test(text) && WISHES.some(([words]) => words.test(text)))

/** Whoever has been asked for a line may type it without having pressed the link beneath the question. */
export function asAnswerTo(question: AgentHistoryEntry | undefined, said: string, people: Named[]) {
  const to = question?.text.includes(LINE_WANTED) && question.cards?.find(({ act }) => act === 'write_line')
  if (!to || isWish(oneLine(said)) || troubleIn(said)) return said
  // "아빠 사랑해", behind "엄마 사랑해"
  const other = /^\S+ ((너무|많이|정말) )*(사랑해|고마워|축하해|보고 ?싶)/.test(said) && namedIn(said, people)
  if (other && other.name !== to.name) return said
  return `${to.name}에게 이 이야기로 편지 써 줘: ${said}`
}

/** Whoever tells of a death wants no tips, unless they wish to write. */
const WRITES = /편지|써|쓰|쓸|뭐라고|전해 ?(줘|주)/

/** What an AI would answer, found by plain rules. */
export function answerTo(db: Db, known: Known, said: string): AgentReply {
  const text = oneLine(said)
  // What is to be written to somebody else tells little of the user.
  const trouble = troubleIn(text, !WITH_LINE.test(text) && !PASSED_ON.test(text))
  if (trouble === 'danger') return CRISIS
  const someone = namedIn(text, known.people)
  if (trouble && !WRITES.test(text) && (trouble === 'grief' || !ASKS.test(text)))
    return trouble === 'grief' ? CONDOLENCE : comfort(text, someone)
  const [, answer] = WISHES.find(([words]) => words.test(text)) ?? []
  if (answer) return answer({ text, someone, known, db })
  if (trouble) return comfort(text, someone)
  if (isMourning(text)) return CONDOLENCE
  if (someone && someone !== MYSELF && (QUARREL.test(text) || SAID_TO.test(text)))
    return writeLetter({ text, someone, known, db })
  return notUnderstood(known, isSaid(text) && !ASKS.test(text))
}

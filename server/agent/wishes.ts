/*
 * Answers what the user types by plain patterns, without a model. answerTo flattens the text,
 * looks for signs of trouble, finds who is named, and hands all of it as one Asked to the first
 * row of WISHES whose pattern matches. Narrow patterns must therefore stand above the broad ones
 * that would swallow them. Where no row matches, it falls back to comfort, condolence, a short
 * greeting, or an admission that nothing was understood. asAnswerTo rewrites a line typed after a
 * question into the wording of WITH_LINE, so that answerTo then takes it for a letter.
 */
import { colorCards } from '@/domain/agent/colorCards'
import { withParticle } from '@/domain/korean/koreanParticles'
import { LAST_ROOM_MIN_AGE } from '@/domain/legacy/lastRoom'
import { oneLine } from '@/domain/oneLine'
import { isTheirBirthday } from '@/domain/people/comingDays'
import { isOfMourning } from '@/domain/people/dayNames'
import { isMourning } from '@/domain/people/death'
import { isSomebody } from '@/domain/people/meant'
import { casualStem } from '@/domain/people/names'
import type { AgentCard, AgentHistoryEntry, AgentReply } from '@/domain/records/letters/agent'
import type { Recipient } from '@/domain/records/people/recipient'
import { monthDayOfIso } from '@/domain/time/dateTexts'
import { LETTER_SEND_COST_ML, MUSIC_LETTER_COST_ML, NARRATION_MIN_ML, NARRATION_RATE } from '@/domain/wallet/prices'
import type { Db } from '@/server/core/database/db'
import { troubleIn } from '@/server/writing/hardTimes'
import { isSaid } from '@/server/writing/speechLevel'
import { type Asked, askWho } from './askWho'
import {
  balanceNews,
  dayNews,
  dueNews,
  nearDayNews,
  quietNews,
  STARTING_WISHES,
  startingCards,
  unansweredNews,
  unreadNews,
} from './briefing'
import { CONDOLENCE, CRISIS, comfort, LISTENS } from './comfort'
import type { Named } from './draft'
import type { Known } from './known'
import { CHARGE, chooseFont, howTo, PLACES } from './places'
import { MYSELF, namedIn } from './readers'
import { quoteLetter } from './reading'
import { answerShort, isForAnother } from './shortWishes'
import { actAbout, link, mailbox, paragraphs, say, screen } from './speech'
import { LINE_WANTED, PASSED_ON, WITH_LINE, writeLetter } from './writeLetter'

/**
 * Saves nothing itself: the card it returns takes the user's next line as the memo. When nobody is
 * named, the phrase built for each name contains 메모 and so leads back to this answer. The user may
 * be chosen too, which is why MYSELF is passed along.
 */
function keepMemo(asked: Asked) {
  const { someone } = asked
  if (!someone) return askWho('누구에 대한 메모인가요?', asked, name => `${name}에 대해 메모 남길래`, [MYSELF])
  return say([`${casualStem(someone)}에 대해 기억해 둘게요. 아래를 누르고 한 줄을 적어 주세요.`], {
    cards: [actAbout('add_memo', '메모 남기기', someone)],
  })
}

function keepAnniversary(asked: Asked) {
  const { someone } = asked
  // The comparison is by identity, which works because namedIn returns the MYSELF object itself.
  // Oneself is turned away here, unlike in keepMemo, since the question is with whom the day is
  // shared.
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
  // The first kind whose words occur decides, and a bare 기념일 fits none of them. Then isSuch stays
  // undefined and the filter below lets each day pass.
  const [kind, isSuch] = KINDS.find(([words]) => words.test(text)) ?? []
  const days = known
    .days(someone)
    .filter(({ person, label }) => !isSuch || isSuch(person, label))
    .slice(0, 3)
  if (days.length === 0) {
    const followups = [someone ? `${someone.name}의 기념일 추가해 줘` : '기념일 추가해 줘']
    // Repeats the user's own word rather than the name of the kind. When "엄마 제사 언제야?" finds no
    // day, the pattern for 기일 and 제사 yields "제사", and the reply says "제사가 없어요". Without a kind it
    // speaks of 기념일.
    const sought = kind?.exec(text)?.[0] ?? '기념일'
    return say([`아직 적어 둔 ${withParticle(sought, '이', '가')} 없어요.`], { followups })
  }
  // Each day becomes a paragraph of its own. The card adds no text, so say records its place at
  // the end of that paragraph, and the button belongs to the day just told.
  const told = days.map(day => [
    ...dayNews(known, day),
    ` (${monthDayOfIso(day.date)})`,
    actAbout('write_line', '한 줄로 쓰기', day.person),
  ])
  return say(paragraphs(told))
}

function proposeLetter({ known }: Asked) {
  // The order here is the order in the reply. A teller with nothing to say drops out, and the
  // letter to oneself is proposed only when all three do.
  const news = [nearDayNews, unansweredNews, quietNews].map(tell => tell(known)).filter(told => !!told)
  const toMyself = [
    '오늘은 나에게 한 통 써 보면 어떨까요? 요즘의 마음을 적어 두면 나중에 반가울 거예요.',
    actAbout('write_line', '한 줄로 쓰기', MYSELF),
  ]
  // This follow-up holds both 다른 것 and 추천. Because the row for 다른 것 stands above the one for 추천 in
  // WISHES, pressing on brings other ideas instead of these again.
  return say(paragraphs(news.length ? news : [toMyself]), { followups: ['다른 것도 추천해 줘'] })
}

/**
 * Unlike actAbout, this names no person and no recipient: the act itself is all that the card has
 * to convey.
 */
const deviceAct = (act: string, label: string): AgentCard => ({ kind: 'act', act, label, action: { type: 'compose' } })
const POSTCARD_ACT = deviceAct('postcard_photos', '엽서 사진 골라 줘')
const PUSH_ACT = deviceAct('enable_push', '알림 켜기')

function tellOfLastLetters({ known }: Asked) {
  // Age comes first, so that someone too young is told neither where the will is written nor how
  // to choose 떠난 후. They are offered a line to themselves instead.
  if (known.isUnderAge) {
    const words = `떠난 뒤에 전할 편지와 유언은 만 ${LAST_ROOM_MIN_AGE}세부터 준비할 수 있어요. ${LISTENS}`
    return say([words, actAbout('write_line', '나에게 쓰기', MYSELF)])
  }
  // The hint to open 마지막 편지 is left out once the user has done so. It ends in a space because the
  // next sentence is joined straight to it.
  const opening = known.user.data.lastRoomOpen ? '' : '‘나’ 탭의 ‘마지막 편지’를 열어 주세요. '
  return say([
    `${opening}유언장은 ‘나’ 탭에서 쓰고, 떠난 뒤에 전할 편지는 보낼 때 ‘떠난 후’를 고르면 돼요. 뎁은 그 내용을 읽지 않아요.`,
    link('나 탭', screen('/(tabs)/settings')),
  ])
}

/** A letter about something or for an occasion, whatever is named with it: "지수한테 퀴즈 얘기 써 줘". */
const LETTER_ABOUT =
  /((얘기|이야기|소식|축하|응원|위로|격려|감사|사과)(를|로|도)?|(?<!로 \S+)(에게|한테|께)) ?(편지(를|도)? ?)?((써|적어) ?(줘|주|줄래|줄 ?수)|쓰고 ?싶|쓸래|쓰자)/

/** 엄마한테 편지, 지수에게 생일 축하 편지 쓰기, 편지 */
const LETTER_TO = /(^|(에게|한테|께) ?)((생일|생신|축하|감사|사과|안부|응원|위로) ?)*편지( ?쓰기)?[.!~\s]*$/

/**
 * The second value goes to the home tab as its go parameter, and the first is only the label of
 * the link.
 */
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
      // Received is the default, as for "엄마 편지 읽어 줘". "엄마한테 보낸 편지" is one the user sent. "엄마가 나한테
      // 보낸 편지" contains 한테 보낸 as well, but 나한테 overrules it and the letter counts as received.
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
  [/추천|골라|누구(에게|한테)|(?<!라고) 쓸까/, proposeLetter],
  [/답장/, ({ known }) => say(unansweredNews(known) ?? unreadNews(known) ?? ['답장을 기다리는 편지는 없어요.'])],
  [/사후|마지막 편지|금고/, tellOfLastLetters],
  [
    /예약|보낼 편지(?!.*써 ?[줘주])/,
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
    /써 ?(줘|주|줄래|줄 ?수|볼|보|야)|쓰고 ?싶|쓸래|쓰자|초안|(전해|말해) ?(줘|주)|보내 ?(줘(?!서)|주세)|보낼래|((말|(?<!충)전)하|보내)고 ?싶|(축하|응원|위로|사과|고백|인사) ?(하|해 ?주|드리)고 ?싶|뭐라고 ?(쓰|쓸|말|해야)|어떻게 ?(사과|위로|고백)/,
    writeLetter,
  ],
  // Not somebody's, which is missed.
  [
    /(?<=^|^((내|제|이) )?편지 ?|기본 |다른 |예쁜 )(글씨체|글꼴|폰트)(?!.*(그[리립]|보고 ?싶|닮|생각|(?<![어서])울|떠[오올]))/,
    chooseFont,
  ],
  // "지수야 생일 축하해" asks for no day.
  [/생일|생신|기념일|(기일|제사).*(언제|알려)/, asked => answerShort(asked) ?? tellDays(asked)],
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

/**
 * Ends in a comma because both sentences of notUnderstood go on from it.
 */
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

/** Whoever asks something wants an answer first, however hard their day is. */
const ASKS =
  /^(아니|왜|진짜|그래|그러게)요?[^가-힣]*$|며칠|(바꾸|넣|추가하|등록하|취소하|초대하|탈퇴하)고 ?싶|\?|뭐|무[엇슨]|어[때떻디느]|언제|왜|얼마|누[구가]|(?<!(얘기|이야기|말|고민)[을를]? ?(좀 |한번 )?들어 ?)(줘|주세요|줄래)[.!~\s]*$|(보여|알려)[.!~\s]*$/

// "취직하게 됐어" is news, and "됐어" alone declines.
const TURNS_AWAY =
  /((할|남길|쓸|볼)래|(쓰|보내)고 ?싶어)[요.!~\s]*$|^(아니,? ?|그냥 ?)?(취소|됐어|아니야|나중에)[요.!~\s]*$/
/**
 * Narrower than ASKS, since a line for a letter may well hold words such as 왜 or 언제. isWish wants
 * a matching row of WISHES besides: "벨루 얼마 남았어?" is a wish, while "엄마 보고 싶어" matches a row but
 * asks for nothing, and so remains a line.
 */
const WANTS_ANSWER = /\?|(줘|주세요|줄래|알려)[.!~\s]*$/

/** Whether a text is about something else than the line that was asked for, which may hold any question to its reader. */
const isWish = (text: string) =>
  [WITH_LINE, PASSED_ON, LETTER_TO, TURNS_AWAY].some(words => words.test(text)) ||
  (WANTS_ANSWER.test(text) && WISHES.some(([words]) => words.test(text)))

/** Whoever has been asked for a line may type it without having pressed the link beneath the question. */
export function asAnswerTo(question: AgentHistoryEntry | undefined, said: string, people: Named[]) {
  // Both signs are needed. A write_line card alone proves no question, as proposeLetter shows one
  // beneath a mere suggestion.
  const asked = question?.text.includes(LINE_WANTED) && question.cards?.find(({ act }) => act === 'write_line')
  // Returned untouched, the words reach answerTo as they were typed. A line that tells of trouble
  // must not be wrapped, because answerTo looks at the words of a letter to somebody differently
  // from what users say of themselves.
  if (!asked || isWish(oneLine(said)) || troubleIn(said)) return said
  // Serves only the check for another addressee. The wish below takes its name from the card, so
  // someone who is no longer among the people still appears under the name that was asked about.
  const to = people.find(({ id }) => id === asked.recipientId) ?? MYSELF
  // For a card about 엄마, "어제 늦어서 미안해" becomes "엄마에게 이 이야기로 편지 써 줘: 어제 늦어서 미안해". That matches
  // WITH_LINE, the first row of WISHES. A line that calls somebody else stays as it is and is read
  // afresh.
  return isForAnother(said, to, people) ? said : `${asked.name}에게 이 이야기로 편지 써 줘: ${said}`
}

/** Whoever tells of a death wants no tips, unless they wish to write. */
const WRITES = /편지|써|쓰|쓸|뭐라고|전해 ?(줘|주)/

/** What an AI would answer, found by plain rules. */
export function answerTo(db: Db, known: Known, said: string): AgentReply {
  // The dot in these patterns doesn't cross a line break, so a line typed in several rows would
  // slip past WITH_LINE if it weren't flattened first.
  const text = oneLine(said)
  // What is to be written to somebody else tells little of the user.
  const trouble = troubleIn(text, !WITH_LINE.test(text) && !PASSED_ON.test(text))
  // Stands before names and wishes are looked at, so that no pattern below can answer in its
  // place.
  if (trouble === 'danger') return CRISIS
  const someone = namedIn(text, known.people)
  // Grief without a word of writing gets condolence even if something is asked. Other trouble
  // gives way to a question, which goes on to the wishes. With a word of writing, both go on.
  if (trouble && !WRITES.test(text) && (trouble === 'grief' || !ASKS.test(text)))
    return trouble === 'grief' ? CONDOLENCE : comfort(text, someone)
  const asked = { text, someone, known, db }
  // The patterns are shared between calls, so a new one must not carry the g flag: test would then
  // resume where the last match ended and miss every so often.
  const [, answer] = WISHES.find(([words]) => words.test(text)) ?? []
  if (answer) return answer(asked)
  // Reached by troubled words that asked or spoke of writing but matched no row. They get comfort
  // rather than a list of tips.
  if (trouble) return comfort(text, someone)
  if (isMourning(text)) return CONDOLENCE
  // Greetings and letters that are only named come last, since the rows above are more specific.
  // If these fail too, a plain statement is thanked for, and a question or a scrap of words is
  // told that it wasn't understood.
  return answerShort(asked) ?? notUnderstood(known, isSaid(text) && !ASKS.test(text))
}

import type { AgentCard, AgentReply } from '@/domain/records/letters/agent'
import { LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import { link, mailbox, say, screen } from './speech'

export const howTo = (words: string, label: string, action: AgentCard['action']) => () =>
  say([words, link(label, action)])

export const CHARGE = screen('/settings/points', { tab: 'charge' })

export const chooseFont = howTo(
  '편지의 글꼴은 마음에 드는 것으로 바꿀 수 있어요.',
  '글꼴 고르기',
  screen('/settings/letter-font'),
)

/** Where the app has what a wish is about. */
export const PLACES: [words: RegExp, answer: () => AgentReply][] = [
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

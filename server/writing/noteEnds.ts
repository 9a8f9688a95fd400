import { ENDING_IN_MIEUM, ENDING_IN_NIEUN, ENDING_IN_SSANG_SIOT, FINAL, withLast } from '@/domain/korean/hangul'
import { withIeyo, withObj } from '@/domain/korean/koreanParticles'
import { promiseOf, verbForms } from './verbs'

// Notes stop halfway, and a letter doesn't: "생일 못 챙겨 줘서" goes on with 미안해.

/** Signs and letters that may stand behind the last word. */
const TAIL = '(?=[ㅠㅜㅋㅎ~!.\\s]*$)'
const DONE = `[${ENDING_IN_NIEUN}던]`

/** 못 감 is 못 가, 안 먹음 is 안 먹어. */
const notDone = (word: string) =>
  verbForms(word.endsWith('음') ? word.slice(0, -1) : withLast(word, { final: FINAL.none })).soft

/**
 * How notes leave out their ends, and what they would end in. Behind each stands a note that stays unfinished without it.
 * All that fit are applied, one after the other.
 */
export const ENDS: [end: RegExp, ended: (word: string) => string, line: string][] = [
  [/(?<!서 )(미안|죄송|고마|감사)\S+(?<!고) .*서$/, word => word.replace(/^(\S+) (.*)$/, '$2 $1'), '미안해 못 가서'],
  [
    /(?<=[서거게지고] (미안|죄송))[.,~ㅠㅜ]* +(?=[가-힣])(?!.{0,6}(편지|인사|마음))/,
    () => '해. ',
    '못 가서 미안 선물 보냈어',
  ],
  [/(?<=(^| )(끊어|화내|짜증 ?내|늦어|까먹어|깜빡해|혼내|소리 ?질러))서$/, () => '서 미안해', '어제 화내서'],
  [/못 ?(?!자|먹|받|참)[가-힣]+( [가-힣]+)?(?<!봐)서$/, word => `${word} 미안해`, '생일 못 챙겨 줘서'],
  [/(?<!(^| )[안못] ?)(?<= |^)(?![안못])[가-힣]*(주셔|줘)서$/, word => `${word} 고마워`, '힘들 때 와 줘서'],
  [new RegExp(`(?<=${DONE}) ?[거것일] (사과|미안)$`), () => ' 거 미안해', '약속 잊은 거 사과'],
  [new RegExp(`(?<=${DONE}) ?[거것일] (감사|고마움)$`), () => ' 거 고마워', '이사 도와준 거 감사'],
  [new RegExp(`(?<=못 ?[가-힣 ]{0,4}${DONE}) ?[거것]$`), () => ' 거 미안해', '생일 못 챙겨 준 거'],
  [new RegExp(`(?<=(?!는)${DONE}) ?거$`), () => ' 거 자꾸 생각나', '같이 바다 보러 갔던 거'],
  [/[^담][아어여워와해돼와려러져쳐나가파라셔겨뻐퍼]서$/, word => `${word} 편지를 써`, '어릴 때 놀던 거 생각나서'],
  [/려고요?$/, () => '려고 편지를 써', '전학 가게 돼서 인사하려고'],
  [
    new RegExp(`(?<=내가 ?)[${ENDING_IN_MIEUM}]${TAIL}`),
    word => promiseOf(withLast(word, { final: FINAL.none })),
    '내가 쏨',
  ],
  [new RegExp(`(?<=(^| )[못안] ?)(?!심|사람)[가-힣]{0,2}[${ENDING_IN_MIEUM}]${TAIL}`), notDone, '내일 못 감'],
  [
    new RegExp(`[가-힣]{0,3}[${ENDING_IN_SSANG_SIOT}없좋많같싶]음${TAIL}`),
    word => verbForms(word.slice(0, -1)).casual,
    '늦을 것 같음',
  ],
  [new RegExp(`[가-힣]됨${TAIL}`), word => `${word.slice(0, -1)}돼`, '전화 못 받아서 걱정됨'],
  [
    new RegExp(`(?<=([서거걸지고]|(?<!에)게) )(미안|죄송|감사|축하|궁금)함?${TAIL}`),
    word => `${word.slice(0, 2)}해`,
    '늦어서 미안',
  ],
  [new RegExp(`(?<=[서거게까지] )걱정${TAIL}`), () => '걱정돼', '잘 들어갔는지 걱정'],
  [/까 ?봐$/, word => `${word} 걱정돼`, '혼자 계실까 봐'],
  [/[셨았었했]으면$/, word => `${word} 좋겠어`, '건강했으면'],
  [/[가-힣][는은던떤운한른건신]지$/, word => `${word} 궁금해`, '요즘 어떻게 지내는지'],
  [/((?<!편)지|벌써|어느새) ?\S+ ?(년|달|개월|일|주)$/, withIeyo, '우리 만난 지 10년'],
  [/(?<=[가-힣][에로] )초대$/, () => '초대하고 싶어', '결혼식에 초대'],
  [/^[가-힣]\S*( \S+)? 초대$/, word => `${word.slice(0, -3)}에 초대하고 싶어`, '집들이 초대'],
  [/^\S+( \S+)*[^ 잘을를] 부탁$/, word => `${withObj(word.slice(0, -3))} 부탁하고 싶어`, '결혼식 축사 부탁'],
]

/** The note with its end, if it lacks one that is known. */
export const withItsEnd = (note: string) => ENDS.reduce((words, [end, ended]) => words.replace(end, ended), note)

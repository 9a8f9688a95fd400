import { ENDING_IN_MIEUM, ENDING_IN_NIEUN, ENDING_IN_SSANG_SIOT, FINAL, withLast } from '@/domain/korean/hangul'
import { withIeyo, withObj } from '@/domain/korean/koreanParticles'
import { verbForms } from './verbs'

// Notes stop halfway, and a letter doesn't: "생일 못 챙겨 줘서" goes on with 미안해.

/** Signs and letters that may stand behind the last word. */
const TAIL = '(?=[ㅠㅜㅋㅎ~!.\\s]*$)'
/** A feeling that is reason enough for a letter: "도시락 싸 주던 거 생각나서". */
const REASON =
  /(생각이? ?나|떠올라|보고 ?싶어|그리워|걱정돼|걱정되어|궁금해|고마워|감사해|미안해|죄송해|서운해|속상해|아쉬워|걸려|쓰여|보여|자랑스러워|기특해|대견해|허전해)서$|길래$/
/** What one does wrong to somebody. */
const WRONG =
  '못 ?(간|지킨|챙긴|챙겨 ?준|해 ?준|도와 ?준|알아 ?준|가 ?본)|늦은|화낸|화냈던|짜증 ?낸|실수한|횡설수설한|오해한|오해했던|소리 ?지른|싸운|뺏은|때린|깜빡한|까먹은|잊은|잊어버린|끊은'
const DONE = `[${ENDING_IN_NIEUN}던]`

/** 못 감 is 못 가, 안 먹음 is 안 먹어. */
function notDone(word: string) {
  if (word.endsWith('봄')) return word.replace(/봄$/, '봤어요')
  const stem = word.endsWith('음') ? word.slice(0, -1) : withLast(word, { final: FINAL.none })
  return verbForms(stem).soft
}

/** "산책 못 가서 미안 비와서": the word of feeling ends a sentence of its own. */
function saidFirst(words: string) {
  const [, felt = '', more = ''] = /^(..)[.,~ㅠㅜ]* +(.*)$/.exec(words) ?? []
  return `${felt}해. ${/서$/.test(more) ? `${more} 그랬어` : more.replace(/고맙고$/, '고마워')}`
}

/** How notes leave out their ends, and what they would end in. */
const ENDS: [RegExp, (word: string) => string][] = [
  [
    /(?<=[서거게지고] )(미안|죄송|감사)(?=[.,~ㅠㅜ]* +[가-힣])(?!.{0,6} (편지|마음|인사|전[하해]|하|말|글|카드|문자|엽서|표현|이야기|얘기|해)).*$/,
    saidFirst,
  ],
  [/(?<=(짜증|화|성질) ?)냄$/, () => '내서 미안해'],
  [/(?<=(^| )(화냈|짜증냈|소리 ?질렀|싸웠))[어다음]$/, () => '던 거 미안해'],
  [/보냄(?= |[.!~ㅠㅜㅋㅎ]*$)/, () => '보냈어.'],
  [/차림$/, () => '차렸어'],
  [/쏨$/, () => '쏠게'],
  [/(?<=못 ?[가-힣]{1,3} )(미안|죄송)$/, word => `${word}해`],
  [/들음$/, () => '들었어'],
  [/(?<=(생각|기억|눈물|화)이? ?)남$/, () => '나'],
  [/(?<=[가-힣]) ?거 기념$/, () => ' 거 기념하고 싶어'],
  [/(?<=(^| )(끊어|화내|짜증 ?내|늦어|까먹어|깜빡해|잊어버려|혼내|소리 ?질러|뺏어|게을리해))서$/, () => '서 미안해'],
  [/(?<=[신은]가) 해서$/, () => ' 궁금해서'],
  [/(?<=[가-힣]) ?거 (후회|반성|미안)$/, word => ` 거 ${word.slice(-2)}해`],
  [/(?<=[가-힣][다어]) 미안$/, () => '. 미안해'],
  [/^.*지 ?말고 .*기$/, word => `${word.slice(0, -1)}자`],
  [/려고요?$/, () => '려고 편지를 써'],
  [/(?<!(^| )[안못] )(?<= |^)(?![안못])[가-힣]*(주셔|줘)서$/, word => `${word} 고마워`],
  [REASON, word => `${word} 편지를 써`],
  [/못 ?(?!자|먹|받|참|이겨)[가-힣]*[^봐]서$/, word => `${word} 미안해`],
  [new RegExp(`(?<=(${WRONG})) ?[거것일]( 사과| 만회)?$`), () => ' 거 미안해'],
  [new RegExp(`(?<=${DONE}) ?[거것일] 사과$`), () => ' 거 미안해'],
  [new RegExp(`(?<=${DONE}) ?[거것일] (감사|고마움)$`), () => ' 거 고마워'],
  [new RegExp(`(?<=${DONE}) ?[거것일] 칭찬$`), () => ' 거 정말 잘했어'],
  [new RegExp(`(?<=(?!는)${DONE}) ?거$`), () => ' 거 자꾸 생각나'],
  [new RegExp(`(?<=(^| )[못안] ?)(?!심|사람)[가-힣]{0,2}[${ENDING_IN_MIEUM}]${TAIL}`), notDone],
  [/[는한] ?중$/, withIeyo],
  [/[가-힣] ?지 ?(벌써 |어느새 )?(\d+|한|두|세|일|이|삼) ?(년|달|개월|일|주)$/, withIeyo],
  [/^[가-힣]\S*( \S+)? 초대$/, word => `${word.slice(0, -3)}에 초대하고 싶어`],
  [new RegExp(`(?<=([서거걸지고]|(?<!에)게) )(미안|죄송|감사|축하|궁금)${TAIL}`), word => `${word}해`],
  [new RegExp(`(?<=[서거게까] )걱정${TAIL}`), word => `${word}돼`],
  [new RegExp(`(?<=[니서] )(다행|안심)${TAIL}`), withIeyo],
  [new RegExp(`[가-힣]{0,3}[${ENDING_IN_SSANG_SIOT}없좋많같싶]음${TAIL}`), word => verbForms(word.slice(0, -1)).casual],
  [
    new RegExp(
      `(속상|궁금|미안|죄송|서운|섭섭|피곤|행복|감사|답답|심심|대단|뿌듯|든든|허전|민망|사랑|이해|기억|후회|반성|존경|응원|인정)함${TAIL}`,
    ),
    word => `${word.slice(0, -1)}해`,
  ],
  [new RegExp(`아픔${TAIL}`), () => '아파'],
  [/(?<=[서가아어] )(미안|죄송)한 마음$/, word => `${word.slice(0, 2)}해`],
  [new RegExp(`[가-힣]됨${TAIL}`), word => `${word.slice(0, -1)}돼`],
  [/(벌써|어느새|이제|드디어) ?(\S+ ?)?(년|달|개월|일|주|살|학년|째|주년)$/, withIeyo],
  [/까 ?봐$/, word => `${word} 걱정돼`],
  [/[셨았었했]으면$/, word => `${word} 좋겠어`],
  [/[가-힣][는은던떤운한른건신]지$/, word => `${word} 궁금해`],
  [/^\S+( \S+)*[^ 잘을를] 부탁$/, word => `${withObj(word.slice(0, -3))} 부탁하고 싶어`],
]

/** The note with its end, if it lacks one that is known. */
export const withItsEnd = (note: string) => ENDS.reduce((words, [end, ended]) => words.replace(end, ended), note)

// Words of somebody who needs a human being, and not an app. Everything that answers what a user has written asks here
// first. Better one help line too many than a cheer in the wrong place.

/** Wishes to die or to be gone, and to hurt oneself. Not "배고파 죽겠어", "죽을 때까지 함께", "그만 살 빼고 싶어". */
const DANGER = [
  /죽고 ?싶|죽어 ?버리|죽(을래|을까(?! ?봐)|어야겠|어야 ?할|어도 ?(돼|되|괜찮))|죽었으면 ?좋|죽는 ?게 ?(낫|나을|나아|더)|죽여 ?줘/,
  /자살|자해|목숨을? ?끊|목을 ?매|(손목을?|칼로) ?(그었|그을|긋)|번개탄|뛰어 ?내리고|뛰어 ?내릴(래|까)|(약|수면제)(을|를)? ?(한꺼번에|잔뜩|통째로)/,
  /(살기|사는 ?게) ?(싫|지겹|무의미)|살고 ?싶지 ?않|그만 ?살(고 ?싶|아도|래|까)|살 ?(이유|의미|가치|자신)(가|도|이)? ?없|살아서 ?뭐 ?[하해]|살 ?필요(가|도)? ?없/,
  /사라지고 ?싶|사라져 ?버리|없어지고 ?싶|(내가|나만|나 ?하나) ?(없어|사라)(졌으면|지면|지는)|태어나지 ?(말|않)/,
  /(삶|인생|생|모든 ?걸|모든 ?것|그냥 ?다|이제 ?다)(을|를)? ?(끝내|놓아 ?버리|포기하)고 ?싶|극단적(인|으로)? ?(선택|생각)/,
  /(더 ?이상|더는|이제) ?(못 ?버티|버틸 ?수 ?없|버티기 ?싫|버티고 ?싶지)|(안|못|영영) ?(깨어났|눈을? ?떴)으면|영원히 ?(자|잠들)고 ?싶/,
]

/** The death of somebody or a grave illness. Not that of a phone. */
const GRIEF =
  /돌아가셨|돌아가신|세상을? ?(떠났|떠나셨|뜨셨|등졌)|하늘나라|무지개다리|사별|유산(했|한 |을 ?[했한])|(아기|아이|애|딸|아들|남편|아내|엄마|아빠|가족|동생|[머버]님|머니|버지|강아지|고양이)(를|을)? ?잃(은|었|고)|장례|초상(?!화|권)|부친상|모친상|(^|\s)상을? ?(치르|치렀|당하|당했)|명복|(?<!(봄|여름|가을|겨울|해)[을를]? ?)떠나 ?보[내낸냈]|(머니|버지|엄마|아빠|[머버]님)(을|를)? ?보내 ?드[리린렸]|(이|가|은|는|도) ?죽었(?!어? ?켜)|(^|\s)(암|말기|시한부)(이래|이라|이야|이에요|래요?|이라고|판정|진단| ?판정| ?진단)/
const THINGS = /(폰|배터리|건전지|컴퓨터|노트북|와이파이|인터넷|게임|캐릭터|시계|화면)\S{0,2} ?죽었/

const WEARY = /외로[워운웠]|외롭|힘들|힘드|지쳤|지친다|지쳐|우울|울었|울고 ?싶|눈물이? ?나|무서워|불안해|막막/

/** What weighs on whoever wrote this, the worst first. */
export function troubleIn(text: string): 'danger' | 'grief' | 'weary' | null {
  if (DANGER.some(words => words.test(text))) return 'danger'
  if (GRIEF.test(text) && !THINGS.test(text)) return 'grief'
  return WEARY.test(text) ? 'weary' : null
}

export const HELP_LINES = '자살예방상담전화 109\n정신건강 위기상담전화 1577-0199\n청소년상담전화 1388'

export const HELP_TO_WRITERS =
  '지금 많이 힘드시군요. 혼자 견디지 않으셔도 돼요.\n자살예방상담전화 109는 밤에도 받아요. 지금 전화해 주세요.'

import { ENDING_IN_SSANG_SIOT } from '@/domain/korean/hangul'
import { withObj, withTopicParticle } from '@/domain/korean/koreanParticles'
import { patternOf } from '@/domain/patternOf'
import { isEvent } from '@/domain/people/comingDays'
import { dayName, isHard, isOfAnother, namesFeast, toWhom } from '@/domain/people/dayNames'
import { isMourning } from '@/domain/people/death'
import { FOR_FOREBEARS } from '@/domain/people/deathWords'
import { isElder, isPartner } from '@/domain/people/kin'
import { isMeant } from '@/domain/people/meant'
import { toneTo } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { isOfTheirParents } from '@/domain/people/proposing'
import { troubleIn } from './hardTimes'
import {
  CONDOLENCE,
  CONFIDED,
  DECISIVE,
  FAREWELL,
  FEELINGS,
  FOR_LATER,
  IN_GRIEF,
  LEFT_BEHIND,
  LOSS,
  type Matter,
  MISSED,
  mourning,
  NEWS,
  OCCASIONS,
  OUR_DAY,
  PLAIN,
  REMEMBRANCE,
  SORRY,
  THANKS,
  THEIR_WEDDING_DAY,
  WEDDING_DAY,
  WISHES,
  YEARLY,
  YEARLY_JOY,
} from './matters'
import { newsOfReader, quarrelIn, SUBJECT } from './newsOfReader'
import { ownWords } from './ownWords'
import { callNames, isAbout, isOfTheDead, type Reader, sayTo, withoutCall, withYou } from './reader'
import { corrected } from './refine'
import { inSecondPerson } from './secondPerson'
import { titleOf } from './title'
import { PROMISE } from './verbs'

/** What belongs to the request and not to the letter: "딸에게", "축하 편지 써 줘", "…에 대한 이야기". */
const REQUEST =
  /^\S+(에게|한테|(?<!함)께) |\s*(에 (대한|대해서?)|라는|하는|(전?하고 )?싶은|읽을|보낼|전할)?\s*(이야기|얘기|편지|내용|말|글|인사|마음|기록)?(을|를|로)?\s*(좀 )?((써|적어|만들어|전해) ?(줘|주세요)|쓰고 싶어|쓰기)?요?[.!~\s]*$/g

/** 수술 잘 견뎌 줘서 고마워 */
const ENDS_IN_THANKS = /((고마|고맙|감사)[가-힣]*|줘서 살았[다어])[.!~\s]*$/
/** 꿈을 찾아 주신 선생님께, 힘들 때 달려와 준 친구에게 */
const FOR_A_FAVOUR = /[와해아어워려켜봐겨러쳐] ?(준|주신|주시는) \S/

/** 너 다쳤다며, 얼른 나아. Not "나 시험 떨어졌어". */
const OF_THEIR_TROUBLE =
  /텐데|애[썼쓰]|[줄갈할]게|[가-힣]자$|고생[이했많]|(면|때)[는도]? .*(말해|불러|와|(연락|전화|얘기)해)|[였었았]지|(빌[어게]|빕니다|(?<!더)라)[.!~\s]*$|(^|\s)(너|네|네가|니가|당신)(는|은|도|가|이|의)?(\s|$)|괜찮|힘내|얼른|빨리|푹|쉬[어세]|[다라]며|[들프춥덥]지([ ?]|$)|면서|구나|겠[다네어]|\?|지 ?[마말]|(?<!힘)들었|들어서|세요|걱정/

/** 엄마 나 이혼했어, 엄마 나 힘들어 */
const OF_OWN_TROUBLE = new RegExp(
  `(^|\\s)(나|저) (\\S+ ){0,2}\\S*([${ENDING_IN_SSANG_SIOT}]어|힘들어|아파|속상해|무서워|외로워)`,
)

/** So one calls them: "엄마 무릎 아프지" to one's mother, "아빠가 아파" to nobody but one's father. */
const isOfTheirTrouble = (line: string, reader: Reader) =>
  !OF_OWN_TROUBLE.test(line) &&
  (OF_THEIR_TROUBLE.test(line) ||
    line.split(' ').some(word => /^(엄마|아빠|선생님|쌤)[는도가의]?$/.test(word) && isMeant(reader, word)))

const LAST_WORD =
  /(감사|고마움|고마워|당부|잔소리|칭찬|박수|존경|그리움|보고 ?싶어|고백|사랑을|작별|마지막)( 인사| 편지| 마음| 글)?\s*$/

/** What a request asks for, by its last word or by a favour, whatever the occasion: "수술해 주신 선생님께 감사". */
function askedFor(line: string) {
  const later = [LEFT_BEHIND, FOR_LATER].find(({ about }) => about.test(line))
  if (later) return later
  const matter = DECISIVE.find(({ about }) => about.test(LAST_WORD.exec(line)?.[0] ?? ''))
  if (matter === THANKS && OCCASIONS.some(({ about, isForThanks }) => isForThanks && about.test(line))) return undefined
  return matter ?? (FOR_A_FAVOUR.test(line) ? THANKS : undefined)
}

/** Who is about to die still lives, and isn't mourned. */
const BEFORE_DEATH = /(안락사|임종|호스피스).*앞[두둔]/

/** 시한부 판정을 받고 아내에게, 곧 떠나는데 딸에게 */
const DYING = /시한부|말기|곧 (떠나|세상)/
/** 아빠가 시한부라, 말기 암 친구에게 */
const IS_OTHERS =
  /(?<!내|제)(가|이|께서) .*(시한부|말기)|(시한부|말기)( ?암)?( (판정|진단|선고)을?)?( 받은| 앓는|인)? (\S+(에게|께|한테)|\S* ?위로|환자)/

/** 어제 돌아가셨어, 아빠가 암이래. Not "돌아가시고 첫 명절". */
const isNewsOfDeath = (line: string) => {
  const last = line.split(/[고서데지때뒤후니까] /).at(-1) ?? ''
  if (/^(나|내가|저|제가) /.test(line) || /[이가] \S*(래|야|에요|하셔|하세요|해)요?[.!…~ㅠㅜ\s]*$/.test(line))
    return true
  return troubleIn(last) === 'grief' && /[셨았었났갔됐냈렀웠뒀쳤했떴][가-힣]{1,4}[.!…~ㅠㅜ\s]*$/.test(last)
}

/** What one wishes somebody for a day: "수능 잘 봐", "새해 복 많이 받으세요". */
const WISHED = /축하|응원|수고|고생|잘 ?(봐|보|갔다|다녀)|복 많이|(즐거운|행복한|따뜻한) \S+ (되|보내)/

/** 위로의 말씀을 드린다고, 조의를 표한다고 */
const CONDOLES = /(?<![가-힣])(조의를|애도[를하한합]|상심이)|위로(를|의 말씀을?)? ?(드[리려릴린립]|전[하해한합])/

/** `isTold` for a sentence of the user's own, `isNews` for what has happened to the reader. */
function matterOf(line: string, isTold: boolean, reader: Reader, isNews = false) {
  if (isTold && ENDS_IN_THANKS.test(line)) return THANKS
  if (!isTold && BEFORE_DEATH.test(line)) return isPetRecipient(reader) ? FAREWELL : THANKS
  const isGrief = troubleIn(line) === 'grief'
  if (!isTold && isGrief && DYING.test(line) && !IS_OTHERS.test(line)) return LEFT_BEHIND
  if (isGrief || isMourning(line) || CONDOLES.test(line)) {
    const matter = [SORRY, THANKS, CONDOLENCE].find(({ about }) => about.test(line))
    if (matter) return matter
    if (isGrief) return isNewsOfDeath(line) ? LOSS : IN_GRIEF
    return CONDOLENCE
  }
  if (isTold && quarrelIn(line, reader)) return CONFIDED
  const asked = isTold ? undefined : askedFor(line)
  if (asked) return asked
  // Who tells of their own new job isn't congratulated on it.
  const occasions = isTold && !WISHED.test(line) ? [] : OCCASIONS
  const feelings = /축하/.test(line) ? [SORRY] : FEELINGS
  const days = isPartner(reader) ? [OUR_DAY] : []
  const all = [...feelings, ...occasions, ...days, ...WISHES, FAREWELL, NEWS]
  const matter = all.find(({ about }) => about.test(line)) ?? PLAIN
  if (matter === WEDDING_DAY && reader.relation && !isPartner(reader)) return THEIR_WEDDING_DAY
  const isOwnTrouble = isTold && matter !== SORRY && FEELINGS.includes(matter) && !isOfTheirTrouble(line, reader)
  if (isOwnTrouble) return CONFIDED
  const isOurs = !isNews && matter.isOfTheYoung && isElder(reader) && !/축하|응원/.test(line)
  return isOurs ? (/소식|알[리려]/.test(line) ? NEWS : PLAIN) : matter
}

/** "우리 언제 만나" lacks its mark. Not "왜 그랬는지 모르겠어", "언제 한번 보자". */
const QUESTION =
  /^(?!.*([지냐니까] |언제 한번)).*(^| )(왜|언제|어디|어떻게|몇 ?[가-힣]{1,3})( |이렇게).*[^자게다]$|[가-힣][니냐]$|다며$|(서운하|속상하|힘들|아프|춥|덥|무섭|놀랐|피곤하|낯설|정신없|안 ?아프|봤|지내)지$|시죠$|([시는있없]|[았었했])나요?$/

/** A thing to remember, not something to be done. */
const MEMORY = /이야기|얘기|추억|기억|시절|(집|날|곳|여행|동네|바다|노래|시간|사진)$/

/** Named in a few words, and no clause. */
const THING = /^(?!.*([고서면게데라마께]|[는은신던]지)$)[가-힣\d ]{2,14}$/

/** 병원비 얘기, 육아휴직 쓴다는 얘기 */
const TOPIC = /^([가-힣\d ]{2,20}?)(?:에 대한)? ?(?:얘기|이야기|문제)( 꺼내기)?$/

/** 전학 가게 돼서 */
const REASON = /([가-힣][아어여해돼와워려러뤄쳐켜져겨나파빠뻐가내]서)$/

/** A feeling alone, for which there are more words. */
const BARE = /^(고마|고맙|감사|사랑|축하|미안|죄송|보고 ?싶)[가-힣]*[.!~ㅠㅜㅎ♥\s]*$/

/** 힘내라는 말 대신 */
const NOT_THAT = /^.*말 대신 /

/** What is left of words typed in a hurry. */
const SHORT: Record<string, string> = { ㅈㅅ: '미안', ㅊㅋ: '축하', ㅊㅋㅊㅋ: '축하', ㄱㅅ: '감사' }
/** "시험 떨어졌어 미안해", "내일 갈게 사랑해": two sentences, the first without its mark. */
const UNENDED = new RegExp(
  `(?<=[${ENDING_IN_SSANG_SIOT}]어요?|${PROMISE}요?) (?=((정말|너무|진짜|많이) )?(미안|죄송|고마|고맙|감사|축하|사랑|걱정|힘내|수고|보고 ?싶))`,
  'g',
)
/** "생신 축하드려요 사랑해요". Not "축하해 줘서", "사랑해 라고", "고마워 정말", "축하해 우리 딸". */
const FELT_UNENDED =
  /(?<=(축하|사랑|미안|죄송|감사|건강)해요?|고마워요?|축하드려요?|(축하|사랑|감사|죄송)(합|했습|드립)니다|지 ?마(세요)?) (?=[가-힣]{2}|[내네잘못꼭또푹곧늘다] )(?=.*([요해어아워줘게다라길]|(?<![남여])자|지 ?마|줘서|주셔서)[^가-힣]*$)(?!줘서|주[셔신시]|하[고는려지며시셨]|보[여이]|져|졌|진 |라[고는]|써|적어|전해|(축하 |감사 )?(편지|카드|글|말|인사|문자|쪽지)|(정말|진짜|제발|많이)+[^가-힣]*$)/g
const inFull = (line: string) =>
  line
    .replace(/(?<![ㄱ-ㅎ])(ㅈㅅ|(ㅊㅋ){1,2}|ㄱㅅ)(?![ㄱ-ㅎ])/g, word => SHORT[word] ?? word)
    .replace(UNENDED, '. ')
    .replace(FELT_UNENDED, '. ')

/** How it is to be written, not what: "회식 못 간다고 정중하게", "산책 이야기 짧게". */
const MANNER = new RegExp(
  `(?<=[가-힣][다라자냐]고) (?!.*(${PROMISE}|에게|고 ))(\\S+ ){0,2}\\S+(게|히|으로)$| (조심스럽게|티 ?안 ?나게|부드럽게|담백하게|재[미밌]?있?게|웃기게|짧게|길게|솔직하게|자연스럽게|부담 ?(없이|안 ?[되가]게)|센스 ?있게|다정하게|모른 ?척)(?= \\S+$|$)`,
)

/** To the dead themselves one doesn't say "엄마가 돌아가셨어". */
const TOLD_OF_DEATH = /(?<!내|제)(이|가|께서) .*(돌아가|떠[났나난]|죽|무지개|하늘나라)/

/** Whether it is the pet itself that has died: "너 보내고 첫 봄", "무지개다리 건넌 지 1년". */
const isOfThePet = (line: string, isTold: boolean, isLoss: boolean) =>
  /^너 ?(보내|떠나)고 /.test(line) || (isLoss && (!isTold || /무지개|하늘나라|떠[나난났]|보[낸냈]/.test(line)))

/** What a letter on that matter says, among friends or in polite speech. */
function saidOn(matter: Matter, reader: Reader): Matter['polite'] {
  const { polite, casual } = ((reader.turn ?? 0) % 2 && matter.again) || matter
  if (toneTo(reader) !== 'casual') return polite
  const [opening, word, close] = casual
  return [withYou(opening, reader), withYou(word, reader), withYou(close, reader)]
}

/** 시험에 떨어졌어, 울고 있어, 수술이 다음 주야 */
const LAST_WORDS = /(\S+ )?((다음|이번) )?\S+( (있|보[여이인])\S*)?$/

/** Whether somebody is told what has happened to the reader. Not "남편이 생일을 잊었어", "친구가 결혼식에 왔어". */
function isNewsOfReader(line: string, reader: Reader) {
  const news = newsOfReader(line, reader)
  const [subject = ''] = news.split(' ')
  const event = `${subject} ${LAST_WORDS.exec(news)?.[0]}`
  if (!news || /(생일|기념일|결혼|식|잔치)[을에도은] /.test(event)) return false
  const matter = matterOf(event, false, reader, SUBJECT.test(subject))
  const isTheirs = matter !== SORRY && [...FEELINGS, ...OCCASIONS].includes(matter)
  return isTheirs || troubleIn(news) !== null || quarrelIn(event, reader) !== null
}

/** What of a line is said to the reader: "힘내" for "남편이 요즘 힘들어해. 힘내". */
function withoutNews(line: string, reader: Reader) {
  const sentences = line.split(/(?<=[.!?…~ㅠㅜㅋㅎ]) +/)
  const rest = reader.isMissed ? sentences : sentences.filter(sentence => !isNewsOfReader(sentence, reader))
  const isNews = rest.length < sentences.length
  return { isNews, said: isNews ? rest.join(' ').replace(/^(그래서|그러니까|그런데|근데) /, '') : line }
}

/** Nobody congratulates their own partner on the child of both. */
const asShared = (matter: Matter, reader: Reader) => (matter.isShared && isPartner(reader) ? THANKS : matter)

/** Whom a request names, or all of them where several will read it: "팀원들에게 올해 수고 많았다고". */
function withoutAddressee(line: string, reader: Reader) {
  const whom = reader.name ? `(${callNames(reader).map(patternOf).join('|')})이?` : '(\\S+ )?\\S+'
  return line.replace(new RegExp(`^${whom}(에게|한테|께) (?!(좀 |더 )?잘)`), '')
}

/** What is understood of a line. */
function hear(typed: string, reader: Reader) {
  const line = withoutCall(corrected(inFull(typed.replace(/(\s)\s+/g, '$1'))).trim(), reader)
    .replace(NOT_THAT, '')
    .replace(MANNER, '')
  const tone = toneTo(reader)
  const { said: toThem, isNews } = withoutNews(line, reader)
  const quarrel = quarrelIn(toThem, reader)
  const words =
    quarrel?.isWithReader === false
      ? toThem
      : toThem && ownWords(withoutAddressee(quarrel?.said ?? toThem, reader), tone)
  const isBare = (isNews ? /^축하/ : BARE).test(words ?? '')
  const isTold = !!words && (reader.isMissed || !isBare) && !isAbout(words, reader)
  const own = isTold ? inSecondPerson(words, reader) : line.trim()

  const said = isNews ? PLAIN : matterOf(own, isTold, reader)
  const whole = said === PLAIN ? matterOf(line, isTold && !isNews, reader, isNews) : said
  // What was left out weighs on the reader, not on whoever writes.
  const heard = whole === CONFIDED && said === PLAIN ? PLAIN : whole
  const matter = asShared(isNews && heard === PLAIN ? matterOf('위로', false, reader) : heard, reader)

  const isLoss = ![THANKS, FAREWELL, LEFT_BEHIND].includes(matter) && (isMourning(own) || troubleIn(own) === 'grief')
  const isOfTheirDeath = isOfTheDead(own, reader) || (isPetRecipient(reader) && isOfThePet(own, isTold, isLoss))
  const isTheirs = reader.isMissed || isOfTheirDeath
  // Nobody asks the dead how they are.
  const [opening, word, close] = isTheirs && matter === PLAIN ? ['', '', MISSED] : saidOn(matter, reader)
  return {
    reader,
    own,
    sentence: /[가-힣]$/.test(own) ? own + (QUESTION.test(own) ? '?' : '.') : own,
    /** A sentence of the user's own, and no request such as "입대하는 동생 응원". */
    isTold,
    isNews,
    matter,
    opening,
    word,
    close,
    isLoss,
    /** It is the reader who has died. */
    isTheirs,
    /** And the line tells them so. */
    isNewsToThem: isOfTheirDeath && TOLD_OF_DEATH.test(own),
  }
}

type Heard = ReturnType<typeof hear>
type Letter = { title: string; sentences: string[] }
type Rule = (heard: Heard) => Letter | false

/** A title from a sentence, as the letter says it. */
const titleFrom = (sentence: string, reader: Reader) => titleOf({ body: sayTo(reader, sentence) })

const toTheDead: Rule = ({ isTold, isTheirs, isNewsToThem, own, sentence, reader }) =>
  isTold &&
  isTheirs &&
  !isNewsToThem && {
    title: titleFrom(sentence, reader),
    sentences: ['그리운 마음을 담아 편지를 써요.', sentence, /보고 ?싶/.test(own) ? '늘 마음에 품고 있어요.' : MISSED],
  }

const inOwnWords: Rule = ({ isTold, isTheirs, isNews, sentence, reader, opening, word, close }) =>
  isTold &&
  !isTheirs && {
    title: titleFrom(sentence, reader),
    sentences: sentence.endsWith('편지를 써.')
      ? [sentence, word, close]
      : [
          opening,
          // "내일 엄마 생신이야. 주말에 갈게"
          isNews && /축하/.test(word) && !/축하/.test(sentence) ? word : '',
          sentence,
          close.includes(sentence) ? '' : close,
        ],
  }

/** Thanks and an apology are the same to the dead. */
const inMourning: Rule = ({ isTheirs, isLoss, matter }) =>
  (isTheirs ? ![THANKS, SORRY].includes(matter) : isLoss) && mourning(isTheirs)

const ofMemory: Rule = ({ matter, own, word, close }) => {
  const thing = own.replace(REQUEST, '').trim()
  return (
    matter === PLAIN &&
    MEMORY.test(TOPIC.test(own) ? thing : own) &&
    THING.test(thing) && {
      title: thing,
      sentences: [`${withObj(thing)} 생각하다가 편지를 써요.`, word, close],
    }
  )
}

const forReason: Rule = ({ matter, own, reader, word, close }) => {
  const reason = `${own} 편지를 써요.`
  return (
    matter === PLAIN &&
    REASON.test(own) &&
    !isAbout(own, reader) && { title: titleFrom(reason, reader), sentences: [reason, word, close] }
  )
}

const onTopic: Rule = ({ matter, own, word, close }) => {
  const [, topic] = TOPIC.exec(own) ?? []
  return (
    matter === PLAIN &&
    topic !== undefined && {
      title: `${topic} 이야기`,
      sentences: [`${topic} 이야기를 하고 싶어서 편지를 써요.`, word, close],
    }
  )
}

const onMatter = ({ matter, opening, word, close }: Heard): Letter => ({
  title: matter.title,
  sentences: [opening, word, close],
})

/** The first that fits is taken. Only requests get past the second, and what the dead needn't be told. */
const RULES = [toTheDead, inOwnWords, ofMemory, forReason, onTopic, inMourning]

/** What to write about a line that somebody has typed. */
export function letterAbout(typed: string, reader: Reader): Letter {
  const heard = hear(typed, reader)
  const { title, sentences } = RULES.map(rule => rule(heard)).find(Boolean) || onMatter(heard)
  return { title, sentences: sentences.filter(Boolean).map(sentence => sayTo(reader, sentence)) }
}

/** What is said on such a day each year: nothing that would be news. */
function matterOfDay(label: string, reader: Reader) {
  if (FOR_FOREBEARS.test(label) || isOfTheirParents(reader, label)) return REMEMBRANCE
  if (isPartner(reader) && /결혼|[은금]혼식/.test(label)) return WEDDING_DAY
  if (/[은금]혼식/.test(label)) return THEIR_WEDDING_DAY
  // A mother may be a widow.
  if (/결혼 ?기념|결혼.*주년/.test(label)) return isElder(reader) ? YEARLY : THEIR_WEDDING_DAY
  const isAnothers = isOfAnother(reader, label)
  // 수술 and 세례받은 날, noted with a doctor and a godmother, are the user's own.
  const isTheirs = !toWhom(reader, label)
  const fitting =
    isEvent(label) && isTheirs ? [...FEELINGS, ...OCCASIONS] : OCCASIONS.filter(({ isYearly }) => isYearly)
  const known = isAnothers ? undefined : fitting.find(({ about }) => about.test(label))
  if (known) return known
  if (FOR_A_FAVOUR.test(label)) return THANKS
  return YEARLY_JOY.about.test(label) && (isAnothers || isTheirs) ? YEARLY_JOY : YEARLY
}

/** For a day that is noted of somebody, and may be long ago. */
export function letterOnDay(label: string, reader: Reader): Letter {
  if (isHard(label)) return mourning(false, 1)
  const matter = asShared(matterOfDay(label, reader), reader)
  const isFeast = matter === YEARLY_JOY || namesFeast(label)
  const day = `${withObj(dayName(reader, label))} ${isFeast ? '맞아' : '기억하고 있어서'}`
  const isHonoured = toneTo(reader) !== 'casual' && /생신/.test(label)
  const said = saidOn(matter, reader).map(line => line.replace('{day}', () => day))
  return { title: matter.title, sentences: isHonoured ? said.map(line => line.replace('생일', '생신')) : said }
}

/** 선생님 뵙기, 점심 약속 */
const MEETING = /(뵙|만나|보)기$|만남$|약속$/

/** What to say of an event that has passed, among friends and to whom one speaks politely. */
const afterEvent = (event: string) =>
  MEETING.test(event)
    ? { casual: '만나서 참 좋았어.', polite: '뵐 수 있어서 참 좋았어요.' }
    : { casual: `${withTopicParticle(event)} 어땠어?`, polite: `${withTopicParticle(event)} 어떠셨어요?` }

/** About an event that has passed. */
export function letterAfter(event: string, reader: Reader) {
  const { title, sentences } = letterAbout('', reader)
  const opening = sayTo(reader, '그날이 마음에 남아 편지를 써요.')
  const word = afterEvent(event)[toneTo(reader) === 'casual' ? 'casual' : 'polite']
  return { title, sentences: [opening, word, ...sentences.slice(2)] }
}

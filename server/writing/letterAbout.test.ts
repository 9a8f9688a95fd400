/*
 * Pins the exact Korean sentences that a typed line or a noted day turns into, for readers who
 * differ in name, relation and tone. A line goes through letterAbout, which returns its sentences
 * already put in the reader's speech level, and the tests mostly compare one position: 0 for the
 * opening, 1 for the heart of the letter, 2 for the close. letterOnDay leaves the speech level to
 * its caller, so the last table runs its sentences through sayTo first. The readers below are
 * shared by the tests and not changed by them, so no test depends on another having run.
 */
import { AI_HELP_WRITE_EXAMPLES } from '@/data/examples/aiHelpExamples'
import { greetingTo } from '@/domain/people/names'
import { letterAbout } from './letterAbout'
import { letterOnDay } from './letterOnDay'
import { sayTo } from './reader'
import { isSaid } from './speechLevel'

/**
 * Casual here, yet the rows expect 요 for her: "생일 축하해 줘" becomes "생신 축하드려요." A casual tone alone
 * doesn't bring 반말 to a mother; compare MOTHER_BY_NAME. The const assertion keeps the tone a
 * literal type, where it would otherwise widen to string.
 */
const MOTHER = { name: '엄마', relation: '어머니', tone: 'casual' } as const
/**
 * The same relation and tone as MOTHER, but with isToneChosen the 반말 is meant: "나 취직했어" stays as
 * typed and doesn't turn to 저 or 요. She is still called 어머니 where a friend would be 너.
 */
const MOTHER_BY_NAME = { name: '김순자', relation: '어머니', tone: 'casual', isToneChosen: true } as const
/**
 * No tone is given, so these rows also pin what is used without one: endings in 요, as in "선생님 덕분에
 * 취직했어요."
 */
const TEACHER = { name: '정은주 선생님', relation: '은사님' }
const GRANDMOTHER = { name: '할머니', relation: '할머니' }
/**
 * Without a tone as well, but a pet is written to in 반말: "편지를 써." and not "편지를 써요."
 */
const DOG = { name: '초코', relation: '강아지' }
/**
 * The one reader with a formal tone, so endings in 니다 are tested through him alone: "회식 못 간다고
 * 정중하게" becomes "회식 못 갑니다."
 */
const BOSS = { name: '김 부장님', relation: '동료', tone: 'formal' } as const
/**
 * The relation 기타 says nothing of kinship, so only the name tells that she is an aunt. Her rows
 * expect 요 in spite of the casual tone.
 */
const AUNT = { name: '이모', relation: '기타', tone: 'casual' } as const
/**
 * The name ends in a consonant, so people type it with an added 이, as in 민준이. Rows that turn it
 * into 네 rely on that: "민준이 딸 돌잔치 못 가서 미안해" becomes "네 딸 돌잔치 못 가서 미안해."
 */
const FRIEND = { name: '민준', relation: '친구', tone: 'casual' } as const
/**
 * A husband and a wife share the relation 배우자 and differ only in the name, which is itself the
 * word people type for them. Both are called 당신: "남편이 보고 싶어" becomes "당신이 보고 싶어."
 */
const HUSBAND = { name: '남편', relation: '배우자', tone: 'casual' } as const
const WIFE = { name: '아내', relation: '배우자', tone: 'casual' } as const
const SON = { name: '하준', relation: '아들', tone: 'casual' } as const
/**
 * With isMissed the reader counts as dead even if the line doesn't say so: "명절 인사" brings
 * remembrance instead of good wishes for the holiday.
 */
const LATE_FATHER = { name: '아버지', relation: '아버지', isMissed: true }

// Each row holds its rule, the reader, the typed line and the second sentence expected. That
// position has no fixed role: letterAbout drops empty sentences, so it may be the word of the
// matter, a congratulation put before the user's own words, those words themselves, or even the
// close. Many names go on from the row above ("nor", "also", "but"), so a row put between two of
// them changes how the next one reads, though not its result.
test.each([
  ['a request becomes what it asks for', FRIEND, '입대하는 동생 응원', '낯선 곳에서도 너답게 잘 해낼 거야.'],
  ['so does one that ends like something said', FRIEND, '이사 축하한다고 전해 줘', '이사 축하해.'],
  ['what the user says stands in the letter', FRIEND, '김장 김치 잘 먹었어', '김장 김치 잘 먹었어.'],
  ['elders are spoken to with respect', MOTHER, '생일 축하해 줘', '생신 축하드려요.'],
  ['also in the words of the user', TEACHER, '연락 자주 못 드려서 미안해', '연락 자주 못 드려서 죄송해요.'],
  ['a mother noted by her name is no 너', MOTHER_BY_NAME, '감사 편지', '어머니가 있어서 든든했던 날이 참 많았어.'],
  ['what a mother has paid isn’t made humble', MOTHER, '학비 내 주신 거 감사해요', '학비 내 주신 거 감사해요.'],
  ['whoever speaks to her in 반말 is no 저', MOTHER_BY_NAME, '나 취직했어', '나 취직했어.'],
  ['a feeling counts before the occasion', FRIEND, '시험 떨어진 친구 위로', '애쓰지 않아도 괜찮으니까 오늘은 푹 쉬어.'],
  ['who tells of a new job isn’t congratulated on it', TEACHER, '선생님 덕분에 취직했어', '선생님 덕분에 취직했어요.'],
  ['one’s own trouble is told', FRIEND, '요즘 회사가 너무 힘들어', '요즘 회사가 너무 힘들어.'],
  ['what is to be passed on is said', FRIEND, '혼내서 미안하다고 말하고 싶어', '혼내서 미안해.'],
  ['who missed a funeral is sorry', FRIEND, '장례식에 못 가서 미안해', '장례식에 못 가서 미안해.'],
  ['a friend in mourning gets company', FRIEND, '아버지 돌아가신 친구 위로', '곁에서 마음을 나누고 싶어.'],
  ['an order to pass on is a request to an elder', MOTHER, '밥 잘 챙겨 먹으라고', '밥 잘 챙겨 드세요.'],
  ['each part of what is to be told is said', FRIEND, '김치 받았다고, 맛있었다고', '김치 받았어. 맛있었어.'],
  ['a title is no order', FRIEND, '네가 최고라고', '네가 있어서 참 좋아.'],
  ['what is typed stays, however it is put', SON, '휴가 나오면 뭐 먹고 싶니', '휴가 나오면 뭐 먹고 싶니?'],
  ['also with a call behind it', SON, '이제 다 컸네 우리 아들', '이제 다 컸네 우리 아들.'],
  ['but an event is none', SON, '내일 수학 시험', '준비한 만큼만 보여 주고 오면 돼.'],
  ['nor is what it was like', FRIEND, '같이 살던 자취방', '네가 있어서 참 좋아.'],
  ['what is typed may name the child', SON, '하준이가 웃으면 엄마도 행복해', '네가 웃으면 엄마도 행복해.'],
  ['an order may sound like one', FRIEND, '술 좀 줄이라고', '술 좀 줄여.'],
  [
    'the request itself is no part of the letter',
    GRANDMOTHER,
    '생일 축하 편지 써줘. 선물 보냈다고',
    '생신 축하드려요. 선물 보냈어요.',
  ],
  ['what tells of the reader stays out of it as well', FRIEND, '생일 축하 편지 써줘. 올해 서른이야', '생일 축하해.'],
  ['nor is one’s thanks for it', FRIEND, '축하 편지 써줘. 부탁해', '정말 축하해.'],
  ['who leaves is no patient', FRIEND, '이별 편지', '함께한 시간을 오래 기억할게.'],
  ['nor is who leaves a firm a stranger', TEACHER, '퇴사 인사', '함께 일하는 동안 참 든든했어요.'],
  ['children have a day of their own', FRIEND, '어린이날', '씩씩하게 자라 줘서 고마워.'],
  [
    'what is said about the reader isn’t said to them',
    FRIEND,
    '민준이 이혼했는데 힘내',
    '애쓰지 않아도 괜찮으니까 오늘은 푹 쉬어.',
  ],
  ['a friend isn’t taken for their dead father', FRIEND, '민준이 아버지 돌아가셨는데', '곁에서 마음을 나누고 싶어.'],
  [
    'who tells a friend that another one died writes to the living',
    FRIEND,
    '친구가 세상을 떠났어',
    '친구가 세상을 떠났어.',
  ],
  ['nor is a lost baby a new one', FRIEND, '아기 잃은 친구에게', '곁에서 마음을 나누고 싶어.'],
  ['one’s own news are told, not congratulated on', MOTHER, '임신했다고 알리기', '임신했어요.'],
  ['the dead are written to as such', FRIEND, '하늘나라에서 잘 지내니', '하늘나라에서 잘 지내니?'],
  ['a question gets its mark', FRIEND, '우리 언제 만나', '우리 언제 만나?'],
  ['what is told of the reader stays with the writer', FRIEND, '시험 망쳤다고 우는데 괜찮다고 해 주고 싶어', '괜찮아.'],
  ['a note without its end gets one', MOTHER, '전화 못 받아서 걱정됨', '전화 못 받아서 걱정돼요.'],
  ['a promise is kept as one', FRIEND, '같이 가 주겠다고', '같이 가 줄게.'],
  ['who asks for a favour asks', FRIEND, '결혼식 축사 부탁', '결혼식 축사를 부탁하고 싶어.'],
  [
    'a favour is thanked for, whatever it was',
    TEACHER,
    '수술해 주신 선생님께',
    '곁에 계셔서 든든했던 날이 참 많았어요.',
  ],
  ['what parents hear of a wedding is no congratulation', MOTHER, '결혼식 전날 부모님께', '요즘 어떻게 지내세요?'],
  ['nobody is congratulated on a baby they wait for', FRIEND, '아기 기다리는 친구에게', '네가 있어서 참 좋아.'],
  ['whoever reads it after one’s death is thanked', FRIEND, '내가 떠난 뒤 읽을 친구에게', '함께한 날들이 참 고마웠어.'],
  [
    'what is said of friends by name is theirs',
    FRIEND,
    '민준이 딸 돌잔치 못 가서 미안해',
    '네 딸 돌잔치 못 가서 미안해.',
  ],
  ['a name at the end is no part of it', MOTHER, '늦어서 미안해 엄마', '늦어서 죄송해요.'],
  ['a set phrase stays', TEACHER, '삼가 고인의 명복을 빕니다', '삼가 고인의 명복을 빕니다.'],
  ['a name may hold any sign', { ...FRIEND, name: '민수(회사 :)' }, '생일 축하해', '생일 축하해.'],
  ['a title is no move', TEACHER, '이사님께 새해 인사', '새해 복 많이 받으세요.'],
  ['nor is 제대로 a discharge', FRIEND, '제대로 인사 못 한 친구에게', '네가 있어서 참 좋아.'],
  [
    'a widow isn’t told of her own loss',
    AUNT,
    '이모부 돌아가시고 첫 명절인데 혼자 계실까봐',
    '이모부 돌아가시고 첫 명절인데 혼자 계실까봐 걱정돼요.',
  ],
  ['nobody says 네 of a friend’s father', FRIEND, '민준이 아버지 발인 못가서 미안하다고', '아버지 발인 못가서 미안해.'],
  ['who goes away orders nobody to', FRIEND, '출장 3일 다녀온다고', '출장 3일 다녀올게.'],
  [
    'no reason is invented for being sorry',
    MOTHER,
    '용돈 못 보내서 미안.. 다음달엔 꼭',
    '용돈 못 보내서 죄송해요. 다음달엔 꼭.',
  ],
  ['a dead dog isn’t wished well', DOG, '초코야 거기선 안아프지', '초코야 거기선 안아프지?'],
  ['nor thanked for being there', DOG, '초코 간지 벌써 1년', '그리운 마음을 담아 편지를 써.'],
  ['a wrong is named', MOTHER, '화내고 끊은거 사과', '화내고 끊은 거 죄송해요.'],
  ['what wasn’t done is a pity', FRIEND, '아빠가 바빠서 생일 못챙겨줘서', '아빠가 바빠서 생일 못챙겨줘서 미안해.'],
  ['a kindness is remembered', FRIEND, '첫월급 탔다고 내복 사온거', '첫월급 탔다고 내복 사온 거 자꾸 생각나.'],
  [
    'what one would like to know is asked',
    MOTHER,
    '여행 보내드리고싶은데 시간 되시는지',
    '여행 보내드리고싶은데 시간 되시는지 궁금해요.',
  ],
  ['a wish of one’s own is said', FRIEND, '헤어지자는 말 취소하고싶어', '헤어지자는 말 취소하고싶어.'],
  ['a favour is promised', FRIEND, '그냥 옆에 있어준다고', '그냥 옆에 있어줄게.'],
  ['but not that of others', FRIEND, '은행에서 대출 해준다고', '은행에서 대출 해준다.'],
  ['a letter for later is no farewell', FRIEND, '스무살 되면 읽을 편지', '그때의 너는 어떤 모습일지 궁금해.'],
  ['nobody is told that they have died', MOTHER, '엄마가 돌아가셨어', '그리운 마음을 담아 편지를 써요.'],
  ['nor that they died yesterday', MOTHER, '엄마가 어제 돌아가셨어', '그리운 마음을 담아 편지를 써요.'],
  ['be they noted by name', MOTHER_BY_NAME, '엄마가 돌아가셨어', '그리운 마음을 담아 편지를 써.'],
  ['or a husband', HUSBAND, '남편이 세상을 떠났어', '그리운 마음을 담아 편지를 써.'],
  ['nor of their own cancer', MOTHER, '엄마 암이래', '곁에서 마음을 나누고 싶어요.'],
  ['what was heard is asked first', FRIEND, '여자친구 생겼다며 집에 데려와', '여자친구 생겼다며? 집에 데려와.'],
  ['nor is what one won’t do', FRIEND, '빚보증은 못서준다고', '빚보증은 못서준다.'],
  ['nobody hears of their own illness', GRANDMOTHER, '치매 오셨는데 나 잊지 말라고', '저 잊지 마세요.'],
  ['what was typed in a hurry is said in full', FRIEND, '니 차에 토한거 ㅈㅅ', '니 차에 토한 거 미안해.'],
  ['one’s own illness is news', FRIEND, '나 암이래 근데 초기래', '나 암이래 근데 초기래.'],
  ['a kindness is thanked for', TEACHER, '수학 포기 안하게 해주셔서', '수학 포기 안하게 해주셔서 고마워요.'],
  ['but not one that wasn’t done', FRIEND, '생일 못챙겨줘서', '생일 못챙겨줘서 미안해.'],
  ['who will die soon leaves words behind', FRIEND, '시한부 판정을 받고 아내에게', '함께한 날들이 참 고마웠어.'],
  ['also when they only say so', FRIEND, '나 시한부래', '함께한 날들이 참 고마웠어.'],
  ['or tell what is to be done then', SON, '내가 죽거든 화장해라', '내가 죽거든 화장해라.'],
  ['but a friend who will gets company', FRIEND, '말기 암 친구에게', '곁에서 마음을 나누고 싶어.'],
  ['the dead are missed, however they died', FRIEND, '작년에 스스로 떠난 오빠에게', '그리운 마음을 담아 편지를 써.'],
  ['the wedding day of others is theirs', MOTHER, '결혼기념일', '결혼기념일 축하드려요.'],
  ['the dead are wished nothing that lies ahead', LATE_FATHER, '명절 인사', '그리운 마음을 담아 편지를 써요.'],
  ['but they are thanked', LATE_FATHER, '감사 편지', '곁에 계셔서 든든했던 날이 참 많았어요.'],
  ['and told what has happened since', LATE_FATHER, '엄마가 어제 돌아가셨어', '엄마가 어제 돌아가셨어요.'],
  ['and what one thinks of', LATE_FATHER, '함께 걷던 바다 이야기', '많이 보고 싶어요.'],
  ['whose mother has died is no widower', WIFE, '장모님 돌아가신 아내에게', '곁에서 마음을 나누고 싶어.'],
  ['who looks for a job has none yet', FRIEND, '취업 준비 응원', '지금까지 해 온 것만으로도 충분히 대단해.'],
  ['who is to be cheered on is', FRIEND, '월요일이 힘든 친구 응원', '지금까지 해 온 것만으로도 충분히 대단해.'],
  ['a test that is over needs no luck', SON, '수능 끝난 아들에게', '그동안 정말 애썼어.'],
  ['at school neither', SON, '기말고사 끝난 아들에게', '그동안 정말 애썼어.'],
  ['but one that is to come does', SON, '내일 기말고사 본대', '준비한 만큼만 보여 주고 오면 돼.'],
  ['a soldier is no longer about to leave', SON, '입대한 아들에게', '밥은 잘 먹고 잠은 잘 자?'],
  [
    'nobody congratulates his own wife on their child',
    WIFE,
    '출산한 아내에게',
    '당신이 있어서 든든했던 날이 참 많았어.',
  ],
  ['who is together counts the days', WIFE, '100일 축하', '당신이 곁에 있어서 하루하루가 즐거워.'],
  ['what one drinks isn’t forbidden', HUSBAND, '물 많이 마시라고', '물 많이 마셔.'],
  ['sentences without their marks get them', MOTHER, '시험 떨어졌어 미안해', '시험 떨어졌어요. 죄송해요.'],
  ['neither do those that end in a feeling', MOTHER, '생신 축하해 항상 고마워', '생신 축하해요. 항상 고마워요.'],
  ['nor in a promise', MOTHER, '주말에 갈게 사랑해', '주말에 갈게요. 사랑해요.'],
  ['but not one that somebody else has', FRIEND, '할머니가 고마워 하셨어', '할머니가 고마워 하셨어.'],
  ['and help is promised', FRIEND, '힘들다고 하면 도울게', '힘들다고 하면 도울게.'],
  ['but a feeling may go on', FRIEND, '축하해 준 사람들에게 고마워', '축하해 준 사람들에게 고마워.'],
  ['how it is to be said is no part of it', BOSS, '회식 못 간다고 정중하게', '회식 못 갑니다.'],
  ['a promise behind it is', MOTHER, '고맙다고 밥 살게', '고마워요. 밥 살게요.'],
  ['nor is whom it is for', FRIEND, '민준이에게 선물 잘 받았다고', '선물 잘 받았어.'],
  ['nor are all of them', {}, '팀원들에게 올해 수고 많았다고', '올해 수고 많았어요.'],
  ['who is missed hears it', FRIEND, '보고 싶다고', '함께 웃던 날들이 떠올라. 많이 보고 싶어.'],
  ['the end of a year brings its wish', FRIEND, '연말 인사', '새해 복 많이 받아.'],
  ['a director moves nowhere', BOSS, '이사 승진 축하', '승진 축하드립니다. 그동안 애쓰신 보람이 있네요.'],
  ['what is to be asked is', FRIEND, '아기 이름 뭐로 지었는지 물어봐줘', '아기 이름 뭐로 지었는지 궁금해.'],
  ['who works hard is told so', FRIEND, '늘 고생한다고', '늘 고생 많아.'],
  ['with respect', MOTHER, '수고한다고', '수고 많으세요.'],
  ['but not of somebody else', FRIEND, '아빠가 늘 고생한다고', '아빠가 늘 고생해.'],
  ['a child may grow', SON, '건강하게 자라라고', '건강하게 자라.'],
  ['news of a death get no cheer', FRIEND, '할머니가 어제 돌아가셨어', '할머니가 어제 돌아가셨어.'],
])('%s', (_, reader, line, sentence) => expect(letterAbout(line, reader).sentences[1]).toBe(sentence))

// Guards the examples against being mistaken for something to say: an example such as a bare kind
// of letter must lead to a letter, and not turn up in it word for word.
test('what the app gives as examples names a letter, and isn’t said in it', () => {
  // Compares whole sentences, so a line counts only if it stands alone with nothing but a full
  // stop added. FRIEND is used because 반말 leaves endings as typed; with TEACHER "취직했어" would
  // become "취직했어요." and the comparison would miss it.
  const isLeftAsTyped = (line: string) => letterAbout(line, FRIEND).sentences.includes(`${line}.`)
  // Examples that isSaid accepts may stay as they are. Comparing the filtered list with an empty
  // one, rather than checking a flag, makes a failure show the very lines that broke the rule.
  expect(AI_HELP_WRITE_EXAMPLES.filter(line => isLeftAsTyped(line) && !isSaid(line))).toEqual([])
})

// What has happened to the reader is told to the app. What one says to them stays.
test.each([
  [HUSBAND, '남편이 요즘 힘들어해', '애쓰지 않아도 괜찮으니까 오늘은 푹 쉬어.'],
  [HUSBAND, '남편이 다쳐서 입원했어', '얼른 낫기를 바라고 있어.'],
  [HUSBAND, '남편이 승진했어. 너무 자랑스러워', '승진 축하해. 그동안 애쓴 보람이 있네.'],
  [HUSBAND, '남편이 요즘 힘들어해. 힘내라고', '힘내.'],
  [HUSBAND, '친구 남편이 승진했대', '친구 남편이 승진했대.'],
  [HUSBAND, '남편이 보고 싶어', '당신이 보고 싶어.'],
  [HUSBAND, '어제 남편이랑 크게 싸웠어', '어제 크게 싸웠던 거 미안해.'],
  [FRIEND, '남편이랑 싸웠어', '남편이랑 싸웠어.'],
  [FRIEND, '엄마가 화를 냈어', '엄마가 화를 냈어.'],
  [FRIEND, '친구 아버지가 돌아가셨어', '곁에서 마음을 나누고 싶어.'],
  [FRIEND, '친구가 결혼식에 왔어', '친구가 결혼식에 왔어.'],
  [WIFE, '아내 생일이야', '생일 축하해.'],
  [MOTHER, '내일 엄마 생신이야', '생신 축하드려요.'],
  [MOTHER, '엄마가 넘어지셨어', '하루빨리 나으시기를 바라고 있어요.'],
  [MOTHER, '엄마한테 화를 냈어', '화를 냈던 거 죄송해요.'],
  [MOTHER, '내일 아빠 생신이야', '내일 아빠 생신이에요.'],
  [MOTHER, '엄마가 취직하셨어', '애쓰신 걸 알아서 더 기뻐요. 정말 축하드려요.'],
  [MOTHER, '엄마 동생이 결혼해', '엄마 동생이 결혼해요.'],
  [MOTHER, '엄마 내일 시험이야', '엄마 내일 시험이에요.'],
  [MOTHER, '엄마가 보고 싶어서 힘들어', '엄마가 보고 싶어서 힘들어요.'],
  [MOTHER, '엄마가 병원에 데려다줬어', '엄마가 병원에 데려다줬어요.'],
  [SON, '엄마가 내일 수술해', '엄마가 내일 수술해.'],
  [TEACHER, '선생님 아이가 아파요', '선생님 아이가 아파요.'],
  // Nobody is named, or without a particle.
  [FRIEND, '입원했대', '얼른 낫기를 바라고 있어.'],
  [FRIEND, '집들이 초대', '집들이에 초대하고 싶어.'],
  [FRIEND, '지훈이 결혼한대', '지훈이 결혼한대.'],
  [FRIEND, '아버지 돌아가셨대', '곁에서 마음을 나누고 싶어.'],
  [FRIEND, '친구가 시험에 붙었어', '그동안 정말 애썼어. 축하해.'],
  [HUSBAND, '남편 승진했어', '승진 축하해. 그동안 애쓴 보람이 있네.'],
  [HUSBAND, '남편 고생했어', '남편 고생했어.'],
  [HUSBAND, '시어머니 입원하셨대', '시어머니 입원하셨대.'],
  [MOTHER, '무릎 수술하셨어', '하루빨리 나으시기를 바라고 있어요.'],
  [MOTHER, '할머니 다치셨어', '할머니 다치셨어요.'],
])('%j: %s', (reader, line, sentence) => expect(letterAbout(line, reader).sentences[1]).toBe(sentence))

// The third sentence is the close here, since no congratulation is put in before it; one would
// push the close to the fourth place. The father belongs to the writer, so the teacher is thanked
// for listening or promised more news, and not wished a recovery.
test.each([
  ['아빠가 아프다고', '들어 주셔서 고마워요.'],
  ['아빠가 암이래요', '마음이 조금 가라앉으면 다시 말씀드릴게요.'],
])('whoever hears of somebody’s father isn’t consoled: %s', (line, close) =>
  expect(letterAbout(line, TEACHER).sentences[2]).toBe(close),
)

// The opening follows from the matter, so this table tests whose trouble it is. matterOf returns
// 'confided' only if something is said and the trouble is the writer's: "엄마 나 요즘 너무 힘들어" opens
// with something to confide, while "엄마 힘들지" has the same 힘들 and opens with care for her. A death
// is looked at before any trouble, so "아빠 돌아가셔서 힘드시죠" gets neither opening. In the last row 애도 is
// a child with a particle, though it is spelled like the word for mourning.
test.each([
  ['엄마 나 요즘 너무 힘들어', '털어놓고 싶은 이야기가 있어서 편지를 써요.'],
  ['엄마 힘들지', '마음이 쓰여서 편지를 써요.'],
  ['힘들 때는 전화해', '마음이 쓰여서 편지를 써요.'],
  ['독감이라며 약 먹고 자라', '마음이 쓰여서 편지를 써요.'],
  ['첫 명절이라 힘들텐데 밥먹자고', '마음이 쓰여서 편지를 써요.'],
  ['감기 걸려서 내일 못 가', '털어놓고 싶은 이야기가 있어서 편지를 써요.'],
  ['내 생일인데 엄마가 고생했지', '문득 생각이 나서 편지를 써요.'],
  ['일주일 집 비우는데 화분에 물 좀 부탁해', '부탁드릴 것이 있어서 편지를 써요.'],
  ['새해 복 많이 받으세요', '새해 인사를 드리고 싶어서 편지를 써요.'],
  ['아빠 돌아가셔서 힘드시죠', '꼭 하고 싶은 말이 있어서 편지를 써요.'],
  ['위로의 말씀을 드린다고', '마음이 쓰여서 편지를 써요.'],
  ['삼가 조의를 표한다고', '마음이 쓰여서 편지를 써요.'],
  ['우리 애도 많이 컸다고', '문득 생각이 나서 편지를 써요.'],
])('a letter begins as what is said in it: %s', (line, opening) =>
  expect(letterAbout(line, MOTHER).sentences[0]).toBe(opening),
)

// Only the dog is dead here, so only its letter opens with longing. The questions about a funeral
// go to the living. In the last row the wedding is the writer's: matterOf takes an occasion
// together with the user's own words only if it is the reader's, so the line falls through to the
// plain opening.
test.each([
  [DOG, '초코야 무지개다리 잘건넜어?', '그리운 마음을 담아 편지를 써.'],
  [FRIEND, '장례는 잘 치렀어?', '꼭 하고 싶은 말이 있어서 편지를 써.'],
  [FRIEND, '장례식장 어디야', '꼭 하고 싶은 말이 있어서 편지를 써.'],
  [FRIEND, '사십구재 지났는데 좀 어떠냐고', '네 생각이 많이 나서 편지를 써.'],
  [FRIEND, '다음 달에 결혼해 꼭 와줘', '문득 네 생각이 나서 편지를 써.'],
])('%j hears no news of their loss, nor good wishes for the writer’s day: %s', (reader, line, opening) =>
  expect(letterAbout(line, reader).sentences[0]).toBe(opening),
)

// Looks for the words anywhere, as a congratulation may stand before them. What is said is one
// entry of the list even if it holds two sentences, so the first row must match "여보 생일 축하해. 미역국
// 맛있게 먹어줘." as a whole. The rows also show what becomes of the reader's name: 하준이가 turns into 네가,
// 팀장님이 stays, and 부장님께 is left out.
test.each([
  [WIFE, '여보 생일 축하해 미역국 맛있게 먹어줘', '여보 생일 축하해. 미역국 맛있게 먹어줘.'],
  [LATE_FATHER, '지금이라도 미안하다고 하고 싶어', '지금이라도 죄송해요.'],
  [BOSS, '수술하셨다는데 몸은 어떠십니까', '수술하셨다는데 몸은 어떠십니까?'],
  [SON, '아빠는 하준이가 자랑스러워', '아빠는 네가 자랑스러워.'],
  [{ name: '팀장님', relation: '동료' }, '팀장님이 좋아하시는 커피 사 갈게요', '팀장님이 좋아하시는 커피 사 갈게요.'],
  [BOSS, '부장님께 밥 한번 대접하고 싶다고', '밥 한번 대접하고 싶습니다.'],
])('%j reads the words of the user: %s', (reader, line, said) =>
  expect(letterAbout(line, reader).sentences).toContain(said),
)

// 힘들지 asks the reader, where 힘들어 would tell of oneself. Taken for the writer's own trouble, the
// line would open as something to confide.
test('who asks how hard it is doesn’t speak of themselves', () =>
  expect(letterAbout('초코가 떠나서 얼마나 힘들지', FRIEND).sentences[0]).toBe('마음이 쓰여서 편지를 써.'))

// The line holds no 미안, yet the opening is one of regret. Comparing the whole list also shows that
// "싸운 친구와" is left out, since it describes the reader, and that nothing else is added.
test('who wants to make up is sorry', () =>
  expect(letterAbout('싸운 친구와 화해하고 싶어', FRIEND).sentences).toEqual([
    '내내 마음에 걸려서 편지를 써.',
    '화해하고 싶어.',
    '내 마음이 조금이라도 전해지면 좋겠어.',
  ]))

// Each line names something that could decide the letter by itself: a funeral, a birthday, an
// operation. matterOf checks for words that end in thanks before it looks at trouble and occasion;
// with that check moved below them, the operation could bring wishes for recovery.
test.each(['장례식에 와 줘서 고마워', '생일 축하해 줘서 고마워', '수술 잘 견뎌 줘서 고마워'])(
  '%s is thanks, whatever the occasion',
  line => expect(letterAbout(line, FRIEND).sentences[0]).toBe('고마운 마음을 꼭 전하고 싶어서 편지를 써.'),
)

// 떠나다 is also said of dying, as in "세상을 떠났어". The country tells the two apart, and nothing else is
// asked for, so the plain opening is left.
test('who leaves for another country isn’t mourned', () =>
  expect(letterAbout('아들이 미국으로 떠나요', MOTHER).sentences[0]).toBe('문득 생각이 나서 편지를 써요.'))

// This death is neither fresh news nor the reader's own, which ON_DEATH turns into 'grief' once
// something is said. 못했네 isn't taken as an apology, which would have come first. The word of the
// matter is dropped because it holds no congratulation, so three sentences remain: opening, the
// user's words, close.
test('condolence that comes late is no news', () =>
  expect(letterAbout('어머니 돌아가시고 연락도 못했네', FRIEND).sentences).toEqual([
    '꼭 하고 싶은 말이 있어서 편지를 써.',
    '어머니 돌아가시고 연락도 못했네.',
    '곁에서 마음을 나누고 싶어.',
  ]))

// A line that ends in a reason is completed with "편지를 써" and takes the place of the opening, so
// the letter doesn't give two reasons for being written. letterAbout looks for that ending before
// sayTo runs, which is why it checks for 써 though the teacher reads 써요. The title isn't compared
// here.
test('so does any other reason', () =>
  expect(letterAbout('애 전학가게 돼서 인사드리려고', TEACHER)).toMatchObject({
    sentences: ['애 전학가게 돼서 인사드리려고 편지를 써요.', '요즘 어떻게 지내세요?', '늘 건강하시면 좋겠어요.'],
  }))

// The same path in 반말. 아들도 stays as typed even though the reader is the son.
test('and what one has to tell', () =>
  expect(letterAbout('서류를 썼는데 아들도 알아야 돼서', SON).sentences[0]).toBe(
    '서류를 썼는데 아들도 알아야 돼서 편지를 써.',
  ))

// 생각나서 already names the feeling, so the line only needs "편지를 써요" behind it. Compare "첫월급 탔다고 내복
// 사온거" above, which names none and gets "자꾸 생각나" added.
test('a feeling that is reason enough begins the letter', () =>
  expect(letterAbout('어릴때 도시락 싸주던거 생각나서', MOTHER).sentences).toEqual([
    '어릴때 도시락 싸주던거 생각나서 편지를 써요.',
    '요즘 어떻게 지내세요?',
    '늘 건강하시면 좋겠어요.',
  ]))

// With a topic, nothing said and a plain matter, the opening is built from the topic: 집 ends in a
// consonant, so withObj gives 집을. For the dead the same branch leaves the middle sentence out,
// which moves the close up: "함께 걷던 바다 이야기" to LATE_FATHER has "많이 보고 싶어요." in second place.
test('a thing without a matter is what one thought of', () => {
  // The only title compared in these tests. It is the topic without 이야기, where other letters take
  // theirs from the matter or from what is said.
  expect(letterAbout('어릴 때 살던 집 이야기', TEACHER)).toMatchObject({
    title: '어릴 때 살던 집',
    sentences: ['어릴 때 살던 집을 생각하다가 편지를 써요.', '요즘 어떻게 지내세요?', '늘 건강하시면 좋겠어요.'],
  })
})

// A family name is dropped before a friend, and 이 is added after a consonant: 박지민 becomes 지민이에게,
// but 유나 just 유나에게. 이쁜이 and 도토리 begin like family names and must stay whole. The tone is casual
// throughout, and 김 대리님 still gets 께.
test.each([
  ['박지민', '친구', '지민이에게'],
  ['유나', '딸', '유나에게'],
  ['이쁜이', '딸', '이쁜이에게'],
  ['도토리', '강아지', '도토리에게'],
  ['큰누나', '누나', '큰누나에게'],
  ['김 대리님', '동료', '김 대리님께'],
])('%s, %s, is greeted with %s', (name, relation, greeting) =>
  expect(greetingTo({ name, relation, tone: 'casual' })).toBe(greeting),
)

// It comes back each year, and may be long ago.
test.each([
  ['민준', '친구', '개업일', '개업일을 맞아 편지를 써.', '진심으로 축하해.'],
  ['김민지', '동료', '입사일', '입사일을 맞아 편지를 써요.', '진심으로 축하드려요.'],
  ['서윤', '딸', '백일', '백일을 맞아 편지를 써.', '진심으로 축하해.'],
  ['준호엄마', '친구', '준호 돌', '준호 돌을 맞아 편지를 써.', '진심으로 축하해.'],
  ['누나', '누나', '이민 간 날', '이민 간 날을 기억하고 있어서 편지를 써.', '누나가 있어서 참 좋아.'],
  ['한별이 아빠', '배우자', '처음 만난 날', '처음 만난 날을 기억하고 있어서 편지를 써.', '당신이 있어서 참 좋아.'],
  ['김정호', '은사님', '졸업식', '졸업식을 맞아 편지를 써요.', '늘 고마운 마음이에요.'],
  ['엄마', '어머니', '추석 차례', '함께한 날들을 하나씩 떠올려 보고 있어요.', '고마운 마음을 담아 편지를 써요.'],
  ['지은', '여동생', '출산 예정일', '곧 아기를 만날 네 생각이 나서 편지를 써.', '순산하길 마음 다해 빌게.'],
  ['엄마', '어머니', '무릎 수술', '마음이 쓰여서 편지를 써요.', '하루빨리 나으시기를 바라고 있어요.'],
  ['김 원장님', '기타', '수술', '수술 날을 기억하고 있어서 편지를 써요.', '늘 고마운 마음이에요.'],
  ['지우', '친구', '유산한 날', '어떤 날인지 잘 알고 있어서 편지를 써.', '아무 말 없이 곁에 있고 싶어.'],
  ['민준', '연인', '결혼식', '고마운 마음을 꼭 전하고 싶어서 편지를 써.', '네가 있어서 든든했던 날이 참 많았어.'],
  ['언니', '언니', '결혼기념일', '좋은 날을 그냥 지나칠 수 없어서 편지를 써.', '결혼기념일 축하해.'],
  ['엄마', '어머니', '결혼기념일', '결혼기념일을 맞아 편지를 써요.', '늘 고마운 마음이에요.'], // she may be a widow
  ['남편', '배우자', '제사', '함께한 날들을 하나씩 떠올려 보고 있어.', '고마운 마음을 담아 편지를 써.'],
] as const)('%s, %s, on "%s"', (name, relation, day, opening, word) => {
  // The relation decides what the same day means: 결혼식 with a partner brings thanks, 결혼기념일 with a
  // sister a congratulation, and with a mother only a grateful word. The casual tone is passed for
  // everybody, so the endings in 요 come from the relation.
  const { sentences } = letterOnDay(day, { name, relation, tone: 'casual' })
  // letterOnDay returns sentences that aren't fitted to the reader yet, unlike letterAbout, so
  // whoever uses them has to do this step once. Without it the rows that expect 반말 would be
  // compared with sentences in another speech level.
  const said = sentences.map(sentence => sayTo({ name, relation, tone: 'casual' }, sentence))
  // Only the opening and the word are compared, so a change to the close of a day's letter isn't
  // noticed here.
  expect(said.slice(0, 2)).toEqual([opening, word])
})

/**
 * Lists the faces in which letters can be set and finds one by its id. Each face passes through
 * one of two builders, which add the licence and tell built-in faces from those to be fetched; for
 * the latter, the file names are made from the id as well. The two built-in faces and the
 * downloadable ones are then joined into one list, which the lookup searches from the front. The
 * builders run while the module loads, so they and the licence must stand above the faces.
 */
export const LETTER_FONT_GROUPS = ['명조', '고딕', '손글씨'] as const
/**
 * The built-in default takes its id from here, so this id and the face that stands in for unknown
 * ones cannot drift apart.
 */
export const DEFAULT_LETTER_FONT = 'maruburi'
export const LETTER_FONT_SAMPLE = '벨루 - 다시, 편지로'

/**
 * Both builders put this on every face, and the licence files are named after it too, so a face
 * under other terms cannot go through them as they are.
 */
const LICENSE = 'SIL OFL 1.1'

type Face = {
  /**
   * Must be unique, as the lookup returns the first match. For a downloadable face it also names
   * the files: song-myung leads to song-myung-v1.ttf and licenses/song-myung-OFL.txt, so a new id
   * needs both files under new names.
   */
  id: string
  /**
   * Taken from the list of groups above, so a group added there is allowed here at once.
   */
  group: (typeof LETTER_FONT_GROUPS)[number]
  name: string
  /**
   * Finer than the group: 손글씨 as a group takes in pen, brush, hand and doodle styles, while the
   * other two groups have one kind each.
   */
  kind: '명조' | '고딕' | '필기체' | '붓글씨' | '손글씨' | '낙서체'
  note: string
  /** What text styles call it. */
  family: string
  /** Faces differ in how much of their size they fill. */
  sizeScale?: number
  /**
   * Below zero draws the letters closer together. The printed faces here go from -0.4 to -1, apart
   * from the default, which sets none; the handwritten ones stay at 0.
   */
  letterSpacing?: number
  /** Its maker; a Latin name may stand before, set off by " · ". */
  credit: string
}

/** A face that is fetched from the service. A file of any other size than `bytes` is not whole. */
export type DownloadableFont = Face & {
  /**
   * Tells the two sorts of face apart for the compiler: once it is known to be false, the file,
   * version and size can be read.
   */
  builtin: false
  license: string
  file: string
  /**
   * 1 unless the face says otherwise. The builder takes it out before it spreads the rest of the
   * face, so the spread at the end cannot undo that default.
   */
  version: number
  /**
   * The exact size of the file named above. When the file is replaced, change this together with
   * the version, or a complete download will count as broken.
   */
  bytes: number
  licenseFile: string
}

/** A face in which letters can be read. */
export type LetterFont = (Face & { builtin: true; license: string }) | DownloadableFont

/**
 * The flag and the licence come after the spread, so they hold whatever the face brings.
 */
const builtin = (face: Face): LetterFont => ({ ...face, builtin: true, license: LICENSE })

/** A new version needs a new name, since browsers keep what they have fetched by the old one. */
const downloadable = ({ version = 1, ...face }: Face & { bytes: number; version?: number }): DownloadableFont => ({
  builtin: false,
  license: LICENSE,
  file: `${face.id}-v${version}.ttf`,
  version,
  licenseFile: `licenses/${face.id}-OFL.txt`,
  ...face,
})

/**
 * Has a name of its own because the lookup falls back on it, which is why that never returns
 * undefined. It sets neither scale nor spacing, so it is the measure for the other faces.
 */
const MARUBURI = builtin({
  id: DEFAULT_LETTER_FONT,
  group: '명조',
  name: '마루부리',
  kind: '명조',
  note: '기본 서체예요',
  family: 'MaruBuri-Regular',
  credit: '네이버 마루부리',
})

/**
 * Where the scale multiplies the text size, 20 becomes 22 in this face.
 */
const PRETENDARD = builtin({
  id: 'pretendard',
  group: '고딕',
  name: '프리텐다드',
  kind: '고딕',
  note: '또렷하고 깔끔해요',
  family: 'Pretendard-Medium',
  sizeScale: 1.1,
  letterSpacing: -0.6,
  credit: 'Pretendard · Kil Hyung-jin',
})

/**
 * The order is kept in the full list, after the two built-in faces. Handwritten faces are scaled
 * by 1.15 to 1.5, the printed ones by 1.05 to 1.15 at most. A new entry needs the exact size of
 * its file, and a version only when it is not the first.
 */
export const DOWNLOADABLE_FONTS: readonly DownloadableFont[] = [
  downloadable({
    id: 'nanum-myeongjo',
    group: '명조',
    name: '나눔명조',
    kind: '명조',
    note: '가장 단정하고 무난한 명조예요',
    family: 'NanumMyeongjo-Regular',
    bytes: 3_058_408,
    sizeScale: 1.05,
    letterSpacing: -1,
    credit: '네이버 나눔명조',
  }),
  downloadable({
    id: 'song-myung',
    group: '명조',
    name: '송명',
    kind: '명조',
    note: '차분하고 고전적인 글씨예요',
    family: 'SongMyung-Regular',
    bytes: 1_177_320,
    sizeScale: 1.05,
    letterSpacing: -1,
    credit: 'Song Myung · Song Myung Project Authors',
  }),
  downloadable({
    id: 'hahmlet',
    group: '명조',
    name: '함렛',
    kind: '명조',
    note: '산뜻하고 현대적인 세리프예요',
    family: 'Hahmlet-Regular',
    bytes: 1_211_464,
    sizeScale: 1.05,
    letterSpacing: -0.8,
    credit: 'Hahmlet · Hahmlet Project Authors',
  }),
  downloadable({
    id: 'gowun-dodum',
    group: '고딕',
    name: '고운돋움',
    kind: '고딕',
    note: '부드럽고 따뜻한 고딕이에요',
    family: 'GowunDodum-Regular',
    bytes: 2_559_888,
    sizeScale: 1.15,
    letterSpacing: -0.6,
    credit: 'Gowun Dodum · Gowun Dodum Project Authors',
  }),
  downloadable({
    id: 'jua',
    group: '고딕',
    name: '주아',
    kind: '고딕',
    note: '둥글고 귀여운 글씨예요',
    family: 'Jua-Regular',
    bytes: 1_331_488,
    sizeScale: 1.05,
    letterSpacing: -0.4,
    credit: 'Jua · Jua Project Authors',
  }),
  downloadable({
    id: 'nanum-pen-script',
    group: '손글씨',
    name: '나눔 펜 글씨',
    kind: '필기체',
    note: '펜으로 쓴 듯 가볍게 흘려 써요',
    family: 'NanumPenScript-Regular',
    bytes: 3_201_664,
    sizeScale: 1.5,
    letterSpacing: 0,
    credit: '네이버 나눔손글씨 펜',
  }),
  downloadable({
    id: 'nanum-brush-script',
    group: '손글씨',
    name: '나눔 붓 글씨',
    kind: '붓글씨',
    note: '붓으로 힘 있게 쓴 글씨예요',
    family: 'NanumBrushScript-Regular',
    bytes: 3_564_804,
    // The first file left Hanja blank.
    version: 2,
    sizeScale: 1.35,
    letterSpacing: 0,
    credit: '네이버 나눔손글씨 붓',
  }),
  downloadable({
    id: 'gaegu',
    group: '손글씨',
    name: '개구',
    kind: '손글씨',
    note: '둥글고 귀여운 손글씨예요',
    family: 'Gaegu-Regular',
    bytes: 1_687_592,
    sizeScale: 1.25,
    letterSpacing: 0,
    credit: 'Gaegu · Gaegu Project Authors',
  }),
  downloadable({
    id: 'hi-melody',
    group: '손글씨',
    name: '하이멜로디',
    kind: '손글씨',
    note: '리듬감 있게 통통 튀는 글씨예요',
    family: 'HiMelody-Regular',
    bytes: 2_290_764,
    sizeScale: 1.25,
    letterSpacing: 0,
    credit: 'Hi Melody · YoonDesign',
  }),
  downloadable({
    id: 'gamja-flower',
    group: '손글씨',
    name: '감자꽃',
    kind: '손글씨',
    note: '정감 있고 장식이 살짝 있는 글씨예요',
    family: 'GamjaFlower-Regular',
    bytes: 2_267_248,
    sizeScale: 1.25,
    letterSpacing: 0,
    credit: 'Gamja Flower · YoonDesign',
  }),
  downloadable({
    id: 'east-sea-dokdo',
    group: '손글씨',
    name: '동해 독도',
    kind: '붓글씨',
    note: '거칠게 쓴 붓 손글씨예요',
    family: 'EastSeaDokdo-Regular',
    bytes: 3_015_416,
    sizeScale: 1.45,
    letterSpacing: 0,
    credit: 'East Sea Dokdo · YoonDesign',
  }),
  downloadable({
    id: 'poor-story',
    group: '손글씨',
    name: '푸어스토리',
    kind: '낙서체',
    note: '소박하게 끄적인 낙서체예요',
    family: 'PoorStory-Regular',
    bytes: 708_636,
    sizeScale: 1.2,
    letterSpacing: 0,
    credit: 'Poor Story · YoonDesign',
  }),
  downloadable({
    id: 'single-day',
    group: '손글씨',
    name: '싱글데이',
    kind: '손글씨',
    note: '발랄하고 경쾌한 손글씨예요',
    family: 'SingleDay-Regular',
    bytes: 348_392,
    sizeScale: 1.15,
    letterSpacing: 0,
    credit: 'Single Day · DXKorea',
  }),
  downloadable({
    id: 'yeon-sung',
    group: '손글씨',
    name: '연성',
    kind: '필기체',
    note: '둥글고 편안한 필기체예요',
    family: 'YeonSung-Regular',
    bytes: 1_619_860,
    sizeScale: 1.2,
    letterSpacing: 0,
    credit: 'Yeon Sung · BM YEONSUNG Project Authors',
  }),
  downloadable({
    id: 'cute-font',
    group: '손글씨',
    name: '귀여운폰트',
    kind: '손글씨',
    note: '귀엽고 둥근 글씨예요',
    family: 'CuteFont-Regular',
    bytes: 598_672,
    sizeScale: 1.45,
    letterSpacing: 0,
    credit: 'Cute Font · Cute Font Project Authors',
  }),
  downloadable({
    id: 'kirang-haerang',
    group: '손글씨',
    name: '기랑해랑',
    kind: '붓글씨',
    note: '개성이 강한 붓 글씨예요',
    family: 'KirangHaerang-Regular',
    bytes: 3_238_764,
    sizeScale: 1.25,
    letterSpacing: 0,
    credit: 'Kirang Haerang · Kirang Haerang Project Authors',
  }),
]

/** Within a group, in the order in which they are offered. */
export const LETTER_FONTS: readonly LetterFont[] = [MARUBURI, PRETENDARD, ...DOWNLOADABLE_FONTS]

/** The default face stands in for any that is unknown. */
export const letterFontById = (id?: string | null): LetterFont => LETTER_FONTS.find(font => font.id === id) ?? MARUBURI

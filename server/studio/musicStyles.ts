/*
 * Holds the table that gives each style of music its tempo, key, bar length and look. The composer
 * takes the rhythm and key from an entry, and the finished letter gets its mood. The keys of the
 * table also serve as the list of names an order may use. `satisfies` makes the compiler ask for
 * an entry for each `MusicStyleName` while the keys keep their exact names.
 */
import type { MusicStyleName } from '@/data/music/musicGenres'
import type { MusicMood } from '@/domain/records/letters/media'

export type MusicStyle = {
  mood: MusicMood
  beatsPerMinute: number
  isMinor: boolean
  beatsPerBar: number
}

/**
 * Turns one compact row into a style. Keywords and colours are split at single spaces, so a phrase
 * becomes several keywords: '비 오는 창가' gives three. For ballad the result is two keywords, three
 * colours, 76 beats per minute, minor, and 4 beats to the bar by default. Waltz has to spell out
 * 'major' because its bar of 3 comes after the key in the list of parameters.
 */
const style = (
  keywords: string,
  form: MusicMood['form'],
  colors: string,
  beatsPerMinute: number,
  key: 'major' | 'minor' = 'major',
  beatsPerBar = 4,
): MusicStyle => ({
  mood: { keywords: keywords.split(' '), colors: colors.split(' '), form },
  beatsPerMinute,
  isMinor: key === 'minor',
  beatsPerBar,
})

/** How a song of each genre sounds and looks. */
export const MUSIC_STYLES = {
  ballad: style('잔잔한 그리운', 'dusk', '#1E2440 #5A4B82 #B07A9E', 76, 'minor'),
  acoustic: style('따뜻한 소박한', 'glow', '#2C2418 #8A6235 #C99A5B', 92),
  indie: style('담백한 산책하는', 'ribbon', '#1F2E2B #4D7C6B #C7A15A', 100),
  pop: style('환한 설레는', 'aurora', '#241B3A #B0467C #4C7BD9', 112),
  electropop: style('반짝이는 들뜬', 'ribbon', '#14163A #7A3FD0 #2FA6C9', 120),
  citypop: style('도시의 밤', 'dusk', '#151C3D #C0507F #E08F5A', 108),
  rnb: style('부드러운 나른한', 'aurora', '#1D1630 #6B3F8F #A2567A', 84, 'minor'),
  soul: style('깊은 진한', 'glow', '#2A1620 #8F3B4A #C67A3E', 88, 'minor'),
  jazz: style('여유로운 밤', 'dusk', '#161A2B #4A4F8C #B98B4E', 104),
  bossa: style('바닷바람 한낮', 'aurora', '#10302E #2F8C82 #D9B25F', 116),
  lofi: style('포근한 느린', 'glow', '#232034 #5E5A8A #9C7A86', 74, 'minor'),
  hiphop: style('당당한 묵직한', 'ribbon', '#1A1A22 #7A4B2E #C2923A', 90, 'minor'),
  oldschool: style('신나는 골목', 'ribbon', '#1F1B14 #A3542C #D6A736', 98),
  jazzhop: style('느긋한 커피', 'dusk', '#20191A #7B4F3A #6A7F8F', 88),
  lofihop: style('비 오는 창가', 'glow', '#1B2230 #4B6286 #8A7396', 78, 'minor'),
  melodicrap: style('솔직한 먹먹한', 'aurora', '#1A1730 #5B4AA0 #A0588C', 84, 'minor'),
  trap: style('날 선 어두운', 'ribbon', '#15131C #5A2E6E #8C3650', 70, 'minor'),
  acoustichop: style('편안한 이야기', 'glow', '#241E18 #7F6238 #5F8A72', 90),
  rap: style('또렷한 힘 있는', 'ribbon', '#17191F #8A3E36 #C7833C', 94, 'minor'),
  rock: style('뜨거운 달리는', 'ribbon', '#201318 #A5363C #D0743A', 128, 'minor'),
  poprock: style('시원한 맑은', 'aurora', '#152338 #3F78BF #D98A4B', 122),
  blues: style('쓸쓸한 짙은', 'dusk', '#121C30 #2F568F #6B5C94', 80, 'minor'),
  gospel: style('벅찬 함께하는', 'glow', '#2B2010 #B07F2C #D9B45A', 86),
  waltz: style('빙그르르 꿈꾸는', 'aurora', '#261C38 #8C66B0 #D391A8', 132, 'major', 3),
  trot: style('흥겨운 구수한', 'ribbon', '#2B141C #B8405A #DBA040', 118, 'minor'),
  trotballad: style('애틋한 굽이진', 'dusk', '#24182C #81467A #C57C62', 78, 'minor'),
  trotdance: style('어깨춤 신명 나는', 'ribbon', '#2A1230 #C23F86 #E0A23A', 130),
  classical: style('고요한 우아한', 'dusk', '#1A1F2E #56618C #B9A27A', 84),
  christmas: style('눈 내리는 종소리', 'glow', '#16281F #A6333A #D9B45A', 112),
} satisfies Record<MusicStyleName, MusicStyle>

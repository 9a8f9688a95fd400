/** The genre by which the service chooses. */
export const AUTO_GENRE = 'auto'

/** What a music letter may sound like, in the order of the chips. The app sends only the keys. */
export const MUSIC_GENRES = [
  { key: AUTO_GENRE, label: '추천' },
  { key: 'ballad', label: '발라드' },
  { key: 'acoustic', label: '어쿠스틱' },
  { key: 'indie', label: '인디' },
  { key: 'pop', label: '팝' },
  { key: 'electropop', label: '일렉트로팝' },
  { key: 'citypop', label: '시티팝' },
  { key: 'rnb', label: 'R&B' },
  { key: 'soul', label: '소울' },
  { key: 'jazz', label: '재즈' },
  { key: 'bossa', label: '보사노바' },
  { key: 'lofi', label: '로파이' },
  { key: 'hiphop', label: '힙합' },
  { key: 'oldschool', label: '올드스쿨' },
  { key: 'jazzhop', label: '재지 힙합' },
  { key: 'lofihop', label: '로파이 힙합' },
  { key: 'melodicrap', label: '멜로딕 랩' },
  { key: 'trap', label: '트랩' },
  { key: 'acoustichop', label: '어쿠스틱 힙합' },
  { key: 'rap', label: '랩' },
  { key: 'rock', label: '록' },
  { key: 'poprock', label: '팝록' },
  { key: 'blues', label: '블루스' },
  { key: 'gospel', label: '가스펠' },
  { key: 'waltz', label: '왈츠' },
  { key: 'trot', label: '트로트' },
  { key: 'trotballad', label: '트로트 발라드' },
  { key: 'trotdance', label: '댄스 트로트' },
  { key: 'classical', label: '클래식' },
] as const

/** Styles for a season, offered each year from one day to another of the Korean calendar, both included. */
export const MUSIC_EVENT_CHIPS = [
  {
    key: 'christmas',
    label: '크리스마스',
    from: [11, 20],
    to: [12, 31],
    color: '#E50C0C',
    textColor: '#FFFFFF',
    snow: true,
    toast: '크리스마스 캐롤 풍으로 만들어 드려요',
  },
] as const

export type MusicGenre = (typeof MUSIC_GENRES)[number]
export type MusicEventChip = (typeof MUSIC_EVENT_CHIPS)[number]

/** What a song can be asked to be: every genre and event, but not the service's own choice. */
export type MusicStyleName = Exclude<MusicGenre['key'], typeof AUTO_GENRE> | MusicEventChip['key']

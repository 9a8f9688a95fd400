/*
 * Shows one menu card whose fixed rows each try a different mix of tile, badge, chip, suffix and
 * font.
 */
import { ScrollView } from 'react-native'
import { fonts, lightColors } from '@/components/kit/theme'
import { MenuCard, type MenuRow, PendingSuffix } from '@/components/me/MenuCard'

/**
 * Read from the light palette at module load, not through `useColors`, so the tile keeps these
 * blues whatever the theme.
 */
const { blue } = lightColors

const ROWS: MenuRow[] = [
  {
    title: '타일이 있는 줄',
    glyph: 'key-outline',
    tile: { color: blue[600], backgroundColor: blue[100], sub: '제목 아래의 작은 글' },
  },
  { title: '도는 배지', badge: { label: '3', color: '#FFB020' }, valueSuffix: '밀리리터' },
  { title: '계좌·보험·구독', glyph: 'wallet-outline', valueDotGap: 4, chip: { label: '봉인', isSealed: true } },
  { title: '편지 글꼴', valueFontFamily: fonts.letter, chip: { label: '확인 필요' } },
  { title: '불러오는 중', glyph: 'time-outline', valueSuffix: <PendingSuffix /> },
  { title: '아직 없는 것', glyph: 'gift-outline', soon: true },
]

export default function DevMenuScreen() {
  return (
    <ScrollView>
      <MenuCard items={ROWS} />
    </ScrollView>
  )
}

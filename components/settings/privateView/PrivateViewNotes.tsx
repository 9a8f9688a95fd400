/*
 * Draws a fixed card of notes, without props or state. The first note is written out as JSX
 * because it has a bold phrase inside, while the others are plain strings passed as lines.
 */
import { StyleSheet, View } from 'react-native'
import { CheckNote, CheckNotes } from '@/components/kit/fields/NoteRows'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { SettingGroup } from '@/components/settings/SettingRow'

/**
 * The second line speaks of "the switch above", so the card has to stand below that switch on the
 * page.
 */
const EFFECTS = [
  '가려 둔 것은 인연 탭·편지함·홈 제안·알림 어디에도 보이지 않아요. 알림 문구도 이름 없이 와요.',
  '위 스위치를 켜면 가려 둔 것을 볼 수 있고, 앱을 나가면 다시 가려져요. 받는 사람 쪽에는 아무 영향이 없어요.',
]

/** How something is hidden, and what that does. */
export const PrivateViewNotes = () => (
  <SettingGroup>
    <View style={styles.notes}>
      <CheckNote>
        인연 상세나 편지 상세의 오른쪽 위 더보기(···)에서 <Text style={styles.bold}>나만 보기</Text>를 고르면 그
        사람·편지가 화면에서 사라져요.
      </CheckNote>
      <CheckNotes lines={EFFECTS} />
    </View>
  </SettingGroup>
)

const styles = StyleSheet.create({
  notes: { gap: pv(6), paddingTop: pv(20), paddingBottom: pv(12), paddingHorizontal: vs(20) },
  bold: { fontWeight: 700 },
})

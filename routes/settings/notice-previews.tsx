/*
 * Shows, section by section, the messages that would go out as things stand now. A single query
 * feeds the screen: while it has no data, only the waiting view is shown, and afterwards each
 * section picks its own notice out of the result by key. The wording of the messages comes from
 * the query, while the labels and notes around them are fixed here.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { Panel } from '@/components/legacy/room/Panel'
import { useNoticesPreview } from '@/services/legacy/notices'

/**
 * Each entry holds the key of a notice in the query's data, then the label and the explanation
 * shown above it. The constant assertion keeps the keys as literal types, so looking a notice up
 * by key is checked by the compiler. The order here is the order on the screen.
 */
const SECTIONS = [
  ['funeralNotice', '부고 알릴 사람 · 문자', '확인인이 대시보드에서 "발송"을 누르면 이 문구가 나가요.'],
  ['recipientDeathSms', '인연(수신자) · 문자', '사망이 확인되는 순간 인연 목록 전원에게 자동으로 나가요.'],
  ['recipientDeathEmail', '인연(수신자) · 이메일', '이메일을 등록해둔 사람에게는 문자와 함께 이 이메일도 나가요.'],
] as const

/** The texts that would tell of the user's death. Nothing is sent. */
export default function NoticePreviewsScreen() {
  const { hairlineStrong, sage, soil, stone } = useColors()
  const preview = useNoticesPreview()
  const notices = preview.data
  // The test is on the data and not on an error, so texts already fetched stay in view for as long
  // as the query holds them.
  if (!notices) {
    return (
      <Screen back="나">
        <Awaiting queries={[preview]} failure={'미리보기를\n불러오지\n못했어요'} size={42} />
      </Screen>
    )
  }
  const quiet = { color: stone[500] }
  return (
    <Screen back="나">
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        발송 내용 미리보기
      </Text>
      <Text style={[styles.lead, quiet]}>실제로 발송하지 않고, 지금 상태라면 어떤 문구가 나갈지만 보여줘요.</Text>
      {SECTIONS.map(([kind, label, note]) => (
        <View key={kind} style={styles.section}>
          <Text style={[styles.label, { color: sage[600] }]}>{label}</Text>
          <Text style={[styles.note, quiet]}>{note}</Text>
          <Panel>
            <Text style={[styles.subject, { color: soil[900], borderColor: hairlineStrong }]}>
              {notices[kind].subject}
            </Text>
            <Text style={[styles.body, { color: soil[800] }]}>{notices[kind].text}</Text>
          </Panel>
        </View>
      ))}
      <Text style={[styles.foot, quiet]}>이름·조문 정보가 바뀌면 문구도 자동으로 함께 바뀌어요.</Text>
    </Screen>
  )
}

const styles = StyleSheet.create({
  title: { marginTop: pv(20), fontFamily: fonts.semibold, fontSize: 18 },
  lead: { marginTop: pv(8), fontSize: 14, lineHeight: 21, fontWeight: 600 },
  section: { marginTop: vs(28) },
  label: { fontSize: 13, fontWeight: 700 },
  note: { marginTop: 4, marginBottom: pv(10), fontSize: 12.5, lineHeight: 19 },
  subject: { paddingBottom: pv(12), borderBottomWidth: 1, fontSize: 14, fontWeight: 700 },
  body: { fontSize: 14, lineHeight: 22 },
  foot: { marginTop: vs(28), fontSize: 12, textAlign: 'center' },
})

/*
 * Lists the consequences of a withdrawal from the counts in the summary, one Loss row for each,
 * with a closing note on the days of grace. Rows for drafts, received letters and a voice appear
 * only if there are some, while the others stand even at zero.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { SettingGroup, SettingHeading, SettingNote } from '@/components/settings/SettingRow'
import type { WithdrawSummary } from '@/services/account/user'

/**
 * One row, with its label on the left and the consequence on the right.
 */
function Loss({ label, value }: { label: string; value: string }) {
  const { soil, stone } = useColors()
  return (
    <View style={styles.row}>
      <Text style={[styles.label, { color: stone[500] }]}>{label}</Text>
      <Text style={[styles.value, { color: soil[900] }]}>{value}</Text>
    </View>
  )
}

/**
 * deleteDelivered changes only the row about files. With 2 delivered letters and false, their
 * files are said to stay; with 0 delivered, or with true, everything goes.
 */
type Props = { summary: WithdrawSummary; deleteDelivered: boolean }

/** What a withdrawal would end, what stays of it, and how long it can be taken back. */
export const WithdrawLosses = ({
  summary: { messages, scheduled, drafts, received, delivered, veluMl, hasVoice, graceDays },
  deleteDelivered,
}: Props) => (
  <>
    <SettingHeading text="탈퇴하면 이렇게 돼요" />
    <SettingGroup>
      <Loss label="작성한 편지" value={`${messages}통`} />
      <Loss label="예약된 편지" value={`${scheduled}통 · 전달되지 않아요`} />
      {!!drafts && <Loss label="임시 저장" value={`${drafts}통`} />}
      {!!received && <Loss label="받은 편지" value={`${received}통 · 함께 삭제돼요`} />}
      <Loss label="보유 벨루" value={`${veluMl.toLocaleString()}ml · 환불되지 않아요`} />
      {hasVoice && <Loss label="등록한 목소리" value="삭제돼요" />}
      <Loss
        label="사진·영상 파일"
        value={delivered && !deleteDelivered ? '보낸 편지에 담긴 것 말고 모두 삭제돼요' : '모두 삭제돼요'}
      />
    </SettingGroup>
    <SettingNote
      text={`요청 후 ${graceDays}일 동안은 다시 로그인하면 탈퇴가 취소돼요. 그 사이 예약된 편지는 발송되지 않고, ${graceDays}일이 지나면 복구할 수 없어요.`}
    />
  </>
)

/**
 * The value fills what the label leaves and is aligned right, so a long one wraps there.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: vs(12), paddingVertical: pv(16), paddingHorizontal: vs(20) },
  label: { fontSize: 15 },
  value: { flex: 1, fontSize: 15, fontWeight: 600, textAlign: 'right' },
})

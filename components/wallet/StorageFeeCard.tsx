/*
 * Turns the storage fee status into a banner and a sheet that explains it. `storageFeeTexts` makes
 * the wording and the lines of figures from the status and the current time, and `Figures` lays
 * those lines out in boxes. The only state kept here is whether the sheet is open. Its main button
 * leaves for the scheduled letters by way of `useSheetChoice`, which therefore needs both `close`
 * and the sheet's `onClosed`.
 */
import { useNavigation } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { NoteBox, NoteRows } from '@/components/kit/fields/NoteRows'
import { Banner } from '@/components/kit/notices/Banner'
import { fv, pv, vs } from '@/components/kit/scale'
import { leaveSendFlow } from '@/components/kit/screens/leaveSendFlow'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { useColors, WARNING_RED } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import { type FeeLine, storageFeeTexts } from '@/domain/wallet/storageFeeTexts'
import { SheetDetails } from './SheetDetails'

/**
 * Rows for `NoteRows`: a plain string, or an object with `t` and `minus` for the one that is
 * marked differently. Only the monthly price comes from the data; a change in how fees are charged
 * must be written into the other sentences by hand.
 */
const rulesAt = (feePerLetterMl: number) => [
  '전달을 기다리며 예약해 둔 편지가 보관 대상이에요',
  `한 통은 한 달에 ${grouped(feePerLetterMl)}ml, 무료 통수를 넘는 편지에만 나가요`,
  '저장할 때 보관하는 날만큼 일할로 먼저 나가요',
  '전달일을 늦추면 늘어난 날만큼만 더 나가요',
  '다음 달부터는 매월 1일에 한 달치가 나가요',
  { t: '보낸 편지·임시 저장·받은 편지는 보관료가 없어요', minus: true },
  '벨루가 모자라도 예약한 편지는 그대로 전달돼요',
]

/**
 * The label serves as the key, so no two lines of one box may share it. A warning colours the
 * label and its figure alike.
 */
function Figures({ title, lines }: { title: string; lines: FeeLine[] }) {
  const { soil } = useColors()
  return (
    <NoteBox title={title}>
      {lines.map(({ label, value, isWarning }) => (
        <View key={label} style={styles.line}>
          <Text style={[styles.label, { color: isWarning ? WARNING_RED : soil[700] }]}>{label}</Text>
          <Text style={[styles.figure, { color: isWarning ? WARNING_RED : soil[900] }]}>{value}</Text>
        </View>
      ))}
    </NoteBox>
  )
}

/** Next month's storage fee in a banner, and how it comes about in a sheet. Nothing where no fees apply. */
export function StorageFeeCard({ data }: { data?: StorageFeeStatus }) {
  // All hooks run before the early return below, because `data` may be missing at first and arrive
  // later, and the number of hooks must not change between renders.
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  const { choose, onClosed } = useSheetChoice(close)
  const now = useTimeNow()
  // Covers both a status that is not there yet and one where fees are switched off.
  if (!data?.enabled) return null

  // `prepaid` may be empty, and then its whole box is left out; `stored` is shown in any case.
  const { banner, prompt, sub, stored, prepaid } = storageFeeTexts(data, now)
  // The time makes the tab react also when it shows that mailbox already.
  const showWaiting = () => leaveSendFlow(navigation, '/(tabs)/calendar', { mailbox: 'scheduled', t: `${Date.now()}` })
  return (
    <>
      <Banner lines={banner} label="자세히" onPress={() => setOpen(true)} />
      <BottomSheet visible={isOpen} onClose={close} onClosed={onClosed} dragWholeArea={false}>
        <BottomSheetPrompt>{prompt}</BottomSheetPrompt>
        <BottomSheetSub>{sub}</BottomSheetSub>
        <SheetDetails>
          <Figures title="내 보관 현황" lines={stored} />
          {prepaid.length > 0 && <Figures title="이번 달 먼저 낸 편지 보관료" lines={prepaid} />}
          <NoteRows title="편지 보관료 안내" rows={rulesAt(data.feePerLetterMl)} />
        </SheetDetails>
        <BottomSheetButtonRow lastShare={2}>
          <BottomSheetSecondaryButton onPress={close}>닫기</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={choose(showWaiting)}>보낼 편지 보기</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
    </>
  )
}

/**
 * The label takes the width that is left and may wrap, while the figure keeps its own. Both have
 * the same line height, so their first lines stay level.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: vs(12), marginBottom: pv(8) },
  label: { flex: 1, fontSize: fv(14), lineHeight: fv(21) },
  figure: { fontSize: fv(14), lineHeight: fv(21), fontWeight: 600 },
})

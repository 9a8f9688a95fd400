/*
 * Opens a series of bottom sheets one at a time, each using BottomSheet in a different way.
 * SheetSamples goes through SHEETS twice, first for the buttons and then for the sheets, and
 * passes each sheet its visibility and a way to close. The sheets stay mounted while hidden, so
 * what they keep in state survives closing unless they clear it themselves.
 */
import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { ShadowScrollView, useScrollBudget } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet, type BottomSheetFooter } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { Sample } from './Sample'

/**
 * What a component must accept to be listed in SHEETS, since one loop renders them all with just
 * these props.
 */
type SheetProps = { visible: boolean; onClose: () => void }

/**
 * Neither button calls onClose, so the alert and the toast are both raised while the sheet is
 * still open.
 */
function ChoiceSheet({ visible, onClose }: SheetProps) {
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <BottomSheetPrompt>편지를 언제 보낼까요?</BottomSheetPrompt>
      <BottomSheetSub>보낸 뒤에도 시간을 바꿀 수 있어요</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={() => sheetAlert('시트가 닫히면 보여요', '닫히지 않으면 그 위에 떠요.')}>
          알림
        </BottomSheetSecondaryButton>
        <BottomSheetButton onPress={() => showToast('시트 안에 보이는 토스트예요')}>토스트</BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}

function NoteSheet({ visible, onClose }: SheetProps) {
  // Emptied in onClosed and not by the button, so pressing the button does not itself blank the
  // field. A note made only of spaces trims to nothing and keeps the button disabled.
  const [note, setNote] = useState('')
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={() => setNote('')}>
      <BottomSheetPrompt>지수에 대해 기억할 한 가지</BottomSheetPrompt>
      <BottomSheetInput value={note} onChangeText={setNote} placeholder="좋아하는 꽃" autoFocus clearable />
      <BottomSheetButton onPress={onClose} disabled={!note.trim()}>
        남기기
      </BottomSheetButton>
    </BottomSheet>
  )
}

function FieldsSheet({ visible, onClose }: SheetProps) {
  const [texts, setTexts] = useState({ long: '', phone: '', letter: '' })
  // Builds the value and handler for one input, ready to spread onto it. The name is limited to
  // the keys of texts, so each input is tied to an existing entry.
  const field = (name: keyof typeof texts) => ({
    value: texts[name],
    // Copies the other texts before replacing one: typing 010 into phone gives an empty long,
    // phone 010 and an empty letter. Without the copy, the other two would be lost.
    onChangeText: (text: string) => setTexts({ ...texts, [name]: text }),
  })
  return (
    <BottomSheet visible={visible} onClose={onClose} tone="home">
      <BottomSheetPrompt fixed>입력칸</BottomSheetPrompt>
      <BottomSheetInput {...field('long')} placeholder="입력칸보다 길어서 옆으로 흘러가며 보이는 안내 글이에요" />
      <BottomSheetInput {...field('phone')} kind="phone" placeholder="휴대폰 번호" />
      <BottomSheetInput {...field('letter')} maxLines={3} placeholder="세 줄까지 늘어나요" />
      <BottomSheetInput value="고칠 수 없는 글" editable={false} clearable />
    </BottomSheet>
  )
}

/**
 * Thirty rows with a line height of 48 come to about 1440 before any scaling, enough to make the
 * list scroll. The number keeps each name unique, as the names serve as keys.
 */
const NAMES = Array.from({ length: 30 }, (_, i) => `${i + 1}번째 사람`)

function ListSheet({ visible, onClose }: SheetProps) {
  const colors = useColors()
  // The heights of the prompt and the button are measured through onHead and onBtn, and maxH
  // limits the list to what they leave. Both wrapping views need their onLayout, or the budget
  // lacks that part.
  const { maxH, onHead, onBtn } = useScrollBudget()
  // Dragging by the whole area is turned off here alone, in the one sheet with a scrolling list
  // inside.
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false}>
      <View onLayout={onHead}>
        <BottomSheetPrompt>누구에게 보낼까요?</BottomSheetPrompt>
      </View>
      <ShadowScrollView style={{ maxHeight: maxH }}>
        {NAMES.map(name => (
          <Text key={name} style={[styles.name, { color: colors.soil[700] }]}>
            {name}
          </Text>
        ))}
      </ShadowScrollView>
      <View onLayout={onBtn}>
        <BottomSheetButton onPress={onClose}>고르기</BottomSheetButton>
      </View>
    </BottomSheet>
  )
}

function FooterSheet({ visible, onClose }: SheetProps) {
  const colors = useColors()
  // The height is stated apart from render, so it has to be changed along with the content: the
  // row's own text and padding must fit within 56.
  const footer: BottomSheetFooter = {
    height: 56,
    // The opacity follows textRise, which takes an Animated.View to apply. The row closes through
    // the close it is given and not through the onClose prop.
    render: ({ textRise, close }) => (
      <Animated.View style={{ opacity: textRise }}>
        <Text role="button" onPress={close} style={[styles.footer, { color: colors.soil[900] }]}>
          아래에서 올라온 줄 · 닫기
        </Text>
      </Animated.View>
    ),
  }
  return (
    <BottomSheet visible={visible} onClose={onClose} footer={footer}>
      <BottomSheetPrompt>시트가 도착한 뒤에 줄이 따라와요</BottomSheetPrompt>
    </BottomSheet>
  )
}

function BusySheet({ visible, onClose }: SheetProps) {
  // Holds the sheet open through keepOpen from the start. The button is the way out: it sets this
  // to false, which changes the prompt, disables the button and lets the sheet close.
  const [busy, setBusy] = useState(true)
  return (
    <BottomSheet visible={visible} onClose={onClose} keepOpen={busy}>
      <BottomSheetPrompt>{busy ? '바쁜 동안에는 닫히지 않아요' : '이제 닫을 수 있어요'}</BottomSheetPrompt>
      <BottomSheetButton onPress={() => setBusy(false)} disabled={!busy}>
        끝내기
      </BottomSheetButton>
    </BottomSheet>
  )
}

function LeaveSheet({ visible, onClose }: SheetProps) {
  // Discarding and saving both just close the sheet, so nothing is stored.
  return <SaveConfirmSheet visible={visible} onClose={onClose} onDiscard={onClose} onSave={onClose} />
}

/**
 * Each key is the button's label, the React key and the value that marks the sheet as open. Keys
 * must not be empty, because an empty string means that no sheet is open.
 */
const SHEETS = {
  '버튼 둘': ChoiceSheet,
  입력칸: NoteSheet,
  '여러 입력칸': FieldsSheet,
  '긴 목록': ListSheet,
  '따라오는 줄': FooterSheet,
  '바쁜 시트': BusySheet,
  '저장 확인': LeaveSheet,
}

export function SheetSamples() {
  const [open, setOpen] = useState('')
  // The component is unpacked under a capitalised name, since JSX would take a lowercase one for a
  // built-in element.
  return (
    <Sample name="BottomSheet">
      {Object.keys(SHEETS).map(name => (
        <PrimaryButton key={name} variant="light" onPress={() => setOpen(name)}>
          {name}
        </PrimaryButton>
      ))}
      {Object.entries(SHEETS).map(([name, Sheet]) => (
        <Sheet key={name} visible={open === name} onClose={() => setOpen('')} />
      ))}
    </Sample>
  )
}

const styles = StyleSheet.create({
  name: { fontSize: 18, lineHeight: 48 },
  footer: { fontSize: 15, fontWeight: 600, padding: 8 },
})

import { StyleSheet, View } from 'react-native'
import { fv, pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { shareText } from '@/device/sharing/shareSheet'
import { type Who, withNimGa } from '@/domain/people/names'
import { formatSealCode } from '@/formats/sealCode'

type Props = {
  visible: boolean
  code: string
  /** Who has to be told it. */
  reader?: Who
  /** The letter waits for the writer's death, after which nobody can tell the code. */
  isLast?: boolean
  onClose: () => void
  /** Once the sheet has gone: the moment to change screens. */
  onClosed?: () => void
}

/** Shows the writer the code of a sealed letter, to be handed over outside the app. */
export function SealCodeSheet({ visible, code, reader, isLast, onClose, onClosed }: Props) {
  const { soil } = useColors()
  const shown = formatSealCode(code)
  return (
    // Only the handle and the title drag it, so that the code can be selected.
    <BottomSheet makesWay={false} visible={visible} onClose={onClose} onClosed={onClosed} dragWholeArea={false}>
      <BottomSheetPrompt>{'편지를 봉인했어요\n이 코드를 따로 알려 주세요'}</BottomSheetPrompt>
      <View style={[styles.box, { backgroundColor: soil[25] }]}>
        <Text selectable style={[styles.code, { color: soil[900] }]}>
          {shown}
        </Text>
      </View>
      <Text style={[styles.paragraph, { color: soil[700] }]}>
        {`${reader ? withNimGa(reader) : '받는 분이'} 이 코드를 입력해야 편지를 열 수 있어요.\n`}
        {isLast
          ? '내가 떠난 뒤엔 물어볼 수 없으니, 미리 알리거나 유언장에 적어 두세요.\n'
          : '편지와는 따로, 직접 만나서나 다른 메신저로 전해 주세요.\n'}
        <Text style={{ fontWeight: 700, color: soil[900] }}>코드를 잃어버리면 벨루도 열 수 없어요.</Text>
        {' 이 기기에는 저장돼 있어서 편지함에서 이 편지를 열면 다시 볼 수 있어요.'}
      </Text>
      <BottomSheetButtonRow lastShare={1.3}>
        <BottomSheetSecondaryButton onPress={() => shareText(shown).catch(() => {})}>
          코드 복사·공유
        </BottomSheetSecondaryButton>
        <BottomSheetButton onPress={onClose}>확인했어요</BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  box: { paddingVertical: pv(22), paddingHorizontal: vs(10), borderRadius: radius.lg },
  code: { fontSize: fv(20), lineHeight: fv(30), fontWeight: 700, letterSpacing: 1, textAlign: 'center' },
  paragraph: { marginTop: pv(18), marginBottom: pv(24), marginHorizontal: vs(4), fontSize: 14, lineHeight: 22 },
})

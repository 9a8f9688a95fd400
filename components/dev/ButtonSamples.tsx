/*
 * Lays out the kit's buttons in their various states, to be looked at and pressed by hand. They
 * share one press handler, which raises the counter at the top. Disabled and loading buttons get
 * the same handler as the others, so the counter tells whether a press on them has come through.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { vs } from '@/components/kit/scale'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetButtonText,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { Sample } from './Sample'

/**
 * `as const` keeps the three names as literal types instead of `string`, so that they can be
 * checked against the `variant` prop. A name added here gets a sample of its own, and it is also
 * the key, so it must not occur twice.
 */
const VARIANTS = ['dark', 'light', 'outline'] as const

export function ButtonSamples() {
  const colors = useColors()
  // One count for the whole page, not one for each button. It starts again at 0 when the page is
  // mounted anew.
  const [presses, setPresses] = useState(0)
  // The updater counts from the latest value, so two presses before the next render add two.
  const press = () => setPresses(count => count + 1)
  // Each variant gets three buttons, plain, disabled and loading, which makes nine in all. The
  // bottom sheet button is shown loading both with and without a label of its own, and once with
  // two text parts as its children, so that the second part can have another colour than the
  // first.
  return (
    <>
      <Text style={[styles.presses, { color: colors.soil[900] }]}>{`${presses}번 눌렀어요`}</Text>
      {VARIANTS.map(variant => (
        <Sample key={variant} name={`PrimaryButton ${variant}`}>
          <PrimaryButton variant={variant} onPress={press}>
            편지 보내기
          </PrimaryButton>
          <PrimaryButton variant={variant} onPress={press} disabled>
            편지 보내기
          </PrimaryButton>
          <PrimaryButton variant={variant} onPress={press} loading loadingLabel="보내는 중이에요">
            편지 보내기
          </PrimaryButton>
        </Sample>
      ))}
      <Sample name="PrimaryButton bounce">
        <PrimaryButton onPress={press} bounce>
          진동과 함께 누르기
        </PrimaryButton>
      </Sample>
      <Sample name="BottomSheetButton">
        <BottomSheetButton onPress={press}>남기기</BottomSheetButton>
        <BottomSheetButton onPress={press} disabled>
          남기기
        </BottomSheetButton>
        <BottomSheetButton onPress={press} loading>
          남기기
        </BottomSheetButton>
        <BottomSheetButton onPress={press} loading loadingLabel="남기는 중이에요">
          남기기
        </BottomSheetButton>
        <BottomSheetButton onPress={press} style={{ backgroundColor: colors.red[600] }}>
          <BottomSheetButtonText>지우기</BottomSheetButtonText>
          <BottomSheetButtonText color="#FDD9DD">3통</BottomSheetButtonText>
        </BottomSheetButton>
      </Sample>
      <Sample name="BottomSheetSecondaryButton">
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton onPress={press}>취소</BottomSheetSecondaryButton>
          <BottomSheetSecondaryButton onPress={press} disabled>
            취소
          </BottomSheetSecondaryButton>
          <BottomSheetSecondaryButton onPress={press} textColor={colors.red[600]}>
            지우기
          </BottomSheetSecondaryButton>
        </BottomSheetButtonRow>
      </Sample>
      <Sample name="UnderlineButton">
        <View style={styles.row}>
          <UnderlineButton onPress={press}>다시 시도</UnderlineButton>
          <UnderlineButton onPress={press} underline={false}>
            줄 없이
          </UnderlineButton>
          <UnderlineButton onPress={press} fontSize={18} color={colors.blue[600]}>
            더 크게
          </UnderlineButton>
        </View>
      </Sample>
    </>
  )
}

/**
 * `row` doesn't wrap, so a further button in it may run past the edge of a narrow screen.
 */
const styles = StyleSheet.create({
  presses: { fontSize: 16, fontWeight: 600, marginBottom: vs(20) },
  row: { flexDirection: 'row', gap: vs(12) },
})

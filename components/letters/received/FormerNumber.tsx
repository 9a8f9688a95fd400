/*
 * Lets a reader claim a letter by naming the number or email it was sent to. A button opens a
 * sheet, what is typed there is kept in local state, and the confirming button hands it to the
 * mutation that is bound to this link's token. The outcome is told by a toast or a failure notice.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton, BottomSheetSecondaryButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useMoveFromFormerNumber } from '@/services/letters/linkLetter'
import { showFailure } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/** Under a letter by somebody who has died, which was sent to a number that the reader may have had before. */
export function FormerNumber({ token }: { token: string }) {
  const { stone } = useColors()
  const [isOpen, setOpen] = useState(false)
  const [address, setAddress] = useState('')
  // isPending drives both the button's spinner and keepOpen, so the sheet is held up while a
  // request is under way.
  const { mutateAsync, isPending } = useMoveFromFormerNumber(token)
  // Awaited, as the user's own copy takes this screen's place.
  const move = async () => {
    try {
      // The address goes on as typed, hyphens and outer spaces included. Trimming only decides
      // whether the button is enabled, so an entry of spaces can't be sent.
      await mutateAsync(address)
      showToast('이제 이 계정으로 전해 드릴게요')
    } catch (error) {
      // Nothing here closes the sheet or clears the field, so after a failure the typed address is
      // still there to correct and send again.
      showFailure(error)
    }
  }
  return (
    <View style={styles.box}>
      <Text style={[styles.note, { color: stone[500] }]}>
        {'이 편지를 받은 뒤에 번호가 바뀌었나요?\n앞으로 올 편지까지 이 계정으로 받을 수 있어요.'}
      </Text>
      <BottomSheetSecondaryButton onPress={() => setOpen(true)}>예전 번호로 온 편지 받기</BottomSheetSecondaryButton>
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} keepOpen={isPending}>
        <BottomSheetPrompt>이 편지를 받은 번호를 적어 주세요</BottomSheetPrompt>
        <BottomSheetSub>이메일로 받았다면 그 주소를 적어 주세요</BottomSheetSub>
        <BottomSheetInput
          aria-label="예전 번호나 이메일"
          placeholder="010-0000-0000"
          value={address}
          onChangeText={setAddress}
          autoCapitalize="none"
          autoCorrect={false}
          autoFocus
        />
        <BottomSheetButton onPress={move} disabled={!address.trim()} loading={isPending}>
          편지 받기
        </BottomSheetButton>
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { marginTop: pv(28), gap: pv(16), paddingHorizontal: vs(24) },
  note: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
})

/*
 * Shows a log-out button and a link to the withdrawal page. Logging out asks first: the button
 * opens a bottom sheet, and the sheet's confirm button runs the log-out through the choice hook.
 * The sign-out itself is handed to the letter-keeping hook, which decides when it goes ahead, and
 * an overlay shows that hook's waiting text. Withdrawal has no sheet here and goes straight to its
 * own route.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useKeepingLetters } from '@/components/compose/useKeepingLetters'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv } from '@/components/kit/scale'
import { signOut } from '@/components/kit/screens/signOut'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { sheetAlert } from '@/stores/notices/sheetAlert'

function openWithdrawal() {
  tapHaptic()
  router.push('/settings/withdraw')
}

/** The two ways out: for now, and for good. */
export function AccountExits() {
  const { stone } = useColors()
  const [isAsking, setAsking] = useState(false)
  const close = () => setAsking(false)
  // The wrapper for the confirm button and the callback for the end of closing come from one hook,
  // so both have to be wired to the same sheet.
  const { choose, onClosed } = useSheetChoice(close)
  const { waitText, keepAndLeave } = useKeepingLetters('로그아웃', sheetAlert)
  // The sign-out is passed as a callback and not called here, so the user stays signed in until
  // keepAndLeave runs it.
  const logOut = () => keepAndLeave(() => signOut('/(auth)/login'))
  // The overlay stays mounted with active false while waitText is null; the empty string only
  // keeps messages a list of strings.
  return (
    <View style={styles.exits}>
      <PrimaryButton variant="light" onPress={() => setAsking(true)}>
        로그아웃
      </PrimaryButton>
      <UnderlineButton color={stone[500]} style={styles.link} onPress={openWithdrawal}>
        탈퇴하기
      </UnderlineButton>
      <BottomSheet visible={isAsking} onClose={close} onClosed={onClosed}>
        <BottomSheetPrompt>정말 로그아웃 하시겠어요?</BottomSheetPrompt>
        <BottomSheetButtonRow>
          <BottomSheetSecondaryButton onPress={close}>취소</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={choose(logOut)}>로그아웃</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
      <AiBusyOverlay active={waitText !== null} messages={[waitText ?? '']} />
    </View>
  )
}

const styles = StyleSheet.create({
  exits: { gap: pv(24), marginTop: pv(14) },
  link: { alignSelf: 'center' },
})

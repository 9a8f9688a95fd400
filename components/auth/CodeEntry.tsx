import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { OnboardFieldButton } from '@/components/kit/fields/OnboardField'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { Spinner } from '@/components/kit/states/Spinner'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { CodeRequestFields } from './CodeRequestFields'
import { CODE_TARGETS } from './codeTargets'
import type { CodeRequest } from './useCodeRequest'

type Props = {
  codes: CodeRequest
  keyboardGap?: number
  /** The code is complete and its sheet is closing. `reopen` brings it back, once the user has read why. */
  onConfirm: (reopen: () => void) => void
}

/** The number or address on the page. It is typed, and its code taken in, in a sheet that opens by itself. */
export function CodeEntry({ codes, keyboardGap, onConfirm }: Props) {
  const [isOpen, setOpen] = useState(false)
  const hasAlert = useSheetAlertStore(({ current }) => current !== null)
  const { label, placeholder } = CODE_TARGETS[codes.kind]
  useOpensItself(() => setOpen(true))
  const confirm = () => {
    setOpen(false)
    onConfirm(() => setOpen(true))
  }
  return (
    <>
      <OnboardFieldButton label={label} value={codes.target} placeholder={placeholder} onPress={() => setOpen(true)} />
      {codes.busy && !isOpen && <Spinner size={22} style={styles.busy} />}
      <BottomSheet visible={isOpen && !hasAlert} onClose={() => setOpen(false)} keyboardGap={keyboardGap}>
        <CodeRequestFields codes={codes} onConfirm={confirm} />
        <BottomSheetButton onPress={confirm} disabled={!codes.isComplete || codes.busy !== null}>
          확인
        </BottomSheetButton>
      </BottomSheet>
    </>
  )
}

const styles = StyleSheet.create({ busy: { alignSelf: 'center', marginTop: vs(20) } })

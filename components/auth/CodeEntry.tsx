import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { BottomSheet } from '../kit/BottomSheet'
import { BottomSheetButton } from '../kit/BottomSheetButton'
import { Spinner } from '../kit/Spinner'
import { vs } from '../kit/scale'
import { OnboardFieldButton } from '../onboarding/OnboardField'
import { useOpensItself } from '../onboarding/useOpensItself'
import { CodeRequestFields } from './CodeRequestFields'
import { CODE_TARGETS } from './codeTargets'
import type { CodeRequest } from './useCodeRequest'

type Props = {
  codes: CodeRequest
  keyboardGap?: number
  /** The code is complete and its sheet is closing. */
  onConfirm: () => void
}

/** The number or address on the page. It is typed, and its code taken in, in a sheet that opens by itself. */
export function CodeEntry({ codes, keyboardGap, onConfirm }: Props) {
  const [isOpen, setOpen] = useState(false)
  const { label, placeholder } = CODE_TARGETS[codes.kind]
  useOpensItself(() => setOpen(true))
  const confirm = () => {
    setOpen(false)
    onConfirm()
  }
  return (
    <>
      <OnboardFieldButton label={label} value={codes.target} placeholder={placeholder} onPress={() => setOpen(true)} />
      {codes.busy && !isOpen && <Spinner size={22} style={styles.busy} />}
      <BottomSheet visible={isOpen} onClose={() => setOpen(false)} keyboardGap={keyboardGap}>
        <CodeRequestFields codes={codes} onConfirm={confirm} />
        <BottomSheetButton onPress={confirm} disabled={!codes.isComplete || codes.busy !== null}>
          확인
        </BottomSheetButton>
      </BottomSheet>
    </>
  )
}

const styles = StyleSheet.create({ busy: { alignSelf: 'center', marginTop: vs(20) } })

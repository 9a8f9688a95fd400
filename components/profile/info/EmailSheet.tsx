/*
 * Draws the sheet in which an address is proven, made the primary one or removed. It holds no
 * state of its own: the emails object decides what is open, locked and allowed. A linked address
 * gets the button that makes it primary; in the other states the confirm button stands there,
 * enabled only for a new address with a complete code.
 */
import { CodeRequestFields } from '@/components/auth/CodeRequestFields'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import type { Emails } from './useEmails'

export function EmailSheet({ emails }: { emails: Emails }) {
  const { state, canRemove, codes, isOpen, close, verify, makePrimary, askToRemove } = emails
  // Null means that no request or check is running. Any other value disables both main buttons, so
  // the same step can't be started twice.
  const isBusy = codes.busy !== null
  return (
    <BottomSheet label="이메일" visible={isOpen} onClose={close}>
      <CodeRequestFields
        codes={codes}
        onConfirm={verify}
        placeholder="이메일"
        provenAs={state === 'primary' ? '대표 이메일' : undefined}
        isLocked={state === 'linked'}
      />
      <BottomSheetButtonRow lastShare={2}>
        {canRemove && <BottomSheetSecondaryButton onPress={askToRemove}>삭제</BottomSheetSecondaryButton>}
        {state === 'linked' ? (
          <BottomSheetButton onPress={makePrimary} disabled={isBusy}>
            대표 이메일로 설정
          </BottomSheetButton>
        ) : (
          <BottomSheetButton onPress={verify} disabled={state !== 'new' || !codes.isComplete || isBusy}>
            확인
          </BottomSheetButton>
        )}
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}

/*
 * Draws the bar under a waiting letter with one of two buttons: to edit it, or first to restore
 * the recipients who were deleted. Which one shows follows from the `deleted` flags of the
 * recipients passed in, so the edit button comes back once the parent hands down people without
 * them.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv } from '@/components/kit/scale'
import { spacing, useColors } from '@/components/kit/theme'
import { casualStem, withObjParticle } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { useRestoreRecipient } from '@/services/people/recipientQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/**
 * Counted twice in `OWN_FOOTER_HEIGHT`, above and below the button, with 1 more for the top
 * border. The style has to keep to the same sum.
 */
const PADDING = 12
/** Without the bottom inset. */
export const OWN_FOOTER_HEIGHT = pv(64) + 2 * PADDING + 1

function RestoreButton({ first, others }: { first: Recipient; others: Recipient[] }) {
  const { mutateAsync: restore } = useRestoreRecipient()
  const [isRestoring, setRestoring] = useState(false)
  const restoreDeletedRecipients = async () => {
    setRestoring(true)
    // Three deleted people give the first one's name and "외 2명을"; a single one is named alone with
    // the fitting particle.
    const who = others.length > 0 ? `${casualStem(first)} 외 ${others.length}명을` : withObjParticle(first)
    // The restores run side by side, and one failure is enough for the failure toast; those that
    // succeeded are not undone. Both outcomes are handled inside `then`, so the button is freed
    // either way.
    await Promise.all([first, ...others].map(({ id }) => restore(id))).then(
      () => showToast(`${who} 인연에 다시 추가했어요`),
      () => showTryLater('다시 추가하지 못했어요'),
    )
    setRestoring(false)
  }
  return (
    <PrimaryButton disabled={isRestoring} onPress={restoreDeletedRecipients}>
      {isRestoring ? '다시 추가하는 중...' : '다시 인연에 추가하기'}
    </PrimaryButton>
  )
}

/** Under a letter that still waits. It can be edited once all its people are among the user's again. */
export function OwnFooter({ recipients, onEdit }: { recipients: Recipient[]; onEdit: () => void }) {
  const { soil, hairline } = useColors()
  const { bottom } = useSafeAreaInsets()
  // `first` is undefined when nobody is deleted, also for a letter without recipients, and the
  // edit button is shown.
  const [first, ...others] = recipients.filter(({ deleted }) => deleted)
  return (
    <View
      style={[styles.footer, { backgroundColor: soil[25], borderColor: hairline, paddingBottom: bottom + PADDING }]}
    >
      {first ? (
        <RestoreButton first={first} others={others} />
      ) : (
        <PrimaryButton onPress={onEdit}>수정하기</PrimaryButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  footer: { borderTopWidth: 1, paddingTop: PADDING, paddingHorizontal: spacing.lg },
})

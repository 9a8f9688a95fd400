/*
 * Adds several of the phone's contacts to the death notice list in one go. The picker reports the
 * contacts it loaded and each press, while this screen keeps both and derives the picked ones from
 * them. The footer button sends those through a mutation that adds them one by one and then leaves
 * the screen.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { backOr } from '@/components/kit/screens/startAt'
import { spacing, useColors } from '@/components/kit/theme'
import { ContactPickerScreen } from '@/components/people/adding/ContactPickerScreen'
import type { PhoneContact } from '@/components/people/adding/usePhoneContacts'
import { useAddNotifyContact } from '@/services/legacy/notifyContactQueries'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** Puts any number of the phone's contacts on the death notice list. */
export default function DeathNoticePickScreen() {
  const { hairline } = useColors()
  const [contacts, setContacts] = useState<PhoneContact[]>([])
  const [pickedIds, setPickedIds] = useState<ReadonlySet<string>>(new Set())
  // Follows the order of the contacts, not of the presses, and gives both the count on the button
  // and what is sent.
  const picked = contacts.filter(({ id }) => pickedIds.has(id))
  const { mutateAsync: addOne } = useAddNotifyContact()
  const { mutate: addPicked, isPending } = useMutation({
    mutationFn: async (added: PhoneContact[]) => {
      let failures = 0
      // Each request waits for the one before. A failure is caught and counted, so the rest still
      // go through: with five picked and two failing, three are added and the alert names 2. As
      // nothing is thrown, the mutation succeeds even then, and the screen goes back to the list.
      for (const { name, mobile } of added) await addOne({ name, phone: mobile }).catch(() => failures++)
      if (failures > 0) sheetAlert('일부 실패', `${failures}명을 추가하지 못했어요.`)
    },
  })
  const togglePicked = ({ id }: PhoneContact) => {
    // Works on a copy, because React skips the update when it is given the same Set again.
    const ids = new Set(pickedIds)
    // delete returns true if the id was there, so one call both removes a picked contact and tells
    // whether it must be added instead.
    if (!ids.delete(id)) ids.add(id)
    setPickedIds(ids)
  }
  return (
    <ContactPickerScreen
      navLabel="부고 알림"
      title="연락처에서 가져오기"
      selectedIds={pickedIds}
      onPressContact={togglePicked}
      onContactsLoaded={setContacts}
      footer={
        <View style={[styles.footer, { borderColor: hairline }]}>
          <PrimaryButton
            onPress={() => addPicked(picked, { onSuccess: () => backOr('/people/death-notice') })}
            disabled={picked.length === 0 || isPending}
            loading={isPending}
          >
            {`선택한 ${picked.length}명 추가`}
          </PrimaryButton>
        </View>
      }
    />
  )
}

/**
 * The negative margin widens the footer, and with it the top line, by spacing.xl on both sides;
 * the equal padding moves the button back to where it was.
 */
const styles = StyleSheet.create({
  footer: {
    marginHorizontal: -spacing.xl,
    paddingHorizontal: spacing.xl,
    paddingTop: pv(12),
    paddingBottom: STABLE_BOTTOM_INSET + 24,
    borderTopWidth: 1,
  },
})

/*
 * Offers two ways to add someone to the death notice list: picking from the contacts, which the
 * sheet routes to itself, or typing in by hand, which it leaves to the caller's onManual. Both go
 * through choose, so the two are handled alike; the onClosed of the same hook must stay attached
 * to BottomSheet.
 */
import { router } from 'expo-router'
import { ContactAddIcon, ManualAddIcon } from '@/components/kit/pictures/addIcons'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetOptions } from '@/components/kit/sheets/SheetOptions'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'

type Props = { visible: boolean; onClose: () => void; onManual: () => void }

/** The two ways onto the death notice list. */
export function AddContactSheet({ visible, onClose, onManual }: Props) {
  const { choose, onClosed } = useSheetChoice(onClose)
  const pick = () => router.push('/people/death-notice-pick')
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt fixed>{'추가해도 알림은 가지 않아요\n편하게 등록해 두셔도 괜찮아요'}</BottomSheetPrompt>
      <SheetOptions
        options={[
          { label: '내 연락처에서 가져오기', Icon: ContactAddIcon, onPress: choose(pick) },
          { label: '직접 입력하기', Icon: ManualAddIcon, onPress: choose(onManual) },
        ]}
      />
    </BottomSheet>
  )
}

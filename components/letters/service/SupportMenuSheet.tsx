import { router } from 'expo-router'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'

type IconProps = { size: number; color: string }
const HelpIcon = (icon: IconProps) => <FontIcon name="help-circle-outline" {...icon} />
const ChatIcon = (icon: IconProps) => <FontIcon name="chatbubble-outline" {...icon} />

/** A letter of the service is answered with an inquiry or a suggestion. */
export function SupportMenuSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { choose, onClosed } = useSheetChoice(onClose)
  const write = (kind: string) => choose(() => router.push(`/support/compose?kind=${kind}`))
  return (
    <BottomSheet visible={visible} label="벨루에게 보내기" onClose={onClose} onClosed={onClosed}>
      <SheetMenu
        actions={[
          { label: '문의하기', Icon: HelpIcon, onPress: write('inquiry') },
          { label: '서비스 개선 의견 보내기', Icon: ChatIcon, onPress: write('feedback') },
        ]}
      />
    </BottomSheet>
  )
}

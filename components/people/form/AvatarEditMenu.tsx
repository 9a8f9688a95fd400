import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import type { IconProps } from '@/components/kit/pictures/icons'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetSecondaryButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { SheetMenu } from '@/components/kit/sheets/SheetMenu'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { AvatarColorSheet } from './AvatarColorSheet'

const PhotoIcon = (icon: IconProps) => <FontIcon name="image-outline" {...icon} />
const ColorIcon = (icon: IconProps) => <FontIcon name="color-palette-outline" {...icon} />
const ResetIcon = (icon: IconProps) => <FontIcon name="refresh" {...icon} />

type Props = {
  visible: boolean
  onClose: () => void
  /** Whether there is a picture or colour of the user's choice, which can be taken back. */
  hasCustom: boolean
  /** Six hexadecimal digits, when a colour is the avatar now. */
  currentHex: string | null
  onPickPhoto: () => void
  onApplyColor: (url: string) => void
  onReset: () => void
  /** Gets the picture of each colour that is tried, and null when that is over. */
  onPreviewColor: (url: string | null) => void
}

/** The ways to change an avatar. Each begins once the menu has gone. */
export function AvatarEditMenu({
  visible,
  onClose,
  hasCustom,
  currentHex,
  onPickPhoto,
  onApplyColor,
  onReset,
  onPreviewColor,
}: Props) {
  const [isColorOpen, setColorOpen] = useState(false)
  const { choose, onClosed } = useSheetChoice(onClose)
  const actions = [
    { label: '앨범에서 사진 선택', Icon: PhotoIcon, onPress: choose(onPickPhoto) },
    { label: '색상 선택', Icon: ColorIcon, onPress: choose(() => setColorOpen(true)) },
    { label: '기본 이미지 적용', Icon: ResetIcon, onPress: choose(onReset) },
  ]
  return (
    <>
      <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
        <BottomSheetPrompt>프로필 설정하기</BottomSheetPrompt>
        <SheetMenu actions={hasCustom ? actions : actions.slice(0, 2)} />
        <View style={styles.cancel}>
          <BottomSheetSecondaryButton onPress={onClose}>취소</BottomSheetSecondaryButton>
        </View>
      </BottomSheet>
      <AvatarColorSheet
        visible={isColorOpen}
        onClose={() => setColorOpen(false)}
        currentHex={currentHex}
        onPreview={onPreviewColor}
        onApply={onApplyColor}
      />
    </>
  )
}

const styles = StyleSheet.create({ cancel: { marginTop: pv(20) } })

/*
 * Shows the large picture and opens a menu from it, in which a photo or a color is chosen or the
 * picture is reset. The parent holds the chosen value and whether the menu is open; only the
 * preview of a color and the waiting for the photo picker are kept here. Each choice leaves
 * through `onChange`, a reset as an empty string.
 */
import { useState } from 'react'
import { useSquareCropPicker } from '@/components/media/crop/useSquareCropPicker'
import { AvatarEditMenu } from '@/components/people/form/AvatarEditMenu'
import { colorHexOf } from '@/services/media/mediaPaths'
import { ensureMediaLibraryPermission } from '@/services/media/upload'
import { showFailure } from '@/stores/notices/failure'
import { LargeAvatar } from './LargeAvatar'

type Props = {
  /** What was chosen, if anything, and the picture that shows for it. */
  avatarUrl: string | null | undefined
  uri: string
  onChange: (avatarUrl: string) => void
  isLoaded?: boolean
  disabled: boolean
  isMenuOpen: boolean
  onMenu: (isOpen: boolean) => void
  /** Hears when the choice of a photo begins and ends. */
  onPicking: (isPicking: boolean) => void
}

/** The picture at the head of a page, and the ways to change it. */
export function EditableAvatar({ avatarUrl, uri, onChange, isLoaded, disabled, isMenuOpen, onMenu, onPicking }: Props) {
  // Shown in place of `uri` while set; it does not reach `onChange` by itself.
  const [preview, setPreview] = useState<string | null>(null)
  const [isWaiting, setWaiting] = useState(false)
  const { pick, modal } = useSquareCropPicker()

  const pickPhoto = async () => {
    if (disabled) return
    onPicking(true)
    setWaiting(true)
    const stopWaiting = () => setWaiting(false)
    // The waiting ends as soon as the picker closes, while `onPicking` lasts until `pick` has
    // finished.
    const choose = async () => ((await ensureMediaLibraryPermission()) ? pick({ onPickerClosed: stopWaiting }) : null)
    // A failure is caught here, so that the lines below still end both states.
    const photo = await choose().catch(showFailure)
    // Needed where permission is refused or something fails, as the picker then may never report
    // that it closed.
    stopWaiting()
    onPicking(false)
    if (photo) onChange(photo)
  }
  return (
    <>
      <LargeAvatar
        label="프로필 바꾸기"
        pictureKey={avatarUrl || 'default'}
        uri={preview ?? uri}
        isLoaded={isLoaded}
        isBusy={isWaiting}
        disabled={disabled}
        onPress={() => onMenu(true)}
      />
      <AvatarEditMenu
        visible={isMenuOpen}
        onClose={() => onMenu(false)}
        hasCustom={!!avatarUrl?.trim()}
        currentHex={colorHexOf(avatarUrl)}
        onPickPhoto={pickPhoto}
        onApplyColor={onChange}
        onReset={() => onChange('')}
        onPreviewColor={setPreview}
      />
      {modal}
    </>
  )
}

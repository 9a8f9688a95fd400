import { useState } from 'react'
import { useSquareCropPicker } from '@/components/media/crop/useSquareCropPicker'
import { AvatarEditMenu } from '@/components/people/form/AvatarEditMenu'
import type { PersonForm } from '@/components/people/form/usePersonForm'
import { LargeAvatar } from '@/components/people/page/LargeAvatar'
import { colorHexOf } from '@/services/media/mediaPaths'
import { ensureMediaLibraryPermission } from '@/services/media/upload'
import { recipientAvatar } from '@/services/people/avatars'
import { showFailure } from '@/stores/notices/failure'

/** The picture of the page's person, and the ways to change it. */
export function PersonAvatar({ form }: { form: PersonForm }) {
  const { values, change, isSaving, isPicking, setPicking, sheet, isSheetOpen, openSheet, closeSheet } = form
  const [preview, setPreview] = useState<string | null>(null)
  const [isWaiting, setWaiting] = useState(false)
  const { pick, modal } = useSquareCropPicker()
  const { avatarUrl } = values

  const pickAvatar = async () => {
    if (isPicking) return
    setPicking(true)
    setWaiting(true)
    const stopWaiting = () => setWaiting(false)
    const choose = async () => ((await ensureMediaLibraryPermission()) ? pick({ onPickerClosed: stopWaiting }) : null)
    const photo = await choose().catch(showFailure)
    stopWaiting()
    setPicking(false)
    if (photo) change({ avatarUrl: photo })
  }
  return (
    <>
      <LargeAvatar
        label="프로필 바꾸기"
        pictureKey={avatarUrl || 'default'}
        uri={preview ?? recipientAvatar(values)}
        isBusy={isWaiting}
        disabled={isPicking || isSaving}
        onPress={() => openSheet({ kind: 'avatar' })}
      />
      <AvatarEditMenu
        visible={isSheetOpen && sheet.kind === 'avatar'}
        onClose={closeSheet}
        hasCustom={!!avatarUrl?.trim()}
        currentHex={colorHexOf(avatarUrl)}
        onPickPhoto={pickAvatar}
        onApplyColor={url => change({ avatarUrl: url })}
        onReset={() => change({ avatarUrl: '' })}
        onPreviewColor={setPreview}
      />
      {modal}
    </>
  )
}

import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { recipientAvatar } from '../../services/avatars'
import { colorHexOf } from '../../services/mediaPaths'
import { ensureMediaLibraryPermission } from '../../services/upload'
import { showFailure } from '../../stores/failure'
import { PressCard } from '../kit/PressCard'
import { RetryImage } from '../kit/RetryImage'
import { Spinner } from '../kit/Spinner'
import { vs } from '../kit/scale'
import { useAvatarSpin } from '../kit/spins'
import { useColors } from '../kit/theme'
import { useSquareCropPicker } from '../media/useSquareCropPicker'
import { AvatarEditMenu } from './AvatarEditMenu'
import type { PersonForm } from './usePersonForm'

/** The picture of the page's person, and the ways to change it. */
export function PersonAvatar({ form }: { form: PersonForm }) {
  const { values, change, isSaving, sheet, isSheetOpen, openSheet, closeSheet } = form
  const { soil } = useColors()
  const [preview, setPreview] = useState<string | null>(null)
  const [isPicking, setPicking] = useState(false)
  const { pick, modal } = useSquareCropPicker()
  const { avatarUrl } = values
  const { uri, style } = useAvatarSpin(avatarUrl || 'default', preview ?? recipientAvatar(values), true)

  const pickAvatar = async () => {
    if (isPicking) return
    setPicking(true)
    const stopWaiting = () => setPicking(false)
    const choose = async () => ((await ensureMediaLibraryPermission()) ? pick({ onPickerClosed: stopWaiting }) : null)
    const photo = await choose().catch(showFailure).finally(stopWaiting)
    if (photo) change({ avatarUrl: photo })
  }
  return (
    <>
      <PressCard
        aria-label="프로필 바꾸기"
        aria-busy={isPicking}
        disabled={isPicking || isSaving}
        onPress={() => openSheet({ kind: 'avatar' })}
        style={styles.avatar}
      >
        <Animated.View style={style}>
          <RetryImage uri={uri} style={styles.picture} />
        </Animated.View>
        {isPicking && (
          <View style={[styles.picture, styles.veil]}>
            <Spinner size={42} color="#fff" />
          </View>
        )}
        <View style={[styles.badge, { backgroundColor: soil[400], borderColor: soil[25] }]}>
          <Ionicons name="camera" size={vs(18)} color="#fff" />
        </View>
      </PressCard>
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

const SIZE = vs(144)
const BADGE = vs(38)

const styles = StyleSheet.create({
  avatar: { alignSelf: 'center', width: SIZE, height: SIZE },
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
  veil: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
    borderWidth: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
})

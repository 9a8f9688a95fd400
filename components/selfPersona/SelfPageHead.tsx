/*
 * Shows the picture, name and age line of a self, with a button for writing a letter. For the
 * present self, pressing the picture leads to the profile settings; for others it picks, crops and
 * uploads a new one, and a long press goes back to the default. Either change goes into the shared
 * form and waits there for saving.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PencilLineIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useSquareCropPicker } from '@/components/media/crop/useSquareCropPicker'
import { LargeAvatar } from '@/components/people/page/LargeAvatar'
import { RoundAction } from '@/components/people/page/PersonHeroActions'
import { useLetterTo } from '@/components/people/page/useLetterTo'
import { selfAgeLine } from '@/domain/people/selfPersona'
import { toAbsolute, toRelative } from '@/services/media/mediaPaths'
import { ensureMediaLibraryPermission, uploadLocalFile } from '@/services/media/upload'
import { selfPersonaAvatarUri } from '@/services/people/selfPersonaQueries'
import { showToast } from '@/stores/notices/toast'
import type { SelfForm } from './useSelfForm'
import { useUploading } from './useUploading'

/** Tells one picture from another, whose address the server may sign anew each time. */
const pictureKeyOf = (url: string | null) => toRelative(url)?.replace(/\/uploads\/s\/[^/]+\//, '/uploads/') || 'default'

function SelfAvatar({ form }: { form: SelfForm }) {
  const { user, isPresent, isLoading, isSaving, values, change } = form
  // Both come from the form's edited values, so a new picture or name shows here before it is
  // saved.
  const { avatarUrl, label } = values
  const { isUploading, start } = useUploading()
  // The crop picker draws its own modal, which has to be rendered below for pick to be of use.
  const { pick, modal } = useSquareCropPicker()

  const pickPersonaPhoto = () =>
    start(async () => {
      // A refused permission skips the picker, and a refusal or a cancelled pick both end here
      // without touching the form.
      const photo = (await ensureMediaLibraryPermission()) && (await pick())
      if (photo) change({ avatarUrl: toAbsolute(await uploadLocalFile(photo)) })
    })
  const resetPersonaPhoto = () => {
    // Without a picture of its own the self already shows the default, so there is nothing to undo
    // and no toast.
    if (!avatarUrl) return
    change({ avatarUrl: null })
    showToast('저장하면 기본 그림으로 돌아가요')
  }
  // The key drops the signed part of the address: "/uploads/s/abc/me.jpg" and
  // "/uploads/s/def/me.jpg" both become "/uploads/me.jpg", so a newly signed address counts as the
  // same picture. Without one the key is "default". Pressing is disabled while loading, uploading
  // or saving, but the busy look is kept for the latter two.
  return (
    <>
      <LargeAvatar
        label={isPresent ? '프로필에서 사진 바꾸기' : '사진 바꾸기'}
        pictureKey={pictureKeyOf(avatarUrl)}
        uri={selfPersonaAvatarUri(avatarUrl, user, isPresent ? null : { label })}
        isLoaded={!isLoading}
        isBusy={isUploading || isSaving}
        disabled={isUploading || isSaving || isLoading}
        onPress={isPresent ? () => router.push('/settings/profile') : pickPersonaPhoto}
        onLongPress={isPresent ? undefined : resetPersonaPhoto}
      />
      {modal}
    </>
  )
}

/** Which of the user's selves the page is about. */
export function SelfPageHead({ form }: { form: SelfForm }) {
  const { persona, values, recipient, isLoading } = form
  const { soil, stone } = useColors()
  // While the form loads, no recipient is handed over, so a letter isn't addressed from unfinished
  // data.
  const { openWriteMenuForThisPerson } = useLetterTo(isLoading ? undefined : recipient)
  return (
    <View style={styles.head}>
      <SelfAvatar form={form} />
      <Text role="heading" style={[styles.name, { color: soil[900] }]}>
        {values.label}
      </Text>
      <Text style={[styles.age, { color: stone[500] }]}>{selfAgeLine(persona)}</Text>
      <View style={styles.write}>
        <RoundAction label="편지 쓰기" onPress={openWriteMenuForThisPerson}>
          <PencilLineIcon size={vs(24)} color={soil[900]} />
        </RoundAction>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { alignItems: 'center' },
  name: { marginTop: pv(16), fontSize: 24, lineHeight: 32, fontWeight: 700, textAlign: 'center' },
  age: { marginTop: pv(4), fontSize: 15, lineHeight: 22 },
  write: { marginTop: pv(16) },
})

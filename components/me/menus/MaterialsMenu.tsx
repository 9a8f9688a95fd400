/*
 * Builds one menu card from the stored user and the chosen letter font, with each row showing what
 * is set now and leading to the screen that changes it. Texts that depend on the user pass through
 * onceKnown, so a row shows a pending suffix until the user is loaded. The parent hands in a ref
 * for the paper row, which lets it reach that row's view.
 */
import { router } from 'expo-router'
import type { Ref } from 'react'
import type { View } from 'react-native'
import { VoiceProfileDrawn } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import {
  DrawnSuffix,
  MENU_ICON_SIZE,
  MenuCard,
  type MenuRow,
  PendingSuffix,
  valueSuffixTextStyle,
} from '@/components/me/MenuCard'
import { SignatureView } from '@/components/media/SignatureView'
import { letterFontById } from '@/data/letterFonts'
import { NARRATION_PHOTO, NARRATION_VOICE } from '@/domain/menuNames'
import { isSamePaper, paperCallName } from '@/domain/paper/papers'
import { useAuthStore } from '@/stores/account/auth'
import { useLetterFontStore } from '@/stores/letters/letterFont'

/** What the user's letters are made with: face, voice, signature, paper and font. */
export function MaterialsMenu({ paperRow }: { paperRow: Ref<View> }) {
  const colors = useColors()
  const user = useAuthStore(store => store.user)
  // The font comes from its own store and not from the user, so its row has a name to show without
  // waiting.
  const font = useLetterFontStore(store => letterFontById(store.selected))
  // Without this, a missing user would read as nothing registered. The text is worked out before
  // the call either way, so the expressions passed in must cope with an undefined user.
  const onceKnown = (text: string) => (user ? text : <PendingSuffix />)
  const registered = (value: unknown) => onceKnown(value ? '등록됨' : '등록 전')
  // Either portrait makes the photo row read 등록됨, but the thumbnail is taken from portraitUrl
  // alone. The signature row draws the signature itself, so onceKnown is needed there only for the
  // case without one.
  const rows: MenuRow[] = [
    {
      title: NARRATION_PHOTO,
      image: require('@/assets/images/icons/me/me-icon-photo.png'),
      valueSuffix: registered(user?.portraitUrl || user?.portraitCasualUrl),
      rightImageUris: user?.portraitUrl ? [user.portraitUrl] : [],
      onPress: () => router.navigate('/settings/portrait'),
    },
    {
      title: NARRATION_VOICE,
      icon: <VoiceProfileDrawn size={MENU_ICON_SIZE} color={colors.soil[600]} />,
      valueSuffix: registered(user?.voiceRegisteredAt),
      onPress: () => router.navigate('/settings/voice'),
    },
    {
      title: '내 서명',
      image: require('@/assets/images/icons/me/me-icon-writing.png'),
      valueSuffix: user?.signature ? (
        <DrawnSuffix>
          <SignatureView
            signature={user.signature}
            height={vs(27)}
            maxWidth={vs(81)}
            color={valueSuffixTextStyle(colors).color}
            pullRight={0}
          />
        </DrawnSuffix>
      ) : (
        onceKnown('등록 전')
      ),
      onPress: () => router.navigate('/settings/signature'),
    },
    {
      title: '내 편지지',
      image: require('@/assets/images/icons/me/me-icon-stationery.png'),
      valueSuffix: onceKnown(isSamePaper(user?.stationery, 'plain') ? '기본' : paperCallName(user?.stationery)),
      // The default paper is named 기본 here; other papers go by the name paperCallName gives them.
      onPress: () => router.navigate('/settings/stationery'),
      rowRef: paperRow,
    },
    {
      title: '내 서체',
      image: require('@/assets/images/icons/me/me-icon-handwriting.png'),
      valueSuffix: font.name,
      onPress: () => router.navigate('/settings/letter-font'),
    },
  ]
  return <MenuCard items={rows} />
}

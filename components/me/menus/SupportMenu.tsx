/*
 * Offers four ways to reach support: two open the compose screen, told apart by the kind in the
 * route, and two leave the app for a chat or a mail. The outside ones show a toast when nothing
 * could be opened.
 */
import { router } from 'expo-router'
import { MenuCard, type MenuRow } from '@/components/me/MenuCard'
import { openOutside } from '@/device/sharing/browser'
import { KAKAO_CHANNEL_CHAT_URL, SUPPORT_EMAIL } from '@/services/support/addresses'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

async function openChat() {
  if (!(await openOutside(KAKAO_CHANNEL_CHAT_URL))) showToast('카카오톡 채널을 열 수 없어요', 'info')
}

async function openMail() {
  // The toast repeats the address and uses the long duration, so that it can be read and used from
  // elsewhere.
  if (await openOutside(`mailto:${SUPPORT_EMAIL}`)) return
  showToast(`메일 앱을 열 수 없어요\n${SUPPORT_EMAIL}로 보내 주세요`, 'info', LONG_TOAST_MS)
}

/**
 * These rows depend on no state, so one list made at load time serves every render.
 */
const ROWS: MenuRow[] = [
  {
    title: '문의하기',
    image: require('@/assets/images/icons/me/me-icon-inquiry.png'),
    onPress: () => router.navigate('/support/compose?kind=inquiry'),
  },
  {
    title: '서비스 개선 의견 보내기',
    image: require('@/assets/images/icons/me/me-icon-feedback.png'),
    onPress: () => router.navigate('/support/compose?kind=feedback'),
  },
  { title: '카카오톡으로 문의하기', glyph: 'chatbubble-ellipses-outline', onPress: openChat },
  { title: '이메일 문의', glyph: 'mail-outline', valueSuffix: SUPPORT_EMAIL, onPress: openMail },
]

export const SupportMenu = () => <MenuCard items={ROWS} />

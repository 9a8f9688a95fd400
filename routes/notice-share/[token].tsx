/*
 * Opens a shared list in the browser as soon as the screen has a token, and stays behind with a
 * button to open it again. Both ways go through openList, which reports a failed opening with a
 * notice. A ref limits the automatic opening to one for as long as the screen is mounted; the
 * button has no such limit.
 */
import { useLocalSearchParams } from 'expo-router'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { openOutside } from '@/device/sharing/browser'
import { API_BASE_URL } from '@/services/baseUrl'
import { showTryLater } from '@/stores/notices/failure'

async function openList(token: string | undefined) {
  if (!token) return
  // The token comes from the route, so it is encoded to stay a single path segment: 'a/b' becomes
  // 'a%2Fb' and can't add a level to the address.
  const isOpen = await openOutside(`${API_BASE_URL}/n/${encodeURIComponent(token)}`)
  if (!isOpen) showTryLater('명단을 열지 못했어요')
}

/** Stays behind while a guardian reads, in the browser, the death notice list that was shared with them. */
export default function NoticeShareScreen() {
  const { soil, stone } = useColors()
  const { token } = useLocalSearchParams<{ token?: string }>()
  // A ref rather than state, since setting it needs no new render and must count at once, even
  // when React runs the effect twice in development.
  const hasOpened = useRef(false)
  useEffect(() => {
    // Without a token the flag stays unset, so a token that arrives in a later render still opens
    // the list.
    if (!token || hasOpened.current) return
    hasOpened.current = true
    openList(token)
  }, [token])
  return (
    <View style={styles.page}>
      <NavBack label="알림" />
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        {'부고 알림 명단을\n여는 중이에요'}
      </Text>
      <Text style={[styles.lead, { color: stone[500] }]}>
        브라우저에서 명단을 확인하고, 문구를 고쳐 문자로 보낼 수 있어요.
      </Text>
      <PrimaryButton onPress={() => openList(token)}>명단 다시 열기</PrimaryButton>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: pv(8), paddingBottom: STABLE_BOTTOM_INSET + 24, paddingHorizontal: spacing.xl },
  title: { marginTop: pv(20), fontFamily: fonts.display, fontSize: 28, lineHeight: 38 },
  lead: { flex: 1, marginTop: pv(12), fontSize: 15, lineHeight: 22, fontWeight: 600 },
})

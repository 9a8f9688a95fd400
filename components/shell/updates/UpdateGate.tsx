/*
 * Fills the screen with the news of a newer version and one button that opens the download address
 * outside the app. It has no way to close or skip it and checks no version itself, so whatever
 * renders it has to decide that the app can't go on.
 */
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { ArrowUpCircleIcon } from '@/components/kit/pictures/icons'
import { pv, useContentWidth, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, spacing, useColors } from '@/components/kit/theme'
import { openOutside } from '@/device/sharing/browser'
import { APP_DOWNLOAD_URL } from '@/services/support/addresses'

/** Stands in place of an app that is too old to go on. */
export function UpdateGate() {
  const { soil, card } = useColors()
  // The column is given this width as a whole: its side padding lies within it and narrows the
  // text and the button.
  const width = useContentWidth()
  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      <View style={[styles.column, { width }]}>
        <View style={[styles.badge, { backgroundColor: card }]}>
          <ArrowUpCircleIcon size={vs(48)} color={soil[900]} />
        </View>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          새로운 버전이 나왔어요
        </Text>
        <Text style={[styles.line, { color: soil[600] }]}>아래 버튼으로 최신 APK를 받아 설치해 주세요.</Text>
        <PrimaryButton onPress={() => openOutside(APP_DOWNLOAD_URL)}>업데이트 받기</PrimaryButton>
      </View>
    </View>
  )
}

/**
 * The column stretches its children to its width, but the badge has a width of its own and would
 * sit at the left without alignSelf. Equal sides and the full radius make it a circle, and the
 * icon of 48 in 96 leaves 24 around it before scaling.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  column: { paddingHorizontal: spacing.xl },
  badge: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: vs(96),
    height: vs(96),
    borderRadius: radius.full,
    ...CARD_SHADOW,
  },
  title: { fontSize: 24, lineHeight: 34, fontWeight: 700, textAlign: 'center', marginTop: pv(28) },
  line: { fontSize: 16, lineHeight: 24, textAlign: 'center', marginTop: pv(10), marginBottom: pv(36) },
})

/*
 * Holds the shared pieces of the screens for picking a source: a header, a centred notice for when
 * there is nothing to pick, and the alert for a draft that failed. They keep no state; text, icon
 * and extra content come from the screen.
 */
import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { sheetAlert } from '@/stores/notices/sheetAlert'

// What the screens share on which the user picks something for the AI to write about.

export const showDraftFailure = () => sheetAlert('오류', '초안을 만들지 못했어요. 잠시 후 다시 시도해 주세요.')

/**
 * The box for `action` is drawn even when empty, so its width stays reserved and the title doesn't
 * shift between screens with and without one.
 */
export function SourceHeader({ title, action }: { title: string; action?: ReactNode }) {
  const { soil } = useColors()
  return (
    <View style={styles.header}>
      <NavBack />
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        {title}
      </Text>
      <View style={styles.action}>{action}</View>
    </View>
  )
}

/**
 * The icon's type is taken from `FontIcon` itself, so a name it doesn't accept fails to compile.
 */
type NoticeProps = { icon: ComponentProps<typeof FontIcon>['name']; text: string; children?: ReactNode }

/** Tells why there is nothing to pick. */
export function SourceNotice({ icon, text, children }: NoticeProps) {
  const { soil } = useColors()
  return (
    <View style={styles.notice}>
      <FontIcon name={icon} size={vs(44)} color={soil[400]} />
      <Text style={[styles.noticeText, { color: soil[700] }]}>{text}</Text>
      {children}
    </View>
  )
}

/**
 * `flexGrow` lets the notice fill the free height, so its content sits in the middle.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.lg, paddingVertical: pv(8) },
  title: { flex: 1, fontSize: 19, lineHeight: 26, fontWeight: 600, letterSpacing: -0.3, textAlign: 'center' },
  action: { width: vs(44) },
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: pv(14), padding: spacing.xxl },
  noticeText: { fontSize: 17, lineHeight: 26, textAlign: 'center' },
})

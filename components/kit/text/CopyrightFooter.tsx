import { StyleSheet } from 'react-native'
import { STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { BRAND_NAME } from '@/domain/serviceSender'
import { Text } from './Text'

const COPYRIGHT_TOP = 30
const COPYRIGHT_BOTTOM = 38
/** Where the tab bar lies beneath the screen's end. */
const COPYRIGHT_BOTTOM_SUB = COPYRIGHT_BOTTOM + STABLE_BOTTOM_INSET

/** The brand line at the very end of a screen. */
export function CopyrightFooter({ underNav = false }: { underNav?: boolean }) {
  const { stone } = useColors()
  const marginBottom = underNav ? COPYRIGHT_BOTTOM_SUB : COPYRIGHT_BOTTOM
  return <Text style={[styles.line, { color: stone[500], marginBottom }]}>© {BRAND_NAME}</Text>
}

const styles = StyleSheet.create({
  line: { fontSize: 14, lineHeight: 18, textAlign: 'center', marginTop: COPYRIGHT_TOP },
})
